namespace Vantor.Foundation;

/// <summary>
/// Runs an action a moment later on a component. It never runs when the component's object is switched
/// off or destroyed first. The forms without a component are for use inside other steps.
/// </summary>
public static class BehaviourExtensions
{
    public static Step InvokeDelayed(this Component component, Action? action, float seconds, bool realtime = false) =>
        component.StartStep(InvokeAfterSeconds(action, seconds, realtime));

    public static Step InvokeNextFrame(this Component component, Action? action) => component.StartStep(InvokeNextFrame(action));

    public static Step InvokeEndOfFrame(this Component component, Action? action) => component.StartStep(InvokeEndOfFrame(action));

    public static IEnumerator<Wait> InvokeAfterSeconds(Action? action, float seconds, bool realtime = false)
    {
        yield return realtime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
        action?.Invoke();
    }

    public static IEnumerator<Wait> InvokeNextFrame(Action? action)
    {
        yield return Wait.Frame;
        action?.Invoke();
    }

    public static IEnumerator<Wait> InvokeEndOfFrame(Action? action)
    {
        yield return Wait.EndOfFrame;
        action?.Invoke();
    }
}
