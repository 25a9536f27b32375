namespace Vantor.Targets;

/// <summary>Something that a death copy plays out before it goes.</summary>
public abstract class DummyEffect : Component
{
    public bool IsDone { get; private set; }
    public Signal OnDone { get; } = new();
    internal bool IsPrepared { get; private set; }

    /// <summary>Takes over the settings of the source's effect of the same kind; without one the effect keeps its own.</summary>
    internal bool TryPrepare(List<DummyEffect> sourceEffects)
    {
        IsPrepared = sourceEffects.Count > 0;
        IsDone = false;
        OnDone.RemoveAll(); // of a life that was cut short
        if (sourceEffects.Find(effect => effect.GetType() == GetType()) is { } source) CopyFrom(source);
        return IsPrepared;
    }

    /// <summary>Starts the effect on the copy.</summary>
    public abstract void Activate();

    protected abstract void CopyFrom(DummyEffect source);

    protected void Done()
    {
        IsDone = true;
        OnDone.Raise();
        OnDone.RemoveAll();
    }
}
