/*
 * Averages the time alive of killed targets by keeping a sum and a count, both raised by lethal
 * hits on anything but the player.
 */
using Vantor.Damage;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>How long killed targets had been up, whoever killed them. The multiplier counts already in the average.</summary>
public sealed class AverageTimeToKillStatisticProvider : StatisticProvider
{
    private float _totalTimeToKill;
    private int _targetsKilled;

    public override string Name => StatKeys.AvgKillTime;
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
        if (hit.Damage >= 0)
        {
            // A target without a LifeTimer has no time to add, so it is left out of the count too
            // and doesn't pull the average down.
            if (!hit.TryGetLifeTimer(out var life)) return;
            _targetsKilled++;
            // With a multiplier of 2, kills after 1 and 3 seconds sum to 8, and 8 / 2 kills gives
            // 4.
            _totalTimeToKill += life.TimeAlive * _multiplier;
        }
        // Reached as well by lethal hits with negative damage, which refresh the HUD but leave the
        // average as it was.
        UpdateHUD();
    }
}
