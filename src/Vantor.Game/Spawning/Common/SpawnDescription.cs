namespace Vantor.Spawning;

/// <summary>What one spawn puts into the scene.</summary>
public interface ISpawnDescription
{
    /// <summary>The template, which is also the key of its pool.</summary>
    SceneObject? SourceSceneObject { get; }

    SceneObject? PreviewSceneObject { get; }

    /// <summary>Prepares an object that has just been placed.</summary>
    void Process(SceneObject instance);
}

/// <summary>A description whose template is given by one of its components, or by its transform.</summary>
public abstract class SpawnDescription<T> : ISpawnDescription where T : class
{
    [Authored] internal T? _source;
    [Authored] internal bool _useCustomPreview;
    [Authored] internal SceneObject? _preview;
    [Authored] internal bool _autoKill;
    [Authored] internal float _autoKillTime;

    public SceneObject? SourceSceneObject => _source switch
    {
        Component component => component.Object.OrNone(),
        Transform transform => transform.Object.OrNone(),
        _ => null,
    };

    public SceneObject? PreviewSceneObject => _useCustomPreview && _preview.IsAlive() ? _preview : SourceSceneObject;

    public abstract void Process(SceneObject instance);

    protected abstract void Process(T instance);

    protected static T? Find(SceneObject instance) => instance.Transform as T ?? instance.Get<T>();

    protected static TPart Ensure<TPart>(SceneObject instance) where TPart : Component, new() =>
        instance.Get<TPart>().OrNone() ?? instance.Add<TPart>();
}
