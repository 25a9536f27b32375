namespace Vantor.Game.SpawnSystem;

/// <summary>One life of a spawned object.</summary>
/// <param name="Key">Of its pool.</param>
public sealed record SpawnableData(object Key, SceneObject Instance, Spawner Spawner, SpawnLocationBase SpawnLocation);

/// <summary>A component by which a spawned object goes back to its spawner.</summary>
public interface ISpawnable
{
    event Action<SpawnableData>? OnRequestRelease;

    /// <summary>None while it is in its pool.</summary>
    SpawnableData? SpawnableObjectInfo { get; set; }
}
