/*
 * Gives revised samplers their own composites. The empty subclasses inherit all behaviour, the
 * forward one changes only which sampler it adds, and the cell one also passes on the chosen
 * cell's box.
 */
namespace Vantor.Game.Spawner;

public abstract class CompositeSpawnPositionHelper<T> : Spawning.CompositeSpawnPositionHelper<T> where T : Spawning.SpawnPositionHelper;

public sealed class GenericCompositeSpawnPositionHelper : Spawning.GenericCompositeSpawnPositionHelper;

public sealed class CompositeHollowSphereSpawnHelper : Spawning.CompositeHollowSphereSpawnHelper;

public sealed class CompositeScreenSpaceSpawnPositionHelper : Spawning.CompositeScreenSpaceSpawnPositionHelper;

public sealed class CompositeForwardSpawnPositionHelper : Spawning.CompositeForwardSpawnPositionHelper
{
    /// <summary>
    /// The name resolves to this namespace's sampler, so new members are revised ones.
    /// </summary>
    protected override Spawning.ForwardSpawnPositionHelper AddSamplerTo(SceneObject item) => item.Add<ForwardSpawnPositionHelper>();
}

/// <summary>Mixes revised grids, which have nothing in common with the others but their role.</summary>
public sealed class CompositeCellSpawnPositionHelper : CompositeSpawnPositionHelper<CellSpawnPositionHelper>
{
    public Vector3? GetSpawnPosition(out Bounds cellBounds)
    {
        cellBounds = default;
        // The member's validators run first, then the composite's. A refused draw still leaves the
        // cell's box in the out value; with no pick it stays default.
        return ValidatePosition(Pick()?.GetSpawnPosition(out cellBounds));
    }

    protected override Foundation.WeightedObject<CellSpawnPositionHelper> NewEntry(CellSpawnPositionHelper helper, float weight) =>
        new WeightedCellSpawnPositionHelper(helper, weight);

    public sealed class WeightedCellSpawnPositionHelper(CellSpawnPositionHelper helper, float weight)
        : WeightedObject<CellSpawnPositionHelper>(helper, weight);
}
