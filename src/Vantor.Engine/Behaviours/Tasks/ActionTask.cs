namespace Vantor.Engine;

/// <summary>A task that runs until it ends itself or the tree interrupts it.</summary>
public abstract class ActionTask : TreeTask
{
    private bool _isExecuting;
    private NodeStatus _outcome;

    protected virtual void OnExecute() { }

    /// <summary>In each tick of the run; also in the first, unless <see cref="OnExecute"/> has ended it.</summary>
    protected virtual void OnUpdate() { }

    /// <summary>Exactly once for each run, however it ends.</summary>
    protected virtual void OnStop() { }

    /// <summary>Marks the end; the hook that calls it runs on.</summary>
    protected void End(bool success = true) => _outcome = success ? NodeStatus.Success : NodeStatus.Failure;

    protected sealed override NodeStatus OnTick()
    {
        if (!_isExecuting)
        {
            if (!IsUsable) return NodeStatus.Failure;
            (_isExecuting, _outcome) = (true, NodeStatus.Running);
            OnExecute();
        }
        if (_outcome == NodeStatus.Running && !Owner.IsInterrupted) OnUpdate();
        var outcome = _outcome;
        if (outcome != NodeStatus.Running) OnInterrupted();
        return outcome;
    }

    protected sealed override void OnInterrupted()
    {
        if (!_isExecuting) return;
        _isExecuting = false;
        try
        {
            OnStop();
        }
        catch (Exception error)
        {
            // The tasks beside it must be stopped all the same.
            Log.Error($"{Owner.Object.Path} ({Caption})", error);
        }
    }
}

/// <typeparam name="TAgent">A component's class or interface, or the transform, of the object that runs the tree.</typeparam>
public abstract class ActionTask<TAgent> : ActionTask where TAgent : class
{
    private TAgent _agent = null!;

    protected TAgent Agent => _agent;

    private protected sealed override string? FindAgent() => Find(out _agent);
}
