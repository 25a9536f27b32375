namespace Vantor.Engine;

/// <summary>
/// Runs its child again and again: for ever, so many times, or until it ends in a certain way. At most one pass begins in a tick,
/// but it begins in the tick in which a longer one ended, so that no frame goes by without the child.
/// </summary>
public sealed class RepeatNode(TreeNode child, Parameter<int>? times = null, NodeStatus? until = null) : Decorator(child)
{
    private int _passes;

    protected override void OnBegin() => _passes = 0;

    protected override NodeStatus Execute(TreeNode decorated)
    {
        for (var hasBegun = false; times is null || _passes < times.Value; _passes++)
        {
            if (hasBegun) return NodeStatus.Running;
            hasBegun = decorated.Status != NodeStatus.Running;
            var status = decorated.Tick();
            if (status == NodeStatus.Running) return status;
            if (status == until) break;
        }
        return NodeStatus.Success;
    }
}
