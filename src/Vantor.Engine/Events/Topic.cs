/*
 * Keeps the listeners for Bus and calls them in order. Handlers may add, remove or send again
 * during a delivery, so the list never shrinks until the outermost one ends; until then, dead
 * entries are only skipped.
 */
namespace Vantor.Engine;

/// <summary>The listeners of one event name and payload type.</summary>
internal sealed class Topic<T>
{
    private readonly List<Listener> _listeners = [];
    private int _delivering;
    private bool _hasGaps;

    public void Add(Component? owner, Action<T> handler)
    {
        var listener = new Listener(owner, handler);
        // Also keeps scenes that are gone from being held by events that are rarely sent.
        if (_delivering == 0) CloseGaps();
        // Replacing in place keeps the handler's turn. Equality ignores the owner, so the newest
        // owner takes over; a dead entry isn't revived.
        for (var i = 0; i < _listeners.Count; i++)
        {
            if (!_listeners[i].IsLive || !_listeners[i].Handler.Equals(handler)) continue;
            _listeners[i] = listener;
            return;
        }
        _listeners.Add(listener);
    }

    public void Remove(Action<T> handler)
    {
        for (var i = 0; i < _listeners.Count; i++)
        {
            if (!_listeners[i].Handler.Equals(handler)) continue;
            // Marking at once silences a listener whose turn in the current delivery is still to
            // come.
            _listeners[i].IsRemoved = true;
            _hasGaps = true;
        }
        if (_delivering == 0) CloseGaps();
    }

    public void Deliver(T payload)
    {
        _delivering++;
        // Fixed beforehand, so listeners appended by a handler first hear the next payload.
        var end = _listeners.Count;
        for (var i = 0; i < end; i++)
        {
            var listener = _listeners[i];
            if (!listener.IsLive)
            {
                _hasGaps = true;
                continue;
            }
            try
            {
                listener.Handler(payload);
            }
            catch (Exception error)
            {
                Log.Error(listener.Owner?.ToString() ?? listener.Handler.Method.Name, error);
            }
        }
        // A nested delivery leaves the count above 0, as the outer loop still uses its indexes.
        if (--_delivering == 0 && _hasGaps) CloseGaps();
    }

    private void CloseGaps()
    {
        _listeners.RemoveAll(static listener => !listener.IsLive);
        _hasGaps = false;
    }

    private sealed class Listener(Component? owner, Action<T> handler)
    {
        public readonly Component? Owner = owner;
        public readonly Action<T> Handler = handler;
        public bool IsRemoved;

        /// <summary>
        /// Without an owner, only removal ends it.
        /// </summary>
        public bool IsLive => !IsRemoved && Owner is not { IsDestroyed: true };
    }
}
