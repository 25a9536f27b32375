using System.Numerics;

namespace Vantor.Engine;

internal enum InputEventKind : byte
{
    Key, KeyRepeat, Character,
    MouseMotion, MousePosition, MouseWheel,
    TouchDown, TouchMove, TouchUp, TouchCancel,
    GamepadButton, GamepadAxis, GamepadRotation, GamepadAcceleration,
    Focus, Background,
}

/// <summary>One thing that a device did. What the numbers mean depends on the kind.</summary>
/// <param name="Device">Finger or gamepad.</param>
internal readonly record struct InputEvent(InputEventKind Kind, int Code = 0, Vector3 Value = default, float Amount = 0, long Device = 0);
