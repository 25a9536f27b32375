/*
 * Scales damage by the body part that was hit and plays out the zombie's death. Damage shows the
 * hit, then sets the multiplier, hit type and score before the base class applies it. OnDeath
 * makes the body passable, picks the animation by hit type and starts the step that sinks and
 * finally destroys it, while Reset restores head, solidity and kill value. Hit effects come from a
 * pool that is obtained on creation and released on destruction.
 */
using Vantor.Agents;
using Vantor.Damage;
using HitEffectPool = Vantor.Foundation.GenericObjectPool.ObjectPool<Vantor.Foundation.ParticleSystemCallbackHandler>;

namespace Vantor.Modes;

/// <summary>An agent whose head takes twice the damage and doubles what it is worth. Dead, it lies for a while and sinks into the ground.</summary>
public sealed class Zombie : Agent
{
    public const string HeadDeathTrigger = "isDeadHeadHit", BodyDeathTrigger = "isDeadBodyLegHit";

    /// <summary>
    /// A tag that is missing here counts once, the same as body and legs.
    /// </summary>
    private static readonly Dictionary<string, float> _damageMultiplierGroups = new()
    {
        [Tags.EnemyHead] = 2,
        [Tags.EnemyLeftBody] = 1,
        [Tags.EnemyRightBody] = 1,
        [Tags.EnemyLeftLeg] = 1,
        [Tags.EnemyRightLeg] = 1,
    };

    [Authored] internal Renderer _headMesh = null!;
    [Authored] internal ParticleEffect _headShotEffect = null!;
    [Authored] internal ParticleSystemCallbackHandler _hitEffect = null!;
    [Authored] internal bool _useSpawnParticle;
    [Authored] internal ParticleEffect? _spawnEffect; // made for lying on its side
    [Authored] internal AudioSource _idleSound = null!, _deathSound = null!;

    private HitEffectPool? _hitEffectPool;
    /// <summary>
    /// Set to 2 by a hit on the head and kept through later body hits, until Reset.
    /// </summary>
    private float _killValueMultiplier = 1;

    [field: Authored] public int BaseKillValue { get; set; }

    /// <summary>
    /// A base of 50 is worth 100 after a head hit. ZombieGameController adds this to the score when
    /// the zombie dies.
    /// </summary>
    public int ActualKillValue => (int)(_killValueMultiplier * BaseKillValue);

    public override void Damage(DamageInfo damage)
    {
        // Hits on a dead one show no effect and change no score.
        if (!IsAlive) return;
        ShowHit(damage);

        var part = damage.Target.IsAlive() ? damage.Target.Object.Tag : "";
        // A head hit of 30 becomes 60.
        damage.Damage *= _damageMultiplierGroups.TryGetValue(part, out var multiplier) ? multiplier : 1;
        damage.HitType = part == Tags.EnemyHead ? DamageInfo.DamageHitType.HEADSHOT : DamageInfo.DamageHitType.NORMAL;
        if (part == Tags.EnemyHead) _killValueMultiplier = 2;
        // Set before the base call, so that a death it brings about finds the final value.
        Score = ActualKillValue;
        base.Damage(damage);
    }

    public override void OnDeath(DamageInfo.DamageHitType hitType)
    {
        base.OnDeath(hitType);
        _idleSound.Stop();
        _deathSound.Play();
        SetSolid(false);
        StartStep(SinkAndDisappear(sinkDistance: 1, sinkDelay: 4, sinkTime: 4));

        // The hit type passed in decides this: an earlier head hit raises the kill value but
        // leaves the head on.
        var losesHead = hitType == DamageInfo.DamageHitType.HEADSHOT;
        View.OrNone()?.Animator.OrNone()?.SetTrigger(losesHead ? HeadDeathTrigger : BodyDeathTrigger);
        if (!losesHead) return;
        _headMesh.Enabled = false;
        _headShotEffect.Play();
    }

    /// <summary>For one that is taken from a pool again before it has sunk.</summary>
    public override void Reset()
    {
        base.Reset();
        (_killValueMultiplier, _headMesh.Enabled) = (1, true);
        SetSolid(true);
    }

    public IEnumerator<Wait> SinkAndDisappear(float sinkDistance, float sinkDelay, float sinkTime)
    {
        PlayTimedSpawnParticle();
        yield return Wait.Seconds(sinkDelay);

        // Taken after the delay, so that movement during the wait is kept. Later positions are
        // worked out from it and not from one another, so rounding does not add up.
        var start = Transform.Position;
        // One frame's time is taken off beforehand, so the first step already moves. With a
        // sinkTime of 4 and 1 second left, the body is 0.75 of sinkDistance down. A sinkTime of 0
        // skips the loop, and with it the division.
        for (var left = sinkTime - Time.Delta; left > 0; left -= Time.Delta)
        {
            Transform.Position = start - Vector3.UnitY * (sinkDistance * (1 - left / sinkTime));
            yield return Wait.Frame;
        }
        Object.Destroy();
    }

    public void PlayTimedSpawnParticle()
    {
        if (_useSpawnParticle && PlayAndDetachParticleSystem(_spawnEffect) is { } effect)
            effect.Transform.SetPositionAndRotation(Transform.Position, Rotation.Euler(90, 0, 0));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Bus.Listen<bool>(EventNames.TOGGLE_PAUSE, this, OnPause);
        _hitEffectPool = HitEffectPool.GetPool(_hitEffect, refillCount: 10, startingCapacity: 1);
    }

    protected override void OnStarted()
    {
        _idleSound.Play();
        this.InvokeDelayed(PlayTimedSpawnParticle, 0);
    }

    protected override void OnDestroyed() => HitEffectPool.ReleasePool(_hitEffectPool);

    private void OnPause(bool isPaused)
    {
        if (!_idleSound.IsAlive()) return;
        if (isPaused) _idleSound.Pause();
        else _idleSound.Resume();
    }

    /// <summary>The dead stop no shot, and the living neither shove them nor walk round them.</summary>
    private void SetSolid(bool isSolid)
    {
        // Inactive children are included, so that a part switched on later agrees with the rest.
        foreach (var collider in GetAllInChildren<Collider>(includeInactive: true)) collider.Enabled = isSolid;
        if (TryGet<NavigationAgent>(out var walker)) walker.Enabled = isSolid;
    }

    private void ShowHit(DamageInfo damage)
    {
        if (_hitEffectPool is not { } pool) return;
        // Without a parent, the effect stays where the hit was while the zombie moves on or is
        // destroyed.
        var effect = pool.Get(damage.HitPosition, parent: null, active: true);
        effect.Transform.Rotation = Rotation.FromTo(Vector3.UnitY, damage.HitNormal);
        // Added before Play, and for one call only: an effect taken from the pool again gets a new
        // handler, and an old one left on it would return it twice.
        effect.OnSystemStopped.AddOnce(() => pool.Return(effect));
        effect.ParticleSystem!.Play();
    }
}
