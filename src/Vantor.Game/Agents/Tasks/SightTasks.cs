namespace Vantor.Agents;

/// <summary>Finds the middle of what can be seen of a rectangle; the zero point if all of it is hidden.</summary>
public sealed class CheckRaycastRectangle : ActionTask<Transform>
{
    public Parameter<RaycastRectangle> Target = new();
    public Parameter<Vector3> AverageHitPosition = new();
    public Parameter<Transform> Origin = new();
    public Parameter<int> EnvironmentLayerMask = 0;

    protected override void OnExecute()
    {
        var blocked = Target.Value.Raycast(Origin.Value.Position, out var grid, EnvironmentLayerMask.Value);
        var sum = Vector3.Zero;
        foreach (var cell in grid)
            if (!cell.Hit.Collider.IsAlive()) sum += cell.Target;
        AverageHitPosition.Value = sum / Math.Max(grid.Length - blocked, 1);
        End();
    }
}

/// <summary>Whether something is in the way, in a direction or up to a point.</summary>
public sealed class CheckPhysicsCast : ConditionTask<PhysicsCaster>
{
    public Parameter<Vector3> Towards = new();
    public bool IsDirection;

    /// <summary>How far to look in a direction. To a point, the whole way counts.</summary>
    public Parameter<float> Distance = 0;
    public Parameter<int> EnvironmentLayerMask = 0;

    protected override bool OnCheck()
    {
        var way = IsDirection ? Towards.Value : Towards.Value - Agent.Transform.Position;
        return Agent.Cast(Maths.Normalize(way), IsDirection ? Distance.Value : way.Length(), EnvironmentLayerMask.Value, out _);
    }
}

/// <summary>Turns the agent's view toward a transform or a point: by one frame's step, or until it faces it.</summary>
public sealed class AgentLookAt : ActionTask<IAgent>
{
    internal TargetType _TargetType;
    public Parameter<Transform> Target = new();
    public Parameter<Vector3> Position = new();

    /// <summary>Radians a second.</summary>
    public Parameter<float> Speed = 1;

    /// <summary>The cosine of the angle that may be left.</summary>
    public Parameter<float> FinishThreshold = 0.99f;
    public bool waitActionFinish;

    public enum TargetType { TARGET, VECTOR }

    protected override string? OnInit() => Agent.View.IsAlive() ? null : "the agent has no view";

    protected override void OnUpdate()
    {
        if (_TargetType == TargetType.TARGET && Target.IsNull)
        {
            End(false);
            return;
        }
        var alignment = Agent.View!.LookAt(_TargetType == TargetType.VECTOR ? Position.Value : Target.Value.Position, Speed.Value);
        if (alignment > FinishThreshold.Value || !waitActionFinish) End();
    }
}
