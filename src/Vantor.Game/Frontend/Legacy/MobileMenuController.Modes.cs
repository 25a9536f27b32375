/*
 * Fills the page of skills and the page of a skill's modes, and keeps what is chosen there in the
 * record's selection. Select stores the skill and mode, SetModeInfo shows them, and SetDifficulty
 * follows with the difficulty and the stats. PrepareModes rebuilds the mode buttons, whose places
 * in the list are the mode numbers. GetTrainingOrder has to run before the first page opens, since
 * it may reset the record those pages read.
 */
using Vantor.Localization;
using Vantor.Menus;
using Vantor.Records;
using Vantor.Session;
using Vantor.UI;

namespace Vantor.Frontend;

// The training page and the modes page.
public sealed partial class MobileMenuController
{
    private const string UnavaibleSkillText = "Coming\nSoon!";

    /// <summary>In the order in which they stand.</summary>
    [Authored] internal List<SkillCard> _trainingCards = [];

    [Authored] internal Color _activeColor = Color.White, _inactiveColor = Color.White;
    [Authored] internal LocalizeMultiLangStringEvent _skillTitle = null!, _modeName = null!, _targetInfo = null!, _scoreInfo = null!;

    /// <summary>Switched off; each mode gets a copy of it under the same parent.</summary>
    [Authored] internal Button _modeButtonTemplate = null!;

    [Authored] internal ControllerUIEventScrollFollow _modeList = null!;
    [Authored] internal Image _previewImage = null!;
    [Authored] internal PreviewClipPlayer _previewPlayer = null!;
    [Authored] internal Sprite _noPreview = null!;

    /// <summary>By the number of the difficulty.</summary>
    [Authored] internal Button[] _difficultyButtons = [];

    [Authored] internal Button _playButton = null!, _backButton = null!;
    [Authored] internal SceneObject? _leaderboardButton;
    [Authored] internal StatsPanelController _statsPanel = null!;
    /// <summary>
    /// The index equals the mode number, which SetModeInfo and LinkButtons rely on.
    /// </summary>
    private readonly List<Button> _modeButtons = [];

    private TrainingModeData[] Modes => ModesOf(Selection.SelectedSkill);
    /// <summary>
    /// Needs a skill with modes: for an empty list Select stores -1, which is no index.
    /// PrepareTraining makes the cards of such skills unclickable.
    /// </summary>
    private TrainingModeData SelectedMode => Modes[Selection.SelectedModeID];

    private MobileGameRunTimeScriptableObject.TrainingModeRunTimeData ModeRecord =>
        _mobileRunTimeData.GetRunTimeLevelData(Selection.SelectedSkill, Selection.SelectedModeID);

    public void ButtonMode(int skill)
    {
        if (!Enum.IsDefined((Utils.TrainingSkills)skill))
        {
            Log.Error($"TrainingModes: invalid enum! Given ID: {skill}. TrainingModes ID range [0, 5]");
            return;
        }
        // The skill opens at the mode it was left at, and is stored before the switch because
        // PrepareModes reads it.
        Select((Utils.TrainingSkills)skill, Selection.LastSelectedModes[skill]);
        SwitchCanvas(MenuCanvas.Modes);
    }

    public void ButtonSwitchMode(int mode)
    {
        if (mode == Selection.SelectedModeID) return;
        Select(Selection.SelectedSkill, mode);
        SetModeInfo();
    }

    public void ButtondDifficulty(int difficulty)
    {
        // The choice is also kept in the mode's own record, from which SetModeInfo restores it
        // when the mode is shown again.
        if ((Utils.Difficulties)difficulty != Selection.SelectedDifficulty) SetDifficulty(ModeRecord.LastSelectedDifficulty = (Utils.Difficulties)difficulty);
    }

    /// <summary>Keeps the order of the cards. When it is another than the record knew, what was known of the modes is given up.</summary>
    /// <returns>How many of the cards' skills have modes.</returns>
    public int GetTrainingOrder()
    {
        int[] order = [.. _trainingCards.Select(static card => (int)card.Skill)];
        if (!order.SequenceEqual(Selection.SkillTrainingCardOrder))
        {
            Selection.SkillTrainingCardOrder = order;
            _mobileRunTimeData.ResetLastSelections();
            _mobileRunTimeData.ForgetLevels();
        }
        _mobileRunTimeData.MatchLevels(_mobilePresetsData);
        return _trainingCards.Count(card => ModesOf(card.Skill).Length > 0);
    }

    private TrainingModeData[] ModesOf(Utils.TrainingSkills skill) => _mobilePresetsData.GetPresetLevelDataArray(skill) ?? [];

    private void Select(Utils.TrainingSkills skill, int mode)
    {
        Selection.SelectedSkill = skill;
        // The number is capped at the last mode, in case the list is shorter than when it was
        // stored: 7 in a skill of five modes becomes 4.
        Selection.LastSelectedModes[(int)skill] = Selection.SelectedModeID = Math.Min(mode, ModesOf(skill).Length - 1);
    }

    private void Paint(Button button, bool isActive) =>
        button.Colors = button.Colors with { Normal = isActive ? _activeColor : _inactiveColor, Selected = isActive ? _activeColor : _inactiveColor };

