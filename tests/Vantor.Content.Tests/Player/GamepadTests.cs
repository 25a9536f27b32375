/*
 * Checks how a gamepad steers the player: stick and gyroscope turning, taps, rebinding of buttons,
 * and the actions behind the menus. Begin starts a Walk with a pad connected; tests feed input
 * events into it, run frames, and read the result through Yaw, JumpHeight or the static managers.
 * Tests about stored bindings start two walks over one OwnFolder, so that the second reads what
 * the first saved. The first walk must be disposed before the second begins.
 */
using System.Numerics;
using Vantor.Content.Player;
using Vantor.Engine;
using Vantor.Records;

namespace Vantor.Player.Tests;

public sealed class GamepadTests
{
    private const long Pad = 1;

    [Theory]
    [InlineData(0.1f, 0)]          // within the dead zone
    [InlineData(0.125f, 1.8f)]     // just beyond it, fine enough to aim
    [InlineData(0.6f, 75.6f)]
    [InlineData(-0.6f, -75.6f)]
    [InlineData(1, 166.5f)]        // full deflection counts as 0.925
    public void A_stick_turns_the_view_as_fast_at_any_frame_rate(float deflection, float degreesPerSecond)
    {
        foreach (var framesPerSecond in new[] { 20, 60, 240 })
        {
            using var walk = Begin(framesPerSecond);
            walk.Run.Input.SetGamepadAxis(Pad, GamepadAxis.RightX, deflection);
            walk.Seconds(0.5f);
            // Half a second gives half the rate: 0.6 of deflection at 75.6 degrees a second ends
            // at 37.8, whether in 10 frames or 120.
            Assert.Equal(degreesPerSecond / 2, Yaw(walk), 0.05f);
        }
    }

    [Fact]
    public void A_stick_at_rest_turns_nothing_wherever_its_curve_begins()
    {
        using var walk = Begin();
        // The curve now starts well above zero, so a stick that nobody has touched would turn the
        // view if the dead zone did not come before the curve.
        ControllerInputManager.Instance._accelerationGraphMin = 0.4f;
        walk.Seconds(0.5f);
        Assert.Equal(0, Yaw(walk), 0.001f);
    }

    [Fact]
    public void A_pad_that_lies_on_the_desk_leaves_the_mouse_alone()
    {
        using var walk = Begin();
        // A drift of 0.06 is inside the dead zone. It must neither add to the turn nor make the
        // pad the last input used; the 6.5 degrees are the mouse's 100 counts at 0.065 each.
        walk.Run.Input.SetGamepadAxis(Pad, GamepadAxis.RightX, 0.06f);
        walk.Frames(2);
        walk.Run.Input.MoveMouse(new Vector2(100, 0));
        walk.Frames(2);
        Assert.Equal(6.5f, Yaw(walk), 0.01f);
        Assert.Equal(InputMaster.InputManagerType.KeyBoard, InputMaster.Instance.LastInputType);
    }

    [Fact]
    public void Turning_the_pad_turns_the_view_the_same_way()
    {
        foreach (var framesPerSecond in new[] { 30, 120 })
        {
            using var walk = Begin(framesPerSecond);
            MobileScriptableObjectHolder.Settings.UseGyro = true;
            // Half a second at either rate, 15 or 60 frames, each with one reading that covers
            // exactly that frame.
            for (var i = 0; i < framesPerSecond / 2; i++)
            {
                walk.Run.Input.TurnGamepad(Pad, new Vector3(0.1f, 0.5f, 3), 1f / framesPerSecond);
                walk.Run.Frame();
            }
            // A rate of 0.5 turns 30 degrees a second, so 15 in half a second, and to the left
            // because the sign flips. The much larger 3 on the third axis must not leak into the
            // yaw.
            Assert.Equal(-15, Yaw(walk), 0.05f);
            Assert.True(walk.Eye.Transform.Forward.Y > 0.02f, "Tilting up should look up.");
        }
    }

    [Fact]
    public void The_shortest_tap_counts()
    {
        using var walk = Begin();
        // Down and up both arrive before the next frame, so reading only the button's state in the
        // frame would miss the tap.
        walk.Run.Input.SetGamepadButton(Pad, GamepadButton.South, true);
        walk.Run.Input.SetGamepadButton(Pad, GamepadButton.South, false);
        walk.Frames(10);
        Assert.True(walk.Player.Transform.Position.Y > 0.3f, "A tap between two frames should jump.");

        // A flick of the stick leaves nothing held.
        walk.Run.Input.SetGamepadAxis(Pad, GamepadAxis.LeftY, 1);
        walk.Run.Frame();
        walk.Run.Input.SetGamepadAxis(Pad, GamepadAxis.LeftY, 0);
        walk.Frames(2);
        Assert.False(InputMaster.Instance.GetInput(KeyAction.move));
    }

