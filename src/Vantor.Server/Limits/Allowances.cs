namespace Vantor.Server;

/// <summary>A token bucket for each of many callers. Who has been quiet long enough takes no memory.</summary>
internal sealed class Allowances<TKey>(Rate rate) where TKey : notnull
{
    private const double SecondsBetweenSweeps = 60;

    private readonly double _secondsForOne = 60 / rate.PerMinute;
    private readonly Dictionary<TKey, double> _fullAt = [];
    private readonly Lock _lock = new();
    private double _nextSweep;

    /// <param name="key">The caller.</param>
    /// <param name="now">In seconds, by a clock that never goes back.</param>
    public bool TryTake(TKey key, double now)
    {
        lock (_lock)
        {
            if (now >= _nextSweep) Sweep(now);
            var fullAt = Math.Max(now, _fullAt.GetValueOrDefault(key));
            if ((fullAt - now) / _secondsForOne > rate.Burst - 1 + 1e-6) return false;
            _fullAt[key] = fullAt + _secondsForOne;
            return true;
        }
    }

    private void Sweep(double now)
    {
        _nextSweep = now + SecondsBetweenSweeps;
        foreach (var (key, fullAt) in _fullAt)
            if (fullAt <= now) _fullAt.Remove(key);
    }
}
