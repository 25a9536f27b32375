using Vantor.Parameters;
using WeightedRange = Vantor.Spawning.ScreenspaceSpawnPositionHelper.WeightedRange;

namespace Vantor.Spawning;

/// <summary>
/// Samplers that put things in a band along the border of a frame, in one of twelve weighted segments and in one of some
/// weighted distance bands. Margins are (outer, inner), in percent of the frame from its edge; 50 is the middle.
/// </summary>
public abstract class BorderSpawnHelper : SpawnPositionHelper
{
    protected const int SegmentCount = 12;

    /// <summary>For each segment the middle of its edge and its corner, −1 to 1; a middle segment has only the first.</summary>
    private static readonly (Vector2 Middle, Vector2 Corner)[] _segments =
    [
        (new(0, 1), new(-1, 1)), (new(0, 1), new(0, 1)), (new(0, 1), new(1, 1)),
        (new(1, 0), new(1, 1)), (new(1, 0), new(1, 0)), (new(1, 0), new(1, -1)),
        (new(0, -1), new(1, -1)), (new(0, -1), new(0, -1)), (new(0, -1), new(-1, -1)),
        (new(-1, 0), new(-1, -1)), (new(-1, 0), new(-1, 0)), (new(-1, 0), new(-1, 1)),
    ];

    [Authored] internal WeightedRange[] _distanceRanges = [];

    /// <summary>In the order of <see cref="SpawnPositionHelper.SpawnHelperSegements"/>.</summary>
    [Authored] internal float[] _segmentWeights = new float[SegmentCount];

    [Authored] internal Vector2 _horizontalSpawnMargins = new(0, 50);
    [Authored] internal Vector2 _verticalSpawnMargins = new(0, 50);

    public float TopLeftWeight { get => _segmentWeights[0]; set => _segmentWeights[0] = value; }
    public float TopMiddleWeight { get => _segmentWeights[1]; set => _segmentWeights[1] = value; }
    public float TopRightWeight { get => _segmentWeights[2]; set => _segmentWeights[2] = value; }
    public float RightTopWeight { get => _segmentWeights[3]; set => _segmentWeights[3] = value; }
    public float RightMiddleWeight { get => _segmentWeights[4]; set => _segmentWeights[4] = value; }
    public float RightBottomWeight { get => _segmentWeights[5]; set => _segmentWeights[5] = value; }
    public float BottomRightWeight { get => _segmentWeights[6]; set => _segmentWeights[6] = value; }
    public float BottomMiddleWeight { get => _segmentWeights[7]; set => _segmentWeights[7] = value; }
    public float BottomLeftWeight { get => _segmentWeights[8]; set => _segmentWeights[8] = value; }
    public float LeftBottomWeight { get => _segmentWeights[9]; set => _segmentWeights[9] = value; }
    public float LeftMiddleWeight { get => _segmentWeights[10]; set => _segmentWeights[10] = value; }
    public float LeftTopWeight { get => _segmentWeights[11]; set => _segmentWeights[11] = value; }

    [System.Diagnostics.CodeAnalysis.AllowNull]
    public WeightedRange[] DistanceRanges { get => _distanceRanges; set => _distanceRanges = value ?? _distanceRanges; }

    public Vector2 HorizontalSpawnMargins { get => _horizontalSpawnMargins; set => _horizontalSpawnMargins = ClampMargins(value); }
    public Vector2 VerticalSpawnMargins { get => _verticalSpawnMargins; set => _verticalSpawnMargins = ClampMargins(value); }

    /// <summary>Keeps the outer margin at least one percent further out than the inner one.</summary>
    protected static Vector2 ClampMargins(Vector2 margins)
    {
        var inner = Math.Clamp(margins.Y, 1, 50);
        return new Vector2(Math.Clamp(margins.X, 0, inner - 1), inner);
    }

    /// <summary>How far from the middle a pair of margins lies: 1 at the edge, 0 in the middle.</summary>
    protected static Vector2 Reach(float horizontalMargin, float verticalMargin) => new((50 - horizontalMargin) / 50, (50 - verticalMargin) / 50);

    protected static (Vector2 Middle, Vector2 Corner) Segment(int index) => _segments[index];

    /// <summary>The close, medium and long band of the running level for a view; each ends where the next begins.</summary>
    protected static WeightedRange[] DistanceBands(float fov, float aspect)
    {
        var ranges = new LevelRanges(SingletonParameters.Level, fov, aspect);
        var (close, medium, far) = (ranges.Close, ranges.Medium, ranges.Long);
        return [new(close.Start, medium.Start, close.Weight), new(medium.Start, far.Start, medium.Weight), new(far.Start, far.End, far.Weight)];
    }

    protected float DrawDistance()
    {
        var band = _distanceRanges[Utils.GetRandomWeightedListIndex(_distanceRanges, static range => range.Weight)];
        return GameRandom.Range(band.MinValue, band.MaxValue);
    }

    protected void SetDistributionWeights(SingletonParameters.LevelInfo level) => SetWeights(
        level.topLeftSpawnWeight, level.topMiddleSpawnWeight, level.topRightSpawnWeight,
        level.rightTopSpawnWeight, level.rightMiddleSpawnWeight, level.rightBottomSpawnWeight,
        level.bottomRightSpawnWeight, level.bottomMiddleSpawnWeight, level.bottomLeftSpawnWeight,
        level.leftBottomSpawnWeight, level.leftMiddleSpawnWeight, level.leftTopSpawnWeight);

    protected void SetDistributionWeights(SingletonParameters.TargetInfo target) => SetWeights(
        target.topLeftSpawnWeight, target.topMiddleSpawnWeight, target.topRightSpawnWeight,
        target.rightTopSpawnWeight, target.rightMiddleSpawnWeight, target.rightBottomSpawnWeight,
        target.bottomRightSpawnWeight, target.bottomMiddleSpawnWeight, target.bottomLeftSpawnWeight,
        target.leftBottomSpawnWeight, target.leftMiddleSpawnWeight, target.leftTopSpawnWeight);

    private void SetWeights(params ReadOnlySpan<float> weights) => weights.CopyTo(_segmentWeights);
}
