using Vantor.Targets;

namespace Vantor.Agents;

/// <summary>A motor that may or may not have ground under it.</summary>
public interface IGroundable
{
    bool IsGrounded { get; }
}

/// <summary>What moves an agent. A request holds for one frame: whoever wants it to keep going asks again in each.</summary>
public abstract class AgentMotor : Component, IDesiredVelocity
{
    private const float TurnRate = 2; // radians a second

    /// <summary>Set by the agent when it is created.</summary>
    public IAgent? Owner { get; set; }

    /// <summary>Metres a second, before the multiplier of a request.</summary>
    [field: Authored] public float Speed { get; set; } = 1;

    public abstract float CurrentSpeed { get; }
    public abstract Vector3 CurrentVelocity { get; }

    /// <summary>What the last request asked for.</summary>
    public abstract Vector3 DesiredVelocity { get; }

    public abstract void SetVelocity(Vector3 velocity);

    public abstract void Move(Vector3 direction, bool worldSpace = true, float speedMultiplier = 1);

    public abstract void MoveTowards(Vector3 position, float speedMultiplier = 1);

    public void MoveTowards(Transform target, float speedMultiplier = 1) => MoveTowards(target.Position, speedMultiplier);

    public abstract void TurnTowards(Vector3 position, float speed);

    public void TurnTowards(Transform target, float speed) => TurnTowards(target.Position, speed);

    /// <summary>Whether the agent would run into something of the mask within the distance.</summary>
    public abstract bool PhysicsCast(Vector3 direction, float distance, int mask, out RayHit hit);

    /// <summary>How motors on the ground turn: about the upright, at one fixed rate.</summary>
    protected static void TurnUpright(Transform turned, Vector3 position) =>
        turned.Forward = Maths.RotateTowards(turned.Forward, (position - turned.Position).Flattened(), TurnRate * Time.Delta, 0);
}
