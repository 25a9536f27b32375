namespace Vantor.Agents;

/// <summary>
/// Strafes to and fro along one axis, or two at once. The axes are written back, so that the next task goes on where this one ended.
/// A fresh task has no run to complete yet, and reverses in its first update.
/// </summary>
public sealed class AgentStrafeDodge : StrafeTask<IAgent>
{
    private const float LookSpeed = 5;

    public Parameter<Vector3> primaryStrafeAxis = new(), secondaryStrafeAxis = new();
    public Parameter<float> minStrafeDistancePrimary = 0, maxStrafeDistancePrimary = 0;
    public Parameter<float> minStrafeDistanceSecondary = 0, maxStrafeDistanceSecondary = 0;
    public Parameter<Transform> lookAtTarget = new();
    public Parameter<bool> useWorldSpace = true, useSecondaryAxis = false;
    public Parameter<float> strafeTime = 0;
    public bool resetTimeOnExit;

    /// <summary>Anyone may set these to force a reversal; the task clears them.</summary>
    public Parameter<bool> forcePrimaryDirectionSwitch = false, forceSecondaryDirectionSwitch = false;

    /// <summary>Walls are looked for as far as the agent needs to stop, plus the padding.</summary>
    public Parameter<bool> dynamicWallAvoidance = false;
    public float dynamicAvoidanceDistance = 2;
    public Parameter<float> dynamicAvoidanceDistancePadding = 0.5f;

    private Leg _primary, _secondary;

    private enum Progress { Running, Braking, Reversed }

    protected override AgentMotor Motor => Agent.Motor!;

    protected override void OnExecute()
    {
        var sign = Begin();
        primaryStrafeAxis.Value = Maths.Normalize(primaryStrafeAxis.Value) * sign;
        secondaryStrafeAxis.Value = Maths.Normalize(secondaryStrafeAxis.Value) * -sign;
        _primary.Start = _secondary.Start = Agent.AgentTransform.Position;
    }

    protected override void OnUpdate()
    {
        if (!lookAtTarget.IsNull) Agent.View.OrNone()?.LookAt(lookAtTarget.Value, LookSpeed);
        var progress = Advance(ref _primary, primaryStrafeAxis, forcePrimaryDirectionSwitch, minStrafeDistancePrimary, maxStrafeDistancePrimary);
        if (progress == Progress.Reversed && EndsAtReversal()) return;

        var drive = progress == Progress.Braking ? -primaryStrafeAxis.Value : primaryStrafeAxis.Value;
        if (useSecondaryAxis.Value)
        {
            Advance(ref _secondary, secondaryStrafeAxis, forceSecondaryDirectionSwitch, minStrafeDistanceSecondary, maxStrafeDistanceSecondary);
            drive = Maths.Normalize(drive + secondaryStrafeAxis.Value);
        }
        Motor.Move(drive, useWorldSpace.Value, speed.Value);
        CountTime(strafeTime.Value, resetTimeOnExit);
    }

    private Progress Advance(ref Leg leg, Parameter<Vector3> axis, Parameter<bool> isForced, Parameter<float> shortest, Parameter<float> longest)
    {
        if (!MayCompleteRun) return Progress.Running;
        var body = Agent.AgentTransform;
        var direction = useWorldSpace.Value ? axis.Value : body.TransformDirection(axis.Value);
        var left = leg.Length - Vector3.Dot(body.Position - leg.Start, direction);
        var approach = Vector3.Dot(Motor.CurrentVelocity, direction);
        var reach = dynamicWallAvoidance.Value ? dynamicAvoidanceDistance : avoidanceDistance.Value;
        if (Motor is CharacterControllerMotor { Acceleration: > 0 } walker)
            dynamicAvoidanceDistance = dynamicAvoidanceDistancePadding.Value + 0.5f * approach * approach / walker.Acceleration;

        if (!isForced.Value && left > stopDistance.Value && !TurnsFromWall(direction, reach))
            return MustBrake(approach, left) ? Progress.Braking : Progress.Running;
        isForced.Value = false;
        axis.Value = -axis.Value;
        leg = new Leg(body.Position, Draw(shortest, longest));
        return Progress.Reversed;
    }

    /// <summary>One run along an axis.</summary>
    private record struct Leg(Vector3 Start, float Length);
}
