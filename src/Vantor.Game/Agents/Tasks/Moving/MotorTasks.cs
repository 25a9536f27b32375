namespace Vantor.Agents;

/// <summary>Moves in a direction until a distance over the ground is covered; without one, for a frame.</summary>
public sealed class MoveAgent : ActionTask<IAgent>
{
    public Parameter<Vector3> Direction = new();

    /// <summary>On, the direction is the world's; off, the agent's own.</summary>
    public Parameter<bool> RelativeDirection = false;
    public Parameter<float> Speed = 1, Distance = 0;
    private Vector3 _startPos;
    private float _distance;

    private Vector3 Place => Agent.Motor!.Transform.Position.Flattened();

    protected override void OnExecute() => (_startPos, _distance) = (Place, Distance.Value);

    protected override void OnUpdate()
    {
        Agent.Motor!.Move(Direction.Value, RelativeDirection.Value, Speed.Value);
        if (Vector3.Distance(Place, _startPos) >= _distance) End();
    }
}

/// <summary>Moves toward a point: for a frame, or until it is there.</summary>
public sealed class MoveAgentTowards : ActionTask<IAgent>
{
    public Parameter<Vector3> target = new();
    public Parameter<float> speed = 1, stopDistance = 0.1f;
    public bool waitActionFinish;

    protected override void OnUpdate()
    {
        var isThere = Vector3.Distance(Agent.AgentTransform.Position, target.Value) <= stopDistance.Value;
        if (!isThere) Agent.Motor!.MoveTowards(target.Value, speed.Value);
        if (isThere || !waitActionFinish) End();
    }
}

public sealed class SetMotorVelocity : ActionTask<AgentMotor>
{
    public Parameter<Vector3> Velocity = new();

    protected override void OnExecute()
    {
        Agent.SetVelocity(Velocity.Value);
        End();
    }
}

public sealed class ToggleMotor : ActionTask<AgentMotor>
{
    public Parameter<bool> Enabled = false;

    protected override void OnExecute()
    {
        Agent.Enabled = Enabled.Value;
        End();
    }
}

public sealed class GetPosition : ActionTask
{
    public Parameter<Vector3> position = new();

    public override string Caption => $"{position} = current position";

    protected override void OnExecute()
    {
        position.Value = Owner.Transform.Position;
        End();
    }
}
