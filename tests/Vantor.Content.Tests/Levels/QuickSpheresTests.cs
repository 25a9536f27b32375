/*
 * Plays the sphere levels and checks their timing, score, statistics and places. The long test
 * shares one frame number, shown, between NextDraw, which sets the start of a draw, and ShootAt,
 * which fires a given time after it. The others use a flawless scripted player, leave the spheres
 * to go by themselves, or ask the spawn helper directly. Times are counted in frames of a sixtieth
 * of a second.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Modes;
using Vantor.Records;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Levels.Tests;

public sealed class QuickSpheresTests
{
    [Fact]
    public void A_session_runs_from_the_first_shot_to_its_results()
    {
        // Five spheres, two at a time, make draws of 2, 2 and 1. Each stays for 1500 milliseconds.
        using var play = new Play("qp-flick-spheres-2", setup: request => (request.levelInfo.numberOfDraws, request.levelInfo.timeAlive) = (5, 1500));
        var session = (FlickGameController)play.Session;

        // The first shot starts the countdown; another one changes nothing.
        play.Seconds(1);
        Assert.Equal(GameController.GameStatus.NOT_STARTED, session.Status);
        play.Fire();
        Assert.Equal(GameController.GameStatus.STARTED, session.Status);
        play.Seconds(1);
        play.Fire();
        // About 2.8 seconds after the first shot the countdown is still running, so nothing has
        // appeared.
        play.Seconds(1.8);
        Assert.Equal(0, session.ActiveTargetCount);

        // A kill is worth 10 points less for every hundredth of a second since the last; a draw counts when it is over.
        var shown = NextDraw(2);
        Assert.All(Scenes.FindAll<TimeOutTarget>(), static sphere => Assert.True(sphere.Color.G > sphere.Color.R, "It is not green from the first moment on."));
        ShootAt(0.4);
        Assert.Equal(0, session.Score);
        ShootAt(1);
        // The first kill comes 0.4 seconds after the draw appeared: 10000 - 40 * 10 = 9600. The
        // second comes 0.6 seconds after the first: 10000 - 60 * 10 = 9400.
        Assert.Equal(9600 + 9400, session.Score);

        // A miss counts while something is there to be hit. What nobody shoots goes by itself.
        play.Fire();
        shown = NextDraw(2);
        ShootAt(0.5);
        // Turns the view away so that the next shot surely misses; the same amount back follows
        // below.
        play.Run.Input.MoveMouse(new Vector2(0, 600));
        play.Seconds(0.3);
        play.Fire();
        play.Until(() => session.ActiveTargetCount == 0, atMost: 1.1);
        // The sphere that was left goes after its 1.5 seconds. The tolerance is a little more than
        // one frame.
        Assert.Equal(1.5, (play.Run.Clock.Frame - shown) / 60.0, 0.02);
        Assert.Equal(19000 + 9500, session.Score);
        play.Run.Input.MoveMouse(new Vector2(0, -600));

        // Only one is left for the last draw.
        shown = NextDraw(1);
        play.Frames(5);
        Assert.Equal(1, session.ActiveTargetCount);
        ShootAt(0.4);
        play.Seconds(0.6);
        Assert.Equal(GameController.GameStatus.ENDED, session.Status);

        play.Until(() => Scenes.Active.Name == MobileScriptableObjectHolder.MenuScene);
        var results = MobileScriptableObjectHolder.Instance!;
        Assert.True(results.EndScene);
        // 19000 + 9500 + 9600. Four of five spheres were hit, and four of the five shots that
        // count, as those fired at nothing are left out: 80 each. The mean kill time is (0.4 + 0.6
        // + 0.5 + 0.4) / 4 = 0.475.
        Assert.Equal(38100, results.EndStats.score);
        Assert.Equal(80, results.EndStats.accuracy, 0.001f);
        Assert.Equal(80, results.EndStats.killRatio, 0.001f);
        Assert.Equal(0.475f, results.EndStats.avgKillTime, 0.0001f);

        var statistics = play.Posts[^1]["playData"]["statistics"];
        Assert.Equal("qp-flick-spheres-2", play.Posts[^1]["playParams"]["levelInfo"]["game_mode"].AsText);
        Assert.Equal([38100, 80, 0.475f, 80], new[] { "score", "accuracy", "avgKillTime", "killRatio" }.Select(key => MathF.Round(statistics[key].AsFloat, 4)));
        Assert.Equal(2, play.Posts.Count);

        long NextDraw(int spheres)
        {
            play.Until(() => session.ActiveTargetCount == spheres, atMost: 1);
            return play.Run.Clock.Frame;
        }

        void ShootAt(double seconds)
        {
            play.Aim();
            // Stops one frame early because the press takes effect in the next one: for 0.4
            // seconds it waits 23 frames and hits in the 24th.
            play.Until(() => play.Run.Clock.Frame - shown >= seconds * 60 - 1);
            play.Fire();
        }
    }

    [Theory]
    [InlineData("qp-flick-spheres-1")]
    [InlineData("qp-flick-spheres-2")]
    [InlineData("qp-flick-spheres-3")]
    public void Every_sphere_of_every_difficulty_can_be_shot_and_the_same_seed_gives_the_same_score(string code)
    {
        var flawless = new Hand(Reaction: 0, Error: 0);
        // Played twice with the same seed; the second score must repeat the first.
        var first = Trial.Play(code, flawless, seed: 11).Stats;
        Assert.Equal(100, first.killRatio, 0.001f);
        Assert.Equal(100, first.accuracy, 0.001f);
        Assert.Equal(first.score, Trial.Play(code, flawless, seed: 11).Stats.score);
    }

    [Fact]
    public void The_spheres_of_a_draw_keep_apart()
    {
        using var play = new Play("qp-flick-spheres-3", setup: request =>
            (request.levelInfo.horizontalPercentageSpawnFrame, request.levelInfo.verticalPercentageSpawnFrame) = (46, 44));
        var session = (FlickGameController)play.Session;
        play.Fire();
        for (var draw = 0; draw < 10; draw++)
        {
            play.Until(() => session.ActiveTargetCount == 3);
            var spheres = Scenes.FindAll<TimeOutTarget>().ConvertAll(static sphere => sphere.Transform);
            // The remainder closes the ring, so the pairs are 0-1, 1-2 and 2-0. Centres farther
            // apart than one width mean that the spheres don't overlap.
            for (var i = 0; i < 3; i++) Assert.True(Vector3.Distance(spheres[i].Position, spheres[(i + 1) % 3].Position) > spheres[i].Scale.X);
            play.Until(() => session.ActiveTargetCount == 0);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-250)] // up, where only the lower part of the view is near enough to the horizon
    [InlineData(250)]
    public void Spheres_appear_only_where_they_can_be_seen(int counts)
    {
        using var play = new Play("S_Flicking/hard");
        play.Run.Input.MoveMouse(new Vector2(200, -counts));
        play.Seconds(0.2);
        var sampler = Scenes.Find<FOVSpawnHelper>()!;
        var eye = Camera.Main!;

        // The helper may find no place and return null, which OfType drops.
        var places = Enumerable.Range(0, 3000).Select(_ => sampler.GetSpawnPosition()).OfType<Vector3>().ToList();

        // At least 500 places must be left, or the checks below would say little.
        Assert.InRange(places.Count, 500, 3000);
        Assert.All(places, place =>
        {
            var seen = eye.WorldToViewport(place);
            // The places keep a tenth of the view free at each edge; the extra thousandth allows
            // for rounding.
            Assert.InRange(seen.X, 0.099f, 0.901f);
            Assert.InRange(seen.Y, 0.099f, 0.901f);
            Assert.False(seen is { X: > 0.64f and < 0.77f, Y: < 0.3f }, "It is behind the pistol.");
            Assert.False(seen is { X: > 0.32f and < 0.68f, Y: > 0.87f }, "It is behind the score.");
            Assert.InRange(place.Y - eye.Transform.Position.Y, -13.3f, 5);
            Assert.False(Physics.Linecast(eye.Transform.Position, place, out var _, Layers.Mask(GameLayers.Floor, GameLayers.Scenery)));
        });
    }
}
