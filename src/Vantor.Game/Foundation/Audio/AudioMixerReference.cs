namespace Vantor.Foundation;

/// <summary>A mixer group as a shared asset.</summary>
public abstract class AudioMixerReference : IAsset
{
    public abstract AudioGroup? Value { get; }
}

/// <summary>The group that the scene's manager has for a channel.</summary>
public sealed class AudioMixerManagedReference(AudioMixerType audioMixer) : AudioMixerReference
{
    public override AudioGroup? Value
    {
        get
        {
            var manager = AudioMixerManager.Instance;
            return manager.IsAlive() ? manager.GetAudioMixerGroup(audioMixer) : null;
        }
    }
}
