namespace Vantor.Game.Spawner;

// The revised generation of samplers, where it behaves just as the one in Vantor.Spawning. Both stand on one base,
// so composites and spawn locations take either.

/// <summary>The base of samplers that only this generation has.</summary>
public abstract class SpawnPositionHelper : Spawning.SpawnPositionHelper;

public abstract class PositionValidator : Spawning.PositionValidator;

public interface IWeightedIndexDistributionHandler : Spawning.IWeightedIndexDistributionHandler;

public sealed class WeightedIndexDistributor : Foundation.WeightedIndexDistributor;

public class WeightedObject<T>(T item, float weight) : Foundation.WeightedObject<T>(item, weight);

public sealed class TrapezoidalDiscSpawnHelper : Spawning.TrapezoidalDiscSpawnHelper, IWeightedIndexDistributionHandler;

public sealed class ForwardSpawnPositionHelper : Spawning.ForwardSpawnPositionHelper, IWeightedIndexDistributionHandler;

public sealed class ScreenspaceSpawnPositionHelper : Spawning.ScreenspaceSpawnPositionHelper;

public sealed class FOVSpawnHelper : Spawning.FOVSpawnHelper;
