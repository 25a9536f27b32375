/*
 * Checks at which second the two kinds of condition checker report, by playing strings of events
 * against a simulated stage. Each test hooks up a handler that notes the current second, lets Play
 * turn the characters into bus events or key presses with a second of frames after each, and
 * compares the noted seconds with the expected string. The local variable second ties them
 * together: Play raises it through a ref while the handler reads the same captured variable.
 */
using Vantor.Damage;
using Vantor.EndConditions;
using Vantor.Foundation.Tests;
using Vantor.Session;

namespace Vantor.Game.Tests.Session;

public sealed class ConditionTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose()
    {
        // The check comes before the stage is torn down, so a warning logged during a test fails
        // it even when its own assertions hold.
        Assert.Empty(_stage.Warnings);
        _stage.Dispose();
    }

    // What happens, second by second: a kill, an accident, a round over, a key, or nothing. The numbers are the seconds of each report.
    [Theory]
    [InlineData(EndConditionsRequired.Any, "k.k.k.k...", "5 7 10")]
    [InlineData(EndConditionsRequired.All, "k.k.k.x...", "10")]
    [InlineData(EndConditionsRequired.All, "k.k.......", "")]
    [InlineData(EndConditionsRequired.Custom, "k.k.x.k...", "7 10")]
    public void A_session_ends_when_enough_of_its_conditions_are_reached(EndConditionsRequired required, string events, string reports)
    {
        var seen = new List<int>();
        var second = 0;
        var checker = new SceneObject("Checker").Add<EndConditionChecker>(c =>
        {
            (c._endConditionsRequired, c._customEndConditionsRequired) = (required, 2);
            c._endConditions = [new KillCountEndCondition { _targetKillCount = 3 }, new EndConditions.TimerEndCondition { _time = 9.5f }, new ButtonPressedCondition()];
        });
        // This relies on the button condition standing third in the list above. The Any row then
        // runs on kills and time alone: the third kill reports at 5, the fourth again at 7, and
        // 9.5 seconds run out within second 10.
        if (required == EndConditionsRequired.Any) checker._endConditions.RemoveAt(2);
        checker.OnEndConditionsComplete += () => seen.Add(second);
        checker.Initialize();
        checker.StartChecking();
        Play(events, ref second);
        Assert.Equal(reports, string.Join(' ', seen));

        // What is gone with its scene hears nothing more.
        checker.Object.Destroy();
        _stage.Frames(2);
        Play("kkkx", ref second);
        Assert.Equal(reports, string.Join(' ', seen));
    }

    /// <summary>
    /// In "rounds" the third kill falls on 4 but the third release on 7, so releases are what
    /// counts there. "survival" counts its 4.5 seconds from the kill that opens second 2 and is met
    /// at 5.5, within second 6, while "timer" counts from the start. The second x of "key" must add
    /// no report.
    /// </summary>
    [Theory]
    [InlineData("kills", "k.kk...", "4")]
    [InlineData("rounds", "krkkrkr", "7")]
    [InlineData("accidents", "kaaka..", "5")]
    [InlineData("survival", ".k.......", "6")]
    [InlineData("timer", ".k.......", "5")]
    [InlineData("key", "..x.x", "3")]
    public void An_earlier_condition_is_met_once(string kind, string events, string reports)
    {
        var limits = new List<float>();
        // Listening begins before the checker exists, because the checker starts as soon as it is
        // enabled and a limit announced then would be missed.
        Bus.Listen<float>(EventNames.TIME_LIMIT_SET, limits.Add);
        var seen = new List<int>();
        var second = 0;
        new SceneObject("Checker").Add<ConditionChecker>(checker =>
        {
            checker._startOn = ConditionChecker.StartOn.WhenEnabled;
            checker._conditions = [kind switch
            {
                "kills" => new KillCountCondition { _targetKillCount = 3 },
                "rounds" => new KillCountCondition { _targetKillCount = 3, _countPerSession = true },
                "accidents" => new SurvivalKillCountCondition { _targetCount = 3 },
                "survival" => new SurvivalTimerEndCondition { _time = 4.5f },
                "timer" => new Modes.TimerEndCondition { _time = 4.5f },
                _ => new KeyPressedCondition(),
            }];
            checker.OnRequiredConditionsMet += () => seen.Add(second);
        });
        Play(events, ref second);
        Assert.Equal(reports, string.Join(' ', seen));
        Assert.Equal(kind is "survival" or "timer" ? [4.5f] : [], limits);
    }

    private void Play(string events, ref int second)
    {
        var (player, target) = (new SceneObject("Player").Transform, new SceneObject("Target").Transform);
        foreach (var what in events)
        {
            second++;
            if (what == 'r') Bus.Send(EventNames.ON_ALL_OBJECTS_RELEASED, 0);
            if (what == 'x') _stage.Run.Input.SetKey(Key.X, true);
            if (what is 'k' or 'a')
            {
                var effect = what == 'k' ? DamageInfo.DamageEffectType.PIERCING : DamageInfo.DamageEffectType.ENVIRONMENT;
                Bus.Send(EventNames.ON_HIT, new DamageInfo(1, target, player, default, default, null, effect) { IsLethal = true });
                Bus.Send(EventNames.ON_TARGET_DEATH, target.Object);
            }
            // Two halves of 30 frames make one second. The key is let go between them, so that a
            // later x is a new press and not a held key.
            _stage.Frames(30);
            _stage.Run.Input.SetKey(Key.X, false);
            _stage.Frames(30);
        }
    }
}
