/*
 * Keeps two positions: PathPosition, which advances along the object's forward direction, and the
 * transform's own, which is PathPosition plus the offset from GetSwing. OnUpdate narrows the
 * amplitude near walls, then works out speed, path step, current amplitude and roll, and places
 * the object last, because the swing depends on all of these. Speed and amplitude change with time
 * or with the share of the way to the goal that is left. Setup, which also runs at the start,
 * begins the swing at a random phase.
 */
namespace Vantor.Targets;

/// <summary>
/// Moves along a straight path while swinging around it, up and down, from side to side or in a helix,
/// never through a wall or the floor.
/// </summary>
public sealed class MoveHelixicalWave : Component
{
    private const float FeelerLength = 4;

    [Authored] internal bool AllowLevelOverride = true;
    [Authored] internal float _minHeight;
    [Authored] internal float _maxHeight = 1_000_000;
    [Authored] internal WaveFunction _waveFunction;
    [Authored] internal float _sineAngle; // degrees by which the wave's plane is rolled
    private GoalTarget? _goalTarget;
    private bool _hasStop;

    public WaveFunction WaveFunction => _waveFunction;
    public float MoveSpeed { get; set; }
    public float CurrentAmplitude { get; private set; } = 1;
    public float MinHeight { get => _minHeight; set => _minHeight = value; }
    public float MaxHeight { get => _maxHeight; set => _maxHeight = value; }

    /// <summary>The point that moves on and around which it swings.</summary>
    public Vector3 PathPosition { get; set; }

    public float SineAngle
    {
        get => _sineAngle;
        set
        {
            _sineAngle = value;
            Transform.LocalEulerAngles = Transform.LocalEulerAngles with { Z = value };
        }
    }

    // How much of the way to the goal is left; without a goal, all of it.
    private float ShareLeft => _goalTarget.IsAlive() ? _goalTarget.RemainingDistanceToTargetNormalized : 1;

    protected override void OnCreated()
    {
        _goalTarget = Get<GoalTarget>();
        MoveSpeed = _waveFunction.InitSpeed;
        PathPosition = Transform.Position;
    }

    protected override void OnStarted()
    {
        PathPosition = Transform.Position; // copies are often placed after they are made
        Setup();
    }

    public void Initialize(float minHeight, float maxHeight)
    {
        // When overriding is off, the authored heights and the current MoveSpeed stay, while the
        // longer overload still replaces the wave and the angle.
        if (!AllowLevelOverride) return;
        (_minHeight, _maxHeight) = (minHeight, maxHeight);
        MoveSpeed = _waveFunction.InitSpeed;
    }

    public void Initialize(WaveFunction wave, float sineAngle, float minHeight, float maxHeight)
    {
        _waveFunction = wave;
        Initialize(minHeight, maxHeight);
        SineAngle = sineAngle;
    }

    public void SetWaveFunction(WaveFunction wave, float sineAngle)
    {
        _waveFunction = wave;
        MoveSpeed = wave.InitSpeed;
        SineAngle = sineAngle;
    }

    /// <summary>Starts the motion, somewhere in its swing.</summary>
    public void Setup()
    {
        MoveSpeed = _waveFunction.InitSpeed;
        // The growing modes start from nothing, the others at full width.
        CurrentAmplitude = _waveFunction.GrowthType is WaveGrowthType.Grow or WaveGrowthType.Grow_To_Target ? 0 : _waveFunction.Amplitude;
        // GetSwing subtracts this from the time, so objects that start together do not swing in
        // step.
        _waveFunction.HorizontalDisplacment = GameRandom.Range(-MathF.PI, MathF.PI);
        PathPosition += Transform.Forward * Time.Delta * MoveSpeed;
        Transform.Position = PathPosition + GetSwing();
    }

    /// <summary>Starts or stops it, and answers whether it stands still.</summary>
    public bool Toggle(bool isActive) => _hasStop = !isActive;

    /// <summary>Moves it together with its path, but not into the floor.</summary>
    public void Shift(Vector3 offset)
    {
        // At height 3 with a minimum of 1, an offset of -5 is cut to -2. The path gets the same
        // cut offset, so the swing around it is unchanged.
        if (!_waveFunction.IgnoreFloor) offset.Y = Math.Max(offset.Y, _minHeight - Transform.Position.Y);
        PathPosition += offset;
        Transform.Position += offset;
    }

