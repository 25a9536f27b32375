/*
 * Turns input into calls on the movement component, the weapon in hand and the camera. An update
 * turns the body to the camera, passes on the wanted move, works the weapon and finally copies
 * that weapon's movement settings. It runs at order -4 and PlayerMovement at 10, so moves and
 * settings given here count in the same frame. Pausing disables the whole component, while the end
 * condition only locks the weapon.
 */
using Vantor.Damage;
using Vantor.Game.Runtime.Data;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>
/// The player in a level, on the object tagged "Player". In every frame it asks what the player does and has the body, the
/// weapon in hand and the camera do it.
/// </summary>
[ExecutionOrder(-4)] // shoots before anything moves: a shot meets the world that the player saw
public sealed class PlayerController : Component
{
    [Authored] internal PlayerMovement _movementController = null!;
    [Authored] internal GunSelection _gunSelection = null!;
    [Authored] internal GunOwner _gunOwner = null!;
    [Authored] internal PlayerView _view = null!;
    /// <summary>
    /// Last frame's direction, kept to notice the one frame in which the player stops.
    /// </summary>
    private Vector3 _wasMoveDirection;

    public PlayerMovement MovementController => _movementController;
    public GunSelection GunSelection => _gunSelection;
    public GunOwner GunOwner { get => _gunOwner; set => _gunOwner = value; }
    public PlayerView View => _view;
    public Health Health { get; set; } = null!;
    public bool IsActive => true;

    /// <summary>Keeps the weapon aimed down sights.</summary>
    public bool ForceADS { get; set; }

    /// <summary>One press aims and another stops; else aiming lasts while the control is held.</summary>
    public bool ToggleAds { get; set; }

    /// <summary>The weapon does nothing. Walking and looking go on.</summary>
    public bool IsLocked { get; set; }

    /// <summary>
    /// Looked up at each use, so code after a switch acts on the weapon then in hand. Updates need
    /// an active weapon, as nothing here checks for null.
    /// </summary>
    private GunFunctionality Weapon => _gunSelection.ActiveWeapon!;
    private bool IsSprintBlockingFire => !Weapon.Parameters.playerSettings.allowSprintFire && _movementController.IsSprinting;

    public void TogglePause(bool paused) => Enabled = !paused;

    public void OnEndCondition(bool action) => IsLocked = action;

    protected override void OnCreated()
    {
        // A level left while aiming must not leave its aim to the next.
        PlayerState.ADSActive = false;
        _view.SetOwner(this);
        _view.CameraController.AdsSpeed = _view.AdsSpeed;
        Health = Get<Health>()!;
    }

    /// <summary>
    /// Registered once and not dropped in OnDisabled: pausing disables this component, and the same
    /// listener has to hear the end of the pause.
    /// </summary>
    protected override void OnStarted() => Bus.Listen<bool>(EventNames.TOGGLE_PAUSE, this, TogglePause);

    protected override void OnEnabled() => Bus.Listen<bool>(EventNames.ON_END_CONDITION, this, OnEndCondition);

    protected override void OnDisabled() => Bus.Unlisten<bool>(EventNames.ON_END_CONDITION, OnEndCondition);

    protected override void OnUpdate()
    {
        var input = InputMaster.Instance;
        FaceCamera();
        // PlayerMovement clears its input after each update, so skipping this call leaves the
        // player standing. Weapon and aim still work.
        if (!SingletonParameters.Level.lockPlayer) UpdateMovement(input);
        UpdateWeapon(input);
        // Comes last so that a weapon switch or a change of aim made above already decides this
        // frame's speeds.
        CopyMovementSettings();
    }

    /// <summary>
    /// The camera may have turned since the update, so the body is lined up with it once more.
    /// </summary>
    protected override void OnLateUpdate() => FaceCamera();

    private void FaceCamera() => Transform.Forward = _view.CameraController.Camera.Transform.Forward.Flattened();

    private void UpdateMovement(InputMaster input)
    {
        var direction = FindMoveDirection(input);
        _movementController.Move(direction);

        var speeds = Weapon.Parameters.playerSettings;
        // The switch inverts the weapon's default: PlayerMovement sprints when IsSprintDefault and
        // SprintEnabled differ. A weapon that runs no faster than it walks leaves the switch
        // alone.
        if (speeds.runSpeed > speeds.walkSpeedForward && input.GetInputPressed(KeyAction.sprint) && !Weapon.ADSActive)
            _movementController.SprintEnabled = !_movementController.SprintEnabled;
        var hasStopped = direction == Vector3.Zero && _wasMoveDirection != Vector3.Zero;
        // Clearing the switch returns to the default, which is running if isSprintDefault is set.
        // Only the moment of stopping clears it, so a press while standing holds for the next
        // start.
        if (Weapon.ADSActive || hasStopped) _movementController.SprintEnabled = false;

        if (input.GetInputPressed(KeyAction.jump)) _movementController.Jump();
        if (input.GetInputPressed(KeyAction.crouch)) _movementController.ToggleCrouch();
        _wasMoveDirection = direction;
    }

    private static Vector3 FindMoveDirection(InputMaster input)
    {
        var move = input.GetInputDirection(KeyAction.move);
        var keys = KeyboardMovement.Direction;
        // Keys fill in each axis that the first source leaves at zero: (0.5, 0) with keys (0, 1)
        // gives x 0.5 and z 1. Move evens out the length.
        return new Vector3(move.X == 0 ? keys.X : move.X, 0, move.Y == 0 ? keys.Y : move.Y);
    }

