namespace Vantor.Agents;

/// <summary>Runs the object's <see cref="AgentBehaviour"/> until it has finished or its time is up.</summary>
public sealed class RunAgentBehaviour : ActionTask<AgentBehaviour>
{
    /// <summary>In seconds.</summary>
    public Parameter<float> timeout = float.PositiveInfinity;

    protected override void OnExecute() => Agent.OnStart();

    protected override void OnUpdate()
    {
        Agent.OnUpdate();
        if (Agent.IsFinished() || Elapsed >= timeout.Value) End();
    }

    protected override void OnStop() => Agent.OnStop();
}
