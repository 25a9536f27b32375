using Vantor.Localization;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Frontend;

/// <summary>The results page. It opens once after a session, which then counts as finished.</summary>
public sealed class MobileMenuEndGameController : Component
{
    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal MobileExpenseRecordScriptableObject _expenseRecord = null!;
    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobilePresetsData = null!;
    [Authored] internal StatsPanelController _statsPanelPanel = null!;
    [Authored] internal LocalizeMultiLangStringEvent _modeName = null!;
    [Authored] internal LocalizeMultiLangStringEvent _difficultyName = null!;
    [Authored] internal MobileAdvertOption _advertOption = null!;
    private MobileAdvertMenuController? _advertPopUp;

    public MobileAdvertOption AdvertOption => _advertOption;

    private static MobileGameRunTimeScriptableObject.MobileUserStats EndStats =>
        MobileScriptableObjectHolder.Instance.OrNone()?.EndStats ?? new MobileGameRunTimeScriptableObject.MobileUserStats();

    public void UpdateView()
    {
        var isOffline = _mobileRunTimeData.APIstatus == APIStatus.NoConnection;
        var isUnheardOf = isOffline || MobileScriptableObjectHolder.Instance is { PlayWasOffline: true };
        if (MenuController.Instance.OrNone() is { } menu)
        {
            UpdatePlayFinishedCount(menu);
            // The backend pays only for what it has heard of, and nobody should sit through an advert for nothing.
            if (isUnheardOf) menu.PopPopupElement(UIElementID.MobileAdvertPopUp);
            else UpdateAdvertPopup(menu);
        }
        var selection = _mobileRunTimeData.RunTimeMenuSelectedData;
        var mode = _mobilePresetsData.GetPresetLevelData(selection.SelectedSkill, selection.SelectedModeID);
        // A level that was opened by its name may be none of the menu's.
        var isOfMenu = mode.IsPlayedAs(SingletonParameters.Level.game_mode);
        _modeName.Show(isOfMenu ? mode.NameStringRef : null, SingletonParameters.Level.name);
        _difficultyName.Show(isOfMenu && mode.ParametersPreset.Length > 1 ? _mobilePresetsData.GetDifficultyStringRef(selection.SelectedDifficulty) : null);

        if (!isOfMenu || isOffline) _statsPanelPanel.SetOfflineStats(EndStats);
        else SetRevealedStatistics();
        // Nobody else keeps what the service has not heard of.
        if (isOfMenu && isUnheardOf) _mobileRunTimeData.KeepBest(EndStats);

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

    /// <summary>Has the session's gold paid, after an interstitial when one is due.</summary>
    public void UpdateAdvertPopup(MenuController menu)
    {
        if (_expenseRecord.AdvertRewards.Find(static offer => offer.AdvertType == AdvertMenuType.StandardEndGame) is not { } reward) return;
        var offer = new AdvertPlacementData(AdvertMenuType.StandardEndGame, reward.BaseReward, reward.AdvertReward);
        PlayFabAdsManager.Instance.ShowInterstitialAd(offer, () =>
        {
            if (!this.IsAlive()) return;
            Bus.Send(EventNames.ON_ADVERT_POPUP_INTERSTITIAL, offer);
            if (_advertPopUp.IsAlive()) return;
            _advertPopUp = menu.GetElement(UIElementID.MobileAdvertPopUp).OrNone()?.GetInChildren<MobileAdvertMenuController>(includeInactive: true);
            _advertPopUp.OrNone()?.AdvertOption.ViewedAdvertEvent.Add(_advertOption.ChangeState);
        });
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

    protected override void OnCreated() => _advertOption.ViewedAdvertEvent.Add(state =>
    {
        if (state == MobileUtils.AdvertOptionState.HasViewed && IsActiveAndEnabled) SetRevealedStatistics();
    });

    protected override void OnEnabled()
    {
        UserRecord.TrainingLevelsPlayed++;
        UpdateView();
    }
}
