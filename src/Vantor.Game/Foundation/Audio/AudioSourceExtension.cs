namespace Vantor.Foundation;

/// <summary>
/// Plays a clip once and forgets it: on a source of its own that goes when the clip has played, or, for
/// frequent sounds, on a pooled copy of a template source.
/// </summary>
public static class AudioSourceExtension
{
    private const int PooledSources = 20;

    private static readonly PerRun<SceneObject?> _sourceHolder = new(() => null);
    private static readonly Asset<AudioSourceProcessor> _processor = new(() => new AudioSourceProcessor());

    public static AudioSource PlayClipAtPoint(AudioClip clip, Vector3 point, AudioClipSettings settings) => PlayClipAtPoint(
        clip, point, settings.Volume, settings.SpatialBlend, settings.Pitch,
        settings.MinAttenuationDistance, settings.MaxAttenuationDistance, settings.MixerGroup, settings.RolloffMode);

    /// <summary>Plays the clip the way the template would.</summary>
    public static void PlayClipAtPoint(this AudioSource template, AudioClip clip, Vector3 point) => PlayClipAtPoint(
        clip, point, template.Volume, template.SpatialBlend, template.Pitch,
        template.MinDistance, template.MaxDistance, template.Group, template.RollOff);

    /// <summary>Without any spatial blend the point doesn't matter.</summary>
    public static AudioSource PlayClipAtPoint(AudioClip clip, Vector3 point, float volume, float spatialBlend, float pitch,
        float? minAttenuationDistance = null, float? maxAttenuationDistance = null, AudioGroup? mixerGroup = null,
        AudioRollOff rolloffMode = AudioRollOff.Logarithmic)
    {
        var lifetime = clip.Length / pitch;
        AudioSource source;
        if (spatialBlend > 0)
        {
            var holder = new SceneObject($"Temp audio: {clip.Name}");
            holder.Transform.Position = point;
            holder.Destroy(lifetime);
            source = holder.Add<AudioSource>();
        }
        else
        {
            if (!_sourceHolder.Value.IsAlive())
                _sourceHolder.Value = new SceneObject("TempAudioHolder");
            source = _sourceHolder.Value.Add<AudioSource>();
            source.Destroy(lifetime);
        }

        source.Pitch = pitch;
        source.Group = mixerGroup;
        source.Clip = clip;
        source.MinDistance = minAttenuationDistance ?? source.MinDistance;
        source.MaxDistance = maxAttenuationDistance ?? source.MaxDistance;
        source.RollOff = rolloffMode;
        source.Volume = volume;
        source.SpatialBlend = spatialBlend;
        source.Play();
        return source;
    }

    /// <summary>What is not given is the template's. The source goes back to its pool when the clip has played.</summary>
    public static AudioSource PlayClipAtPointPooled(this AudioSource template, AudioClip clip, Vector3 point, float? volume = null,
        AudioGroup? mixerGroup = null, float? spatialBlend = null)
    {
        if (!PoolingSystem.HasPool<AudioSource>(template))
            PoolingSystem.CreatePool(template, template, PooledSources, _processor.Value, isResizable: true);
        if (!PoolingSystem.TryGetInstance<AudioSource>(template, out var source))
            throw new InvalidOperationException("Failed to retrieve audio source instance!");

        source.SpatialBlend = spatialBlend ?? template.SpatialBlend;
        source.Group = mixerGroup ?? template.Group;
        source.Transform.Position = point;
        source.Clip = clip;
        source.Volume = volume ?? template.Volume;
        source.Object.SetActive(true);
        source.GetOrAddComponent<PooledSource>().ReturnAfter(clip.Length / source.Pitch, template);
        source.Play();
        return source;
    }
}

/// <summary>Brings the pooled source beside it home when its clip has played.</summary>
public sealed class PooledSource : Component
{
    private AudioSource? _template;
    private double _end;

    internal void ReturnAfter(float seconds, AudioSource template)
    {
        _template = template;
        _end = Time.Now + seconds;
    }

    protected override void OnUpdate()
    {
        if (_template is not { } template || Time.Now < _end)
            return;
        _template = null;
        PoolingSystem.ReleaseInstance(template, Get<AudioSource>()!);
    }
}

/// <summary>Keeps audio sources in pools.</summary>
public sealed class AudioSourceProcessor : ComponentProcessor<AudioSource>;
