namespace Vantor.Agents;

/// <summary>Strafes sideways about a target while it steers for a distance from it, and now and then draws another.</summary>
public abstract class DistanceStrafeTask<TAgent> : StrafeTask<TAgent> where TAgent : class
{
    /// <summary>The push toward the goal is at its fullest from a fifth of a metre off.</summary>
    private const float Gain = 5;
    private const float GoalRaySeconds = 2, ProbeRayHeight = 0.1f;

    private Vector3 _lastPosition;
    private float _runLength, _travelled, _holdTime;
    private double _goalReachedAt = double.NegativeInfinity;
    private bool _flipsBiasAtGoal;

    /// <summary>1 toward the target, −1 away from it.</summary>
    private int _approach;

    /// <summary>The distance that it steers for.</summary>
    protected float Goal { get; private set; }

    protected bool IsRunComplete => MayCompleteRun && _runLength - _travelled <= stopDistance.Value;

    protected abstract bool ChangesDistance { get; }

    protected abstract float DrawRunLength();

    protected abstract float DrawChange();

    protected abstract float DrawHoldTime();

    protected abstract bool DrawsApproach();

    protected abstract void FlipBias();

    protected abstract float Limit(float distance);

    protected void BeginRun() => (_runLength, _travelled, _lastPosition) = (DrawRunLength(), 0, Motor.Transform.Position);

    /// <summary>Counts the way made along the direction, and answers whether it is time to brake.</summary>
    protected bool AdvanceRun(Vector3 direction)
    {
        var position = Motor.Transform.Position;
        _travelled += (position - _lastPosition).SignedMagnitudeOnNormal(direction);
        _lastPosition = position;
        return MustBrake(Motor.CurrentVelocity.SignedMagnitudeOnNormal(direction), _runLength - _travelled);
    }

    protected void BeginGoal(float distance)
    {
        _flipsBiasAtGoal = false;
        _approach = DrawsApproach() ? 1 : -1;
        SetGoal(distance - DrawChange() * _approach);
    }

    /// <summary>How hard to push away from the target, −1 to 1, for an agent that leaves it at some speed.</summary>
    protected float OutwardPush(float distance, float outwardSpeed)
    {
        var error = Goal - distance;
        var push = Math.Clamp(error * Gain, -1, 1);
        return MustBrake(outwardSpeed * Maths.Sign(error), error) ? -push : push;
    }

    /// <param name="push">In the world: the way in which the agent is changing its distance.</param>
    protected void UpdateGoal(float distance, Vector3 push, bool isStuck = false)
    {
        var isHoldOver = Time.Now - _goalReachedAt > _holdTime;
        if (avoidWalls.Value && IsBlocked(push, out var wall))
        {
            if (isHoldOver) _approach = -_approach;
            SetGoal(distance + (isHoldOver ? -DrawChange() : avoidanceDistance.Value - wall.Distance) * _approach);
        }
        else if (isStuck || (isHoldOver && ChangesDistance && MayCompleteRun && MathF.Abs(Goal - distance) <= stopDistance.Value))
        {
            (_goalReachedAt, _holdTime) = (Time.Now, DrawHoldTime());
            if (_flipsBiasAtGoal) FlipBias();
            BeginGoal(Goal);
        }
    }

    protected void DrawDebugRays(Vector3 target, Vector3 away, Vector3 push)
    {
        DebugLines.DrawRay(target, Maths.Normalize(away) * Goal, Color.Red, GoalRaySeconds);
        DebugLines.DrawRay(Motor.Transform.Position + Vector3.UnitY * ProbeRayHeight, Maths.Normalize(push) * avoidanceDistance.Value, Color.Green);
    }

    /// <summary>A goal that the limits cut short turns the bias round once it is reached.</summary>
    private void SetGoal(float wanted)
    {
        Goal = Limit(wanted);
        _flipsBiasAtGoal |= Goal != wanted;
    }
}
