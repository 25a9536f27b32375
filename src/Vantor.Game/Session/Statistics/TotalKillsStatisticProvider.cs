using Vantor.Damage;
using Vantor.Records;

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
        UpdateHUD();
    }
}
