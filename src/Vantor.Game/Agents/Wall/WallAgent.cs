/*
 * Runs one wall target from Init, which loads a life's settings into an object that may be reused,
 * to its end by damage, by the wall's frame or by age. Init picks the body for the target's shape,
 * and that choice decides which renderer, dead zone sensor and collision sensor the rest works
 * with. In each frame OnUpdate advances KillTimer and then checks the frame and the life time,
 * while Damage handles hits and may first wake a target that waits for one. The tracking monitor's
 * events raise and drop the shield through IsInvincible, which also swaps the material.
 */
using Vantor.Damage;
using Vantor.Game.Runtime.Components;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Agents;

/// <summary>
/// A target on a wall. It may slide about, be shielded unless the player tracks it, live for a limited time, and wait with
/// all that for a first hit.
/// </summary>
public class WallAgent : Agent
{
    /// <summary>
    /// The numbers matter: Init casts targetShapeID to this type, and the same number finds the
    /// body in _BodyPartsLists and the entry in _bodyMaterialList.
    /// </summary>
    public enum WallAgentType { Tiles, Disk, Sphere }

    /// <summary>
    /// A life time of zero or less never runs out, see LifeTimeCheck, and hides the bar.
    /// </summary>
    private const float Unlimited = -1;
    private const float MillisecondsInSecond = 1000;

    [Authored] internal bool _enforceUniformScale;
    [Authored] internal bool _activationOnHit, _pauseLifeTimeUntilHit;
    [Authored] internal Vector2 _activeTimeRange; // ms of moving after the hit that woke it; 0: for good
    [Authored] internal bool _showLifeTimebar;
    [Authored] internal bool _disableHeads = true;
    [Authored] internal bool _canShield = true, _canCollide = true, _isFrameExitKill = true;
    [Authored] internal bool _invertTrackingLogic; // shielded while tracked
    [Authored] internal WallAgentType _wallAgentType;
    [Authored] internal Transform _bodyPartParent = null!;
    [Authored] internal ProgressBar? lifeTimeBar;
    [Authored] internal List<BodyPartsList> _BodyPartsLists = [];
    [Authored] internal float _lifeTime = Unlimited, _desiredLifeTime = Unlimited; // seconds
    [Authored] internal bool _useInvincibilityCondition;
    [Authored] internal List<InvincibilityCondition> _invincibilityConditions = [];
    [Authored] internal bool _useSeparateMaterials;
    [Authored] internal BodyMaterials[] _bodyMaterialList = []; // by body type
    [Authored] internal Material? _activeMaterial, _inactiveMaterial;
    /// <summary>
    /// The local position each sensor had when Resize first met it, so that tile offsets for later
    /// sizes start from there and don't add up.
    /// </summary>
    private readonly Dictionary<Transform, Vector3> _authoredPlaces = [];
    private Renderer? _renderer;
    /// <summary>
    /// The pending end of a spell of movement, kept so that a new life can cancel it.
    /// </summary>
    private Step? _rest;
    private bool _canMove;

    public bool CanShield { get => _canShield; set => _canShield = value; }
    public bool CanCollide => _canCollide;
    public bool IsFrameExitKill => _isFrameExitKill;
    public WallAgentType WallAgentBodyType { get => _wallAgentType; set => _wallAgentType = value; }
    public Material? ActiveMaterial { get => _activeMaterial; set => _activeMaterial = value; }
    public Material? InactiveMaterial { get => _inactiveMaterial; set => _inactiveMaterial = value; }

    /// <summary>Holds all its bodies. The move task keeps it upright while the agent itself turns with its heading.</summary>
    public Transform BodyParent => _bodyPartParent;

    /// <summary>Of the present body.</summary>
    public CollisionComponent CollisionComponent { get; set; } = null!;
    public DeadZoneComponent DeadZoneComponent { get; set; } = null!;
    public bool HasCollided => CollisionComponent.IsCollided;

    public AgentMotionDetector? TargetMotionDetector { get; private set; }
    public TargetTrackingMonitor TargetTrackingDetector { get; private set; } = null!;
    public Blackboard BlackBoard { get; private set; } = null!;

    /// <summary>Seconds of life used.</summary>
    public Timer KillTimer { get; } = new();

    public float RemainingLifeTime { get; private set; }

