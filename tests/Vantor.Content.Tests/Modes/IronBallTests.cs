/*
 * Plays the sessions in which a single ball is tracked with the aim, and checks when the clock
 * starts, what ends a session early and how the ball moves. Ball is looked up in the running
 * scene. The conditions given to Autoplay serve two purposes: one stops the hand when the ball is
 * found, the other only measures and lets the play run to its end.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Levels.Tests;
using Vantor.Modes;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class IronBallTests
{
    private static Transform Ball => Scenes.Find<TrackMouseOver>()!.Transform;

    [Fact]
    public void Time_runs_from_when_the_ball_is_found_and_not_from_a_shot()
    {
        using var play = new Play("qp-track-sphere-1", setup: static request => request.levelInfo.trainingTime = 5);
        var start = Ball.Position;

        // The 7 seconds outlast the training time of 5, so a clock started by the shot would
        // already have ended the session.
        play.Fire();
        play.Seconds(7);
        Assert.Equal((GameStatus.STARTED, start), (play.Session.Status, Ball.Position));

        play.Autoplay(Hand.Usual, static () => Scenes.Find<TrackMouseOver>()!.GetFoundTarget());
        var found = Time.Now;
        play.Until(() => play.Session.Status == GameStatus.ENDED);
        Assert.Equal(5, Time.Now - found, 0.1);
    }

    [Fact]
    public void Who_stays_off_the_court_ends_the_session()
    {
        using var play = new Play("qp-track-sphere-1");

        play.Input.SetKey(Key.S, true);
        play.Until(static () => Camera.Main!.Transform.Position.Z < -30, atMost: 20);
        var left = Time.Now;
        play.Until(() => play.Session.Status == GameStatus.ENDED);

        Assert.Equal(5, Time.Now - left, 0.2);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_ball_hops_and_comes_down_again_and_never_runs_into_the_player(uint seed)
    {
        using var play = new Play("qp-track-sphere-3", seed);
        var (ball, eye) = (Ball, Camera.Main!.Transform);
        var (lowest, highest, nearest) = (float.MaxValue, 0f, float.MaxValue);

        play.Autoplay(Hand.Usual, () =>
        {
            (lowest, highest) = (MathF.Min(lowest, ball.Position.Y), MathF.Max(highest, ball.Position.Y));
            nearest = MathF.Min(nearest, Vector3.Distance(ball.Position, eye.Position));
            return false;
        });

        // The ball's middle may not sink below half its height, which is where it touches a floor
        // at 0.
        Assert.InRange(lowest, ball.Scale.Y / 2, 4);
        Assert.InRange(highest, 5.5f, 9);
        Assert.InRange(nearest, 6, 30);
    }
}
