using Vantor.Parameters;
using Vantor.Player;
using Vantor.Spawning;

namespace Vantor.Modes;

/// <summary>What the level says about the kinds, sizes and places of targets.</summary>
internal static class ModeSpawning
{
    private const int TriesInAFrame = 20;

    /// <summary>Sizes in percent are those of the view's height at this distance.</summary>
    private const float SizeDistance = 20;

    private static SingletonParameters.LevelInfo Level => SingletonParameters.Level;

    /// <summary>The diameter of the level's spheres, which look the same size in every field of view.</summary>
    public static float SphereSize =>
        Level.sphereSizeInput / 100 * (MathF.Tan(SingletonParameters.Game.fov / 2 * Maths.DegreesToRadians) * 2 * SizeDistance);

    /// <summary>No target appears farther from the player, in any view that the level uses.</summary>
    public static float FarthestDistance(PlayerController? player) => ERIUtility.GetMaxSpawnDistanceFromFOV(
        ERIUtility.GetPlayerFOVFromSpawnMode(player, Level.distanceSpawnType == SpawnTypes.Hip ? SpawnTypes.Hip : SpawnTypes.Scope));

    /// <summary>With so many of the level's kinds of target, each as often as its weight says.</summary>
    public static void FillWithTargets(this WeightedIndexDistributor bag, int count) =>
        bag.DistributeWeights(count, Level.targets, static kind => kind.targetWeight);

    /// <summary>The default kind where the level names none.</summary>
    public static SingletonParameters.TargetInfo PopTarget(this WeightedIndexDistributor bag) => Level.targets.ElementAtOrDefault(bag.Pop()) ?? new();

    /// <summary>Whether a place is still clear of the weapon and the HUD, where the sampler cares for that.</summary>
    public static bool IsInSight(this SpawnPositionHelper sampler, Vector3 place) =>
        !sampler.TryGet<ScreenPositionValidator>(out var sight) || sight.IsPositionValid(place);

    /// <summary>A place from a sampler that draws from bags, or none for this frame. Refused draws may empty the bags, which are then filled again.</summary>
    public static Vector3? DrawFromBags<T>(this T sampler, int bagSize) where T : SpawnPositionHelper, IWeightedIndexDistributionHandler
    {
        for (var i = 0; i < TriesInAFrame; i++)
        {
            if (sampler.DistributedIndexCount == 0) sampler.UpdateWeightDistribution(bagSize);
            if (sampler.GetSpawnPosition() is { } position) return position;
        }
        return null;
    }
}
