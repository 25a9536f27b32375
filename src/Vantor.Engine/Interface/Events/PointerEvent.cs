using System.Numerics;

namespace Vantor.Engine;

public enum PointerEventKind
{
    /// <summary>The pointer came onto the widget or something in it.</summary>
    Enter,
    Exit,
    Press,
    /// <summary>The button or finger that pressed the widget came up, wherever it is by then.</summary>
    Release,
    /// <summary>Pressed and released on the same widget, with no drag between.</summary>
    Click,
    /// <summary>Moved while held.</summary>
    Drag,
    /// <summary>The wheel turned.</summary>
    Scroll,
}

/// <summary>What the mouse or a finger did to a widget of the interface.</summary>
/// <param name="Finger">The touch's number, or -1 for the mouse.</param>
/// <param name="Position">Pixels from the bottom left of the drawing area.</param>
/// <param name="Movement">Pixels moved, or notches of the wheel.</param>
public readonly record struct PointerEvent(PointerEventKind Kind, int Finger, Vector2 Position, Vector2 Movement)
{
    public bool IsTouch => Finger >= 0;
}

/// <summary>A component that wants to know what the pointer does on its object.</summary>
public interface IPointerTarget
{
    /// <summary>Answers whether the event is dealt with; if not, the object above hears it next. Enter and exit reach all.</summary>
    bool OnPointer(in PointerEvent e);
}
