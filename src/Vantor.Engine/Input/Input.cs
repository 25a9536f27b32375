using System.Numerics;
using System.Text;

namespace Vantor.Engine;

/// <summary>
/// The device layer of a run. Real devices, virtual ones and scripts report here what happened, in order; each frame
/// makes one snapshot of it, which <see cref="Keyboard"/>, <see cref="Mouse"/>, <see cref="Touches"/> and
/// <see cref="Gamepads"/> show unchanged until the next.
/// </summary>
public sealed class Input : Module
{
    private const int KeyCount = (int)Key.Mouse6 + 1;

    /// <summary>Seconds from one press to the next.</summary>
    internal const double DoubleClickTime = 0.4;

    private readonly List<InputEvent> _events = [];
    private readonly List<KeyStroke> _strokes = [];
    private readonly List<Gamepad> _gamepads = [];
    private readonly List<Control> _triggers = [Key.Mouse0, GamepadButton.RightTrigger];
    private bool _isTriggerPulled;
    private double _lastFreeClick = double.NegativeInfinity;
    private double _ignoresClickUntil = double.NegativeInfinity;

    /// <summary>
    /// The controls that fire. When one goes down, the frame hooks see the mouse motion up to that moment in
    /// <see cref="Mouse.Motion"/>, and what came after it stands in <see cref="Mouse.LateMotion"/>.
    /// </summary>
    public IReadOnlyList<Control> Triggers => _triggers;

    /// <summary>The window has the keyboard; always so without a window.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>What the layout in use prints on the keys that have a letter or a sign.</summary>
    internal Dictionary<Key, string> KeyPrints { get; set; } = [];

