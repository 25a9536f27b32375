/*
 * Steers a flying motor round a centre by mixing three motions, each driven by an alternator and
 * an optional toggle. `OnInit` builds the motions, `OnExecute` settles the target radius and
 * restarts them, and `OnUpdate` turns their signs into one move direction per frame. Each motion
 * goes through `Step`, which also probes for obstacles and mirrors the motion when it finds one.
 * The target radius is kept between frames and between runs.
 */
namespace Vantor.Agents;

/// <summary>The three motions of an orbit. A toggle pattern lets its motion run in its up times only.</summary>
public sealed class OrbitStrafeConfiguration : IAsset
{
    public AlternatorConfiguration? LeftRightAlternator { get; init; }
    public AlternatorConfiguration? LeftRightTogglePattern { get; init; }
    public AlternatorConfiguration? UpDownAlternator { get; init; }
    public AlternatorConfiguration? UpDownTogglePattern { get; init; }
    public AlternatorConfiguration? RadiusAlternator { get; init; }
    public AlternatorConfiguration? RadiusTogglePattern { get; init; }
}

/// <summary>Flies round a centre, weaving sideways, up and down, in and out, and turns back from obstacles. It never ends by itself.</summary>
public sealed class FreeFlyOrbitStrafe : ActionTask<FreeFlyMotor>
{
    private const float LookSpeed = 4, RadiusGain = 5;

    public Parameter<Transform> OrbitCenter = new();

    /// <summary>Up is the centre's own, not the world's.</summary>
    public Parameter<bool> OrbitInLocalSpace = true;

    /// <summary>The orbit is a cylinder, not a sphere.</summary>
    public Parameter<bool> OnlyOrbitYAxis = false;
    public LookAtTarget TargetToLookAt = LookAtTarget.Center;

    /// <summary>The smallest and the largest radius.</summary>
    public Parameter<Vector2> OrbitRadiusRange = new();
    public Parameter<int> CollisionMask = 0;
    public Parameter<OrbitStrafeConfiguration?> StrafeConfiguration = new();

    private Motion _leftRight = null!, _upDown = null!, _inOut = null!;
    /// <summary>
    /// Negative means that no radius was chosen yet: the first run draws one from the range, and
    /// later runs start from the agent's present distance, held within the range.
    /// </summary>
    private float _targetRadius = -1;

    public enum LookAtTarget { None, Center, MoveDirection }

    public override string Caption =>
        $"{(OnlyOrbitYAxis.Value ? "Cylindrical" : "Spherical")} orbit in {(OrbitInLocalSpace.Value ? "local" : "world")} space around "
        + $"{(OrbitCenter.IsNull ? "NULL" : OrbitCenter.Value.Object.Name)}\nRadius between {OrbitRadiusRange.Value.X} and {OrbitRadiusRange.Value.Y}";

    private Vector3 Axis => OrbitInLocalSpace.Value ? OrbitCenter.Value.Up : Vector3.UnitY;

    private Vector3 ToCenter
    {
        get
        {
            var way = OrbitCenter.Value.Position - Agent.Transform.Position;
            // Without the part along the axis, the length is the distance from the axis, so height
            // has no influence on the radius.
            return OnlyOrbitYAxis.Value ? Maths.ProjectOnPlane(way, Axis) : way;
        }
    }

    protected override string? OnInit()
    {
        // The patterns are read here only; a different configuration has no effect until this runs
        // again. Without one, the motions give 0 and the agent just keeps its radius.
        var patterns = StrafeConfiguration.Value;
        _leftRight = new Motion(patterns?.LeftRightAlternator, patterns?.LeftRightTogglePattern);
        _upDown = new Motion(patterns?.UpDownAlternator, patterns?.UpDownTogglePattern);
        _inOut = new Motion(patterns?.RadiusAlternator, patterns?.RadiusTogglePattern);
        return null;
    }

    protected override void OnExecute()
    {
        var range = OrbitRadiusRange.Value;
        _targetRadius = _targetRadius < 0 ? GameRandom.Range(range.X, range.Y) : InRange(ToCenter.Length());
        _leftRight.Restart();
        _upDown.Restart();
        _inOut.Restart();
    }

