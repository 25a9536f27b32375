/*
 * Copies the stored display choices into two dropdowns and two toggles, and writes the player's
 * changes back. SetCanvas goes from store to controls, while the Button and On methods go the
 * other way. The choices live in SettingsUtils, except for the frame counter's flag, which is in
 * the runtime data and is also passed on to the HUD.
 */
using Vantor.Session;

namespace Vantor.Menus;

/// <summary>The rows of a level's General tab that say what the screen shows.</summary>
public sealed class MobileGeneralSettings : GameSettingsController
{
    [Authored] internal MobileDropdownSetting _gunVisibilityDropdown = null!, _hitMissDropDown = null!;
    [Authored] internal MobileToggleSetting _FpsCounterToggle = null!, _MissToggle = null!;

    /// <summary>
    /// Filling the controls raises no change events, because both widgets set their values
    /// silently, so this can't loop back into the handlers below.
    /// </summary>
    public override void SetCanvas()
    {
        (_gunVisibilityDropdown.Value, _hitMissDropDown.Value) = (SettingsUtils.GunVisibilityState, SettingsUtils.HitMissDisplayState);
        _FpsCounterToggle.OverrideColors(_defaultColor, _inactiveColor, _highlightColor);
        _MissToggle.OverrideColors(_defaultColor, _inactiveColor, _highlightColor);
        (_FpsCounterToggle.IsToggled, _MissToggle.IsToggled) = (_runTimeData.RunTimeSettingsData.ShowFrameCounter, SettingsUtils.ShowMissMarker);
    }

    public override void ResetSettings()
    {
        // Zero means "shown" for the miss marker, so a reset turns it on.
        SettingsUtils.GunVisibilityState = SettingsUtils.HitMissDisplayState = SettingsUtils.MissMarkerState = 0;
        ButtonToggleFrameCounter(_presetData.InitalSettings.InitShowFrameCounter);
        Initialize();
    }

    public void ButtonToggleFrameCounter(bool isOn)
    {
        _FpsCounterToggle.IsToggled = _runTimeData.RunTimeSettingsData.ShowFrameCounter = isOn;
        // The choice is stored even when the HUD has no counter to switch.
        if (Hud.Find<FPSCounter>(UIElementID.FPSCounter) is { } counter) counter.Show = isOn;
    }

    public void ButtonHitMiss() => SettingsUtils.HitMissDisplayState = _hitMissDropDown.Value;

    /// <summary>
    /// The stored number runs against the toggle: on is 0, off is 1.
    /// </summary>
    public void ButtonMissMarker(bool isOn) => (_MissToggle.IsToggled, SettingsUtils.MissMarkerState) = (isOn, isOn ? 0 : 1);

    public void OnGunVisibilty() => SettingsUtils.GunVisibilityState = _gunVisibilityDropdown.Value;
}
