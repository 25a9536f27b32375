namespace Vantor.Engine;

public enum NodeStatus
{
    Failure,
    Success,
    Running,
    Resting,
    Error,

    /// <summary>The parent goes on as if the node were not there.</summary>
    Optional,
}

/// <summary>A node of a behaviour tree. A tick either goes on with its run or, if it is not running, begins a new one.</summary>
public abstract class TreeNode
{
    private double _startedAt;

    public GraphOwner Owner { get; private set; } = null!;
    public NodeStatus Status { get; private set; } = NodeStatus.Resting;

    /// <summary>Scaled seconds since this run began.</summary>
    public float Elapsed => (float)(Time.Now - _startedAt);

    /// <summary>What the node does, for logs and tools.</summary>
    public virtual string Caption => GetType().Name;

    public virtual IReadOnlyList<TreeNode> Children => [];

    public NodeStatus Tick()
    {
        if (Owner.IsInterrupted) return NodeStatus.Running;
        if (Status != NodeStatus.Running)
        {
            _startedAt = Time.Now;
            Status = NodeStatus.Running;
            OnBegin();
        }
        return Status = OnTick();
    }

    /// <summary>Interrupts the node and all that runs below it.</summary>
    public void Reset()
    {
        var wasRunning = Status == NodeStatus.Running;
        Status = NodeStatus.Resting;
        if (wasRunning) OnInterrupted();
    }

    public override string ToString() => Caption;

    /// <summary>Before the first tick of each run.</summary>
    protected virtual void OnBegin() { }

    protected abstract NodeStatus OnTick();

    protected virtual void OnInterrupted()
    {
        var children = Children;
        for (var i = 0; i < children.Count; i++) children[i].Reset();
    }

    /// <summary>Shows developers what the node is about, while it runs.</summary>
    protected virtual void OnDrawGizmosSelected() { }

    internal void DrawGizmos()
    {
        if (Status != NodeStatus.Running) return;
        OnDrawGizmosSelected();
        foreach (var child in Children) child.DrawGizmos();
    }

    internal void Attach(GraphOwner owner)
    {
        if (Owner is not null) throw new InvalidOperationException($"{Caption} stands in a tree twice. Make a node for each place.");
        Owner = owner;
        foreach (var child in Children) child.Attach(owner);
    }
}
