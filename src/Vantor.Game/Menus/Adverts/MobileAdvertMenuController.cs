using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>The reward popup: what a battle has earned and what an advert would add, or how much gold is missing.</summary>
public sealed class MobileAdvertMenuController : Component
{
    private const float CloseDelay = 0.5f, DimmedAlpha = 0.2f, RewardVeil = 0.3f;

    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal LocalizeMultiLangStringEvent _title = null!, _text = null!, _dailyAdvertText = null!;
    [Authored] internal Label _value = null!;

    /// <summary>Full for a reward; for a price, as full as the player's gold covers it.</summary>
    [Authored] internal BrokenRing _ring = null!;

    /// <summary>A reward stands this far below the middle, and behind a thinner veil: the result that earned it stays in sight.</summary>
    [Authored] internal float _rewardDrop;

    [Authored] internal Widget _veil = null!;
    [Authored] internal LocalizedString _dailyAdsToView = new(), _dailyAdsResetTime = new();

    /// <summary>In place of an offer's text when its gold was not paid.</summary>
    [Authored] internal LocalizedString _unpaid = new();

    [Authored] internal MobileAdvertOption _advertOption = null!;
    [Authored] internal Button _canViewButton = null!;
    [Authored] internal Image _canViewImage = null!;

    /// <summary>At the number of each kind.</summary>
    [Authored] internal AdvertMenuTypeViewPair[] AdvertMenuTypeViewData = [];

    private AdvertMenuType _currentState;
    private AdvertPlacementData _currentData = new(AdvertMenuType.StandardEndGame, 666, 999);
    private bool? _isPaid; // none until the backend has answered

    public MobileAdvertOption AdvertOption => _advertOption;
    public string AdvertPopupValue { get; private set; } = "";

    // For the places in the popup's texts.
    public string ViewsLeft { get; private set; } = "";
    public string TimeLeft { get; private set; } = "";
    public string Gain { get; private set; } = "";
    public string Reward => $"<color=#EF3054>+{Gain} Gold</color>";

    /// <summary>Called when the popup has registered with the menu, for then it goes to sleep.</summary>
    public void RegisterUnibusEvent() => Bus.Listen<AdvertPlacementData>(EventNames.ON_ADVERT_POPUP, this, OnAdvertPopUp);

    public void OnAdvertPopUp(AdvertPlacementData offer)
    {
        (_currentData, _isPaid) = (offer, null);
        var calendar = UserRecord.DailyRewardClaim;
        ViewsLeft = Utils.ToFigure(calendar.ClaimsRemaining);
        TimeLeft = PageTexts.Format("{0}h: {1}m", calendar.TimeUntilNextClaim.Hours, calendar.TimeUntilNextClaim.Minutes);
        UpdateState(offer.AdvertType);
        MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.MobileAdvertPopUp);
        PlayFabAdsManager.Instance.TriggerAdvertPopup(offer, isPaid =>
        {
            if (!this.IsAlive() || _currentData != offer) return;
            _isPaid = isPaid;
            UpdateView();
        });
    }

    public void UpdateState(AdvertMenuType state)
    {
        _currentState = state;
        UpdateView();
    }

    public void ClosePopUp()
    {
        if (_advertOption.AdvertState != MobileUtils.AdvertOptionState.Viewing) MenuController.Instance.OrNone()?.PopPopupElement(UIElementID.MobileAdvertPopUp);
    }

    protected override void OnCreated() => _advertOption.ViewedAdvertEvent.Add(state =>
    {
        if (state == MobileUtils.AdvertOptionState.HasViewed && IsActiveAndEnabled) this.InvokeDelayed(ClosePopUp, CloseDelay, realtime: true);
    });

    private void UpdateView()
    {
        if (_currentState is < 0 or > AdvertMenuType.InsufficientFunds) throw new ArgumentOutOfRangeException(nameof(_currentState), _currentState, null);
        var calendar = UserRecord.DailyRewardClaim;
        var lacksGold = _currentState == AdvertMenuType.InsufficientFunds;
        var canView = !lacksGold || calendar.ClaimsRemaining > 0;
        var amount = Math.Abs((long)_currentData.BaseReward) - (lacksGold ? UserRecord.TotalCoins : 0);
        var isGain = !lacksGold && _currentData.BaseReward >= 0;
        // Who lacks gold is sent to the timed gifts, so the next of them is what an advert brings.
        Gain = Utils.ToFigure(lacksGold
            ? calendar.GoldValues.ElementAtOrDefault(calendar.TotalAllowedClaims - calendar.ClaimsRemaining)
            : Math.Abs(_currentData.AdvertReward));

        Get<LayoutRect>()!.Offset = new Vector2(0, lacksGold ? 0 : -_rewardDrop);
        _veil.Rect.Opacity = lacksGold ? 1 : RewardVeil;
        _ring.Lit = _ring.Segments * (lacksGold ? UserRecord.TotalCoins / MathF.Max(MathF.Abs(_currentData.BaseReward), 1) : 1);
        _canViewButton.Interactable = canView;
        _canViewImage.Color = _canViewImage.Color.WithAlpha(canView ? 1 : DimmedAlpha);
        _dailyAdvertText.Object.SetActive(lacksGold);
        if (lacksGold) _dailyAdvertText.Show(canView ? _dailyAdsToView : _dailyAdsResetTime);

        var view = AdvertMenuTypeViewData[(int)_currentState].View;
        _value.Text = AdvertPopupValue = (!view.UseValueSign ? "" : isGain ? "+" : "-") + Utils.ToFigure((int)Math.Clamp(amount, 0, int.MaxValue));
        _value.Color = !view.UseValueColors ? view.DefaultColor : isGain ? view.PositiveColor : view.NegativeColor;
        _title.Show(view.TitleStringRef, view.Title);
        _text.Object.SetActive(lacksGold || _isPaid is not null);
        _text.Show(_isPaid == false ? _unpaid : view.InfoStringRef, string.Join(' ', view.Info).Replace("{value}", $"<color=#EF3054>+{Gain}</color>"));
    }
}
