/*
 * Checks how raw device events become what a game reads in a frame. The tests queue events on
 * _run.Input, call _run.Frame() to turn them into one frame's state, then read that state from the
 * static Keyboard, Mouse, Touches, Pointer and Gamepads. Events sent between two frames keep their
 * order, and a change that does not fit into one frame is shown in the next. Reading before
 * Frame() would still give the state of the frame before.
 */
using System.Numerics;
using System.Text;

namespace Vantor.Engine.Tests;

public sealed class InputTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for every case, so each story starts on a run of its own and
    /// Dispose ends it.
    /// </summary>
    private readonly TestRun _run = new();

    public void Dispose() => _run.Dispose();

    /// <summary>
    /// Each word is what happens before a frame (d down, u up, - nothing) and what the frame then shows:
    /// P pressed now, H held, R released now, . up.
    /// </summary>
    [Theory]
    [InlineData("d:P -:H u:R -:.")]
    [InlineData("du:P -:R -:.")]
    [InlineData("d:P ud:R -:P -:H")]
    [InlineData("dudu:P -:R -:.")]
    [InlineData("dud:P -:H u:R")]
    [InlineData("dd:P d:H u:R u:.")]
    [InlineData("u:. d:P u:R d:P")]
    public void A_button_changes_once_a_frame_and_no_tap_is_lost(string story)
    {
        // Without a connected pad Gamepads.Current would be null below.
        _run.Input.ConnectGamepad(1, "Pad", hasGyroscope: false);
        foreach (var frame in story.Split(' '))
        {
            // In "ud:R" the last character is the expected state and all before the colon are
            // steps, here up and then down.
            var (before, expected) = (frame[..^2], frame[^1]);
            foreach (var step in before)
            {
                if (step == '-') continue;
                _run.Input.SetKey(Key.W, step == 'd');
                _run.Input.SetMouseButton(MouseButton.Right, step == 'd');
                _run.Input.SetGamepadButton(1, GamepadButton.South, step == 'd');
                // An analogue trigger is read as a button too: 0.9 counts as down and 0.1 as up,
                // so it must tell the same story as the key.
                _run.Input.SetGamepadAxis(1, GamepadAxis.LeftTrigger, step == 'd' ? 0.9f : 0.1f);
            }
            _run.Frame();

            var pad = Gamepads.Current!;
            Assert.Equal(expected, Shown(Keyboard.IsDown(Key.W), Keyboard.WentDown(Key.W), Keyboard.WentUp(Key.W)));
            Assert.Equal(expected, Shown(Mouse.IsDown(MouseButton.Right), Mouse.WentDown(MouseButton.Right), Mouse.WentUp(MouseButton.Right)));
            foreach (var button in new[] { GamepadButton.South, GamepadButton.LeftTrigger })
                Assert.Equal(expected, Shown(pad.IsDown(button), pad.WentDown(button), pad.WentUp(button)));
        }

        // Combinations that contradict themselves, such as going down and up in one frame, give
        // '?', which no story expects, so they fail.
        static char Shown(bool isDown, bool wentDown, bool wentUp) => (isDown, wentDown, wentUp) switch
        {
            (true, true, false) => 'P',
            (true, false, false) => 'H',
            (false, false, true) => 'R',
            (false, false, false) => '.',
            _ => '?',
        };
    }

    [Fact]
    public void A_shot_takes_the_aim_of_its_moment()
    {
        _run.Input.MoveMouse(new(30, 5));
        _run.Input.SetMouseButton(MouseButton.Left, true);
        // Movement after the trigger went down belongs to LateMotion; what came before it is
        // Motion, the aim of the shot.
        _run.Input.MoveMouse(new(70, -1));
        _run.Input.SetMouseButton(MouseButton.Left, false);
        _run.Frame();
        Assert.Equal((new Vector2(30, 5), new Vector2(70, -1)), (Mouse.Motion, Mouse.LateMotion));

        // The held button fires no new shot, and a control that is no trigger splits nothing.
        _run.Input.MoveMouse(new(1, 0));
        // Right is not a trigger here, so 1 and 2 add up to a Motion of 3 and nothing is late.
        _run.Input.SetMouseButton(MouseButton.Right, true);
        _run.Input.MoveMouse(new(2, 0));
        _run.Frame();
        Assert.Equal((new Vector2(3, 0), Vector2.Zero), (Mouse.Motion, Mouse.LateMotion));

        _run.Input.ConnectGamepad(1, "Pad", hasGyroscope: false);
        _run.Input.SetTriggers(Key.F, GamepadButton.RightTrigger);
        _run.Input.MoveMouse(new(4, 0));
        // The pull to 0.6 is enough to fire, so it splits the frame as a button would: 4 before, 8
        // after.
        _run.Input.SetGamepadAxis(1, GamepadAxis.RightTrigger, 0.6f);
        _run.Input.MoveMouse(new(8, 0));
        _run.Frame();
        Assert.Equal((new Vector2(4, 0), new Vector2(8, 0)), (Mouse.Motion, Mouse.LateMotion));
    }

    [Fact]
    public void Every_touch_is_seen_to_begin_and_to_end()
    {
        var seen = new List<string>();
        void Frame()
        {
            _run.Frame();
            // The format writes the sign of the motion and nothing for zero, so a finger that
            // moved from 10 to 14 reads "0Moved@14+4".
            seen.Add(string.Join(' ', Touches.All.ToArray().Select(t => $"{t.Id}{t.Phase}@{t.Position.X}{t.Motion.X:+0;-0;#}")));
        }

        // The device's numbers 77 and 88 become the small ids 0 and 1. The move and the end come
        // too early for the first frame, which shows only the two beginnings; the second frame
        // catches up.
        _run.Input.Touch(77, TouchPhase.Began, new(10, 0));
        _run.Input.Touch(77, TouchPhase.Moved, new(14, 0));
        _run.Input.Touch(88, TouchPhase.Began, new(50, 0));
        _run.Input.Touch(88, TouchPhase.Ended, new(50, 0));
        Frame();
        Frame();
        // The same finger lifts and lands again within one frame.
        _run.Input.Touch(77, TouchPhase.Ended, new(15, 0));
        // Id 0 is still taken by the ending touch in this frame, so the new one gets 1, which the
        // second finger has left free.
        _run.Input.Touch(77, TouchPhase.Began, new(20, 0));
        Frame();
        // A touch that is down when the focus goes is cancelled for one frame and is gone in the
        // next.
        _run.Input.SetFocus(false);
        Frame();
        Frame();

        Assert.Equal(
        [
            "0Began@10 1Began@50",
            "0Moved@14+4 1Ended@50",
            "0Ended@15+1 1Began@20",
            "1Cancelled@20",
            "",
        ], seen);
    }

    [Fact]
    public void Losing_focus_lets_go_of_everything_and_frees_the_pointer()
    {
        Pointer.Capture(true);
        Assert.True(Pointer.IsCaptured);
        _run.Input.SetKey(Key.W, true);
        _run.Input.SetMouseButton(MouseButton.Left, true);
        _run.Frame();

        _run.Input.SetFocus(false);
        _run.Frame();
        Assert.False(Pointer.IsCaptured);
        Assert.True(Keyboard.WentUp(Key.W) && Mouse.WentUp(MouseButton.Left));

        // The click that brings the player back takes the pointer and fires nothing; the next one does.
        _run.Input.SetMouseButton(MouseButton.Left, true);
        _run.Frame();
        Assert.True(Pointer.IsCaptured);
        Assert.False(Mouse.IsDown(MouseButton.Left) || Mouse.WentDown(MouseButton.Left));
        // The release of the swallowed click must stay hidden too, or the game would see a button
        // go up that never went down.
        _run.Input.SetMouseButton(MouseButton.Left, false);
        _run.Frame();
        Assert.False(Mouse.WentUp(MouseButton.Left));
        _run.Input.SetMouseButton(MouseButton.Left, true);
        _run.Frame();
        Assert.True(Mouse.WentDown(MouseButton.Left));
    }

    [Fact]
    public void Typing_keeps_the_order_of_keys_and_characters()
    {
        // A key gives a stroke without a character and a typed character one with Key.None.
        // Repeats are strokes of their own, so Backspace stands there twice.
        _run.Input.SetKey(Key.A, true);
        _run.Input.Type(new Rune('ä'));
        _run.Input.SetKey(Key.Backspace, true);
        _run.Input.RepeatKey(Key.Backspace);
        _run.Frame();
        Assert.Equal(
        [
            new(Key.A, default), new(Key.None, new Rune('ä')), new(Key.Backspace, default), new(Key.Backspace, default),
        ], Keyboard.Strokes.ToArray());
        _run.Frame();
        Assert.Equal(0, Keyboard.Strokes.Length);
    }

    [Fact]
    public void A_gamepads_turning_is_the_mean_of_the_frames_samples()
    {
        var pad = _run.Input.ConnectGamepad(1, "Pad", hasGyroscope: true);
        // Samples weigh by their duration: (1 × 0.003 + 3 × 0.001) / 0.004 = 1.5, where a plain
        // mean would give 2.
        _run.Input.TurnGamepad(1, new(0, 1, 0), 0.003f);
        _run.Input.TurnGamepad(1, new(0, 3, 0), 0.001f);
        _run.Frame();
        Assert.Equal(1.5f, pad.RotationRate.Y, 4);
        // A frame without samples keeps the last rate and does not fall to zero.
        _run.Frame();
        Assert.Equal(1.5f, pad.RotationRate.Y, 4);

        // This takes effect at once, without a frame.
        _run.Input.DisconnectGamepad(1);
        Assert.Null(Gamepads.Current);
        Assert.False(pad.IsConnected);
    }
}
