/*
 * Takes objects from the pools, sets them up at a location and keeps the books on them until they
 * go. TryPlace enters each new object in the list, its record and the total of all spawners;
 * Forget is the one way out of them, whether the object returns to its pool, is destroyed at the
 * end condition or outlives the spawner. OnCreated must have run first, as it finds the companions
 * that the other methods rely on.
 */
using Vantor.Spawning;

namespace Vantor.Game.Spawner;

/// <summary>
/// The root of a spawn set-up. Its companions say what (<see cref="Game.Spawner.SpawnInstanceData"/>), when
/// (<see cref="SpawnActionManager"/>) and where (<see cref="SpawnLocationManager"/>). It tells the bus of every object that
/// comes and goes, and clears them away at the session's end.
/// </summary>
public sealed class Spawner : SpawnerBase, ISpawner
{
    private static readonly PerRun<int?> _allTotalActiveSpawns = new(() => null);

    /// <summary>Turn it off for a spawner that a <see cref="SpawnSystemManager"/> or another script starts.</summary>
    [Authored] internal bool _startAfterStartCooldown = true;

    /// <summary>
    /// Added to the place's position as it is, without being turned by the place's rotation.
    /// </summary>
    [Authored] internal Vector3 _spawnPositionOffset;
    [Authored] internal SpawnInstanceData? _spawnInstanceData;
    [Authored] internal SpawnActionManager? _spawnActionManager;
    [Authored] internal SpawnLocationManager? _spawnLocationManager;

    private readonly List<SceneObject> _spawnedObjects = [];
    /// <summary>
    /// Lets Forget find the location of an object from the object alone.
    /// </summary>
    private readonly Dictionary<SceneObject, SpawnableObjectInfo> _records = [];
    /// <summary>
    /// Holds one entry for each spawn since the last PlaySpawnSounds, so a description used twice
    /// stands here twice.
    /// </summary>
    private readonly List<ISpawnInstance> _usedThisFrame = [];
    private SpawnLocationBase? _previousSpawnLocationBase;

    /// <summary>What all spawners have out; none before the app's start.</summary>
    public static int? AllTotalActiveSpawns => _allTotalActiveSpawns.Value;

    public int TotalActiveSpawns => _spawnedObjects.Count;

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<SceneObject> SpawnedObjects => _spawnedObjects;

    public SpawnInstanceData SpawnInstanceData => _spawnInstanceData!;

    protected override int CountAgainstLimit => TotalActiveSpawns;
    protected override ISpawnScript Script => _spawnActionManager!;
    protected override LocationManagerBase Locations => _spawnLocationManager!;

    /// <summary>
    /// Until this has run the total is null, and adding to or taking from null leaves it null, so
    /// nothing is counted.
    /// </summary>
    public static void StaticSpawnerInitialize() => _allTotalActiveSpawns.Value = 0;

    /// <summary>Takes an object back into its pool; nothing for one that is not out.</summary>
    public void ReleaseSpawn(SpawnableObjectInfo spawnableObjectInfo)
    {
        // Forget answers false for an object already taken off, so a second request for the same
        // life neither reaches the pool nor sends messages.
        if (!Forget(spawnableObjectInfo.Instance)) return;
        PoolingSystem.ReleaseInstance(spawnableObjectInfo.Key, spawnableObjectInfo.Instance);
        if (spawnableObjectInfo.SpawnLocation is SpawnLocationPoint point)
        {
            // Clears the old mark before setting the new one. The other way round, a point
            // released from twice in a row would lose its mark.
            if (_previousSpawnLocationBase.IsAlive()) _previousSpawnLocationBase.WasLastReleasedFrom = false;
            (point.WasLastReleasedFrom, _previousSpawnLocationBase) = (true, point);
        }
        DispatchReleaseMessages();
        ResumeIfThereIsRoom();
    }

    public void DispatchSpawnMessage() => Bus.Send(EventNames.ON_OBJECT_SPAWNED, 0);

    public void DispatchReleaseMessages()
    {
        Bus.Send(EventNames.ON_OBJECT_RELEASED, 0);
        // Relies on Forget having run before. With two objects out, the first release sends only
        // the message above, the second sends both.
        if (TotalActiveSpawns < 1) Bus.Send(EventNames.ON_ALL_OBJECTS_RELEASED, 0);
    }

