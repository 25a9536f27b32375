namespace Vantor.DevTools;

/// <summary>What a value has been in the last moments.</summary>
/// <param name="seconds">How far back it reaches.</param>
internal sealed class History<T>(float seconds) where T : struct
{
    private const double Interval = 1 / 250.0; // finer frames add nothing

    private readonly (double Time, T Value)[] _ring = new (double, T)[(int)(seconds / Interval) + 3];
    private int _count;

    public void Clear() => _count = 0;

    public void Add(double time, T value)
    {
        var isTooSoon = _count > 1 && Back(0).Time - Back(1).Time < Interval;
        if (!isTooSoon) _count++;
        _ring[(_count - 1) % _ring.Length] = (time, value);
    }

    /// <summary>The values before and after a moment, and how far between them it lies. Before the first it is the first.</summary>
    public (T Before, T After, float Share) Around(double time)
    {
        var (low, high) = (0, Math.Min(_count, _ring.Length) - 1);
        if (time >= Back(low).Time) high = low;
        else if (time <= Back(high).Time) low = high;
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (Back(middle).Time > time) low = middle;
            else high = middle;
        }
        var (before, after) = (Back(high), Back(low));
        return (before.Value, after.Value, high == low ? 0 : (float)((time - before.Time) / (after.Time - before.Time)));
    }

    private (double Time, T Value) Back(int steps) => _ring[(_count - 1 - steps) % _ring.Length];
}
