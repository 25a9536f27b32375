namespace Vantor.Engine;

/// <summary>Runs children one after another, within one tick as far as they get, until one of them decides the outcome.</summary>
/// <param name="isReactive">The children before the running one are asked again in each tick, and may interrupt it.</param>
public abstract class SerialNode(TreeNode[] children, NodeStatus goesOnAfter, bool isReactive) : TreeNode
{
    private int _current;

    public override IReadOnlyList<TreeNode> Children => children;

    protected override void OnBegin() => _current = 0;

    protected override NodeStatus OnTick()
    {
        for (var i = isReactive ? 0 : _current; i < children.Length; i++)
        {
            var status = children[i].Tick();
            if (status == goesOnAfter || status == NodeStatus.Optional) continue;
            if (i < _current) children[_current].Reset();
            _current = i;
            return status;
        }
        return goesOnAfter;
    }
}

/// <summary>Succeeds when all children have; fails with the first that fails.</summary>
public sealed class SequenceNode(TreeNode[] children, bool isReactive = false) : SerialNode(children, NodeStatus.Success, isReactive);

/// <summary>Succeeds with the first child that does; fails when all have.</summary>
public sealed class SelectorNode(TreeNode[] children, bool isReactive = false) : SerialNode(children, NodeStatus.Failure, isReactive);
