namespace Vantor.UI;

/// <summary>Moves a slider by stick and arrow keys, which then don't move the focus.</summary>
public abstract class SliderStepper : Component, IFocusTarget
{
    private const float LeastStep = 0.01f;

    /// <summary>Seconds from one end to the other, unless that would be less than the least step.</summary>
    [Authored] internal int _speed = 10;

    [Authored] internal bool _isHorizontal = true;
    private protected float _stepSize;

    /// <summary>Runs on beyond the slider's ends.</summary>
    private protected float _tempVal;

    private protected bool _wasSelected;

    public bool Selected { get; set; }

    public float GetDirectionInput()
    {
        var (stick, keys) = (MenuStick.Deflection, Focus.HeldDirection);
        var axis = _isHorizontal ? 0 : 1;
        return stick[axis] != 0 ? stick[axis] : keys[axis];
    }

    // A cancel leaves the slider, and must not leave the page too.
    bool IFocusTarget.OnFocus(in FocusEvent e) => Selected && (e.Kind == FocusEventKind.Cancel
        || (e.Kind == FocusEventKind.Move && e.Direction is MoveDirection.Left or MoveDirection.Right == _isHorizontal));

    private protected static bool IsLeft(Slider slider) => Focus.SubmitWentDown || Focus.CancelWentDown || Focus.Selected != slider.Object;

    /// <summary>Moves the running value by this frame's input; false without any.</summary>
    private protected bool Step()
    {
        var direction = GetDirectionInput();
        if (direction == 0) return false;
        var step = MathF.Abs(MathUtility.Round(direction * _stepSize / MenuStick.UsualFrameRate, 2));
        _tempVal += MathF.Sign(direction) * MathF.Max(LeastStep, step) * MenuStick.FrameShare;
        return true;
    }
}

/// <summary>The left stick as the controls of a page read it.</summary>
internal static class MenuStick
{
    /// <summary>Steps are given for a frame at this rate.</summary>
    public const float UsualFrameRate = 60;

    private const float DeadZone = 0.2f;

    /// <summary>In real time, for pages are used while the game stands still.</summary>
    public static float FrameShare => Time.UnscaledDelta * UsualFrameRate;

    public static Vector2 Deflection => Gamepads.Current is { LeftStick: var stick } ? new(Live(stick.X), Live(stick.Y)) : default;

    private static float Live(float axis) => MathF.Abs(axis) > DeadZone ? axis : 0;
}