    public override bool IsInvincible
    {
        set
        {
            base.IsInvincible = value;
            // Where invincibility conditions are in use the material is left alone. Otherwise a
            // null material leaves the renderer as it is, and with separate materials the list
            // needs an entry for the present type.
            if (_useInvincibilityCondition || !_renderer.IsAlive()) return;
            var (active, inactive) = _useSeparateMaterials ? _bodyMaterialList[(int)_wallAgentType] : new(_activeMaterial, _inactiveMaterial);
            if ((value ? inactive : active) is { } material) _renderer.Material = material;
        }
    }

    public override bool Paused
    {
        set
        {
            base.Paused = value;
            // A target still waiting for the hit that begins its life must not age, so lifting the
            // pause leaves its timer stopped; OnActivationHit starts it.
            if (value) KillTimer.Pause();
            else if (!IsWaitingForLife) KillTimer.Start();
        }
    }

    /// <summary>Its life time begins only with a hit, and none has come yet.</summary>
    private bool IsWaitingForLife { get; set; }

    /// <summary>
    /// Sets up one life. The settings come first because PrepareTarget reads the shape and the
    /// shield flags, and Resize must follow it because it moves the sensor of the body just chosen.
    /// </summary>
    public void Init(SingletonParameters.TargetInfo targetInfo, SingletonParameters.LevelInfo levelInfo, Transform wallPivot)
    {
        Init(targetInfo);
        ScoreMultiplier = 1;
        DestroyOnMiss = targetInfo.destroyOnMiss;
        _infiniteHealth = targetInfo.infiniteHP;
        _canMove = targetInfo.targetMoveSpeed != 0;
        _wallAgentType = (WallAgentType)targetInfo.targetShapeID;
        _canCollide = targetInfo.canCollideWithTargets;
        // A target that may touch the frame is not killed by it, but a kill zone still kills it,
        // see OnUpdate.
        _isFrameExitKill = !targetInfo.canCollideWithExit;

        _canShield = targetInfo.canBeInvincible;
        _invertTrackingLogic = targetInfo.invertTrackingLogic;
        TargetTrackingDetector.TrackingTimeThreshold = targetInfo.trackingDetectionTime / MillisecondsInSecond;
        TargetTrackingDetector.TrackingLossTimeThreshold = targetInfo.trackingLossTime / MillisecondsInSecond;
        if (!_canShield && _useInvincibilityCondition)
        {
            foreach (var condition in _invincibilityConditions) condition.Destroy();
            _invincibilityConditions.Clear();
        }

        _activationOnHit = targetInfo.activationOnHit;
        _pauseLifeTimeUntilHit = targetInfo.pauseLifeTimeUntilHit;
        // Lifts the upper bound to at least the lower: a minimum of 500 with a maximum of 0 gives
        // 500 to 500, so half a second.
        _activeTimeRange = new Vector2(targetInfo.activeTimeMin, MathF.Max(targetInfo.activeTimeMin, targetInfo.activeTimeMax));
        IsWaitingForLife = _activationOnHit && _pauseLifeTimeUntilHit;
        _desiredLifeTime = levelInfo.timeAlive / MillisecondsInSecond;
        // A waiting target gets no limit yet; OnActivationHit hands it _desiredLifeTime. A
        // timeAlive of 1500 becomes 1.5 seconds, and with 0 the target never ages out.
        SetLifeTime(IsWaitingForLife ? Unlimited : _desiredLifeTime);
        KillTimer.Reset();
        // Runs from here only if the target sleeps until hit but spends its life meanwhile.
        // Without activation by a hit, the timer stays stopped until Paused is set to false.
        KillTimer.Active = !Paused && _activationOnHit && !IsWaitingForLife;

        BlackBoard.SetWallMove(targetInfo, wallPivot);
        PrepareTarget();
        Resize(targetInfo.sphereSizeInput);

        // A reused target may still have the end of its last movement pending, which would halt it
        // in this life.
        _rest?.Stop();
        UpdateMovementComponent(_canMove && !_activationOnHit);
        // Those that move bounce off one that is still waiting.
        CollisionComponent.Object.SetActive(_canMove);
    }

    public void SetBlackboardValue<T>(string tag, T value) => BlackBoard.Set(tag, value);

