namespace Vantor.Targets;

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
