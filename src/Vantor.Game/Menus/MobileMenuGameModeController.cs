using Vantor.Frontend;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Menus;

/// <summary>
/// The modes page: the modes of the chosen skill, what the selected one is about, its difficulties and what they cost. The
/// selection lives in the run-time record; the page only shows and changes it.
/// </summary>
public sealed class MobileMenuGameModeController : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _presetData = null!;
    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal MobileExpenseRecordScriptableObject _expenseRecord = null!;

    /// <summary>Switched off; each mode gets a copy of it under the same parent.</summary>
    [Authored] internal GameModeMenuButton _trainingModeButton = null!;

    /// <summary>Keeps the chosen mode in view.</summary>
    [Authored] internal ScrollView _gameModeUIEventScrollFollow = null!;

    /// <summary>By the number of the difficulty.</summary>
    [Authored] internal GameModeMenuButton[] _difficultiesButtons = [];

    [Authored] internal LocalizeMultiLangStringEvent _modePreviewTitle = null!;
    [Authored] internal LocalizeMultiLangStringEvent _modeName = null!;
    [Authored] internal LocalizeMultiLangStringEvent _modeDiscCatergoryInfo = null!;
    [Authored] internal LocalizeMultiLangStringEvent _modeDiscModeInfo = null!;
    [Authored] internal Image _modePreviewImage = null!;
    [Authored] internal Button _playButton = null!;
    [Authored] internal Button _buyButton = null!;
    [Authored] internal Label _buyButtonValue = null!;
    [Authored] internal SceneObject _unlockingButton = null!;
    [Authored] internal StatsPanelController _statsPanel = null!;

    private readonly List<GameModeMenuButton> _modeButtons = [];
    private int _modeValue;

    private MobileGameRunTimeScriptableObject.MobileMenuSelectedData Selection => _runTimeData.RunTimeMenuSelectedData;
    private TrainingModeData SelectedMode => _presetData.GetPresetLevelData(Selection.SelectedSkill, Selection.SelectedModeID);

    public void ButtonSwitchMode(int modeID)
    {
        if (modeID != Selection.SelectedModeID)
        {
            Selection.SelectedModeID = modeID;
            Selection.LastSelectedModes[(int)Selection.SelectedSkill] = modeID;
            Selection.SelectedDifficulty = LastDifficulty(modeID);
        }
        ShowMode();
    }

    public void ChangeDifficulty(int difficulty) => ChangeDifficulty((Utils.Difficulties)difficulty);

    public void ChangeDifficulty(Utils.Difficulties difficulty)
    {
        if (difficulty == Selection.SelectedDifficulty) return;
        Selection.SelectedDifficulty = difficulty;
        _runTimeData.GetRunTimeLevelData(Selection.SelectedSkill, Selection.SelectedModeID).LastSelectedDifficulty = difficulty;
        MobileMainMenuController.SaveRunTimeData();
        ShowMode();
    }

    public void BuyGameMode() => BuyGameModeDifficulty((int)Selection.SelectedDifficulty);

    public void BuyGameModeDifficulty(int difficulty)
    {
        if (MobileMenuAction.CheckInternetRequirement()) return;
        if (UserRecord.TotalCoins < _modeValue)
        {
            var offer = _expenseRecord.AdvertRewards.Find(offer => offer.AdvertType == AdvertMenuType.InsufficientFunds);
            Bus.Send(EventNames.ON_ADVERT_POPUP, new AdvertPlacementData(AdvertMenuType.InsufficientFunds, _modeValue, offer?.AdvertReward ?? 0));
            return;
        }
        _buyButton.Object.SetActive(false);
        _unlockingButton.SetActive(true);
        var mode = new Utils.GameModeIndexPair(Selection.SelectedModeID, Selection.SelectedSkill) { SelectedDifficulty = (Utils.Difficulties)difficulty };
        PlayFabGameManager.Instance.RequestUnlockGameMode(mode, EndUnlocking, EndUnlocking);
    }

    public void StartPlay() => MobileMainMenuController.StartCurrentlySelectedGameMode();

    protected override void OnCreated()
    {
        for (var i = 0; i < _difficultiesButtons.Length; i++) Listen(_difficultiesButtons[i], i, ChangeDifficulty);
    }

    protected override void OnEnabled()
    {
        Selection.SelectedDifficulty = LastDifficulty(Selection.SelectedModeID);
        var modes = _presetData.GetPresetLevelDataArray(Selection.SelectedSkill)!;
        for (var i = _modeButtons.Count; i < modes.Length; i++)
        {
            var button = _trainingModeButton.Copy(_trainingModeButton.Object.Parent);
            Listen(button, i, ButtonSwitchMode);
            _modeButtons.Add(button);
        }
        for (var i = 0; i < _modeButtons.Count; i++)
        {
            _modeButtons[i].Object.SetActive(i < modes.Length);
            if (i < modes.Length) _modeButtons[i].Object.Name = "B_" + modes[i].Name;
        }
        ShowMode();
        // Where the buttons stand is known when the page has been laid out.
        this.InvokeNextFrame(() => _gameModeUIEventScrollFollow.Reveal(_modeButtons[Selection.SelectedModeID].Button.Rect));
    }

    /// <summary>A click on the one that is chosen leaves it chosen.</summary>
    private static void Listen(GameModeMenuButton button, int number, Action<int> choose) => button.Button.Changed.Add(isOn =>
    {
        if (isOn) choose(number);
        else button.State = GameModeMenuButton.GameModeMenuButtonState.Selected;
    });

    private static int PriceOf(GameModeExchange? prices, Utils.Difficulties difficulty) => prices?.Values.GetValueOrDefault(difficulty) ?? 0;

    private Utils.Difficulties LastDifficulty(int mode) => _runTimeData.GetRunTimeLevelData(Selection.SelectedSkill, mode).LastSelectedDifficulty;

    private void EndUnlocking()
    {
        if (IsActiveAndEnabled) ShowMode();
    }

    private void ShowMode()
    {
        var unlocked = UserRecord.GetAllModeLockDictionaryFromSkill(Selection.SelectedSkill);
        var prices = _expenseRecord.GetAllGameModeExchangesFromSkill(Selection.SelectedSkill);
        ShowModeButtons(unlocked, prices);
        ShowDifficulties(unlocked.GetValueOrDefault(Selection.SelectedModeID), Find(prices, Selection.SelectedModeID));

        var mode = SelectedMode;
        _modePreviewTitle.StringReference = _presetData.GetSkillModeStringRef(Selection.SelectedSkill) ?? new LocalizedString();
        _modeName.StringReference = mode.NameStringRef;
        _modeDiscCatergoryInfo.StringReference = mode.TargetStringRef;
        _modeDiscModeInfo.StringReference = mode.ScoreStringRef;
        _modePreviewImage.Sprite = mode.Preview;
        _modePreviewImage.Object.SetActive(mode.Preview is not null);
    }

    private void ShowModeButtons(Dictionary<int, Utils.GameModeUnlockedDictionary> unlocked, GameModeExchange[] prices)
    {
        var modes = _presetData.GetPresetLevelDataArray(Selection.SelectedSkill)!;
        for (var i = 0; i < modes.Length; i++)
        {
            var own = Find(prices, i);
            var isOpen = unlocked.GetValueOrDefault(i)?.ContainsValue(true) == true || own?.Values.ContainsValue(0) == true;
            var record = _runTimeData.GetRunTimeLevelData(Selection.SelectedSkill, i);
            var best = record.ScoreData.ElementAtOrDefault((int)record.LastSelectedDifficulty)?.user.score ?? 0;
            _modeButtons[i].Show(modes[i].NameStringRef, modes[i].Preview, best > 0
                ? new LocalizedString(LocalizationConstants.GENERAL_TABLE_REF, "mode_best") { Arguments = [Utils.ToFigure(best)] }
                : new LocalizedString());
            _modeButtons[i].SetPrice(PriceOf(own, Utils.Difficulties.Easy));
            _modeButtons[i].IsLocked = !isOpen;
            _modeButtons[i].State = StateOf(i == Selection.SelectedModeID);
        }
    }

    private void ShowDifficulties(Utils.GameModeUnlockedDictionary? unlocked, GameModeExchange? prices)
    {
        var mode = SelectedMode;
        for (var i = 0; i < _difficultiesButtons.Length; i++)
        {
            var (button, difficulty) = (_difficultiesButtons[i], (Utils.Difficulties)i);
            var isThere = mode.ParametersPreset.Length != 1 && (difficulty != Utils.Difficulties.Custom || mode.AllowCustomPlay);
            button.Object.SetActive(isThere);
            button.SetPrice(PriceOf(prices, difficulty));
            button.IsLocked = !IsOpen(difficulty);
            button.State = StateOf(difficulty == Selection.SelectedDifficulty);
        }

        _modeValue = PriceOf(prices, Selection.SelectedDifficulty);
        var isPlayable = IsOpen(Selection.SelectedDifficulty);
        _playButton.Object.SetActive(isPlayable);
        _buyButton.Object.SetActive(!isPlayable);
        _buyButtonValue.Text = Utils.ToFigure(_modeValue);
        _unlockingButton.SetActive(false);
        if (unlocked?.GetValueOrDefault(Selection.SelectedDifficulty) == true)
            _statsPanel.InitializeStatsPanel(Selection.SelectedSkill, Selection.SelectedModeID, Selection.SelectedDifficulty);
        else
            _statsPanel.InitializeStatsPanelPreview(Selection.SelectedSkill, Selection.SelectedModeID, Selection.SelectedDifficulty);

        bool IsOpen(Utils.Difficulties difficulty) => unlocked?.GetValueOrDefault(difficulty) == true || PriceOf(prices, difficulty) < 1;
    }

    private static GameModeMenuButton.GameModeMenuButtonState StateOf(bool isSelected) =>
        isSelected ? GameModeMenuButton.GameModeMenuButtonState.Selected : GameModeMenuButton.GameModeMenuButtonState.Default;

    private static GameModeExchange? Find(GameModeExchange[] prices, int mode) => Array.Find(prices, price => price.GameMode.ModeIndex == mode);
}