    protected override void OnCreated()
    {
        _spawnInstanceData = Companion(_spawnInstanceData);
        _spawnActionManager = Companion(_spawnActionManager);
        _spawnLocationManager = Companion(_spawnLocationManager);
        RecalculateMaxActiveSpawns();
        if (_startAfterStartCooldown) Bus.Listen<bool>(EventNames.ON_END_START_COOLDOWN, this, OnEndStartCooldown);
        Bus.Listen<bool>(EventNames.ON_END_CONDITION, this, OnEndCondition);
    }

    /// <summary>
    /// Only unhooks and uncounts the objects, without destroying or pooling them. Otherwise the
    /// total of all spawners would keep them, and their release events would still lead here.
    /// </summary>
    protected override void OnDestroyed()
    {
        while (_spawnedObjects.Count > 0) Forget(_spawnedObjects[^1]);
    }

    protected override void CreatePools()
    {
        // Searches the children too, because a location may name its own SpawnInstanceData and
        // TryPlace draws from that one's pools.
        foreach (var list in GetAllInChildren<SpawnInstanceData>()) list.Initialize();
    }

    /// <summary>For good: no action starts again.</summary>
    protected override void Stop()
    {
        StopSteps();
        // Handles this frame's waiting descriptions now. It empties the list, so an end-of-frame
        // call that still comes finds nothing to repeat.
        PlaySpawnSounds();
        base.Stop();
    }

    protected override bool TryPlace(SpawnLocation location)
    {
        var place = (SpawnLocationBase)location;
        // Both checks stand before any bookkeeping, so a false result leaves no count or record to
        // undo.
        if (place.GetSpawnInstanceData().OrNone()?.GetSpawnInstance() is not { SourceSceneObject: { } template } description) return false;
        if (!PoolingSystem.TryGetInstance<SceneObject>(template, out var instance)) return false;

        // Placed before it is switched on, so that code run by its waking already finds it in
        // position.
        instance.Transform.SetPositionAndRotation(place.GetPosition() + _spawnPositionOffset, place.GetRotation());
        instance.SetActive(true);
        var record = new SpawnableObjectInfo(template, instance, this, place);
        if (instance.TryGet<Spawnable>(out var spawnable))
        {
            spawnable.SpawnableObjectInfo = record;
            spawnable.OnRequestRelease += ReleaseSpawn;
        }
        // Must come before the place's actions: these may override blackboard values for this
        // life, and a later reset would wipe them out again.
        ResetValuesOf(instance);
        foreach (var action in place.GetSpawnActions()) action.Execute(instance);
        description.Process(instance);

        // Only the first spawn of a batch asks for the call. Three spawns in one frame give one
        // call that goes through three descriptions.
        if (_usedThisFrame.Count == 0) this.InvokeEndOfFrame(PlaySpawnSounds);
        _usedThisFrame.Add(description);
        _spawnedObjects.Add(instance);
        _records[instance] = record;
        _allTotalActiveSpawns.Value++;
        DispatchSpawnMessage();
        return true;
    }

    private void OnEndStartCooldown(bool action)
    {
        // Stops listening first, so the start happens once. The value sent along is not looked at.
        Bus.Unlisten<bool>(EventNames.ON_END_START_COOLDOWN, OnEndStartCooldown);
        StartSpawning();
    }

    private void OnEndCondition(bool action)
    {
        Bus.Unlisten<bool>(EventNames.ON_END_CONDITION, OnEndCondition);
        // Spawning stops before the clearing, so nothing new joins the list while it is emptied.
        // Each Forget shortens the list by one, which ends the loop. The objects are destroyed
        // instead of pooled, and no release messages are sent from here.
        StopSpawning();
        while (_spawnedObjects is [.., var instance])
        {
            Forget(instance);
            instance.Destroy();
        }
    }

    /// <summary>Takes an object off all counts, and no longer listens to it.</summary>
    private bool Forget(SceneObject instance)
    {
        if (!_spawnedObjects.Remove(instance)) return false;
        if (_records.Remove(instance, out var record)) record.SpawnLocation.Count(-1);
        if (instance.TryGet<Spawnable>(out var spawnable)) spawnable.OnRequestRelease -= ReleaseSpawn;
        _allTotalActiveSpawns.Value--;
        return true;
    }

    private void PlaySpawnSounds()
    {
        foreach (var description in _usedThisFrame) description.EndOfFrame();
        _usedThisFrame.Clear();
    }
}
