namespace Vantor.Agents;

/// <summary>Runs up to a point, jumps over it, jumps again in the air, and runs off to one side. Distances are over the ground.</summary>
public abstract class JumpOverTask : ActionTask<CharacterControllerMotor>
{
    public Parameter<Vector3> Point = new();

    /// <summary>How far from the point it takes off.</summary>
    public Parameter<float> JumpRange = 0;
    public Parameter<float> JumpRedirectAngle = 0, JumpRedirectRange = 0, RunOffDistance = 0;
    public Parameter<float> MinMultiJumpDelay = 0, MaxMultiJumpDelay = 0;
    public Parameter<int> NumberOfMultiJumps = 0;

    protected static Vector3 Turned(Vector3 way, float degrees) =>
        Vector3.Transform(Maths.Normalize(way.Flattened()), Rotation.AngleAxis(degrees, Vector3.UnitY));

    protected Vector3 WayTo(Vector3 point) => (point - Agent.Transform.Position).Flattened();

    /// <summary>Each further jump comes a drawn time after the motor is ready for it; all is over when it lands.</summary>
    protected IEnumerator<Wait> JumpInTheAir()
    {
        var isTrying = false;
        for (var left = NumberOfMultiJumps.Value; left > 0 && !Agent.IsGrounded;)
        {
            if (isTrying && Agent.Jump()) (isTrying, left) = (false, left - 1);
            else if (!isTrying && Agent.CanJump())
            {
                yield return Wait.Seconds(GameRandom.Range(MinMultiJumpDelay.Value, MaxMultiJumpDelay.Value));
                isTrying = true;
            }
            yield return Wait.Frame;
        }
    }
}
