/*
 * Makes, wakes, parks and destroys copies of a component's object, keeping parked ones in a
 * container per key.
 */
namespace Vantor.Foundation;

/// <summary>Like <see cref="SceneObjectProcessor"/>, for objects that are known by one of their components. Parking resets the scale too.</summary>
public class ComponentProcessor<T> : Processor<T> where T : Component
{
    private readonly PoolContainers _containers = new();

    public override T CreateInstance(object key, T source)
    {
        // The key's container is ensured first, because the new copy is parked in it below.
        _containers.Ensure(key);
        var copy = source.Copy(Vector3.Zero, Quaternion.Identity);
        copy.Object.Name = $"{source.Object.Name} (Clone)";
        // A new copy is parked just like a returned one, so both start from the same state.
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
