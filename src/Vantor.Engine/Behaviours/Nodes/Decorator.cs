namespace Vantor.Engine;

/// <summary>A node that runs, reads and resets one child. Without a child it is passed over.</summary>
public abstract class Decorator(TreeNode? child) : TreeNode
{
    public override IReadOnlyList<TreeNode> Children { get; } = child is null ? [] : new[] { child };

    protected abstract NodeStatus Execute(TreeNode decorated);

    protected sealed override NodeStatus OnTick() => child is null ? NodeStatus.Optional : Execute(child);
}

/// <summary>Turns success into failure, and failure into success.</summary>
public sealed class InvertNode(TreeNode child) : Decorator(child)
{
    protected override NodeStatus Execute(TreeNode decorated) => decorated.Tick() switch
    {
        NodeStatus.Success => NodeStatus.Failure,
        NodeStatus.Failure => NodeStatus.Success,
        var other => other,
    };
}

/// <summary>Succeeds however its child ends.</summary>
public sealed class SucceedNode(TreeNode child) : Decorator(child)
{
    protected override NodeStatus Execute(TreeNode decorated) =>
        decorated.Tick() == NodeStatus.Running ? NodeStatus.Running : NodeStatus.Success;
}
