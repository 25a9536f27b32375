/*
 * Counts lethal hits by the environment, from Initialize until the target is used up, and shows
 * how many are still missing.
 */
using Vantor.Damage;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Met when the surroundings have killed enough.</summary>
public sealed class SurvivalKillCountCondition : HUDDisplayedCondition
{
    [Authored] internal int _targetCount;

    public override string HUDKey => StatKeys.SurvivalKillCount;
    public override string DisplayName => "Survival Kill Count";

    public override void Initialize()
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddStat(_targetCount, StatsUiSettings.StatistickType.Default);
    }

    // It counts from its set-up on.
    protected override void StartCondition()
    {
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.IsLethal || hit.EffectType != DamageInfo.DamageEffectType.ENVIRONMENT) return;
        UpdateStat(--_targetCount);
        // The authored target itself is counted down: from 2, the first such kill leaves 1 and the
        // second leaves 0, which meets the condition and ends the listening.
        if (_targetCount < 1) InvokeOnConditionMet();
    }
}
