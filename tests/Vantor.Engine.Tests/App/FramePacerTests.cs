/*
 * Checks when FramePacer lets a frame begin, with VSync and under a limit, and which rate
 * FrameRate settles on for a display. The pacer gets its times as plain numbers, so the tests play
 * through many frames without waiting.
 */
namespace Vantor.Engine.Tests;

public sealed class FramePacerTests
{
    /// <summary>
    /// One refresh at 144 Hz, about 6.9 ms.
    /// </summary>
    private const double Sweep = 1 / 144.0;

    [Fact]
    public void A_frame_begins_late_but_is_ready_for_every_refresh()
    {
        var pacer = new FramePacer();
        var chance = new Random(5);
        var shown = 0.0;
        var earliest = double.MaxValue;
        for (var frame = 0; frame < 1000; frame++)
        {
            var began = pacer.NextByVSync(shown, shown, Sweep);
            // A frame's work takes between 1 and 3 ms, and Add reports it so that the pacer can
            // learn from it.
            var ready = began + 0.001 + chance.NextDouble() * 0.002;
            pacer.Add(began, ready);
            // The very first frame comes before the pacer knows what one takes.
            if (frame > 0) Assert.True(ready < shown + Sweep, $"Frame {frame} missed its refresh.");
            // The first frames are left out, while the pacer still has few durations to go by.
            if (frame > 64) earliest = Math.Min(earliest, began - shown);
            shown += Sweep;
        }
        Assert.True(earliest > 0.0015, "The hand was read long before it had to be.");
    }

    [Fact]
    public void Under_a_limit_frames_come_evenly_and_a_hitch_is_not_made_up_for()
    {
        var pacer = new FramePacer();
        var now = pacer.NextByLimit(10, 0.01);
        Assert.Equal(10.01, pacer.NextByLimit(now + 0.004, 0.01), 6);
        // Asked long after the frame was due, the pacer starts at once and counts on from 10.5, so
        // the next frame is due at 10.51.
        Assert.Equal(10.5, pacer.NextByLimit(10.5, 0.01), 6);
        Assert.Equal(10.51, pacer.NextByLimit(10.501, 0.01), 6);
    }

    [Theory]
    [InlineData(null, true, 165.08f, 165.08f)]
    [InlineData(null, false, 165.08f, 165.08f)]
    [InlineData(165, true, 165.08f, 165.08f)] // a slower one would miss a refresh now and then
    [InlineData(60, true, 59.94f, 59.94f)]
    [InlineData(240, true, 144, 144)]
    [InlineData(240, false, 144, 240)]
    [InlineData(143, true, 144, 143)]
    [InlineData(-1, true, 144, 144)]
    [InlineData(-1, false, 144, float.PositiveInfinity)]
    public void A_limit_next_to_the_displays_rate_means_that_rate(int? limit, bool vSync, float refreshRate, float expected)
    {
        using var run = new TestRun();
        var rate = new FrameRate { VSync = vSync };
        rate.MatchDisplay();
        if (limit is { } chosen) rate.Limit = chosen;
        // It was chosen at the start, before the display was known.
        Screen.RefreshRate = refreshRate;
        // With -1 and no VSync the interval has to be 0, which the division turns into infinity.
        Assert.Equal(expected, 1 / rate.IntervalAt(refreshRate), 0.001);
    }
}
