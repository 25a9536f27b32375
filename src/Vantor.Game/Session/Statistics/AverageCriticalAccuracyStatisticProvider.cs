/*
 * Keeps two counters, one raised by the player's headshots and one by the player's misses, and
 * works the percentage out from them on each read. Either event refreshes the HUD after counting.
 */
using Vantor.Damage;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Headshots in percent of headshots and misses; body hits count in neither.</summary>
public sealed class AverageCriticalAccuracyStatisticProvider : StatisticProvider
{
    private int _totalCriticalShotsHit;
    private int _totalShotsMissed;

    public override string Name => StatKeys.CriticalAccuracy;
    public int TotalShotsFired => _totalCriticalShotsHit + _totalShotsMissed;
    /// <summary>
    /// One headshot, three body hits and one miss give 1 / 2 * 100 = 50, as the body hits are in
    /// neither counter. No shots give 0, which avoids dividing by zero.
    /// </summary>
    public float CriticalAccuracy => TotalShotsFired < 1 ? 0 : (float)_totalCriticalShotsHit / TotalShotsFired * 100;
    protected override float Statistic => CriticalAccuracy;

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        Subscriptions.Listen<MissInfo>(EventNames.ON_MISS, OnMiss);
        AddToStatsUI(StatsUiSettings.StatistickType.Procentile);
    }

    private void OnHit(DamageInfo hit)
    {
        // Body hits leave here before the refresh, as they can't change the result.
        if (!hit.Source.IsPlayer() || hit.HitType != DamageInfo.DamageHitType.HEADSHOT) return;
        _totalCriticalShotsHit++;
        UpdateHUD();
    }

    private void OnMiss(MissInfo miss)
    {
        if (!miss.Source.IsPlayer()) return;
        _totalShotsMissed++;
        UpdateHUD();
    }
}
