/*
 * Picks one of its grids and passes on that grid's position and cell.
 */
namespace Vantor.Spawning;

/// <summary>Mixes grids, and tells which cell was used.</summary>
public sealed class CompositeCellSpawnPositionHelper : CompositeSpawnPositionHelper<CellSpawnPositionHelper>
{
    public Vector3? GetSpawnPosition(out Bounds cellBounds)
    {
        cellBounds = default;
        // With nothing picked the bounds stay default; a refused position can still leave the
        // chosen cell in them.
        return ValidatePosition(Pick()?.GetSpawnPosition(out cellBounds));
    }

    protected override WeightedObject<CellSpawnPositionHelper> NewEntry(CellSpawnPositionHelper helper, float weight) =>
        new WeightedCellSpawnPositionHelper(helper, weight);

    public sealed class WeightedCellSpawnPositionHelper(CellSpawnPositionHelper helper, float weight)
        : WeightedObject<CellSpawnPositionHelper>(helper, weight);
}
