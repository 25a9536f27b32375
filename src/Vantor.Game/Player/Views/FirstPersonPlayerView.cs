using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>The view through the player's own eyes: the weapon in the hand, which comes up until the eye looks through its sight.</summary>
[ExecutionOrder(40)] // when the hand has moved
public sealed class FirstPersonPlayerView : PlayerView
{
    private const float RunTurnSpeed = 15;

    [Authored] internal Camera _weaponCamera = null!; // draws nothing but what the player holds
    [Authored] internal Transform _adsTarget = null!; // where the sight of a shouldered weapon comes to rest
    [Authored] internal Transform _pistolAdsTarget = null!; // the same at arm's length
    private ScopeMaterial? _currentScopeMaterial;
    private Quaternion _runTurn = Quaternion.Identity;
    private float _adsLerpVal;

    /// <summary>Decides whether the sight's own crosshair hides; none leaves it to the weapon.</summary>
    public bool? HideScopeMaterialOverride { get; set; }

    public override void ToggleScopeMaterial(bool enable)
    {
        if (_currentScopeMaterial.IsAlive()) _currentScopeMaterial.HideCrosshair = HideScopeMaterialOverride ?? !enable;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_owner.GunSelection.ActiveWeapon is { } weapon) MoveWeapon(weapon);
    }

    protected override void SetHUDVisibility()
    {
        base.SetHUDVisibility();
        ApplyOpacity();
        if (ViewState != 0) _cameraController.HideCrosshairOnADS = false; // there is no sight to aim by
    }

    /// <summary>A weapon that one looks through is solid, for its sight is what one aims by.</summary>
    protected override void ApplyOpacity() =>
        _weaponCamera.Opacity = ViewState == 0 ? MathF.Min(OpacityOfLevel, Maths.Lerp(MostOpacity, 1, _adsLerpVal)) : 0;

    protected override void OnStartWeaponSwitch(GunFunctionality former, GunFunctionality next)
    {
        base.OnStartWeaponSwitch(former, next);
        _currentScopeMaterial = null;
    }

    /// <summary>Brings the weapon to where its sight stands before the eye, or back to the hip.</summary>
    private void MoveWeapon(GunFunctionality weapon)
    {
        var isAimed = weapon.ADSActive;
        weapon.View.Animator.OrNone()?.SetBool("ADS", isAimed);
        if (!isAimed || !IsComingOut(weapon)) _adsLerpVal = Maths.MoveTowards(_adsLerpVal, isAimed ? 1 : 0, _adsSpeed * Time.Delta);
        // Through a flat scope one sees no weapon.
        _weaponCamera.Enabled = _adsLerpVal < 1 || !weapon.Parameters.attachment.spriteAds;

        var runs = Movement.IsSprinting && !isAimed && !Movement.AllowSprintFire;
        var runTurn = runs ? Rotation.Euler(weapon.View.RunRotation) : Quaternion.Identity;
        _runTurn = Quaternion.Slerp(_runTurn, runTurn, 1 - MathF.Exp(-RunTurnSpeed * Time.Delta));

        var share = _adsLerpVal * _adsLerpVal * (3 - 2 * _adsLerpVal);
        var (restPosition, restRotation) = RestPose(weapon);
        var (aimedPosition, aimedRotation) = AimedPose(weapon);
        weapon.Transform.LocalPosition = Vector3.Lerp(restPosition, aimedPosition, share);
        weapon.Transform.LocalRotation = Quaternion.Slerp(restRotation * _runTurn, aimedRotation, share);
        FadeGlass(weapon);
    }

    private static (Vector3 Position, Quaternion Rotation) RestPose(GunFunctionality weapon) =>
        weapon.View.WeaponOffsetTransform is { } offset && offset.IsAlive()
            ? (offset.LocalPosition, offset.LocalRotation)
            : (default, Quaternion.Identity);

    /// <summary>The place below the swaying hand where the sight stands quite still before the eye.</summary>
    private (Vector3 Position, Quaternion Rotation) AimedPose(GunFunctionality weapon)
    {
        var hand = weapon.Transform.Parent!;
        var back = Quaternion.Inverse(hand.Rotation);
        var isPistol = weapon.Parameters.weaponType == SingletonParameters.WeaponInfo.WeaponType.Pistol;
        var target = isPistol ? _pistolAdsTarget : _adsTarget;
        var (place, rotation) = (hand.InverseTransformPoint(target.Position), back * target.Rotation);
        if (weapon.View.StaticScopeCenter is not { } center || !center.IsAlive()) return (place, rotation);
        rotation *= Quaternion.Inverse(center.LocalRotation);
        return (place - Vector3.Transform(center.LocalPosition, rotation), rotation);
    }

    private static bool IsComingOut(GunFunctionality weapon) => weapon.View.Animator.OrNone()?.IsInState("Unhide") ?? false;

    private void FadeGlass(GunFunctionality weapon)
    {
        if (!_currentScopeMaterial.IsAlive()) _currentScopeMaterial = weapon.Scope.OrNone()?.View.OrNone()?.Material;
        if (_currentScopeMaterial.IsAlive()) _currentScopeMaterial.OpacityLerpValue = 1 - _adsLerpVal;
    }
}
