/*
 * Turns a hit, a death, a miss or a deflected shot into particles and sound, and raises the
 * agent's signals for the first two. Hits and deaths share PlayHit, while misses and deflections
 * use the miss particles. The player's settings and the agent's own flags hold back only
 * particles, never sounds. OnCreated must have run FindMixerGroups before sounds can reach their
 * mixer groups.
 */
namespace Vantor.Agents;

// What is seen and heard when an agent is hit, missed or killed. Its subclasses say when.
public partial class Agent
{
    [Authored] internal bool _disableMissParticles, _disableHitParticles;
    [Authored] internal ParticleEffect? _missParticles, _hitParticles;
    [Authored] internal Vector3? _particlesScale;
    [Authored] internal AudioClip? _missSound, _hitSound, _deflectSound;
    [Authored] internal bool _playMissFXOnDeath, _playHitFXOnDeflect;
    [Authored] internal bool _playHitFXOnDeath = true, _playHitFXOnHit = true;
    /// <summary>
    /// These stay null where there is no AudioMixerManager, and sounds are then played without a
    /// group.
    /// </summary>
    protected AudioGroup? _audioTargetMixerGroup, _audioHitMixerGroup, _audioAnimationMixerGroup;

    [field: Authored] public Color HitParticleColor { get; set; } = new(0, 1, 0, 1);
    [field: Authored] public Color MissParticleColor { get; set; } = new(1, 0, 0, 1);

    public bool DisableMissParticles { get => _disableMissParticles; set => _disableMissParticles = value; }
    public bool DisableHitParticles { get => _disableHitParticles; set => _disableHitParticles = value; }

    /// <summary>Plays a copy of an effect where that stands; the copy does not go with the agent.</summary>
    public virtual ParticleEffect? PlayAndDetachParticleSystem(ParticleEffect? template)
    {
        if (!template.IsAlive()) return null;
        // The copy takes the template's position but not its rotation.
        var copy = template.Copy(template.Transform.Position, Quaternion.Identity);
        if (_particlesScale is { } scale) copy.Transform.LocalScale = scale;
        copy.Object.SetActive(true);
        // An effect that plays on start is set going by the activation above, so only the others
        // need the call.
        if (!copy.PlaysOnStart) copy.Play();
        return copy;
    }

    public virtual void OnAgentDead(bool playFX)
    {
        // The effect comes before the signal, so it is placed before a listener can move the agent
        // or switch it off. The signal is raised even when playFX is false.
        if (playFX) PlayHit();
        OnAgentDeath.Raise();
    }

    public virtual void OnAgentHit(bool playFX)
    {
        // Agent.Damage raises OnHit as well, so calling both for one hit raises it twice.
        if (playFX) PlayHit();
        OnHit.Raise();
    }

    public virtual void OnAgentMiss(bool playFX)
    {
        if (!playFX) return;
        if (SettingsUtils.ShowMiss && !_disableMissParticles) PlayCopy(_missParticles, MissParticleColor);
        PlaySound(_missSound, volume: 1, _audioAnimationMixerGroup);
    }

    public virtual void OnHitDeflect(bool playFX)
    {
        if (!playFX) return;
        // Here the effect itself plays in place, not a copy. Its stop action is None so that it is
        // still there for the next deflection.
        if (SettingsUtils.ShowMiss && !_disableMissParticles && _missParticles.IsAlive())
        {
            (_missParticles.StartColor, _missParticles.StopAction) = (MissParticleColor, ParticleStopAction.None);
            _missParticles.Object.SetActive(true);
            _missParticles.Play();
        }
        PlaySound(_deflectSound, volume: 0.5f, _audioHitMixerGroup);
    }

    private void FindMixerGroups()
    {
        if (AudioMixerManager.Instance is not { } mixer) return;
        _audioTargetMixerGroup = mixer.TargetAudioMixer;
        _audioHitMixerGroup = mixer.HitsAudioMixer;
        _audioAnimationMixerGroup = mixer.AnimationAudioMixer;
    }

    private void PlayHit()
    {
        if (SettingsUtils.ShowHit && !_disableHitParticles) PlayCopy(_hitParticles, HitParticleColor);
        PlaySound(_hitSound, volume: 0.5f, _audioHitMixerGroup);
    }

    // Only the copy is told to destroy itself: the effect it is made from may be playing in place.
    private void PlayCopy(ParticleEffect? template, Color color)
    {
        if (PlayAndDetachParticleSystem(template) is { } copy) (copy.StartColor, copy.StopAction) = (color, ParticleStopAction.Destroy);
    }

    private void PlaySound(AudioClip? clip, float volume, AudioGroup? group)
    {
        if (clip is not null) AudioSourceExtension.PlayClipAtPoint(clip, Transform.Position, volume, 0, 1, mixerGroup: group);
    }
}
