/*
 * Keeps four figures on kills, each fed by hit events and held in its own counters. Three count
 * only the player's lethal hits: as a plain total, against the number of spawns, and against the
 * time since the first spawn. The fourth averages the lifetimes of killed targets, whoever made
 * the kill, and reads them through TryGetLifeTimer.
 */
using Vantor.Damage;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>Kills by the player.</summary>
public sealed class TotalKillsStatisticProvider : StatisticProvider
{
    private int _killCounter;

    public override string Name => StatKeys.TotalKills;
    protected override float Statistic => _killCounter;

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddToStatsUI(StatsUiSettings.StatistickType.Default);
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.Source.IsPlayer()) return;
        if (hit.IsLethal) _killCounter++;
        // Runs for the player's non-lethal hits as well, when the count is unchanged.
        UpdateHUD();
    }
}

/// <summary>Kills in percent of all that spawned.</summary>
public sealed class KillRatioStatisticProvider : StatisticProvider
{
    private int _totalKills;
    private int _totalSpawned;

    public override string Name => StatKeys.KillRatio;
    /// <summary>
    /// Zero spawns give 0 instead of a division by zero. The cast keeps the fraction: 1 kill of 4
    /// spawns gives 25.
    /// </summary>
    public float KillRatio => _totalSpawned == 0 ? 0 : (float)_totalKills / _totalSpawned * 100;
    protected override float Statistic => KillRatio;

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        // A spawn lowers the ratio, but the HUD shows that only after the next kill or release.
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_SPAWNED, _ => _totalSpawned++);
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_RELEASED, _ => UpdateHUD());
        AddToStatsUI(StatsUiSettings.StatistickType.Procentile);
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.Source.IsPlayer() || !hit.IsLethal) return;
        _totalKills++;
        UpdateHUD();
    }
}

/// <summary>Kills a second since the first spawn.</summary>
public sealed class KillPerSecondStatisticProvider : StatisticProvider
{
    /// <summary>
    /// Null until something spawns; TotalTime is 0 for as long, and so is the rate.
    /// </summary>
    private double? _startTime;
    private double _currentTime;
    private int _totalKills;

    public override string Name => StatKeys.KillsPerSecond;
    public float TotalTime => _startTime is { } start ? (float)(_currentTime - start) : 0;
    /// <summary>
    /// TotalTime is a float, so the whole number of kills isn't cut: 3 kills in 2 seconds give 1.5.
    /// </summary>
    public float KillPerSecond => TotalTime <= 0 ? 0 : _totalKills / TotalTime;
    protected override float Statistic => KillPerSecond;

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        // Later spawns must not move the start, or the rate would cover only the time since the
        // latest one.
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_SPAWNED, _ => _startTime ??= Time.Now);
        Subscriptions.EveryFrame(OnTick);
        AddToStatsUI(StatsUiSettings.StatistickType.Default);
    }

    private void OnTick()
    {
        // The clock moves only here, so a kill between ticks is divided by the time of the last
        // tick.
        _currentTime = Time.Now;
        UpdateHUD();
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.Source.IsPlayer() || !hit.IsLethal) return;
        _totalKills++;
        UpdateHUD();
    }
}

/// <summary>How long killed targets had been up, whoever killed them. The multiplier counts already in the average.</summary>
public sealed class AverageTimeToKillStatisticProvider : StatisticProvider
{
    private float _totalTimeToKill;
    private int _targetsKilled;

    public override string Name => StatKeys.AvgKillTime;
    /// <summary>
    /// Lifetimes of 2 and 4 seconds with a multiplier of 1 give 3; no kills give 0.
    /// </summary>
    public float AverageKillTime => _targetsKilled == 0 ? 0 : _totalTimeToKill / _targetsKilled;
    protected override float Statistic => AverageKillTime;

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddToStatsUI(StatsUiSettings.StatistickType.Time, StatsUiSettings.TimeUnitType.None);
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.IsLethal || hit.Target.IsPlayer()) return;
        // A lethal hit with negative damage is left out of the average, though the HUD is still
        // refreshed.
        if (hit.Damage >= 0)
        {
            // Leaving before either field changes keeps sum and count in step: a kill without a
            // timer would otherwise pull the average down.
            if (!hit.TryGetLifeTimer(out var life)) return;
            _targetsKilled++;
            _totalTimeToKill += life.TimeAlive * _multiplier;
        }
        UpdateHUD();
    }
}
