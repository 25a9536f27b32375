/*
 * Evaluates a piecewise cubic through keys held in time order. The constructor and MoveKey both
 * sort, because Evaluate walks the list from the front and takes the first key at or after the
 * given time. Between then blends that key with the one before it, using the slopes on the sides
 * that face each other.
 */
namespace Vantor.Engine;

/// <summary>A point of a curve with its slope on both sides.</summary>
public record struct CurveKey(float Time, float Value, float SlopeBefore = 0, float SlopeAfter = 0);

/// <summary>A smooth line through keys. Its ends hold their value; an empty one is 0.</summary>
public sealed class Curve
{
    private readonly List<CurveKey> _keys = [];

    public Curve(params CurveKey[] keys)
    {
        _keys.AddRange(keys);
        _keys.Sort((a, b) => a.Time.CompareTo(b.Time));
    }

    public IReadOnlyList<CurveKey> Keys => _keys;

    /// <summary>Straight from one key to the next.</summary>
    public static Curve Linear(params (float Time, float Value)[] points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            // The outer slopes of the end keys stay 0; Evaluate holds the end values there and
            // does not read them.
            var before = i > 0 ? Slope(points[i - 1], points[i]) : 0;
            var after = i < points.Length - 1 ? Slope(points[i], points[i + 1]) : 0;
            keys[i] = new CurveKey(points[i].Time, points[i].Value, before, after);
        }
        return new Curve(keys);

        static float Slope((float Time, float Value) from, (float Time, float Value) to) =>
            to.Time == from.Time ? 0 : (to.Value - from.Value) / (to.Time - from.Time);
    }

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    /// <summary>Starts and ends gently.</summary>
    public static Curve Ease(float from = 0, float to = 1) => new(new CurveKey(0, from), new CurveKey(1, to));

    public void MoveKey(int index, CurveKey key)
    {
        _keys[index] = key;
        // A new time can change the key's place, so the index passed in may afterwards mean
        // another key.
        _keys.Sort((a, b) => a.Time.CompareTo(b.Time));
    }

    public float Evaluate(float time)
    {
        if (_keys.Count == 0) return 0;
        if (time <= _keys[0].Time) return _keys[0].Value;
        for (var i = 1; i < _keys.Count; i++)
        {
            if (time > _keys[i].Time) continue;
            return Between(_keys[i - 1], _keys[i], time);
        }
        return _keys[^1].Value;
    }

    private static float Between(in CurveKey from, in CurveKey to, float time)
    {
        var length = to.Time - from.Time;
        if (length <= 0) return to.Value;
        var t = (time - from.Time) / length;
        var t2 = t * t;
        var t3 = t2 * t;
        // Slopes are per unit of time while t runs 0 to 1, hence the factor length. Keys (0, 0)
        // and (2, 4) with slopes of 2 give 0.5 + 2 - 0.5 = 2 at time 1, on the straight line.
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * length * from.SlopeAfter
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * length * to.SlopeBefore;
    }
}
