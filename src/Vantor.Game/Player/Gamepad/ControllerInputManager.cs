/*
 * Answers what an action is doing from the states and stick values that the InputReader keeps.
 * Questions about buttons go through FindState; directions go through Trim and, for looking,
 * through FindTurn, which applies curve, gain and flip. Settings write the flips, gains and dead
 * zone through the methods that OnAwake lets follow them. OnLateUpdate then moves the reader's
 * states on, so a press has to be asked for earlier in the same frame.
 */
using Vantor.Game.Runtime.Data;

namespace Vantor.Player;

/// <summary>The gamepad as a source of input: buttons as they are bound, sticks by their dead zone and curve.</summary>
[ExecutionOrder(100)] // ends the frame's presses when everybody has seen them
public sealed class ControllerInputManager : SingletonMono<ControllerInputManager>, IInputs
{
    [Authored] internal InputReader? _inputReader;
    [Authored] internal float _lookModifier = 3; // degrees a frame at 60 frames a second
    [Authored] internal float _moveModifier = 1;
    /// <summary>
    /// Added to the curve's result before the sign is put back, so it is the turn that a deflection
    /// gets where the curve gives 0.
    /// </summary>
    [Authored] internal float _accelerationGraphMin;
    [Authored] internal Curve _accelerationCurve = Curve.Linear((0, 0), (1, 1));
    [Authored] internal BoolGameSetting? _xFlipSetting, _yFlipSetting;
    [Authored] internal FloatGameSetting? _xAccelerationSetting, _yAccelerationSetting;
    [Authored] internal FloatGameSetting? _xAdsAccelerationSetting, _yAdsAccelerationSetting;
    [Authored] internal FloatGameSetting? _stickDeadzoneMinSetting, _stickDeadzoneMaxSetting;
    private Vector2 _accelerationModifier = Vector2.One, _adsAccelerationModifier = Vector2.One;
    /// <summary>
    /// X is the deflection below which an axis counts as zero, Y the one beyond which it grows no
    /// further.
    /// </summary>
    private Vector2 _stickDeadzone = new(0.125f, 0.925f);

    public InputMaster.InputManagerType InputType => InputMaster.InputManagerType.Controller;
    public bool Pause { get; set; }
    public bool IsEditMode { get; set; }
    public bool HasConnectedController => Gamepads.Current is not null;
    public InputReader? InputReader => _inputReader;
    public Curve AccelerationCurve => _accelerationCurve;
    public Vector2 AccelerationModifier { get => _accelerationModifier; set => _accelerationModifier = value; }
    public bool FlipXAxis { get; set; }
    public bool FlipYAxis { get; set; }

    public bool GetAnyInput() => _inputReader is { IsControllerTriggered: true };
    /// <summary>
    /// Canceled is not Idle either, so this is still true in the frame in which the button comes
    /// up.
    /// </summary>
    public bool GetInput(KeyAction action) => FindState(action) != InputButtonState.Idle;
    public bool GetInputPressed(KeyAction action) => FindState(action) == InputButtonState.Triggered;
    /// <summary>
    /// Hold begins with the StateUpdate after the press, so this is false in the frame of the press
    /// itself.
    /// </summary>
    public bool GetInputHold(KeyAction action, bool isStationary) => FindState(action) == InputButtonState.Hold;
    public bool GetInputReleased(KeyAction action) => FindState(action) == InputButtonState.Canceled;

    public Vector2 GetInputDirection(KeyAction action)
    {
        if (!HasConnectedController || _inputReader is null) return default;
        // Move stays a deflection, whereas look is a turn, so only look is scaled by the frame's
        // share.
        return action switch
        {
            KeyAction.move => Trim(_inputReader.MoveValue) * _moveModifier,
            KeyAction.look => FindTurn(_inputReader.LookValue) * TurnRate.FrameShare,
            _ => default,
        };
    }

    protected override bool DontDestroyOnLoadSetting => true;

    public void XFlipped(bool isFlipped) => FlipXAxis = isFlipped;
    public void YFlipped(bool isFlipped) => FlipYAxis = isFlipped;
    public void XAccelerationModified(float gain) => _accelerationModifier.X = gain;
    public void YAccelerationModified(float gain) => _accelerationModifier.Y = gain;
    public void XAdsAccelerationModified(float gain) => _adsAccelerationModifier.X = gain;
    public void YAdsAccelerationModified(float gain) => _adsAccelerationModifier.Y = gain;
    public void StickDeadzoneMinModified(float least) => _stickDeadzone.X = least;
    public void StickDeadzoneMaxModified(float most) => _stickDeadzone.Y = most;

