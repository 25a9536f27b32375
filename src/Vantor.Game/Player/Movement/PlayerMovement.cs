using Vantor.Parameters;

namespace Vantor.Player;

/// <summary>
/// Walks, sprints, crouches and jumps. It moves in every frame by what that frame asked for, and the way covered is the
/// same at any frame rate.
/// </summary>
[ExecutionOrder(10)] // takes the move that the player controller asks for in the same frame
public sealed class PlayerMovement : Component
{
    private const float CrouchShare = 0.7f;

    [Authored] internal Walker _controller = null!;
    [Authored] internal int _groundMask;
    [Authored] internal float _jumpInterval = 0.1f; // from the last jump or from leaving the ground
    [Authored] internal TriggerBasedMovementSpeedModifierProvider? _speedModifierProvider;
    private Transform _controllerHelper = null!;
    private bool _grounded;
    private bool _hasStood; // being put into a level is no landing
    private Vector3 _moveInput, _moveVelocity, _currentWalkVelocity;
    private float _currentStrafeSpeed, _currentStraightSpeed;
    private float _standingHeight, _airTime;
    private double _lastJumpTime;

    /// <summary>What the player can't do. A set bit blocks.</summary>
    [Flags]
    public enum ConstraintOptions
    {
        None = 0,
        Walk = 1,
        Sprint = 2,
        Movement = Walk | Sprint,
        Crouch = 4,
        Jump = 8,
        All = Movement | Crouch | Jump,
    }

    [field: Authored] public Signal OnJump { get; } = new();

    /// <summary>The feet touch ground again.</summary>
    [field: Authored] public Signal OnLand { get; } = new();

    public ConstraintOptions PlayerConstraints { get; set; }

    public bool IsLocked
    {
        get => IsConstraint(ConstraintOptions.All);
        set => PlayerConstraints = value ? ConstraintOptions.All : ConstraintOptions.None;
    }

    /// <summary>The player walks only along <see cref="LockAxis"/>.</summary>
    public bool LockedToWorldAxis { get; set; }
    public Vector3 LockAxis { get; set; } = Vector3.UnitX;

    // Speeds in metres a second; they read lower than they were set while a debuff runs.
    public float ForwardSpeed { get => field * GetActiveDebuffModifier(); set; }
    public float BackwardSpeed { get => field * GetActiveDebuffModifier(); set; }
    public float StrafeSpeed { get => field * GetActiveDebuffModifier(); set; }
    public float CrouchSpeed { get => field * GetActiveDebuffModifier(); set; }
    public float SprintSpeed { get => field * GetActiveDebuffModifier(); set; }

    public float Gravity { get; set; }

    /// <summary>How high a jump carries the feet.</summary>
    public float JumpingHeight { get; set; }

    public float StandingHeight
    {
        get => _standingHeight;
        set
        {
            _standingHeight = value;
            SetControllerHeight(IsCrouching ? CrouchHeight : value);
        }
    }

    public float Acceleration { get; set; } = 1;
    public float? SprintAcceleration { get; set; } = 1; // none: the usual one
    public float? CrouchAcceleration { get; set; } = 1;
    public float CurrentAcceleration { get; set; } = 1;

    /// <summary>The player runs unless they ask to walk.</summary>
    public bool IsSprintDefault { get; set; }

    /// <summary>Running works in all directions, not only forward.</summary>
    public bool AllowSprintStrafing { get; set; }
    public bool AllowSprintFire { get; set; }

    /// <summary>In the air the speeds stay as they were on the ground.</summary>
    public bool RetainMoveSpeedWhenJumping { get; set; }

    /// <summary>The player's sprint switch.</summary>
    public bool SprintEnabled { get; set; }
    public bool IsSprinting { get; set; }
    public bool IsCrouching { get; set; }
    public bool IsScoped { get; set; }

    public Vector3 MoveVelocity => _moveVelocity;

    public Vector3 OverrideVelocity
    {
        set => _moveVelocity = _currentWalkVelocity = value;
    }

