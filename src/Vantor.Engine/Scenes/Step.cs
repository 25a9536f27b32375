namespace Vantor.Engine;

/// <summary>A coroutine that was started on a component: an iterator that yields a <see cref="Wait"/> wherever it pauses.</summary>
public sealed class Step
{
    internal readonly Component Owner;
    internal readonly IEnumerator<Wait> Body;
    internal Wait Wait;
    internal double Due;
    internal long WaitsSinceFrame, WaitsSinceRound;
    internal bool IsRunning;
    private List<Step>? _waiting;

    internal Step(Component owner, IEnumerator<Wait> body)
    {
        Owner = owner;
        Body = body;
    }

    /// <summary>Whether it has run to its end or was ended.</summary>
    public bool IsDone { get; internal set; }

    /// <summary>Ends it silently where it waits.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        Owner.Steps?.Remove(this);
        if (!IsRunning) Body.Dispose();
        ReleaseWaiting();
    }

    internal void AddWaiting(Step step) => (_waiting ??= []).Add(step);

    internal void ReleaseWaiting()
    {
        if (_waiting is not { } waiting) return;
        _waiting = null;
        foreach (var step in waiting) Owner.Object.World.Steps.Resume(step);
    }
}
