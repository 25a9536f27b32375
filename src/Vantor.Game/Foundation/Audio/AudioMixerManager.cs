namespace Vantor.Foundation;

/// <summary>
/// Brings the player's volumes to the mixer and hands out the mixer's groups. Every scene that is heard holds one; it is
/// never made on demand.
/// </summary>
public sealed class AudioMixerManager : Component
{
    /// <summary>The game's mixer: a group for each channel, and the names under which their levels are set.</summary>
    public static readonly Asset<AudioMixer> GameMixer = new(() =>
    {
        var mixer = new AudioMixer("Master");
        mixer.Add("Weapon");
        mixer.Add("Hits");
        mixer.Add("Animations");
        mixer.Add("Player", "Character");
        mixer.Add("Target");
        mixer.Add("Menu");
        mixer.Add("Music");
        mixer.Add("Events", "Event");
        mixer.Add("Kills");
        mixer.Add("AutoKills");
        mixer.Add("Spawn");
        return mixer;
    });

    private static readonly PerRun<AudioMixerManager?> _instance = new(() => null);

    [Authored] internal float _masterDefault = 1;
    [Authored] internal float _weaponDefault = 1;
    [Authored] internal float _hitsDefault = 1;
    [Authored] internal float _animationsDefault = 1;
    [Authored] internal float _playerDefault = 1;
    [Authored] internal float _targetDefault = 1;
    [Authored] internal float _menuDefault = 0.75f;
    [Authored] internal float _musicDefault = 0.75f;
    [Authored] internal float _eventsDefault = 0.75f;
    [Authored] internal float _killsDefault = 0.5f;
    [Authored] internal float _autokillsDefault = 0.5f;
    [Authored] internal AudioMixer? _audioMixer = GameMixer;

    /// <summary>The manager of the loaded scenes, or none.</summary>
    public static AudioMixerManager? Instance
    {
        get
        {
            if (!_instance.Value.IsAlive())
                _instance.Value = Scenes.Find<AudioMixerManager>();
            return _instance.Value;
        }
    }

    public AudioGroup? MasterAudioMixer => GetAudioMixerGroup(AudioMixerType.Master);
    public AudioGroup? WeaponAudioMixer => GetAudioMixerGroup(AudioMixerType.Weapon);
    public AudioGroup? HitsAudioMixer => GetAudioMixerGroup(AudioMixerType.Hits);
    public AudioGroup? KillsAudioMixer => GetAudioMixerGroup(AudioMixerType.Kills);
    public AudioGroup? AutoKillsAudioMixer => GetAudioMixerGroup(AudioMixerType.AutoKills);
    public AudioGroup? AnimationAudioMixer => GetAudioMixerGroup(AudioMixerType.Animations);
    public AudioGroup? PlayerAudioMixer => GetAudioMixerGroup(AudioMixerType.Player);
    public AudioGroup? TargetAudioMixer => GetAudioMixerGroup(AudioMixerType.Target);
    public AudioGroup? SpawnAudioMixer => GetAudioMixerGroup(AudioMixerType.Spawn);
    public AudioGroup? MenuAudioMixer => GetAudioMixerGroup(AudioMixerType.Menu);
    public AudioGroup? MusicAudioMixer => GetAudioMixerGroup(AudioMixerType.Music);
    public AudioGroup? EventAudioMixer => GetAudioMixerGroup(AudioMixerType.Events);

    public float MasterVolume
    {
        get => GetVolume("Master");
        set => SetVolume(value, "Master");
    }

    public float WeaponVolume
    {
        get => GetVolume("Weapon");
        set => SetVolume(value, "Weapon");
    }

    public float HitsVolume
    {
        get => GetVolume("Hits");
        set => SetVolume(value, "Hits");
    }

    public float AnimationsVolume
    {
        get => GetVolume("Animations");
        set => SetVolume(value, "Animations");
    }

    public float PlayerVolume
    {
        get => GetVolume("Character");
        set => SetVolume(value, "Character");
    }

    public float TargetVolume
    {
        get => GetVolume("Target");
        set => SetVolume(value, "Target");
    }

    public float MenuVolume
    {
        get => GetVolume("Menu");
        set => SetVolume(value, "Menu");
    }

    public float MusicVolume
    {
        get => GetVolume("Music");
        set => SetVolume(value, "Music");
    }

    public float EventVolume
    {
        get => GetVolume("Event");
        set => SetVolume(value, "Event");
    }

    public float KillsVolume
    {
        get => GetVolume("Kills");
        set => SetVolume(value, "Kills");
    }

    public float AutoKillsVolume
    {
        get => GetVolume("AutoKills");
        set => SetVolume(value, "AutoKills");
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
        SettingsUtils.MasterVolume = _masterDefault;
        SettingsUtils.WeaponVolume = _weaponDefault;
        SettingsUtils.HitsVolume = _hitsDefault;
        SettingsUtils.AnimationsVolume = _animationsDefault;
        SettingsUtils.PlayerVolume = _playerDefault;
        SettingsUtils.TargetVolume = _targetDefault;
        SettingsUtils.MenuVolume = _menuDefault;
        SettingsUtils.MusicVolume = _musicDefault;
        SettingsUtils.EventsVolume = _eventsDefault;
        SettingsUtils.KillsVolume = _killsDefault;
        SettingsUtils.AutoKillsVolume = _autokillsDefault;
        ApplyStoredVolumes();
    }

    public void ApplyStoredVolumes()
    {
        MasterVolume = SettingsUtils.MasterVolume;
        WeaponVolume = SettingsUtils.WeaponVolume;
        HitsVolume = SettingsUtils.HitsVolume;
        AnimationsVolume = SettingsUtils.AnimationsVolume;
        PlayerVolume = SettingsUtils.PlayerVolume;
        TargetVolume = SettingsUtils.TargetVolume;
        MenuVolume = SettingsUtils.MenuVolume;
        MusicVolume = SettingsUtils.MusicVolume;
        EventVolume = SettingsUtils.EventsVolume;
        KillsVolume = SettingsUtils.KillsVolume;
        AutoKillsVolume = SettingsUtils.AutoKillsVolume;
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
        ? _audioMixer?.Find(name)
        : throw new ArgumentOutOfRangeException(nameof(audioMixerType), audioMixerType, null);

    /// <summary>By the channel's name in any case; the player's also answers to "character".</summary>
    public AudioGroup? GetAudioMixerGroup(string audioMixerName)
    {
        if (_audioMixer is null)
            return null;
        var name = audioMixerName.Equals("character", StringComparison.OrdinalIgnoreCase) ? "Player" : audioMixerName;
        return _audioMixer.Find(name) ?? throw new ArgumentOutOfRangeException(nameof(audioMixerName), audioMixerName, null);
    }

    protected override void OnCreated() => Initialize();
}
