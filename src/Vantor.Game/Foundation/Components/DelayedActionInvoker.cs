namespace Vantor.Foundation;

/// <summary>Runs actions after a delay, as long as its object stays on.</summary>
public sealed class DelayedActionInvoker : Component
{
    /// <summary>Raised when the component is disabled and pending actions may be lost.</summary>
    [field: Authored] public Signal EventsCancelled { get; } = new();

    /// <summary>The delay is in scaled seconds; even without one the action runs in a later frame.</summary>
    public void QueueEvent(Action? action, float delay) => this.InvokeDelayed(action, delay);

    protected override void OnDisabled() => EventsCancelled.Raise();
}
