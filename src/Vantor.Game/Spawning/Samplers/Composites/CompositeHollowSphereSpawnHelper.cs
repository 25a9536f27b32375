/*
 * Picks one weighted child for each draw, passes on the shell and band which that child reports,
 * and then applies this object's own validators to the place.
 */
namespace Vantor.Spawning;

/// <summary>Mixes hollow spheres, and tells which segments were used.</summary>
public class CompositeHollowSphereSpawnHelper : CompositeSpawnPositionHelper<HollowSphereSpawnHelper>
{
    public Vector3? GetSpawnPosition(out int radialIndex, out int verticalIndex)
    {
        (radialIndex, verticalIndex) = (-1, -1);
        // With no child picked the call is skipped and both indices stay −1; a place refused here
        // still leaves the child's indices set.
        return ValidatePosition(Pick()?.GetSpawnPosition(out radialIndex, out verticalIndex));
    }

    protected override WeightedObject<HollowSphereSpawnHelper> NewEntry(HollowSphereSpawnHelper helper, float weight) =>
        new WeightedHollowSphereSpawnHelper(helper, weight);

    public sealed class WeightedHollowSphereSpawnHelper(HollowSphereSpawnHelper helper, float weight)
        : WeightedObject<HollowSphereSpawnHelper>(helper, weight);
}
