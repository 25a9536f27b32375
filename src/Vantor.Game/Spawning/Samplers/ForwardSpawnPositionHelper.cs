/*
 * Chooses a distance range by weight or from a shuffle bag, takes a random distance inside it
 * along the forward axis, and lets the validators judge that point. SetParameters replaces the
 * ranges with a level's three. The bag holds indices into that list, so UpdateWeightDistribution
 * has to run after the ranges are in place, and again when changed weights should count.
 */
using Vantor.Core.Runtime.Utilities;

namespace Vantor.Spawning;

/// <summary>Puts things straight ahead of itself, in one of some weighted ranges of distance.</summary>
public class ForwardSpawnPositionHelper : SpawnPositionHelper, IWeightedIndexDistributionHandler
{
    [Authored] internal List<WeightedFloatRange> _ranges = [];

    private readonly WeightedIndexDistributor _indexDistributor = new();
    private SpawnHelperParameters? _parameters;

    [field: Authored] public bool UseWeightDistribution { get; set; }

    public int DistributedIndexCount => throw new NotImplementedException("A forward sampler does not tell how many draws it has left.");

    public override Vector3? GetSpawnPosition()
    {
        // The ranges are rebuilt before the index is chosen. Indices already in the bag still fit,
        // because SetParameters adds close, medium and long in the same order.
        if (_parameters?.Parameters.levelInfo.distanceSpawnType == SpawnTypes.Dynamic) SetParameters(_parameters, SpawnTypes.Dynamic);
        var index = UseWeightDistribution ? _indexDistributor.Peek() : Utils.GetRandomWeightedListIndex(_ranges, static range => range.Weight);
        // An empty bag gives a negative index, which must not reach the list.
        if (index < 0) return null;
        var range = _ranges[index].Object;
        var position = ValidatePosition(Ahead(GameRandom.Range(range.Start, range.End)));
        // The index was only peeked at. A refused place leaves it in the bag, so the next bag draw
        // tries the same range again and the weights hold over accepted places.
        if (position is not null) _indexDistributor.Pop();
        return position;
    }

    public override Bounds GetBounds()
    {
        if (_ranges.Count == 0) return default;
        // Starts from a point of the first range, since growing an empty default box would pull in
        // the world's origin.
        var bounds = new Bounds(Ahead(_ranges[0].Object.Start), Vector3.Zero);
        foreach (var range in _ranges) bounds = bounds.Encapsulate(Ahead(range.Object.Start)).Encapsulate(Ahead(range.Object.End));
        return bounds;
    }

    /// <summary>Takes the close, medium and long range from the level. On a "Dynamic" level each draw does so again.</summary>
    public void SetParameters(SpawnHelperParameters parameters, string distanceSpawnType)
    {
        _parameters = parameters;
        var ranges = LevelRanges.For(parameters, distanceSpawnType);
        _ranges.Clear();
        Add(ranges.Close);
        Add(ranges.Medium);
        Add(ranges.Long);

        void Add((float Start, float End, float Weight) range) => _ranges.Add(new(new FloatRange(range.Start, range.End), range.Weight));
    }

    public void UpdateWeightDistribution(int distributionSize) =>
        _indexDistributor.DistributeWeights(distributionSize, _ranges, static range => range.Weight);

    protected override void OnDrawGizmosSelected()
    {
        Gizmos.Color = GizmoColor;
        foreach (var range in _ranges)
        {
            var (start, end) = (Ahead(range.Object.Start), Ahead(range.Object.End));
            Gizmos.DrawLine(start, end);
            GizmosX.Circle(start, Transform.Forward / 2);
            GizmosX.Circle(end, Transform.Forward / 2);
        }
    }

    private Vector3 Ahead(float distance) => Transform.Position + Transform.Forward * distance;
}
