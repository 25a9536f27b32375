using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>A zone around a target: a shot that passes through it instead of hitting leaves a mark and tells the target.</summary>
public sealed class TargetMissCollider : Component, IDamageable
{
    [Authored] internal WaitAndDisable _missDecal = null!;
    [Authored] internal WaitAndDisable? _missDecalv2; // takes its place when set
    [Authored] internal float _disableTimeOverride = -1; // seconds, when above 0
    [Authored] internal float _disableScaleOverride = -1; // world scale, when above 0
    [Authored] internal Transform? _lookatTransform; // turned to face the player
    [Authored] internal AudioClip? _missSound;
    private GenericObjectPool.ObjectPool<WaitAndDisable>? _missDecalPool;
    private AudioSource? _audioSource;
    private Transform? _player;

    /// <summary>Raised for every shot that comes through, beams too.</summary>
    public Signal OnHit { get; } = new();

    public bool IsInvincible { get => false; set { } }
    public bool IsWeak { get => false; set { } }

    private WaitAndDisable Decal => _missDecalv2.OrNone() ?? _missDecal;

    protected override void OnStarted() => Prepare();

    /// <summary>Also called by a shot, which may come in the frame of the spawn.</summary>
    private void Prepare()
    {
        if (_audioSource.IsAlive()) return;
        var player = Scenes.FindByTag(Tags.Player);
        if (!player.IsAlive())
        {
            Enabled = false;
            return;
        }
        _player = player.Transform;
        _missDecalPool = GenericObjectPool.ObjectPool<WaitAndDisable>.GetPool(Decal, refillCount: 10, startingCapacity: 1);
        _audioSource = Object.Add<AudioSource>();
        _audioSource.Group = AudioMixerManager.Instance.OrNone()?.AnimationAudioMixer;
    }

    protected override void OnUpdate()
    {
        if (_lookatTransform.IsAlive() && _player.IsAlive()) _lookatTransform.LookAt(_player.Position);
    }

    protected override void OnDestroyed() => GenericObjectPool.ObjectPool<WaitAndDisable>.ReleasePool(_missDecalPool);

    public void Damage(DamageInfo damage)
    {
        if (damage.EffectType != DamageInfo.DamageEffectType.LASER)
        {
            Prepare();
            if (SettingsUtils.ShowMissMarker) PlaceDecal(damage);
            if (_missSound is not null) _audioSource.OrNone()?.PlayOneShot(_missSound);
        }
        OnHit.Raise();
    }

    private void PlaceDecal(DamageInfo damage)
    {
        if (_missDecalPool is not { } pool) return;
        var decal = pool.Get();
        // The decal is shared with other targets, so what one of them changed is put back first.
        decal.WaitTime = _disableTimeOverride > 0 ? _disableTimeOverride : Decal.WaitTime;
        decal.Transform.LocalScale = Decal.Transform.LocalScale;
        if (_disableScaleOverride > 0) Utils.SetGlobalScale(decal.Transform, _disableScaleOverride);
        decal.Transform.Position = damage.HitPosition;
        decal.Transform.Up = damage.HitNormal;
        decal.OnDisabled.AddOnce(() => pool.Return(decal));
        decal.Object.SetActive(true);
    }
}
