using System.Numerics;

namespace Vantor.Engine;

/// <summary>What a binding's path means on keyboard, mouse and touch screen, and what submits and cancels on any device.</summary>
internal static class DeviceControl
{
    public const string Wheel = "<Mouse>/scroll";

    private const string MousePosition = "<Mouse>/position", TouchPosition = "<Touchscreen>/touch*/position", TouchPress = "<Touchscreen>/touch*/press";

    public static Control[] ButtonsOf(string path) => path switch
    {
        "*/{Submit}" => FocusInput.SubmitControls,
        "*/{Cancel}" => FocusInput.CancelControls,
        "<Keyboard>/w" => [Key.W],
        "<Keyboard>/a" => [Key.A],
        "<Keyboard>/s" => [Key.S],
        "<Keyboard>/d" => [Key.D],
        "<Keyboard>/upArrow" => [Key.UpArrow],
        "<Keyboard>/leftArrow" => [Key.LeftArrow],
        "<Keyboard>/downArrow" => [Key.DownArrow],
        "<Keyboard>/rightArrow" => [Key.RightArrow],
        "<Mouse>/leftButton" => [Key.Mouse0],
        "<Mouse>/rightButton" => [Key.Mouse1],
        "<Mouse>/middleButton" => [Key.Mouse2],
        _ => [],
    };

    public static bool IsTouched(string path)
    {
        if (path != TouchPress) return false;
        foreach (ref readonly var touch in Touches.All)
            if (!touch.IsOver) return true;
        return false;
    }

    public static bool IsPosition(string path) => path is MousePosition or TouchPosition;

    /// <summary>Where the pointer is or how far the wheel turned; none while another device points.</summary>
    public static Vector2? Read(string path) => path switch
    {
        Wheel => Mouse.Wheel,
        MousePosition when !Touches.AreUsedLast => Mouse.Position,
        TouchPosition when Touches.Count > 0 => Touches.All[0].Position,
        _ => null,
    };
}
