namespace Vantor.Spawning;

/// <summary>Divides the box between two corners into equal cells, and puts things in one of them, away from its walls.</summary>
public sealed class CellSpawnPositionHelper : SpawnPositionHelper, IWeightedIndexDistributionHandler
{
    [Authored] internal Transform? _firstCorner;
    [Authored] internal Transform? _secondCorner;
    [Authored] internal (int X, int Y, int Z) _cellCount;

    /// <summary>Metres kept from a cell's walls.</summary>
    [Authored] internal Vector3 _spawnMargins;

    /// <summary>A weight for each cell along the axis, from the first corner; those left out weigh nothing.</summary>
    [Authored] internal float[] _spawnWeightsX = [0], _spawnWeightsY = [0], _spawnWeightsZ = [0];

    [Authored] internal bool _useWeightDistribution;

    private readonly CellBags _bags = new();

    public bool UseWeightDistribution { get => _useWeightDistribution; set => _useWeightDistribution = value; }
    public int DistributedIndexCount => _bags.Count;

    private bool HasCorners => _firstCorner.IsAlive() && _secondCorner.IsAlive();

    /// <summary>Negative along axes on which the second corner is the lower.</summary>
    private Vector3 CellSize =>
        (_secondCorner!.Position - _firstCorner!.Position) / Vector3.Max(new Vector3(_cellCount.X, _cellCount.Y, _cellCount.Z), Vector3.One);

    public override Vector3? GetSpawnPosition() => GetSpawnPosition(out _);

    /// <param name="cellBounds">The chosen cell, also when a validator then refuses the place.</param>
    public Vector3? GetSpawnPosition(out Bounds cellBounds)
    {
        cellBounds = default;
        if (!HasCorners || _bags.Choose(_useWeightDistribution, _spawnWeightsX, _spawnWeightsY, _spawnWeightsZ) is not var (x, y, z)) return null;
        cellBounds = Cell(x, y, z);
        var shares = new Vector3(GameRandom.Value, GameRandom.Value, GameRandom.Value);
        var position = ValidatePosition(cellBounds.Min + _spawnMargins + shares * (cellBounds.Size - 2 * _spawnMargins));
        if (position is not null) _bags.Pop();
        return position;
    }

    public override Bounds GetBounds() => HasCorners ? new Bounds(_firstCorner!.Position, Vector3.Zero).Encapsulate(_secondCorner!.Position) : default;

    public void UpdateWeightDistribution(int distributionSize) => _bags.Fill(distributionSize, _spawnWeightsX, _spawnWeightsY, _spawnWeightsZ);

    protected override void Validate()
    {
        _cellCount = (Math.Max(_cellCount.X, 1), Math.Max(_cellCount.Y, 1), Math.Max(_cellCount.Z, 1));
        Array.Resize(ref _spawnWeightsX, _cellCount.X);
        Array.Resize(ref _spawnWeightsY, _cellCount.Y);
        Array.Resize(ref _spawnWeightsZ, _cellCount.Z);
    }

    protected override void OnDrawGizmosSelected()
    {
        if (!HasCorners) return;
        Gizmos.Color = GizmoColor;
        for (var x = 0; x < _cellCount.X; x++)
            for (var y = 0; y < _cellCount.Y; y++)
                for (var z = 0; z < _cellCount.Z; z++)
                    Gizmos.DrawWireCube(Cell(x, y, z).Center, Vector3.Abs(CellSize) - 2 * _spawnMargins);
    }

    private Bounds Cell(int x, int y, int z) =>
        new(_firstCorner!.Position + CellSize * new Vector3(x + 0.5f, y + 0.5f, z + 0.5f), Vector3.Abs(CellSize));
}