    [Fact]
    public void A_chosen_button_works_in_the_next_run_too()
    {
        using var folder = new OwnFolder();
        using (var walk = Begin(folder: folder))
        {
            var row = AddRow(KeyAction.jump);
            row.StartRebinding();
            // The thumb brushes the trigger on its way.
            walk.Run.Input.SetGamepadAxis(Pad, GamepadAxis.LeftTrigger, 0.6f);
            walk.Run.Input.SetGamepadButton(Pad, GamepadButton.North, true);
            walk.Seconds(0.2f);
            // The trigger came first but is passed over for the button. North already belongs to
            // reloading, which the row reports as a conflict while still taking the button.
            Assert.Equal(("North button", "Reload"), (row.CurrentGenericTextValue, row.ConflictTextValue));
            Assert.Equal(0, walk.Player.Transform.Position.Y, 0.02f); // what is pressed to be bound is not played
        }
        using (var walk = Begin(folder: folder))
        {
            // The old button has to be dead as well; otherwise the new binding would only have
            // been added to the default.
            Assert.Equal(0, JumpHeight(walk, GamepadButton.South), 0.02f);
            Assert.True(JumpHeight(walk, GamepadButton.North) > 0.3f);
            AddRow(KeyAction.jump).ResetToDefaultBinding();
            walk.Seconds(2); // back on the floor
            Assert.True(JumpHeight(walk, GamepadButton.South) > 0.3f);
        }
    }

    [Fact]
    public void A_row_that_closes_gives_the_pad_back()
    {
        using var walk = Begin();
        var row = AddRow(KeyAction.jump);
        row.StartRebinding();
        // Closing the row in mid-wait must end the wait and lift the suspended focus, or the pad
        // would stay dead for the game.
        row.Object.SetActive(false);
        Assert.True(JumpHeight(walk, GamepadButton.South) > 0.3f);
        Assert.False(Focus.IsSuspended);
    }

    [Fact]
    public void A_waiting_row_gives_way_to_another_one_and_to_Escape()
    {
        using var walk = Begin();
        var (jump, reload) = (AddRow(KeyAction.jump), AddRow(KeyAction.reload));
        jump.StartRebinding();
        reload.StartRebinding();
        // Only one row waits at a time: starting the second cancels the first.
        Assert.Equal((false, true), (jump.IsRebinding, reload.IsRebinding));
        // With the pad gone, the wait can still be called off from the keyboard.
        walk.Run.Input.DisconnectGamepad(Pad);
        walk.Run.Input.SetKey(Key.Escape, true);
        walk.Run.Input.SetKey(Key.Escape, false);
        walk.Frames(2);
        Assert.False(reload.IsRebinding || Focus.IsSuspended);
    }

    [Theory]
    [InlineData("{\"bindings\":[{\"action\":")]
    [InlineData("{\"bindings\":[{\"action\":\"Player/Jump\",\"id\":\"gone\",\"path\":\"<Gamepad>/buttonNorth\"}]}")]
    [InlineData("{\"bindings\":[{\"action\":\"Player/Jump\",\"id\":\"30af8cb1-4583-4b70-8cba-4e33ccbd937b\",\"path\":\"<Keyboard>/x\"}]}")]
    public void Unusable_bindings_leave_the_defaults(string stored)
    {
        using var folder = new OwnFolder();
        // The text is stored during a first run, because bindings are read when a run starts.
        using (Begin(folder: folder)) GamepadSettings.Bindings.Value.SetValue(stored);
        using var walk = Begin(folder: folder);
        Assert.True(JumpHeight(walk, GamepadButton.South) > 0.3f);
    }

    [Fact]
    public void Actions_and_bindings_are_found_in_both_maps_as_they_are_in_force()
    {
        using var walk = Begin();
        var actions = ControllerBindingManager.Instance.InputReader.GameInputs;
        Assert.Same(actions.UI.Submit, actions.FindAction("UI/Submit"));
        // Submit is in the UI map only, so a path that names the wrong map must fail instead of
        // matching by the action's name.
        Assert.Throws<ArgumentException>(() => actions.FindAction("Player/Submit", throwIfNotFound: true));

        actions.Player.Jump.Override("<Gamepad>/dpad/up");
        // FindBinding returns the binding's index within its action and hands out the action
        // itself, or returns -1. An override hides the default path, which is why buttonSouth is
        // no longer found below.
        Assert.Equal((0, actions.Player.Jump), (actions.FindBinding(new("", "<Gamepad>/dpad/up"), out var jump), jump));
        Assert.Equal((1, actions.Player.Move), (actions.FindBinding(new("", "", "XR"), out var move), move));
        Assert.Equal(-1, actions.FindBinding(new("", "<Gamepad>/buttonSouth"), out _));
    }

