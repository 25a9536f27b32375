using Vantor.Spawning;

namespace Vantor.Game.Spawner;

/// <summary>Lets a session drive several spawners at once.</summary>
public sealed class SpawnSystemManager : Component, ISpawnSystem
{
    [Authored] internal List<Spawner> _spawners = [];

    public List<Spawner> Spawners => _spawners;

    public void StartAllSpawners() => ForAll(static spawner => spawner.StartSpawning());

    public void PauseAllSpawners() => ForAll(static spawner => spawner.PauseSpawning());

    public void ResumeAllSpawners() => ForAll(static spawner => spawner.ResumeSpawning());

    public void StopAllSpawners() => ForAll(static spawner => spawner.StopSpawning());

    private void ForAll(Action<Spawner> action)
    {
        foreach (var spawner in _spawners)
            if (spawner.IsAlive()) action(spawner);
    }
}

/// <summary>Marks the object below which a scene keeps its spawners.</summary>
public sealed class SpawnerRoot : Component;
