using Vantor.Frontend;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Records;
using Vantor.Session;
using Vantor.UI;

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
    [Authored] internal ControllerUIEventScrollFollow _gameModeUIEventScrollFollow = null!;

    [Authored] internal ControllerUIEventManager _controllerUIEventManager = null!;

    /// <summary>By the number of the difficulty.</summary>
    [Authored] internal GameModeMenuButton[] _difficultiesButtons = [];

    [Authored] internal LocalizeMultiLangStringEvent _modePreviewTitle = null!;
    [Authored] internal LocalizeMultiLangStringEvent _modeName = null!;
    [Authored] internal LocalizeMultiLangStringEvent _modeDiscCatergoryInfo = null!;
    [Authored] internal LocalizeMultiLangStringEvent _modeDiscModeInfo = null!;
    [Authored] internal Image _modePreviewImage = null!;
    [Authored] internal PreviewClipPlayer _modePreviewVideoPlayer = null!;
    [Authored] internal Button _playButton = null!;
    [Authored] internal Button _buyButton = null!;
    [Authored] internal MobileExchangeValueView _buyButtonValue = null!;
    [Authored] internal SceneObject _unlockingButton = null!;

    /// <summary>Stands in the buttons' place for what the player neither has nor can buy.</summary>
    [Authored] internal SceneObject _notForSale = null!;

    /// <summary>Leads to the custom-play editor.</summary>
    [Authored] internal SceneObject _editButton = null!;

    [Authored] internal SceneObject? _leaderboardButton;
    [Authored] internal StatsPanelController _statsPanel = null!;

    /// <summary>Stands in the panel's place for a mode that keeps no records.</summary>
    [Authored] internal SceneObject _noRecords = null!;

    [Authored] internal ClickGuard _guard = null!;

    private readonly List<GameModeMenuButton> _modeButtons = [];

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

    public void BuyGameMode()
    {
        // The key or button that opened the page may have been pressed twice.
        if (!_guard.IsUp) BuyGameModeDifficulty((int)Selection.SelectedDifficulty);
    }

    public void BuyGameModeDifficulty(int difficulty)
    {
        if (MobileMenuAction.CheckInternetRequirement()) return;
        if (PriceOf(Selection.SelectedModeID, (Utils.Difficulties)difficulty) is not { } price) return;
        if (UserRecord.TotalCoins < price)
        {
            var offer = _expenseRecord.AdvertRewards.Find(offer => offer.AdvertType == AdvertMenuType.InsufficientFunds);
            Bus.Send(EventNames.ON_ADVERT_POPUP, new AdvertPlacementData(AdvertMenuType.InsufficientFunds, price, offer?.AdvertReward ?? 0));
            return;
        }
        _buyButton.Object.SetActive(false);
        _unlockingButton.SetActive(true);
        var mode = new Utils.GameModeIndexPair(Selection.SelectedModeID, Selection.SelectedSkill) { SelectedDifficulty = (Utils.Difficulties)difficulty };
        PlayFabGameManager.Instance.RequestUnlockGameMode(mode, EndUnlocking, EndUnlocking);
    }

    public void ButtonCustomPlay()
    {
        if (!Owns(Selection.SelectedModeID, Utils.Difficulties.Custom) || ICustomPlayEditor.Current is not { } editor) return;
        editor.InitCurrentCustomPlayData();
        MobileMainMenuController.Instance.OrNone()?.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.CustomPlay);
    }

    public void StartPlay()
    {
        if (Selection.SelectedDifficulty == Utils.Difficulties.Custom) ICustomPlayEditor.Current?.InitCurrentCustomPlayData();
        PlayFabEventManager.Instance.BeginTrainingEvent();
        MobileMainMenuController.StartCurrentlySelectedGameMode();
    }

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
        UserRecord.OnPurchasedGameModesUpdate += ShowUnlocks;
        ShowMode();
        _gameModeUIEventScrollFollow.Initialize(Selection.SelectedModeID);
        _controllerUIEventManager.SetDefault();
    }

    protected override void OnDisabled() => UserRecord.OnPurchasedGameModesUpdate -= ShowUnlocks;

    /// <summary>A click on the one that is chosen leaves it chosen.</summary>
    private static void Listen(GameModeMenuButton button, int number, Action<int> choose) => button.Button.Changed.Add(isOn =>
    {
        if (isOn) choose(number);
        else button.State = GameModeMenuButton.GameModeMenuButtonState.Selected;
    });

    private static GameModeMenuButton.GameModeMenuButtonState StateOf(bool isSelected) =>
        isSelected ? GameModeMenuButton.GameModeMenuButtonState.Selected : GameModeMenuButton.GameModeMenuButtonState.Default;

    /// <summary>None for what is not for sale.</summary>
    private int? PriceOf(int mode, Utils.Difficulties difficulty) =>
        Array.Find(_expenseRecord.GetAllGameModeExchangesFromSkill(Selection.SelectedSkill), price => price.GameMode.ModeIndex == mode)
            ?.Values.GetValueOrDefault(difficulty);

    private bool Owns(int mode, Utils.Difficulties difficulty) =>
        UserRecord.GetAllModeLockDictionaryFromSkill(Selection.SelectedSkill).GetValueOrDefault(mode)?.GetValueOrDefault(difficulty) == true;

    private bool IsPlayable(int mode, Utils.Difficulties difficulty) => Owns(mode, difficulty) || PriceOf(mode, difficulty) < 1;

    /// <summary>One that the mode doesn't offer, as in a record of another version, would leave the page without a way to change it.</summary>
    private Utils.Difficulties LastDifficulty(int mode)
    {
        var last = _runTimeData.GetRunTimeLevelData(Selection.SelectedSkill, mode).LastSelectedDifficulty;
        return Offers(_presetData.GetPresetLevelData(Selection.SelectedSkill, mode), last) ? last : Utils.Difficulties.Easy;
    }

    private static bool Offers(TrainingModeData mode, Utils.Difficulties difficulty) =>
        difficulty == Utils.Difficulties.Custom ? mode.AllowCustomPlay : mode.ParametersPreset.Length != 1;

    private void ShowUnlocks(List<Utils.GameModeIndexPair> unlocked) => ShowMode();

    private void EndUnlocking()
    {
        if (IsActiveAndEnabled) ShowMode();
    }

    private void ShowMode()
    {
        ShowModeButtons();
        ShowDifficulties();
        ShowActions();

        var mode = SelectedMode;
        _modePreviewTitle.StringReference = _presetData.GetSkillModeStringRef(Selection.SelectedSkill) ?? new LocalizedString();
        _modeName.StringReference = mode.NameStringRef;
        _modeDiscCatergoryInfo.StringReference = mode.TargetStringRef;
        _modeDiscModeInfo.StringReference = mode.ScoreStringRef;
        _modePreviewImage.Sprite = mode.Preview;
        _modePreviewImage.Object.SetActive(mode.Preview is not null);
        _modePreviewVideoPlayer.Play(mode.PreviewClip);
    }

    private void ShowModeButtons()
    {
        foreach (var (i, mode) in _presetData.GetPresetLevelDataArray(Selection.SelectedSkill)!.Index())
        {
            var record = _runTimeData.GetRunTimeLevelData(Selection.SelectedSkill, i);
            var best = record.ScoreData.ElementAtOrDefault((int)record.LastSelectedDifficulty)?.user.score ?? 0;
            _modeButtons[i].Show(mode.NameStringRef, mode.Preview, best > 0
                ? new LocalizedString(LocalizationConstants.GENERAL_TABLE_REF, "mode_best") { Arguments = [Utils.ToFigure(best)] }
                : new LocalizedString());
            _modeButtons[i].SetPrice(PriceOf(i, LastDifficulty(i)));
            _modeButtons[i].IsLocked = !Enum.GetValues<Utils.Difficulties>().Any(difficulty => IsPlayable(i, difficulty));
            _modeButtons[i].State = StateOf(i == Selection.SelectedModeID);
        }
    }

    private void ShowDifficulties()
    {
        foreach (var (i, button) in _difficultiesButtons.Index())
        {
            var difficulty = (Utils.Difficulties)i;
            button.Object.SetActive(Offers(SelectedMode, difficulty));
            button.SetPrice(PriceOf(Selection.SelectedModeID, difficulty));
            button.IsLocked = !IsPlayable(Selection.SelectedModeID, difficulty);
            button.State = StateOf(difficulty == Selection.SelectedDifficulty);
        }
        _difficultiesButtons[0].Object.Parent!.SetActive(_difficultiesButtons.Any(static button => button.Object.ActiveSelf));
    }

    private void ShowActions()
    {
        var (mode, difficulty) = (Selection.SelectedModeID, Selection.SelectedDifficulty);
        var (isPlayable, isOwned, price) = (IsPlayable(mode, difficulty), Owns(mode, difficulty), PriceOf(mode, difficulty));
        _playButton.Object.SetActive(isPlayable);
        _buyButton.Object.SetActive(!isPlayable && price is not null);
        _buyButtonValue.ExchangeValue = price ?? 0;
        _notForSale.SetActive(!isPlayable && price is null);
        _unlockingButton.SetActive(false);
        _controllerUIEventManager.DefaultFocus = (isPlayable ? _playButton : price is null ? (Selectable)_modeButtons[mode].Button : _buyButton).Object;
        _gameModeUIEventScrollFollow.SetDefaultElement(mode);
        // Whoever chooses by mouse sees no focus, and means the page's main action by Enter.
        if (!Focus.IsShown) _controllerUIEventManager.SetDefault();

        var isCustom = difficulty == Utils.Difficulties.Custom;
        _editButton.SetActive(isCustom && isOwned && ICustomPlayEditor.Current is not null);
        if (_leaderboardButton.IsAlive()) _leaderboardButton.SetActive(!isCustom && SelectedMode.KeepsRecords);
        _noRecords.SetActive(!SelectedMode.KeepsRecords);
        _statsPanel.Object.SetActive(SelectedMode.KeepsRecords);
        if (!SelectedMode.KeepsRecords) return;
        if (isOwned) _statsPanel.InitializeStatsPanel(Selection.SelectedSkill, mode, difficulty);
        else _statsPanel.InitializeStatsPanelPreview(Selection.SelectedSkill, mode, difficulty);
    }
}
