using Vantor.Parameters;
using static Vantor.Modes.Movement.BombSite.SpawnPoint;
using static Vantor.Parameters.SingletonParameters.WeaponInfo;

namespace Vantor.Modes.Movement.BombSite;

/// <summary>
/// Decides where the defenders stand. The spawn groups below one parent are a layout of the map; one layout is drawn, and its groups
/// get defenders in a random order, with weapons and distances in the level's shares.
/// </summary>
public sealed class GroupSpawnController : Component
{
    private readonly List<List<SpawnGroup>> _spawnGroupSets = [];

    public void InitializeSpawnGroupList()
    {
        _spawnGroupSets.Clear();
        _spawnGroupSets.AddRange(SceneObjectExtensions.FindObjectsOfTypeAll<SpawnGroup>()
            .GroupBy(static group => group.Transform.Parent)
            .Select(static layout => layout.ToList()));
    }

    /// <summary>What the level asks for: first the defenders ahead, then those behind.</summary>
    public List<SpawnInfo> GetSpawns() => GetSpawns(
    [
        new(TargetSpawnType.Front, SingletonParameters.Level.numberOfFrontSpawns, GetFrontTypes()),
        new(TargetSpawnType.Back, SingletonParameters.Level.numberOfBackSpawns, GetBackTypes()),
    ]);

    /// <summary>Fewer than asked for where the layout has too few groups that fit; none without a layout.</summary>
    public List<SpawnInfo> GetSpawns(List<SpawnGroupInfo> requests)
    {
        var spawns = new List<SpawnInfo>();
        if (_spawnGroupSets.Count == 0) return spawns;

        var layout = _spawnGroupSets.GetRandomElement();
        foreach (var request in requests)
        {
            var groups = layout.FindAll(group => group.SpawnType == request.Type);
            for (var i = groups.Count - 1; i > 0; i--) groups.Swap(i, GameRandom.Range(0, i + 1));
            AccumulateSpawnPoints(request.Count, request.WeightedSpawnPointTypes, groups, spawns);
        }
        return spawns;
    }

    /// <summary>Normalises the level's shares in place.</summary>
    public List<WeightedObject<SpawnPointType>> GetFrontTypes()
    {
        var shares = SingletonParameters.Level.frontSpawns;
        var sum = shares.Sum(static share => share.percentageOfTotal);
        var types = new List<WeightedObject<SpawnPointType>>();
        foreach (var share in shares)
        {
            var total = share.percentageOfTotal = Normalized(share.percentageOfTotal, sum, shares.Count);
            share.NormalizePercentages();
            types.Add(new(new(share.weaponType, DistanceType.Short), total * share.percentageShort));
            types.Add(new(new(share.weaponType, DistanceType.Medium), total * share.percentageMedium));
            types.Add(new(new(share.weaponType, DistanceType.Long), total * share.percentageLong));
        }
        return types;
    }

    /// <inheritdoc cref="GetFrontTypes"/>
    public List<WeightedObject<SpawnPointType>> GetBackTypes()
    {
        var shares = SingletonParameters.Level.backSpawns;
        var sum = shares.Sum(static share => share.percentageOfTotal);
        foreach (var share in shares) share.percentageOfTotal = Normalized(share.percentageOfTotal, sum, shares.Count);
        return shares.ConvertAll(static share => new WeightedObject<SpawnPointType>(new(share.weaponType, DistanceType.Back), share.percentageOfTotal));
    }

    /// <summary>Gives the groups, in their order, one defender each. A type that a group has no point for is tried at the next.</summary>
    public void AccumulateSpawnPoints(int count, List<WeightedObject<SpawnPointType>> types, List<SpawnGroup> groups, List<SpawnInfo> spawns)
    {
        // Without the types that nobody asked for: trimming could take a place from one that has none.
        types = types.FindAll(static type => type.Weight > 0) is { Count: > 0 } wanted ? wanted : types;
        var bag = new WeightedIndexDistributor();
        bag.DistributeWeights(count, types, static type => type.Weight, WeightedIndexDistributor.TrimMode.NoBias);
        foreach (var group in groups)
        {
            if (bag.IndexCount == 0) return;
            var (weapon, distance) = types[bag.Peek()].Object;
            if (group.GetSpawnPoint(weapon, distance) is not { } point) continue;
            bag.Pop();
            spawns.Add(new(point.HumanoidPrefab, point.Transform, weapon, TargetBehaviourType.Passive, point.TargetSpawnPosition, point.Distance));
        }
    }

    protected override void OnCreated() => InitializeSpawnGroupList();

    /// <summary>Shares that say nothing count as equal ones.</summary>
    private static float Normalized(float share, float sum, int count) => sum > 0 ? share / sum : 1f / count;

    public readonly record struct SpawnPointType(WeaponType WeaponType, DistanceType DistanceType);

    /// <param name="Count">How many defenders are wanted.</param>
    public readonly record struct SpawnGroupInfo(TargetSpawnType Type, int Count, List<WeightedObject<SpawnPointType>> WeightedSpawnPointTypes);
}
