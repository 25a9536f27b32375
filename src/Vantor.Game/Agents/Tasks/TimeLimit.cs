namespace Vantor.Agents;

/// <summary>Interrupts a child that runs for too long.</summary>
public sealed class TimeLimit(TreeNode? child = null) : Decorator(child)
{
    public Parameter<float> timeout = 1;

    /// <summary>How it ends when the time is up.</summary>
    public Parameter<NodeStatus> returnStatus = NodeStatus.Failure;

    protected override NodeStatus Execute(TreeNode decorated)
    {
        var status = decorated.Tick();
        if (status != NodeStatus.Running || Elapsed < timeout.Value) return status;
        decorated.Reset();
        return returnStatus.Value;
    }
}
