namespace Vantor.Foundation;

/// <summary>Lets controls switch the effects of its object's volume, as far as that has them.</summary>
public sealed class PostProcessVolumeHelper : Component
{
    private PostProcessVolume? _volume;
    private float? _defaultBloomIntensity;

    public PostProcessVolume? Volume => _volume.IsAlive() ? _volume : _volume = Get<PostProcessVolume>();

    public void ToggleBloom(bool isOn) => Volume.OrNone()?.Bloom?.Enabled = isOn;

    public void ToggleAO(bool isOn) => Volume.OrNone()?.AmbientOcclusion?.Enabled = isOn;

    /// <summary>Scales the intensity that the volume was made with, not the last one that was set.</summary>
    public void ScaleBloomIntensity(float scale)
    {
        if (Volume.OrNone()?.Bloom is { } bloom)
            bloom.Intensity = (_defaultBloomIntensity ??= bloom.Intensity) * scale;
    }
}
