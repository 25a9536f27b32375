/*
 * Divides the damage the player has dealt by the time since Initialize ran. Hits raise the total
 * and frames move the clock, so the figure sinks between hits; both paths refresh the HUD.
 */
using Vantor.Damage;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>The player's damage a second since the scene began, the waiting for the first shot included.</summary>
public sealed class DamagePerSecondStatisticProvider : StatisticProvider
{
    private double _startTime;
    private double _currentTime;
    private float _totalDamage;

    public override string Name => StatKeys.Dps;
    public float TotalTime => (float)(_currentTime - _startTime);
    /// <summary>
    /// Until the first tick _currentTime is 0, so the time isn't positive and the guard gives 0.
    /// 300 damage after 12 seconds gives 25.
    /// </summary>
    public float DamagePerSecond => TotalTime <= 0 ? 0 : _totalDamage / TotalTime;
    protected override float Statistic => DamagePerSecond;

    public override void Initialize(bool addToStatsUI)
    {
        _startTime = Time.Now;
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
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
        if (!hit.Source.IsPlayer()) return;
        _totalDamage += hit.EffectiveDamage;
        UpdateHUD();
    }
}
