/*
 * Chooses among samplers of different kinds by weight through the inherited draw; it supplies just
 * the concrete entry type that the base's AddHelper stores.
 */
namespace Vantor.Spawning;

/// <summary>Mixes samplers of any kind.</summary>
public class GenericCompositeSpawnPositionHelper : CompositeSpawnPositionHelper<SpawnPositionHelper>
{
    protected override WeightedObject<SpawnPositionHelper> NewEntry(SpawnPositionHelper helper, float weight) =>
        new WeightedSpawnPositionHelper(helper, weight);

    public sealed class WeightedSpawnPositionHelper(SpawnPositionHelper helper, float weight)
        : WeightedObject<SpawnPositionHelper>(helper, weight);
}
