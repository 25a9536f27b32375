/*
 * Each update measures the distance in the chosen way, runs sideways at right angles to the line
 * from the target, adds a level push toward the goal distance and moves by the normalised sum in
 * world space. OnExecute draws the first run and goal, which the base class then tracks, calling
 * back here for new lengths, hold times and limits. With wall avoidance off, two timers notice a
 * blocked way and bring on a new run or goal.
 */
namespace Vantor.Agents;

/// <summary>Strafes about a target at changing distances, measured on a circle, on a sphere or across a plane. It never turns the agent.</summary>
public sealed class CombinedStrafeDodge : DistanceStrafeTask<CharacterControllerMotor>
{
    public Parameter<Transform> StrafeTarget = new();
    public Parameter<DistanceMeasurement> DistanceMeasurementType = DistanceMeasurement.Circle;

    /// <summary>1 or −1, written back at each reversal; 0 for no sideways run.</summary>
    public Parameter<int> LeftRightStrafeSign = 0;
    public Parameter<float> MinimumLeftRightStrafeDistance = 0, MaximumLeftRightStrafeDistance = 0;
    public Parameter<float> TimeLimit = 0;
    public bool ResetTimeOnExit;

    public Parameter<bool> UseDistanceStrafe = false;
    public Parameter<float> MinimumDistanceStrafeDistance = 0, MaximumDistanceStrafeDistance = 0;
    public Parameter<float> MinimumDistanceHoldTime = 0, MaximumDistanceHoldTime = 0;
    public Parameter<float> MinimumDistance = 0, MaximumDistance = 0;

    /// <summary>From −1, always away, to 1, always nearer; turned round at the limits.</summary>
    public Parameter<float> DistanceBias = 0;

    /// <summary>The normal of the plane through the target.</summary>
    public Parameter<Vector3> DistancePlane = Vector3.UnitZ;

    /// <summary>Where walls are not avoided: the seconds after which the agent gives up pushing against one.</summary>
    public Parameter<float> StuckTimeThreshold = 2;

    /// <summary>The distance that it steers for, written in each update.</summary>
    public Parameter<float> CurrentTargetDistance = 0.1f;

    private double? _sidewaysFreeAt, _distanceFreeAt;

    public enum DistanceMeasurement { Circle, Sphere, Plane }

    protected override AgentMotor Motor => Agent;
    protected override bool ChangesDistance => UseDistanceStrafe.Value;

    protected override void OnExecute()
    {
        LeftRightStrafeSign.Value *= Begin();
        BeginRun();
        BeginGoal(Measure().Distance);
    }

    protected override void OnUpdate()
    {
        var (away, distance) = Measure();
        // Crossing with up keeps the run level in each kind of measurement: away along z gives x.
        var axis = Maths.Normalize(Vector3.Cross(Vector3.UnitY, away)) * LeftRightStrafeSign.Value;
        var sideways = AdvanceRun(axis) ? -axis : axis;
        if (IsRunComplete || TurnsFromWall(axis, avoidanceDistance.Value) || (!avoidWalls.Value && IsStuck(sideways, ref _sidewaysFreeAt)))
        {
            // Sideways was worked out above, so this update still pushes the old way and the new
            // sign steers from the next one.
            LeftRightStrafeSign.Value = -LeftRightStrafeSign.Value;
            BeginRun();
            EndsAtReversal();
        }

        var push = Maths.Normalize(away.Flattened()) * OutwardPush(distance, Agent.CurrentVelocity.SignedMagnitudeOnNormal(away));
        UpdateGoal(distance, push, !avoidWalls.Value && IsStuck(push, ref _distanceFreeAt));
        CurrentTargetDistance.Value = Goal;

        // Only the ratio of the two counts: a run of 1 with a push of 0.5 becomes about 0.89 and
        // 0.45.
        Agent.Move(Maths.Normalize(sideways + push), true, speed.Value);
        CountTime(TimeLimit.Value, ResetTimeOnExit);
        if (DebugLines.AreOn) DrawDebugRays(StrafeTarget.Value.Position, away, push);
    }

    protected override float DrawRunLength() => Draw(MinimumLeftRightStrafeDistance, MaximumLeftRightStrafeDistance);

    protected override float DrawChange() => Draw(MinimumDistanceStrafeDistance, MaximumDistanceStrafeDistance);

    protected override float DrawHoldTime() => Draw(MinimumDistanceHoldTime, MaximumDistanceHoldTime);

    /// <summary>
    /// A bias of 0.5 comes nearer in about three draws of four.
    /// </summary>
    protected override bool DrawsApproach() => GameRandom.Range(-1f, 1f) <= DistanceBias.Value;

    protected override void FlipBias() => DistanceBias.Value = -DistanceBias.Value;

    /// <summary>
    /// There is no switch for the limits, so both at 0 hold the goal at 0.
    /// </summary>
    protected override float Limit(float distance) => MathF.Max(MinimumDistance.Value, MathF.Min(distance, MaximumDistance.Value));

    private (Vector3 Away, float Distance) Measure()
    {
        var offset = Agent.Transform.Position - StrafeTarget.Value.Position;
        // For an offset of (0, 4, −3) the circle gives 3, the sphere 5 and the plane with its
        // default normal −3, where the sign tells the side.
        var away = Maths.Normalize(DistanceMeasurementType.Value switch
        {
            DistanceMeasurement.Circle => offset.Flattened(),
            DistanceMeasurement.Sphere => offset,
            DistanceMeasurement.Plane => DistancePlane.Value,
            _ => throw new ArgumentOutOfRangeException(nameof(DistanceMeasurementType)),
        });
        return (away, Vector3.Dot(offset, away));
    }

    private bool IsStuck(Vector3 direction, ref double? freeAt)
    {
        // The clock restarts whenever the way is open: last free at 10, it counts as stuck after
        // 12 with a threshold of 2. The first call only starts it.
        if (freeAt is null || !IsBlocked(direction, out _)) freeAt = Time.Now;
        return Time.Now - freeAt > StuckTimeThreshold.Value;
    }
}
