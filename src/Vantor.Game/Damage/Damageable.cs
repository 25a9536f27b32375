using Vantor.Game;
using Vantor.Game.Runtime.Components;

namespace Vantor.Damage;

/// <summary>The usual receiver of damage: a health, the conditions that make it invincible, and the events that tell.</summary>
public class Damageable : Component, IDamageable, IKillable, IResettable
{
    [field: Authored] public Signal<DamageInfo> OnDamageReceived { get; } = new();
    [field: Authored] public Signal<DamageInfo> Death { get; } = new();
    [field: Authored] public Signal<DamageInfo> DamageIgnored { get; } = new();

    /// <summary>Raised each time the component is enabled.</summary>
    [field: Authored] public Signal BecameEnabled { get; } = new();

    [Authored] internal Health? _health;
    [Authored] internal bool _isWeak;
    private readonly List<InvincibilityCondition> _invincibilityConditions = [];

    /// <summary>The health that hits lower; found or added when none was set.</summary>
    public Health Health => _health!;

    public bool IsAlive => _health.IsAlive() && _health.CurrentHealth > 0;

    /// <summary>One active condition is enough. Writing sets the health's own switch.</summary>
    public virtual bool IsInvincible
    {
        get
        {
            if (Health.Invincible) return true;
            foreach (var condition in _invincibilityConditions)
                if (condition.Active) return true;
            return false;
        }
        set => Health.Invincible = value;
    }

    public bool IsWeak { get => _isWeak; set => _isWeak = value; }

    protected override void OnCreated()
    {
        if (!_health.IsAlive()) _health = Get<Health>() ?? Object.Add<Health>();
    }

    protected override void OnEnabled() => BecameEnabled.Raise();

    protected override void OnStarted()
    {
        Object.GetAll(_invincibilityConditions);
        _invincibilityConditions.RemoveAll(static condition => !condition.Enabled);
    }

    public void Damage(DamageInfo damage)
    {
        if (IsInvincible)
        {
            DamageIgnored.Raise(damage);
            return;
        }
        // A body that stays, or the later pellets of the shot that killed it, must not die again.
        if (!IsAlive) return;

        damage.EffectiveDamage = Health.ModifyHealth(-damage.Damage);
        damage.IsLethal = damage.EffectiveDamage > 0 && Health.CurrentHealth <= 0;
        OnDamageReceived.Raise(damage);
        if (Health.CurrentHealth <= 0) Death.Raise(damage);
    }

    public void Kill()
    {
        if (!IsAlive) return;
        Health.CurrentHealth = 0;
        var damage = new DamageInfo(-1, Transform, Transform, Vector3.Zero, Vector3.Zero, null, DamageInfo.DamageEffectType.ENVIRONMENT)
        {
            IsLethal = true,
        };
        Bus.Send(EventNames.ON_HIT, damage);
        Death.Raise(damage);
    }

    public void ResetValues() => Health.CurrentHealth = Health.MaxHealth;
}
