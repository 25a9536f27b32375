using System.Numerics;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>
/// Reads the window system's events and the gamepads, and reports them to a run's <see cref="Input"/> in the order
/// in which they happened.
/// </summary>
internal sealed unsafe class Devices : IDisposable
{
    private readonly Window _window;
    private readonly Dictionary<SDL_JoystickID, Pad> _pads = [];
    private bool _knowsLayout;
    private bool _takesText;
    private bool _isCaptured;
    private bool _isReturning;

    public Devices(Window window)
    {
        _window = window;
        // Without gamepads the game goes on; a pad plugged in later is announced by an event.
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    /// <summary>The player closed the window or the system asks the program to end.</summary>
    public bool IsQuitAsked { get; private set; }

    /// <summary>The last <see cref="Poll"/> has found something new to hear the game through.</summary>
    public bool HasNewAudio { get; private set; }

    /// <summary>What the last <see cref="Poll"/> has found gone of the things to hear the game through.</summary>
    public List<SDL_AudioDeviceID> LostAudio { get; } = [];

    /// <summary>Hands over everything that happened since the last call.</summary>
    public void Poll(Input input)
    {
        // The click that brings the player back may arrive any time until the button is up again.
        _isReturning = _isReturning && SDL_GetGlobalMouseState(null, null) != 0;
        HasNewAudio = false;
        LostAudio.Clear();
        SDL_Event e;
        while (SDL_PollEvent(&e)) Take(input, e);
        if (!_knowsLayout) (input.KeyPrints, _knowsLayout) = (KeyTable.ReadLayout(), true);
    }

    /// <summary>Lets the window follow what the game wants of pointer and keyboard.</summary>
    public void Follow(Input input)
    {
        if (_isCaptured != input.IsPointerCaptured)
        {
            _isCaptured = input.IsPointerCaptured;
            _window.CapturePointer(_isCaptured);
            // Left to itself, the system puts the pointer back on the button that was clicked before the level.
            if (!_isCaptured && input.HasFocus) _window.CentrePointer();
            if (!_isCaptured && !_window.IsOffscreen) input.PlaceMouse(ReadPointer());
        }
        if (_takesText != input.WantsCharacters)
        {
            _takesText = input.WantsCharacters;
            _window.TakeText(_takesText);
        }
    }

    public void Dispose()
    {
        foreach (var pad in _pads.Values) SDL_CloseGamepad(pad.Handle);
        _pads.Clear();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    private void Take(Input input, in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                IsQuitAsked = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                _window.Measure();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                _window.IsStale = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                _isReturning = true;
                input.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                input.SetFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND:
                SDL_EnableScreenSaver();
                input.SetBackground(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND:
                SDL_DisableScreenSaver();
                _window.IsStale = true;
                input.SetBackground(false);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                TakeKey(input, e.key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (KeyTable.Find(e.key.scancode) is not Key.None and var held) input.SetKey(held, false);
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                _knowsLayout = false;
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                var text = new ReadOnlySpan<byte>(e.text.text, (int)SDL_strlen(e.text.text));
                while (Rune.DecodeFromUtf8(text, out var character, out var length) == System.Buffers.OperationStatus.Done)
                {
                    input.Type(character);
                    text = text[length..];
                }
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL_TOUCH_MOUSEID:
                // On its way into the window or out of it the pointer must not turn the view.
                if (!input.WantsPointer || (_isCaptured && input.IsPointerCaptured)) input.MoveMouse(new(e.motion.xrel, -e.motion.yrel));
                if (!_isCaptured) input.PlaceMouse(ToPixels(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.which != SDL_TOUCH_MOUSEID:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.which != SDL_TOUCH_MOUSEID:
                TakeMouseButton(input, e.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.TurnWheel(new(e.wheel.x, e.wheel.y));
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                input.Touch((long)e.tfinger.fingerID, TouchPhase.Began, ToPixels(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                input.Touch((long)e.tfinger.fingerID, TouchPhase.Moved, ToPixels(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                input.Touch((long)e.tfinger.fingerID, TouchPhase.Ended, ToPixels(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                input.Touch((long)e.tfinger.fingerID, TouchPhase.Cancelled, ToPixels(e.tfinger));
                break;

            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !e.adevice.recording:
                HasNewAudio = true;
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when !e.adevice.recording:
                LostAudio.Add(e.adevice.which);
                break;

            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                Connect(input, e.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                if (_pads.Remove(e.gdevice.which, out var removed)) SDL_CloseGamepad(removed.Handle);
                input.DisconnectGamepad((long)e.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                TakeAxis(input, e.gaxis);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                if (e.gbutton.Button <= SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT)
                    input.SetGamepadButton((long)e.gbutton.which, (GamepadButton)e.gbutton.Button, e.gbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_SENSOR_UPDATE
                when e.gsensor.sensor == (int)SDL_SensorType.SDL_SENSOR_GYRO && _pads.TryGetValue(e.gsensor.which, out var turned):
                var rate = new Vector3(e.gsensor.data[0], e.gsensor.data[1], e.gsensor.data[2]);
                var seconds = turned.SecondsSince(e.gsensor.sensor_timestamp);
                input.TurnGamepad((long)e.gsensor.which, rate, seconds);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_SENSOR_UPDATE when e.gsensor.sensor == (int)SDL_SensorType.SDL_SENSOR_ACCEL:
                input.AccelerateGamepad((long)e.gsensor.which, new Vector3(e.gsensor.data[0], e.gsensor.data[1], e.gsensor.data[2]) / SDL_STANDARD_GRAVITY);
                break;
        }
    }

    private void TakeKey(Input input, in SDL_KeyboardEvent e)
    {
        var key = KeyTable.Find(e.scancode);
        if (key == Key.None) return;
        if (e.repeat)
        {
            input.RepeatKey(key);
            return;
        }
        input.SetKey(key, true);
    }

    private void TakeMouseButton(Input input, in SDL_MouseButtonEvent e)
    {
        MouseButton? button = e.Button switch
        {
            SDLButton.SDL_BUTTON_LEFT => MouseButton.Left,
            SDLButton.SDL_BUTTON_RIGHT => MouseButton.Right,
            SDLButton.SDL_BUTTON_MIDDLE => MouseButton.Middle,
            SDLButton.SDL_BUTTON_X1 => MouseButton.Back,
            SDLButton.SDL_BUTTON_X2 => MouseButton.Forward,
            _ => null,
        };
        if (button is null || (e.down && _isReturning && input.WantsPointer)) return;
        if (!_isCaptured) input.PlaceMouse(ToPixels(e.x, e.y));
        input.SetMouseButton(button.Value, e.down);
    }

    private void Connect(Input input, SDL_JoystickID id)
    {
        if (_pads.ContainsKey(id)) return;
        var handle = SDL_OpenGamepad(id);
        if (handle == null) return;
        var hasGyroscope = SDL_GamepadHasSensor(handle, SDL_SensorType.SDL_SENSOR_GYRO)
            && SDL_SetGamepadSensorEnabled(handle, SDL_SensorType.SDL_SENSOR_GYRO, true);
        // It only stands in for a gyroscope, and its reports are many.
        if (!hasGyroscope && SDL_GamepadHasSensor(handle, SDL_SensorType.SDL_SENSOR_ACCEL))
            SDL_SetGamepadSensorEnabled(handle, SDL_SensorType.SDL_SENSOR_ACCEL, true);
        _pads.Add(id, new Pad(handle));
        input.ConnectGamepad((long)id, SDL_GetGamepadName(handle) ?? "Gamepad", hasGyroscope);
    }

    private static void TakeAxis(Input input, in SDL_GamepadAxisEvent e)
    {
        var value = Math.Max(e.value / 32767f, -1);
        var (axis, shown) = e.Axis switch
        {
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX => (GamepadAxis.LeftX, value),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY => (GamepadAxis.LeftY, -value),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX => (GamepadAxis.RightX, value),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY => (GamepadAxis.RightY, -value),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER => (GamepadAxis.LeftTrigger, value),
            _ => (GamepadAxis.RightTrigger, value),
        };
        input.SetGamepadAxis((long)e.which, axis, shown);
    }

    private Vector2 ReadPointer()
    {
        float x, y;
        SDL_GetMouseState(&x, &y);
        return ToPixels(x, y);
    }

    private Vector2 ToPixels(float x, float y) =>
        new(x * _window.PixelDensity, _window.Height - y * _window.PixelDensity);

    private Vector2 ToPixels(in SDL_TouchFingerEvent finger) =>
        new(finger.x * _window.Width, (1 - finger.y) * _window.Height);

    private sealed class Pad(SDL_Gamepad* handle)
    {
        private ulong _lastSample;

        public SDL_Gamepad* Handle { get; } = handle;

        /// <summary>Time by the pad's own clock: the frame's would smear quick turns.</summary>
        public float SecondsSince(ulong sample)
        {
            var seconds = _lastSample == 0 || sample <= _lastSample ? 0.004f : (sample - _lastSample) / 1e9f;
            _lastSample = sample;
            return Math.Min(seconds, 0.1f);
        }
    }
}
