namespace Vantor.Foundation;

/// <summary>
/// Brings the player's volumes to the mixer and hands out the mixer's groups. Every scene that is heard holds one; it is
/// never made on demand.
/// </summary>
public sealed class AudioMixerManager : Component
{
    // In the order of the channels. Two are not called like their groups.
    private static readonly string[] _levelNames =
        ["Master", "Weapon", "Hits", "Animations", "Character", "Target", "Menu", "Music", "Event", "Kills", "AutoKills"];

    /// <summary>The game's mixer: a group for each channel, and the names under which their levels are set.</summary>
    public static readonly Asset<AudioMixer> GameMixer = new(() =>
    {
        var mixer = new AudioMixer(_levelNames[0]);
        for (var channel = AudioMixerType.Weapon; channel <= AudioMixerType.AutoKills; channel++)
            mixer.Add(channel.ToString(), _levelNames[(int)channel]);
        mixer.Add(nameof(AudioMixerType.Spawn), parent: mixer.Find(nameof(AudioMixerType.Target)));
        return mixer;
    });

    private static readonly PerRun<AudioMixerManager?> _instance = new(() => null);

    /// <summary>What a new player hears, in the order of the channels.</summary>
    [Authored] internal float[] _defaultVolumes = [1, 1, 1, 1, 1, 1, 0.75f, 0.75f, 0.75f, 0.5f, 0.5f];

    [Authored] internal AudioMixer? _audioMixer = GameMixer;

    private readonly AudioGroup?[] _routes = new AudioGroup?[(int)AudioMixerType.Spawn + 1];

    /// <summary>The manager of the loaded scenes, or none.</summary>
    public static AudioMixerManager? Instance => _instance.OrFound();

