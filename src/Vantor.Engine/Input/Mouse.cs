using System.Numerics;

namespace Vantor.Engine;

/// <summary>The mouse as it stands in this frame.</summary>
public static class Mouse
{
    /// <summary>
    /// Counts moved, right and up. In a frame in which a fire press falls, only what came before it: a shot uses the
    /// aim of its moment.
    /// </summary>
    public static Vector2 Motion => Run.Current.Input.Motion;

    /// <summary>Counts moved after the frame's fire press; the camera adds them when the shot is done.</summary>
    public static Vector2 LateMotion => Run.Current.Input.LateMotion;

    /// <summary>Pixels from the bottom left of the drawing area.</summary>
    public static Vector2 Position => Run.Current.Input.Position;

    /// <summary>Notches turned, right and away from the hand.</summary>
    public static Vector2 Wheel => Run.Current.Input.Wheel;

    public static bool IsDown(MouseButton button) => Keyboard.IsDown(Key.Mouse0 + (int)button);
    public static bool WentDown(MouseButton button) => Keyboard.WentDown(Key.Mouse0 + (int)button);
    public static bool WentUp(MouseButton button) => Keyboard.WentUp(Key.Mouse0 + (int)button);
}

/// <summary>Whether the pointer is there to be seen or gives its motion to the game.</summary>
public static class Pointer
{
    public static bool IsCaptured => Run.Current.Input.IsPointerCaptured;

    /// <summary>
    /// Asks for the pointer or lets it go. While the window has no focus the pointer stays free; it is taken when the
    /// player returns, and the click that brings them back does nothing else.
    /// </summary>
    public static void Capture(bool isWanted) => Run.Current.Input.CapturePointer(isWanted);

    /// <summary>If the click that led here was the first of a double click, the captured pointer does not pass on the second.</summary>
    public static void IgnoreSecondClick() => Run.Current.Input.IgnoreSecondClick();
}
