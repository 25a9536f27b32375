namespace Vantor.Spawning;

/// <summary>A component that puts targets into the scene.</summary>
public interface ISpawner
{
    /// <summary>Objects spawned and not yet released.</summary>
    int TotalActiveSpawns { get; }
}

/// <summary>Starts and stops all spawners of a scene for its session.</summary>
public interface ISpawnSystem
{
    void StartAllSpawners();

    void StopAllSpawners();
}
