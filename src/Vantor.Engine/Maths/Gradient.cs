/*
 * Blends colours between keys that the constructor sorts by time, an order Evaluate needs to find
 * the pair around a given time.
 */
namespace Vantor.Engine;

/// <summary>Colours along a way from 0 to 1.</summary>
public sealed class Gradient
{
    private readonly List<(float Time, Color Color)> _keys = [];

    public Gradient(params (float Time, Color Color)[] keys)
    {
        _keys.AddRange(keys);
        _keys.Sort((a, b) => a.Time.CompareTo(b.Time));
    }

    public static Gradient Between(Color from, Color to) => new((0, from), (1, to));

    public IReadOnlyList<(float Time, Color Color)> Keys => _keys;

    public Color Evaluate(float time)
    {
        // Without keys the answer is white; before the first key or after the last, that key's
        // colour holds.
        if (_keys.Count == 0) return Color.White;
        if (time <= _keys[0].Time) return _keys[0].Color;
        for (var i = 1; i < _keys.Count; i++)
            if (time <= _keys[i].Time)
                return Color.Lerp(_keys[i - 1].Color, _keys[i].Color, Maths.InverseLerp(_keys[i - 1].Time, _keys[i].Time, time));
        return _keys[^1].Color;
    }
}
