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
    private ParticlePool _hitParticlePool = null!, _missParticlePool = null!;

    public Color HitParticleColor { get => hitParticleColor; set => hitParticleColor = value; }
    public Color MissParticleColor { get => missParticleColor; set => missParticleColor = value; }

    protected override void OnCreated()
    {
        _hitParticlePool = new ParticlePool(_hitParticles);
        _missParticlePool = new ParticlePool(_missParticles);
    }

    protected override void OnDestroyed()
    {
        _hitParticlePool.Release();
        _missParticlePool.Release();
    }

    public void OnDamageEvent(DamageInfo damage)
    {
        if (damage.EffectType == DamageInfo.DamageEffectType.LASER) return;
        if (damage.Damage < 0)
        {
            if (SettingsUtils.ShowMiss) PlayAndDetachParticleSystem(_missParticlePool.Take(null, missParticleColor));
            PlaySound(_missSound, AudioMixerManager.Instance.OrNone()?.AnimationAudioMixer);
            return;
        }
        if (SettingsUtils.ShowHit) PlayAndDetachParticleSystem(_hitParticlePool.Take(_staticHitParticles ? null : damage.HitPosition, hitParticleColor));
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

    private void PlaySound(AudioClip? clip, AudioGroup? group)
    {
        if (clip is not null) AudioSourceExtension.PlayClipAtPoint(clip, Transform.Position, 0.5f, 0, 1, null, null, group);
    }
}
