using Vantor.Spawning;

namespace Vantor.Modes;

internal static class LessonSampling
{
    private const int TriesInAFrame = 20;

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
