namespace Vantor.Targets;

/// <summary>Tells when the pointer presses its widget of the interface and lets go of it.</summary>
public sealed class ClickEventTrigger : Component, IPointerTarget
{
    [field: Authored] public Signal PointerDown { get; } = new();
    [field: Authored] public Signal PointerUp { get; } = new();

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        if (e.Kind is not (PointerEventKind.Press or PointerEventKind.Release)) return false;
        (e.Kind == PointerEventKind.Press ? PointerDown : PointerUp).Raise();
        return true;
    }
}
