namespace Vantor.Foundation;

/// <summary>A pooled source that plays one clip and tells when it has fallen silent.</summary>
public sealed class OneShotAudio : Component
{
    [Authored] internal AudioSource _audioSource = null!;
    [Authored] internal AudioGroup? _audioMixerGroup;

    /// <summary>Raised in every frame in which the source is silent, so add listeners that run once.</summary>
    [field: Authored] public Signal OnAudioDone { get; } = new();

    /// <summary>With a time the clip is made to last that long, else its pitch varies a little.</summary>
    public void PlayAudio(AudioClip? clip, bool loop = false, float time = 0, float volume = 1, AudioGroup? mixerGroup = null)
    {
        if (clip is null)
            return;

        _audioMixerGroup = mixerGroup ?? _audioMixerGroup;
        _audioSource.Group = _audioMixerGroup;
        _audioSource.Clip = clip;
        _audioSource.Pitch = time > 0 ? clip.Length / time : Run.Current.EffectsRandom.Range(0.9f, 1);
        _audioSource.Volume = volume;
        _audioSource.Loop = loop;
        _audioSource.Play();
    }

    protected override void OnUpdate()
    {
        if (!_audioSource.IsPlaying)
            OnAudioDone.Raise();
    }
}

/// <summary>Plays the object's source whenever the object is switched on.</summary>
public sealed class PlaySoundOnEnable : Component
{
    [Authored] internal AudioSource? _audioSource;

    protected override void OnCreated()
    {
        if (!_audioSource.IsAlive())
            _audioSource = Get<AudioSource>();
    }

    protected override void OnEnabled()
    {
        if (_audioSource.IsAlive())
            _audioSource.Play();
    }
}

/// <summary>Plays the object's source when a key goes down.</summary>
public sealed class TriggerAudioSource : Component
{
    [Authored] internal Key _key;
    private AudioSource? _audioSource;

    protected override void OnCreated() => _audioSource = Get<AudioSource>();

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(_key) && _audioSource.IsAlive())
            _audioSource.Play();
    }
}

/// <summary>Lets authored events play clips as pooled one-shot sounds.</summary>
public sealed class AudioClipPlayer : Component
{
    [Authored] internal AudioSource _audioSourceTemplate = null!;

    public void PlayClipAtPosition(AudioClip clip, Vector3 position, float? volume = null, AudioGroup? mixerGroup = null, float? spatialBlend = null) =>
        _audioSourceTemplate.PlayClipAtPointPooled(clip, position, volume, mixerGroup, spatialBlend);

    public void PlayClipAtCurrentPosition(AudioClip clip, AudioGroup? mixerGroup = null, float? spatialBlend = null) =>
        PlayClipAtPosition(clip, Transform.Position, null, mixerGroup, spatialBlend);

    public void PlayClipAtCurrentPosition(AudioClip clip, float volume, AudioGroup? mixerGroup = null, float? spatialBlend = null) =>
        PlayClipAtPosition(clip, Transform.Position, volume, mixerGroup, spatialBlend);
}
