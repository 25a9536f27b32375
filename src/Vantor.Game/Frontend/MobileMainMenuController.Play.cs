/*
 * Turns the menu's selection into a running level. StartCurrentlySelectedGameMode saves the
 * record, shows the loading page, requests the preset, lays the player's settings over it and
 * hands over to LoadLevel. The static busy flag spans the load, so a second start in between is
 * ignored.
 */
using Vantor.Game.Runtime;
using Vantor.Menus;
using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Frontend;

// Starting the chosen mode.
public sealed partial class MobileMainMenuController
{
    private static readonly PerRun<bool> _isBusyLoading = new(() => false);

    /// <summary>Loads the level of the selected mode at the selected difficulty. Nothing while one is being loaded.</summary>
    public static void StartCurrentlySelectedGameMode()
    {
        if (_isBusyLoading.Value || MobileScriptableObjectHolder.Instance.OrNone() is not { } holder) return;
        SaveRunTimeData();
        Instance.OrNone()?.SwitchCanvas(MainMenuCanvas.Loading);

        var record = holder.MobileGameRunTimeData;
        var selection = record.RunTimeMenuSelectedData;
        LevelLoading.Request(holder.MobilePresets.GetPresetLevelData(selection.SelectedSkill, selection.SelectedModeID), selection.SelectedDifficulty);
        // Must follow the preset's request, so that the player's settings are written last and the
        // preset can't replace them.
        record.RunTimeSettingsData.CopyTo(SingletonParameters.Instance.Parameters);
        ApplySettings();
        LoadLevel(record);
    }

    public static void SaveRunTimeData() => MobileScriptableObjectHolder.Instance.OrNone()?.SaveRunTimeData();

    public static void LoadRunTimeData() => MobileScriptableObjectHolder.Instance.OrNone()?.LoadRunTimeData();

    /// <summary>Keeps the order of the cards, which is the page's, and what is known of each mode.</summary>
    public void GetTrainingOrder()
    {
        // Without the cards page there is no order to read, and the stored one stays.
        if (!_trainingCardsCanvas.IsAlive()) return;
        // Hidden cards are included, so that they keep their place in the order.
        var cards = _trainingCardsCanvas.Object.GetAllInChildren<TrainingCard>(includeInactive: true);
        _mobileRunTimeData.RunTimeMenuSelectedData.SkillTrainingCardOrder = [.. cards.Select(card => (int)card.TrainingSkill)];
        _mobileRunTimeData.MatchLevels(_mobilePresetsData);
    }

    private static void LoadLevel(MobileGameRunTimeScriptableObject record)
    {
        var began = Time.Real;
        record.LoadTimer.Reset();
        record.LoadTimer.Start();
        // Set before the callback is added, so that the callback's reset comes last even if the
        // load is already complete.
        _isBusyLoading.Value = true;
        LevelLoading.Load(SingletonParameters.Level.scene).Completed.Add(load =>
        {
            // Cleared on failure too, or no other mode could be started in this run.
            _isBusyLoading.Value = false;
            if (load.Error is not null)
            {
                Instance.OrNone()?.SwitchCanvas(MainMenuCanvas.Home);
                // A load without a download, or with one that succeeded, failed because of the
                // content; only a failed download blames the connection.
                var reason = load.Download?.Error is null ? "Something in it is broken. The other modes still work." : LevelLoading.DownloadFailed;
                ErrorMessage.Show("The level can't be loaded", reason, null, new ButtonData("Okay", IsImportant: true));
                return;
            }
            record.PlayStartedCounter++;
            // The timer ends on the real time taken: begun at 12.0 and completed at 15.5, it reads
            // 3.5.
            record.LoadTimer.SetTime((float)(Time.Real - began));
        });
    }
}
