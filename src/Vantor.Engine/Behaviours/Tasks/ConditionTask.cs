namespace Vantor.Engine;

/// <summary>A task that answers at once: success for yes, failure for no.</summary>
public abstract class ConditionTask : TreeTask
{
    public bool Check() => IsUsable && OnCheck();

    protected abstract bool OnCheck();

    protected sealed override NodeStatus OnTick() => Check() ? NodeStatus.Success : NodeStatus.Failure;
}

/// <inheritdoc cref="ActionTask{TAgent}"/>
public abstract class ConditionTask<TAgent> : ConditionTask where TAgent : class
{
    private TAgent _agent = null!;

    protected TAgent Agent => _agent;

    private protected sealed override string? FindAgent() => Find(out _agent);
}
