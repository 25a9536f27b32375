/*
 * Subscribes an action to a signal until it has run once without failing, for signals with zero to
 * four arguments. Each overload adds a local function that calls the action and then removes
 * itself. That order matters: an exception skips the removal, which keeps the listener for the
 * next raise.
 */
namespace Vantor.Foundation;

public static partial class Utils
{
    /// <summary>Runs the action at the event's next raise; it stays for another one when it fails.</summary>
    public static void AddOneShotListener(Signal signal, Action action)
    {
        // The signal holds RunOnce and not the action, so a caller can't detach the listener by
        // passing the action to Remove.
        signal.Add(RunOnce);

        void RunOnce()
        {
            action();
            // Names the same local function over the same captured variables, so this delegate
            // equals the one added above.
            signal.Remove(RunOnce);
        }
    }

    public static void AddOneShotListener<T>(Signal<T> signal, Action<T> action)
    {
        signal.Add(RunOnce);

        void RunOnce(T argument)
        {
            action(argument);
            signal.Remove(RunOnce);
        }
    }

    public static void AddOneShotListener<T1, T2>(Signal<T1, T2> signal, Action<T1, T2> action)
    {
        signal.Add(RunOnce);

        void RunOnce(T1 first, T2 second)
        {
            action(first, second);
            signal.Remove(RunOnce);
        }
    }

    public static void AddOneShotListener<T1, T2, T3>(Signal<T1, T2, T3> signal, Action<T1, T2, T3> action)
    {
        signal.Add(RunOnce);

        void RunOnce(T1 first, T2 second, T3 third)
        {
            action(first, second, third);
            signal.Remove(RunOnce);
        }
    }

    public static void AddOneShotListener<T1, T2, T3, T4>(Signal<T1, T2, T3, T4> signal, Action<T1, T2, T3, T4> action)
    {
        signal.Add(RunOnce);

        void RunOnce(T1 first, T2 second, T3 third, T4 fourth)
        {
            action(first, second, third, fourth);
            signal.Remove(RunOnce);
        }
    }
}
