namespace Vantor.Engine;

/// <summary>A sound made by code: one channel of samples from -1 to 1, 48,000 a second.</summary>
public sealed class AudioClip : IAsset
{
    public const int Rate = 48_000;

    /// <param name="name">What logs and objects call it.</param>
    /// <param name="samples">Should begin and end at 0, or the sound clicks; a looped one should fit at its seam.</param>
    public AudioClip(string name, ReadOnlySpan<float> samples)
    {
        Name = name;
        Count = samples.Length;
        Samples = new float[Count + 1];
        samples.CopyTo(Samples);
        if (Count > 0) Samples[Count] = samples[0];
    }

    public string Name { get; }

    /// <summary>Seconds at pitch 1.</summary>
    public float Length => (float)Count / Rate;

    internal int Count { get; }

    /// <summary>With the first sample once more at the end, so that reading between two samples needs no special case.</summary>
    internal float[] Samples { get; }

    public override string ToString() => Name;
}
