using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>Plays a pooled effect and a sound for each damage event bound to it: one for hits, one for kills without a shot.</summary>
public class DamageEventEffectSpawner : Component
{
    [Authored] internal ParticleEffect? _missParticles; // kills, played where it stands
    [Authored] internal ParticleEffect? _hitParticles;
    [Authored] internal bool _staticHitParticles; // hits, too, are shown where the template stands
    [Authored] internal Color hitParticleColor = new(0, 1, 0, 1);
    [Authored] internal Color missParticleColor = new(1, 0, 0, 1);
    [Authored] internal AudioClip? _missSound, _hitSound;
    private GenericObjectPool.ObjectPool<ParticleEffect>? _hitParticlePool, _missParticlePool;

    public Color HitParticleColor { get => hitParticleColor; set => hitParticleColor = value; }
    public Color MissParticleColor { get => missParticleColor; set => missParticleColor = value; }

    protected override void OnCreated()
    {
        _hitParticlePool = GenericObjectPool.ObjectPool<ParticleEffect>.GetPool(_hitParticles, refillCount: 3, startingCapacity: 1);
        _missParticlePool = GenericObjectPool.ObjectPool<ParticleEffect>.GetPool(_missParticles, refillCount: 3, startingCapacity: 1);
    }

    protected override void OnDestroyed()
    {
        GenericObjectPool.ObjectPool<ParticleEffect>.ReleasePool(_hitParticlePool);
        GenericObjectPool.ObjectPool<ParticleEffect>.ReleasePool(_missParticlePool);
    }

    public void OnDamageEvent(DamageInfo damage)
    {
        if (damage.EffectType == DamageInfo.DamageEffectType.LASER) return;
        if (damage.Damage < 0)
        {
            if (SettingsUtils.ShowMiss) Play(_missParticlePool, _missParticles.OrNone()?.Transform.Position, missParticleColor);
            PlaySound(_missSound, AudioMixerManager.Instance.OrNone()?.AnimationAudioMixer);
            return;
        }
        if (SettingsUtils.ShowHit)
            Play(_hitParticlePool, _staticHitParticles ? _hitParticles.OrNone()?.Transform.Position : damage.HitPosition, hitParticleColor);
        PlaySound(_hitSound, AudioMixerManager.Instance.OrNone()?.HitsAudioMixer);
    }

    /// <summary>Lets the effect play in the world, whatever becomes of the object it hung on.</summary>
    public virtual void PlayAndDetachParticleSystem(ParticleEffect? effect)
    {
        if (!effect.IsAlive()) return;
        effect.Transform.SetParent((Transform?)null);
        effect.Object.SetActive(true);
        effect.Play();
    }

    private void Play(GenericObjectPool.ObjectPool<ParticleEffect>? pool, Vector3? place, Color color)
    {
        if (pool is null || place is not { } point) return;
        var effect = pool.Get(point);
        effect.StartColor = color;
        effect.Stopped.AddOnce(() => pool.Return(effect));
        PlayAndDetachParticleSystem(effect);
    }

    private void PlaySound(AudioClip? clip, AudioGroup? group)
    {
        if (clip is not null) AudioSourceExtension.PlayClipAtPoint(clip, Transform.Position, 0.5f, 0, 1, null, null, group);
    }
}
