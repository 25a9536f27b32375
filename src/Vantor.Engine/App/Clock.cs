using System.Diagnostics;

namespace Vantor.Engine;

/// <summary>The clocks of one run. Sums are kept as doubles: a float drifts by seconds within the hour.</summary>
public sealed class Clock
{
    private const float LongestFrame = 0.1f;
    private const float FrameAfterLoad = 1 / 60f;

    private static readonly DateTime _seededStart = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    private readonly float? _fixedFrameTime;
    private readonly bool _hasOwnCalendar;
    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private double _lastFrame;
    private double _fixedDue;
    private double _fixedReal;
    private bool _afterLoad = true;

    /// <param name="isSeeded">Starts the calendar at a fixed date, so that equal runs see equal times.</param>
    internal Clock(float? fixedFrameTime, bool isSeeded = false)
    {
        (_fixedFrameTime, _hasOwnCalendar) = (fixedFrameTime, isSeeded || fixedFrameTime is not null);
        Start = isSeeded ? _seededStart : DateTime.UtcNow;
    }

    public float Scale { get; set; } = 1;
    public float FixedDelta { get; set; } = 1 / 50f;
    public float ScaledDelta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Now { get; private set; }
    public double UnscaledNow { get; private set; }
    public double FixedNow { get; private set; }
    public long Frame { get; private set; }
    public bool InFixedStep { get; private set; }

    public float Delta => InFixedStep ? FixedDelta : ScaledDelta;
    public double Real => _fixedFrameTime is null ? _watch.Elapsed.TotalSeconds : _fixedReal;

    /// <summary>The date and time at which the run began, UTC. Only runs with a calendar of their own go by it.</summary>
    internal DateTime Start { get; set; }

    /// <summary>Date and time of day. It is the system's, which may be set or sleep; a span is measured with the other clocks.</summary>
    public DateTime Utc => _hasOwnCalendar ? Start.AddSeconds(Real) : DateTime.UtcNow;

    /// <summary>How far the frame stands between the last fixed step and the next, 0 to 1.</summary>
    public float StepFraction => (float)Math.Clamp(_fixedDue / FixedDelta, 0, 1);

    internal void BeginFrame()
    {
        Frame++;
        float delta;
        if (_fixedFrameTime is { } fixedTime)
        {
            delta = fixedTime;
            _fixedReal = Frame * (double)fixedTime;
        }
        else
        {
            var real = _watch.Elapsed.TotalSeconds;
            delta = _afterLoad ? FrameAfterLoad : MathF.Min((float)(real - _lastFrame), LongestFrame);
            _lastFrame = real;
        }
        _afterLoad = false;
        UnscaledDelta = delta;
        ScaledDelta = delta * Scale;
        UnscaledNow += delta;
        Now += ScaledDelta;
        _fixedDue += ScaledDelta;
    }

    internal bool TakeFixedStep()
    {
        // The small allowance keeps 60 frames of 1/60 s from ending one step short of a second.
        if (_fixedDue < FixedDelta - 1e-6) return false;
        _fixedDue -= FixedDelta;
        FixedNow += FixedDelta;
        InFixedStep = true;
        return true;
    }

    internal void EndFixedSteps() => InFixedStep = false;

    internal void SceneLoaded() => _afterLoad = true;
}
