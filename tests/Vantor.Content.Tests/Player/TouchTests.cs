/*
 * Plays the gallery level with simulated fingers and checks what they do to walking, looking,
 * firing and buttons. Touch passes a single event to the input of a Walk, and Drag spreads a
 * movement over frames. An event has its effect when a frame runs, so tests step the Walk before
 * they look at the view, the player or the recorded hits and misses. A finger has to begin before
 * it can move, and it is known by its number for as long as it is down.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;

namespace Vantor.Player.Tests;

public sealed class TouchTests
{
    /// <summary>
    /// Screen points in pixels: on the fire control, on the joystick, and on a free part of the
    /// screen where a finger turns the view.
    /// </summary>
    private static readonly Vector2 _fire = new(1073, 263), _walk = new(300, 220), _look = new(800, 400);

    [Theory]
    [InlineData(40, 1, 1.1)]
    [InlineData(400, 1.2, 1.7)]
    public void Acceleration_by_distance_leaves_short_drags_alone_and_lengthens_long_ones(int pixels, double leastGain, double mostGain)
    {
        // Compares the turn with acceleration to the turn without it over the same path. A short
        // drag may gain up to a tenth, a long one must gain at least a fifth.
        Assert.InRange(Turn(MobileInput.AccelerationType.Distance) / Turn(MobileInput.AccelerationType.None), leastGain, mostGain);

        // Makes a new Walk for each measurement, so neither inherits a turned view. The yaw is
        // returned as it stands, which makes the ratio rely on a view that starts at zero.
        float Turn(MobileInput.AccelerationType acceleration)
        {
            using var walk = new Walk();
            MobileInputManager.Instance.AimAccelType = acceleration;
            // The finger lands at way 0 and then moves 10 pixels every two frames, so both drags
            // have the same speed and differ in length.
            for (var way = 0; way <= pixels; way += 10)
            {
                Touch(walk, 1, way == 0 ? TouchPhase.Began : TouchPhase.Moved, _look + new Vector2(way, 0));
                walk.Frames(2);
            }
            return walk.Eye.Transform.EulerAngles.Y;
        }
    }

    [Fact]
    public void One_finger_walks_while_the_other_fires_and_aims()
    {
        using var walk = new Walk();
        Touch(walk, 1, TouchPhase.Began, _walk);
        walk.Frames(2);
        Touch(walk, 1, TouchPhase.Moved, _walk + new Vector2(0, 100));
        walk.Seconds(0.5f);
        Assert.True(walk.Player.Transform.Position.Z > 1);
        // The walking finger must not turn the view.
        Assert.Equal(0, walk.Eye.Transform.Forward.X, 1e-4f);

        Touch(walk, 2, TouchPhase.Began, _fire);
        walk.Frames(30); // the first shot only starts a session
        Assert.NotEmpty(walk.Misses);
        Drag(walk, 2, _fire, new Vector2(60, 0), frames: 10);
        Assert.True(walk.Eye.Transform.Forward.X > 0.02f, "The firing finger should turn the view.");

        // Two frames let the release take effect before the shots are counted. Half a second later
        // the count must be the same, with hits and misses added up because a shot may end as
        // either.
        Touch(walk, 2, TouchPhase.Ended, _fire);
        walk.Frames(2);
        var shots = walk.Misses.Count + walk.Hits.Count;
        walk.Frames(30);
        Assert.Equal(shots, walk.Misses.Count + walk.Hits.Count);
        Assert.Equal(InputMaster.InputManagerType.Touch, InputMaster.Instance.LastInputType);
    }

    [Fact]
    public void A_tap_does_not_shake_the_view_and_a_finger_keeps_what_it_took()
    {
        using var walk = new Walk();
        Touch(walk, 1, TouchPhase.Began, _look);
        walk.Frames(2);
        // Three pixels are too small a movement to count as a drag, so the view must not turn at
        // all.
        Touch(walk, 1, TouchPhase.Moved, _look + new Vector2(3, 0));
        walk.Frames(2);
        Assert.Equal(0, walk.Eye.Transform.Forward.X, 1e-5f);

        // Over the fire control it still only looks.
        Drag(walk, 1, _look, _fire - _look, frames: 10);
        walk.Frames(30);
        Assert.True(walk.Eye.Transform.Forward.X > 0.1f);
        // The finger landed on free screen and now rests on the fire control for 30 frames. A
        // control belongs to the finger that lands on it, so no shot is fired.
        Assert.Empty(walk.Misses);
    }

    [Fact]
    public void Controls_let_go_when_the_window_loses_the_player()
    {
        using var walk = new Walk();
        Touch(walk, 1, TouchPhase.Began, _walk);
        walk.Frames(2);
        Touch(walk, 1, TouchPhase.Moved, _walk + new Vector2(0, 100));
        walk.Frames(10);
        // Finger 1 is still down and no end of its touch is ever sent, so the loss of focus alone
        // must release the joystick.
        walk.Run.Input.SetFocus(false);
        walk.Frames(3);
        Assert.Equal(Vector2.Zero, InputMaster.Instance.GetInputDirection(KeyAction.move));

        // The control is free for the next finger.
        walk.Run.Input.SetFocus(true);
        // A different finger number is used, so the joystick may not go on waiting for finger 1.
        Touch(walk, 2, TouchPhase.Began, _walk);
        walk.Run.Frame();
        Assert.True(InputMaster.Instance.GetInputPressed(KeyAction.move));
    }

    [Fact]
    public void A_button_in_play_answers_each_finger_as_it_lands_and_not_again_as_it_lifts()
    {
        using var walk = new Walk();
        var button = new SceneObject("Canvas").Add<Canvas>().Button("Give up").Centre().Size(200, 200);
        button.Object.Add<InGameMobileButton>();
        var presses = 0;
        button.Clicked.Add(() => presses++);
        walk.Frames(2);

        // The same count is expected after both rounds: two fingers landing give two presses, and
        // their lifting adds none.
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            for (var finger = 1; finger <= 2; finger++) Touch(walk, finger, phase, button.Rect.ScreenPosition);
            walk.Frames(3);
            Assert.Equal(2, presses);
        }
    }

    [Fact]
    public void A_touch_makes_no_garbage()
    {
        using var walk = new Walk();
        Touch(walk, 1, TouchPhase.Began, _walk);
        Touch(walk, 2, TouchPhase.Began, _look);
        // The landing of both fingers and half a second of play stay outside the measurement,
        // which covers the frames with moving fingers.
        walk.Frames(30);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 60; i++)
            {
                Touch(walk, 1, TouchPhase.Moved, _walk + new Vector2(i, 40));
                Touch(walk, 2, TouchPhase.Moved, _look + new Vector2(i, 0));
                walk.Run.Frame();
            }
        }));
    }

    private static void Touch(Walk walk, int finger, TouchPhase phase, Vector2 position) => walk.Run.Input.Touch(finger, phase, position);

    /// <summary>
    /// Moves a finger that is already down and leaves it down, reaching from + way exactly in the
    /// last frame.
    /// </summary>
    private static void Drag(Walk walk, int finger, Vector2 from, Vector2 way, int frames)
    {
        for (var i = 1; i <= frames; i++)
        {
            Touch(walk, finger, TouchPhase.Moved, from + way * i / frames);
            walk.Run.Frame();
        }
    }
}
