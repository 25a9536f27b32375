namespace Vantor.Foundation;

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
