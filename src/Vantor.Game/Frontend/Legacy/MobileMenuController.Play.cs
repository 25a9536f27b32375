/*
 * Starts the selected mode and prepares the page that follows a finished level. The three play
 * buttons differ only in what they select first; ButtonPlay then shows the loading page, copies
 * the settings into the shared parameters and loads the scene they name. If the scene is missing
 * or fails to load, the modes page returns.
 */
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Frontend;

// Into a level, and the page after it.
public sealed partial class MobileMenuController
{
    [Authored] internal Button _nextLevelButton = null!;
    [Authored] internal StatsPanelController _postGameStatsPanel = null!;

    public void ButtonPlay()
    {
        // A second press while a level loads would start another load.
        if (_currentCanvas == MenuCanvas.Loading) return;
        var record = _mobileRunTimeData;
        record.LoadTimer.Start(reset: true);
        SwitchCanvas(MenuCanvas.Loading);
        LevelLoading.Request(SelectedMode, Selection.SelectedDifficulty);
        record.RunTimeSettingsData.CopyTo(SingletonParameters.Instance.Parameters);
        _settings.ApplySettings();
        if (!Scenes.Exists(SingletonParameters.Level.scene))
        {
            SwitchCanvas(MenuCanvas.Modes);
            return;
        }
        Controls.BeginPlay();
        Scenes.Load(SingletonParameters.Level.scene).Completed.Add(load =>
        {
            if (load.Error is null) record.PlayStartedCounter++;
            else SwitchCanvas(MenuCanvas.Modes);
        });
    }

    /// <summary>The same mode, one difficulty harder.</summary>
    public void ButtonPlayNextLevel()
    {
        // Hard is the ceiling: one step up from it stays Hard.
        Selection.SelectedDifficulty = (Utils.Difficulties)Math.Min((int)Selection.SelectedDifficulty + 1, (int)Utils.Difficulties.Hard);
        ButtonPlay();
    }

    /// <summary>The next mode; after a skill's last, the first of the next card that has any.</summary>
    public void ButtonPlayNext()
    {
        var skills = _trainingCards.Select(static card => card.Skill).Where(skill => ModesOf(skill).Length > 0).ToList();
        // From the last of three skills, (2 + 1) % 3 gives 0, the first one. The difficulty stays
        // as it was.
        if (Selection.SelectedModeID + 1 < Modes.Length) Select(Selection.SelectedSkill, Selection.SelectedModeID + 1);
        else Select(skills[(skills.IndexOf(Selection.SelectedSkill) + 1) % skills.Count], 0);
        ButtonPlay();
    }

    private void PrepareEndPlay()
    {
        _nextLevelButton.Interactable = Selection.SelectedDifficulty < Utils.Difficulties.Hard;
        // The count rises on each visit, rated or not; the rating panel is offered at 3, 10 and
        // 20.
        if (++_mobileRunTimeData.PlayFinishedCounter is 3 or 10 or 20 && !_mobileRunTimeData.HasRated) _ratePanel.SetActive(true);
        if (MobileScriptableObjectHolder.Instance.OrNone() is { } holder) _postGameStatsPanel.SetOfflineStats(holder.EndStats);
        _postGameStatsPanel.InitializeStatsPanel(Selection.SelectedSkill, Selection.SelectedModeID, Selection.SelectedDifficulty);
        // Cleared so that the next start of the menu opens the home page.
        _mobileRunTimeData.EndPlay = false;
    }
}
