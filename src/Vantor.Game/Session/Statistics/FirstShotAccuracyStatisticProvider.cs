using Vantor.Damage;

namespace Vantor.Session;

/// <summary>Of the first shots after each change of target, those that hit, in percent.</summary>
public sealed class FirstShotAccuracyStatisticProvider : FirstShotStatisticProvider
{
    public override string Name => StatKeys.FirstShotAccuracy;
    protected override float Statistic => StatsTracker.OverallAccuracy;

    protected override void OnFirstHit(DamageInfo hit) => StatsTracker.RegisterHit(hit.HitType == DamageInfo.DamageHitType.HEADSHOT);

    protected override bool OnFirstMiss(MissInfo miss)
    {
        StatsTracker.RegisterMiss();
        return true;
    }
}
