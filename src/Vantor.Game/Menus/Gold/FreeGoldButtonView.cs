using Vantor.Localization;
using Vantor.Online;
using Vantor.Scripts.Mobile;

namespace Vantor.Menus;

/// <summary>The look of the button that leads to the free gold: bright while timed gifts are left, else dim, with the time until new ones.</summary>
public sealed class FreeGoldButtonView : Component
{
    private const float BannerAlpha = 0.8f, GlowAlpha = 0.7f;

    [Authored] internal MobileSelectableButton _mobileSelectableButton = null!;
    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;

    /// <summary>The first shows while it waits, the second while it is ready.</summary>
    [Authored] internal Image _banner = null!, _glow = null!;

    /// <summary>What dims, each with its alpha when ready.</summary>
    [Authored] internal (Graphic Graphic, float Alpha)[] _dimmed = [];

    [Authored] internal float _toggledAlpha = 0.5f;
    [Authored] internal LocalizeMultiLangStringEvent _localizeMultiLangString = null!;
    private readonly Countdown _countdown = new();

    // For the places in its text.
    public string Hours => _countdown.Hours;
    public string Minutes => _countdown.Minutes;

    /// <summary>Takes the alphas as they are now for those of the ready button.</summary>
    public void ReadDefaultAlphas() => _dimmed = [.. _dimmed.Select(static part => (part.Graphic, part.Graphic.Color.A))];

    protected override void OnEnabled()
    {
        _userRecord.OnAdvertRewardsDailyResetTimeRemainingUpdate += Begin;
        Begin(_userRecord.AdvertRewardsDailyResetTimeRemaining);
        // The record's wait is as old as the last answer.
        if (_userRecord.AdvertRewardsDailyResetTimeRemaining > 0) PlayFabGameManager.Instance.RequestCheckProgressiveGoldStatus();
    }

    protected override void OnDisabled()
    {
        _userRecord.OnAdvertRewardsDailyResetTimeRemainingUpdate -= Begin;
        _countdown.Cancel();
    }

    private void Begin(float seconds)
    {
        _countdown.Cancel();
        if (seconds > 0) _countdown.Start(seconds, _localizeMultiLangString.StringReference.Refresh, () => Toggle(isWaiting: false));
        Toggle(isWaiting: seconds > 0);
    }

    private void Toggle(bool isWaiting)
    {
        _banner.Object.SetActive(isWaiting);
        _glow.Object.SetActive(!isWaiting);
        var fill = _mobileSelectableButton.FillImage = isWaiting ? _banner : _glow;
        _mobileSelectableButton.FillColorDefault = fill.Color.WithAlpha(isWaiting ? BannerAlpha : GlowAlpha);
        foreach (var (graphic, alpha) in _dimmed) graphic.Color = graphic.Color.WithAlpha(isWaiting ? alpha * _toggledAlpha : alpha);
    }
}
