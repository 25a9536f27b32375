namespace Vantor.Engine;

/// <summary>
/// The event bus (publish and subscribe), for parts that must not know each other: a name and one typed payload,
/// delivered before the call returns, in the order of subscribing.
/// A listener hears only the very type that it asks for, so names are marked with their <see cref="PayloadAttribute{T}"/>.
/// </summary>
public static class Bus
{
    public static void Send<T>([EventName] string name, T payload)
    {
        var run = Run.Current;
        run.EventWatcher?.Sent(name, payload);
        if (Topics<T>.All.Value.TryGetValue(name, out var topic)) topic.Deliver(payload);
    }

    /// <summary>Listens for as long as the owner lives, also while it sleeps. The same handler again replaces the earlier one.</summary>
    public static void Listen<T>([EventName] string name, Component owner, Action<T> handler) =>
        Topics<T>.Find(name).Add(owner, handler);

    /// <summary>Listens until <see cref="Unlisten"/>.</summary>
    public static void Listen<T>([EventName] string name, Action<T> handler) => Topics<T>.Find(name).Add(null, handler);

    public static void Unlisten<T>([EventName] string name, Action<T> handler)
    {
        if (Topics<T>.All.Value.TryGetValue(name, out var topic)) topic.Remove(handler);
    }

    private static class Topics<T>
    {
        public static readonly PerRun<Dictionary<string, Topic<T>>> All = new(() => []);

        public static Topic<T> Find(string name)
        {
            var topics = All.Value;
            if (!topics.TryGetValue(name, out var topic)) topics.Add(name, topic = new Topic<T>());
            return topic;
        }
    }
}
