namespace Vantor.Game.Spawner;

/// <summary>One life of a spawned object.</summary>
/// <param name="Key">Of its pool.</param>
public sealed record SpawnableObjectInfo(object Key, SceneObject Instance, Spawner Spawner, SpawnLocationBase SpawnLocation);

/// <summary>Lets a spawned object go back to its spawner. A template binds <see cref="RequestRelease"/> to its death.</summary>
public sealed class Spawnable : Component
{
    public event Action<SpawnableObjectInfo>? OnRequestRelease;

    public SpawnableObjectInfo? SpawnableObjectInfo { get; set; }

    public void RequestRelease()
    {
        if (SpawnableObjectInfo is { } record) OnRequestRelease?.Invoke(record);
    }
}
