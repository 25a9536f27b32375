namespace Vantor.Foundation;

/// <summary>
/// Parks switched-off copies under one container for each key. An instance comes out at the top of the
/// scene and still switched off: its user places it and wakes it.
/// </summary>
public sealed class SceneObjectProcessor : Processor<SceneObject>
{
    private readonly PoolContainers _containers = new();

    public override SceneObject CreateInstance(object key, SceneObject source)
    {
        _containers.Ensure(key);
        var copy = source.Copy(Vector3.Zero, Quaternion.Identity);
        copy.Name = $"{source.Name} (Clone)";
        OnDisableInstance(key, copy);
        return copy;
    }

    public override void DestroyInstance(object key, SceneObject instance)
    {
        instance.Destroy();
        _containers.DestroyIfEmpty(key);
    }

    public override void OnEnableInstance(object key, SceneObject instance) => instance.Transform.SetParent((Transform?)null);

    public override void OnDisableInstance(object key, SceneObject instance)
    {
        _containers.Park(key, instance);
        instance.Transform.Reset(resetPosition: true, resetScale: false, resetRotation: true);
    }
}
