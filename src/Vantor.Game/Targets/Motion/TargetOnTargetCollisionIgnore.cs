/*
 * Every fixed step stores position and velocity, so that a contact can be undone with values from
 * before it. A contact with another target first switches off collision between the colliders of
 * both, then puts the stored motion back. Bodies are restored at once in OnContact, walkers at the
 * end of the frame through OnControllerHit.
 */
namespace Vantor.Game.Components;

/// <summary>Lets targets pass through each other: their first contact is undone, and from then on there are no others.</summary>
public sealed class TargetOnTargetCollisionIgnore : Component
{
    [Authored] internal bool _doNotIgnore;
    [Authored] internal Body? _rigidbody; // none: the one beside it
    [Authored] internal Collider? _collider; // likewise
    [Authored] internal int _targetLayers = GameLayers.TargetMask;
    private readonly List<Collider> _colliders = [];
    private Vector3 _previousPosition, _previousVelocity, _previousSpin;

    public Collider? MainCollider
    {
        get => _collider;
        set
        {
            _collider = value;
            TakeSnapshot();
        }
    }

    public bool HasRequiredReferences => !_doNotIgnore && _collider.IsAlive();

    public IReadOnlyList<Collider> Colliders
    {
        // One list is cleared and refilled at each read, so a result kept from earlier changes
        // with the next read.
        get
        {
            _colliders.Clear();
            Object.GetAllInChildren(_colliders, includeInactive: true);
            return _colliders;
        }
    }

    protected override void Validate()
    {
        if (!_rigidbody.IsAlive()) _rigidbody = Get<Body>();
        if (!_collider.IsAlive()) _collider = Get<Collider>();
    }

    protected override void OnEnabled() => TakeSnapshot();

    protected override void OnFixedUpdate() => TakeSnapshot();

    protected override void OnContact(Contact contact)
    {
        // IgnoreTarget comes last because it changes the collision pairs as well as answering.
        if (!Enabled || _collider is Walker || !IgnoreTarget(contact.Collider)) return;
        Transform.Position = _previousPosition;
        if (!_rigidbody.IsAlive()) return;
        _rigidbody.Velocity = _previousVelocity;
        _rigidbody.AngularVelocity = _previousSpin;
        // Makes up for the step that the contact cost: at a speed of 6 and a delta of 0.02 it
        // moves on by 0.12.
        Transform.Position += _previousVelocity * Time.Delta;
    }

    protected override void OnControllerHit(ControllerHit hit)
    {
        // The place is worked out now, as a later snapshot may overwrite the stored values before
        // the frame ends.
        if (Enabled && _collider is Walker && IgnoreTarget(hit.Collider))
            StartStep(GoOnAtEndOfFrame(_previousPosition + _previousVelocity * Time.Delta));
    }

    private IEnumerator<Wait> GoOnAtEndOfFrame(Vector3 position)
    {
        yield return Wait.EndOfFrame;
        Transform.Position = position;
    }

    private bool IgnoreTarget(Collider other)
    {
        if (!HasRequiredReferences || !IsTargetLayer(Object.Layer) || !IsTargetLayer(other.Object.Layer)) return false;
        // The other collider may sit on a child, so its owner is sought upwards; a contact within
        // the same target does not count.
        if (other.GetInParents<TargetOnTargetCollisionIgnore>() is not { } target || target == this) return false;
        foreach (var own in Colliders)
            foreach (var theirs in target.Colliders)
                if (IsTargetLayer(own.Object.Layer) && IsTargetLayer(theirs.Object.Layer)) Physics.IgnoreCollision(own, theirs);
        return true;
    }

    private bool IsTargetLayer(int layer) => Layers.Contains(_targetLayers, layer);

    private void TakeSnapshot()
    {
        if (!HasRequiredReferences) return;
        _previousPosition = Transform.Position;
        if (_collider is Walker walker)
        {
            _previousVelocity = walker.Velocity;
        }
        else if (_rigidbody.IsAlive())
        {
            _previousVelocity = _rigidbody.Velocity;
            _previousSpin = _rigidbody.AngularVelocity;
        }
    }
}
