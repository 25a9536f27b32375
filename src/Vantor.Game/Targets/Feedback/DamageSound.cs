/*
 * Turns damage, death and regeneration signals into sound. OnCreated subscribes to a receiver
 * among the parents; the handlers then look up the audio for the damage's effect type. Looping
 * beam sounds go to KeepLoop and the one held source, the rest into _queue. OnLateUpdate fades a
 * beam that was let go and empties the queue, as does OnDisabled.
 */
using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>A receiver that announces what was done to it without being a <see cref="Damageable"/>: agents, goal targets.</summary>
public interface IDamageEvents
{
    Signal<DamageInfo> Death { get; }

    /// <summary>None for receivers that tell only of their death.</summary>
    Signal<DamageInfo>? OnDamageReceived { get; }
}

/// <summary>
/// The voice of whatever can be hurt. Sounds of one frame are played together at its end, the same ones sharing
/// their loudness, so that a shotgun's pellets are not louder than one bullet.
/// </summary>
public sealed class DamageSound : Component
{
    [Authored] internal AudioSource _audioSourceTemplate = null!;
    [Authored] internal AudioSource _audioLoopSource = null!; // for beams
    [Authored] internal HitFeedbackEffectMap _hitFeedbackEffectMap = null!;
    private readonly List<QueuedSound> _queue = [];
    private HitFeedbackEffectMap.EffectAudio? _loop;
    private HeldSound _loopSound = null!;
    private bool _isFading;
    /// <summary>
    /// The loop source's own group, read before KeepLoop can change it; it serves sounds that name
    /// none.
    /// </summary>
    private AudioGroup? _audioMixerGroup;

    private readonly record struct QueuedSound(AudioClip Clip, float Volume, Vector3 Position, AudioGroup? Group, float SpatialBlend);

    protected override void OnCreated()
    {
        // A Damageable goes first, and the interface is asked only without one, so a parent chain
        // with both is not heard twice.
        if (GetInParents<Damageable>() is { } damageable)
        {
            damageable.Death.Add(OnDeathTriggered);
            damageable.OnDamageReceived.Add(OnDamageTriggered);
        }
        else if (GetInParents<IDamageEvents>() is { } receiver)
        {
            receiver.Death.Add(OnDeathTriggered);
            receiver.OnDamageReceived?.Add(OnDamageTriggered);
        }
        if (GetInParents<HealthRegenerator>() is { } regenerator) regenerator.RegenerationStarted.Add(OnRegenBurstTriggered);
        _audioMixerGroup = _audioLoopSource.Group;
        _loopSound = new HeldSound(_audioLoopSource);
    }

    /// <summary>
    /// An object that is switched on again must not resume a beam or a fade from its last life.
    /// </summary>
    protected override void OnEnabled() => StopLoop();

    protected override void OnDisabled()
    {
        StopLoop();
        // What dies is often switched off in the same frame; its last sound must still be heard.
        PlayQueue();
    }

    protected override void OnLateUpdate()
    {
        // With no outro time the flag stays off, and Fade leaves the volume alone.
        if (_loopSound.IsLetGo()) _isFading = _loop is { AudioClipOutroTime: > 0 };
        if (_isFading) Fade();
        PlayQueue();
    }

    public void OnDamageTriggered(DamageInfo damage)
    {
        // Lethal damage is left to OnDeathTriggered, so a killing hit does not sound as both hit
        // and death.
        if (!damage.IsLethal) Play(damage, _hitFeedbackEffectMap.HitSoundsMap);
    }

    public void OnDeathTriggered(DamageInfo damage)
    {
        if (damage.IsLethal) Play(damage, _hitFeedbackEffectMap.DeathSoundsMap);
    }

    public void OnIgnoredTriggered(DamageInfo damage) => Play(damage, _hitFeedbackEffectMap.IgnoredSoundsMap);

    public void OnRegenBurstTriggered()
    {
        // Placed at the camera, not at the target; without a main camera nothing is queued.
        if (_hitFeedbackEffectMap.RegenBurstEffectAudio is { } audio && Camera.Main is { } camera)
            Queue(audio, camera.Transform.Position, isHeadshot: false);
    }

    private void Play(DamageInfo damage, Dictionary<DamageInfo.DamageEffectType, HitFeedbackEffectMap.EffectAudio> sounds)
    {
        if (!sounds.TryGetValue(damage.EffectType, out var audio)) return;
        // A beam whose audio does not loop is queued like a shot.
        if (damage.EffectType == DamageInfo.DamageEffectType.LASER && audio.IsLooping)
        {
            KeepLoop(audio);
            return;
        }
        // The target may be gone by the time its death is told; this object's place then stands
        // in.
        var position = damage.Target.IsAlive() ? damage.Target.Position : Transform.Position;
        Queue(audio, position, damage.HitType == DamageInfo.DamageHitType.HEADSHOT);
    }

    private void Queue(HitFeedbackEffectMap.EffectAudio audio, Vector3 position, bool isHeadshot)
    {
        if (audio.GetClip(isHeadshot) is { } clip)
            _queue.Add(new QueuedSound(clip, audio.Volume, position, audio.MixerGroup ?? _audioMixerGroup, audio.SpatialBlend));
    }

    private void PlayQueue()
    {
        foreach (var sound in _queue)
        {
            // The sound counts itself, so same is at least 1. Eight pellets with one clip at
            // volume 0.8 play at 0.1 each. Clips alone are compared, not positions.
            var same = 0;
            foreach (var other in _queue)
                if (other.Clip == sound.Clip) same++;
            AudioSourceExtension.PlayClipAtPointPooled(
                _audioSourceTemplate, sound.Clip, sound.Position, sound.Volume / same, sound.Group, sound.SpatialBlend);
        }
        _queue.Clear();
    }

    private void KeepLoop(HitFeedbackEffectMap.EffectAudio audio)
    {
        if (_loopSound.IsAsked) Log.Error($"{Object.Name} might have a double listener.");
        _loop = audio;
        // A beam that returns during its fade cancels it and gets its full volume back.
        _isFading = false;
        _audioLoopSource.Volume = audio.Volume;
        // The group is chosen before the source starts and is not switched under a playing sound.
        if (!_audioLoopSource.IsPlaying) _audioLoopSource.Group = audio.MixerGroup ?? _audioMixerGroup;
        _loopSound.Hold(audio.HitClip);
    }

    private void Fade()
    {
        // _loop is set here, since _isFading becomes true only for a loop with an outro. From
        // volume 0.8 at speed 4 the fade takes 0.2 seconds.
        _audioLoopSource.Volume -= Time.Delta * _loop!.AudioClipOutroSpeed;
        if (_audioLoopSource.Volume <= 0) StopLoop();
    }

    private void StopLoop()
    {
        _loopSound.Stop();
        _isFading = false;
    }
}
