namespace Vantor.Engine;

/// <summary>A leaf of a behaviour tree: an action or a condition.</summary>
public abstract class TreeTask : TreeNode
{
    private bool? _isUsable;

    /// <summary>A task that could not be set up has said so once, and fails ever after.</summary>
    private protected bool IsUsable => _isUsable ??= Initialize();

    /// <summary>Once, before the first run. Answers with what is wrong, or with nothing.</summary>
    protected virtual string? OnInit() => null;

    /// <summary>Starts a coroutine on the owner, where it outlives the task's run.</summary>
    protected Step StartStep(IEnumerator<Wait> steps) => Owner.StartStep(steps);

    private protected virtual string? FindAgent() => null;

    private protected string? Find<TAgent>(out TAgent agent) where TAgent : class
    {
        agent = (Owner.Transform as TAgent ?? Owner.Get<TAgent>())!;
        return agent is null ? $"it needs a {typeof(TAgent).Name} on the object" : null;
    }

    private bool Initialize()
    {
        if ((FindAgent() ?? OnInit()) is not { } error) return true;
        Log.Error($"{Owner.Object.Path} can't run \"{Caption}\": {error}.");
        return false;
    }
}
