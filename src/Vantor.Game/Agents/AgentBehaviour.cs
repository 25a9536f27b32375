using Vantor.Damage;

namespace Vantor.Agents;

/// <summary>Something an agent does for a while. A tree's action starts it, updates it until it is finished, and stops it.</summary>
public abstract class AgentBehaviour : Component
{
    protected Agent _owner = null!;

    public abstract bool IsFinished();

    public abstract void OnStart();

    /// <summary>Called by whoever runs the behaviour, not by the engine.</summary>
    public new abstract void OnUpdate();

    public abstract void OnStop();

    protected override void OnCreated() => _owner = this.Require<Agent>();
}

/// <summary>An attack on one target, which is finished at some time.</summary>
public abstract class AttackBehaviour : Component
{
    [Authored] internal Agent? _owner;
    protected IDamageable? _currentTarget;

    public virtual bool Finished { get; set; }

    public virtual void Attack(IDamageable target)
    {
        Finished = false;
        _currentTarget = target;
    }
}