    protected override void OnUpdate()
    {
        var toCenter = ToCenter;
        var inward = Maths.Normalize(toCenter);
        // With the axis at +Y and the centre toward +Z, right is +X and up is +Y. Up is derived
        // from the other two, so on a sphere it follows the surface instead of the axis.
        var right = Maths.Normalize(Vector3.Cross(Axis, inward));
        var up = Vector3.Cross(inward, right);
        var across = right * Step(_leftRight, right) + up * Step(_upDown, up);
        // The weaving part is normalized first, so that two active motions together weigh no more
        // than one. Against a full inward push it gives a course of 45° between the two.
        var move = Maths.Normalize(inward * InwardPush(inward, toCenter.Length()) + Maths.Normalize(across));
        Agent.Move(move, true, 1);

        if (TargetToLookAt == LookAtTarget.None || Agent.Owner?.View.OrNone() is not { } view) return;
        view.LookAt(TargetToLookAt == LookAtTarget.Center ? OrbitCenter.Value.Position : Agent.Transform.Position + move, LookSpeed);
    }

    /// <summary>
    /// Unlike `Math.Clamp`, this doesn't throw on a reversed range; the X value wins then.
    /// </summary>
    private float InRange(float radius) => MathF.Max(OrbitRadiusRange.Value.X, MathF.Min(radius, OrbitRadiusRange.Value.Y));

    private float InwardPush(Vector3 inward, float radius)
    {
        var range = OrbitRadiusRange.Value;
        // The motion's sign picks the radius, and the positive one leads outward: that is where to look for obstacles.
        var sign = Step(_inOut, -inward);
        if (sign != 0) _targetRadius = sign < 0 ? range.X : range.Y;
        else if (_targetRadius <= range.X || _targetRadius >= range.Y) _targetRadius = InRange(radius);

        // Positive when the agent is too far out, so that a positive push leads inward.
        var error = radius - _targetRadius;
        var approach = Vector3.Dot(Agent.CurrentVelocity, inward) * Maths.Sign(error);
        // With a gain of 5 the push is full from an error of 0.2 on, and half at 0.1.
        var push = Math.Clamp(error * RadiusGain, -1, 1);
        // Brakes ahead of the target radius. The stopping distance is v²/2a, so this reverses the
        // push once that reaches half of the remaining error: at an acceleration of 10 and an
        // error of 2, a closing speed of 4 goes on and 4.5 brakes.
        return approach > 0 && approach * approach >= Agent.Acceleration * MathF.Abs(error) ? -push : push;
    }

    /// <summary>Runs a motion for this frame, and answers with its sign along the axis: 0 while it rests.</summary>
    private int Step(Motion motion, Vector3 axis)
    {
        // Only the sign counts, so a ramp at 0.2 steers as hard as one at 1 and changes sides
        // where it crosses zero.
        var sign = MathF.Sign(motion.Run(Time.Delta));
        var speed = Vector3.Dot(Agent.CurrentVelocity, axis);
        // Looks as far ahead as the agent needs to stop: 4.5 at a speed of 6 and an acceleration
        // of 4. The check for a positive acceleration also guards the division. The sign was taken
        // before, so turning back shows from the next frame on.
        if (sign != 0 && Agent.Acceleration > 0 && Agent.PhysicsCast(axis * sign, 0.5f * speed * speed / Agent.Acceleration, CollisionMask.Value, out _))
            motion.TurnBack();
        return sign;
    }

    /// <summary>An alternator, and the one that switches it on and off.</summary>
    private sealed class Motion
    {
        private readonly Alternator? _main, _toggle;
        private bool _isOn, _isFlipped;

        public Motion(AlternatorConfiguration? main, AlternatorConfiguration? toggle)
        {
            _toggle = toggle is null ? null : new Alternator(toggle.Data);
            _main = main is null ? null : new Alternator(main.Data);
            // Without a toggle the motion is on for good. With one, the first direction has to be
            // read here, because the toggle drew it in its constructor, before the subscription
            // below.
            _isOn = _toggle is not { Direction: < 1 };
            _toggle?.DirectionChanged += Toggle;
        }

        public void Restart()
        {
            _toggle?.Initialize();
            _main?.Initialize();
        }

        public float Run(float delta)
        {
            // While off, the main alternator stands still but the toggle goes on. The toggle runs
            // last, so a switch takes effect in the next frame.
            var value = _isOn && _main is not null ? _main.Run(delta) : 0;
            _toggle?.Run(delta);
            return _isFlipped ? -value : value;
        }

        public void TurnBack()
        {
            // The flip outlasts the phase: later values stay mirrored until another obstacle flips
            // them again.
            _isFlipped = !_isFlipped;
            _main?.RestartCurrentDirection();
        }

        private void Toggle(int direction)
        {
            _isOn = direction > 0;
            // Coming back on starts a newly drawn phase instead of resuming the paused one.
            if (_isOn) _main?.Initialize();
        }
    }
}
