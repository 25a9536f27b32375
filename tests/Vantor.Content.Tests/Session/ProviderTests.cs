/*
 * Feeds one scripted course of events to every statistic and score provider in the table and
 * compares the figure each one reports. The providers are initialized before the first event, then
 * hear spawns, hits and misses over the Bus while 2.5 seconds pass. Hit and AddTarget build the
 * events and targets. At the end all providers are disposed, and a further kill must leave the
 * first one's figure alone.
 */
using System.Globalization;
using System.Numerics;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Runtime.Components;
using Vantor.Levels.Tests;
using Vantor.Spawning;

namespace Vantor.Session.Tests;

public sealed class ProviderTests
{
    [Fact]
    public void Every_provider_reads_its_figure_from_the_same_session()
    {
        using var play = new Play("S_Practice");
        // Hits and misses count as the player's by this transform as their source.
        var player = Scenes.FindByTag(Tags.Player)!.Transform;
        (IStatsProvider Provider, float Value)[] expected =
        [
            (new TotalKillsStatisticProvider(), 2f),
            (new KillRatioStatisticProvider(), 50f),
            (new KillPerSecondStatisticProvider(), 0.8f),
            (new DamagePerSecondStatisticProvider(), 96f),
            (new DamageTakenStatisticProvider { _multiplier = 2 }, 30f),
            (new AverageTimeToKillStatisticProvider(), 2f),
            (new AverageAccuracyStatisticProvider { _multiplier = 2 }, 120f),
            (new AverageCriticalAccuracyStatisticProvider(), 33.333f),
            (new KillBasedScoreProvider { _multiplier = 10 }, 20f),
            (new TargetBasedScoreProvider(), 150f),
            (new TimeToKillBasedScoreProvider { _multiplier = 100 }, 400f),
            (new DamageBasedScoreProvider { _enemyDamageMultiplier = 2 }, 180f),
            (new StatisticBasedScoreProvider { _statistic = BaseStatistic.TotalKills, _multiplier = 7 }, 14f),
            (new AccuracyBasedScoreProvider { _scoreSystem = AccuracyBasedScoreProvider.BaseScoreSystem.Damage, _multiplier = 10 }, 1122f),
            (new NormalizedStatisticMultiplierScoreProvider { _statisticA = BaseStatistic.KillRatio, _statisticB = BaseStatistic.TimeToKill }, 10f),
        ];
        // Comes before any event is sent, as a provider counts what it hears from here on.
        foreach (var (provider, _) in expected) provider.Initialize(addToStatsUI: false);

        // Both targets appear at time 0 with 4 seconds to live. Killed at 1.5 and 2.5, they
        // average 2 seconds and leave 2.5 + 1.5 = 4 seconds unused, worth 400 at a multiplier of
        // 100.
        var (first, second) = (AddTarget(worth: 100), AddTarget(worth: 50));
        // Four spawns against two kills give the kill ratio of 50.
        for (var i = 0; i < 4; i++) Bus.Send(EventNames.ON_OBJECT_SPAWNED, 0);
        play.Seconds(1.5);
        Hit(player, first, 100, isLethal: true, DamageInfo.DamageHitType.HEADSHOT);
        // Damage to the player: 30 taken, and at an enemy multiplier of 2 the damage score is 240
        // - 60 = 180.
        Hit(first, player, 30);
        Hit(player, second, 40);
        Bus.Send(EventNames.ON_MISS, new MissInfo(player, new ShotInfo(Vector3.UnitZ)));
        Bus.Send(EventNames.ON_MISS, new MissInfo(player, new ShotInfo(Vector3.UnitZ)));
        // A miss by someone else. The player has 3 hits in 5 shots, so 60 percent, doubled to 120
        // by the multiplier; one headshot in 3 hits gives 33.333.
        Bus.Send(EventNames.ON_MISS, new MissInfo(second, new ShotInfo(Vector3.UnitZ)));
        play.Seconds(1);
        // The second kill at 2.5 seconds completes 2 / 2.5 = 0.8 kills and 240 / 2.5 = 96 damage
        // per second.
        Hit(player, second, 100, isLethal: true);
        Hit(second, second, -1);

        // Rows are compared as text with the type's name in them, so that a failure tells which
        // provider is off.
        Assert.Equal(expected.Select(static row => $"{row.Provider.GetType().Name} {row.Value}"),
            expected.Select(static row => $"{row.Provider.GetType().Name} {MathF.Round(float.Parse(row.Provider.GetValueString(), CultureInfo.InvariantCulture), 3)}"));

        // A provider that has ended hears nothing more, and may end twice.
        foreach (var (provider, _) in expected) provider.Dispose();
        foreach (var (provider, _) in expected) provider.Dispose();
        Hit(player, second, 100, isLethal: true);
        // Still 2, though a third lethal hit was sent.
        Assert.Equal("2", expected[0].Provider.GetValueString());
    }

    private static Transform AddTarget(float worth)
    {
        var target = new SceneObject("Target");
        target.Add<LifeTimer>().Initialize(4);
        target.Add<ScoreHolder>(holder => holder._startingScore = worth);
        target.Add<Health>();
        return target.Transform;
    }

    /// <summary>
    /// Effective damage is floored at 0, so a hit of -1 carries none.
    /// </summary>
    private static void Hit(
        Transform source, Transform target, float damage, bool isLethal = false, DamageInfo.DamageHitType type = DamageInfo.DamageHitType.NORMAL)
    {
        var shot = new ShotInfo(Vector3.UnitZ);
        Bus.Send(EventNames.ON_HIT, new DamageInfo(damage, target, source, default, default, shot, DamageInfo.DamageEffectType.PIERCING)
        {
            EffectiveDamage = MathF.Max(0, damage), IsLethal = isLethal, HitType = type,
        });
    }
}
