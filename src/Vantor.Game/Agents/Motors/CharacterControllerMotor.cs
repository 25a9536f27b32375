using Vantor.Player;

namespace Vantor.Agents;

/// <summary>Walks, jumps and crouches with a character controller: the motor of every humanoid.</summary>
public sealed class CharacterControllerMotor : AgentMotor, IGroundable, IResettable
{
    /// <summary>The probes for ground and ceiling are a little thinner than the controller, so that walls don't count.</summary>
    private const float ProbeWidth = 0.95f;

    /// <summary>Rising faster than this on the ground is a slope's or a step's doing.</summary>
    private const float ClimbSpeed = 0.1f;

    [Authored] internal Walker _controller = null!;
    [Authored] internal float _gravity;
    [Authored] internal float _maximumFallVelocity; // 0: no limit
    [Authored] internal bool _invertGravity;
    [Authored] internal bool _useAcceleration;
    [Authored] internal bool _allowAirStrafing;
    [Authored] internal float _jumpHeight = 2, _multiJumpHeight = 2;
    [Authored] internal int _maxJumpCount = 1;
    [Authored] internal bool _canSpawnInMidair;
    [Authored] internal float _acceleration = 10, _airAcceleration = 3;
    [Authored] internal int _groundMask;
    [Authored] internal float _groundCheckOffset = 0.1f;
    [Authored] internal float _standingHeight = 1.85f, _crouchingHeight = 1;
    private IMovementSpeedModifierProvider? _movementSpeedModifierProvider;
    private Transform _controllerCenterHelper = null!;
    private Vector3 _controllerBottom;
    private Vector3 _desiredVelocity, _moveVelocity;
    private float _crouchSpeed;
    private float _lastJumpHeightMultiplier = 1;
    private int _jumpCount = int.MaxValue;
    private bool _grounded;

    [field: Authored] public Signal OnJump { get; } = new();

    /// <summary>Raised with what <see cref="IsNearGround"/> is about to become.</summary>
    public Signal<bool> GroundStateChanged { get; } = new();

    public float Gravity { get => _gravity; set => _gravity = value; }
    public float MaxFallVelocity { get => _maximumFallVelocity; set => _maximumFallVelocity = MathF.Abs(value); }
    public bool InvertGravity { get => _invertGravity; set => _invertGravity = value; }
    public bool UseAcceleration { get => _useAcceleration; set => _useAcceleration = value; }
    public bool AllowAirstrafing { get => _allowAirStrafing; set => _allowAirStrafing = value; }
    public float JumpHeight { get => _jumpHeight; set => _jumpHeight = value; }
    public float MultiJumpHeight { get => _multiJumpHeight; set => _multiJumpHeight = value; }
    public int MaxJumpCount { get => _maxJumpCount; set => _maxJumpCount = Math.Max(value, 1); }
    public float Acceleration { get => _acceleration; set => _acceleration = value; }
    public float AirAcceleration { get => _airAcceleration; set => _airAcceleration = value; }
    public float StandingHeight { get => _standingHeight; set => _standingHeight = value; }
    public float CrouchingHeight { get => _crouchingHeight; set => _crouchingHeight = value; }

    public bool IsCrouched { get; private set; }

    public bool IsNearGround
    {
        get => _grounded;
        set
        {
            if (value == _grounded) return;
            if (value) _jumpCount = 0;
            GroundStateChanged.Raise(value);
            _grounded = value;
        }
    }

    /// <summary>Near the ground, and not about to leave it in a jump.</summary>
    public bool IsGrounded => _grounded && _jumpCount < 1;

    public override float CurrentSpeed => _controller.Velocity.Flattened().Length();
    public override Vector3 CurrentVelocity => _controller.Velocity;
    public override Vector3 DesiredVelocity => _desiredVelocity;

    /// <summary>1 or −1: the way against gravity.</summary>
    private float Up => _invertGravity ? -1 : 1;

    /// <summary>The speed against gravity.</summary>
    private float Rise { get => _moveVelocity.Y * Up; set => _moveVelocity.Y = value * Up; }

    public override void SetVelocity(Vector3 velocity) => _desiredVelocity = _moveVelocity = velocity;

    public override void Move(Vector3 direction, bool worldSpace = true, float speedMultiplier = 1)
    {
        if (!_allowAirStrafing && !IsGrounded) return;

        direction = direction.Flattened();
        if (!worldSpace) direction = Transform.TransformDirection(Maths.Normalize(direction));
        var modifier = _movementSpeedModifierProvider.IsAlive() ? _movementSpeedModifierProvider.ActiveModifier : 1;
        var speed = (IsCrouched ? _crouchSpeed : Speed) * speedMultiplier * modifier;
        _desiredVelocity = (Maths.Normalize(direction) * speed) with { Y = _moveVelocity.Y };
        if (!_useAcceleration) _moveVelocity = _desiredVelocity;
    }

    public override void MoveTowards(Vector3 position, float speedMultiplier = 1) =>
        Move(position - _controller.Transform.Position, true, speedMultiplier);

