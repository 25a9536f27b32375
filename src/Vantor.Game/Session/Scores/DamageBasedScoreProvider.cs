using Vantor.Damage;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>Damage done to opponents less the damage they did to the player, never below 0.</summary>
public sealed class DamageBasedScoreProvider : ScoreProvider
{
    [Authored] internal float _enemyDamageMultiplier = 1;
    private readonly List<TargetDamageTrackingInfo> _damageTrackingInfos = [];

    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddToStatsUI("Damage Score", 0, _precision);
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.Source.IsAlive()) return;
        if (hit.Target.IsPlayer())
        {
            Track(GetDamageableGUID(hit.Source)).DamageDealt += hit.EffectiveDamage;
        }
        else
        {
            var opponent = Track(GetDamageableGUID(hit.Target));
            opponent.DamageReceived += hit.EffectiveDamage;
            if (hit.IsLethal) opponent.Active = false;
        }
        Score = MathF.Max(0, GetTotalDamageSum()) * _multiplier;
        UpdateScore();
    }

    private float GetTotalDamageSum()
    {
        var sum = 0f;
        foreach (var opponent in _damageTrackingInfos) sum += opponent.DamageReceived - opponent.DamageDealt * _enemyDamageMultiplier;
        return sum;
    }

    /// <summary>The entry of a living opponent. A killed one keeps its entry, so that it goes on counting; its next life gets a new one.</summary>
    private TargetDamageTrackingInfo Track(int targetId)
    {
        foreach (var opponent in _damageTrackingInfos)
            if (opponent.Active && opponent.TargetId == targetId) return opponent;
        var added = new TargetDamageTrackingInfo(targetId, 0, 0);
        _damageTrackingInfos.Add(added);
        return added;
    }

    /// <summary>Opponents are told apart by the object that holds their health; all without one share 0.</summary>
    private static int GetDamageableGUID(Transform? opponent)
    {
        var health = opponent.IsAlive() ? opponent.Object.GetInParents<Health>(includeInactive: true) : null;
        return health.IsAlive() ? health.Object.Id : 0;
    }

    public sealed class TargetDamageTrackingInfo(int targetId, float damageDealt, float damageReceived)
    {
        public int TargetId { get; } = targetId;
        public bool Active { get; set; } = true;
        public float DamageDealt { get; set; } = damageDealt;
        public float DamageReceived { get; set; } = damageReceived;
    }
}
