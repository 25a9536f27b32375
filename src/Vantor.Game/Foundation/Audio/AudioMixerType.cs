namespace Vantor.Foundation;

/// <summary>The sound channels. All but the last have a volume of their own.</summary>
public enum AudioMixerType
{
    Master = 0,
    Weapon = 1,
    Hits = 2,

    /// <summary>Sounds of misses.</summary>
    Animations = 3,

    Player = 4,
    Target = 5,
    Menu = 6,
    Music = 7,
    Events = 8,
    Kills = 9,
    AutoKills = 10,

    /// <summary>The appearing of targets, which goes by their volume.</summary>
    Spawn = 11,
}
