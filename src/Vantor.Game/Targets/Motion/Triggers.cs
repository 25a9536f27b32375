namespace Vantor.Targets;

/// <summary>Tells when something on chosen layers enters, stays in or leaves its volume.</summary>
public sealed class Trigger : Component
{
    [Authored] internal int _triggerMask;

    [field: Authored] public Signal Entered { get; } = new();
    [field: Authored] public Signal Stayed { get; } = new();
    [field: Authored] public Signal Left { get; } = new();

    protected override void OnTriggerEnter(Collider other) => Tell(Entered, other);

    protected override void OnTriggerStay(Collider other) => Tell(Stayed, other);

    protected override void OnTriggerExit(Collider other) => Tell(Left, other);

    private void Tell(Signal happened, Collider other)
    {
        if (Layers.Contains(_triggerMask, other.Object.Layer)) happened.Raise();
    }
}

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

/// <summary>Reports contacts with others of chosen tags, as events and as a flag that holds for the frame.</summary>
public sealed class CollisionComponent : Component
{
    [Authored] internal List<string> collisionTagss = [Tags.Enemy];

    [field: Authored] public Signal<Collider> OnTriggerEvent { get; } = new();
    [field: Authored] public Signal<Contact> OnCollisionEvent { get; } = new();

    public bool IsCollided { get; private set; }

    /// <summary>The last one that counted.</summary>
    public Collider? Collider { get; private set; }

    protected override void OnLateUpdate() => IsCollided = false;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Counts(other)) OnTriggerEvent.Raise(other);
    }

    protected override void OnContact(Contact contact)
    {
        if (Counts(contact.Collider)) OnCollisionEvent.Raise(contact);
    }

    private bool Counts(Collider other)
    {
        if (!collisionTagss.Contains(other.Object.Tag) || other.Transform.Root == Transform.Root) return false;
        Collider = other;
        return IsCollided = true;
    }
}

/// <summary>Tells when the pointer presses its widget of the interface and lets go of it.</summary>
public sealed class ClickEventTrigger : Component, IPointerTarget
{
    [field: Authored] public Signal PointerDown { get; } = new();
    [field: Authored] public Signal PointerUp { get; } = new();

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        if (e.Kind is not (PointerEventKind.Press or PointerEventKind.Release)) return false;
        (e.Kind == PointerEventKind.Press ? PointerDown : PointerUp).Raise();
        return true;
    }
}
