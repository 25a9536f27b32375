using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content;

internal static class Channels
{
    /// <summary>Lets the volume of a channel govern a source.</summary>
    public static AudioSource Through(this AudioSource source, AudioMixerType channel)
    {
        source.Object.Add<AudioSourceMixerHelper>(m => (m._audioSources, m._overrideMixer, m._audioMixerType) = ([source], true, channel));
        return source;
    }
}
