/*
 * Poses the player's character each frame from movement and weapon state, and fades it together
 * with the weapon it holds. Taking up a weapon stores the resting hand positions; updates then add
 * recoil or reload motion to those, never to the previous frame's result. Shot and reload events
 * only set a number that the next update reads, while the late update sets the point the arms aim
 * at.
 */
using Vantor.Damage;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>The view over the shoulder of the player's own character, who holds the weapon where the camera looks.</summary>
public sealed class ThirdPersonPlayerView : PlayerView
{
    private const float ModelHeight = 1.8f;
    private const float AimDistance = 60;
    private const float KickTime = 0.14f;

    /// <summary>Metres by which a shot drives the hands up and back.</summary>
    private static readonly Vector3 _kick = new(0, 0.025f, -0.06f);

    /// <summary>Where the left hand finds the magazine: on the weapon, and on the figure's belt.</summary>
    private static readonly Vector3 _well = new(0, -0.12f, 0.06f), _belt = new(-0.26f, 0.92f, 0.02f);

    [Authored] internal Gait _gait = null!;
    [Authored] internal ArmAiming _aimIk = null!;
    [Authored] internal Transform _hipsScaleTransform = null!;
    [Authored] internal Renderer _meshRenderer = null!;
    private readonly List<Renderer> _held = [];
    private Vector3 _raised, _leftGrip;
    private float _kickLeft, _reloadShare;

    protected override void OnStarted()
    {
        base.OnStarted();
        ApplyOpacity();
        // Otherwise a weapon is taken up only when a switch finishes, so one already active at the
        // start needs this call.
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
        // Squaring makes the kick fade quickly at first: with half of it left, the hands are a
        // quarter of the way out, 0.015 back instead of 0.06.
        _aimIk.Raised = _raised + _kick * (_kickLeft * _kickLeft);
        _kickLeft = Maths.MoveTowards(_kickLeft, 0, Time.Delta / KickTime);
        _aimIk.LeftGrip = weapon.IsAlive() && weapon.IsReloading ? FindReloadingHand(weapon) : _leftGrip;
    }

    protected override void OnWeaponFired(ShotInfo shot)
    {
        base.OnWeaponFired(shot);
        if (_owner.GunSelection.ActiveWeapon is { isContinuousFire: false }) _kickLeft = 1;
    }

    protected override void OnWeaponReloadProgress(float share)
    {
        base.OnWeaponReloadProgress(share);
        _reloadShare = share;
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
        var isShown = ViewState == 0;
        ((ThirdPersonCameraController)_cameraController).HidesCharacter = !isShown;
        _cameraController.HideCrosshairOnADS = isShown && weapon.IsAlive() && weapon.Parameters.attachment.spriteAds;
    }

    protected override void ApplyOpacity()
    {
        Fade(_meshRenderer);
        foreach (var renderer in _held)
            if (renderer.IsAlive()) Fade(renderer);
    }

    protected override void OnFinishWeaponSwitch(GunFunctionality former, GunFunctionality weapon)
    {
        base.OnFinishWeaponSwitch(former, weapon);
        Hold(weapon);
    }

    private void Hold(GunFunctionality weapon)
    {
        // Must come before the grip and raised position are read below, since updates overwrite
        // both on the arms with moving values.
        _aimIk.Grip(weapon);
        _held.Clear();
        _held.AddRange(weapon.GetAllInChildren<Renderer>(includeInactive: true).Where(static renderer => renderer.HasValue("_Color")));
        ApplyOpacity();
        (weapon.Transform.LocalPosition, weapon.Transform.LocalRotation) = (default, Quaternion.Identity);
        (_leftGrip, _raised) = (_aimIk.LeftGrip, _aimIk.Raised);
    }

    /// <summary>The hand takes the magazine out, fetches another from the belt, pushes it in and goes back to its grip.</summary>
    private Vector3 FindReloadingHand(GunFunctionality weapon)
    {
        // The other points are relative to the weapon, so the belt is converted too, anew at each
        // call because body and weapon move separately.
        var belt = weapon.Transform.InverseTransformPoint(_hipsScaleTransform.TransformPoint(_belt));
        // Seven points make six equal legs; a point given twice holds the hand still for one leg.
        ReadOnlySpan<Vector3> way = [_leftGrip, _well, belt, belt, _well, _well, _leftGrip];
        // A share of 0.25 gives 1.5: halfway along the second leg, from the magazine to the belt.
        var along = Maths.Clamp01(_reloadShare) * (way.Length - 1);
        // The cap keeps a finished reload on the last leg, at its end, instead of reading past the
        // last point.
        var from = Math.Min((int)along, way.Length - 2);
        var share = along - from;
        // The curve eases the hand in and out of each point.
        return Vector3.Lerp(way[from], way[from + 1], share * share * (3 - 2 * share));
    }

    private void Fade(Renderer renderer) => renderer.SetColor("_Color", renderer.GetColor("_Color").WithAlpha(MathF.Min(OpacityOfLevel, MostOpacity)));
}