    public void EnableInvincible() => IsInvincible = true;

    public void DisableInvincible() => IsInvincible = false;

    /// <summary>
    /// Waking comes before the shield test, so even a deflected hit sets the target moving. After a
    /// deadly hit OnDeath switches the object off before Death is raised, so listeners find it
    /// inactive.
    /// </summary>
    public override void Damage(DamageInfo damage)
    {
        if (Paused) return;
        if (_activationOnHit) OnActivationHit();
        if (IsInvincible)
        {
            OnHitDeflect(_playHitFXOnDeflect);
            DamageIgnored.Raise(damage);
            return;
        }
        // A further hit on a dead target would otherwise score and raise Death again.
        if (!IsAlive && !_infiniteHealth) return;

        ApplyHeadshot(damage);
        OnAgentHit(_playHitFXOnHit);
        LoseHealth(damage);
        // This is the health lost so far, not this hit's share: 62.4 left of 100 gives 37.6,
        // rounded to 38.
        Score = (int)MathF.Round(Health.MaxHealth - Health.CurrentHealth);
        OnDamageReceived.Raise(damage);
        if (_infiniteHealth || IsAlive) return;

        KillTimer.Pause();
        OnAgentDead(_playHitFXOnDeath);
        OnDeath(damage.HitType);
        Death.Raise(damage);
    }

    public override void KillAgent(bool resetScore)
    {
        KillTimer.Pause();
        base.KillAgent(resetScore);
    }

    public override void OnDeath(DamageInfo.DamageHitType hitType)
    {
        base.OnDeath(hitType);
        Object.SetActive(false);
    }

