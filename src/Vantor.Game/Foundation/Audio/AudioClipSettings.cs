namespace Vantor.Foundation;

/// <summary>How to play a clip: authored beside the clip, where there is no audio source to take it from.</summary>
public sealed class AudioClipSettings
{
    public float Volume = 1;
    public float Pitch = 1;

    /// <summary>0 sounds the same everywhere.</summary>
    public float SpatialBlend;

    public float MinAttenuationDistance = 1;
    public float MaxAttenuationDistance = 500;
    public AudioRollOff RolloffMode;
    public AudioGroup? MixerGroup;
}
