namespace Vantor.Damage;

/// <summary>The player's hit points where zombies do the hurting. Death comes with the first blow after they have run out.</summary>
public sealed class PlayerHealth : Component
{
    private static readonly PerRun<PlayerHealth?> _singleton = new(() => null);

    [Authored] public float maxHealth = 100;
    public float currentHealth;
    public bool isDead;

    /// <summary>The one created last, while it lives.</summary>
    public static PlayerHealth? singleton => _singleton.Reference.OrNone();

    public void DamagePlayer(float damage)
    {
        if (currentHealth > 0) currentHealth -= damage;
        else Dead();
    }

    public void Dead()
    {
        isDead = true;
        currentHealth = 0;
    }

    protected override void OnCreated() => _singleton.Reference = this;

    protected override void OnStarted() => currentHealth = maxHealth;
}

/// <summary>Names the parts of a body that a shot to the head concerns.</summary>
public sealed class HeadShot : Component
{
    [Authored] public SceneObject? head;
    [Authored] public SceneObject? blood;
    [Authored] public bool deadHead;
}