    // Writing sends the channel through another group; none gives it its own again.
    public AudioGroup? MasterAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Master); set => Route(AudioMixerType.Master, value); }
    public AudioGroup? WeaponAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Weapon); set => Route(AudioMixerType.Weapon, value); }
    public AudioGroup? HitsAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Hits); set => Route(AudioMixerType.Hits, value); }
    public AudioGroup? KillsAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Kills); set => Route(AudioMixerType.Kills, value); }
    public AudioGroup? AutoKillsAudioMixer { get => GetAudioMixerGroup(AudioMixerType.AutoKills); set => Route(AudioMixerType.AutoKills, value); }
    public AudioGroup? AnimationAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Animations); set => Route(AudioMixerType.Animations, value); }
    public AudioGroup? PlayerAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Player); set => Route(AudioMixerType.Player, value); }
    public AudioGroup? TargetAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Target); set => Route(AudioMixerType.Target, value); }
    public AudioGroup? SpawnAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Spawn); set => Route(AudioMixerType.Spawn, value); }
    public AudioGroup? MenuAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Menu); set => Route(AudioMixerType.Menu, value); }
    public AudioGroup? MusicAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Music); set => Route(AudioMixerType.Music, value); }
    public AudioGroup? EventAudioMixer { get => GetAudioMixerGroup(AudioMixerType.Events); set => Route(AudioMixerType.Events, value); }

    public float MasterVolume
    {
        get => GetVolume(AudioMixerType.Master);
        set => SetVolume(AudioMixerType.Master, value);
    }

    public float WeaponVolume
    {
        get => GetVolume(AudioMixerType.Weapon);
        set => SetVolume(AudioMixerType.Weapon, value);
    }

    public float HitsVolume
    {
        get => GetVolume(AudioMixerType.Hits);
        set => SetVolume(AudioMixerType.Hits, value);
    }

    public float AnimationsVolume
    {
        get => GetVolume(AudioMixerType.Animations);
        set => SetVolume(AudioMixerType.Animations, value);
    }

    public float PlayerVolume
    {
        get => GetVolume(AudioMixerType.Player);
        set => SetVolume(AudioMixerType.Player, value);
    }

    public float TargetVolume
    {
        get => GetVolume(AudioMixerType.Target);
        set => SetVolume(AudioMixerType.Target, value);
    }

    public float MenuVolume
    {
        get => GetVolume(AudioMixerType.Menu);
        set => SetVolume(AudioMixerType.Menu, value);
    }

    public float MusicVolume
    {
        get => GetVolume(AudioMixerType.Music);
        set => SetVolume(AudioMixerType.Music, value);
    }

    public float EventVolume
    {
        get => GetVolume(AudioMixerType.Events);
        set => SetVolume(AudioMixerType.Events, value);
    }

    public float KillsVolume
    {
        get => GetVolume(AudioMixerType.Kills);
        set => SetVolume(AudioMixerType.Kills, value);
    }

    public float AutoKillsVolume
    {
        get => GetVolume(AudioMixerType.AutoKills);
        set => SetVolume(AudioMixerType.AutoKills, value);
    }

    /// <summary>Maps -80 to 20 decibels evenly onto 0 to 1, which is not the way back from a volume.</summary>
    public static float ScaleVolumeToSliderValue(float decibels) => (decibels + 80) / 100;

    public static float ScaleSliderToVolumeValue(float value) => value * 100 - 80;

    /// <summary>Applies the stored volumes; on the very first run, stores the defaults before.</summary>
    public void Initialize()
    {
        if (SettingsUtils.HasMasterVolume)
            ApplyStoredVolumes();
        else
            StoreDefaultVolumes();
    }

    public void StoreDefaultVolumes()
    {
        for (var channel = AudioMixerType.Master; channel <= AudioMixerType.AutoKills; channel++)
            SettingsUtils.SetVolume(channel, _defaultVolumes[(int)channel]);
        ApplyStoredVolumes();
    }

    public void ApplyStoredVolumes()
    {
        for (var channel = AudioMixerType.Master; channel <= AudioMixerType.AutoKills; channel++)
            SetVolume(channel, SettingsUtils.GetVolume(channel));
    }

    /// <summary>-1 without a mixer.</summary>
    public float GetVolume(string levelName)
    {
        if (_audioMixer is null)
            return -1;
        _audioMixer.TryGetLevel(levelName, out var decibels);
        return ScaleVolumeToSliderValue(decibels);
    }

    /// <summary>A volume of 0 is silence.</summary>
    public void SetVolume(float volume, string levelName) => _audioMixer?.SetLevel(levelName, 20 * MathF.Log10(Math.Clamp(volume, 0, 1)));

    /// <summary>The channel's group, which bears its name; none without a mixer.</summary>
    public AudioGroup? GetAudioMixerGroup(AudioMixerType audioMixerType) => Enum.GetName(audioMixerType) is { } name
        ? _routes[(int)audioMixerType] ?? _audioMixer?.Find(name)
        : throw new ArgumentOutOfRangeException(nameof(audioMixerType), audioMixerType, null);

    /// <summary>By the channel's name in any case; the player's also answers to "character".</summary>
    public AudioGroup? GetAudioMixerGroup(string audioMixerName)
    {
        if (_audioMixer is null)
            return null;
        var name = audioMixerName.Equals("character", StringComparison.OrdinalIgnoreCase) ? "Player" : audioMixerName;
        for (var channel = AudioMixerType.Master; channel <= AudioMixerType.Spawn; channel++)
        {
            if (name.Equals(Enum.GetName(channel), StringComparison.OrdinalIgnoreCase))
                return GetAudioMixerGroup(channel);
        }

        throw new ArgumentOutOfRangeException(nameof(audioMixerName), audioMixerName, null);
    }

    internal float DefaultVolume(AudioMixerType channel) => _defaultVolumes[(int)channel];

    internal void SetVolume(AudioMixerType channel, float volume) => SetVolume(volume, _levelNames[(int)channel]);

    protected override void OnCreated() => Initialize();

    private float GetVolume(AudioMixerType channel) => GetVolume(_levelNames[(int)channel]);

    private void Route(AudioMixerType channel, AudioGroup? group) => _routes[(int)channel] = group;
}
