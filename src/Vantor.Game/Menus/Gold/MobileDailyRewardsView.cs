using Vantor.Frontend;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Records;
using static Vantor.Menus.FreeGoldCard;

namespace Vantor.Menus;

/// <summary>The day's timed gifts: which are taken, how long until the next, and the button that watches an advert for it.</summary>
public sealed class MobileDailyRewardsView : Component
{
    public const string BUTTON_TEXT = "WATCH";

    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;

    /// <summary>Painted in the colours of a gain, where a window has them.</summary>
    [Authored] internal Graphic? _bannerImage, _bannerGradientImage, _buttonBorderImage, _buttonFillImage;

    [Authored] internal SceneObject _watchButton = null!, _waitButton = null!;
    [Authored] internal SceneObject _timeUntilNextClaimHolder = null!, _timeUntilResetHolder = null!;
    [Authored] internal LocalizeMultiLangStringEvent _localizedTimeUntilNextClaimString = null!, _localizedTimeUntilResetString = null!;
    [Authored] internal List<FreeGoldCard> _freeGoldCards = [];

    /// <summary>Shown while the backend's are not to be had.</summary>
    [Authored] internal List<int> _goldValues = [];

    private readonly Countdown _countdown = new();
    private bool _isClaimable = true;

    // For the places in the window's texts.
    public string Hours => _countdown.Hours;
    public string Minutes => _countdown.Minutes;
    public string Seconds => _countdown.Seconds;

    private int ClaimsRemaining => _userRecord.DailyRewardClaim.ClaimsRemaining;

    public void WatchAdvert()
    {
        if (MobileMenuAction.CheckInternetRequirement()) return;
        PlayFabAdsManager.Instance.ShowProgressiveAd(new(AdvertMenuType.ProgressiveFreeGold, 0, 0), Begin, UpdateView);
    }

    protected override void OnEnabled()
    {
        _userRecord.OnAdvertRewardsDailyResetTimeRemainingUpdate += OnResetTimeChanged;
        _userRecord.OnDailyRewardClaimUpdate += OnCalendarChanged;
        _bannerImage.OrNone()?.Color = new Color(0.07f, 0.6f, 0.47f, 1);
        _bannerGradientImage.OrNone()?.Color = new Color(0.25f, 0.92f, 0.76f, 1);
        _buttonBorderImage.OrNone()?.Color = new Color(0.47f, 0.95f, 0.84f, 1);
        _buttonFillImage.OrNone()?.Color = new Color(0.12f, 0.91f, 0.72f, 1);
        ShowGoldValues();
        PageTexts.Show(_watchButton.GetInChildren<Label>(includeInactive: true)!, BUTTON_TEXT);
        PageTexts.Show(_waitButton.GetInChildren<Label>(includeInactive: true)!, BUTTON_TEXT);
        Begin();
        // The record's waits are as old as the last answer, and a new day may have begun.
        PlayFabGameManager.Instance.RequestCheckProgressiveGoldStatus();
    }

    protected override void OnDisabled()
    {
        _userRecord.OnAdvertRewardsDailyResetTimeRemainingUpdate -= OnResetTimeChanged;
        _userRecord.OnDailyRewardClaimUpdate -= OnCalendarChanged;
        _countdown.Cancel();
    }

    private void OnResetTimeChanged(float seconds) => Begin();

    private void OnCalendarChanged(TimeRewardClaim calendar) => Begin();

    private void ShowGoldValues()
    {
        var values = _userRecord.DailyRewardClaim.GoldValues;
        var isOffline = MobileScriptableObjectHolder.Instance.OrNone()?.MobileGameRunTimeData.APIstatus == APIStatus.NoConnection;
        if (!isOffline && !values.Contains(0)) _goldValues = values;
        foreach (var (card, gold) in _freeGoldCards.Zip(_goldValues)) card.Value = gold;
    }

    private void Begin()
    {
        if (!IsActiveAndEnabled) return;
        _countdown.Cancel();
        var hasClaims = ClaimsRemaining > 0;
        var wait = hasClaims ? (float)_userRecord.DailyRewardClaim.TimeUntilNextClaim.TotalSeconds : _userRecord.AdvertRewardsDailyResetTimeRemaining;
        _isClaimable = hasClaims && wait <= 0;
        if (wait > 0) _countdown.Start(wait, ShowTime, () => OnWaitOver(hasClaims));
        UpdateView();
    }

    private void OnWaitOver(bool hadClaims)
    {
        _isClaimable = hadClaims;
        UpdateView();
        if (!hadClaims) PlayFabGameManager.Instance.RequestCheckProgressiveGoldStatus();
    }

    private void UpdateView()
    {
        if (!IsActiveAndEnabled) return;
        var next = _freeGoldCards.Count - ClaimsRemaining;
        foreach (var (i, card) in _freeGoldCards.Index())
        {
            card.CurrentState = i < next ? FreeGoldCardState.Claimed
                : !_isClaimable ? FreeGoldCardState.Waiting
                : i == next ? FreeGoldCardState.NextUp
                : FreeGoldCardState.None;
        }
        _watchButton.SetActive(_isClaimable);
        _waitButton.SetActive(!_isClaimable);
        _timeUntilNextClaimHolder.SetActive(!_isClaimable && ClaimsRemaining > 0);
        _timeUntilResetHolder.SetActive(!_isClaimable && ClaimsRemaining <= 0);
    }

    private void ShowTime()
    {
        _localizedTimeUntilNextClaimString.StringReference.Refresh();
        _localizedTimeUntilResetString.StringReference.Refresh();
    }
}
