namespace Vantor.Spawning;

/// <summary>Mixes forward samplers, which it sets up from the level.</summary>
public class CompositeForwardSpawnPositionHelper : CompositeSpawnPositionHelper<ForwardSpawnPositionHelper>
{
    /// <summary>Makes the template its only child; for a "Combined" level a second sampler for the scope joins it.</summary>
    public void SetParameters(SpawnHelperParameters parameters, ForwardSpawnPositionHelper templateHelper)
    {
        RemoveAllHelpers();
        var spawnType = parameters.Parameters.levelInfo.distanceSpawnType;
        Add(templateHelper, spawnType == SpawnTypes.Combined ? SpawnTypes.Hip : spawnType);
        if (spawnType == SpawnTypes.Combined) Add(AddSamplerTo(templateHelper.Object), SpawnTypes.Scope);

        void Add(ForwardSpawnPositionHelper helper, string distanceSpawnType)
        {
            helper.SetParameters(parameters, distanceSpawnType);
            AddHelper(helper, 1);
        }
    }

    protected virtual ForwardSpawnPositionHelper AddSamplerTo(SceneObject item) => item.Add<ForwardSpawnPositionHelper>();

    protected override WeightedObject<ForwardSpawnPositionHelper> NewEntry(ForwardSpawnPositionHelper helper, float weight) =>
        new WeightedForwardSpawnPositionHelper(helper, weight);

    public sealed class WeightedForwardSpawnPositionHelper(ForwardSpawnPositionHelper helper, float weight)
        : WeightedObject<ForwardSpawnPositionHelper>(helper, weight);
}
