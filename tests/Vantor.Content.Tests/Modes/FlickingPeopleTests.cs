using Vantor.Agents;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Components;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class FlickingPeopleTests
{
    private static AcademyFlickingGameController Lesson => Scenes.Find<AcademyFlickingGameController>()!;

    private static FlickingHumanoid? Runner => Scenes.Find<FlickingHumanoid>();

    private static float Figure(string key) => JsonNode.Parse(Lesson.GetStatsAsJSONObject())[key].AsFloat;

    [Theory]
    [InlineData(1024, 768, 40)]
    [InlineData(900, 1600, 60)]
    public void In_a_narrow_view_the_mark_is_still_before_the_wall_and_looks_as_large(int width, int height, float fov)
    {
        using var play = new Play("a-flick-single-1", setup: static request => request.levelInfo.numberOfDraws = 3);
        var usual = ShareOfWidth();
        Screen.Resize(width, height);
        SingletonParameters.Game.fov = fov;
        play.Load(Scenes.Active.Name);

        Assert.Equal(usual, ShareOfWidth(), usual * 0.03f);
        play.Autoplay(Hand.Strong, static () => Lesson.Status == GameStatus.ENDED, atMost: 15);
        Assert.True(Lesson.Score > 0);

        float ShareOfWidth()
        {
            play.Frames(3);
            var (eye, mark) = (Camera.Main!, Lesson._lookAtDetectorAlt.Get<Collider>()!.Bounds);
            return (eye.WorldToScreen(mark.Center + eye.Transform.Right * mark.Size.X).X - eye.WorldToScreen(mark.Center).X) / eye.PixelSize.X;
        }
    }

    [Fact]
    public void Only_a_shot_at_the_mark_brings_a_runner_and_one_who_gets_away_counts_for_nothing()
    {
        using var play = new Play("a-flick-single-2", setup: static request => request.levelInfo.numberOfDraws = 1);
        play.Seconds(2);
        play.Input.MoveMouse(new(300, 0));
        play.Frames(2);
        play.Fire();
        play.Input.MoveMouse(new(-300, 0));
        play.Seconds(2);
        Assert.Equal((GameStatus.NOT_STARTED, null), (Lesson.Status, Runner));

        play.Fire();
        play.Until(static () => Runner is not null, atMost: 1.4);
        var (shown, start) = (Time.Now, Runner!.Transform.Position);
        var end = start;
        play.Until(() =>
        {
            if (Runner is not { } runner) return true;
            end = runner.Transform.Position;
            Assert.InRange((Scenes.Find<AnchoredFollow>()!.Transform.Position - end).Flattened().Length(), 0, 0.1f);
            return false;
        });

        Assert.Equal(2, Time.Now - shown, 0.05);
        Assert.Equal(start.Y, end.Y, 0.1);
        Assert.InRange(MathF.Abs(end.X - start.X), 7, 8.1);
        play.Until(static () => Lesson.Status == GameStatus.ENDED, atMost: 1.1);
        Assert.Equal((0, 0), (Lesson.Score, Figure(StatKeys.UndershootPercentage)));
    }

    [Theory]
    [InlineData(false, 1000)]
    [InlineData(true, 1500)]
    public void A_hit_is_worth_its_value_and_a_bonus_by_the_measured_times(bool headOnly, float value)
    {
        using var play = new Play("a-flick-single-1", setup: request =>
            (request.levelInfo.numberOfDraws, request.levelInfo.targets[0].targetHeadshotOnly) = (1, headOnly));

        play.Autoplay(new Hand(0.3f, Error: 0));

        var (reaction, flick) = (Figure(StatKeys.AvgReactionTime), Figure(StatKeys.AvgTimeToTarget));
        Assert.InRange(reaction, 0.3f, 0.38f); // a flick begins slowly
        Assert.InRange(flick, 0.05f, 0.6f);
        Assert.Equal(value * (1 + (1.5f - reaction - flick) / 1.25f), Lesson.Score, 1.0);
    }

    [Theory]
    [InlineData(8, 100, 0)]
    [InlineData(-8, 0, 100)]
    public void A_miss_ends_the_round_and_is_judged_by_its_side(float degrees, float overshoots, float undershoots)
    {
        using var play = new Play("a-flick-single-2", setup: static request => (request.levelInfo.numberOfDraws, request.levelInfo.targets[0].targetMoveSpeed) = (6, 0));

        play.Autoplay(new Hand(0.25f, Error: 0) { Overshoot = degrees });

        Assert.Equal((0, overshoots, undershoots), (Lesson.Score, Figure(StatKeys.OvershootPercentage), Figure(StatKeys.UndershootPercentage)));
    }

    [Fact]
    public void A_hit_before_the_view_has_turned_takes_no_time_from_an_earlier_round()
    {
        using var play = new Play("a-flick-single-1", setup: static request => (request.levelInfo.numberOfDraws, request.levelInfo.targets[0].targetMoveSpeed) = (2, 0));
        play.Autoplay(Hand.Strong, static () => Lesson.Score > 0);
        var first = Figure(StatKeys.AvgTimeToTarget);
        play.Autoplay(Hand.Strong, static () => Runner is not null);

        var eye = Camera.Main!.Transform;
        Runner!.Transform.Position = eye.Position + eye.Forward * 8 + System.Numerics.Vector3.UnitY * 0.5f;
        play.Frames(2);
        play.Fire();

        Assert.Equal(100, Figure(StatKeys.Accuracy));
        Assert.Equal(first / 2, Figure(StatKeys.AvgTimeToTarget), 0.002);
    }

    [Fact]
    public void It_can_build_its_own_place_put_its_people_on_rings_and_start_by_a_look()
    {
        using var play = new Play("Gallery flicking rings");
        play.Until(static () => Runner is not null, atMost: 1.5);
        var height = Runner!.Transform.Position.Y;
        play.Seconds(1);
        Assert.Equal(height, Runner.Transform.Position.Y, 0.1);

        play.Autoplay(Hand.Strong);

        Assert.InRange(Lesson.Score, 6000, 24000);
        Assert.InRange(Lesson._floor!.Transform.Position.Y, -12, -5);
    }

    [Fact]
    public void In_a_place_of_its_own_the_ring_is_unseen_and_keeps_within_the_radii()
    {
        using var play = new Play("Gallery flicking rings");
        (Lesson._useStaticEnvironment, Lesson._minSpawnRadius, Lesson._maxSpawnRadius) = (true, 5, 6);

        play.Until(static () => Runner is not null, atMost: 1.5);

        Assert.Equal(6, Runner!.Transform.Position.Flattened().Length(), 0.1);
        Assert.False(Lesson._dynamicPlatform!.Visible);
    }
}
