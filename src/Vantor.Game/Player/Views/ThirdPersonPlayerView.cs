using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>The view over the shoulder of the player's own character, who holds the weapon where the camera looks.</summary>
public sealed class ThirdPersonPlayerView : PlayerView
{
    private const float ModelHeight = 1.8f;
    private const float AimDistance = 60;

    [Authored] internal Gait _gait = null!;
    [Authored] internal ArmAiming _aimIk = null!;
    [Authored] internal Transform _hipsScaleTransform = null!;
    [Authored] internal Renderer _meshRenderer = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        _meshRenderer.SetColor("_Color", Faded(_meshRenderer));
        if (_owner.GunSelection.ActiveWeapon is { } weapon) Hold(weapon);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _hipsScaleTransform.LocalScale = new Vector3(Movement.StandingHeight / ModelHeight);
        _gait.IsCrouching = Movement.IsCrouching;
        _gait.IsInAir = !Movement.IsGrounded;
        var weapon = _owner.GunSelection.ActiveWeapon;
        _aimIk.IsRaised = weapon.IsAlive() && !weapon.IsReloading && !_owner.GunSelection.SwitchingWeapon
            && !(Movement.IsSprinting && !Movement.AllowSprintFire);
    }

    protected override void OnLateUpdate()
    {
        var eye = _cameraController.Camera.Transform;
        _aimIk.Target = eye.Position + eye.Forward * AimDistance;
    }

    protected override void SetHUDVisibility()
    {
        base.SetHUDVisibility();
        var weapon = _owner.GunSelection.ActiveWeapon;
        _hideADS = weapon.IsAlive() && weapon.Parameters.attachment.spriteAds;
        var isShown = ViewState == 0;
        ((ThirdPersonCameraController)_cameraController).HidesCharacter = !isShown;
        _cameraController.HideCrosshairOnADS = isShown && _hideADS;
    }

    protected override void OnFinishWeaponSwitch(GunFunctionality former, GunFunctionality weapon)
    {
        base.OnFinishWeaponSwitch(former, weapon);
        Hold(weapon);
    }

    private void Hold(GunFunctionality weapon)
    {
        // The character has hands of its own.
        foreach (var renderer in weapon.GetAllInChildren<Renderer>(includeInactive: true))
        {
            if (renderer.Object.Name.EndsWith("Hand", StringComparison.Ordinal)) renderer.Enabled = false;
            else if (renderer.HasValue("_Color")) renderer.SetColor("_Color", Faded(renderer));
        }
        (weapon.Transform.LocalPosition, weapon.Transform.LocalRotation) = (default, Quaternion.Identity);
        var isPistol = weapon.Parameters.weaponType == SingletonParameters.WeaponInfo.WeaponType.Pistol;
        _aimIk.RightGrip = isPistol ? new(0, -0.07f, -0.06f) : new(0, -0.05f, -0.02f);
        _aimIk.LeftGrip = isPistol ? new(-0.015f, -0.08f, -0.05f) : new(0, -0.01f, 0.30f);
        _aimIk.Raised = isPistol ? new(0.06f, 0.46f, 0.46f) : new(0.115f, 0.42f, 0.24f);
    }

    private static Color Faded(Renderer renderer) =>
        renderer.GetColor("_Color").WithAlpha(Maths.Clamp01(SingletonParameters.Level.weaponOpacity / 100));
}
