namespace Vantor.Engine;

/// <summary>Tells when the player points at the widget. A pointer that merely lies there while keys or a gamepad are in use doesn't count.</summary>
public sealed class HoverTrigger : Widget, IPointerTarget
{
    [field: Authored] public Signal Entered { get; } = new();

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        if (e.Kind == PointerEventKind.Enter && !Focus.IsShown) Entered.Raise();
        return false;
    }
}
