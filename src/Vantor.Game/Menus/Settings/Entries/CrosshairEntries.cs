/*
 * Lets the toggle itself carry the value between two overloads: the one with an argument sets the
 * toggle, the one without reads it, stores it and updates the scope's sprite if there is one.
 */
using Vantor.Frontend;
using Vantor.Weapons;

namespace Vantor.Menus;

/// <summary>Whether the player's own crosshair stays while aiming through a sight.</summary>
public sealed class MobileMenuActionUseCustomCrosshairForADS : MobileMenuAction
{
    [Authored] internal Toggle _setting = null!;

    public override void Initialize() => ToggleAdsInput(_runTimeData.RunTimeSettingsData.ShowADSCrosshair);

    public override void ResetSettings() => ToggleAdsInput(_presetData.InitalSettings.InitShowADSCrosshair);

    public void ToggleAdsInput(bool isOn)
    {
        // Must come first, for the overload called next reads only the toggle.
        _setting.SetSilently(isOn);
        ToggleAdsInput();
    }

    public void ToggleAdsInput()
    {
        _runTimeData.RunTimeSettingsData.ShowADSCrosshair = _setting.IsOn;
        // The meaning is reversed: with the toggle on, useDefault is false.
        Hud.Find<CrosshairView>(UIElementID.Crosshair)?.ScopeSpriteUI.OrNone()?.UpdateScopeSprite(useDefault: !_setting.IsOn);
    }
}
