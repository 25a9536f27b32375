namespace Vantor.Game.Spawner;

/// <summary>Something that a place does to each object that is spawned there.</summary>
public abstract class SpawnActionBase : Component
{
    public abstract void Execute(SceneObject instance);
}

/// <summary>Gives the locations on and below its object its listed actions, and after them those on its own object.</summary>
public sealed class SpawnActionProvider : Component
{
    [Authored] internal List<SpawnActionBase> _spawnActions = [];

    public IReadOnlyList<SpawnActionBase> GetSpawnActions() => _spawnActions;

    protected override void OnCreated() => _spawnActions.AddRange([.. Object.Components.OfType<SpawnActionBase>().Except(_spawnActions)]);
}

/// <summary>Only reports that it was used: a life time is set in the <see cref="SpawnInstanceBase{T}"/>.</summary>
public sealed class SpawnActionAutoKillAfterSeconds : SpawnActionBase
{
    public override void Execute(SceneObject instance) => Log.Error("Executing SpawnActionAutoKillAfterSeconds");
}

/// <summary>Only reports that it was used: a sound is set in the <see cref="SpawnInstanceBase{T}"/>.</summary>
public sealed class SpawnActionSpawnSound : SpawnActionBase
{
    public override void Execute(SceneObject instance) => Log.Error("Executing SpawnActionSpawnSound");
}