    public bool IsGrounded
    {
        get => _grounded;
        set
        {
            var hasLanded = value && !_grounded && _hasStood;
            _grounded = value;
            _hasStood |= value;
            if (hasLanded) OnLand.Raise();
        }
    }

    /// <summary>What the last move really covered, a second.</summary>
    public Vector3 Velocity => _controller.Velocity;
    public float Speed => Velocity.Length();
    public float GroundSpeed => Velocity.Flattened().Length();

    /// <summary>The velocity as the body sees it: x to its right, z ahead.</summary>
    public Vector3 LocalVelocity { get; private set; }
    public bool IsMoving => _moveInput.Flattened() != Vector3.Zero;

    public float Width { get => _controller.Radius * 2; set => _controller.Radius = value / 2; }
    public float CurrentCharacterHeight { get; private set; }

    /// <summary>Marks the top of the head.</summary>
    public Transform Top { get; private set; } = null!;

    /// <summary>Marks the feet.</summary>
    public Transform Bottom { get; private set; } = null!;

    private float CrouchHeight => CrouchShare * _standingHeight;

    public bool IsConstraint(ConstraintOptions constraint) => (PlayerConstraints & constraint) == constraint;

    public float GetActiveDebuffModifier() => _speedModifierProvider.IsAlive() ? _speedModifierProvider.ActiveModifier : 1;

    /// <summary>Asks for a move in this frame: x to the right, z ahead. Its length doesn't count.</summary>
    public void Move(Vector3 direction) => _moveInput = Maths.Normalize(direction);

    public void Jump()
    {
        if (IsConstraint(ConstraintOptions.Jump) || !_grounded || IsCrouching) return;
        if (Time.Now <= _lastJumpTime + _jumpInterval || _moveVelocity.Y >= 0.01f) return;
        _lastJumpTime = Time.Now;
        _moveVelocity.Y = MathF.Sqrt(2 * Gravity * JumpingHeight);
        OnJump.Raise();
    }

    public void ToggleCrouch()
    {
        if (!IsConstraint(ConstraintOptions.Crouch) && _grounded) SetCrouch(!IsCrouching);
    }

    public void SetCrouch(bool crouch)
    {
        if (!_grounded || IsLocked) return;
        IsCrouching = crouch;
        SetControllerHeight(crouch ? CrouchHeight : _standingHeight);
    }

    public void SetControllerHeight(float height)
    {
        if (height == CurrentCharacterHeight) return;
        CurrentCharacterHeight = height;
        _controller.Height = height;
        _controller.Center = _controllerHelper.LocalPosition = new Vector3(0, height / 2, 0);
        Top.LocalPosition = new Vector3(0, height, 0);
    }

    protected override void OnCreated()
    {
        _controllerHelper = Object.Child("PlayerController Center").Transform;
        Top = Object.Child("PlayerController Top").Transform;
        Bottom = Object.Child("PlayerController Bottom").Transform;
        _controller.Radius = 0.5f;
        StandingHeight = SingletonParameters.Weapons[0].playerSettings.height;
    }

    protected override void OnUpdate()
    {
        CheckGround();
        UpdateAirTime();
        UpdateSprinting();
        MoveBody(Walk(FindTargetVelocity()));
        LocalVelocity = Transform.InverseTransformDirection(Velocity);
        _moveInput = Vector3.Zero;
    }

    private void CheckGround()
    {
        var radius = 0.95f * _controller.Radius;
        IsGrounded = Physics.SphereCast(_controllerHelper.Position, radius, -Vector3.UnitY, out _,
            0.55f * CurrentCharacterHeight - radius, _groundMask, triggers: false);
    }

    private void UpdateAirTime()
    {
        if (_grounded)
        {
            _airTime = 0;
            return;
        }
        if (_airTime == 0) _lastJumpTime = Time.Now;
        _airTime += Time.Delta;
    }

