/*
 * Each update can turn the agent to the target, advances the sideways run, works out a push in or
 * out toward the goal radius and gives the motor both as one move. The base class keeps the run
 * and the goal, and calls back here for the draws, the bias and the limits. OnExecute must begin
 * both first, since the updates measure against them.
 */
namespace Vantor.Agents;

/// <summary>Faces a target and strafes to and fro on a circle round it, whose radius may change.</summary>
public sealed class AgentCircleStrafeDodge : DistanceStrafeTask<IAgent>
{
    public Parameter<Transform> strafeTarget = new();
    public Parameter<bool> lookAtStrafeTarget = true;

    /// <summary>In the agent's own space; written back at each reversal.</summary>
    internal Parameter<Vector3> _lateralStrafeDir = new();
    public Parameter<float> minLateralStrafeDistance = 0, maxLateralStrafeDistance = 0;

    /// <summary>Off, the radius drawn at the start is held.</summary>
    public Parameter<bool> useDistanceStrafe = false;
    public Parameter<float> minLongitudinalStrafeDistance = 0, maxLongitudinalStrafeDistance = 0;
    public Parameter<float> minLongitudinalStrafeHold = 0, maxLongitudinalStrafeHold = 0;

    /// <summary>The chance of coming nearer, 0 to 1; turned round at the limits.</summary>
    internal Parameter<float> _radiusBias = 0.5f;
    public Parameter<bool> useRadiusLimits = false;
    public Parameter<float> minRadius = 0, maxRadius = 0;
    public Parameter<float> strafeTime = 0;
    public bool resetTimeOnExit;

    protected override AgentMotor Motor => Agent.Motor!;
    /// <summary>
    /// Gates only the draw that follows a hold. The first goal and a wall in the way can change the
    /// radius even when this is off.
    /// </summary>
    protected override bool ChangesDistance => useDistanceStrafe.Value;

    private Vector3 Away => (Agent.AgentTransform.Position - strafeTarget.Value.Position).Flattened();

    protected override void OnExecute()
    {
        _lateralStrafeDir.Value = Maths.Normalize(_lateralStrafeDir.Value) * Begin();
        BeginRun();
        BeginGoal(Away.Length());
    }

    protected override void OnUpdate()
    {
        var (body, away) = (Agent.AgentTransform, Away);
        // Away has no height, so the agent turns without tilting. This comes before the sideways
        // direction, which follows the new facing.
        if (lookAtStrafeTarget.Value) body.LookAt(body.Position - away);

        var sideways = body.TransformDirection(_lateralStrafeDir.Value);
        var brakes = AdvanceRun(sideways);
        if (IsRunComplete || TurnsFromWall(sideways, avoidanceDistance.Value))
        {
            _lateralStrafeDir.Value = -_lateralStrafeDir.Value;
            BeginRun();
            EndsAtReversal();
        }

        var (radius, forward) = (away.Length(), body.Forward);
        // The speed along forward is negated to give the speed of leaving. At goal 5 and radius
        // 4.9 the push is 0.5 outward, so inward is −0.5 and the agent backs off, unless it must
        // brake.
        var inward = Motor is CharacterControllerMotor ? -OutwardPush(radius, -Vector3.Dot(Motor.CurrentVelocity, forward)) : 0;
        UpdateGoal(radius, forward * inward);

        Motor.Move(Maths.Normalize(_lateralStrafeDir.Value * (brakes ? -1 : 1) + Vector3.UnitZ * inward), false, speed.Value);
        CountTime(strafeTime.Value, resetTimeOnExit);
        if (DebugLines.AreOn) DrawDebugRays(strafeTarget.Value.Position, away, forward * inward);
    }

    protected override float DrawRunLength() => Draw(minLateralStrafeDistance, maxLateralStrafeDistance);

    protected override float DrawChange() => Draw(minLongitudinalStrafeDistance, maxLongitudinalStrafeDistance);

    protected override float DrawHoldTime() => Draw(minLongitudinalStrafeHold, maxLongitudinalStrafeHold);

    protected override bool DrawsApproach() => GameRandom.Value <= _radiusBias.Value;

    protected override void FlipBias() => _radiusBias.Value = 1 - _radiusBias.Value;

    /// <summary>
    /// With limits 3 and 8, a wanted 9.5 becomes 8, and the cut marks the bias to be flipped later.
    /// The lower limit wins if the two cross.
    /// </summary>
    protected override float Limit(float distance) =>
        useRadiusLimits.Value ? MathF.Max(minRadius.Value, MathF.Min(distance, maxRadius.Value)) : MathF.Max(distance, 0);
}
