/*
 * Sets the player's lethal hits against the number of spawn events. Spawns raise the divisor
 * without touching the HUD, which is refreshed by the next kill or release.
 */
using Vantor.Damage;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Kills in percent of all that spawned.</summary>
public sealed class KillRatioStatisticProvider : StatisticProvider
{
    private int _totalKills;
    private int _totalSpawned;

    public override string Name => StatKeys.KillRatio;
    /// <summary>
    /// The cast comes before the division, for whole numbers would give 0 for 3 kills of 4 instead
    /// of 75.
    /// </summary>
    public float KillRatio => _totalSpawned == 0 ? 0 : (float)_totalKills / _totalSpawned * 100;
    protected override float Statistic => KillRatio;

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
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
