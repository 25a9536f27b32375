namespace Vantor.Engine;

/// <summary>Anything that can be pressed, on whatever device: a key, a mouse button or a gamepad button.</summary>
public readonly record struct Control
{
    private const int FirstGamepadButton = 1000;

    private readonly int _code;

    private Control(int code) => _code = code;

    public bool IsNone => _code == 0;

    internal Key Key => _code < FirstGamepadButton ? (Key)_code : Key.None;

    internal GamepadButton? GamepadButton =>
        _code < FirstGamepadButton ? null : (GamepadButton)(_code - FirstGamepadButton);

    public static implicit operator Control(Key key) => new((int)key);

    public static implicit operator Control(GamepadButton button) => new(FirstGamepadButton + (int)button);
}
