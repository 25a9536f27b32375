namespace Vantor.Agents;

/// <summary>
/// Slides a target over a wall until the tree interrupts it: straight on, then slowing for a new heading, and bouncing off other
/// targets and the frame. Headings are degrees in the wall's plane, 0 along x and 90 along y.
/// </summary>
public sealed class AgentWallMove : ActionTask<IAgent>
{
    private const string BoundsName = "bounds";
    private const float DebugRayLength = 1.5f;

    /// <summary>Off, heading 0 runs along z.</summary>
    public Parameter<bool> isYup = true;
    public Parameter<bool> SmoothTurning = false, AllowMirrorDeviation = false, GoToCenter = false;

    /// <summary>The wall's centre. On it or below it lies a collider named "bounds"; a target outside that turns to the centre.</summary>
    public Parameter<Transform> WallPivot = new();
    public Parameter<float> MinDirectionAngle = 0, MaxDirectionAngle = 0;

    /// <summary>The first heading; the task writes each later one here.</summary>
    public Parameter<float> desiredAngle = 0;
    public Parameter<float> PreviousAngle = 0;
    public Parameter<Vector3> desiredDirection = new();
    public Parameter<float> desiredDeviationAngle = 0, MinDeviationAngle = 0, MaxDeviationAngle = 0;
    public Parameter<DeviationOrientation> DeviationOrientationType = DeviationOrientation.FromLastDirection;

    /// <summary>The time between changes stays as it is, where it would be drawn anew for each.</summary>
    public Parameter<bool> UseGlobalDirResetTime = false;

    /// <summary>Seconds from one change of heading to the next; none at 0.</summary>
    public Parameter<float> DesiredDirResetTime = 0;
    public Parameter<float> MinDirResetTime = 0.1f, MaxDirResetTime = 5;

    /// <summary>The share of a smooth turn that is made in a second.</summary>
    public Parameter<float> RotationSpeed = 0;

    /// <summary>The share of the top speed at which the gentlest and the sharpest turn are taken.</summary>
    public Parameter<float> minSpeedModifier = 0, maxSpeedModifier = 1;
    public Parameter<float> DesiredMaxSpeed = 0, DesiredAcceleration = 0, DesiredDecceleration = 0;
    public Parameter<bool> canCollide = false, ExitFrameKills = false;

    private readonly Timer _directionResetTimer = new();
    private readonly List<Collider> _collidersOfWall = [];
    private readonly List<Touch> _touches = new(4);
    private readonly Action<Contact> _onTargetCollision, _onFrameCollision;
    private WallAgent? _wallAgent;
    private Signal<Contact>? _targetContacts, _frameContacts;
    private Collider? _boundsCollider, _sensor;
    private Vector3 _effectiveDirection, _previousMoveDirection, _moveDirection, _currentPosition;
    private float _originalDirectionAngle, _currentSpeed, _turnShare, _innerAngle, _angle;
    private bool _changesSpeed, _isTurning;

    public AgentWallMove() => (_onTargetCollision, _onFrameCollision) = (OnTargetCollision, OnFrameCollision);

    public enum DeviationOrientation { FromLastDirection, FromOriginalDirection, FromWorldDirection }

    public Vector3 CurrentPosition
    {
        get => _currentPosition;
        set
        {
            (PreviousPosition, _currentPosition) = (_currentPosition, value);
            _previousMoveDirection = _moveDirection = value - PreviousPosition;
        }
    }

    public Vector3 MoveDirection
    {
        get => Maths.Normalize(_moveDirection);
        set => (_previousMoveDirection, _moveDirection) = (_moveDirection, value);
    }

    public Vector3 PathPosition { get; set; }
    public Vector3 PreviousPosition { get; private set; }
    public Vector3 PreviousMovePosition => _previousMoveDirection;

    private Vector3 Position => Agent.AgentTransform.Position;

    private bool IsInBounds => !_boundsCollider.IsAlive() || _boundsCollider.Bounds.Contains(Position with { Z = WallPivot.Value.Position.Z });

    /// <summary>The speed held during the present turn.</summary>
    private float TurnSpeed =>
        GoToCenter.Value ? 0 : DesiredMaxSpeed.Value * Maths.LerpUnclamped(minSpeedModifier.Value, maxSpeedModifier.Value, _innerAngle / 180);

