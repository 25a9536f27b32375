using Vantor.Player;

namespace Vantor.Agents;

/// <summary>What counts as a switch of an agent's motion.</summary>
public enum DetectionMethod
{
    /// <summary>Nothing does.</summary>
    Accerlation,

    /// <summary>It wants to go at a large angle to where it goes, at the <see cref="DetectionPoint"/>.</summary>
    Angluar,

    /// <summary>Seen from the player, it wants to go one way and still goes the other.</summary>
    RelativeToPlayer,

    /// <summary>Its wish turned round; it has only just begun to brake.</summary>
    DesiredVelocity,
}

public enum DetectionPoint { Deceleration, NearStop }

/// <summary>Watches a motor for the frames in which its agent changes direction, and tells where it goes and wants to go.</summary>
[ExecutionOrder(5)] // when the motor has moved
public sealed class AgentMotionDetector : Component
{
    private const float AlignedAngle = 1;

    [Authored] internal DetectionMethod _detectionMethod;
    [Authored] internal DetectionPoint _detectionPoint;
    [Authored] internal float _angularTolerance = 90;
    [Authored] internal float _relativeTolerance;
    [Authored] internal float _motorTolerance = 0.5f; // metres a second
    [Authored] internal AgentMotor? _motor; // none: the one beside it
    [Authored] internal PlayerController? _player;
    private Vector3 _desiredVelocity, _newDirectionVelocity, _initalDirection;
    private bool _isVelocityChangedAllowed = true, _velocityAlign;

    [field: Authored] public bool IsDetecting { get; set; } = true;

    public DetectionMethod DetectionMethod { get => _detectionMethod; set => _detectionMethod = value; }
    public DetectionPoint DetectionPoint { get => _detectionPoint; set => _detectionPoint = value; }
    public float MotorTolerance { get => _motorTolerance; set => _motorTolerance = value; }

    /// <summary>A switch was seen in this frame. One reversal may show in several frames that lie close together.</summary>
    public bool VelocityChanged { get; private set; }

    public float SwitchedSpeed { get; private set; }
    public float SwitchedAngle { get; private set; }
    public bool InMotion { get; private set; }
    public float CurrentSpeed { get; private set; }
    public Vector3 CurrentVelocity { get; private set; }

    public Vector3 CurrentDirection => Maths.Normalize(CurrentVelocity);
    public Vector3 DesiredDirection => Maths.Normalize(_desiredVelocity);
    public Vector3 CurrentWorldlAxisDirection => Utils.ClosestDirection(CurrentDirection);
    public Vector3 DesiredWorldlAxisDirection => Utils.ClosestDirection(DesiredDirection);
    public Vector3 CurrentLocalAxisDirection => Transform.InverseTransformDirection(CurrentWorldlAxisDirection);
    public Vector3 DesiredLocalAxisDirection => Transform.InverseTransformDirection(DesiredWorldlAxisDirection);

    /// <summary>The world axis along which it first wanted to go; zero until then, and writing zero lets it learn anew.</summary>
    public Vector3 InitalDirection
    {
        get => _initalDirection;
        set => _initalDirection = value == Vector3.Zero ? value : Utils.ClosestDirection(Maths.Normalize(value));
    }

    public Vector3 InitalWorldlAxisDirection => _initalDirection;
    public Vector3 InitalocalAxisDirection => Transform.InverseTransformDirection(_initalDirection);

    /// <summary>Below 0 when, across the line of sight, the motor wants to go one way and goes the other.</summary>
    internal static float AgreementSeenFrom(Vector3 viewer, AgentMotor motor)
    {
        var sight = motor.Transform.Position - viewer;
        return Vector3.Dot(Maths.ProjectOnPlane(motor.DesiredVelocity, sight), Maths.ProjectOnPlane(motor.CurrentVelocity, sight).Flattened());
    }

    protected override void OnStarted()
    {
        if (!_motor.IsAlive()) _motor = Get<AgentMotor>();
        if (_detectionMethod == DetectionMethod.RelativeToPlayer && !_player.IsAlive()) _player = Scenes.Find<PlayerController>();
    }

    protected override void OnUpdate()
    {
        if (!_motor.IsAlive() || !IsDetecting)
        {
            VelocityChanged = false;
            return;
        }

        InMotion = _motor.CurrentSpeed > 0;
        VelocityChanged = _detectionMethod switch
        {
            DetectionMethod.Angluar => DetectAngle(_motor),
            DetectionMethod.RelativeToPlayer => _player.IsAlive()
                ? AgreementSeenFrom(_player.Transform.Position, _motor) < _relativeTolerance
                : VelocityChanged,
            DetectionMethod.DesiredVelocity => DetectNewWish(_motor),
            _ => false,
        };

        _desiredVelocity = _motor.DesiredVelocity;
        (CurrentVelocity, CurrentSpeed) = (_motor.CurrentVelocity, _motor.CurrentSpeed);
        // Falling onto its platform is not yet a wish to go anywhere.
        if (_initalDirection == Vector3.Zero) InitalDirection = _motor is IGroundable ? _desiredVelocity.Flattened() : _desiredVelocity;
    }

    private bool DetectAngle(AgentMotor motor)
    {
        var speed = motor.CurrentSpeed;
        var isAtPoint = _detectionPoint == DetectionPoint.NearStop
            ? speed < _motorTolerance
            : motor.Speed - speed <= _motorTolerance && CurrentSpeed > speed;
        var angle = isAtPoint && !VelocityChanged ? Maths.Angle(motor.DesiredVelocity, motor.CurrentVelocity) : 0;
        if (angle < _angularTolerance) return false;
        (SwitchedAngle, SwitchedSpeed) = (angle, speed);
        return true;
    }

    // After a switch it waits until the agent really goes the new way, and one frame more.
    private bool DetectNewWish(AgentMotor motor)
    {
        if (_isVelocityChangedAllowed)
        {
            if (Vector3.Dot(motor.DesiredVelocity, _desiredVelocity) >= 0) return false;
            (_isVelocityChangedAllowed, _newDirectionVelocity) = (false, motor.DesiredVelocity);
            return true;
        }

        if (_velocityAlign) (_isVelocityChangedAllowed, _velocityAlign, _newDirectionVelocity) = (true, false, Vector3.Zero);
        else _velocityAlign = Maths.Angle(_newDirectionVelocity.Flattened(), CurrentVelocity.Flattened()) <= AlignedAngle;
        return false;
    }
}
