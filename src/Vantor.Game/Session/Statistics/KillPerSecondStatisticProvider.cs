/*
 * Divides the player's lethal hits by the time since the first spawn event. The spawn listener
 * starts the clock, the frame tick moves it and OnHit counts.
 */
using Vantor.Damage;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Kills a second since the first spawn.</summary>
public sealed class KillPerSecondStatisticProvider : StatisticProvider
{
    private double? _startTime;
    private double _currentTime;
    private int _totalKills;

    public override string Name => StatKeys.KillsPerSecond;
    public float TotalTime => _startTime is { } start ? (float)(_currentTime - start) : 0;
    /// <summary>
    /// The guard covers the time before a spawn and before the tick that follows it. 6 kills after
    /// 4 seconds give 1.5.
    /// </summary>
    public float KillPerSecond => TotalTime <= 0 ? 0 : _totalKills / TotalTime;
    protected override float Statistic => KillPerSecond;

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        // Only the first spawn sets the start; later ones leave it alone.
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_SPAWNED, _ => _startTime ??= Time.Now);
        Subscriptions.EveryFrame(OnTick);
        AddToStatsUI(StatsUiSettings.StatistickType.Default);
    }

    private void OnTick()
    {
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
