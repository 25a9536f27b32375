using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// An event that calls its handlers in the order in which they were added. Content binds
/// handlers to named targets, which copies of the object redirect; code adds and removes its own.
/// </summary>
public abstract class SignalBase : ICopiedWithObject
{
    private Handler[] _handlers = [];
    private int _count;
    private int _raising;

    public int HandlerCount => _count;

    /// <summary>Removes what code has added; the content's bindings stay.</summary>
    public void RemoveAll()
    {
        for (var i = _count - 1; i >= 0; i--)
            if (_handlers[i].Target is null) RemoveAt(i);
    }

    object ICopiedWithObject.CopyWithObject(Copier copier)
    {
        var copy = (SignalBase)Activator.CreateInstance(GetType())!;
        for (var i = 0; i < _count; i++)
            if (_handlers[i] is { Target: { } target } binding)
                copy.Append(binding.Rebind!(copier.CopyValue(target)!));
        return copy;
    }

    internal void CheckBindings(string place)
    {
        for (var i = 0; i < _count; i++)
        {
            var handler = _handlers[i];
            if (handler.Target is null)
                throw new InvalidOperationException($"{place} has a handler without a target; bind it with one.");
            if (FindCaptured(handler.Bound!.Target) is { } captured)
                throw new InvalidOperationException($"{place} captures \"{captured}\", which copies could not redirect; pass it as the target.");
        }
    }

    /// <summary>The name of a scene thing among the variables that a lambda took along.</summary>
    private static string? FindCaptured(object? closure)
    {
        if (closure is null) return null;
        foreach (var field in closure.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            var value = field.GetValue(closure);
            if (value is SceneObject or Component or Transform) return field.Name;
            // The variables of the blocks around its own are kept one closure further.
            if (field.Name.StartsWith("CS$", StringComparison.Ordinal) && FindCaptured(value) is { } outer) return outer;
        }
        return null;
    }

    private protected void AddHandler(Delegate call, bool once = false) => Append(new Handler(call) { Once = once });

    private protected void AddBinding(object target, Delegate bound, Func<object, Delegate> connect)
    {
        Append(Connect(target));

        Handler Connect(object to) => new(connect(to)) { Target = to, Bound = bound, Rebind = Connect };
    }

    private protected void RemoveHandler(Delegate call)
    {
        for (var i = 0; i < _count; i++)
        {
            if (_handlers[i].Target is not null || !_handlers[i].Call.Equals(call)) continue;
            RemoveAt(i);
            return;
        }
    }

    private protected Raising Begin()
    {
        _raising++;
        return new Raising(this);
    }

    private protected void Report(Delegate call, Exception error) =>
        Log.Error(call.Target?.ToString() ?? call.Method.Name, error);

    private void Append(Handler handler)
    {
        // A raise under way walks the array up to the count it found, so adding behind that is safe.
        if (_count == _handlers.Length) Array.Resize(ref _handlers, Math.Max(2, _count * 2));
        _handlers[_count++] = handler;
    }

    private void RemoveAt(int index)
    {
        _handlers[index].IsRemoved = true;
        if (_raising > 0) _handlers = (Handler[])_handlers.Clone();
        Array.Copy(_handlers, index + 1, _handlers, index, _count - index - 1);
        _handlers[--_count] = null!;
    }

    private sealed class Handler(Delegate call)
    {
        public readonly Delegate Call = call;
        public object? Target;
        public Delegate? Bound;
        public Func<object, Handler>? Rebind;
        public bool Once;
        public bool IsRemoved;
    }

    /// <summary>Walks the handlers as they stood when the raise began, less those removed meanwhile.</summary>
    private protected struct Raising
    {
        private readonly SignalBase _signal;
        private readonly Handler[] _handlers;
        private readonly int _end;
        private int _next;

        internal Raising(SignalBase signal)
        {
            _signal = signal;
            _handlers = signal._handlers;
            _end = signal._count;
            Current = null!;
        }

        public Delegate Current { get; private set; }

        public bool MoveNext()
        {
            while (_next < _end)
            {
                var handler = _handlers[_next++];
                if (handler.IsRemoved || handler.Target is Component { IsDestroyed: true } or SceneObject { IsDestroyed: true })
                    continue;
                if (handler.Once) _signal.RemoveAt(Array.IndexOf(_signal._handlers, handler));
                Current = handler.Call;
                return true;
            }
            _signal._raising--;
            return false;
        }
    }
}
