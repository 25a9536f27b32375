using Vantor.Player;

namespace Vantor.Spawning;

/// <summary>
/// Puts things in shells round itself, between limits of elevation that change from the innermost to the outermost radius.
/// Its radii are pairs: where each shell begins and ends.
/// </summary>
public class HollowSphereSpawnHelper : RadialSpawnHelper
{
    /// <summary>A level has three thin bands of so many: the first, the one just above the middle, and the last.</summary>
    protected const int BandsOfLevel = 30;

    [Authored] internal float _upperInnerAngleLimit = 2;
    [Authored] internal float _lowerInnerAngleLimit = 2;
    [Authored] internal float _upperOuterAngleLimit = 2;
    [Authored] internal float _lowerOuterAngleLimit = 2;

    public virtual float UpperInnerAngleLimit { get => _upperInnerAngleLimit; set => _upperInnerAngleLimit = value; }
    public virtual float LowerInnerAngleLimit { get => _lowerInnerAngleLimit; set => _lowerInnerAngleLimit = value; }
    public virtual float UpperOuterAngleLimit { get => _upperOuterAngleLimit; set => _upperOuterAngleLimit = value; }
    public virtual float LowerOuterAngleLimit { get => _lowerOuterAngleLimit; set => _lowerOuterAngleLimit = value; }

    protected override int RadiiPerSegment => 2;

    /// <summary>A draw that tells its choice, also when a validator then refuses the place.</summary>
    /// <param name="radialIndex">Twice the number of the shell; −1 when the bags are empty.</param>
    /// <param name="verticalIndex">The band of elevation, from the top; −1 likewise.</param>
    public Vector3? GetSpawnPosition(out int radialIndex, out int verticalIndex) => Draw(out radialIndex, out verticalIndex);

    protected override Vector3? Draw(out int radialIndex, out int verticalIndex)
    {
        if (_spawnInFOV && !Player.IsAlive()) FindPlayer();
        return base.Draw(out radialIndex, out verticalIndex);
    }

    /// <summary>Without a player there is no view to keep to, and the limit of yaw holds from then on.</summary>
    protected virtual void FindPlayer()
    {
        Player = Scenes.Find<PlayerController>();
        _spawnInFOV = Player.IsAlive();
    }

    /// <summary>Before the level's three bands get their weights.</summary>
    protected virtual void PrepareBands()
    {
        VerticalSegments = BandsOfLevel;
        _verticalSegmentWeights.Clear();
        _verticalSegmentWeights.Resize(BandsOfLevel, 0);
    }

    private protected override void TakeShape(in LevelRanges ranges)
    {
        _segmentRadii.AddRange(ranges.Close.Start, ranges.Close.End, ranges.Medium.Start, ranges.Medium.End, ranges.Long.Start, ranges.Long.End);
        (UpperInnerAngleLimit, LowerInnerAngleLimit, UpperOuterAngleLimit, LowerOuterAngleLimit) = ranges.Angles;
        PrepareBands();
        ValidateSegments();
        // Fewer bands than a level's have their own top, middle and bottom.
        var last = Math.Min(_verticalSegmentWeights.Count, BandsOfLevel) - 1;
        if (last < 0) return;
        var weights = ranges.VerticalWeights;
        (_verticalSegmentWeights[0], _verticalSegmentWeights[last]) = (weights.Top, weights.Bottom);
        if (last != 1) _verticalSegmentWeights[last / 2] = weights.Middle;
    }

    protected override void RepairRadii()
    {
        if (_segmentRadii.Count % 2 == 1) _segmentRadii.Add(_segmentRadii[^1] + 5);
    }

    protected override (float Top, float Span) Layers(float share)
    {
        var upper = Maths.Lerp(UpperInnerAngleLimit, UpperOuterAngleLimit, share);
        return (upper, MathF.Abs(upper - Maths.Lerp(LowerInnerAngleLimit, LowerOuterAngleLimit, share)));
    }

    protected override Vector3 Offset(Vector3 direction, float distance, float height)
    {
        var (sine, cosine) = MathF.SinCos(height * Maths.DegreesToRadians);
        return (direction * cosine + Vector3.UnitY * sine) * distance;
    }

    protected override (float Low, float High) HeightsOfBounds(float radius) =>
        (Offset(Vector3.UnitZ, radius, LowerOuterAngleLimit).Y, Offset(Vector3.UnitZ, radius, UpperOuterAngleLimit).Y);
}