    public override void TurnTowards(Vector3 position, float speed) => TurnUpright(_controller.Transform, position);

    public override bool PhysicsCast(Vector3 direction, float distance, int mask, out RayHit hit) => Physics.SphereCast(
        _controllerCenterHelper.Position, _controller.Radius * Transform.Scale.ToScalar(Scale.ScaleAxis.XYZMax), direction, out hit, distance, mask);

    /// <summary>From the ground; in the air while jumps are left and the last one has lost half its speed.</summary>
    public bool CanJump() => _jumpCount == 0 || (_jumpCount < _maxJumpCount && Rise < GetJumpVelocity(_lastJumpHeightMultiplier) / 2);

    public float GetJumpVelocity(float multiplier) => MathF.Sqrt(2 * _gravity * multiplier * (_jumpCount == 0 ? _jumpHeight : _multiJumpHeight));

    /// <param name="multiplier">Of the height.</param>
    public bool Jump(float multiplier = 1)
    {
        if (!CanJump()) return false;
        _lastJumpHeightMultiplier = multiplier;
        Rise = GetJumpVelocity(multiplier);
        OnJump.Raise();
        _jumpCount++;
        return true;
    }

    /// <summary>Only on the ground.</summary>
    public void SetCrouch(bool crouch)
    {
        if (crouch != IsCrouched && IsGrounded) TakeStance(crouch);
    }

    public void ToggleCrouchDebug() => SetCrouch(!IsCrouched);

    public void OnInvertGravityChanged() => Transform.Up = Vector3.UnitY * Up;

    public void ResetValues()
    {
        _moveVelocity = _desiredVelocity = Vector3.Zero;
        IsNearGround = false;
        _jumpCount = _canSpawnInMidair ? 1 : int.MaxValue;
        // One that died crouching may come back as a kind that never crouches, and so would never get up.
        if (IsCrouched) TakeStance(crouch: false);
    }

    protected override void Validate()
    {
        if (_invertGravity) OnInvertGravityChanged();
    }

    protected override void OnCreated()
    {
        _movementSpeedModifierProvider = Get<IMovementSpeedModifierProvider>();
        _crouchSpeed = Speed * 0.5f;
        _controllerCenterHelper = _controller.Object.Child("CenterHelper").Transform;
        _controllerCenterHelper.LocalPosition = _controller.Center;
        _controllerBottom = _controller.Center - Vector3.UnitY * (_controller.Height * 0.5f);
        ResetValues();
    }

    protected override void OnDisabled() => _moveVelocity = Vector3.Zero;

    protected override void OnUpdate()
    {
        var delta = Time.Delta;
        if (!_controller.Enabled || delta <= 0) return;

        IsNearGround = ExtremityColliding(-Up);
        // Under a low ceiling a jump ends without ever having left the ground.
        if (_grounded && Rise <= 0) _jumpCount = 0;

        var before = _moveVelocity;
        var change = (IsGrounded ? _acceleration : _airAcceleration) * delta;
        if (_useAcceleration) _moveVelocity = Maths.MoveTowards(before.Flattened(), _desiredVelocity.Flattened(), change) with { Y = before.Y };

        Rise -= _gravity * delta;
        if (Rise > 0 && ExtremityColliding(Up)) (Rise, before.Y) = (0, 0);
        if (_maximumFallVelocity != 0) Rise = MathF.Max(Rise, -_maximumFallVelocity);

        // With the frame's mean velocity, runs and jumps are the same at every frame rate.
        var mean = (before + _moveVelocity) * 0.5f;
        if (IsGrounded) mean.Y = _moveVelocity.Y;
        _controller.Move(mean * delta);

        // Gravity does not pile up on the ground, and a climb does not become a leap.
        var risen = _controller.Velocity.Y * Up;
        if (IsGrounded && !(Rise < 0 && risen > ClimbSpeed)) Rise = risen;

        if (_useAcceleration) _desiredVelocity = Maths.MoveTowards(_desiredVelocity.Flattened(), Vector3.Zero, change) with { Y = _moveVelocity.Y };
        else _moveVelocity = new Vector3(0, _moveVelocity.Y, 0);
    }

    private void TakeStance(bool crouch)
    {
        IsCrouched = crouch;
        _controller.Height = crouch ? _crouchingHeight : _standingHeight;
        _controller.Center = new Vector3(0, _controllerBottom.Y + _controller.Height * 0.5f, 0);
    }

    /// <summary>Whether the upper (1) or lower (−1) end of the controller touches ground.</summary>
    private bool ExtremityColliding(float end)
    {
        var radius = _controller.Radius * ProbeWidth;
        return ExtendedPhysics.ScaledSphereCast(_controller.Transform.TransformPoint(_controller.Center), radius, Vector3.UnitY * end, out _,
            _controller.Height * 0.5f - radius, _groundMask, new(Transform.Scale, Scale.ScaleAxis.XYZMin), _groundCheckOffset);
    }
}