    [Fact]
    public void The_menus_actions_hear_every_device()
    {
        using var walk = Begin();
        var (reader, input, heard) = (ControllerBindingManager.Instance.InputReader, walk.Run.Input, new List<string>());
        reader.EnableMenuInput();
        walk.Frames(2);
        // Started is left out, so a press and its release leave one entry each. A button's value
        // shows up as Y, hence "Submit 0 1".
        foreach (var action in reader.GameInputs.UI.Map.Actions)
            action.Changed.Add(e => { if (e.Phase != ActionPhase.Started) heard.Add($"{action.Name} {e.Value.X:0.#} {e.Value.Y:0.#}"); });

        Press(isDown => input.SetGamepadAxis(Pad, GamepadAxis.LeftX, isDown ? 1 : 0), "Navigate 1 0", "Navigate 0 0");
        Press(isDown => input.SetKey(Key.W, isDown), "Navigate 0 1", "Navigate 0 0");
        Press(isDown => input.SetKey(Key.Return, isDown), "Submit 0 1", "Submit 0 0");
        Press(isDown => input.SetGamepadButton(Pad, GamepadButton.East, isDown), "Cancel 0 1", "Cancel 0 0");
        reader.GameInputs.UI.Submit.Override("<Gamepad>/buttonNorth");
        // No entries expected: the override replaces the keyboard's binding too, until
        // RemoveOverrides brings it back.
        Press(isDown => input.SetKey(Key.Return, isDown));
        Press(isDown => input.SetGamepadButton(Pad, GamepadButton.North, isDown), "Submit 0 1", "Submit 0 0");
        reader.GameInputs.UI.Submit.RemoveOverrides();
        Press(isDown => input.SetKey(Key.Return, isDown), "Submit 0 1", "Submit 0 0");

        Press(isDown => input.SetMouseButton(MouseButton.Left, isDown), "Click 0 1", "Click 0 0");
        Press(isDown => input.SetMouseButton(MouseButton.Right, isDown), "RightClick 0 1", "RightClick 0 0");
        Press(isDown => input.TurnWheel(new(0, isDown ? 1 : 0)), "ScrollWheel 0 1", "ScrollWheel 0 0");
        // The mouse is placed at the same point on press and on release, and only the first is a
        // change, so one entry is heard.
        Press(_ => input.PlaceMouse(new(12, 34)), "Point 12 34");
        // The point must come before the click, or the click would land where the pointer was
        // last.
        Press(isDown => input.Touch(1, isDown ? TouchPhase.Began : TouchPhase.Ended, new(56, 78)), "Point 56 78", "Click 0 1", "Click 0 0");

        // Compares the whole list, so extra events and a wrong order fail as well. Three frames
        // after each half let the events arrive before the comparison.
        void Press(Action<bool> press, params string[] expected)
        {
            heard.Clear();
            press(true);
            walk.Frames(3);
            press(false);
            walk.Frames(3);
            Assert.Equal(expected, heard);
        }
    }

    private static Walk Begin(int framesPerSecond = 60, OwnFolder? folder = null)
    {
        var walk = new Walk(framesPerSecond, dataFolder: folder?.Path);
        walk.Run.Input.ConnectGamepad(Pad, "Pad", hasGyroscope: true);
        return walk;
    }

    private static ControllerBindingController AddRow(KeyAction action) =>
        new SceneObject("Row").Add<ControllerBindingController>(row => row._action = action);

    /// <summary>
    /// Gives the height of the feet ten frames after the press, not the peak. The player is still
    /// in the air on return, so wait for the landing before measuring another jump.
    /// </summary>
    private static float JumpHeight(Walk walk, GamepadButton button)
    {
        walk.Run.Input.SetGamepadButton(Pad, button, true);
        walk.Frames(10);
        walk.Run.Input.SetGamepadButton(Pad, button, false);
        return walk.Player.Transform.Position.Y;
    }

    /// <summary>
    /// Degrees from +Z towards +X, between -180 and 180; a test that turns further than that would
    /// read a wrapped value.
    /// </summary>
    private static float Yaw(Walk walk)
    {
        var forward = walk.Eye.Transform.Forward;
        return float.RadiansToDegrees(MathF.Atan2(forward.X, forward.Z));
    }
}
