/*
 * Steers a navigation agent either along a planned path, through MoveTowards, or by direct steps,
 * through Move. MoveTowards sets _navmeshMove, and OnUpdate clears it again; an update that finds
 * it unset stops the path, so the request must be repeated. _currentTarget holds the goal last
 * planned for, until the motor is disabled.
 */
namespace Vantor.Agents;

/// <summary>Walks round obstacles on the scene's navigation surface.</summary>
public sealed class NavMeshMotor : AgentMotor
{
    /// <summary>A goal has to move so far before the path is planned anew.</summary>
    private const float ReplanDistance = 1;

    [Authored] internal NavigationAgent _agent = null!;
    private Vector3? _currentTarget;
    private Vector3 _desiredVelocity;
    private bool _navmeshMove;

    public override float CurrentSpeed => _agent.Velocity.Length();
    public override Vector3 CurrentVelocity => _agent.Velocity;
    public override Vector3 DesiredVelocity => _desiredVelocity;

    public override void SetVelocity(Vector3 velocity) => _agent.Velocity = _desiredVelocity = velocity;

    public override void Move(Vector3 direction, bool worldSpace = true, float speedMultiplier = 1)
    {
        // Halts the path first, or the agent would go on walking it beside the step made here.
        _agent.IsStopped = true;
        _agent.Speed = Speed * speedMultiplier;
        _desiredVelocity = Maths.Normalize(worldSpace ? direction : _agent.Transform.TransformDirection(direction)) * _agent.Speed;
        _agent.Move(_desiredVelocity * Time.Delta);
    }

    public override void MoveTowards(Vector3 position, float speedMultiplier = 1)
    {
        // Measured from the planned goal, not from the last request, so slow drift adds up: at 0.4
        // a frame, the third frame is 1.2 away and plans anew.
        if (_currentTarget is not { } target || Vector3.Distance(position, target) > ReplanDistance)
            _currentTarget = _agent.Destination = target = position;

        _agent.IsStopped = false;
        _agent.Speed = Speed * speedMultiplier;
        // Tells others the heading; the walking itself is the navigation agent's. Without a path
        // yet, it points straight at the planned goal.
        _desiredVelocity = Maths.Normalize((_agent.HasPath ? _agent.Corners[0] : target) - _agent.Transform.Position) * _agent.Speed;
        _navmeshMove = true;
    }

    public override void TurnTowards(Vector3 position, float speed) => TurnUpright(_agent.Transform, position);

    public override bool PhysicsCast(Vector3 direction, float distance, int mask, out RayHit hit) =>
        Physics.SphereCast(Transform.Position, _agent.Radius, direction, out hit, distance, mask);

    // A sleeping navigation agent forgets its path.
    protected override void OnDisabled() => _currentTarget = null;

    protected override void OnUpdate()
    {
        if (!_navmeshMove) _agent.IsStopped = true;
        _navmeshMove = false;
    }
}