    private void UpdateSprinting()
    {
        var drive = AllowSprintStrafing ? _moveInput.Length() : _moveInput.Z;
        IsSprinting = !IsConstraint(ConstraintOptions.Sprint) && IsSprintDefault != SprintEnabled && !IsCrouching && drive > 0;
    }

    private Vector3 FindTargetVelocity()
    {
        if (IsLocked) return Vector3.Zero;
        if (!RetainMoveSpeedWhenJumping || _grounded)
        {
            _currentStrafeSpeed = StrafeSpeed;
            if (IsSprinting)
            {
                _currentStraightSpeed = SprintSpeed;
                if (AllowSprintStrafing) _currentStrafeSpeed = SprintSpeed;
            }
            else if (IsCrouching) _currentStrafeSpeed = _currentStraightSpeed = CrouchSpeed;
            else _currentStraightSpeed = _moveInput.Z > 0 ? ForwardSpeed : BackwardSpeed;
        }
        return new Vector3(_moveInput.X * _currentStrafeSpeed, 0, _moveInput.Z * _currentStraightSpeed);
    }

    /// <summary>Takes up speed toward the target and answers the mean velocity meanwhile.</summary>
    private Vector3 Walk(Vector3 target)
    {
        CurrentAcceleration = (IsSprinting ? SprintAcceleration : null) ?? (IsCrouching ? CrouchAcceleration : null) ?? Acceleration;
        if (Time.Delta == 0) return _currentWalkVelocity;
        var way = new Vector3(Approach(ref _currentWalkVelocity.X, target.X), 0, Approach(ref _currentWalkVelocity.Z, target.Z));
        return way / Time.Delta;
    }

    /// <summary>Answers the way covered, exactly, so that a start is as long at any frame rate.</summary>
    private float Approach(ref float speed, float target)
    {
        var (way, time) = (0f, Time.Delta);
        // Turning back brakes twice as hard as stopping.
        if (speed * target < 0) way = Ramp(ref speed, 0, CurrentAcceleration * 2, ref time);
        way += Ramp(ref speed, target, CurrentAcceleration, ref time);
        return way + speed * time;
    }

    private static float Ramp(ref float speed, float target, float acceleration, ref float time)
    {
        var before = speed;
        var needed = MathF.Abs(target - speed) / MathF.Max(acceleration, 1e-6f);
        var used = MathF.Min(needed, time);
        speed = needed <= time ? target : Maths.MoveTowards(speed, target, acceleration * time);
        time -= used;
        return (before + speed) / 2 * used;
    }

    // Moving by the mean of the velocities before and after makes a jump as high at any frame rate.
    private void MoveBody(Vector3 meanWalkVelocity)
    {
        var rising = _moveVelocity.Y;
        _moveVelocity = new Vector3(0, rising - Gravity * Time.Delta, 0);
        var meanVelocity = new Vector3(0, (rising + _moveVelocity.Y) / 2, 0);
        if (!IsConstraint(ConstraintOptions.Walk))
        {
            _moveVelocity += ToWorld(_currentWalkVelocity);
            meanVelocity += ToWorld(meanWalkVelocity);
        }
        _controller.Move(meanVelocity * Time.Delta);

        // What was held up by the ground builds up no falling speed; what moved freely keeps its own, as a jump does.
        var isHeldUp = MathF.Abs(Velocity.Y - meanVelocity.Y) > 0.01f;
        if (_grounded && isHeldUp && !(_moveVelocity.Y < 0 && Velocity.Y > 0.1f)) _moveVelocity.Y = Velocity.Y;
        if (_controller.HitCeiling) _moveVelocity.Y = MathF.Min(_moveVelocity.Y, 0);
    }

    private Vector3 ToWorld(Vector3 walkVelocity)
    {
        var velocity = Transform.TransformDirection(walkVelocity).Flattened();
        return LockedToWorldAxis
            ? Maths.Normalize(Maths.Project(velocity, LockAxis)) * walkVelocity.Length()
            : velocity;
    }
}
