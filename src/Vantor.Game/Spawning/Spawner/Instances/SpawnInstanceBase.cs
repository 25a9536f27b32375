using Vantor.Agents;
using Vantor.Spawning;

namespace Vantor.Game.Spawner;

public interface ISpawnInstance : ISpawnDescription
{
    /// <summary>Plays the sounds of this frame's spawns.</summary>
    void EndOfFrame();
}

/// <summary>A description that can also limit the life of what it spawns, and announce it with a sound.</summary>
public abstract class SpawnInstanceBase<T> : SpawnDescription<T>, ISpawnInstance where T : class
{
    [Authored] internal AutoKillAfterSeconds.StartMode _autoKillStartMode;
    [Authored] internal bool _killOnMiss;
    [Authored] internal AudioClip? _spawnSound;

    /// <summary>Keeps the mixer group of the settings in place of the one for spawns.</summary>
    [Authored] internal bool _overrideMixerGroup;

    [Authored] internal AudioClipSettings _audioClipSettings = new();

    private readonly List<Vector3> _soundsCalledPositions = [];

    public AudioClip? SpawnSound => _spawnSound;

    /// <summary>For those who play the sound themselves. Reading it puts the settings on the mixer group for spawns.</summary>
    public AudioClipSettings ClipSettings
    {
        get
        {
            _audioClipSettings.MixerGroup = AudioMixerManager.Instance.OrNone()?.SpawnAudioMixer;
            return _audioClipSettings;
        }
    }

    public override void Process(SceneObject instance)
    {
        if (_autoKill)
        {
            Ensure<AutoKillAfterSeconds>(instance).Initialize(_autoKillTime, _autoKillStartMode, delay: 0);
            Ensure<LifeTimer>(instance).Initialize(_autoKillTime);
        }
        if (_killOnMiss) Ensure<AutoKillOnMiss>(instance);
        if (_spawnSound is not null) _soundsCalledPositions.Add(instance.Transform.Position);
        if (Find(instance) is { } typed) Process(typed);
    }

    /// <summary>Objects that came together share the volume of one.</summary>
    public void EndOfFrame()
    {
        if (_soundsCalledPositions.Count == 0) return;
        var settings = _overrideMixerGroup ? _audioClipSettings : ClipSettings;
        var volume = settings.Volume;
        settings.Volume /= _soundsCalledPositions.Count;
        foreach (var position in _soundsCalledPositions) AudioSourceExtension.PlayClipAtPoint(_spawnSound!, position, settings);
        settings.Volume = volume;
        _soundsCalledPositions.Clear();
    }
}

/// <summary>Any template.</summary>
public sealed class SpawnInstanceSceneObject : SpawnInstanceBase<Transform>
{
    protected override void Process(Transform instance) { }
}

public sealed class SpawnInstanceHumanoid : SpawnInstanceBase<Humanoid>
{
    protected override void Process(Humanoid instance) => instance.Object.SetActive(true);
}
