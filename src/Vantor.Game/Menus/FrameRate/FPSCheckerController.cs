using Vantor.Records;

namespace Vantor.Menus;

/// <summary>Answers a low frame rate with a popup that offers plainer graphics or, at the plainest, advice.</summary>
public sealed class FPSCheckerController : Component
{
    /// <summary>The one on the same object, unless set.</summary>
    [Authored] internal FPSChecker? _fPSChecker;

    /// <summary>0 is the lowest.</summary>
    [Authored] internal IntGameSetting _qualitySetting = null!;

    [Authored] internal Button _lowerQualityButton = null!, _visitFaqButton = null!;

    /// <summary>On means: stop checking.</summary>
    [Authored] internal Toggle _disableFPSCheckerOption = null!;

    public void Popup()
    {
        // It would stop the game, and the opponent doesn't wait.
        if (MobileScriptableObjectHolder.Instance is { MobileGameRunTimeData.BattleMode: true }) return;
        var isLowest = _qualitySetting.GetValue() < 1;
        _visitFaqButton.Object.SetActive(isLowest);
        _lowerQualityButton.Object.SetActive(!isLowest);
        MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.FpsLowWarning);
    }

    public void KeepPlaying()
    {
        MenuController.Instance.OrNone()?.PopPopupElement(UIElementID.FpsLowWarning);
        toggleDisableFPS();
    }

    /// <summary>Opens the installation's help page or, without one, the game's own.</summary>
    public void FAQ()
    {
        KeepPlaying();
        if (!Browser.Open(Configuration.Current.HelpLink)) MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.FrameRateHelp);
    }

    public void LowerSettings()
    {
        KeepPlaying();
        _qualitySetting.SetValue(Math.Max(_qualitySetting.GetValue() - 1, 0));
    }

    public void toggleDisableFPS() => SettingsUtils.DisableFPSChecker = _disableFPSCheckerOption.IsOn ? 0 : 1;

    protected override void OnCreated()
    {
        (_fPSChecker.OrNone() ?? Get<FPSChecker>()!).OnLowFPS.AddOnce(Popup);
        _disableFPSCheckerOption.SetSilently(SettingsUtils.DisableFPSChecker == 0);
    }
}