    protected override void OnAwake()
    {
        // Each setting followed here is let go in InternalOnDestroy; one that is added here has to
        // be added there too.
        _xFlipSetting?.Follow(XFlipped);
        _yFlipSetting?.Follow(YFlipped);
        _xAccelerationSetting?.Follow(XAccelerationModified);
        _yAccelerationSetting?.Follow(YAccelerationModified);
        _xAdsAccelerationSetting?.Follow(XAdsAccelerationModified);
        _yAdsAccelerationSetting?.Follow(YAdsAccelerationModified);
        _stickDeadzoneMinSetting?.Follow(StickDeadzoneMinModified);
        _stickDeadzoneMaxSetting?.Follow(StickDeadzoneMaxModified);
    }

    protected override void InternalOnDestroy()
    {
        // The same methods as in OnAwake are named, because a delegate equals another of the same
        // target and method. A setting that outlives this object would otherwise go on calling it.
        _xFlipSetting?.ValueChanged -= XFlipped;
        _yFlipSetting?.ValueChanged -= YFlipped;
        _xAccelerationSetting?.ValueChanged -= XAccelerationModified;
        _yAccelerationSetting?.ValueChanged -= YAccelerationModified;
        _xAdsAccelerationSetting?.ValueChanged -= XAdsAccelerationModified;
        _yAdsAccelerationSetting?.ValueChanged -= YAdsAccelerationModified;
        _stickDeadzoneMinSetting?.ValueChanged -= StickDeadzoneMinModified;
        _stickDeadzoneMaxSetting?.ValueChanged -= StickDeadzoneMaxModified;
    }

    protected override void OnLateUpdate() => _inputReader?.StateUpdate();

    private InputButtonState FindState(KeyAction action)
    {
        // Without a pad every action is idle, even if the reader still keeps a state from before
        // the pad was unplugged.
        if (!HasConnectedController || _inputReader is not { } reader) return InputButtonState.Idle;
        // Move and look also pass their stick to the second FindState, which hides a deflection
        // inside the dead zone. It lets Canceled through, since the stick is back in the middle by
        // then and its release would go unseen.
        return action switch
        {
            KeyAction.reload => reader.ReloadInputButtonState,
            KeyAction.primaryfire => reader.FireInputButtonState,
            KeyAction.jump => reader.JumpInputButtonState,
            KeyAction.crouch => reader.CrouchInputButtonState,
            KeyAction.sprint => reader.SprintInputButtonState,
            KeyAction.nextweapon => reader.NextWeaponInputButtonState,
            KeyAction.aim => reader.AimInputButtonState,
            KeyAction.move => FindState(reader.MoveInputButtonState, reader.MoveValue),
            KeyAction.look => FindState(reader.LookInputButtonState, reader.LookValue),
            KeyAction.options => reader.OptionsInputButtonState,
            _ => InputButtonState.Idle,
        };
    }

    // Sticks never rest quite in the middle; a pad that lies on the desk must not count as the device in use.
    private InputButtonState FindState(InputButtonState state, Vector2 stick) =>
        state != InputButtonState.Canceled && Trim(stick) == Vector2.Zero ? InputButtonState.Idle : state;

    private Vector2 FindTurn(Vector2 stick)
    {
        var gain = PlayerState.ADSActive ? _adsAccelerationModifier : _accelerationModifier;
        var trimmed = Trim(stick);
        // With the default fields and gains, a stick at (0.5, 0) gives 0.5 from the curve and 3 *
        // 0.5 = 1.5 to the right, or -1.5 if X is flipped.
        return _lookModifier * new Vector2(
            FindTurn(trimmed.X, gain.X) * (FlipXAxis ? -1 : 1),
            FindTurn(trimmed.Y, gain.Y) * (FlipYAxis ? -1 : 1));
    }

    // A stick at rest turns nothing, wherever the curve begins.
    private float FindTurn(float deflection, float gain) => deflection == 0 ? 0
        : MathF.CopySign(_accelerationGraphMin + _accelerationCurve.Evaluate(MathF.Abs(deflection)) * gain, deflection);

    /// <summary>
    /// Each axis has its own dead zone: (0.9, 0.1) becomes (0.9, 0), so a slightly slanted push
    /// stays level.
    /// </summary>
    private Vector2 Trim(Vector2 stick) => new(Trim(stick.X), Trim(stick.Y));

    private float Trim(float deflection)
    {
        var amount = MathF.Abs(deflection);
        // The amount is cut off and not rescaled: with 0.125 and 0.925, 0.1 gives 0, 0.5 stays 0.5
        // and -0.97 gives -0.925. MathF.Max is needed because Math.Clamp throws when its maximum
        // is below its minimum, which two separate settings can bring about.
        return amount < _stickDeadzone.X ? 0 : MathF.CopySign(Math.Clamp(amount, _stickDeadzone.X, MathF.Max(_stickDeadzone.X, _stickDeadzone.Y)), deflection);
    }
}
