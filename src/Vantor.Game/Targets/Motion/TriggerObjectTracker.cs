namespace Vantor.Targets;

/// <summary>Keeps a list of the colliders in its volume; a melee agent's reach.</summary>
public sealed class TriggerObjectTracker : Component
{
    [Authored] internal int _layerMask;
    private readonly List<Collider> _objects = [];

    public IReadOnlyList<Collider> Objects => _objects;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Layers.Contains(_layerMask, other.Object.Layer) && !_objects.Contains(other)) _objects.Add(other);
    }

    protected override void OnTriggerExit(Collider other) => _objects.Remove(other);

    // Who leaves while it sleeps is not told of.
    protected override void OnDisabled() => _objects.Clear();

    // A pooled target that is switched off in here may wake again elsewhere.
    protected override void OnUpdate() => _objects.RemoveAll(static other => !other.IsAlive() || !other.IsActiveAndEnabled);

    public T? GetComponentInObjects<T>() where T : class
    {
        foreach (var other in _objects)
            if (other.IsAlive() && other.Get<T>() is { } found) return found;
        return null;
    }

    public List<T> GetComponentsInObjects<T>() where T : class
    {
        var found = new List<T>();
        foreach (var other in _objects)
            if (other.IsAlive()) other.Object.GetAll(found);
        return found;
    }
}
