using Vantor.Weapons;

namespace Vantor.Menus;

/// <summary>Whether the player's own crosshair stays while aiming through a sight.</summary>
public sealed class MobileMenuActionUseCustomCrosshairForADS : ToggleEntry
{
    protected override bool Stored => Settings.ShowADSCrosshair;
    protected override bool Default => Initial.InitShowADSCrosshair;

    public void ToggleAdsInput(bool isOn)
    {
        _widget.IsToggled = Settings.ShowADSCrosshair = isOn;
        Hud.Find<CrosshairView>(UIElementID.Crosshair)?.ScopeSpriteUI.OrNone()?.UpdateScopeSprite(useDefault: !isOn);
    }

    protected override void Set(bool value) => ToggleAdsInput(value);
}
