using Vantor.Damage;
using Vantor.Game;
using Vantor.Parameters;
using Vantor.Targets;

namespace Vantor.Agents;

/// <summary>
/// An opponent that a behaviour tree drives and that keeps its own health, score and effects. Modes take one from a pool, call
/// <see cref="Init"/> and <see cref="Reset"/>, and listen once to <see cref="OnAgentDeath"/>, which one death may raise twice.
/// </summary>
[ExecutionOrder(6)] // when its motor has moved and its motion detector has looked
public partial class Agent : Component, IDamageable, IAgent, IKillable, IDamageEvents
{
    [Authored] internal AgentMotor? _motor;
    [Authored] internal AgentView? _view; // none: the first one below it
    [Authored] internal TargetMissCollider? _missCollider;
    [Authored] internal bool _destroyOnMiss;
    [Authored] internal bool _paused;
    [Authored] internal bool _infiniteHealth; // takes damage even without health, and never dies of it
    [Authored] internal HealthBarUI? _healthDisplay;
    [Authored] internal float _healthHeightOffset;
    [Authored] internal ScoreDisplay? _scoreDisplay;
    [Authored] internal float _scoreHeightOffset = 2;
    [Authored] internal bool _showHeadShotOnHit, _showHeadShotOnDead;
    [Authored] internal bool _showScoreOnDeath = true;
    [Authored] internal bool _MultipliScoreOnHeadShot;
    protected IScoreBaseTime? _gameController;
    private int _score;

    [field: Authored] public Health Health { get; set; } = null!;

    [field: Authored] public Signal<DamageInfo> OnDamageReceived { get; } = new();
    [field: Authored] public Signal OnAgentDeath { get; } = new();
    [field: Authored] public Signal OnHit { get; } = new();
    [field: Authored] public Signal<DamageInfo> Death { get; } = new();
    [field: Authored] public Signal<DamageInfo> DamageIgnored { get; } = new();

    /// <summary>A shot passed close by.</summary>
    public Signal OnMiss { get; } = new();

    public AgentMotor? Motor { get => _motor; set => _motor = value; }
    public AgentView? View { get => _view; set => _view = value; }
    public Transform AgentTransform => Transform;
    public GraphOwner BehaviourTreeOwner { get; private set; } = null!;

    public bool IsAlive => Health.CurrentHealth > 0;
    public virtual bool IsInvincible { get => Health.Invincible; set => Health.Invincible = value; }

    /// <summary>Always false: these agents tell a hit on the head by its tag.</summary>
    public bool IsWeak { get => false; set { } }

    public virtual bool Paused { get => _paused; set => _paused = value; }

    /// <summary>Its mode is to kill it when the player misses.</summary>
    public bool DestroyOnMiss { get => _destroyOnMiss; set => _destroyOnMiss = value; }

    public int Score { get => _score; set => _score = Math.Max(value, 0); }
    public float ScoreMultiplier { get; protected set; } = 1;

    public HealthBarUI? HealthDisplay => _healthDisplay;
    public ScoreDisplay? ScoreDisplay => _scoreDisplay;
    public float ScoreHeightOffset { get => _scoreHeightOffset; set => _scoreHeightOffset = value; }
    public bool ShowHeadShotOnHit { get => _showHeadShotOnHit; set => _showHeadShotOnHit = value; }
    public bool ShowHeadShotOnDeath { get => _showHeadShotOnDead; set => _showHeadShotOnDead = value; }
    public bool ShowScoreOnDeath { get => _showScoreOnDeath; set => _showScoreOnDeath = value; }

    public virtual void Init(SingletonParameters.TargetInfo info)
    {
        Health.SetUp(info);
        if (!_missCollider.IsAlive()) return;

        // Once, however often the agent is used.
        _missCollider.OnHit.Remove(OnMiss.Raise);
        _missCollider.OnHit.Add(OnMiss.Raise);
    }

