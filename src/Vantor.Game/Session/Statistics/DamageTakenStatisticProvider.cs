/*
 * Adds up the effective damage of hits whose target is the player, and hands the sum to the HUD
 * and to the session's statistics.
 */
using Vantor.Damage;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Damage the player received.</summary>
public sealed class DamageTakenStatisticProvider : StatisticProvider
{
    private float _totalDamageTaken;

    public override string Name => StatKeys.DmgTaken;
    protected override float Statistic => _totalDamageTaken;

    // The session's statistics carry the damage itself; only scores weigh it.
    public override string GetValueString() => ToText(_totalDamageTaken);

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddToStatsUI(StatsUiSettings.StatistickType.Default);
    }

    private void OnHit(DamageInfo hit)
    {
        // The source isn't looked at, so damage the player does to himself counts too.
        if (hit.Target.IsPlayer()) _totalDamageTaken += hit.EffectiveDamage;
        UpdateHUD();
    }
}
