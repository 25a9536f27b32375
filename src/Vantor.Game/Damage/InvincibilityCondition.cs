using Vantor.Damage;

namespace Vantor.Game.Runtime.Components;

/// <summary>Makes the <see cref="Damageable"/> beside it invincible while it is active.</summary>
public abstract class InvincibilityCondition : Component, IResettable
{
    private bool _active;
    private bool _initialized;

    [field: Authored] public Signal<bool> ConditionChanged { get; } = new();

    public bool Active
    {
        get => _active;
        set
        {
            _active = value;
            ConditionChanged.Raise(value);
        }
    }

    protected override void OnCreated() => Init();

    public virtual void ResetValues() => Init();

    public void Init()
    {
        if (_initialized) return;
        _initialized = true;
        Initialize();
    }

    /// <summary>Runs once, at the first creation, call or reset.</summary>
    protected abstract void Initialize();
}

/// <summary>Relays the immunity to what shows it, such as a shield.</summary>
public abstract class InvincibilityView<TCondition> : View<TCondition> where TCondition : InvincibilityCondition
{
    [field: Authored] public Signal<bool> InvincibilityToggled { get; } = new();

    protected override void SubscribeToOwner(TCondition owner)
    {
        owner.ConditionChanged.Add(InvincibilityToggled.Raise);
        InvincibilityToggled.Raise(owner.Active);
    }

    protected override void UnsubscribeFromOwner(TCondition owner) => owner.ConditionChanged.Remove(InvincibilityToggled.Raise);
}
