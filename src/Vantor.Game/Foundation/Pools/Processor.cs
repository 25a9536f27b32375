namespace Vantor.Foundation;

/// <summary>Knows how to make, hand out, park and destroy the pooled objects of one type.</summary>
public abstract class Processor;

/// <inheritdoc/>
public abstract class Processor<T> : Processor
{
    public abstract T CreateInstance(object key, T source);

    public abstract void DestroyInstance(object key, T instance);

    public virtual void OnEnableInstance(object key, T instance)
    {
    }

    public virtual void OnDisableInstance(object key, T instance)
    {
    }
}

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

/// <summary>The same for objects that are known by one of their components.</summary>
public class ComponentProcessor<T> : Processor<T> where T : Component
{
    private readonly PoolContainers _containers = new();

    public override T CreateInstance(object key, T source)
    {
        _containers.Ensure(key);
        var copy = source.Copy(Vector3.Zero, Quaternion.Identity);
        copy.Object.Name = $"{source.Object.Name} (Clone)";
        OnDisableInstance(key, copy);
        return copy;
    }

    public override void DestroyInstance(object key, T instance)
    {
        instance.Object.Destroy();
        _containers.DestroyIfEmpty(key);
    }

    public override void OnEnableInstance(object key, T instance) => instance.Transform.SetParent((Transform?)null);

    public override void OnDisableInstance(object key, T instance)
    {
        _containers.Park(key, instance.Object);
        instance.Transform.Reset();
    }
}

/// <summary>Keeps the parked objects of each key together in the scene.</summary>
internal sealed class PoolContainers
{
    private readonly Dictionary<object, Transform> _containers = [];

    public void Ensure(object key)
    {
        if (_containers.TryGetValue(key, out var container) && container.IsAlive())
            return;
        // Containers go with their scene, and their keys must not hold it.
        foreach (var (former, place) in _containers)
        {
            if (!place.IsAlive())
                _containers.Remove(former);
        }
        _containers[key] = new SceneObject($"Pool - {key}", PoolingSystem.RootObject).Transform;
    }

    public void Park(object key, SceneObject instance)
    {
        instance.SetActive(false);
        if (_containers.TryGetValue(key, out var container) && container.IsAlive())
            instance.Transform.SetParent(container);
    }

    /// <summary>Destroyed objects stay children until the frame ends, so this finds a container empty only afterwards.</summary>
    public void DestroyIfEmpty(object key)
    {
        if (!_containers.TryGetValue(key, out var container) || !container.IsAlive() || container.ChildCount > 0)
            return;
        container.Object.Destroy();
        _containers.Remove(key);
    }
}
