/*
 * Leads one advert offer through the states CanView, Viewing and HasViewed, with one object to
 * show for each. SetAdvertOption stores the offer, WatchAdvert starts it and TriggerAdvertFinished
 * ends it. Each change goes through ChangeState, whose event lets the reward popup close itself
 * after a viewing.
 */
using Vantor.Frontend;
using Vantor.Online;
using static Vantor.Foundation.MobileUtils;

namespace Vantor.Menus;

/// <summary>The button that starts a rewarded advert, and what stands in its place during and after it. It never adds gold itself.</summary>
public sealed class MobileAdvertOption : Component
{
    /// <summary>
    /// The latest offer given to any option, for one that has received none itself.
    /// </summary>
    private static readonly PerRun<AdvertPlacementData?> _advertDataStatic = new(() => null);

    [Authored] internal Button? _canViewAdvertButton, _hasViewAdvertButton;
    [Authored] internal SceneObject? _loadingDisplay;
    private AdvertPlacementData? _advertData;

    [field: Authored] public Signal<AdvertOptionState> ViewedAdvertEvent { get; } = new();
    [field: Authored] public BoolEvent ViewFinishedAdvertEvent { get; } = new();

    public AdvertOptionState AdvertState { get; private set; }

    /// <summary>What shows for the present state.</summary>
    public SceneObject? DefaultFocus { get; private set; }

    /// <summary>What the advert would bring, for texts.</summary>
    public string Gain => Utils.ToFigure(Math.Abs(_advertData?.AdvertReward ?? 0));

    public string Reward => $"<color=#EF3054>+{Gain} Gold</color>";

    public void RegisterUnibusEvent() => Bus.Listen<AdvertPlacementData>(EventNames.ON_ADVERT_POPUP, this, SetAdvertOption);

    public void SetAdvertOption(AdvertPlacementData offer)
    {
        _advertDataStatic.Value = _advertData = offer;
        ChangeState(AdvertOptionState.CanView);
    }

    public void ChangeState(AdvertOptionState state)
    {
        AdvertState = state;
        // Indexed by the state's number, so the order must match the enum's values.
        SceneObject?[] views = [_canViewAdvertButton.OrNone()?.Object, _loadingDisplay.OrNone(), _hasViewAdvertButton.OrNone()?.Object];
        DefaultFocus = views[(int)state];
        // Only with all three objects present are the others switched off; otherwise just the
        // state's own is switched on.
        if (!views.Contains(null))
            foreach (var view in views) view!.SetActive(view == DefaultFocus);
        DefaultFocus.OrNone()?.SetActive(true);
        ViewedAdvertEvent.Raise(state);
    }

    public void WatchAdvert()
    {
        if ((_advertData ??= _advertDataStatic.Value) is not { } offer) return;
        // Without enough gold no advert starts here: the popup makes way for the daily reward.
        if (offer.AdvertType == AdvertMenuType.InsufficientFunds)
        {
            MenuController.Instance.OrNone()?.PopPopupElement(UIElementID.MobileAdvertPopUp);
            MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.MobileDailyRewardPopUp);
        }
        else if (!MobileMenuAction.CheckInternetRequirement() && AdvertState == AdvertOptionState.CanView)
        {
            // Set before the advert is requested, so a second press is refused and an immediate
            // finish is not overwritten by Viewing.
            ChangeState(AdvertOptionState.Viewing);
            PlayFabAdsManager.Instance.ShowRewardedAd(offer);
        }
    }

    /// <summary>Also after an advert that was closed early.</summary>
    public void TriggerAdvertFinished()
    {
        // A disabled option can ignore the finish, since enabling it returns it to CanView.
        if (!IsActiveAndEnabled) return;
        ViewFinishedAdvertEvent.Raise(true);
        ChangeState(AdvertOptionState.HasViewed);
    }

    protected override void OnEnabled() => ChangeState(AdvertOptionState.CanView);
}
