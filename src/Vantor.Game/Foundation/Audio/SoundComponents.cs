/*
 * Starts sounds from three causes: an object being enabled, a key going down, or a call from an
 * authored event. The first two components settle on a source at creation and stay silent without
 * a live one. The third hands its template to PlayClipAtPointPooled, which plays a pooled copy.
 */
namespace Vantor.Foundation;

/// <summary>Plays the object's source whenever the object is switched on.</summary>
public sealed class PlaySoundOnEnable : Component
{
    [Authored] internal AudioSource? _audioSource;

    protected override void OnCreated()
    {
        // An authored source wins and may sit on another object; the object's own is only the
        // fallback.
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
    /// <summary>
    /// Also the key of the pool, so players with the same template share its copies.
    /// </summary>
    [Authored] internal AudioSource _audioSourceTemplate = null!;

    public void PlayClipAtPosition(AudioClip clip, Vector3 position, float? volume = null, AudioGroup? mixerGroup = null, float? spatialBlend = null) =>
        _audioSourceTemplate.PlayClipAtPointPooled(clip, position, volume, mixerGroup, spatialBlend);

    /// <summary>
    /// The null leaves the volume to the template.
    /// </summary>
    public void PlayClipAtCurrentPosition(AudioClip clip, AudioGroup? mixerGroup = null, float? spatialBlend = null) =>
        PlayClipAtPosition(clip, Transform.Position, null, mixerGroup, spatialBlend);

    public void PlayClipAtCurrentPosition(AudioClip clip, float volume, AudioGroup? mixerGroup = null, float? spatialBlend = null) =>
        PlayClipAtPosition(clip, Transform.Position, volume, mixerGroup, spatialBlend);
}
