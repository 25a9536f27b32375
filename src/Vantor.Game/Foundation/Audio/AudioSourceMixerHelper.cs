namespace Vantor.Foundation;

/// <summary>Sends the listed audio sources to the manager's groups when it wakes.</summary>
public sealed class AudioSourceMixerHelper : Component
{
    [Authored] internal List<AudioSource> _audioSources = [];

    /// <summary>All go to the one channel below, not each to the channel of its present group's name.</summary>
    [Authored] internal bool _overrideMixer;

    [Authored] internal AudioMixerType _audioMixerType = AudioMixerType.Weapon;

    public bool HasAudioSources => _audioSources.Count > 0;
    public AudioSource[] AudioSources => [.. _audioSources];

    public void AddAudioSource(AudioSource source)
    {
        if (!_audioSources.Contains(source))
            _audioSources.Add(source);
    }

    public bool RemoveAudioSource(AudioSource source) => _audioSources.Remove(source);

    public void FetchAllAudioSourcesInChildrenAndSelf()
    {
        foreach (var source in Object.GetAllInChildren<AudioSource>(includeInactive: true))
            AddAudioSource(source);
    }

    /// <summary>Lists the sources of its own object, and no others.</summary>
    public void Reset() => _audioSources = [.. Object.Components.OfType<AudioSource>()];

    public void UpdateMixers()
    {
        var manager = AudioMixerManager.Instance;
        if (!manager.IsAlive())
            return;

        foreach (var source in _audioSources)
        {
            if (!source.IsAlive())
                continue;
            if (_overrideMixer)
                source.Group = manager.GetAudioMixerGroup(_audioMixerType);
            else if (source.Group is { } present)
                source.Group = manager.GetAudioMixerGroup(present.Name);
        }
    }

    protected override void OnCreated() => UpdateMixers();
}
