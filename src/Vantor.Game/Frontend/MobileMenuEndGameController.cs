using Vantor.Localization;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Frontend;

/// <summary>The results page. It opens once after a session, which then counts as finished.</summary>
public sealed class MobileMenuEndGameController : Component
{
    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobilePresetsData = null!;
    [Authored] internal StatsPanelController _statsPanelPanel = null!;
    [Authored] internal LocalizeMultiLangStringEvent _modeName = null!;
    [Authored] internal LocalizeMultiLangStringEvent _difficultyName = null!;

    private static MobileGameRunTimeScriptableObject.MobileUserStats EndStats =>
        MobileScriptableObjectHolder.Instance.OrNone()?.EndStats ?? new MobileGameRunTimeScriptableObject.MobileUserStats();

    public void UpdateView()
    {
        if (MenuController.Instance.OrNone() is { } menu) UpdatePlayFinishedCount(menu);
        var selection = _mobileRunTimeData.RunTimeMenuSelectedData;
        var mode = _mobilePresetsData.GetPresetLevelData(selection.SelectedSkill, selection.SelectedModeID);
        // A level that was opened by its name may be none of the menu's.
        var isOfMenu = mode.IsPlayedAs(SingletonParameters.Level.game_mode);
        _modeName.Show(isOfMenu ? mode.NameStringRef : null, SingletonParameters.Level.name);
        _difficultyName.Show(isOfMenu && mode.ParametersPreset.Length > 1 ? _mobilePresetsData.GetDifficultyStringRef(selection.SelectedDifficulty) : null);

        var isOffline = _mobileRunTimeData.APIstatus == APIStatus.NoConnection;
        if (!isOfMenu || isOffline) _statsPanelPanel.SetOfflineStats(EndStats);
        else SetRevealedStatistics();
        // Nobody else keeps what the service has not heard of.
        if (isOfMenu && (isOffline || MobileScriptableObjectHolder.Instance is { PlayWasOffline: true })) _mobileRunTimeData.KeepBest(EndStats);

        _mobileRunTimeData.EndPlay = false;
        MobileMainMenuController.SaveRunTimeData();
        Bus.Send(EventNames.ON_MOBILE_SCORE, EndStats.score);
    }

    /// <summary>Counts the play, and asks a player who has not rated the game yet now and then to do so.</summary>
    public void UpdatePlayFinishedCount(MenuController menu)
    {
        _mobileRunTimeData.PlayFinishedCounter++;
        if (!_mobileRunTimeData.HasRated && _mobileRunTimeData.PlayFinishedCounter is 3 or 10 or 20)
            menu.PushPopupElement(UIElementID.MobileRateUsPopUp);
    }

    public void SetRevealedStatistics()
    {
        var selection = _mobileRunTimeData.RunTimeMenuSelectedData;
        _statsPanelPanel.InitializeStatsPanel(selection.SelectedSkill, selection.SelectedModeID, selection.SelectedDifficulty);
    }

    public void SetHiddenStatistics()
    {
        _statsPanelPanel.SetOfflineStats(EndStats);
        _statsPanelPanel.HideStats();
    }

    protected override void OnEnabled()
    {
        UserRecord.TrainingLevelsPlayed++;
        UpdateView();
    }
}