    public void OnTargetCollision(Contact contact)
    {
        if (canCollide.Value) Meet(contact);
    }

    public void OnFrameCollision(Contact contact)
    {
        if (!ExitFrameKills.Value) Meet(contact);
    }

    protected override void OnExecute()
    {
        FindBounds();
        _wallAgent = Agent as WallAgent;
        _changesSpeed = DesiredAcceleration.Value != 0 && DesiredDecceleration.Value != 0;
        _currentSpeed = DesiredAcceleration.Value != 0 ? 0 : DesiredMaxSpeed.Value;
        _originalDirectionAngle = GoToCenter.Value || !IsInBounds ? GetAngleToCenter() : desiredAngle.Value;
        SteerTo(_originalDirectionAngle);
        PreviousAngle.MakeConstant(_originalDirectionAngle);
        Cruise();
        _currentPosition = Position;

        // The body, and with it these parts, may be another one in each life of a pooled agent.
        if (!_wallAgent.IsAlive()) return;
        (_targetContacts, _frameContacts) = (_wallAgent.CollisionComponent.OrNone()?.OnCollisionEvent, _wallAgent.DeadZoneComponent.OrNone()?.OnCollisionEvent);
        _sensor = _wallAgent.DeadZoneComponent.OrNone()?.Get<Collider>();
        _targetContacts?.Add(_onTargetCollision);
        _frameContacts?.Add(_onFrameCollision);
    }

    protected override void OnUpdate()
    {
        _directionResetTimer.Tick(Time.Delta);
        CheckForDirectionChange();
        var speedBefore = _currentSpeed;
        UpdateSpeed();
        if (_isTurning && (!_changesSpeed || _currentSpeed <= TurnSpeed)) Turn();
        KeepOutOfTouched();
        RotateAgentDirection();

        // The mean of old and new speed covers the same ground at every frame rate.
        PathPosition += _effectiveDirection * ((speedBefore + _currentSpeed) / 2 * Time.Delta);
        CurrentPosition = Agent.AgentTransform.Position = PathPosition;
        if (!DebugLines.AreOn) return;
        DebugLines.DrawRay(PathPosition, desiredDirection.Value * DebugRayLength, Color.Green);
        DebugLines.DrawRay(PathPosition, MoveDirection * DebugRayLength, Color.Magenta);
    }

    protected override void OnStop()
    {
        _targetContacts?.Remove(_onTargetCollision);
        _frameContacts?.Remove(_onFrameCollision);
    }

    private void FindBounds()
    {
        _boundsCollider = null;
        _collidersOfWall.Clear();
        WallPivot.Value.Object.GetAllInChildren(_collidersOfWall, includeInactive: true);
        foreach (var collider in _collidersOfWall)
            if (collider.Object.Name.Equals(BoundsName, StringComparison.OrdinalIgnoreCase)) _boundsCollider = collider;
        if (!_boundsCollider.IsAlive() && !GoToCenter.Value)
            Log.Once(nameof(AgentWallMove), $"{WallPivot.Value.Object.Path} has no collider named \"{BoundsName}\"; targets that leave it won't turn back.");
    }

    private float GetAngleToCenter()
    {
        var way = (WallPivot.Value.Position - Position) with { Z = 0 };
        return Maths.Angle(way, WallPivot.Value.Right) * Maths.Sign(way.Y);
    }

    private Vector3 DirectionOf(float heading)
    {
        var (sine, cosine) = MathF.SinCos(heading * Maths.DegreesToRadians);
        return isYup.Value ? new Vector3(cosine, sine, 0) : new Vector3(0, sine, cosine);
    }

    private void SteerTo(float heading)
    {
        PreviousAngle.MakeConstant(desiredAngle.Value);
        desiredAngle.Value = heading;
        desiredDirection.Value = DirectionOf(heading);
    }

    /// <summary>Takes up the desired heading and waits for the next change.</summary>
    private void Cruise()
    {
        (_angle, _effectiveDirection, _isTurning) = (desiredAngle.Value, desiredDirection.Value, false);
        PathPosition = Position;
        _directionResetTimer.Start(reset: true);
    }