    protected override void OnUpdate()
    {
        if (_hasStop) return;
        KeepClearOfWalls();
        MoveSpeed = GetSpeed();
        PathPosition += Transform.Forward * Time.Delta * MoveSpeed;
        CurrentAmplitude = GetAmplitude();
        // Set before GetSwing, which swings along the object's up and right axes; the roll is what
        // tilts the plane of the wave.
        Transform.EulerAngles = Transform.EulerAngles with { Z = _sineAngle };
        var position = PathPosition + GetSwing();
        // Only the visible position is raised; the path itself may run lower.
        if (!_waveFunction.IgnoreFloor) position.Y = Math.Max(position.Y, _minHeight);
        Transform.Position = position;
    }

    private void KeepClearOfWalls()
    {
        foreach (var direction in (ReadOnlySpan<Vector3>)[Vector3.UnitZ, -Vector3.UnitZ])
            if (Physics.Raycast(Transform.Position, direction, out var hit, FeelerLength) && hit.Collider.Object.Tag is Tags.Wall or Tags.Floor
                && hit.Distance <= _waveFunction.Amplitude)
                _waveFunction.Amplitude = Math.Max(0, Math.Min(CurrentAmplitude, hit.Distance));
    }

    /// <summary>
    /// A mode applies until MoveSpeed reaches wave.Speed, then the last case holds that speed.
    /// Decelerating to the target from an InitSpeed of 8 gives 4 with half the way left. Without a
    /// goal ShareLeft is 1, so both target modes yield InitSpeed while they apply.
    /// </summary>
    private float GetSpeed()
    {
        var wave = _waveFunction;
        var change = Math.Abs(wave.Acceleration) * Time.Delta;
        return wave.SpeedType switch
        {
            WaveMovementSpeedType.Accelerate when MoveSpeed < wave.Speed => MoveSpeed + change,
            WaveMovementSpeedType.Decelerate when MoveSpeed > wave.Speed => MoveSpeed - change,
            WaveMovementSpeedType.Accelerate_To_Target when MoveSpeed < wave.Speed => wave.InitSpeed + wave.Speed * (1 - ShareLeft),
            WaveMovementSpeedType.Decelerate_To_Target when MoveSpeed > wave.Speed => wave.InitSpeed * ShareLeft,
            _ => wave.Speed,
        };
    }

    private float GetAmplitude()
    {
        var wave = _waveFunction;
        var change = Math.Abs(wave.Growth) * Time.Delta;
        // The shrinking modes return from here and so skip the floor limit below.
        switch (wave.GrowthType)
        {
            case WaveGrowthType.Shrink:
                return CurrentAmplitude > 0 ? CurrentAmplitude - change : 0;
            case WaveGrowthType.Shrink_To_Target:
                return CurrentAmplitude > wave.GrowthAmplitude ? wave.Amplitude * ShareLeft : wave.GrowthAmplitude;
        }
        var amplitude = wave.GrowthType switch
        {
            WaveGrowthType.Grow when CurrentAmplitude < wave.Amplitude => CurrentAmplitude + change,
            WaveGrowthType.Grow_To_Target when CurrentAmplitude < wave.Amplitude => wave.Amplitude * (1 - ShareLeft),
            _ => wave.Amplitude,
        };
        // Near the floor the swing is as wide as the room below allows.
        var height = Math.Abs(Transform.Position.Y - _minHeight);
        // Below its path and 1 above the minimum height, an amplitude of 3 becomes 1; above the
        // path the full width stays. The transform still holds the previous position here.
        return height <= amplitude && Transform.Position.Y <= PathPosition.Y ? height : amplitude;
    }

    private Vector3 GetSwing()
    {
        var wave = _waveFunction;
        // A full swing takes Tau times Period, about 3.14 seconds for a Period of 0.5. Taking the
        // remainder before the cast keeps the angle precise as time grows, and a Period of 0 holds
        // it at 0.
        var angle = wave.Period != 0 ? (float)((Time.Now - wave.HorizontalDisplacment) / wave.Period % Math.Tau) : 0;
        // UnitCircle weighs the two directions: (1, 0) swings up and down, (0, 1) from side to
        // side, and (1, 1) circles the path, which with the forward motion makes a helix.
        return Transform.Up * (CurrentAmplitude * MathF.Sin(angle) * wave.UnitCircle.X)
            + Transform.Right * (CurrentAmplitude * MathF.Cos(angle) * wave.UnitCircle.Y);
    }
}