    /// <summary>Brings it to life with full health and no score.</summary>
    public virtual void Reset()
    {
        Health.CurrentHealth = Health.MaxHealth;
        Object.SetActive(true);
        Score = 0;
    }

    public virtual void Damage(DamageInfo damage)
    {
        if (IsInvincible || (!IsAlive && !_infiniteHealth)) return;

        OnHit.Raise();
        LoseHealth(damage);
        OnDamageReceived.Raise(damage);
        if (_infiniteHealth || IsAlive) return;

        OnDeath(damage.HitType);
        Death.Raise(damage);
    }

    /// <summary>Fills the list with what a shot can hit of it now.</summary>
    public void GetHitShapes(List<Collider> shapes)
    {
        shapes.Clear();
        Object.GetAllInChildren(shapes);
        shapes.RemoveAll(static shape => !shape.Enabled || shape.Object.Layer != GameLayers.Target);
    }

    public void Kill() => Kill(isMiss: true, isCrit: false);

    public virtual void Kill(bool isMiss, bool isCrit)
    {
        var damage = LethalRecord(isMiss ? DamageInfo.DamageEffectType.ENVIRONMENT : DamageInfo.DamageEffectType.PIERCING);
        if (isCrit) damage.HitType = DamageInfo.DamageHitType.HEADSHOT;
        Death.Raise(damage);
        Health.CurrentHealth = 0;
        OnDeath(DamageInfo.DamageHitType.NORMAL);
    }

    public virtual void KillAgent(bool resetScore)
    {
        Health.CurrentHealth = 0;
        if (resetScore) (Score, ScoreMultiplier) = (0, 1);
        Death.Raise(LethalRecord(DamageInfo.DamageEffectType.ENVIRONMENT));
        OnAgentDeath.Raise();
        OnDeath(DamageInfo.DamageHitType.NORMAL);
    }

    public virtual void OnDeath(DamageInfo.DamageHitType hitType)
    {
        OnAgentDeath.Raise();
        BehaviourTreeOwner.StopTree();
    }

    protected override void Validate()
    {
        if (_scoreDisplay.IsAlive()) _scoreDisplay.Transform.LocalPosition = Vector3.UnitY * _scoreHeightOffset;
        if (_healthDisplay.IsAlive()) _healthDisplay.Transform.LocalPosition = Vector3.UnitY * _healthHeightOffset;
    }

    protected override void OnCreated()
    {
        if (!_view.IsAlive()) _view = GetInChildren<AgentView>();
        if (_motor.IsAlive()) _motor.Owner = this;
        if (_view.IsAlive()) _view.Owner = this;
        BehaviourTreeOwner = this.Require<GraphOwner>();
        _gameController = Scenes.Find<IScoreBaseTime>();
        FindMixerGroups();
    }

    /// <summary>Takes the damage off its health and writes into the record what that did.</summary>
    protected void LoseHealth(DamageInfo damage)
    {
        damage.EffectiveDamage = Health.ModifyHealth(-damage.Damage);
        damage.IsLethal = damage.EffectiveDamage > 0 && Health.CurrentHealth <= 0;
    }

    /// <summary>Makes a hit on the head a headshot of twice the damage.</summary>
    protected void ApplyHeadshot(DamageInfo damage)
    {
        if (!damage.Target.IsAlive() || damage.Target.Object.Tag != Tags.EnemyHead) return;
        damage.Damage *= 2;
        damage.HitType = DamageInfo.DamageHitType.HEADSHOT;
        if (_MultipliScoreOnHeadShot) ScoreMultiplier = 2;
    }

    private DamageInfo LethalRecord(DamageInfo.DamageEffectType effect) =>
        new(0, Transform, Transform, Vector3.Zero, Vector3.UnitY, new ShotInfo(Vector3.UnitY), effect) { IsLethal = true };

    /// <summary>The parts of one of an agent's bodies.</summary>
    public sealed record BodyParts(ParticleEffect? HitPartical, Transform? Head, Transform Body);
}
