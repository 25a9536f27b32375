/*
 * Checks what remains of a session once it has ended: the stored end statistics, the numbers on
 * the panel and the posted JSON. A test usually calls Begin to get through the start, sends a Kill
 * over the bus and ends the session through EndGame or a timer. Statistics providers are put in
 * with Add before play begins. Some tests destroy the level's own session and put a Lesson in its
 * place, which then has to be ended and read instead.
 */
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Records;
using Vantor.Scripts.Controllers;

namespace Vantor.Session.Tests;

public sealed class EndOfSessionTests : IDisposable
{
    private readonly Play _play = new("S_Practice");

    public EndOfSessionTests() => _play.Frames(2);

    /// <summary>
    /// Looked up anew at each use, so it also serves after a test has replaced the session.
    /// </summary>
    private static MobileGameRunTimeScriptableObject.MobileUserStats EndStats => MobileScriptableObjectHolder.Instance!.EndStats;
    private static StatsUI Panel => Hud.Find<StatsUI>(UIElementID.StatsUI)!;

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Damage_a_second_comes_from_its_provider_or_else_from_the_score(bool hasProvider)
    {
        var provider = new DamagePerSecondStatisticProvider();
        if (hasProvider) Add(provider);
        Begin();
        Kill();
        _play.Session.EndGame(true);
        Assert.True(EndStats.dps > 0);
        // Without a provider the score is spread over 60 seconds, so a score of 1000 would give
        // about 16.67.
        Assert.Equal(hasProvider ? provider.GetValue() : EndStats.score / 60f, EndStats.dps, 0.02f);
    }

    [Fact]
    public void A_provider_s_score_is_kept_for_the_results_as_it_is_posted()
    {
        // The old session is destroyed and a frame passes before the lesson is made, so that the
        // two do not run side by side.
        _play.Session.Object.Destroy();
        _play.Frame();
        var lesson = new SceneObject("Lesson").Add<Lesson>(static session => session._scoreProvider = new KillBasedScoreProvider { _multiplier = 2.7f });
        _play.Frames(2);
        Begin();
        Kill();
        lesson.EndGame(true);
        // One kill times 2.7 is 2.7, which is rounded to 3 and not cut to 2. The stored number and
        // the posted text must agree.
        Assert.Equal((3, "3"), (EndStats.score, JsonNode.Parse(lesson.GetStatsAsJSONObject())[StatKeys.Score].AsText));
    }

    [Fact]
    public void A_key_is_posted_once_however_many_providers_have_it()
    {
        Add(new AverageAccuracyStatisticProvider());
        // The session is read without having been played. Single fails both when the key is
        // missing and when it is there twice.
        Assert.Single(Utils.JSONHelper.GetKeysFromJSON(_play.Session.GetStatsAsJSONObject()), StatKeys.Accuracy);
    }

    [Fact]
    public void A_cheat_leaves_one_point_also_of_a_provider_s_score()
    {
        Begin();
        Kill();
        _play.Session.HasUsedCheatCode = true;
        // There is a kill before the cheat and one after it, so neither earlier nor later points
        // may survive.
        Kill();
        _play.Session.EndGame(true);
        Assert.Equal((1, 1f), (EndStats.score, Panel.LeftCenterStat.Value));
        // The post is looked for a few frames after the end, and the newest one is taken.
        _play.Frames(5);
        Assert.Equal("1", _play.Posts[^1]["playData"]["statistics"][StatKeys.Score].AsText);
    }

    [Fact]
    public void The_last_points_show_although_they_came_with_the_end()
    {
        Begin();
        Kill();
        // No frame runs between the kill and the end, so the panel has to take in the last points
        // after play is over.
        _play.Session.EndGame(true);
        _play.Frames(3);
        Assert.Equal(1000, EndStats.score);
        Assert.Equal("1 000", Panel.LeftCenterStat._statsSettings._valueText!.Text);
    }

    [Fact]
    public void A_session_that_ended_before_its_first_shot_does_not_start()
    {
        var (session, starts) = (_play.Session, 0);
        Bus.Listen<bool>(EventNames.ON_END_START_COOLDOWN, _ => starts++);
        session.SkipEndGame = true;
        session.EndGame(false);
        // Begin waits longer than the start countdown, so a start would have been counted by now.
        Begin();
        Assert.Equal((GameController.GameStatus.ENDED, 0), (session.Status, starts));
    }

    [Fact]
    public void A_lesson_runs_by_its_clock_and_keeps_the_ratio_it_has_set()
    {
        _play.Session.Object.Destroy();
        _play.Frame();
        var host = new SceneObject("Lesson");
        // The checker is put on the same object before the lesson, so the lesson finds its end
        // condition there.
        host.Add<ConditionChecker>(checker => checker._conditions = [new Modes.TimerEndCondition { _time = 2, _precision = 1 }]);
        var lesson = host.Add<Lesson>(session => session._scoreProvider = new TimeBasedScoreProvider { _multiplier = 100 });
        _play.Frames(2);
        Begin();
        _play.Seconds(0.4);
        // With a countdown of about three seconds, Begin leaves 0.1 seconds of play. Another 0.4
        // bring the clock from 2 down to about 1.5.
        Assert.InRange(Panel.MainCenterStat.Value, 1.3f, 1.6f);

        _play.Until(() => lesson.Status == GameController.GameStatus.ENDED, atMost: 3);
        // Two seconds at 100 points each give 200, with room for a frame or so either way. No kill
        // was made, which shows as an average kill time of -1.
        Assert.InRange(EndStats.score, 198, 202);
        Assert.Equal((80, -1), (EndStats.killRatio, EndStats.avgKillTime));
    }

    /// <summary>
    /// Reports a lethal hit by the player straight to the bus, without a shot. Each call makes a
    /// new target, so no two kills share one.
    /// </summary>
    private static void Kill() => Bus.Send(EventNames.ON_HIT, new DamageInfo(
        100, new SceneObject("Target").Add<Health>().Transform, Scenes.FindByTag(Tags.Player)!.Transform, default, default, null, DamageInfo.DamageEffectType.PIERCING)
    {
        IsLethal = true,
        EffectiveDamage = 100,
    });

    /// <summary>
    /// The provider joins the session before it is initialized, and it gets no cell on the panel.
    /// </summary>
    private void Add(IStatsProvider provider)
    {
        _play.Session.AddStatsProvider(provider);
        provider.Initialize(addToStatsUI: false);
    }

    /// <summary>
    /// Pulls the trigger by way of the bus and waits out the countdown, so that what follows
    /// happens in play.
    /// </summary>
    private void Begin()
    {
        Bus.Send(EventNames.WEAPON_TRIGGERD, 0);
        _play.Seconds(3.1);
    }

    private sealed class Lesson : FundamentalAcademyGameController
    {
        protected override void OnPlayEnded()
        {
            // Set before the base method runs, so that the base finds the ratio in place when it
            // finishes the play.
            Killratio = 80;
            base.OnPlayEnded();
        }
    }
}
