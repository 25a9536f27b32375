using CellBags = Vantor.Spawning.CellBags;

namespace Vantor.Game.Spawner;

/// <summary>A grid in a box that is centred on its object and turns and scales with it. Its cells may differ in size.</summary>
public sealed class CellSpawnPositionHelper : SpawnPositionHelper, IWeightedIndexDistributionHandler
{
    [Authored] internal Vector3 _size = Vector3.One;
    [Authored] internal (int X, int Y, int Z) _cellCount = (1, 1, 1);

    /// <summary>The share of a cell that is kept free at each of its ends.</summary>
    [Authored] internal Vector3 _spawnMargins;

    /// <summary>The sizes of the cells along the axis, against each other.</summary>
    [Authored] internal List<float> _cellSizesX = [1], _cellSizesY = [1], _cellSizesZ = [1];

    [Authored] internal List<float> _spawnWeightsX = [1], _spawnWeightsY = [1], _spawnWeightsZ = [1];

    private readonly CellBags _bags = new();
    private readonly List<float> _accumulatedSizesX = [], _accumulatedSizesY = [], _accumulatedSizesZ = [];

    [field: Authored] public bool UseWeightDistribution { get; set; }

    public int DistributedIndexCount => _bags.Count;

    /// <summary>Fills a list with the far end of each cell, measured from the low side of the box.</summary>
    public static void CalculateAccumulatedSizes(List<float> cellSizes, List<float> accumulatedSizes, float axisSize)
    {
        accumulatedSizes.Reset();
        var (sum, end) = (cellSizes.Sum(), 0f);
        foreach (var size in cellSizes) accumulatedSizes.Add(end += size / sum * axisSize);
    }

    public override void Initialize()
    {
        CalculateAccumulatedSizes(_cellSizesX, _accumulatedSizesX, _size.X);
        CalculateAccumulatedSizes(_cellSizesY, _accumulatedSizesY, _size.Y);
        CalculateAccumulatedSizes(_cellSizesZ, _accumulatedSizesZ, _size.Z);
    }

    public override Vector3? GetSpawnPosition() => GetSpawnPosition(out _);

    /// <summary>A draw; it uses up the bags' indices even when a validator refuses the place.</summary>
    /// <param name="cellBounds">A box in the world round the chosen cell.</param>
    public Vector3? GetSpawnPosition(out Bounds cellBounds)
    {
        cellBounds = default;
        if (_bags.Choose(UseWeightDistribution, _spawnWeightsX, _spawnWeightsY, _spawnWeightsZ) is not var (x, y, z)) return null;
        var cell = Cell(x, y, z);
        cellBounds = cell.Transform(Transform.LocalToWorld);
        var shares = new Vector3(DrawShare(_spawnMargins.X), DrawShare(_spawnMargins.Y), DrawShare(_spawnMargins.Z));
        _bags.Pop();
        return ValidatePosition(Transform.TransformPoint(cell.Min + cell.Size * shares));
    }

    public override Bounds GetBounds() => new Bounds(Vector3.Zero, _size).Transform(Transform.LocalToWorld);

    public void UpdateWeightDistribution(int distributionSize) => _bags.Fill(distributionSize, _spawnWeightsX, _spawnWeightsY, _spawnWeightsZ);

    /// <summary>Gives each cell a size and a weight; new ones get 1.</summary>
    public void OnCellCountValueChanged()
    {
        _spawnWeightsX.Resize(_cellCount.X, 1);
        _spawnWeightsY.Resize(_cellCount.Y, 1);
        _spawnWeightsZ.Resize(_cellCount.Z, 1);
        _cellSizesX.Resize(_cellCount.X, 1);
        _cellSizesY.Resize(_cellCount.Y, 1);
        _cellSizesZ.Resize(_cellCount.Z, 1);
    }

    protected override void OnDrawGizmosSelected()
    {
        (Gizmos.Matrix, Gizmos.Color) = (Transform.LocalToWorld, GizmoColor);
        for (var x = 0; x < _accumulatedSizesX.Count; x++)
            for (var y = 0; y < _accumulatedSizesY.Count; y++)
                for (var z = 0; z < _accumulatedSizesZ.Count; z++)
                    Gizmos.DrawWireCube(Cell(x, y, z).Center, Cell(x, y, z).Size * (Vector3.One - 2 * _spawnMargins));
    }

    private static float DrawShare(float margin) => GameRandom.Range(margin, 1 - margin);

    private static float Start(List<float> ends, int index) => index == 0 ? 0 : ends[index - 1];

    /// <summary>In local space.</summary>
    private Bounds Cell(int x, int y, int z) => Bounds.FromEdges(
        new Vector3(Start(_accumulatedSizesX, x), Start(_accumulatedSizesY, y), Start(_accumulatedSizesZ, z)) - _size / 2,
        new Vector3(_accumulatedSizesX[x], _accumulatedSizesY[y], _accumulatedSizesZ[z]) - _size / 2);
}
