/*
 * Switches the HUD crosshair, its scope sprite and the CrosshairV2 as aiming starts and ends. The
 * constructor hides the scope, Aim picks the marks for the sight in use, and Lower restores the
 * unaimed state. A mark missing from the HUD is skipped.
 */
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>Decides what marks the aim: the screen's crosshair, the weapon's own sight or the sprite of a scope.</summary>
internal sealed class PlayerCrosshair
{
    private readonly CrosshairView? _crosshair = Hud.Find<CrosshairView>(UIElementID.Crosshair);
    private readonly CrosshairV2? _crosshairV2 = Hud.Find<CrosshairV2>(UIElementID.Crosshair);

    public PlayerCrosshair() => ShowScope(false);

    /// <param name="hidesWhileAimed">The player wants no crosshair over a sight.</param>
    public void Aim(bool spriteADS, bool alwaysUseCrosshair, bool hidesWhileAimed)
    {
        if (spriteADS) ShowScope(true);
        // When hidesWhileAimed is set, the crosshair stays only if alwaysUseCrosshair is set and
        // the sight is no sprite.
        if (_crosshair.IsAlive()) _crosshair.ShowCrosshair = !hidesWhileAimed || (alwaysUseCrosshair && !spriteADS);
        // A GunVisibilityState above 0 asks for the drawn crosshair even with a sprite scope,
        // which ShowScope shows only at 0.
        ShowDrawn(!HasSightOfItsOwn(spriteADS) || SettingsUtils.GunVisibilityState > 0);
    }

    public void Lower()
    {
        ShowScope(false);
        if (_crosshair.IsAlive()) _crosshair.ShowCrosshair = true;
        ShowDrawn(true);
    }

    private static bool HasSightOfItsOwn(bool spriteADS) =>
        !MobileScriptableObjectHolder.Settings.ShowADSCrosshair
        && (spriteADS || SingletonParameters.Game.pov.Equals("first", StringComparison.OrdinalIgnoreCase));

    private void ShowDrawn(bool isShown)
    {
        // A crosshair that uses a picture keeps this one hidden, whatever the caller asks.
        if (_crosshairV2.IsAlive()) _crosshairV2.Object.SetActive(isShown && _crosshair.OrNone() is not { UsesPicture: true });
    }

    private void ShowScope(bool isShown)
    {
        if (_crosshair.OrNone()?.ScopeSpriteUI is { } scope && scope.IsAlive()) scope.IsActive = isShown && SettingsUtils.GunVisibilityState == 0;
    }
}
