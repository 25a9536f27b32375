/*
 * Gives the untyped handler list of SignalBase a typed face, for events with none to four
 * arguments. Adding, removing and binding hand delegates to the base; Raise walks them through
 * Begin and casts each back to the signal's own Action type. Whatever is stored must therefore
 * have that type, which is why bindings are wrapped in a lambda of it. The classes differ only in
 * their arguments, so a change to one usually belongs in all.
 */
namespace Vantor.Engine;

/// <inheritdoc/>
public sealed class Signal : SignalBase
{
    /// <summary>
    /// Duplicates are kept: a handler added twice is called twice and needs two removals.
    /// </summary>
    public void Add(Action handler) => AddHandler(handler);

    /// <summary>
    /// It is taken off the list just before its call, so raising the signal again from inside the
    /// handler doesn't repeat it.
    /// </summary>
    public void AddOnce(Action handler) => AddHandler(handler, once: true);

    /// <summary>
    /// Takes off the first equal handler that code has added; bindings are passed over, and an
    /// unknown handler changes nothing.
    /// </summary>
    public void Remove(Action handler) => RemoveHandler(handler);

    /// <summary>
    /// The base keeps the connecting lambda and runs it again with the copied target when the
    /// object is copied. The bare call goes along so that CheckBindings can inspect what it
    /// captured.
    /// </summary>
    public void Bind<TTarget>(TTarget target, Action<TTarget> call) where TTarget : class =>
        AddBinding(target, call, to => () => call((TTarget)to));

    public void Raise()
    {
        // Must run until MoveNext returns false, which ends the raise that Begin counted. Leaving
        // early would keep the count up, and each later removal would clone the array.
        for (var handlers = Begin(); handlers.MoveNext();)
            try
            {
                ((Action)handlers.Current)();
            }
            catch (Exception error)
            {
                // Caught inside the loop, so one failing handler neither silences the rest nor
                // cuts the walk short.
                Report(handlers.Current, error);
            }
    }
}

/// <inheritdoc/>
public sealed class Signal<T> : SignalBase
{
    public void Add(Action<T> handler) => AddHandler(handler);

    public void AddOnce(Action<T> handler) => AddHandler(handler, once: true);

    public void Remove(Action<T> handler) => RemoveHandler(handler);

    public void Bind<TTarget>(TTarget target, Action<TTarget, T> call) where TTarget : class =>
        AddBinding(target, call, to => (Action<T>)(argument => call((TTarget)to, argument)));

    /// <summary>
    /// For calls that need no argument: the wrapper takes it, as Raise expects, and drops it.
    /// </summary>
    public void Bind<TTarget>(TTarget target, Action<TTarget> call) where TTarget : class =>
        AddBinding(target, call, to => (Action<T>)(_ => call((TTarget)to)));

    public void Raise(T argument)
    {
        for (var handlers = Begin(); handlers.MoveNext();)
            try
            {
                ((Action<T>)handlers.Current)(argument);
            }
            catch (Exception error)
            {
                Report(handlers.Current, error);
            }
    }
}

/// <inheritdoc/>
public sealed class Signal<T1, T2> : SignalBase
{
    public void Add(Action<T1, T2> handler) => AddHandler(handler);

    public void AddOnce(Action<T1, T2> handler) => AddHandler(handler, once: true);

    public void Remove(Action<T1, T2> handler) => RemoveHandler(handler);

    public void Bind<TTarget>(TTarget target, Action<TTarget, T1, T2> call) where TTarget : class =>
        AddBinding(target, call, to => (Action<T1, T2>)((first, second) => call((TTarget)to, first, second)));

    public void Bind<TTarget>(TTarget target, Action<TTarget> call) where TTarget : class =>
        AddBinding(target, call, to => (Action<T1, T2>)((_, _) => call((TTarget)to)));

    public void Raise(T1 first, T2 second)
    {
        // Handlers added during the walk wait for the next raise; those removed before their turn
        // are skipped.
        for (var handlers = Begin(); handlers.MoveNext();)
            try
            {
                ((Action<T1, T2>)handlers.Current)(first, second);
            }
            catch (Exception error)
            {
                Report(handlers.Current, error);
            }
    }
}

/// <inheritdoc/>
public sealed class Signal<T1, T2, T3> : SignalBase
{
    public void Add(Action<T1, T2, T3> handler) => AddHandler(handler);

    public void AddOnce(Action<T1, T2, T3> handler) => AddHandler(handler, once: true);

    public void Remove(Action<T1, T2, T3> handler) => RemoveHandler(handler);

    public void Bind<TTarget>(TTarget target, Action<TTarget, T1, T2, T3> call) where TTarget : class =>
        AddBinding(target, call, to => (Action<T1, T2, T3>)((first, second, third) => call((TTarget)to, first, second, third)));

    /// <summary>
    /// The lambda discards all three arguments, yet keeps the delegate type to which Raise casts.
    /// </summary>
    public void Bind<TTarget>(TTarget target, Action<TTarget> call) where TTarget : class =>
        AddBinding(target, call, to => (Action<T1, T2, T3>)((_, _, _) => call((TTarget)to)));

    public void Raise(T1 first, T2 second, T3 third)
    {
        for (var handlers = Begin(); handlers.MoveNext();)
            try
            {
                ((Action<T1, T2, T3>)handlers.Current)(first, second, third);
            }
            catch (Exception error)
            {
                Report(handlers.Current, error);
            }
    }
}

/// <inheritdoc/>
public sealed class Signal<T1, T2, T3, T4> : SignalBase
{
    public void Add(Action<T1, T2, T3, T4> handler) => AddHandler(handler);

    public void AddOnce(Action<T1, T2, T3, T4> handler) => AddHandler(handler, once: true);

    public void Remove(Action<T1, T2, T3, T4> handler) => RemoveHandler(handler);

    /// <summary>
    /// The target reaches the lambda as a plain object, so a copy's replacement must again be a
    /// TTarget for the cast to succeed.
    /// </summary>
    public void Bind<TTarget>(TTarget target, Action<TTarget, T1, T2, T3, T4> call) where TTarget : class =>
        AddBinding(target, call, to => (Action<T1, T2, T3, T4>)((first, second, third, fourth) => call((TTarget)to, first, second, third, fourth)));

    public void Bind<TTarget>(TTarget target, Action<TTarget> call) where TTarget : class =>
        AddBinding(target, call, to => (Action<T1, T2, T3, T4>)((_, _, _, _) => call((TTarget)to)));

    public void Raise(T1 first, T2 second, T3 third, T4 fourth)
    {
        for (var handlers = Begin(); handlers.MoveNext();)
            try
            {
                ((Action<T1, T2, T3, T4>)handlers.Current)(first, second, third, fourth);
            }
            catch (Exception error)
            {
                Report(handlers.Current, error);
            }
    }
}
