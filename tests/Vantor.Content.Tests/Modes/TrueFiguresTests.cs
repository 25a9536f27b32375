using System.Globalization;
using System.Text.RegularExpressions;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Session;

namespace Vantor.Content.Tests;

/// <summary>A hand whose play is known reads it back.</summary>
public sealed class TrueFiguresTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(183)]
    [InlineData(400)]
    public void Spheres_that_appear_under_the_crosshair_fall_after_the_reaction(int milliseconds)
    {
        using var game = Open("qp-flick-spheres-1", static level =>
            (level.numberOfDraws, level.horizontalPercentageSpawnFrame, level.verticalPercentageSpawnFrame) = (5, 50, 50));

        game.Autoplay(new Hand(milliseconds / 1000f, Error: 0));

        var results = Results(game);
        Assert.Equal(milliseconds, Number(results[StatKeys.AvgKillTime]), 1000 / 60.0);
        Assert.Equal(100, Number(results[StatKeys.Accuracy]));
    }

    [Fact]
    public void The_time_on_the_ball_is_its_score_and_its_share_the_accuracy()
    {
        using var game = Open("qp-track-sphere-1", static level => level.targetMoveSpeed = 0.5f);
        var hand = new Hand(0.2f, Error: 0);
        game.Autoplay(hand, static () => Scenes.Find<TrackMouseOver>()!.GetFoundTarget());
        var end = Time.Now + 42.3;
        game.Autoplay(hand, () => Time.Now >= end);

        game.Input.MoveMouse(new(0, -900));

        Assert.Equal(70.5, Number(Results(game)[StatKeys.Accuracy]), 0.1);
        Assert.Equal(42300, Records.MobileScriptableObjectHolder.Instance!.EndStats.score, 2000 / 60.0);
    }

    [Theory]
    [InlineData(3, 100, 0)]
    [InlineData(-3, 0, 100)]
    public void A_hand_that_always_goes_too_far_or_falls_short_is_told_so(float degrees, float overshoots, float undershoots)
    {
        using var play = new Play("qp-flick-spheres-1", setup: static request => request.levelInfo.numberOfDraws = 12);
        StatisticProvider over = new FirstShotOvershootStatisticProvider(), under = new FirstShotUndershootStatisticProvider();
        over.Initialize(addToStatsUI: false);
        under.Initialize(addToStatsUI: false);

        play.Autoplay(new Hand(0.25f, Error: 0) { Overshoot = degrees });

        Assert.Equal((overshoots, undershoots), (over.GetValue(), under.GetValue()));
    }

    [Theory]
    [InlineData(6, 50, 0)]
    [InlineData(-6, 0, 50)]
    public void A_keeper_who_misses_each_ball_once_reads_on_which_side(float degrees, float overshoots, float undershoots)
    {
        using var game = Open("a-click-goalkeeper-1", static level => (level.amountOfTargetsInOneDraw, level.numberOfTargetsGreen, level.numberOfTargetsBlue) = (1, 4, 0));

        game.Autoplay(new Hand(0.25f, Error: 0) { Overshoot = degrees });

        var results = Results(game);
        Assert.Equal((50, overshoots, undershoots),
            (Number(results[StatKeys.Accuracy]), Number(results[StatKeys.OvershootPercentage]), Number(results[StatKeys.UndershootPercentage])));
    }

    [Theory]
    [InlineData("a-flick-single-1", 183, 1)]
    [InlineData("a-flick-single-1", 400, 1)]
    [InlineData("mob-sa-sky-m-1", 183, 1)]
    [InlineData("mob-sa-sky-m-2", 400, 1)]
    [InlineData("mob-track-eagle-h-3", 400, 2)] // its people brake more gently, and the beginning of an answer is less sharp
    public void The_reaction_to_a_target_that_appears_or_turns_is_the_hand_s(string code, int milliseconds, int frames)
    {
        using var game = Open(code, static _ => { });

        game.Autoplay(new Hand(milliseconds / 1000f, Error: 0));

        Assert.Equal(milliseconds, Number(Results(game)[StatKeys.AvgReactionTime]), frames * 17.0);
    }

    private static double Number(string shown) => double.Parse(Regex.Replace(shown, "<[^>]*>|[^0-9.]", ""), CultureInfo.InvariantCulture);

    /// <summary>What the results page shows for each statistic, once its figures have counted up.</summary>
    private static Dictionary<string, string> Results(MenuVisit game)
    {
        game.Until(static () => MenuVisit.Shown == UIElementID.MobileMenuEndGame, atMost: 30);
        game.Seconds(2);
        return Scenes.Find<MobileMenuEndGameController>()!.GetInChildren<StatsPanelContainer>()!.StatsHolders
            .ToDictionary(static cell => cell.Settings.VariableKey, static cell => cell.ValueText!.Text);
    }

    private MenuVisit Open(string code, Action<SingletonParameters.LevelInfo> change)
    {
        var game = new MenuVisit(_folder);
        game.Load(code);
        change(SingletonParameters.Level);
        game.Load(Scenes.Active.Name);
        return game;
    }
}
