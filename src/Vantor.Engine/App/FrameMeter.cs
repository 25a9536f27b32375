namespace Vantor.Engine;

/// <summary>Keeps what the latest frames cost: enough of them for honest percentiles, in a ring buffer.</summary>
public sealed class FrameMeter
{
    private readonly float[] _milliseconds = new float[1 << 16];
    private readonly float[] _ownMilliseconds = new float[1 << 16];
    private readonly float[] _bytes = new float[1 << 16];

    public long Frames { get; private set; }

    /// <summary>Garbage collections that fell into these frames.</summary>
    public int Collections { get; private set; }

    /// <param name="frame">From reading the devices to presenting the frame.</param>
    /// <param name="drawing">How much of it went to OpenGL, Skia and the window system.</param>
    /// <param name="bytes">Memory allocated by the frame's thread.</param>
    public void Add(TimeSpan frame, TimeSpan drawing, long bytes, int collections)
    {
        var place = (int)(Frames++ % _milliseconds.Length);
        _milliseconds[place] = (float)frame.TotalMilliseconds;
        _ownMilliseconds[place] = (float)(frame - drawing).TotalMilliseconds;
        _bytes[place] = bytes;
        OwnMax = MathF.Max(OwnMax, _ownMilliseconds[place]);
        Collections += collections;
    }

    public float Median => Percentile(_milliseconds, 0.5f);
    public float Percentile99 => Percentile(_milliseconds, 0.99f);
    public float OwnMedian => Percentile(_ownMilliseconds, 0.5f);
    public float OwnPercentile99 => Percentile(_ownMilliseconds, 0.99f);
    public float OwnMax { get; private set; }
    public long MedianBytes => (long)Percentile(_bytes, 0.5f);

    private float Percentile(float[] values, float part)
    {
        var count = (int)Math.Min(Frames, values.Length);
        if (count == 0) return 0;
        var sorted = values[..count];
        Array.Sort(sorted);
        return sorted[(int)(part * (count - 1))];
    }
}
