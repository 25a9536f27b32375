using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

public enum ForceMode
{
    /// <summary>Pushes over one fixed step; a heavier body gains less speed.</summary>
    Force,
    /// <summary>Like a force, but the same for every mass.</summary>
    Acceleration,
    /// <summary>An impulse: changes the momentum at once.</summary>
    Impulse,
}

/// <summary>
/// A rigid body that flies, falls and bounces as a sphere: the first solid collider on it or below it is taken for one. A kinematic
/// body only goes where it is put. Without a solid collider nothing stops it.
/// </summary>
public sealed class Body : Component
{
    [Authored] private float _mass = 1;
    [Authored] private bool _usesGravity = true, _isKinematic;

    private Vector3 _velocity, _pushed, _carried;
    // Where the body stood before and after the last fixed step, and where between them it is shown.
    private Vector3 _from, _to, _shown;
    private Quaternion _turnFrom, _turnTo, _turnShown;
    private Vector3 _inThisFrame, _inLastFrame;

    public float Mass { get => _mass; set => _mass = MathF.Max(value, 1e-3f); }
    public bool UsesGravity { get => _usesGravity; set => _usesGravity = value; }
    public bool IsKinematic { get => _isKinematic; set => _isKinematic = value; }

    /// <summary>Metres per second. A kinematic body's comes from <see cref="MoveTo"/>.</summary>
    public Vector3 Velocity
    {
        get => _velocity;
        set
        {
            if (_velocity == value)
                return;
            _velocity = value;
            _pushed = Vector3.Zero;
        }
    }

    /// <summary>Turning speed about each axis of the world, in degrees per second.</summary>
    public Vector3 AngularVelocity { get; set; }

    /// <summary>What belongs to this body, in the order of waking.</summary>
    internal List<Collider> Colliders { get; } = [];

    /// <summary>The collider that flies and bounces, while the body isn't kinematic.</summary>
    internal Collider? Ball { get; private set; }

    /// <summary>Where the ball flew in the last step: its start, its bounces and its end.</summary>
    internal List<Vector3> Path { get; } = new(8);

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (mode == ForceMode.Impulse)
        {
            Velocity += force / _mass;
            return;
        }
        // Remembered apart, since a steady push covers only half the way that the speed at its end would.
        var gained = force * (mode == ForceMode.Force ? Time.FixedDelta / _mass : Time.FixedDelta);
        _velocity += gained;
        _pushed += gained;
    }

    /// <summary>Carries the body somewhere, at once; balls in its way are pushed. To put it there without a push, set the transform.</summary>
    public void MoveTo(Vector3 position)
    {
        _carried += position - Transform.Position;
        Transform.Position = position;
    }

    public void RotateTo(Quaternion rotation) => Transform.Rotation = rotation;

    protected override void OnCreated() => FindColliders();

    protected override void OnDestroyed() => FindColliders();

    protected override void OnEnabled()
    {
        Run.Current.Physics.Bodies.Add(this);
        StandStill();
    }

    protected override void OnDisabled()
    {
        Run.Current.Physics.Bodies.Remove(this);
        Ball = null;
        _carried = Vector3.Zero;
    }

    /// <summary>A body that comes or goes while its colliders are awake.</summary>
    private void FindColliders()
    {
        foreach (var collider in GetAllInChildren<Collider>())
            if (collider.List is not null)
                collider.FindBody();
    }

    // ---- interpolation between two fixed steps ----

    private void StandStill()
    {
        _from = _to = _shown = _inThisFrame = _inLastFrame = Transform.Position;
        _turnFrom = _turnTo = _turnShown = Transform.Rotation;
    }

    /// <summary>Whoever moved the object since it was last shown has the last word.</summary>
    private void HeedOthers()
    {
        if (Transform.Position != _shown)
            _from = _to = _shown = Transform.Position;
        if (Transform.Rotation != _turnShown)
            _turnFrom = _turnTo = _turnShown = Transform.Rotation;
    }

    /// <summary>Before a fixed step the object goes back to where the last one left it.</summary>
    internal void PutBack()
    {
        HeedOthers();
        Show(_to, _turnTo);
    }

    /// <summary>Frames between two steps show the body interpolated, for the eye as well as for shots.</summary>
    internal void Blend(float share)
    {
        HeedOthers();
        Show(Vector3.Lerp(_from, _to, share), Quaternion.Slerp(_turnFrom, _turnTo, share));
        (_inLastFrame, _inThisFrame) = (_inThisFrame, Transform.Position);
    }

    /// <summary>Puts it where the player sees it, whose screen still shows the last frame.</summary>
    internal bool RewindOneFrame()
    {
        if (_from == _to || _inLastFrame == _inThisFrame || Transform.Position != _shown)
            return false;
        Transform.Position = _inLastFrame;
        _shown = Transform.Position;
        return true;
    }

    internal void ReturnToThisFrame()
    {
        if (!IsActiveAndEnabled || Transform.Position != _shown)
            return;
        Transform.Position = _inThisFrame;
        _shown = Transform.Position;
    }

    private void Show(Vector3 position, Quaternion rotation)
    {
        if (_from != _to)
        {
            Transform.Position = position;
            _shown = Transform.Position;
        }
        if (_turnFrom != _turnTo)
        {
            Transform.Rotation = rotation;
            _turnShown = Transform.Rotation;
        }
    }

    // ---- the fixed step ----

    internal void Step(float delta, PhysicsWorld world)
    {
        Path.Clear();
        Ball = null;
        if (_isKinematic)
        {
            _velocity = _carried / delta;
            _carried = Vector3.Zero;
            (_from, _turnFrom) = (_to, _turnTo);
        }
        else
        {
            (_from, _turnFrom) = (Transform.Position, Transform.Rotation);
            Fly(delta, world);
            if (AngularVelocity != Vector3.Zero)
                Transform.Rotation = Rotation.AngleAxis(AngularVelocity.Length() * delta, AngularVelocity) * Transform.Rotation;
        }
        _to = _shown = Transform.Position;
        _turnTo = _turnShown = Transform.Rotation;
    }

    internal void FindContacts(ContactTracker contacts)
    {
        foreach (var collider in Colliders)
            contacts.Look(collider, collider == Ball ? CollectionsMarshal.AsSpan(Path) : default);
    }

    private void Fly(float delta, PhysicsWorld world)
    {
        var pull = _pushed / delta;
        _velocity -= _pushed;
        _pushed = Vector3.Zero;
        if (_usesGravity)
            pull += world.Gravity;

        foreach (var collider in Colliders)
            if (!collider.IsTrigger)
            {
                Ball = collider;
                break;
            }
        Vector3 moved;
        if (Ball is not null)
            moved = world.BallFlight.Fly(this, Ball, pull, delta);
        else
        {
            moved = (_velocity + pull * (delta * 0.5f)) * delta;
            _velocity += pull * delta;
        }
        if (moved != Vector3.Zero)
            Transform.Position += moved;
    }

    /// <summary>How fast a surface comes along; one without a body, or whose body is off, stands.</summary>
    internal static Vector3 VelocityOf(Collider collider) =>
        collider.Body is { IsActiveAndEnabled: true } body ? body._velocity : Vector3.Zero;
}
