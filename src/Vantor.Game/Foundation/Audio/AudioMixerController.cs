namespace Vantor.Foundation;

/// <summary>The audio page: a slider for each channel that has a volume. What is set acts at once and is stored.</summary>
public sealed partial class AudioMixerController : Component
{
    // Lower ones are silence already: -80 decibels.
    private const float LowestVolume = 0.0001f;

    /// <summary>One for each channel, in the channels' order; missing ones are left out.</summary>
    [Authored] internal Slider?[] _sliders = [];

    /// <summary>The sliders run from 0 to this value.</summary>
    [Authored] internal float _sliderMultiplier = 1;

    [Authored] internal ScrollBar? _scrollbar;

    public void UpdateVolume(AudioMixerType channel, float sliderValue)
    {
        var volume = SubtractSliderModifier(sliderValue);
        SettingsUtils.SetVolume(channel, volume);
        var manager = AudioMixerManager.Instance;
        if (manager.IsAlive())
            manager.SetVolume(channel, volume);
    }

    /// <summary>Takes the value from the channel's own slider, if it has one.</summary>
    public void UpdateVolume(AudioMixerType channel)
    {
        var slider = _sliders.ElementAtOrDefault((int)channel);
        if (slider.IsAlive())
            UpdateVolume(channel, slider.Value);
    }

    public float ApplySliderModifier(float volume) => volume * _sliderMultiplier;

    /// <summary>The volume for a slider's value. The bottom of the slider is silence: up to 1 on one that runs to 100.</summary>
    public float SubtractSliderModifier(float sliderValue)
    {
        var volume = sliderValue / _sliderMultiplier;
        return volume <= _sliderMultiplier * LowestVolume ? LowestVolume : volume;
    }

    /// <summary>Back to the defaults.</summary>
    public void ButtonReset()
    {
        var manager = AudioMixerManager.Instance;
        if (manager.IsAlive())
            manager.StoreDefaultVolumes();
        ShowStoredVolumes();
    }

    protected override void OnCreated()
    {
        // The page may wake before the manager, and a new player's volumes are not stored yet.
        AudioMixerManager.Instance.OrNone()?.Initialize();
        for (var i = 0; i < _sliders.Length; i++)
        {
            var channel = (AudioMixerType)i;
            if (_sliders[i].IsAlive())
                _sliders[i]!.Changed.Add(value => UpdateVolume(channel, value));
        }
    }

    protected override void OnEnabled()
    {
        ShowStoredVolumes();
        if (_scrollbar.IsAlive())
            _scrollbar.Value = 1;
    }

    private void ShowStoredVolumes()
    {
        for (var i = 0; i < _sliders.Length; i++)
        {
            if (_sliders[i].IsAlive())
                _sliders[i]!.SetSilently(ApplySliderModifier(SettingsUtils.GetVolume((AudioMixerType)i)));
        }
    }
}
