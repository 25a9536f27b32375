/*
 * Feeds made-up SDL events and a virtual gamepad through Devices and checks what the game reads
 * from Gamepads, Touches, Mouse and Pointer. Tests push events first and then call Frame, which
 * carries them into the input and lets the game run once; nothing arrives without it. The queue
 * and the input are shared by the whole process, so the class belongs to the collection that runs
 * one window at a time.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine.Tests;

/// <summary>What real devices report must reach the game with the right signs and units.</summary>
[Collection("Window")]
public sealed unsafe class DevicesTests : IDisposable
{
    private readonly Window _window = Window.Open(new WindowOptions(400, 200, IsOffscreen: true));
    private readonly TestRun _run = new();
    private readonly Devices _devices;

    public DevicesTests()
    {
        // Lets the gamepad report although the offscreen window may not have the focus.
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8);
        _devices = new Devices(_window);
    }

    public void Dispose()
    {
        _run.Dispose();
        _devices.Dispose();
        _window.Dispose();
    }

    [Fact]
    public void A_gamepad_is_found_read_and_missed()
    {
        var id = Attach();
        Frame();
        var pad = Gamepads.Current!;
        Assert.Equal(("Test pad", true), (pad.Name, pad.HasGyroscope));
        var joystick = SDL_GetJoystickFromID(id);
        // Puts sticks at rest in the middle and both triggers, axes 4 and 5, at their lowest
        // value, which is where a released trigger stands. The frame after it makes this the state
        // from which presses are counted.
        for (var axis = 0; axis < 6; axis++) SDL_SetJoystickVirtualAxis(joystick, axis, axis < 4 ? (short)0 : short.MinValue);
        Frame();

        SDL_SetJoystickVirtualAxis(joystick, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, short.MaxValue);
        SDL_SetJoystickVirtualAxis(joystick, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY, short.MinValue); // away from the player
        SDL_SetJoystickVirtualAxis(joystick, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, short.MaxValue);
        SDL_SetJoystickVirtualButton(joystick, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST, true);
        Frame();
        // The lowest short is -32768, one step further out than the highest, yet both directions
        // must give exactly 1. Up is positive here, while SDL counts it negative.
        Assert.Equal(Vector2.One, pad.RightStick);
        Assert.True(pad.WentDown(GamepadButton.RightTrigger) && pad.WentDown(GamepadButton.West) && !pad.IsDown(GamepadButton.East));

        var rate = stackalloc float[] { 0.5f, -1, 0 };
        SDL_SendJoystickVirtualSensorData(joystick, SDL_SensorType.SDL_SENSOR_GYRO, SDL_GetTicksNS(), rate, 3);
        Frame();
        Assert.Equal(new Vector3(0.5f, -1, 0), pad.RotationRate);

        SDL_DetachVirtualJoystick(id);
        Frame();
        Assert.Null(Gamepads.Current);
    }

    [Fact]
    public void A_finger_counts_up_from_the_bottom_left_in_pixels()
    {
        Send(SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.25f, 0.1f);
        Frame();
        // 0.25 of 400 is 100 across; 0.1 of 200 is 20 from the top and so 180 from the bottom.
        Assert.Equal((TouchPhase.Began, new Vector2(100, 180)), (Touches.All[0].Phase, Touches.All[0].Position));

        Send(SDL_EventType.SDL_EVENT_FINGER_MOTION, 0.5f, 0.2f);
        Frame();
        // The finger went down by 0.1 of the height, which is -20 when counted upwards.
        Assert.Equal(new Vector2(100, -20), Touches.All[0].Motion);

        Send(SDL_EventType.SDL_EVENT_FINGER_UP, 0.5f, 0.2f);
        Frame();
        Frame();
        Assert.Equal(0, Touches.Count);
    }

    [Fact]
    public void The_pointers_way_out_of_the_window_and_back_does_not_turn_the_view()
    {
        Pointer.Capture(true);
        Frame();
        Move(12);
        Frame();
        Assert.Equal(12, Mouse.Motion.X);

        var e = new SDL_Event { window = new SDL_WindowEvent { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } };
        SDL_PushEvent(&e);
        // Comes after the loss of focus within the same frame, and must already be left out.
        Move(300);
        Frame();
        Assert.Equal(0, Mouse.Motion.X);
        Move(-200);
        e.window.type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED;
        SDL_PushEvent(&e);
        // The pointer is back by now, but the jump of its return falls into the same frame, so
        // this motion is dropped with it; the next frame counts again.
        Move(5);
        Frame();
        Assert.Equal(0, Mouse.Motion.X);
        Move(7);
        Frame();
        Assert.Equal(7, Mouse.Motion.X);
    }

    [Fact]
    public void The_click_that_brings_the_player_back_is_no_shot_but_the_next_is()
    {
        Pointer.Capture(true);
        Frame();
        var e = new SDL_Event { window = new SDL_WindowEvent { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED } };
        SDL_PushEvent(&e);

        // Lands in the same frame as the return of the focus, which is what makes it no shot.
        Click(SDLButton.SDL_BUTTON_LEFT);
        Assert.False(Mouse.WentDown(MouseButton.Left));

        Click(SDLButton.SDL_BUTTON_LEFT);
        Assert.True(Mouse.WentDown(MouseButton.Left));
    }

    [Fact]
    public void A_click_without_a_move_lands_where_it_was_made()
    {
        Click(SDLButton.SDL_BUTTON_RIGHT, x: 30, y: 50);

        // SDL counts y from the top: 200 - 50 = 150.
        Assert.Equal((true, new Vector2(30, 150)), (Mouse.WentDown(MouseButton.Right), Mouse.Position));
    }

    [Fact]
    public void Only_a_minimised_game_lets_the_screen_lock()
    {
        // The order matters, as the second event has to undo what the first one did.
        foreach (var (type, locks) in new[] { (SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED, true), (SDL_EventType.SDL_EVENT_WINDOW_RESTORED, false) })
        {
            var e = new SDL_Event { window = new SDL_WindowEvent { type = type } };
            SDL_PushEvent(&e);
            Frame();
            Assert.Equal(locks, (bool)SDL_ScreenSaverEnabled());
        }
    }

    /// <summary>Down and up within one frame.</summary>
    private void Click(SDLButton button, float x = 0, float y = 0)
    {
        var e = new SDL_Event { button = new SDL_MouseButtonEvent { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = (byte)button, down = true, x = x, y = y } };
        SDL_PushEvent(&e);
        (e.button.type, e.button.down) = (SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, false);
        // SDL copies an event into its queue, so the same variable can be changed and pushed
        // again.
        SDL_PushEvent(&e);
        Frame();
    }

    private static void Move(float counts)
    {
        var e = new SDL_Event { motion = new SDL_MouseMotionEvent { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, xrel = counts } };
        SDL_PushEvent(&e);
    }

    private static SDL_JoystickID Attach()
    {
        var gyroscope = new SDL_VirtualJoystickSensorDesc { type = SDL_SensorType.SDL_SENSOR_GYRO, rate = 250 };
        fixed (byte* name = "Test pad\0"u8)
        {
            var description = new SDL_VirtualJoystickDesc
            {
                version = (uint)sizeof(SDL_VirtualJoystickDesc),
                type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
                naxes = 6,
                nbuttons = 15,
                nsensors = 1,
                sensors = &gyroscope,
                name = name,
            };
            // The description points to the name and the gyroscope, which are only sure to stay in
            // place until this method returns.
            return SDL_AttachVirtualJoystick(&description);
        }
    }

    /// <summary>
    /// Takes x and y as shares of the window from its top left. The finger's number stays the same,
    /// so that successive events belong to one touch.
    /// </summary>
    private static void Send(SDL_EventType type, float x, float y)
    {
        var e = new SDL_Event { tfinger = new SDL_TouchFingerEvent { type = type, touchID = (SDL_TouchID)1, fingerID = (SDL_FingerID)7, x = x, y = y } };
        SDL_PushEvent(&e);
    }

    /// <summary>
    /// One turn of the game loop. Joysticks are updated first so that Poll finds their new values,
    /// and Poll comes before the game's frame so that the frame sees them. Follow comes last, when
    /// the game has had its chance to change what it wants, such as the capture of the pointer.
    /// </summary>
    private void Frame()
    {
        SDL_UpdateJoysticks();
        _devices.Poll(_run.Input);
        _run.Frame();
        _devices.Follow(_run.Input);
    }
}
