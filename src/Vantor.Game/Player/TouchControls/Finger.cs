/*
 * Gives touches and the mouse one common form, so that code reading fingers needn't tell them
 * apart.
 */
namespace Vantor.Player;

/// <summary>A finger on the touch controls. While they are being arranged, the mouse's left button counts as one.</summary>
internal readonly record struct Finger(int Id, TouchPhase Phase, Vector2 Position, Vector2 Motion, float MotionTime)
{
    private const int MouseId = 1000;

    public Finger(in Touch touch) : this(touch.Id, touch.Phase, touch.Position, touch.Motion, touch.MotionTime)
    {
    }

    /// <summary>
    /// Relies on the order of TouchPhase, in which Ended and Cancelled come last.
    /// </summary>
    public bool IsOver => Phase >= TouchPhase.Ended;

    public static bool TryGetMouse(out Finger finger)
    {
        finger = new Finger(MouseId, FindMousePhase(), Mouse.Position, Mouse.Motion, Time.UnscaledDelta);
        // The frame of the release counts too, or the Ended phase would never be delivered.
        return Mouse.IsDown(MouseButton.Left) || Mouse.WentUp(MouseButton.Left);
    }

    private static TouchPhase FindMousePhase() =>
        Mouse.WentUp(MouseButton.Left) ? TouchPhase.Ended
        : Mouse.WentDown(MouseButton.Left) ? TouchPhase.Began
        : Mouse.Motion != Vector2.Zero ? TouchPhase.Moved
        : TouchPhase.Stationary;
}
