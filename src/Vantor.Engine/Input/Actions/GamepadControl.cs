using System.Numerics;

namespace Vantor.Engine;

/// <summary>What a binding's path means on a gamepad: a button, a stick, or nothing for paths of other devices.</summary>
internal readonly record struct GamepadControl(string Path, string DisplayText, GamepadButton? Button, GamepadStick Stick = GamepadStick.None)
{
    private const string Device = "<Gamepad>/";

    private static readonly GamepadControl _none = new("", "", null);

    public static IReadOnlyList<GamepadControl> All { get; } =
    [
        OfButton("buttonSouth", "South button", GamepadButton.South),
        OfButton("buttonEast", "East button", GamepadButton.East),
        OfButton("buttonWest", "West button", GamepadButton.West),
        OfButton("buttonNorth", "North button", GamepadButton.North),
        OfButton("select", "Select", GamepadButton.Select),
        OfButton("start", "Start", GamepadButton.Start),
        OfButton("leftStickPress", "Left stick press", GamepadButton.LeftStickPress),
        OfButton("rightStickPress", "Right stick press", GamepadButton.RightStickPress),
        OfButton("leftShoulder", "Left shoulder", GamepadButton.LeftShoulder),
        OfButton("rightShoulder", "Right shoulder", GamepadButton.RightShoulder),
        OfButton("leftTrigger", "Left trigger", GamepadButton.LeftTrigger),
        OfButton("rightTrigger", "Right trigger", GamepadButton.RightTrigger),
        OfButton("dpad/up", "D-pad up", GamepadButton.DpadUp),
        OfButton("dpad/down", "D-pad down", GamepadButton.DpadDown),
        OfButton("dpad/left", "D-pad left", GamepadButton.DpadLeft),
        OfButton("dpad/right", "D-pad right", GamepadButton.DpadRight),
        OfButton("leftStick/up", "Left stick up", GamepadButton.LeftStickUp),
        OfButton("leftStick/down", "Left stick down", GamepadButton.LeftStickDown),
        OfButton("leftStick/left", "Left stick left", GamepadButton.LeftStickLeft),
        OfButton("leftStick/right", "Left stick right", GamepadButton.LeftStickRight),
        OfButton("rightStick/up", "Right stick up", GamepadButton.RightStickUp),
        OfButton("rightStick/down", "Right stick down", GamepadButton.RightStickDown),
        OfButton("rightStick/left", "Right stick left", GamepadButton.RightStickLeft),
        OfButton("rightStick/right", "Right stick right", GamepadButton.RightStickRight),
        OfStick("leftStick", "Left stick", GamepadStick.Left),
        OfStick("rightStick", "Right stick", GamepadStick.Right),
        OfStick("dpad", "D-pad", GamepadStick.Dpad),
    ];

    public static GamepadControl Find(string path)
    {
        foreach (var control in All)
            if (control.Path == path) return control;
        return _none;
    }

    public bool IsDown(Gamepad? gamepad) => gamepad is not null && Button is { } button && gamepad.IsDown(button);

    public Vector2 Read(Gamepad? gamepad) => gamepad is null ? default : Stick switch
    {
        GamepadStick.Left => gamepad.LeftStick,
        GamepadStick.Right => gamepad.RightStick,
        GamepadStick.Dpad => gamepad.Dpad,
        _ => default,
    };

    private static GamepadControl OfButton(string path, string text, GamepadButton button) => new(Device + path, text, button);

    private static GamepadControl OfStick(string path, string text, GamepadStick stick) => new(Device + path, text, null, stick);
}

internal enum GamepadStick { None, Left, Right, Dpad }
