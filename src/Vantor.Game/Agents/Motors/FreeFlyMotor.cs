/*
 * Brings a velocity step by step to the requested one, then moves the transform by it or hands it
 * to a rigid body. Move and MoveTowards only store the request; OnUpdate applies it and then
 * clears it, so without a new request the motor brakes. SetVelocity skips the acceleration and
 * takes effect at once.
 */
namespace Vantor.Agents;

/// <summary>Flies in any direction, by itself or through a rigid body, and comes to rest when nobody asks for more.</summary>
public sealed class FreeFlyMotor : AgentMotor
{
    [Authored] internal float _acceleration;
    [Authored] internal bool _usePhysics;
    [Authored] internal Body? _physicsBody; // needed with physics
    [Authored] internal PhysicsCaster? _physicsCaster; // needed for casts
    private Vector3 _currentVelocity, _desiredVelocity;

    public float Acceleration { get => _acceleration; set => _acceleration = value; }

    public override float CurrentSpeed => _currentVelocity.Length();
    public override Vector3 CurrentVelocity => _usePhysics ? _physicsBody!.Velocity : _currentVelocity;
    public override Vector3 DesiredVelocity => _desiredVelocity;

    public override void SetVelocity(Vector3 velocity)
    {
        _desiredVelocity = velocity;
        if (_usePhysics) _physicsBody!.Velocity = velocity;
        else _currentVelocity = velocity;
    }

    /// <summary>
    /// Only the direction of the argument counts, not its length, so MoveTowards does not slow down
    /// as it nears its goal.
    /// </summary>
    public override void Move(Vector3 direction, bool worldSpace = true, float speedMultiplier = 1) =>
        _desiredVelocity = Maths.Normalize(worldSpace ? direction : Transform.TransformDirection(direction)) * (Speed * speedMultiplier);

    public override void MoveTowards(Vector3 position, float speedMultiplier = 1) => Move(position - Transform.Position, true, speedMultiplier);

    /// <param name="speed">Degrees a second.</param>
    public override void TurnTowards(Vector3 position, float speed)
    {
        var direction = Maths.Normalize(position - Transform.Position);
        // A position equal to the agent's own gives no direction to face, so the rotation stays as
        // it is.
        if (direction != Vector3.Zero)
            Transform.Rotation = Rotation.RotateTowards(Transform.Rotation, Rotation.LookRotation(direction), speed * Time.Delta);
    }

    public override bool PhysicsCast(Vector3 direction, float distance, int mask, out RayHit hit) =>
        _physicsCaster!.Cast(direction, distance, mask, out hit);

    protected override void OnUpdate()
    {
        // With physics this starts from the body's own velocity, so what a collision did to it is
        // kept. An acceleration of 10 over 0.02 seconds changes it by at most 0.2.
        _currentVelocity = Maths.MoveTowards(CurrentVelocity, _desiredVelocity, _acceleration * Time.Delta);
        if (_usePhysics) _physicsBody!.Velocity = _currentVelocity;
        else Transform.Position += _currentVelocity * Time.Delta;
        _desiredVelocity = Vector3.Zero;
    }
}
