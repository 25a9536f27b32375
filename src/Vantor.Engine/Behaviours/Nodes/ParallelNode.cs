namespace Vantor.Engine;

/// <summary>Runs all children side by side, each once. It ends as its first child does, or when all have ended: then any failure counts.</summary>
public sealed class ParallelNode(TreeNode[] children, bool endsWithFirst) : TreeNode
{
    public override IReadOnlyList<TreeNode> Children => children;

    protected override void OnBegin() => OnInterrupted();

    protected override NodeStatus OnTick()
    {
        var (isRunning, hasFailed) = (false, false);
        for (var i = 0; i < children.Length; i++)
        {
            var child = children[i];
            var status = child.Status is NodeStatus.Resting or NodeStatus.Running ? child.Tick() : child.Status;
            if (i == 0 && endsWithFirst && status != NodeStatus.Running)
            {
                OnInterrupted();
                return status;
            }
            isRunning |= status == NodeStatus.Running;
            hasFailed |= status is NodeStatus.Failure or NodeStatus.Error;
        }
        return isRunning ? NodeStatus.Running : hasFailed ? NodeStatus.Failure : NodeStatus.Success;
    }
}
