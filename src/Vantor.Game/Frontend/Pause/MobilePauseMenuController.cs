using Vantor.Menus;
using Vantor.Records;
using Vantor.Weapons;

namespace Vantor.Frontend;

/// <summary>Opens the settings from the pause page, and brings what was set there into the game.</summary>
public sealed class MobilePauseMenuController : Component
{
    [Authored] internal PauseMenu _pauseMenu = null!;
    private UIElementID _origin = UIElementID.PauseMenu;

    public CrosshairManager? CrosshairManager => MobileScriptableObjectHolder.Instance.OrNone()?.CrosshairManager;

    public void OpenSettings() => OpenSettingsFrom(UIElementID.PauseMenu);

    /// <param name="page">The one that is shown, and to which closing them leads back.</param>
    public void OpenSettingsFrom(UIElementID page)
    {
        Swap(_origin = page, UIElementID.MobileMenuSettings, isInOptions: true);
        Hud.Find<MobileGameSettings>(UIElementID.MobileMenuSettings)?.ApplySettings();
    }

    public void CloseSettings()
    {
        MobileMenuController.Save();
        Swap(UIElementID.MobileMenuSettings, _origin, isInOptions: false);
    }

    public void CloseMenu()
    {
        MobileMenuController.Save();
        SetCrosshair();
    }

    /// <summary>Draws the crosshair as it is stored now.</summary>
    public void SetCrosshair()
    {
        var crosshair = Hud.Find<CrosshairV2>(UIElementID.Crosshair);
        if (crosshair.IsAlive()) crosshair.SetCrosshair();
    }

    protected override void OnEnabled()
    {
        _pauseMenu.InOptions = false;
        SetCrosshair();
    }

    private void Swap(UIElementID from, UIElementID to, bool isInOptions)
    {
        var menu = MenuController.Instance;
        if (!menu.IsAlive() || !menu.CheckUIElementID(to)) return;
        // Pushed first, or the game would run on between the two.
        menu.PushFullscreenElement(to);
        menu.PopFullscreenElement(from);
        _pauseMenu.InOptions = isInOptions;
    }
}
