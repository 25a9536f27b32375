/*
 * Passes the trigger callbacks through one layer filter and raises the matching signal. The
 * signals carry no collider, so a listener learns that something came, not what.
 */
namespace Vantor.Targets;

/// <summary>Tells when something on chosen layers enters, stays in or leaves its volume.</summary>
public sealed class Trigger : Component
{
    [Authored] internal int _triggerMask;

    [field: Authored] public Signal Entered { get; } = new();
    [field: Authored] public Signal Stayed { get; } = new();
    [field: Authored] public Signal Left { get; } = new();

    protected override void OnTriggerEnter(Collider other) => Tell(Entered, other);

    protected override void OnTriggerStay(Collider other) => Tell(Stayed, other);

    protected override void OnTriggerExit(Collider other) => Tell(Left, other);

    private void Tell(Signal happened, Collider other)
    {
        // The layer is that of the collider's own object, not of a parent.
        if (Layers.Contains(_triggerMask, other.Object.Layer)) happened.Raise();
    }
}
