/*
 * Receives hits for a body whose parts differ by tag, and takes the scaled damage from the Health
 * beside it. The multipliers are read into a dictionary once, at creation, so later changes to the
 * array have no effect. It raises no signals itself: listeners hear of a hit through Health.
 */
namespace Vantor.Damage;

/// <summary>Scales damage by the tag of the part that was hit.</summary>
public sealed class DamageableComposite : Component, IDamageable
{
    public readonly record struct CompositeGroupInfo(string Name, float Multiplier);

    [Authored] internal CompositeGroupInfo[] _compositeGroupMultipliers = [];
    [Authored] internal bool _invincible;
    private readonly Dictionary<string, float> _multipliers = [];
    private Health? _health;

    public bool IsInvincible { get => _invincible; set => _invincible = value; }

    /// <summary>Always false: the multipliers take the place of weak spots.</summary>
    public bool IsWeak { get => false; set { } }

    protected override void OnCreated()
    {
        _health = Get<Health>();
        // Add throws on a duplicate name, so each tag may be listed once.
        foreach (var group in _compositeGroupMultipliers) _multipliers.Add(group.Name, group.Multiplier);
    }

    public void Damage(DamageInfo damage)
    {
        if (_invincible || !_health.IsAlive() || _health.CurrentHealth <= 0) return;
        var multiplier = damage.Target.IsAlive() && _multipliers.TryGetValue(damage.Target.Object.Tag, out var found) ? found : 1;
        // With damage 40, multiplier 2.5 and 60 health left, 100 is asked for, 60 is reported and
        // the hit is lethal. An unbound record reports 40, without the multiplier.
        damage.EffectiveDamage = _health.ModifyHealth(-damage.Damage * multiplier);
        damage.IsLethal = damage.EffectiveDamage > 0 && _health.CurrentHealth <= 0;
    }
}
