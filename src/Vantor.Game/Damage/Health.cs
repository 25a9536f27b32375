namespace Vantor.Damage;

/// <summary>Hit points. Every write of them is told, also one that changes nothing.</summary>
public sealed class Health : Component
{
    /// <summary>Health is at zero after a write.</summary>
    [field: Authored] public Signal OnHealthDepleted { get; } = new();

    /// <summary>Health was written: this health, and how much it lost (below 0 for a gain).</summary>
    [field: Authored] public Signal<Health, float> OnHealthChanged { get; } = new();

    [Authored] internal bool _invincible;
    [Authored] internal bool _infiniteHP;
    [Authored] internal float _maxHealth = 1000;
    private float _currentHealth;

    /// <summary>Hits change nothing; a direct write still does.</summary>
    public bool Invincible { get => _invincible; set => _invincible = value; }

    /// <summary>Hits count in full, but health stays at its maximum.</summary>
    public bool InfiniteHP { get => _infiniteHP; set => _infiniteHP = value; }

    public float MaxHealth { get => _maxHealth; set => _maxHealth = value; }

    public float CurrentHealth
    {
        get => _infiniteHP ? _maxHealth : _currentHealth;
        set
        {
            if (_infiniteHP) return;
            var old = _currentHealth;
            _currentHealth = Math.Clamp(value, 0, Math.Max(_maxHealth, 0));
            OnHealthChanged.Raise(this, old - _currentHealth);
            if (CurrentHealth != 0) return;
            OnHealthDepleted.Raise();
            Bus.Send(EventNames.ON_TARGET_DEATH, Object);
        }
    }

    /// <summary>How much of the health is left, from 0 to 1.</summary>
    internal float Share => _maxHealth > 0 ? Maths.Clamp01(CurrentHealth / _maxHealth) : 0;

    protected override void OnCreated() => _currentHealth = _maxHealth;

    /// <summary>Adds the amount, below 0 for damage, and answers what was really lost.</summary>
    public float ModifyHealth(float amount, bool fakeDamage = false)
    {
        if (_invincible) return 0;
        if (_infiniteHP || fakeDamage) return Math.Abs(amount);
        var before = CurrentHealth;
        CurrentHealth = before + amount;
        return before - CurrentHealth;
    }
}
