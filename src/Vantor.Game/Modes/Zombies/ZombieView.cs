/*
 * Turns a zombie's transform and its motor, if it has one, toward a point, and feeds the motor's
 * speed to the animator each update. Init and SetVisibility throw, so code that handles views in
 * general must not call them on this one.
 */
using Vantor.Agents;

namespace Vantor.Modes;

/// <summary>Turns a zombie, and tells its animator how fast it walks.</summary>
public sealed class ZombieView : AgentView
{
    public override float LookAt(Vector3 position, float speed)
    {
        var zombie = Owner.AgentTransform;
        var direction = Maths.Normalize((position - zombie.Position).Flattened());
        TurnToward(zombie, direction, speed);
        Owner.Motor.OrNone()?.TurnTowards(position, speed);
        // Read after the turn: 1 means it now faces the point, 0 that it stands side-on, −1 that
        // its back is turned.
        return Vector3.Dot(zombie.Forward, direction);
    }

    public override void Init() => throw new NotImplementedException("A zombie's view needs no set-up.");

    public override void SetVisibility(bool visible) => throw new NotImplementedException("Zombies can't be hidden.");

    protected override void OnUpdate()
    {
        if (_animator.IsAlive() && Owner.Motor is { } motor) _animator.SetFloat("Speed", motor.CurrentSpeed);
    }
}
