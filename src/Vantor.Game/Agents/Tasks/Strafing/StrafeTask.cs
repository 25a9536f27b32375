namespace Vantor.Agents;

/// <summary>Dodges as a player does: runs a drawn distance, brakes, turns back, and so on until its time is up.</summary>
public abstract class StrafeTask<TAgent> : ActionTask<TAgent> where TAgent : class
{
    public Parameter<bool> randomizeStartingDir = true;

    /// <summary>Off, a run is not completed in the air.</summary>
    public Parameter<bool> allowAirStrafe = true;

    /// <summary>When the time is up, the task goes on to its next reversal.</summary>
    public Parameter<bool> waitForSwitchEnd = true;

    /// <summary>A factor of the motor's speed.</summary>
    public Parameter<float> speed = 1;

    /// <summary>A run is complete when no more than this is left of it.</summary>
    public Parameter<float> stopDistance = 0.1f;
    public Parameter<bool> avoidWalls = true;
    public Parameter<int> avoidanceMask = 0;
    public Parameter<float> avoidanceDistance = 2;

    private float _timer;
    private bool _endOnSwitch;

    protected abstract AgentMotor Motor { get; }

    protected bool MayCompleteRun => allowAirStrafe.Value || Motor is not IGroundable { IsGrounded: false };

    protected static float Draw(Parameter<float> least, Parameter<float> most) => GameRandom.Range(least.Value, most.Value);

    /// <summary>Starts the clock, and answers with the sign of the first run.</summary>
    protected int Begin()
    {
        (_timer, _endOnSwitch) = (0, false);
        return randomizeStartingDir.Value && GameRandom.Range(0, 2) == 0 ? -1 : 1;
    }

    /// <summary>Ends the task if it was waiting for this reversal.</summary>
    protected bool EndsAtReversal()
    {
        if (_endOnSwitch) End();
        return _endOnSwitch;
    }

    protected void CountTime(float limit, bool byElapsed)
    {
        _timer += Time.Delta;
        if ((byElapsed ? Elapsed : _timer) < limit) return;
        if (waitForSwitchEnd.Value) _endOnSwitch = true;
        else End();
    }

    /// <summary>Whether stopping would take longer than arriving. A motor that turns on the spot never has to brake.</summary>
    /// <param name="approach">The speed toward the goal; below 0 away from it.</param>
    protected bool MustBrake(float approach, float distanceLeft) =>
        Motor is CharacterControllerMotor { UseAcceleration: true } walker
        && approach > 0 && approach * approach > walker.Acceleration * MathF.Abs(distanceLeft);

    /// <summary>
    /// Whether a wall within reach ends the run. With another as near behind, the agent would turn from one to the other in every
    /// frame and get nowhere; there it goes on until it has to stop.
    /// </summary>
    protected bool TurnsFromWall(Vector3 direction, float reach)
    {
        if (!avoidWalls.Value || !Motor.PhysicsCast(direction, reach, avoidanceMask.Value, out var wall)) return false;
        return !Motor.PhysicsCast(-direction, reach, avoidanceMask.Value, out _) || wall.Distance <= stopDistance.Value
            || MustBrake(Motor.CurrentVelocity.SignedMagnitudeOnNormal(direction), wall.Distance);
    }

    protected bool IsBlocked(Vector3 direction, out RayHit hit) => Motor.PhysicsCast(direction, avoidanceDistance.Value, avoidanceMask.Value, out hit);
}
