/*
 * Ties volume rows to the stored volumes and passes each change on to the audio mixer. The master
 * volume is kept in both the runtime settings and SettingsUtils, a channel's volume in
 * SettingsUtils only. Without a mixer the values are still stored.
 */
namespace Vantor.Menus;

/// <summary>The volume of everything.</summary>
public sealed class MobileMenuActionVolume : SliderEntry
{
    private const float Silence = 0.0001f;

    protected override float Stored => Settings.Volume;
    protected override float Default => Initial.InitVolume;

    /// <summary>With all channels, also those that have no row.</summary>
    public override void ResetSettings()
    {
        // Covers the channels; the base call then sets the master volume through SetVolume.
        AudioMixerManager.Instance.OrNone()?.StoreDefaultVolumes();
        base.ResetSettings();
    }

    public void SetVolume(float value)
    {
        value = Round(value, 2);
        // Keeps the master above 0: 0.004 rounds to 0 and is stored as 0.0001, while 0.02 passes
        // unchanged.
        if (value <= 0.01f) value = Silence;
        _widget.Value = Settings.Volume = SettingsUtils.MasterVolume = value;
        if (AudioMixerManager.Instance.OrNone() is { } mixer) mixer.MasterVolume = value;
    }

    public void UpdateVolume() => SetVolume(_widget.Value);

    protected override void Set(float value) => SetVolume(value);
}

/// <summary>The volume of one kind of sound.</summary>
public sealed class ChannelVolumeEntry : SliderEntry
{
    [Authored] internal AudioMixerType _channel;

    protected override float Stored => SettingsUtils.GetVolume(_channel);
    /// <summary>
    /// Without a mixer no default is known, so a reset falls back to the stored volume and leaves
    /// the channel as it was.
    /// </summary>
    protected override float Default => AudioMixerManager.Instance.OrNone()?.DefaultVolume(_channel) ?? Stored;

    public void UpdateVolume() => Set(_widget.Value);

    protected override void Set(float value)
    {
        value = Round(value, 2);
        _widget.Value = value;
        SettingsUtils.SetVolume(_channel, value);
        AudioMixerManager.Instance.OrNone()?.SetVolume(_channel, value);
    }
}
