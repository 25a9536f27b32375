using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>
/// The view through the player's own eyes: the weapon in the hand, which comes up until the eye looks through its sight,
/// and the sounds of their steps.
/// </summary>
public sealed class FirstPersonPlayerView : PlayerView
{
    private const float SwitchTime = 0.3f;
    private const float RunTurnSpeed = 15;

    [Authored] internal Camera _weaponCamera = null!; // draws nothing but what the player holds
    [Authored] internal GunSpring _gunSpring = null!; // the weapons hang below it
    [Authored] internal Transform _adsTarget = null!; // where the sight comes to rest
    [Authored] internal AudioSource? _loopAudioSource, _oneShotAudioSource;
    [Authored] internal AudioClip? _walkLoop, _runLoop, _crouchLoop, _jumpClip, _landClip;
    private ScopeMaterial? _currentScopeMaterial;
    private Quaternion _runTurn = Quaternion.Identity;
    private float _adsLerpVal;
    private bool _scoping;

    /// <summary>Decides whether the sight's own crosshair hides; none leaves it to the weapon.</summary>
    public bool? HideScopeMaterialOverride { get; set; }

    public override bool Scoping
    {
        get => _scoping;
        set
        {
            if (_scoping == value) return;
            _scoping = value;
            // A hand that aims neither bobs nor sways.
            if (_animator.IsAlive()) _animator.Enabled = !value;
        }
    }

    public override void ToggleScopeMaterial(bool enable)
    {
        if (_currentScopeMaterial.IsAlive()) _currentScopeMaterial.HideCrosshair = HideScopeMaterialOverride ?? !enable;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Movement.OnJump.Add(() => PlayOnce(_jumpClip));
        Movement.OnLand.Add(() => PlayOnce(_landClip));
        if (_loopAudioSource.IsAlive()) _loopAudioSource.Volume = 0.05f;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_animator.IsAlive())
        {
            _animator.SetBool("Grounded", Movement.IsGrounded);
            _animator.SetFloat("Speed", Movement.GroundSpeed, _animationDampTime, Time.Delta);
        }
        UpdateSteps();
        if (_owner.GunSelection.ActiveWeapon is { } weapon) MoveWeapon(weapon);
    }

    protected override void SetHUDVisibility()
    {
        base.SetHUDVisibility();
        var isShown = ViewState == 0;
        _weaponCamera.Opacity = isShown ? SingletonParameters.Level.weaponOpacity / 100 : 0;
        _cameraController.HideCrosshairOnADS = isShown && _hideADS;
    }

    protected override void OnStartWeaponSwitch(GunFunctionality former, GunFunctionality next)
    {
        base.OnStartWeaponSwitch(former, next);
        if (former.View.Animator is { } animator && animator.IsAlive()) animator.SetTrigger("Switch");
        _currentScopeMaterial = null;
        StartStep(FinishSwitch());
    }

    private IEnumerator<Wait> FinishSwitch()
    {
        yield return Wait.Seconds(SwitchTime);
        _owner.GunSelection.OnWeaponSwitchFinished();
    }

    /// <summary>Brings the weapon to where its sight stands before the eye, or back to the hip.</summary>
    private void MoveWeapon(GunFunctionality weapon)
    {
        var isAimed = weapon.ADSActive;
        if (weapon.View.Animator is { } animator && animator.IsAlive()) animator.SetBool("ADS", isAimed);
        _adsLerpVal = Maths.MoveTowards(_adsLerpVal, isAimed ? 1 : 0, _adsSpeed * Time.Delta);
        _gunSpring.Enabled = !isAimed;
        if (isAimed) _gunSpring.Transform.LocalRotation = Quaternion.Slerp(_gunSpring.Transform.LocalRotation, Quaternion.Identity, _adsLerpVal);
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

    private (Vector3 Position, Quaternion Rotation) AimedPose(GunFunctionality weapon)
    {
        if (weapon.View.StaticScopeCenter is not { } center || !center.IsAlive())
            return (_adsTarget.LocalPosition, _adsTarget.LocalRotation);
        var rotation = _adsTarget.LocalRotation * Quaternion.Inverse(center.LocalRotation);
        return (_adsTarget.LocalPosition - Vector3.Transform(center.LocalPosition, rotation), rotation);
    }

    private void FadeGlass(GunFunctionality weapon)
    {
        if (!_currentScopeMaterial.IsAlive()) _currentScopeMaterial = weapon.Scope.OrNone()?.View.OrNone()?.Material;
        if (_currentScopeMaterial.IsAlive()) _currentScopeMaterial.OpacityLerpValue = 1 - _adsLerpVal;
    }

    private void UpdateSteps()
    {
        if (!_loopAudioSource.IsAlive()) return;
        if (_gamePaused || !Movement.IsGrounded || Movement.GroundSpeed <= 0.2f)
        {
            _loopAudioSource.Pause();
            return;
        }
        _loopAudioSource.Clip = Movement.IsSprinting ? _runLoop : Movement.IsCrouching ? _crouchLoop : _walkLoop;
        _loopAudioSource.Loop = true;
        if (!_loopAudioSource.IsPlaying) _loopAudioSource.Play();
    }

    private void PlayOnce(AudioClip? clip)
    {
        if (_gamePaused || clip is null || !_oneShotAudioSource.IsAlive()) return;
        _oneShotAudioSource.Pitch = Run.Current.EffectsRandom.Range(0.9f, 1.1f);
        _oneShotAudioSource.PlayOneShot(clip);
    }
}
