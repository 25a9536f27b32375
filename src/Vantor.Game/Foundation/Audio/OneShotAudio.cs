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
