namespace Vantor.Session;

/// <summary>The shots of one session: hits, tagged misses and timed samples. Callers decide what counts and under which tag.</summary>
public sealed class StatsTracker
{
    private readonly List<TimeStat> _timeStats = [];
    private readonly List<string[]> _misses = [];
    private int _numHits;
    private int _numCrits;

    public int HitTotal => _numHits;
    public int MissTotal => _misses.Count;
    public int TotalShots => _numHits + _misses.Count;
    public int CriticalHitTotal => _numCrits;

    /// <summary>Hits in percent of all shots.</summary>
    public float OverallAccuracy => PercentOfShots(_numHits);

    /// <summary>Critical hits in percent of all shots, not of the hits.</summary>
    public float CriticalHitAccuracy => PercentOfShots(_numCrits);

    public void RegisterHit(bool crit)
    {
        _numHits++;
        if (crit) _numCrits++;
    }

    public void RegisterMiss(params string[]? missTags) => _misses.Add(missTags ?? []);

    public void RegisterTime(string tag, float time) => _timeStats.Add(new TimeStat(tag, time));

    /// <summary>Misses that carry the tag; all misses for none.</summary>
    public int GetMissTotalWithTag(string? type)
    {
        if (type is null) return _misses.Count;
        var total = 0;
        foreach (var tags in _misses)
            if (Array.IndexOf(tags, type) >= 0) total++;
        return total;
    }

    public float GetMissPercentageWithTag(string? type) => PercentOfShots(GetMissTotalWithTag(type));

    public float GetAverageTimeFor(string tag)
    {
        var (total, count) = Sum(tag);
        return count == 0 ? 0 : total / count;
    }

    public float GetTotalTimeFor(string tag) => Sum(tag).Total;

    private float PercentOfShots(int count) => TotalShots == 0 ? 0 : (float)count / TotalShots * 100;

    private (float Total, int Count) Sum(string tag)
    {
        var total = 0f;
        var count = 0;
        foreach (var stat in _timeStats)
        {
            if (stat.Name != tag) continue;
            total += stat.Time;
            count++;
        }
        return (total, count);
    }

    public readonly record struct TimeStat(string Name, float Time);
}
