/*
 * Supplies the geometry of a disc to the base, which draws a ring, a distance and a height and
 * asks here for the layers and the offset. Heights are plain lengths centred on the sampler's
 * level.
 */
namespace Vantor.Spawning;

/// <summary>
/// Puts things in a disc round itself whose thickness changes from the first radius to the last. Its radii are boundaries:
/// each ring ends where the next begins.
/// </summary>
public class TrapezoidalDiscSpawnHelper : RadialSpawnHelper
{
    [Authored] internal float _innerHeight = 2;
    [Authored] internal float _outerHeight = 2;

    public float InnerHeight { get => _innerHeight; set => _innerHeight = value; }
    public float OuterHeight { get => _outerHeight; set => _outerHeight = value; }

    protected override int RadiiPerSegment => 1;

    private protected override void TakeShape(in LevelRanges ranges)
    {
        _segmentRadii.AddRange(ranges.Close.Start, ranges.Medium.Start, ranges.Long.Start, ranges.Long.End);
        (_innerHeight, _outerHeight) = ranges.Heights;
        // Four radii make (4 - 2) / 1 + 1 = 3 rings, so the base can then set weights 0 to 2.
        ValidateSegments();
    }

    protected override void RepairRadii()
    {
        var (first, last) = (_segmentRadii[0], MathF.Max(_segmentRadii[0], _segmentRadii[^1]));
        // The first radius stays the least: [10, 40, 5, 30] clamps to [10, 30, 10, 30], then sorts
        // to [10, 10, 30, 30].
        for (var i = 0; i < _segmentRadii.Count; i++) _segmentRadii[i] = Math.Clamp(_segmentRadii[i], first, last);
        _segmentRadii.Sort();
    }

    protected override (float Top, float Span) Layers(float share)
    {
        // Heights 2 and 4 at share 0.5 give 3, spanning 1.5 to -1.5.
        var thickness = Maths.Lerp(_innerHeight, _outerHeight, share);
        return (thickness / 2, thickness);
    }

    protected override Vector3 Offset(Vector3 direction, float distance, float height) => (direction * distance) with { Y = height };

    protected override (float Low, float High) HeightsOfBounds(float radius)
    {
        var half = MathF.Max(_innerHeight, _outerHeight) / 2;
        return (-half, half);
    }
}
