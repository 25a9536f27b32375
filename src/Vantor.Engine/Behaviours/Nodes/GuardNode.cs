namespace Vantor.Engine;

/// <summary>Checks a condition in each tick of its child.</summary>
public sealed class GuardNode(ConditionTask condition, TreeNode child, GuardNode.Reaction reaction) : TreeNode
{
    public enum Reaction
    {
        /// <summary>The child runs while the condition holds; when it does not, the guard fails.</summary>
        AbortUnless,

        /// <summary>The child begins anew whenever the condition holds.</summary>
        RestartIf,
    }

    public override IReadOnlyList<TreeNode> Children { get; } = new[] { condition, child };

    protected override NodeStatus OnTick()
    {
        var holds = condition.Check();
        var aborts = reaction == Reaction.AbortUnless && !holds;
        if (aborts || (reaction == Reaction.RestartIf && holds)) child.Reset();
        return aborts ? NodeStatus.Failure : child.Tick();
    }
}
