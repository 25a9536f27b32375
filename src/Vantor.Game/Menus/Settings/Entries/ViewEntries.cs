/*
 * Ties the rows for what is seen during play to their stored settings. The frame counter is the
 * only one that is also told at once; the other entries just write their state to SettingsUtils.
 * Initialize and ResetSettings reach the same public setters through Set, so a change there
 * affects showing, resetting and choosing alike.
 */
using Vantor.Session;

namespace Vantor.Menus;

public sealed class MobileMenuActionFpsDisplay : ToggleEntry
{
    protected override bool Stored => Settings.ShowFrameCounter;
    protected override bool Default => Initial.InitShowFrameCounter;

    public void ToggleFPS(bool isOn)
    {
        _widget.IsToggled = Settings.ShowFrameCounter = isOn;
        var counter = Hud.Find<FPSCounter>(UIElementID.FPSCounter);
        // Where there is no counter, the choice is stored all the same.
        if (counter.IsAlive()) counter.Show = isOn;
    }

    protected override void Set(bool value) => ToggleFPS(value);
}

/// <summary>0 shows the weapon and its rounds, 1 only the rounds, 2 neither.</summary>
public sealed class MobileMenuActionGunVisibility : DropdownEntry
{
    protected override int Stored => SettingsUtils.GunVisibilityState;
    protected override int Default => 0;

    /// <summary>
    /// The number is the option's place in the dropdown, so reordering the options would change
    /// what stored values mean.
    /// </summary>
    public void ToggleGunVisibility(int state) => _widget.Value = SettingsUtils.GunVisibilityState = state;

    public void UpdateGunVisibility() => ToggleGunVisibility(_widget.Value);

    protected override void Set(int value) => ToggleGunVisibility(value);
}

/// <summary>0 shows hits and misses, 1 neither, 2 hits only, 3 misses only.</summary>
public sealed class MobileMenuActionHitMiss : DropdownEntry
{
    protected override int Stored => SettingsUtils.HitMissDisplayState;
    protected override int Default => 0;

    public void SetHitMiss(int state) => _widget.Value = SettingsUtils.HitMissDisplayState = state;

    public void UpdateHitMiss() => SetHitMiss(_widget.Value);

    protected override void Set(int value) => SetHitMiss(value);
}

/// <summary>Whether a shot that missed leaves a mark.</summary>
public sealed class MobileMenuActionMissMarker : ToggleEntry
{
    protected override bool Stored => SettingsUtils.ShowMissMarker;
    protected override bool Default => true;

    /// <summary>
    /// The stored state runs against the toggle: on is 0 and off is 1.
    /// </summary>
    public void ToggleMissMarker(bool isOn) => ToggleMissMarker(isOn ? 0 : 1);

    public void ToggleMissMarker(int state)
    {
        // Only 0 counts as on; any other number shows the toggle as off, yet is stored as it came.
        _widget.IsToggled = state == 0;
        SettingsUtils.MissMarkerState = state;
    }

    protected override void Set(bool value) => ToggleMissMarker(value);
}
