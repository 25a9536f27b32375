using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>
/// What a session has earned. It comes after every one, so it stands beside the results' buttons and never goes on the stack
/// of popups, where it would have to be closed before the next play.
/// </summary>
public sealed class MobileInterstitialMenuController : Component
{
    [Authored] internal SceneObject _showedAdvertObject = null!, _noAdvertShowedObject = null!;
    [Authored] internal Label[] _baseRewardsTexts = [], _advertRewardsTexts = [];
    [Authored] internal Label _rewardTitle = null!;

    /// <summary>Offers the advert that was not shown.</summary>
    [Authored] internal MobileAdvertOption _advertOption = null!;

    /// <summary>Called when the element has registered with the menu, for then it goes to sleep.</summary>
    public void RegisterUnibusEvent() => Bus.Listen<AdvertPlacementData>(EventNames.ON_ADVERT_POPUP_INTERSTITIAL, this, OnAdvertOpen);

    public void OnAdvertOpen(AdvertPlacementData offer)
    {
        _advertOption.SetAdvertOption(offer);
        Hud.SetActive(UIElementID.MobileInterstitialPopUp, true);
        foreach (var text in _baseRewardsTexts) text.Text = $"+{Utils.ToFigure(Math.Abs(offer.BaseReward))}";
        foreach (var text in _advertRewardsTexts) text.Text = $"+{Utils.ToFigure(Math.Abs(offer.AdvertReward))}";
        PageTexts.Show(_rewardTitle, "Ad Watched Bonus");
        ShowBonus();
    }

    protected override void OnEnabled() => PlayFabAdsManager.Instance.BonusPaid.Add(ShowBonus);

    protected override void OnDisabled()
    {
        if (PlayFabAdsManager.Exists) PlayFabAdsManager.Instance.BonusPaid.Remove(ShowBonus);
    }

    /// <summary>By what was paid, not by what was due: an interstitial can be skipped.</summary>
    private void ShowBonus()
    {
        var showedAdvert = PlayFabAdsManager.Instance.IsBonusPaid;
        _showedAdvertObject.SetActive(showedAdvert);
        _noAdvertShowedObject.SetActive(!showedAdvert);
    }
}