    internal Buttons Keys { get; } = new(KeyCount);
    internal Fingers Fingers { get; } = new();
    internal ReadOnlySpan<KeyStroke> Strokes => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_strokes);
    internal Gamepad? CurrentGamepad { get; private set; }
    internal Vector2 Motion { get; private set; }
    internal Vector2 LateMotion { get; private set; }
    internal Vector2 Position { get; private set; }
    internal Vector2 Wheel { get; private set; }
    internal bool WantsPointer { get; private set; }
    internal bool WantsText { get; set; }

    /// <summary>Developers type codes without a text field.</summary>
    internal bool WantsCharacters => WantsText || Run.Options.IsDeveloper;

    internal OwnClipboard Clipboard { get; set; } = new();

    /// <summary>The player's last deed was a touch.</summary>
    internal bool IsTouchLatest { get; private set; }

    /// <summary>The action maps that are switched on.</summary>
    internal List<ActionMap> ActionMaps { get; } = [];

    /// <summary>What waits for a control to be bound, if anything does.</summary>
    internal ControlCapture? Capture { get; set; }

    /// <summary>The pointer is hidden and its motion endless.</summary>
    internal bool IsPointerCaptured { get; private set; }

    public void SetTriggers(params ReadOnlySpan<Control> controls)
    {
        _triggers.Clear();
        foreach (var control in controls)
            if (!control.IsNone) _triggers.Add(control);
    }

    public void SetKey(Key key, bool isDown) => _events.Add(new(InputEventKind.Key, (int)key, Amount: isDown ? 1 : 0));

    /// <summary>A held key repeats itself, for text fields and menus.</summary>
    public void RepeatKey(Key key) => _events.Add(new(InputEventKind.KeyRepeat, (int)key));

    public void Type(Rune character) => _events.Add(new(InputEventKind.Character, character.Value));

    /// <summary>The mouse moved by so many counts, right and up.</summary>
    public void MoveMouse(Vector2 counts) => _events.Add(new(InputEventKind.MouseMotion, Value: new(counts, 0)));

    /// <summary>The free pointer stands here, in pixels from the bottom left.</summary>
    public void PlaceMouse(Vector2 position) => _events.Add(new(InputEventKind.MousePosition, Value: new(position, 0)));

    public void SetMouseButton(MouseButton button, bool isDown) => SetKey(Key.Mouse0 + (int)button, isDown);

    public void TurnWheel(Vector2 notches) => _events.Add(new(InputEventKind.MouseWheel, Value: new(notches, 0)));

    /// <summary>A finger landed, moved or left; its number must be its own while it is on the screen.</summary>
    public void Touch(long finger, TouchPhase phase, Vector2 position)
    {
        var kind = phase switch
        {
            TouchPhase.Began => InputEventKind.TouchDown,
            TouchPhase.Ended => InputEventKind.TouchUp,
            TouchPhase.Cancelled => InputEventKind.TouchCancel,
            _ => InputEventKind.TouchMove,
        };
        _events.Add(new(kind, Value: new(position, 0), Device: finger));
    }

    public Gamepad ConnectGamepad(long id, string name, bool hasGyroscope)
    {
        DisconnectGamepad(id);
        var gamepad = new Gamepad(id, name, hasGyroscope);
        _gamepads.Add(gamepad);
        CurrentGamepad ??= gamepad;
        return gamepad;
    }

    public void DisconnectGamepad(long id)
    {
        if (FindGamepad(id) is not { } gamepad) return;
        gamepad.IsConnected = false;
        _gamepads.Remove(gamepad);
        if (CurrentGamepad == gamepad) CurrentGamepad = _gamepads.Count > 0 ? _gamepads[0] : null;
    }

    public void SetGamepadButton(long id, GamepadButton button, bool isDown) =>
        _events.Add(new(InputEventKind.GamepadButton, (int)button, Amount: isDown ? 1 : 0, Device: id));

    public void SetGamepadAxis(long id, GamepadAxis axis, float value) =>
        _events.Add(new(InputEventKind.GamepadAxis, (int)axis, Amount: value, Device: id));

    /// <summary>Presses or releases whatever control is meant; gamepad buttons on the pad named.</summary>
    public void Set(Control control, bool isDown, long gamepad)
    {
        if (control.GamepadButton is { } button) SetGamepadButton(gamepad, button, isDown);
        else SetKey(control.Key, isDown);
    }

    /// <summary>One sample of the gyroscope: radians a second about the pad's axes, and how long they held.</summary>
    public void TurnGamepad(long id, Vector3 rate, float seconds) =>
        _events.Add(new(InputEventKind.GamepadRotation, Value: rate, Amount: seconds, Device: id));

    /// <summary>One sample of the accelerometer, in units of gravity.</summary>
    public void AccelerateGamepad(long id, Vector3 acceleration) => _events.Add(new(InputEventKind.GamepadAcceleration, Value: acceleration, Device: id));

    /// <summary>The window got or lost the keyboard. Losing it lets go of everything and frees the pointer.</summary>
    public void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus) return;
        HasFocus = hasFocus;
        _events.Add(new(InputEventKind.Focus, Amount: hasFocus ? 1 : 0));
        UpdateCapture();
    }

    /// <summary>The window was minimised or the machine went to sleep, or came back.</summary>
    public void SetBackground(bool isInBackground) =>
        _events.Add(new(InputEventKind.Background, Amount: isInBackground ? 1 : 0));

    internal bool HasGamepad(long id) => FindGamepad(id) is not null;

    internal void CapturePointer(bool isWanted)
    {
        WantsPointer = isWanted;
        UpdateCapture();
    }

    internal void IgnoreSecondClick() => _ignoresClickUntil = _lastFreeClick + DoubleClickTime;

    protected override void OnInput()
    {
        BeginFrame();
        foreach (var input in _events)
            if (Run.Gui?.Takes(input) != true) Apply(input);
        _events.Clear();
        Fingers.EndInput();
        foreach (var gamepad in _gamepads) gamepad.EndInput();
        Capture?.Update(CurrentGamepad, Run.Clock.UnscaledDelta);
        // By index, for an action may switch maps.
        for (var i = 0; i < ActionMaps.Count; i++) ActionMaps[i].Update(CurrentGamepad);
    }

    private void BeginFrame()
    {
        var seconds = Run.Clock.UnscaledDelta;
        Motion = LateMotion = Wheel = default;
        _strokes.Clear();
        Keys.BeginFrame();
        Fingers.BeginFrame(seconds);
        foreach (var gamepad in _gamepads) gamepad.BeginFrame(seconds);
        _isTriggerPulled = false;
        NoteTriggers();
    }

    private void Apply(in InputEvent input)
    {
        var point = new Vector2(input.Value.X, input.Value.Y);
        if (input.Kind == InputEventKind.TouchDown) IsTouchLatest = true;
        else if (input.Kind is InputEventKind.Key or InputEventKind.MouseMotion) IsTouchLatest = false;
        switch (input.Kind)
        {
            case InputEventKind.Key:
                SetKeyNow((Key)input.Code, input.Amount > 0);
                break;
            case InputEventKind.KeyRepeat:
                Stroke((Key)input.Code);
                break;
            case InputEventKind.Character:
                _strokes.Add(new KeyStroke(Key.None, new Rune(input.Code)));
                break;
            case InputEventKind.MouseMotion when _isTriggerPulled:
                LateMotion += point;
                break;
            case InputEventKind.MouseMotion:
                Motion += point;
                break;
            case InputEventKind.MousePosition:
                Position = point;
                break;
            case InputEventKind.MouseWheel:
                Wheel += point;
                break;
            case InputEventKind.TouchDown:
                Fingers.Down(input.Device, point);
                break;
            case InputEventKind.TouchMove:
                Fingers.Move(input.Device, point);
                break;
            case InputEventKind.TouchUp:
                Fingers.Move(input.Device, point);
                Fingers.Up(input.Device, TouchPhase.Ended);
                break;
            case InputEventKind.TouchCancel:
                Fingers.Up(input.Device, TouchPhase.Cancelled);
                break;
            case InputEventKind.Focus:
                if (input.Amount == 0) ReleaseAll();
                Run.FocusChanged.Raise(input.Amount > 0);
                break;
            case InputEventKind.Background:
                Run.BackgroundChanged.Raise(input.Amount > 0);
                break;
            default:
                ApplyToGamepad(input);
                break;
        }
    }

    private void ReleaseAll()
    {
        Keys.ReleaseAll();
        Fingers.CancelAll();
        foreach (var gamepad in _gamepads) gamepad.Release();
    }

    private void SetKeyNow(Key key, bool isDown)
    {
        if (key == Key.Mouse0 && isDown)
        {
            if (!WantsPointer) _lastFreeClick = Run.Clock.UnscaledNow;
            else if (Run.Clock.UnscaledNow < _ignoresClickUntil) return;
        }
        Keys.Set((int)key, isDown);
        if (!isDown) return;
        if (key < Key.Mouse0) Stroke(key);
        // A click into a window whose pointer should be captured only captures it.
        else if (WantsPointer && !IsPointerCaptured)
        {
            HasFocus = true;
            UpdateCapture();
        }
        NoteTriggers();
    }

    private void Stroke(Key key)
    {
        _strokes.Add(new KeyStroke(key, default,
            WithShift: IsHeld(Key.LeftShift) || IsHeld(Key.RightShift),
            WithCommand: IsHeld(Key.LeftControl) || IsHeld(Key.RightControl) || IsHeld(Key.LeftCommand) || IsHeld(Key.RightCommand)));

        bool IsHeld(Key modifier) => Keys.IsHeld((int)modifier);
    }

    private void ApplyToGamepad(in InputEvent input)
    {
        if (FindGamepad(input.Device) is not { } gamepad) return;
        if (input.Kind == InputEventKind.GamepadRotation)
        {
            gamepad.Turn(input.Value, input.Amount);
            return;
        }
        if (input.Kind == InputEventKind.GamepadAcceleration)
        {
            gamepad.Acceleration = input.Value;
            return;
        }
        if (input.Kind == InputEventKind.GamepadButton) gamepad.Set((GamepadButton)input.Code, input.Amount > 0);
        else gamepad.Set((GamepadAxis)input.Code, input.Amount);
        if (gamepad.IsInUse) (CurrentGamepad, IsTouchLatest) = (gamepad, false);
        NoteTriggers();
    }

    private void NoteTriggers()
    {
        foreach (var trigger in _triggers) _isTriggerPulled |= WentDown(trigger);
    }

    internal bool IsDown(Control control) => control.GamepadButton is { } button
        ? CurrentGamepad is { } gamepad && gamepad.IsDown(button)
        : Keys.IsDown((int)control.Key);

    internal bool WentDown(Control control) => control.GamepadButton is { } button
        ? CurrentGamepad is { } gamepad && gamepad.WentDown(button)
        : Keys.WentDown((int)control.Key);

    private void UpdateCapture()
    {
        var isCaptured = WantsPointer && HasFocus;
        if (isCaptured == IsPointerCaptured) return;
        IsPointerCaptured = isCaptured;
        if (!isCaptured) return;
        // The window puts it there, and it is not where it last clicked when it is freed.
        Position = new Vector2(Screen.Width, Screen.Height) / 2;
        // The click that brought the player here must not fire.
        for (var button = Key.Mouse0; button <= Key.Mouse6; button++) Keys.Forget((int)button);
    }

    private Gamepad? FindGamepad(long id)
    {
        foreach (var gamepad in _gamepads)
            if (gamepad.Id == id) return gamepad;
        return null;
    }
}
