using System.Numerics;

namespace Vantor.Engine;

/// <summary>A physics material: what a surface is made of. Effects and sounds go by the identity of this object.</summary>
public sealed class SurfaceMaterial : IAsset
{
    /// <summary>
    /// Restitution: the share of its speed a ball keeps when it bounces off, 0 to 1. Of two surfaces the bouncier one counts.
    /// </summary>
    public float Bounciness { get; init; }
}

/// <summary>
/// A solid in the scene that rays, sweeps and moving things meet. Any change counts for the next query, also when the object
/// is moved, switched off or put on another layer.
/// </summary>
public abstract class Collider : Component, ITransformWatcher
{
    [Authored] private bool _isTrigger, _isQueryOnly;
    [Authored] private SurfaceMaterial? _surface;
    private HashSet<Collider>? _ignored;
    private Shape _shape = null!;
    private Pose _pose;

    private protected Collider()
    {
    }

    /// <summary>A trigger stops nothing; it tells what enters and leaves it.</summary>
    public bool IsTrigger { get => _isTrigger; set => _isTrigger = value; }

    /// <summary>A hit shape: rays, sweeps and overlaps find it, but it stops nothing and takes part in no contact.</summary>
    public bool IsQueryOnly
    {
        get => _isQueryOnly;
        set
        {
            _isQueryOnly = value;
            List?.HurryHitShapes();
        }
    }

    public SurfaceMaterial? Surface { get => _surface; set => _surface = value; }

    /// <summary>The rigid body that carries this collider, on the same object or one above.</summary>
    public Body? Body { get; internal set; }

    /// <summary>Its axis-aligned bounding box (AABB) in the world.</summary>
    public virtual Bounds Bounds
    {
        get
        {
            Refresh();
            _shape.Surround(_pose, Pose.World, out var middle, out var half);
            return new Bounds(middle, half * 2);
        }
    }

    /// <summary>The list it stands in while it is on, and where.</summary>
    internal ColliderList? List { get; set; }
    internal int Slot { get; set; }

    /// <summary>Counts up each time a collider is switched on, so that one that was off meanwhile counts as a new one.</summary>
    internal int Visit { get; set; }

    /// <summary>The shape and place are out of date.</summary>
    internal bool IsStale { get; set; } = true;

    /// <summary>Its box in the list is out of date, even if it has since been asked for its own bounds.</summary>
    internal bool IsQueued { get; set; }
    internal bool HasMoved { get; set; }

    /// <summary>The last fixed step that looked for what this collider touches.</summary>
    internal long LookedIn { get; set; }

    /// <summary>Flies with its body and bounces off solids, so it never gets into them.</summary>
    internal bool IsFlying => Body is { } body && body.Ball == this;

    internal Shape Shape => _shape;
    internal ref readonly Pose Pose => ref _pose;

    /// <summary>The nearest point of the solid, which is the given one inside it.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        Refresh();
        var local = _pose.PointToLocal(point);
        var gap = _shape.Gap(new Segment(local, local), float.MaxValue, out var nearest, out _);
        return gap > 0 && gap < float.MaxValue ? _pose.PointToWorld(nearest) : point;
    }

    /// <summary>Whether a ray meets this collider, whatever else stands in its way.</summary>
    public bool Raycast(Ray ray, out RayHit hit, float maxDistance = float.MaxValue)
    {
        Refresh();
        hit = default;
        return IsActiveAndEnabled && Raycast(ray.Origin, ray.Direction, maxDistance, ref hit);
    }

    internal bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit) =>
        _shape.Raycast(_pose.PointToLocal(origin), _pose.DirectionToLocal(direction), reach, ref hit) && Found(ref hit);

    internal bool Sweep(in Segment core, float radius, Vector3 direction, float reach, bool mayStartInside, ref RayHit hit) =>
        _shape.Sweep(_pose.ToLocal(core), radius, _pose.DirectionToLocal(direction), reach, mayStartInside, ref hit) && Found(ref hit);

    internal float Gap(in Segment core, float reach, out Vector3 point, out Vector3 normal)
    {
        var gap = _shape.Gap(_pose.ToLocal(core), reach, out point, out normal);
        point = _pose.PointToWorld(point);
        normal = _pose.DirectionToWorld(normal);
        return gap;
    }

    /// <summary>Whether the box round it lies wholly inside a ball, which spares looking at its shape.</summary>
    internal bool IsWithin(Vector3 center, float radius)
    {
        _shape.Surround(_pose, Pose.World, out var middle, out var half);
        return (Vector3.Abs(middle - center) + half).LengthSquared() < radius * radius;
    }

    private bool Found(ref RayHit hit)
    {
        hit.Point = _pose.PointToWorld(hit.Point);
        hit.Normal = _pose.DirectionToWorld(hit.Normal);
        hit.Collider = this;
        return true;
    }

    /// <summary>Works out the shape and its place in the world from the component's fields and its transform.</summary>
    private protected abstract Shape Place(out Pose pose);

    internal void Refresh()
    {
        // Nobody tells a sleeping collider that it was moved.
        if (!IsStale && List is not null)
            return;
        IsStale = false;
        _shape = Place(out _pose);
    }

    private protected void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        List?.MarkStale(this);
    }

    void ITransformWatcher.PlaceChanged() => List?.MarkMoved(this);

    protected override void OnEnabled()
    {
        Run.Current.Physics.Colliders.Add(this);
        Transform.Watch(this);
        FindBody();
    }

    protected override void OnDisabled()
    {
        Transform.Unwatch(this);
        Run.Current.Physics.Colliders.Remove(this);
        Body?.Colliders.Remove(this);
        Body = null;
    }

    protected override void OnDestroyed()
    {
        if (_ignored is null)
            return;
        foreach (var other in _ignored)
            other._ignored!.Remove(this);
        _ignored = null;
    }

    /// <summary>Asked when the collider wakes, when its object is hung elsewhere and when a body comes or goes above it.</summary>
    internal void FindBody()
    {
        var body = GetInParents<Body>(includeInactive: true);
        if (body == Body)
            return;
        Body?.Colliders.Remove(this);
        Body = body;
        body?.Colliders.Add(this);
    }

    internal bool Ignores(Collider other) => _ignored is not null && _ignored.Contains(other);

    internal void Ignore(Collider other, bool ignore)
    {
        if (ignore)
        {
            (_ignored ??= []).Add(other);
            (other._ignored ??= []).Add(this);
        }
        else
        {
            _ignored?.Remove(other);
            other._ignored?.Remove(this);
        }
    }
}
