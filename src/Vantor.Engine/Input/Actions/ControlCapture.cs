namespace Vantor.Engine;

/// <summary>
/// Rebinding: waits for the gamepad control that the player wants an action to be bound to, and binds it. Meanwhile the pad works
/// no menu.
/// </summary>
public sealed class ControlCapture
{
    /// <summary>A thumb on its way to one control brushes others; the one moved furthest is meant.</summary>
    private const float Patience = 0.1f;

    private readonly InputAction _action;
    private readonly Action _completed;
    private readonly Action _canceled;
    private readonly bool[] _wasPressed = new bool[GamepadControl.All.Count];
    private GamepadControl? _best;
    private float _bestStrength;
    private float _waited;

    private ControlCapture(InputAction action, Action completed, Action canceled)
    {
        _action = action;
        _completed = completed;
        _canceled = canceled;
    }

    /// <summary>
    /// Ends with one of the two calls: bound, or given up with the start or select button, with Escape, or for another one.
    /// </summary>
    public static ControlCapture Begin(InputAction action, Action completed, Action canceled)
    {
        Run.Current.Input.Capture?.GiveUp();
        var capture = new ControlCapture(action, completed, canceled);
        Run.Current.Input.Capture = capture;
        Focus.IsSuspended = true;
        return capture;
    }

    /// <summary>Gives up without telling anybody.</summary>
    public void Stop()
    {
        if (Run.Current.Input.Capture != this) return;
        Run.Current.Input.Capture = null;
        Focus.IsSuspended = false;
    }

    internal void Update(Gamepad? gamepad, float seconds)
    {
        // The release, for the press would also leave the page.
        var isGivenUp = Keyboard.WentUp(Key.Escape) || gamepad?.WentDown(GamepadButton.Start) == true || gamepad?.WentDown(GamepadButton.Select) == true;
        if (isGivenUp) GiveUp();
        if (isGivenUp || gamepad is null) return;
        for (var i = 0; i < _wasPressed.Length; i++) Consider(GamepadControl.All[i], ref _wasPressed[i], gamepad);
        if (_best is not { } best) return;
        _waited += seconds;
        if (_waited < Patience) return;
        Stop();
        _action.Override(best.Path);
        _completed();
    }

    private void GiveUp()
    {
        Stop();
        _canceled();
    }

    private void Consider(GamepadControl control, ref bool wasPressed, Gamepad gamepad)
    {
        if (control.Button is null == (_action.Kind == ActionKind.Button)) return;
        wasPressed |= WentDown(control, gamepad);
        if (!wasPressed) return;
        // A tap may be over before its frame is.
        var strength = MathF.Max(Strength(control, gamepad), 0.5f);
        if (strength <= _bestStrength) return;
        (_best, _bestStrength) = (control, strength);
    }

    private static bool WentDown(in GamepadControl control, Gamepad gamepad) => control.Stick switch
    {
        GamepadStick.Left => WentAnywhere(gamepad, GamepadButton.LeftStickUp),
        GamepadStick.Right => WentAnywhere(gamepad, GamepadButton.RightStickUp),
        GamepadStick.Dpad => WentAnywhere(gamepad, GamepadButton.DpadUp),
        _ => gamepad.WentDown(control.Button!.Value),
    };

    private static bool WentAnywhere(Gamepad gamepad, GamepadButton firstOfFour)
    {
        for (var direction = 0; direction < 4; direction++)
            if (gamepad.WentDown(firstOfFour + direction)) return true;
        return false;
    }

    private static float Strength(in GamepadControl control, Gamepad gamepad) => control.Button switch
    {
        null => control.Read(gamepad).Length(),
        GamepadButton.LeftTrigger => gamepad.LeftTrigger,
        GamepadButton.RightTrigger => gamepad.RightTrigger,
        GamepadButton.LeftStickUp or GamepadButton.LeftStickDown => MathF.Abs(gamepad.LeftStick.Y),
        GamepadButton.LeftStickLeft or GamepadButton.LeftStickRight => MathF.Abs(gamepad.LeftStick.X),
        GamepadButton.RightStickUp or GamepadButton.RightStickDown => MathF.Abs(gamepad.RightStick.Y),
        GamepadButton.RightStickLeft or GamepadButton.RightStickRight => MathF.Abs(gamepad.RightStick.X),
        _ => 1,
    };
}
