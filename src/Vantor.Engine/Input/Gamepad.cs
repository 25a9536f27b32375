using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Everything on a gamepad that can be pressed, by position rather than by print. Triggers and stick directions
/// count as buttons too: down from half way on.
/// </summary>
public enum GamepadButton
{
    South, East, West, North, Select, Guide, Start, LeftStickPress, RightStickPress, LeftShoulder, RightShoulder,
    DpadUp, DpadDown, DpadLeft, DpadRight,
    LeftTrigger, RightTrigger,
    LeftStickUp, LeftStickDown, LeftStickLeft, LeftStickRight,
    RightStickUp, RightStickDown, RightStickLeft, RightStickRight,
}

/// <summary>Sticks go from -1 to 1 with right and up positive, triggers from 0 to 1.</summary>
public enum GamepadAxis { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger }

/// <summary>One connected gamepad, as it stands in this frame.</summary>
public sealed class Gamepad
{
    private const int ButtonCount = (int)GamepadButton.RightStickRight + 1;
    private const float PressPoint = 0.5f;
    private const float ReleasePoint = 0.4f;

    /// <summary>The dead zone: sticks never come to rest exactly in the middle.</summary>
    private const float RestRadius = 0.15f;

    private readonly Buttons _buttons = new(ButtonCount);
    private readonly float[] _axes = new float[6];
    private readonly GyroBias _bias = new();
    private Vector3 _turned, _turnedUnbiased;
    private float _turnedFor;

    internal Gamepad(long id, string name, bool hasGyroscope)
    {
        Id = id;
        Name = name;
        HasGyroscope = hasGyroscope;
    }

    public string Name { get; }
    public bool IsConnected { get; internal set; } = true;
    public bool HasGyroscope { get; }

    public Vector2 LeftStick => new(_axes[(int)GamepadAxis.LeftX], _axes[(int)GamepadAxis.LeftY]);
    public Vector2 RightStick => new(_axes[(int)GamepadAxis.RightX], _axes[(int)GamepadAxis.RightY]);
    public float LeftTrigger => _axes[(int)GamepadAxis.LeftTrigger];
    public float RightTrigger => _axes[(int)GamepadAxis.RightTrigger];

    public Vector2 Dpad => new(
        Pressed(GamepadButton.DpadRight) - Pressed(GamepadButton.DpadLeft),
        Pressed(GamepadButton.DpadUp) - Pressed(GamepadButton.DpadDown));

    /// <summary>
    /// Turning speed in radians a second about the pad's own axes: x to the right, y up, z toward the player.
    /// Turning left is positive about y, tilting up positive about x.
    /// </summary>
    public Vector3 RotationRate { get; private set; }

    /// <summary>The same without what the sensor reports while the pad lies still.</summary>
    public Vector3 UnbiasedRotationRate { get; private set; }

    /// <summary>What its accelerometer feels along the same axes, in units of gravity; none until it has reported.</summary>
    public Vector3? Acceleration { get; internal set; }

    /// <summary>How the pad has been turned since it was connected, in its own axes.</summary>
    public Quaternion Attitude { get; private set; } = Quaternion.Identity;

    /// <summary>Somebody has a hand on it: a button is down or a stick or trigger moved.</summary>
    public bool IsInUse
    {
        get
        {
            for (var i = 0; i < ButtonCount; i++)
                if (_buttons.IsDown(i)) return true;
            return LeftStick.Length() > RestRadius || RightStick.Length() > RestRadius
                || LeftTrigger > RestRadius || RightTrigger > RestRadius;
        }
    }

    internal long Id { get; }

    public bool IsDown(GamepadButton button) => _buttons.IsDown((int)button);
    public bool WentDown(GamepadButton button) => _buttons.WentDown((int)button);
    public bool WentUp(GamepadButton button) => _buttons.WentUp((int)button);

    internal void BeginFrame(float seconds)
    {
        _buttons.BeginFrame();
        var angle = UnbiasedRotationRate.Length() * seconds;
        if (angle > 0)
            Attitude = Quaternion.Normalize(Attitude * Quaternion.CreateFromAxisAngle(Vector3.Normalize(UnbiasedRotationRate), angle));
    }

    internal void EndInput()
    {
        if (_turnedFor <= 0) return;
        RotationRate = _turned / _turnedFor;
        UnbiasedRotationRate = _turnedUnbiased / _turnedFor;
        _turned = _turnedUnbiased = default;
        _turnedFor = 0;
    }

    internal void Set(GamepadButton button, bool isDown) => _buttons.Set((int)button, isDown);

    internal void Set(GamepadAxis axis, float value)
    {
        _axes[(int)axis] = value;
        switch (axis)
        {
            case GamepadAxis.LeftX:
                SetPair(GamepadButton.LeftStickLeft, GamepadButton.LeftStickRight, value);
                break;
            case GamepadAxis.LeftY:
                SetPair(GamepadButton.LeftStickDown, GamepadButton.LeftStickUp, value);
                break;
            case GamepadAxis.RightX:
                SetPair(GamepadButton.RightStickLeft, GamepadButton.RightStickRight, value);
                break;
            case GamepadAxis.RightY:
                SetPair(GamepadButton.RightStickDown, GamepadButton.RightStickUp, value);
                break;
            case GamepadAxis.LeftTrigger:
                SetByValue(GamepadButton.LeftTrigger, value);
                break;
            case GamepadAxis.RightTrigger:
                SetByValue(GamepadButton.RightTrigger, value);
                break;
        }
    }

    /// <summary>Takes one sample of the gyroscope; a frame shows the mean of its samples.</summary>
    internal void Turn(Vector3 rate, float seconds)
    {
        _turned += rate * seconds;
        _turnedUnbiased += _bias.Remove(rate, seconds) * seconds;
        _turnedFor += seconds;
    }

    internal void Release()
    {
        _buttons.ReleaseAll();
        Array.Clear(_axes);
        RotationRate = UnbiasedRotationRate = default;
    }

    private float Pressed(GamepadButton button) => IsDown(button) ? 1 : 0;

    private void SetPair(GamepadButton negative, GamepadButton positive, float value)
    {
        SetByValue(negative, -value);
        SetByValue(positive, value);
    }

    // A finger resting at the press point must not fire a burst, so a trigger comes up a little later than it goes down.
    private void SetByValue(GamepadButton button, float value) =>
        Set(button, value >= (IsDown(button) ? ReleasePoint : PressPoint));
}
