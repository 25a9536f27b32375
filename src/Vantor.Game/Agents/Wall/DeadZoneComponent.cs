namespace Vantor.Agents;

/// <summary>Feels the frame of a wall: the zones at which a target turns back, or dies.</summary>
public sealed class DeadZoneComponent : Component
{
    [Authored] internal List<string> collisionTags = [Tags.CollisionZone];
    [Authored] internal List<string> KillTags = [Tags.KillZone];

    [field: Authored] public Signal<Collider> OnTriggerEvent { get; } = new();
    [field: Authored] public Signal<Contact> OnCollisionEvent { get; } = new();

    /// <summary>It met a zone in this frame.</summary>
    public bool IsCollided { get; set; }

    /// <summary>Whether the last thing it touched is deadly. Not only zones can be.</summary>
    public bool IsKillZone { get; set; }

    /// <summary>The zone it last met.</summary>
    public Transform? DeadZone { get; set; }

    protected override void OnLateUpdate() => IsCollided = false;

    // A target that dies of a zone sleeps before the frame is over, and must not die of it again in its next life.
    protected override void OnDisabled() => IsCollided = false;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Meet(other)) OnTriggerEvent.Raise(other);
    }

    protected override void OnContact(Contact contact)
    {
        if (Meet(contact.Collider)) OnCollisionEvent.Raise(contact);
    }

    private bool Meet(Collider other)
    {
        IsKillZone = KillTags.Contains(other.Object.Tag);
        if (!collisionTags.Contains(other.Object.Tag)) return false;
        DeadZone = other.Transform;
        return IsCollided = true;
    }
}