    /// <summary>
    /// Running out of time counts as a miss, unlike the end at the frame, which goes to KillAgent
    /// without OnAgentMiss.
    /// </summary>
    public virtual void LifeTimeCheck()
    {
        if (_lifeTime <= 0 || KillTimer.CurrentTime < _lifeTime) return;
        OnAgentMiss(playFX: true);
        KillAgent(resetScore: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        TargetMotionDetector = Get<AgentMotionDetector>();
        TargetTrackingDetector = this.Require<TargetTrackingMonitor>();
        BlackBoard = this.Require<Blackboard>();
        // Added here and not in Init, which runs for each life and would pile up handlers.
        TargetTrackingDetector.OnTrackingEnter.Add(() => UpdateShield(isTracked: true));
        TargetTrackingDetector.OnTrackingExit.Add(() => UpdateShield(isTracked: false));
        // OnUpdate reads DeadZoneComponent without a null test, so a body must be connected even
        // before Init is called.
        PrepareTarget();
    }

    protected override void OnUpdate()
    {
        KillTimer.Tick(Time.Delta);
        // For a target without a limit this is 0 as well, so zero alone does not mean that its
        // time is up.
        RemainingLifeTime = MathF.Max(_lifeTime - KillTimer.CurrentTime, 0);
        if (lifeTimeBar.IsAlive() && lifeTimeBar.IsActiveAndEnabled) lifeTimeBar.CurrentValue = RemainingLifeTime;

        // One or the other, so a target killed by a zone isn't also counted as a miss in the same
        // frame.
        if (DeadZoneComponent.IsCollided && (_isFrameExitKill || DeadZoneComponent.IsKillZone)) KillAgent(resetScore: true);
        else LifeTimeCheck();
    }

    /// <summary>Shows the body of its type alone, and connects to that body's parts.</summary>
    private void PrepareTarget()
    {
        var current = _BodyPartsLists.Find(entry => entry.ID == (int)_wallAgentType)?.Object
            ?? throw new InvalidOperationException($"{this} has no body of type {_wallAgentType}.");
        // Goes through all bodies, so the one shown in an earlier life is switched off as well.
        foreach (var entry in _BodyPartsLists)
        {
            entry.Object.Body.Parent!.Object.SetActive(entry.ID == (int)_wallAgentType);
            entry.Object.Head.OrNone()?.Object.SetActive(!_disableHeads);
        }

        if (current.HitPartical.IsAlive()) _hitParticles = current.HitPartical;
        var body = current.Body;
        TargetTrackingDetector.LookAtDetectors.Clear();
        TargetTrackingDetector.LookAtDetectors.Add(body.Object.Get<LookAtDetector>()!);
        _renderer = body.Object.Get<Renderer>();
        DeadZoneComponent = body[0].Object.Get<DeadZoneComponent>()!;
        CollisionComponent = body[0].Object.Get<CollisionComponent>()!;
        // Starts in the state UpdateShield gives an untracked target. This comes last, for the
        // setter paints _renderer, which must already be that of the new body.
        IsInvincible = _canShield && !_invertTrackingLogic;
    }

    // Decided anew each time: the same pooled target comes back with and without a shield.
    private void UpdateShield(bool isTracked)
    {
        // Normally tracking drops the shield, as true == false gives false. With inverted logic
        // tracking raises it, as true == true.
        if (_canShield) IsInvincible = isTracked == _invertTrackingLogic;
    }

    /// <summary>
    /// A size of 1.5 moves the sensor by 1: for tiles along its own Z axis from the authored place,
    /// for a sphere to x = -1. A disk's sensor stays where it is.
    /// </summary>
    private void Resize(float size)
    {
        var sensor = CollisionComponent.Transform;
        _authoredPlaces.TryAdd(sensor, sensor.LocalPosition);
        if (_wallAgentType == WallAgentType.Tiles)
            sensor.LocalPosition = _authoredPlaces[sensor] + Vector3.Transform(Vector3.UnitZ, sensor.LocalRotation) * (size / 1.5f);
        else if (_wallAgentType == WallAgentType.Sphere)
            sensor.LocalPosition = new Vector3(-size / 1.5f, 0, 0);

        // Depth follows the size only for spheres or where uniform scale is enforced; otherwise
        // the target keeps its present Z scale.
        var scale = new Vector3(size, size, _enforceUniformScale || _wallAgentType == WallAgentType.Sphere ? size : Transform.Scale.Z);
        Transform.Scale = scale;
        _particlesScale = scale / 2;
    }

    /// <summary>
    /// The bar appears only with a limit above zero, and it starts full.
    /// </summary>
    private void SetLifeTime(float seconds)
    {
        _lifeTime = seconds;
        RemainingLifeTime = MathF.Max(seconds, 0);
        if (!lifeTimeBar.IsAlive()) return;
        lifeTimeBar.Object.SetActive(_showLifeTimebar && seconds > 0);
        (lifeTimeBar.MinValue, lifeTimeBar.MaxValue, lifeTimeBar.CurrentValue) = (0, seconds, seconds);
    }

    /// <summary>
    /// The behaviour tree, the blackboard and the collision sensor switch together. OnActivationHit
    /// takes BlackBoard.Enabled as the sign that the target is moving, so the blackboard must not
    /// be switched apart from the others.
    /// </summary>
    private void UpdateMovementComponent(bool canMove)
    {
        if (!canMove) BehaviourTreeOwner.StopTree(success: true);
        BehaviourTreeOwner.Enabled = BlackBoard.Enabled = canMove;
        CollisionComponent.Object.SetActive(canMove);
    }

    /// <summary>
    /// A hit on a moving target only asks for a new move. One at rest is woken: the first such hit
    /// gives a waiting target its life time, and later ones leave the running timer alone, so
    /// waking again wins no extra life.
    /// </summary>
    private void OnActivationHit()
    {
        if (BlackBoard.Enabled)
        {
            BlackBoard.Set("ResetMove", true);
            return;
        }

        if (IsWaitingForLife) SetLifeTime(_desiredLifeTime);
        IsWaitingForLife = false;
        if (!KillTimer.Active) KillTimer.Start(reset: true);
        UpdateMovementComponent(_canMove);

        // A drawn 800 gives 0.8 seconds, after which the target rests until the next hit.
        var activeTime = GameRandom.Range(_activeTimeRange.X, _activeTimeRange.Y) / MillisecondsInSecond;
        if (activeTime > 0 && Object.ActiveInHierarchy) _rest = this.InvokeDelayed(() => UpdateMovementComponent(false), activeTime);
    }

    /// <summary>The parts of the body of one <see cref="WallAgentType"/>.</summary>
    public sealed class BodyPartsList(BodyParts parts, WallAgentType type) : IntIdObject<BodyParts>(parts, (int)type);

    public readonly record struct BodyMaterials(Material? ActiveMaterial, Material? InActiveMaterial);
}
