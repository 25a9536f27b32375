namespace Vantor.Engine;

/// <summary>The connected gamepads.</summary>
public static class Gamepads
{
    /// <summary>The pad that was used last, or none.</summary>
    public static Gamepad? Current => Run.Current.Input.CurrentGamepad;
}
