using Vantor.Spawning;

namespace Vantor.Game.SpawnSystem;

/// <summary>A location that takes its description from its group or spawner, unless told to use its own.</summary>
public abstract class SpawnLocationBase : SpawnLocation
{
    [Authored] internal bool _overrideSpawnInstance;

    public SpawnInstanceData? GetSpawnInstanceData()
    {
        if (_overrideSpawnInstance && TryGet<SpawnInstanceData>(out var own)) return own;
        if (Object.Parent.OrNone()?.Get<SpawnLocationBase>() is { } group) return group.GetSpawnInstanceData();
        if (Object.Parent.OrNone()?.Get<Spawner>() is { } spawner) return spawner.SpawnInstanceData;
        Log.Error("Could not find a spawn instance.");
        return null;
    }
}

/// <summary>Its object also carries the manager of its points, which are its children.</summary>
public sealed class SpawnLocationGroup : SpawnLocationBase;

public sealed class SpawnLocationPoint : SpawnLocationBase;