    private void CheckForDirectionChange()
    {
        if (_isTurning || DesiredDirResetTime.Value <= 0 || _directionResetTimer.CurrentTime < DesiredDirResetTime.Value) return;
        _directionResetTimer.Pause();
        SteerTo(GoToCenter.Value || !IsInBounds ? GetAngleToCenter() : DrawHeading());
        (_isTurning, _turnShare) = (true, 0);
        _innerAngle = MathF.Abs(Maths.DeltaAngle(PreviousAngle.Value, desiredAngle.Value));
        if (!UseGlobalDirResetTime.Value) DesiredDirResetTime.Value = GameRandom.Range(MinDirResetTime.Value, MaxDirResetTime.Value);
        PathPosition = Position;
    }

    private float DrawHeading()
    {
        var side = AllowMirrorDeviation.Value && GameRandom.Value < 0.5f ? -1 : 1;
        var (from, least, most) = DeviationOrientationType.Value switch
        {
            DeviationOrientation.FromWorldDirection => (0, MinDirectionAngle, MaxDirectionAngle),
            DeviationOrientation.FromOriginalDirection => (_originalDirectionAngle, MinDeviationAngle, MaxDeviationAngle),
            _ => (desiredAngle.Value, MinDeviationAngle, MaxDeviationAngle),
        };
        desiredDeviationAngle.Value = GameRandom.Range(least.Value, most.Value) * side;
        return from + desiredDeviationAngle.Value;
    }

    private void UpdateSpeed()
    {
        if (!_changesSpeed) return;
        _currentSpeed = _isTurning
            ? MathF.Max(TurnSpeed, _currentSpeed - DesiredDecceleration.Value * Time.Delta)
            : MathF.Min(DesiredMaxSpeed.Value, _currentSpeed + DesiredAcceleration.Value * Time.Delta);
    }

    private void Turn()
    {
        var isSmooth = SmoothTurning.Value && !GoToCenter.Value && RotationSpeed.Value > 0;
        _turnShare = isSmooth ? _turnShare + RotationSpeed.Value * Time.Delta : 1;
        _angle = PreviousAngle.Value + Maths.DeltaAngle(PreviousAngle.Value, desiredAngle.Value) * _turnShare;
        _effectiveDirection = DirectionOf(_angle);
        if (_turnShare >= 1) Cruise();
    }

    /// <summary>Only the root turns; the body stays upright.</summary>
    private void RotateAgentDirection()
    {
        Agent.AgentTransform.Rotation = Rotation.Euler(0, 0, _angle);
        if (_wallAgent.IsAlive()) _wallAgent.BodyParent.Rotation = Quaternion.Identity;
    }

    private void Meet(Contact contact)
    {
        var normal = Maths.Normalize(contact.Normal with { Z = 0 });
        Bounce(normal);
        if (_sensor.IsAlive()) _touches.Add(new Touch(contact.Collider, normal, GapTo(contact.Collider, normal)));
    }

    /// <summary>A contact is told only as it begins. Turned back before it is over, the target would go right through.</summary>
    private void KeepOutOfTouched()
    {
        for (var i = _touches.Count - 1; i >= 0; i--)
        {
            var (other, normal, gap) = _touches[i];
            if (!other.IsActiveAndEnabled || !other.Bounds.Intersects(_sensor!.Bounds)) _touches.RemoveAt(i);
            else if (GapTo(other, normal) <= gap && Vector3.Dot(_effectiveDirection, normal) < 0) Bounce(normal);
        }
    }

    private float GapTo(Collider other, Vector3 normal) => Vector3.Dot(Position - other.Transform.Position, normal);

    /// <summary>
    /// Goes by the heading and not by the last frame's movement, which may be none, or be from before another bounce in the same step.
    /// One that is caught up with from behind is on its way out already.
    /// </summary>
    private void Bounce(Vector3 normal)
    {
        var way = Vector3.Dot(_effectiveDirection, normal) < 0 ? Vector3.Reflect(_effectiveDirection, normal) : _effectiveDirection;
        SteerTo(MathF.Atan2(way.Y, isYup.Value ? way.X : way.Z) * Maths.RadiansToDegrees);
        Cruise();
    }

    /// <summary>Something that the target has bounced off and not yet left, and how far apart the two were then.</summary>
    private readonly record struct Touch(Collider Other, Vector3 Normal, float Gap);
}
