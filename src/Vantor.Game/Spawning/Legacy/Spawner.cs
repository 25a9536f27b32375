using Vantor.Spawning;

namespace Vantor.Game.SpawnSystem;

/// <summary>
/// The earlier spawner. All of them share one count, which each holds against its own limit. It starts when the countdown
/// ends, tells the bus nothing, and outlasts the session's end.
/// </summary>
public sealed class Spawner : SpawnerBase
{
    /// <summary>Keeps what stands on the ground from starting inside it.</summary>
    private const float Lift = 0.05f;

    private static readonly PerRun<int> _totalActiveSpawns = new(() => 0);

    [Authored] internal int _prefillPoolAmount = 1;
    [Authored] internal bool _resizablePool = true;
    [Authored] internal SpawnInstanceData? _spawnInstanceData;
    [Authored] internal SpawnActionManager? _spawnActionManager;
    [Authored] internal SpawnLocationManager? _spawnLocationManager;

    private int _ownSpawns;

    /// <summary>What all spawners of this generation have out.</summary>
    public static int TotalActiveSpawns => _totalActiveSpawns.Value;

    public SpawnInstanceData SpawnInstanceData => _spawnInstanceData!;

    protected override int CountAgainstLimit => TotalActiveSpawns;
    protected override ISpawnScript Script => _spawnActionManager!;
    protected override LocationManagerBase Locations => _spawnLocationManager!;

    public static void StaticSpawnerInitialize() => _totalActiveSpawns.Value = 0;

    public void ReleaseSpawn(SpawnableData spawnableObjectInfo)
    {
        PoolingSystem.ReleaseInstance(spawnableObjectInfo.Key, spawnableObjectInfo.Instance);
        Forget(spawnableObjectInfo);
        ResumeIfThereIsRoom();
        // The room is everybody's, and one that waits for it with nothing out has no release of its own to wake it.
        foreach (var spawner in Scenes.FindAll<Spawner>()) spawner.RecalculateMaxActiveSpawns();
    }

    protected override void OnCreated()
    {
        _spawnInstanceData = Companion(_spawnInstanceData);
        _spawnActionManager = Companion(_spawnActionManager);
        _spawnLocationManager = Companion(_spawnLocationManager);
        RecalculateMaxActiveSpawns();
        Bus.Listen<bool>(EventNames.ON_END_START_COOLDOWN, this, OnStartCooldownEnd);
    }

    protected override void OnDestroyed() => Count(-_ownSpawns);

    protected override void CreatePools()
    {
        foreach (var holder in GetAllInChildren<SpawnInstanceData>(includeInactive: true))
            EnsurePool(holder.SpawnInstance.SourceSceneObject, _prefillPoolAmount, _resizablePool);
    }

    protected override bool TryPlace(SpawnLocation location)
    {
        var place = (SpawnLocationBase)location;
        if (place.GetSpawnInstanceData().OrNone()?.SpawnInstance is not { } description) return false;
        if (description.SourceSceneObject is not { } template)
        {
            Log.Error("Spawn instance is null");
            return false;
        }
        if (!PoolingSystem.TryGetInstance<SceneObject>(template, out var instance)) return false;

        instance.Transform.SetPositionAndRotation(place.GetPosition() + Vector3.UnitY * Lift, place.GetRotation());
        if (instance.TryGet<ISpawnable>(out var spawnable))
        {
            // A pool that may not grow hands out what is still in use.
            if (spawnable.SpawnableObjectInfo is { } former) former.Spawner.Forget(former);
            spawnable.SpawnableObjectInfo = new SpawnableData(template, instance, this, place);
            spawnable.OnRequestRelease += ReleaseSpawn;
        }
        ResetValuesOf(instance);
        description.Process(instance);
        Count(1);
        return true;
    }

    private void OnStartCooldownEnd(bool action)
    {
        Bus.Unlisten<bool>(EventNames.ON_END_START_COOLDOWN, OnStartCooldownEnd);
        StartSpawning();
    }

    private void Forget(SpawnableData record)
    {
        if (record.Instance.TryGet<ISpawnable>(out var spawnable))
        {
            spawnable.OnRequestRelease -= ReleaseSpawn;
            spawnable.SpawnableObjectInfo = null;
        }
        if (!this.IsAlive()) return;
        record.SpawnLocation.Count(-1);
        Count(-1);
    }

    private void Count(int change)
    {
        _ownSpawns += change;
        _totalActiveSpawns.Value += change;
    }
}