    private void UpdateWeapon(InputMaster input)
    {
        // Checked before anything else, so the lock also overrides ForceADS.
        if (IsLocked)
        {
            Weapon.SetADS(false);
            return;
        }
        if (input.GetInputPressed(KeyAction.nextweapon))
        {
            // The camera leaves the old weapon's sight before the weapon changes; if the new one
            // is aimed, CopyAimedSettings sets the view again below.
            _view.CameraController.DisableAds();
            _gunSelection.SwitchToNextWeapon();
        }

        // Quick fire doesn't ask IsSprintBlockingFire; the fire buttons do.
        if (WantsQuickFire(input)) Fire();
        // Both are asked, so that the last device used is known.
        var fires = input.GetInput(KeyAction.primaryfire) | input.GetInput(KeyAction.primaryfire2);
        if (fires && !IsSprintBlockingFire) Fire();
        if (input.GetInput(KeyAction.reload)) Weapon.Reload();
        UpdateAim(input);
    }

    private void Fire()
    {
        // Lasts until the method returns, so it must be opened before Fire to cover the whole
        // shot.
        using var _ = Physics.AsSeen();
        Weapon.Fire();
    }

    /// <summary>Aiming alone can fire: a sniper when it ends, automatic rifles as long as it lasts.</summary>
    private bool WantsQuickFire(InputMaster input)
    {
        // Quick fire reads the holding and release of the aim control, which mean nothing when a
        // press toggles aiming.
        if (ToggleAds || !MobileScriptableObjectHolder.Settings.UseAdsQuickFire) return false;
        var weapon = Weapon.Parameters;
        // Weapon type and trigger mode must both match, in any letter case: an AR with "FullAuto"
        // fires while aim is held, a Sniper with "fullauto" doesn't.
        return weapon.weaponType switch
        {
            SingletonParameters.WeaponInfo.WeaponType.Sniper when Is("semiauto") => input.GetInputReleased(KeyAction.aim),
            SingletonParameters.WeaponInfo.WeaponType.AR or SingletonParameters.WeaponInfo.WeaponType.SMG when Is("fullauto") =>
                input.GetInputHold(KeyAction.aim, isStationary: false),
            _ => false,
        };

        bool Is(string mode) => weapon.triggerMode.Equals(mode, StringComparison.OrdinalIgnoreCase);
    }

    private void UpdateAim(InputMaster input)
    {
        if (ForceADS)
        {
            Weapon.SetADS(true);
            return;
        }
        // During a reload the aim stays as it is, unless ForceADS has already set it.
        if (Weapon.IsReloading) return;
        if (ToggleAds)
        {
            if (input.GetInputPressed(KeyAction.aim)) Weapon.SetADS(!Weapon.ADSActive);
        }
        else
        {
            Weapon.SetADS(input.GetInput(KeyAction.aim));
        }
    }

    // Whatever the weapon in hand allows holds from this frame on.
    private void CopyMovementSettings()
    {
        var settings = Weapon.Parameters.playerSettings;
        var movement = _movementController;
        movement.JumpingHeight = settings.jumpHeight;
        movement.Gravity = settings.gravity;
        // The setter also resizes the body, to 0.7 of this height while crouching: 2 becomes 1.4.
        // An unchanged height costs nothing.
        movement.StandingHeight = settings.height;
        movement.IsSprintDefault = settings.isSprintDefault;
        movement.AllowSprintStrafing = settings.allowSprintStrafing;
        movement.AllowSprintFire = settings.allowSprintFire;
        movement.RetainMoveSpeedWhenJumping = settings.retainSpeedWhenJumping;
        // Both branches write the same movement fields. A field set in just one would keep its old
        // value when aiming starts or ends.
        if (Weapon.ADSActive) CopyAimedSettings(movement, settings);
        else CopyPlainSettings(movement, settings);
    }

    private void CopyPlainSettings(PlayerMovement movement, SingletonParameters.PlayerSettings settings)
    {
        movement.Acceleration = settings.acceleration;
        // Null makes PlayerMovement fall back to Acceleration, so a setting of 0 means "as usual"
        // and not "no acceleration".
        movement.SprintAcceleration = Positive(settings.sprintAcceleration);
        movement.CrouchAcceleration = Positive(settings.crouchAcceleration);
        movement.SprintSpeed = settings.runSpeed;
        movement.ForwardSpeed = settings.walkSpeedForward;
        movement.BackwardSpeed = settings.walkSpeedBackward;
        movement.StrafeSpeed = settings.walkSpeedLeftRight;
        movement.CrouchSpeed = settings.crouchSpeed;
        _view.CameraController.DisableAds();
        _view.Scoping = false;
    }

    private void CopyAimedSettings(PlayerMovement movement, SingletonParameters.PlayerSettings settings)
    {
        // An aimed value of 0 takes the plain one. The two below fall back to this result instead,
        // not to their own unaimed settings.
        movement.Acceleration = Positive(settings.acceleration_scoped) ?? settings.acceleration;
        movement.SprintAcceleration = Positive(settings.sprintAcceleration_scoped);
        movement.CrouchAcceleration = Positive(settings.crouchAcceleration_scoped);
        movement.SprintSpeed = settings.allowSprintFire ? settings.runSpeed_scoped : settings.runSpeed;
        movement.ForwardSpeed = settings.walkSpeedForward_scoped;
        movement.BackwardSpeed = settings.walkSpeedBackward_scoped;
        movement.StrafeSpeed = settings.walkSpeedLeftRight_scoped;
        movement.CrouchSpeed = settings.crouchSpeed_scoped;
        var sight = Weapon.Parameters.attachment;
        _view.CameraController.EnableAds(sight.scopeFOV, sight.spriteAds, Weapon.AlwaysUseCrosshair);
        _view.ToggleScopeMaterial(!Weapon.AlwaysUseCrosshair);
        _view.Scoping = true;
    }

    private static float? Positive(float value) => value > 0 ? value : null;
}