    private void PrepareTraining()
    {
        foreach (var card in _trainingCards)
        {
            var hasModes = ModesOf(card.Skill).Length > 0;
            Paint(card.Button, card.Button.Interactable = hasModes);
            if (hasModes) continue;
            card.Name.Color = Color.White.WithAlpha(0.5f);
            card.Pulse.Sprite = card.InactivePulse;
            PageTexts.Show(card.Info, UnavaibleSkillText);
        }
    }

    private void PrepareModes()
    {
        _skillTitle.Show(_mobilePresetsData.GetSkillModeStringRef(Selection.SelectedSkill));
        RequestConnection();
        foreach (var button in _modeButtons)
        {
            button.Object.SetActive(false); // it stays until the frame ends
            button.Object.Destroy();
        }
        _modeButtons.Clear();
        foreach (var (index, mode) in Modes.Index())
        {
            var button = _modeButtonTemplate.Copy(_modeButtonTemplate.Object.Parent);
            button.Object.Name = "B_" + mode.Name;
            button.Object.SetActive(true);
            button.GetInChildren<LocalizeMultiLangStringEvent>()!.StringReference = mode.NameStringRef;
            button.Get<ButtonSticker>()!.Show = mode.IsNew;
            // Each pass of the loop has its own index, so each button keeps its own number.
            button.Clicked.Add(() => ButtonSwitchMode(index));
            _modeButtons.Add(button);
        }
        // This page also opens from Back or after a failed load, without ButtonMode, so the stored
        // mode is capped here again.
        Select(Selection.SelectedSkill, Selection.SelectedModeID);
        SetModeInfo();
        _modeList.Initialize(Selection.SelectedModeID);
    }

    private void SetModeInfo()
    {
        var mode = SelectedMode;
        foreach (var (index, button) in _modeButtons.Index()) Paint(button, index == Selection.SelectedModeID);
        _previewImage.Sprite = mode.Preview ?? _noPreview;
        _previewPlayer.Play(mode.PreviewClip);
        _modeName.Show(mode.NameStringRef, mode.Name);
        _targetInfo.Show(mode.TargetStringRef, mode.TargetInfo);
        _scoreInfo.Show(mode.ScoreStringRef, mode.ScoreInfo);

        var presets = mode.ParametersPreset.Length;
        foreach (var (difficulty, button) in _difficultyButtons.Index())
        {
            // A mode with a single preset offers no choice, so only Custom can show, if allowed.
            // With two presets, buttons 0 and 1 can be pressed and higher ones cannot.
            button.Object.SetActive(difficulty == (int)Utils.Difficulties.Custom ? mode.AllowCustomPlay : presets != 1);
            button.Interactable = difficulty < presets;
        }
        var last = ModeRecord.LastSelectedDifficulty;
        // A remembered Custom is kept only if the mode has a preset at that number; otherwise Easy
        // is selected.
        SetDifficulty(last == Utils.Difficulties.Custom && presets <= (int)last ? Utils.Difficulties.Easy : last);
        LinkButtons();
    }

    /// <summary>
    /// Sets the current selection but not the mode's remembered difficulty, so a fallback to Easy
    /// in SetModeInfo is not written down there; ButtondDifficulty does that for a real choice.
    /// </summary>
    private void SetDifficulty(Utils.Difficulties difficulty)
    {
        foreach (var (index, button) in _difficultyButtons.Index()) Paint(button, index == (int)difficulty);
        _leaderboardButton.OrNone()?.SetActive(difficulty != Utils.Difficulties.Custom);
        Selection.SelectedDifficulty = difficulty;
        if (_currentCanvas == MenuCanvas.Modes) _statsPanel.InitializeStatsPanel(Selection.SelectedSkill, Selection.SelectedModeID, difficulty);
    }

    /// <summary>Down through the list, and to the right through the difficulties to the play button.</summary>
    private void LinkButtons()
    {
        Button[] column = [_backButton, .. _modeButtons];
        // The selected mode stands first only to be the left neighbour of the first difficulty;
        // its own links come from the column.
        Button[] row = [_modeButtons[Selection.SelectedModeID], .. _difficultyButtons, _playButton];
        // Past either end ElementAtOrDefault yields null, so there is no neighbour there. Right
        // leads from each of them to row[1], the first difficulty.
        for (var i = 0; i < column.Length; i++)
            column[i].Navigation = new(NavigationMode.Explicit, Up: column.ElementAtOrDefault(i - 1), Down: column.ElementAtOrDefault(i + 1), Right: row[1]);
        // Starts at 1, because a new value for row[0] would wipe the up and down links just set.
        for (var i = 1; i < row.Length; i++)
            row[i].Navigation = new(NavigationMode.Explicit, Up: _backButton, Left: row[i - 1], Right: row.ElementAtOrDefault(i + 1));
    }

    /// <summary>The widgets of one skill on the training page.</summary>
    public sealed record SkillCard(Utils.TrainingSkills Skill, Button Button, Label Name, Label Info, Image Pulse, Sprite InactivePulse);
}
