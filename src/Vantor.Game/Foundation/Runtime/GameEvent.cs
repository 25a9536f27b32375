namespace Vantor.Foundation;

/// <summary>
/// An event as a shared asset, for parts that only content connects. Listeners answer first, then plain
/// callbacks, the latest of each first; either may unregister itself while the event is raised.
/// </summary>
public sealed class GameEvent : ArchitectureBaseObject
{
    private readonly List<GameEventListener> _listeners = [];
    private readonly List<Action> _actions = [];

    public void Invoke()
    {
        for (var i = _listeners.Count - 1; i >= 0; i--)
        {
            if (i < _listeners.Count && _listeners[i].IsAlive())
                _listeners[i].OnEventRaised();
        }

        for (var i = _actions.Count - 1; i >= 0; i--)
        {
            if (i < _actions.Count)
                _actions[i]();
        }
    }

    /// <summary>Registering twice counts once.</summary>
    public void RegisterListener(GameEventListener listener)
    {
        if (!_listeners.Contains(listener))
            _listeners.Add(listener);
    }

    public void RegisterListener(Action callback)
    {
        if (!_actions.Contains(callback))
            _actions.Add(callback);
    }

    public void UnregisterListener(GameEventListener listener) => _listeners.Remove(listener);

    public void UnregisterListener(Action callback) => _actions.Remove(callback);

    public void RemoveAll()
    {
        _listeners.Reset();
        _actions.Reset();
    }
}

/// <summary>Lets authored reactions follow a <see cref="GameEvent"/> while the component is enabled.</summary>
public sealed class GameEventListener : Component
{
    [Authored] internal GameEvent Event = null!;
    [Authored] internal Signal Response = new();

    public void OnEventRaised() => Response.Raise();

    protected override void OnEnabled() => Event.RegisterListener(this);

    protected override void OnDisabled() => Event.UnregisterListener(this);
}
