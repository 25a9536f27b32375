using Vantor.Spawning;
using Sampler = Vantor.Spawning.SpawnPositionHelper;

namespace Vantor.Game.Spawner;

/// <summary>A location whose exact place a sampler may draw, at a distance from the objects that are out.</summary>
public abstract class SpawnLocationBase : SpawnLocation
{
    /// <summary>Where the author sets no limit: a rule that nothing passes must not hang the game.</summary>
    private const int MostDistanceChecks = 10_000;

    [Authored] internal bool _useSpawnPositionHelperList;
    [Authored] internal Sampler? _spawnPositionHelper;
    [Authored] internal List<Sampler> _spawnPositionHelpers = [];
    [Authored] internal bool _useMinDistance;
    [Authored] internal float _minDistance;
    [Authored] internal bool _useMaxDistance;
    [Authored] internal float _maxDistance;
    [Authored] internal bool _useLimitedDistanceChecks = true;
    [Authored] internal int _maxDistanceChecks = 100;
    [Authored] internal DistanceCheckTolerance _distanceCheckTolerance = DistanceCheckTolerance.All;

    /// <summary>How many of the objects that are out must be in range of a new place.</summary>
    public enum DistanceCheckTolerance
    {
        Any = 0,
        All = 1,
    }

    public bool WasLastReleasedFrom { get; set; }

    /// <summary>A place from the sampler; when no draw keeps the distances, any; when it has none, the location's own.</summary>
    public override Vector3 GetPosition()
    {
        if (GetSpawnPositionHelper() is not { } sampler) return Transform.Position;
        if ((_useMinDistance || _useMaxDistance) && GetInParents<Spawner>() is { TotalActiveSpawns: > 0 } spawner)
        {
            for (var left = _useLimitedDistanceChecks ? _maxDistanceChecks : MostDistanceChecks; left > 0; left--)
                if (sampler.GetSpawnPosition() is { } point && KeepsDistance(point, spawner.SpawnedObjects)) return point;
        }
        return sampler.GetSpawnPosition() ?? Transform.Position;
    }

    /// <summary>One of its list, or its own, or else its group's.</summary>
    public Sampler? GetSpawnPositionHelper()
    {
        if (_useSpawnPositionHelperList && _spawnPositionHelpers.Count > 0) return _spawnPositionHelpers.GetRandomElement().OrNone();
        return _spawnPositionHelper.OrNone() ?? Object.Parent.OrNone()?.Get<SpawnLocationBase>().OrNone()?.GetSpawnPositionHelper();
    }

    public SpawnInstanceData? GetSpawnInstanceData() => GetInParents<SpawnInstanceData>();

    /// <summary>Those of all providers here and above, the highest first.</summary>
    public List<SpawnActionBase> GetSpawnActions()
    {
        var (actions, providers) = (new List<SpawnActionBase>(), new List<SpawnActionProvider>());
        for (var item = Object; item.IsAlive(); item = item.Parent)
        {
            providers.Clear();
            item.GetAll(providers);
            foreach (var provider in providers) actions.InsertRange(0, provider.GetSpawnActions());
        }
        return actions;
    }

    private bool KeepsDistance(Vector3 point, IReadOnlyList<SceneObject> others)
    {
        var needsAll = _distanceCheckTolerance == DistanceCheckTolerance.All;
        for (var i = 0; i < others.Count; i++)
        {
            if (!others[i].IsAlive()) continue;
            var distance = Vector3.Distance(point, others[i].Transform.Position);
            var isInRange = (!_useMinDistance || distance >= _minDistance) && (!_useMaxDistance || distance <= _maxDistance);
            if (isInRange != needsAll) return isInRange;
        }
        return needsAll;
    }
}

/// <summary>Its object also carries the manager of its points, which are its children.</summary>
public sealed class SpawnLocationGroup : SpawnLocationBase;

public sealed class SpawnLocationPoint : SpawnLocationBase;
