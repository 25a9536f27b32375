using Vantor.Damage;
using Vantor.Game;
using Vantor.Parameters;

namespace Vantor.Agents;

/// <summary>An agent that leaves health and damage to a <see cref="Damageable"/> and only wires its tree, motor and view together.</summary>
public abstract class NewAgent : Component, IDamageable, IAgent, IKillable, IResettable, ITimeAliveTracker
{
    private MonoTimer? _lifeTimer;
    private Damageable _damageable = null!;

    [field: Authored] public Signal<DamageInfo> OnDamageReceived { get; } = new();
    [field: Authored] public Signal<DamageInfo> OnAgentDeath { get; } = new();
    [field: Authored] public Signal OnHit { get; } = new();

    public abstract AgentMotor Motor { get; }
    public abstract AgentView? View { get; }
    public Transform AgentTransform => Transform;
    public GraphOwner BehaviourTreeOwner { get; private set; } = null!;
    public Blackboard? BlackBoard { get; private set; }

    public bool IsAlive => _damageable.IsAlive;
    public virtual bool IsInvincible { get => _damageable.IsInvincible; set => _damageable.IsInvincible = value; }
    public bool IsWeak { get => _damageable.IsWeak; set => _damageable.IsWeak = value; }

    /// <summary>Seconds since the last reset; they stop at its death.</summary>
    public float TimeAlive => _lifeTimer.IsAlive() ? _lifeTimer.CurrentTime : 0;

    public virtual void Init(SingletonParameters.TargetInfo info) => _damageable.Health.SetUp(info);

    /// <summary>Starts a new life; its health is left to <see cref="Init"/>.</summary>
    public virtual void ResetValues()
    {
        _lifeTimer.OrNone()?.Clear();
        ToggleLifeTimer(true);
        Object.SetActive(true);
    }

    public virtual void Damage(DamageInfo damage) => _damageable.Damage(damage);

    public virtual void Kill() => _damageable.Kill();

    public virtual void OnDeath(DamageInfo damage)
    {
        ToggleLifeTimer(false);
        OnAgentDeath.Raise(damage);
        BehaviourTreeOwner.StopTree();
        View.OrNone()?.OnDeath(damage);
    }

    public virtual void OnAgentHit() => OnHit.Raise();

    public void ToggleLifeTimer(bool enabled)
    {
        if (!_lifeTimer.IsAlive()) return;
        if (enabled) _lifeTimer.Activate();
        else _lifeTimer.Pause();
    }

    protected virtual void FetchDependencies()
    {
        BehaviourTreeOwner = this.Require<GraphOwner>();
        BlackBoard = Get<Blackboard>();
        _damageable = Object.GetOrAddComponent<Damageable>();
    }

    protected override void OnCreated()
    {
        FetchDependencies();
        _damageable.OnDamageReceived.Add(_ => OnAgentHit());
        _damageable.OnDamageReceived.Add(OnDamageReceived.Raise);
        _damageable.Death.Add(OnDeath);

        _lifeTimer = MonoTimer.Create(float.MaxValue);
        _lifeTimer.Activate();

        Motor.Owner = this;
        if (View.OrNone() is { } view) view.Owner = this;
    }

    // The timer sits on a shared holder, where it would run on.
    protected override void OnDestroyed() => _lifeTimer.OrNone()?.Destroy();
}

/// <summary>An agent with whatever motor and view it finds on its object.</summary>
public sealed class GenericAgent : NewAgent
{
    private AgentMotor _motor = null!;
    private AgentView? _view;

    public override AgentMotor Motor => _motor;
    public override AgentView? View => _view;

    protected override void FetchDependencies()
    {
        base.FetchDependencies();
        _motor = this.Require<AgentMotor>();
        _view = GetInChildren<AgentView>();
    }
}

/// <summary>An agent that knows the kinds of its view and motor.</summary>
public abstract class NewAgent<ViewType, MotorType> : NewAgent where ViewType : AgentView where MotorType : AgentMotor
{
    [Authored] internal MotorType? _motor; // none: the one beside it
    [Authored] internal ViewType? _view;

    public MotorType SpecializedMotor { get => _motor!; set => _motor = value; }
    public ViewType? SpecializedView { get => _view; set => _view = value; }
    public override AgentMotor Motor => SpecializedMotor;
    public override AgentView? View => _view;

    protected override void FetchDependencies()
    {
        base.FetchDependencies();
        if (!_motor.IsAlive()) _motor = this.Require<MotorType>();
        if (!_view.IsAlive()) _view = Get<ViewType>();
    }
}
