namespace Vantor.Foundation;

/// <summary>Everything a plain object has started to listen to, so that one call ends it all. Ending twice is harmless.</summary>
internal sealed class Subscriptions
{
    private readonly List<Action> _endings = [];

    public bool IsEmpty => _endings.Count == 0;

    /// <summary>Hears a bus event until the end.</summary>
    public void Listen<T>([EventName] string eventName, Action<T> handler)
    {
        Bus.Listen(eventName, handler);
        _endings.Add(() => Bus.Unlisten(eventName, handler));
    }

    /// <summary>Runs in every frame until the end; stands still with the game's time.</summary>
    public void EveryFrame(Action action)
    {
        var timer = TimerX.Register(float.PositiveInfinity, null, _ => action());
        _endings.Add(timer.Cancel);
    }

    /// <summary>Runs at the end, for whatever else was started.</summary>
    public void AtEnd(Action ending) => _endings.Add(ending);

    public void End()
    {
        Action[] endings = [.. _endings];
        _endings.Clear();
        foreach (var ending in endings) ending();
    }
}
