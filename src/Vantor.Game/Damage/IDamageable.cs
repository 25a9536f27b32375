namespace Vantor.Damage;

/// <summary>Whatever can be shot at.</summary>
public interface IDamageable
{
    /// <summary>A hit now would be ignored.</summary>
    bool IsInvincible { get; set; }

    /// <summary>A weak spot: hits on it are headshots and take the weapon's critical multiplier.</summary>
    bool IsWeak { get; set; }

    /// <summary>Takes one hit and writes into the record what it did.</summary>
    void Damage(DamageInfo damage);
}
