using System.Numerics;

namespace Vantor.Engine;

/// <summary>What a binding's path means on keyboard, mouse and touch screen, and what submits and cancels on any device.</summary>
internal static class DeviceControl
{
    private const string Keyboard = "<Keyboard>/";

    public static Control[] ButtonsOf(string path) => path switch
    {
        "*/{Submit}" => FocusInput.SubmitControls,
        "*/{Cancel}" => FocusInput.CancelControls,
        "<Mouse>/leftButton" => [Key.Mouse0],
        "<Mouse>/rightButton" => [Key.Mouse1],
        "<Mouse>/middleButton" => [Key.Mouse2],
        _ when path.StartsWith(Keyboard, StringComparison.Ordinal) && Enum.TryParse<Key>(path[Keyboard.Length..], ignoreCase: true, out var key) => [key],
        _ => [],
    };

    public static PointerReport PointerOf(string path) => path switch
    {
        "<Mouse>/scroll" => PointerReport.Wheel,
        "<Mouse>/position" => PointerReport.MousePosition,
        "<Touchscreen>/touch*/position" => PointerReport.TouchPosition,
        "<Touchscreen>/touch*/press" => PointerReport.TouchPress,
        _ => PointerReport.None,
    };

    public static bool IsTouched()
    {
        foreach (ref readonly var touch in Touches.All)
            if (!touch.IsOver) return true;
        return false;
    }

    /// <summary>Where the pointer is or how far the wheel turned; none while another device points.</summary>
    public static Vector2? Read(PointerReport report) => report switch
    {
        PointerReport.Wheel => Mouse.Wheel,
        PointerReport.MousePosition when !Touches.AreUsedLast => Mouse.Position,
        PointerReport.TouchPosition when Touches.Count > 0 => Touches.All[0].Position,
        _ => null,
    };
}

internal enum PointerReport { None, Wheel, MousePosition, TouchPosition, TouchPress }
