/*
 * Turns a placed object from the pool into a live one. The spawner calls the untyped Process,
 * which sets the auto-kill timer if wanted, finds the T on the object and hands it to the subclass
 * to switch on. SpawnInstanceData holds the description that spawner and preview read.
 */
using Vantor.Agents;
using Vantor.Spawning;

namespace Vantor.Game.SpawnSystem;

public interface ISpawnInstance : ISpawnDescription;

/// <summary>A description that is given its object asleep, and wakes it in its typed processing.</summary>
public abstract class SpawnInstanceBase<T> : SpawnDescription<T>, ISpawnInstance where T : class
{
    public override void Process(SceneObject instance)
    {
        // Set while the object still sleeps, so the time is in place before the typed step wakes
        // it.
        if (_autoKill) Ensure<AutoKillAfterSeconds>(instance).Initialize(_autoKillTime, AutoKillAfterSeconds.StartMode.OnStart, delay: 0);
        if (Find(instance) is { } typed) Process(typed);
        else Log.Error($"Couldn't find component of type {typeof(T).FullName}");
    }
}

/// <summary>Any template.</summary>
public sealed class SpawnInstanceSceneObject : SpawnInstanceBase<Transform>
{
    protected override void Process(Transform instance) => instance.Object.SetActive(true);
}

public sealed class SpawnInstanceHumanoid : SpawnInstanceBase<Humanoid>
{
    protected override void Process(Humanoid instance) => instance.Object.SetActive(true);
}

/// <summary>Holds the one description of a spawner or a location.</summary>
public sealed class SpawnInstanceData : Component
{
    [Authored] internal ISpawnInstance? _spawnInstance;

    /// <summary>
    /// Without an authored description each read makes a new plain one, so nothing set on it lasts.
    /// </summary>
    public ISpawnInstance SpawnInstance => _spawnInstance ?? new SpawnInstanceSceneObject();
}

public sealed class SpawnInstancePreview : SpawnPreviewBase
{
    public ISpawnInstance? SpawnInstance => GetInParents<SpawnInstanceData>().OrNone()?.SpawnInstance;

    protected override ISpawnDescription? DescriptionOn(SceneObject item) => item.Get<SpawnInstanceData>().OrNone()?.SpawnInstance;
}
