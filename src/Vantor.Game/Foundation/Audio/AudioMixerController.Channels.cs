/*
 * Gives each channel that has a volume two methods, both ending in UpdateVolume. With a value,
 * that divides it by the slider multiplier, stores the result and passes it to the manager if one
 * is alive. Without one, it first reads the slider at the channel's index, and does nothing if
 * there is none.
 */
namespace Vantor.Foundation;

// The channels by name, for binding to controls. Without a value each takes that of its own slider.
public sealed partial class AudioMixerController
{
    public void UpdateMasterVolume() => UpdateVolume(AudioMixerType.Master);
    /// <summary>
    /// The value is in slider units, not a volume: with a multiplier of 100, 75 is stored as 0.75
    /// and 0 as 0.0001.
    /// </summary>
    public void UpdateMasterVolume(float value) => UpdateVolume(AudioMixerType.Master, value);

    public void UpdateWeaponVolume() => UpdateVolume(AudioMixerType.Weapon);
    public void UpdateWeaponVolume(float value) => UpdateVolume(AudioMixerType.Weapon, value);

    public void UpdateHitsVolume() => UpdateVolume(AudioMixerType.Hits);
    public void UpdateHitsVolume(float value) => UpdateVolume(AudioMixerType.Hits, value);

    public void UpdateAnimationsVolume() => UpdateVolume(AudioMixerType.Animations);
    public void UpdateAnimationsVolume(float value) => UpdateVolume(AudioMixerType.Animations, value);

    /// <summary>
    /// The mixer's level for this channel is named Character.
    /// </summary>
    public void UpdatePlayerVolume() => UpdateVolume(AudioMixerType.Player);
    public void UpdatePlayerVolume(float value) => UpdateVolume(AudioMixerType.Player, value);

    public void UpdateTargetVolume() => UpdateVolume(AudioMixerType.Target);
    public void UpdateTargetVolume(float value) => UpdateVolume(AudioMixerType.Target, value);

    public void UpdateMenuVolume() => UpdateVolume(AudioMixerType.Menu);
    public void UpdateMenuVolume(float value) => UpdateVolume(AudioMixerType.Menu, value);

    public void UpdateMusicVolume() => UpdateVolume(AudioMixerType.Music);
    public void UpdateMusicVolume(float value) => UpdateVolume(AudioMixerType.Music, value);

    public void UpdateEventVolume() => UpdateVolume(AudioMixerType.Events);
    public void UpdateEventVolume(float value) => UpdateVolume(AudioMixerType.Events, value);

    public void UpdateKillsVolume() => UpdateVolume(AudioMixerType.Kills);
    public void UpdateKillsVolume(float value) => UpdateVolume(AudioMixerType.Kills, value);

    /// <summary>
    /// The last channel with a volume: Spawn has no level name, and its group hangs below Target's.
    /// </summary>
    public void UpdateAutoKillsVolume() => UpdateVolume(AudioMixerType.AutoKills);
    public void UpdateAutoKillsVolume(float value) => UpdateVolume(AudioMixerType.AutoKills, value);
}
