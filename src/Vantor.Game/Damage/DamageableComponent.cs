namespace Vantor.Damage;

/// <summary>A part of a body, such as the head, that passes its hits on to the body's receiver.</summary>
public sealed class DamageableComponent : Component, IDamageable
{
    [Authored] internal SceneObject? _damageableParentObject;
    [Authored] internal bool _isWeak;
    [Authored] internal bool _invincible;
    private IDamageable? _damageableParent;

    public bool IsInvincible
    {
        get => _invincible || (_damageableParent.IsAlive() && _damageableParent.IsInvincible);
        set => _invincible = value;
    }

    public bool IsWeak { get => _isWeak; set => _isWeak = value; }

    protected override void OnCreated()
    {
        if (!_damageableParentObject.IsAlive()) _damageableParentObject = GetInParents<Damageable>()?.Object;
        _damageableParent = _damageableParentObject.OrNone()?.Components.OfType<IDamageable>().FirstOrDefault(other => other != this);
        if (_damageableParent == null) Destroy();
    }

    public void Damage(DamageInfo damage)
    {
        // Shots at an invincible part are reported as misses, so they must not cost health either.
        if (!_invincible && _damageableParent.IsAlive()) _damageableParent.Damage(damage);
    }
}
