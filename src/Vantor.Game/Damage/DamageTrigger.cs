/*
 * Holds two ends of the damage path: a volume that deals a hit to what enters it, and a splitter
 * that sorts finished hits by effect type for separate listeners. The two don't call each other;
 * they share only the DamageInfo record.
 */
namespace Vantor.Damage;

/// <summary>A hazard: whatever enters its volume takes more damage than anything can bear.</summary>
public sealed class DamageTrigger : Component
{
    /// <summary>
    /// The receiver's health is clamped at zero, so a Health of 1000 reports 1000 lost, not 100000.
    /// </summary>
    private const float Overwhelming = 100_000;

    protected override void OnTriggerEnter(Collider other)
    {
        // Hits once per entry, not for as long as something stays inside; colliders without an
        // IDamageable are ignored.
        if (!other.TryGet<IDamageable>(out var damageable)) return;
        damageable.Damage(new DamageInfo(Overwhelming, other.Transform, Transform, other.Transform.Position, Vector3.UnitY, null,
            DamageInfo.DamageEffectType.ENVIRONMENT));
    }
}

/// <summary>Splits one damage event into one for each way of dealing damage.</summary>
public sealed class DamageEffectTypeEvents : Component
{
    [field: Authored] public Signal<DamageInfo> OnPiercingDamage { get; } = new();
    [field: Authored] public Signal<DamageInfo> OnLaserDamage { get; } = new();
    [field: Authored] public Signal<DamageInfo> OnEnvironmentDamage { get; } = new();

    public void OnDamageInfo(DamageInfo damage)
    {
        // An unknown type throws before any signal is raised, so a new effect type needs a case
        // here.
        var happened = damage.EffectType switch
        {
            DamageInfo.DamageEffectType.PIERCING => OnPiercingDamage,
            DamageInfo.DamageEffectType.LASER => OnLaserDamage,
            DamageInfo.DamageEffectType.ENVIRONMENT => OnEnvironmentDamage,
            _ => throw new ArgumentOutOfRangeException(nameof(damage), damage.EffectType, "Unknown effect type."),
        };
        happened.Raise(damage);
    }
}
