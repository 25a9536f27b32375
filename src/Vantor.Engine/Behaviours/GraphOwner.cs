namespace Vantor.Engine;

/// <summary>
/// Runs a behaviour tree for its object while it is enabled, one tick a frame and never inside the call that starts it.
/// A tree that has ended begins again in the next frame.
/// </summary>
[ExecutionOrder(-2)] // after the player has shot at what was on the screen, and before the motors that it asks
public sealed class GraphOwner : Component
{
    [Authored] private BehaviourGraph? _graph;
    private VariableTable _variables = new();
    private TreeNode? _root;
    private bool _isTicking;

    public BehaviourGraph? Graph
    {
        get => _graph;
        set
        {
            if (_root is not null)
            {
                Interrupt();
                (_root, _variables) = (null, new VariableTable());
            }
            _graph = value;
        }
    }

    /// <summary>The one on the same object.</summary>
    public Blackboard? Blackboard => field ??= Get<Blackboard>();

    /// <summary>The tree's own variables; behind them stand the blackboard's.</summary>
    public VariableTable Variables
    {
        get
        {
            Build();
            return _variables;
        }
    }

    public bool IsRunning { get; private set; }

    /// <summary>How the tree last ended or was stopped.</summary>
    public NodeStatus Result { get; private set; } = NodeStatus.Resting;

    /// <summary>The tree was stopped from within its own tick, in which nothing more may run.</summary>
    internal bool IsInterrupted { get; private set; }

    public void StartTree() => IsRunning = true;

    /// <summary>Ends every running node; the next start is from the root.</summary>
    public void StopTree(bool success = true)
    {
        if (!IsRunning) return;
        IsRunning = false;
        Result = success ? NodeStatus.Success : NodeStatus.Failure;
        Interrupt();
    }

    protected override void OnCreated() => Build();

    // On a living object the blackboard may have come after the owner.
    protected override void OnStarted() => Build();

    protected override void OnEnabled() => StartTree();

    protected override void OnDisabled() => StopTree();

    protected override void OnUpdate()
    {
        if (!IsRunning || (_root ?? Build()) is not { } root) return;
        _isTicking = true;
        try
        {
            var status = root.Tick();
            if (status != NodeStatus.Running && !IsInterrupted) Result = status;
        }
        finally
        {
            _isTicking = false;
            if (IsInterrupted)
            {
                IsInterrupted = false;
                root.Reset();
            }
        }
    }

    protected override void OnDrawGizmosSelected() => _root?.DrawGizmos();

    private TreeNode? Build()
    {
        _variables.Parent = Blackboard?.Table;
        if (_root is not null || _graph is null) return _root;
        _root = _graph.Build(_variables);
        _root.Attach(this);
        return _root;
    }

    private void Interrupt()
    {
        if (_isTicking) IsInterrupted = true;
        else _root?.Reset();
    }
}
