/*
 * Lets a simulated hand with a known reaction and aiming error play a lesson, then checks that the
 * reported statistics give those figures back. A typical test calls Open to load a lesson with a
 * changed level, runs Autoplay, and passes the visit to Results, which waits for the end page and
 * collects its cells by key. Number turns a shown text into a value to compare. Two tests skip the
 * results page and read providers or trial stats directly. Tolerances are often one frame at 60
 * frames a second, since the game can notice nothing sooner.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Gallery;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Session;

namespace Vantor.Content.Tests;

/// <summary>A hand whose play is known reads it back.</summary>
public sealed class TrueFiguresTests : IDisposable
{
    private const string Dash = "-";

    /// <summary>
    /// xUnit builds a new instance of the class for every case, so the folder is shared only by the
    /// visits within one case.
    /// </summary>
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
        // The hand has no way to travel, so the kill time is the reaction alone, give or take one
        // frame of 16.7 ms.
        Assert.Equal(milliseconds, Number(results[StatKeys.AvgKillTime]), 1000 / 60.0);
        Assert.Equal(100, Number(results[StatKeys.Accuracy]));
    }

    [Fact]
    public void The_time_on_the_ball_is_its_score_and_its_share_the_accuracy()
    {
        using var game = Open("qp-track-sphere-1", static level => level.targetMoveSpeed = 0.5f);
        var hand = new Hand(0.2f, Error: 0);
        game.Autoplay(hand, static () => Scenes.Find<TrackMouseOver>()!.GetFoundTarget());
        // The clock starts once the ball is first found and runs for 42.3 s, after which the mouse
        // swings away. Out of 60 s that makes 42.3 / 60 = 70.5 percent, and a score of 42,300 in
        // milliseconds.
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
        // Both providers are initialized before play, so that they follow the draws from the first
        // shot on.
        over.Initialize(addToStatsUI: false);
        under.Initialize(addToStatsUI: false);

        play.Autoplay(new Hand(0.25f, Error: 0) { Overshoot = degrees });

        Assert.Equal((overshoots, undershoots), (over.GetValue(), under.GetValue()));
    }

    /// <summary>
    /// The expected accuracy follows from the shots that count for a target: a miss and then a hit
    /// make 1 of 2, or 50 percent, while a single missed shot makes 0. The misses all lie on the
    /// side to which the hand errs, so that side reads 100 - accuracy and the other reads 0.
    /// </summary>
    [Theory]
    [InlineData("a-click-wall-2", 3, 50)] // the second shot hits
    [InlineData("a-click-tiles-2", 4, 50)]
    [InlineData("a-flick-wall-1", 4, 50)]
    [InlineData("a-click-goalkeeper-1", 6, 50)]
    [InlineData("a-click-bounce-1", 8, 50)] // all round
    [InlineData("a-click-figures-1", 4, 0)] // there is no second shot
    [InlineData("a-flick-single-1", 8, 0)]
    [InlineData("a-ts-rings-1", 5, 0)] // only first shots are judged
    [InlineData("mob-sa-site-3", 4, 0)] // round corners and behind the back
    public void A_hand_that_misses_each_target_once_reads_on_which_side(string code, float degrees, float accuracy)
    {
        foreach (var side in (int[])[1, -1])
        {
            using var game = Open(code, static level =>
            {
                (level.amountOfTargetsInOneDraw, level.numberOfTargetsGreen, level.numberOfTargetsBlue, level.numberOfTargetsYellow) = (1, 16, 0, 0);
                if (level.game_mode != "a-ts-rings-1") return;
                (level.numberOfDraws, level.minAmountOfTargetsInOneDraw, level.maxAmountOfTargetsInOneDraw) = (1, 1, 2); // a miss meets no neighbour
                (level.trainingTime, level.targets[0].targetMoveSpeed) = (20, 0.1f);
            });
            Scenes.Find<GameController>()!.OnStartGame.Add(static () => Bus.Send(EventNames.ADD_SCORE, 1f)); // without a score there are no results

            game.Autoplay(new Hand(0.04f, Error: 0) { Overshoot = side * degrees }); // too quick for a bounce to fool it

            var results = Results(game);
            // Lessons that list a first-shot accuracy keep their misses under first-shot keys too,
            // so its presence picks the whole set of three.
            var (hits, past, shy) = results.ContainsKey(StatKeys.FirstShotAccuracy)
                ? (StatKeys.FirstShotAccuracy, StatKeys.FirstShotOvershootPercentage, StatKeys.FirstShotUndershootPercentage)
                : (StatKeys.Accuracy, StatKeys.OvershootPercentage, StatKeys.UndershootPercentage);
            Assert.Equal(accuracy, Number(results[hits]), 1.0);
            Assert.Equal(100 - accuracy, Number(results[side > 0 ? past : shy]), 1.0);
            Assert.Equal(0, Number(results[side > 0 ? shy : past]), 1.0);
        }
    }

    [Theory]
    [InlineData("a-track-wall-1")]
    [InlineData("qp-track-strafe-1")]
    [InlineData("mob-track-eagle-v-1")]
    [InlineData("mob-sa-sky-m-1")]
    [InlineData("a-ts-rings-1")]
    public void The_accuracy_of_a_held_trigger_is_the_share_of_its_time_on_the_target(string code)
    {
        const int framesAway = 200;
        using var game = Open(code, static level =>
        {
            (level.numberOfDraws, level.lockPlayer, level.targets[0].targetHP) = (1, true, 2400);
            if (level.trainingTime == 60) level.trainingTime = 15;
        });
        var (hand, framesOn) = (new Hand(0.03f, Error: 0), 0);
        var session = game.Session;
        var isHit = false;
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, _ => isHit = true);
        game.Autoplay(hand, () => Count() >= 120);

        game.Input.MoveMouse(new(0, -400));
        game.Input.SetKey(Key.Mouse0, true);
        // The trigger stays down while the view is off the target. Count is not called here, so
        // these 200 frames enter only the divisor: with 600 frames on the target the accuracy
        // should be 600 / 800 = 75 percent.
        game.Frames(framesAway);
        game.Input.SetKey(Key.Mouse0, false);
        // The count never falls below zero, so this condition does not stop the play; it only
        // keeps the tally going until the session ends.
        game.Autoplay(hand, () => Count() < 0);

        Assert.Equal(100.0 * framesOn / (framesOn + framesAway), Number(Results(game)[StatKeys.Accuracy]), 1.0);

        // Each call may add a frame, so it must run just once a frame. isHit stays true after the
        // first hit: the approach is left out, and from then on a frame with the button down
        // counts as one on the target.
        int Count() => framesOn += isHit && session.Status == GameController.GameStatus.STARTED && Mouse.IsDown(MouseButton.Left) ? 1 : 0;
    }

    [Theory]
    [InlineData("mob-react-wall-1", 250, 0.4f)]
    [InlineData("a-flick-single-1", 183, 0)]
    [InlineData("a-flick-single-1", 400, 0)]
    [InlineData("mob-sa-sky-m-1", 160, 0.1f)]
    [InlineData("mob-sa-sky-m-3", 400, 1)]
    [InlineData("mob-track-eagle-h-1", 400, 0)] // its people brake gently
    [InlineData("mob-track-eagle-h-3", 160, 0.1f)]
    [InlineData("mob-track-eagle-v-3", 250, 0.4f)]
    public void The_reaction_to_a_target_that_appears_or_turns_is_the_hand_s(string code, int milliseconds, float error)
    {
        using var game = Open(code, static _ => { });

        game.Autoplay(new Hand(milliseconds / 1000f, error));

        var results = Results(game);
        Assert.Equal(milliseconds, Number(results[StatKeys.AvgReactionTime]), 17.0);
        if (results.TryGetValue(StatKeys.AvgMovementReactionTime, out var ofFeet)) Assert.Equal(milliseconds, Number(ofFeet), 17.0);
    }

    [Theory]
    [InlineData("mob-track-eagle-h-1")]
    [InlineData("mob-track-eagle-v-3")]
    public void A_hand_that_lags_and_catches_up_by_flicks_reads_both_its_times(string code)
    {
        foreach (var reaction in (float[])[0.2f, 0.35f])
        {
            for (var seed = 1u; seed <= 3; seed++)
            {
                var stats = Trial.Play(code, new Hand(reaction, 0.4f) { CatchesUp = true }, seed).Stats;
                // These stats are in seconds, whereas the results page shows milliseconds.
                Assert.Equal(reaction, stats.avgReactionTime, 0.07f);
                Assert.True(stats.avgCorrectingTime > 0);
            }
        }
    }

    [Fact]
    public void A_target_that_was_never_lost_leaves_a_dash_and_no_head_shot_a_zero()
    {
        using var game = Open("mob-track-eagle-h-1", static level => level.numberOfDraws = 2);

        game.Autoplay(new Hand(0.05f, Error: 0));

        var results = Results(game);
        // With no loss there is nothing to average, hence the dash. Shots were fired but none hit
        // a head, so that share is a real zero.
        Assert.Equal((Dash, 0), (results[StatKeys.AvgCorrectionTime], Number(results[StatKeys.CriticalAccuracy])));
    }

    /// <summary>
    /// Tags are dropped whole, so that digits inside them do not join the figure. Then everything
    /// but digits and points goes, and 1,234 ms reads as 1234. A text without digits, such as the
    /// dash, makes Parse throw.
    /// </summary>
    private static double Number(string shown) => double.Parse(Regex.Replace(shown, "<[^>]*>|[^0-9.]", ""), CultureInfo.InvariantCulture);

    /// <summary>What the results page shows for each statistic, once its figures have counted up.</summary>
    private static Dictionary<string, string> Results(MenuVisit game)
    {
        game.Until(static () => MenuVisit.Shown == UIElementID.MobileMenuEndGame, atMost: 30);
        game.Seconds(2);
        // An active override icon takes precedence over the cell's text and is reported as a dash.
        // Two cells with the same key would make ToDictionary throw.
        return Scenes.Find<MobileMenuEndGameController>()!.GetInChildren<StatsPanelContainer>()!.StatsHolders
            .ToDictionary(static cell => cell.Settings.VariableKey, static cell => cell._overrideIcon!.Object.ActiveSelf ? Dash : cell.ValueText!.Text);
    }

    /// <summary>
    /// Loads twice: the first load fills in the level that belongs to the code, change edits it in
    /// place, and loading the active scene again starts the lesson on the edited figures. The
    /// caller disposes of the visit.
    /// </summary>
    private MenuVisit Open(string code, Action<SingletonParameters.LevelInfo> change)
    {
        var game = new MenuVisit(_folder);
        game.Load(code);
        change(SingletonParameters.Level);
        game.Load(Scenes.Active.Name);
        return game;
    }
}
