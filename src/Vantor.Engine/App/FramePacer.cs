namespace Vantor.Engine;

/// <summary>The frame rate limit and vsync, as the player asks for them.</summary>
public sealed class FrameRate
{
    private int? _limit = -1;

    /// <summary>Most frames in a second; 0 or less means no limit.</summary>
    public int Limit
    {
        get => _limit ?? (int)MathF.Round(Screen.RefreshRate);
        set => _limit = value;
    }

    /// <summary>Vsync: frames are presented only between two refreshes of the display, so that none tears.</summary>
    public bool VSync { get; set; } = true;

    /// <summary>Until a limit is set, it is the refresh rate of whichever display the window is on.</summary>
    public void MatchDisplay() => _limit = null;

    /// <summary>Fewest seconds from frame to frame on a display of this refresh rate.</summary>
    internal double IntervalAt(float refreshRate)
    {
        // Limits are whole numbers and refresh rates often not: the number next to the rate stands for the rate itself.
        // Otherwise a limit of 165 at 165.08 Hz would miss a refresh every 12 s.
        if (Limit == (int)MathF.Round(refreshRate)) return 1.0 / refreshRate;
        var interval = Limit > 0 ? 1.0 / Limit : 0;
        // Where the driver refuses vsync, the refresh rate's pace is kept all the same.
        return VSync ? Math.Max(interval, 1.0 / refreshRate) : interval;
    }
}

/// <summary>
/// Decides when a frame begins, which is when it polls the input: evenly under a limit, and with vsync before the
/// refresh as late as the frame can still be ready. All times are seconds.
/// </summary>
internal sealed class FramePacer
{
    /// <summary>What the system may take from a frame without it being shown too late.</summary>
    private const double Reserve = 0.002;

    private readonly double[] _work = new double[64];
    private int _frames;
    private double _due;

    /// <summary>A frame read its input at one moment and was ready to present at the other.</summary>
    public void Add(double began, double ready) => _work[_frames++ % _work.Length] = ready - began;

    /// <summary>When the next frame should begin if only its evenness counts.</summary>
    public double NextByLimit(double now, double interval) => _due = Math.Max(now, _due + interval);

    /// <summary>When the next frame should begin to be just in time for the refresh after the one at <paramref name="shown"/>.</summary>
    public double NextByVSync(double now, double shown, double interval)
    {
        var longest = 0.0;
        foreach (var work in _work) longest = Math.Max(longest, work);
        return Math.Max(now, shown + interval - longest - Reserve);
    }
}
