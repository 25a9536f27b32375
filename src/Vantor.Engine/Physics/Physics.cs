using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Physics queries: raycasts, sweeps and overlaps. Masks are sets of layer bits; triggers are found unless told otherwise; what
/// a ray or sweep starts in is not. Lists are cleared, then filled, so that a caller can keep using its own.
/// </summary>
public static class Physics
{
    /// <summary>Pulls every body that uses it, in metres per second squared.</summary>
    public static Vector3 Gravity
    {
        get => Run.Current.Physics.Gravity;
        set => Run.Current.Physics.Gravity = value;
    }

    /// <summary>Lets two colliders pass through each other, unnoticed, for as long as both exist.</summary>
    public static void IgnoreCollision(Collider first, Collider second, bool ignore = true) => first.Ignore(second, ignore);

    /// <summary>
    /// Until the result is disposed, rigid bodies stand where the screen shows them, which is still the last frame.
    /// For the player's own shots.
    /// </summary>
    public static SeenBodies AsSeen()
    {
        Run.Current.Physics.ShowLastFrame();
        return default;
    }

    /// <summary>Lets bodies go on from where they were.</summary>
    public readonly ref struct SeenBodies
    {
        public void Dispose() => Run.Current.Physics.ShowThisFrame();
    }

    public static bool Raycast(Vector3 origin, Vector3 direction, out RayHit hit, float maxDistance = float.MaxValue,
        int mask = Layers.AllButIgnoreRays, bool triggers = true)
    {
        hit = default;
        direction = Maths.Normalize(direction);
        if (direction == Vector3.Zero)
            return false;
        var found = false;
        RayHit next = default;
        var scan = Colliders.Along(new SweptBox(origin, Vector3.Zero, direction, maxDistance), mask);
        while (scan.MoveNext())
        {
            if (!Counts(scan.Current, mask, triggers) || !scan.Current.Raycast(origin, direction, maxDistance, ref next)
                || (found && next.Distance >= maxDistance))
                continue;
            found = true;
            hit = next;
            maxDistance = next.Distance;
            scan.Shorten(maxDistance);
        }
        return found;
    }

    /// <summary>Every collider along the ray, the nearest first; each counts once.</summary>
    public static void RaycastAll(Vector3 origin, Vector3 direction, List<RayHit> hits, float maxDistance = float.MaxValue,
        int mask = Layers.AllButIgnoreRays, bool triggers = true)
    {
        hits.Clear();
        direction = Maths.Normalize(direction);
        if (direction == Vector3.Zero)
            return;
        RayHit next = default;
        var scan = Colliders.Along(new SweptBox(origin, Vector3.Zero, direction, maxDistance), mask);
        while (scan.MoveNext())
            if (Counts(scan.Current, mask, triggers) && scan.Current.Raycast(origin, direction, maxDistance, ref next))
                InsertByDistance(hits, next);
    }

    /// <summary>Whether something stands between two points, and what.</summary>
    public static bool Linecast(Vector3 from, Vector3 to, out RayHit hit, int mask = Layers.AllButIgnoreRays, bool triggers = true) =>
        Raycast(from, to - from, out hit, Vector3.Distance(from, to), mask, triggers);

    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, out RayHit hit,
        float maxDistance = float.MaxValue, int mask = Layers.AllButIgnoreRays, bool triggers = true) =>
        CapsuleCast(origin, origin, radius, direction, out hit, maxDistance, mask, triggers);

    /// <summary>Moves a capsule, given by the centres of its two ends, until it meets something.</summary>
    public static bool CapsuleCast(Vector3 from, Vector3 to, float radius, Vector3 direction, out RayHit hit,
        float maxDistance = float.MaxValue, int mask = Layers.AllButIgnoreRays, bool triggers = true)
    {
        hit = default;
        direction = Maths.Normalize(direction);
        if (direction == Vector3.Zero)
            return false;
        var core = new Segment(from, to);
        var found = false;
        RayHit next = default;
        var scan = Colliders.Along(new SweptBox(core.Middle, core.HalfSize + new Vector3(radius), direction, maxDistance), mask);
        while (scan.MoveNext())
        {
            if (!Counts(scan.Current, mask, triggers)
                || !scan.Current.Sweep(core, radius, direction, maxDistance, false, ref next)
                || (found && next.Distance >= maxDistance))
                continue;
            found = true;
            hit = next;
            maxDistance = next.Distance;
            scan.Shorten(maxDistance);
        }
        return found;
    }

    /// <summary>
    /// Every collider that a moving ball meets, the nearest first. Those it starts in are reported too, with a distance of 0
    /// and the zero point.
    /// </summary>
    public static void SphereCastAll(Vector3 origin, float radius, Vector3 direction, List<RayHit> hits,
        float maxDistance = float.MaxValue, int mask = Layers.AllButIgnoreRays, bool triggers = true)
    {
        hits.Clear();
        direction = Maths.Normalize(direction);
        if (direction == Vector3.Zero)
            return;
        var core = new Segment(origin, origin);
        RayHit next = default;
        var scan = Colliders.Along(new SweptBox(origin, new Vector3(radius), direction, maxDistance), mask);
        while (scan.MoveNext())
        {
            if (!Counts(scan.Current, mask, triggers))
                continue;
            if (scan.Current.Gap(core, radius, out _, out _) < radius)
                InsertByDistance(hits, new RayHit { Normal = -direction, Collider = scan.Current, Triangle = -1 });
            else if (scan.Current.Sweep(core, radius, direction, maxDistance, false, ref next))
                InsertByDistance(hits, next);
        }
    }

    /// <summary>Every collider of some layers, wherever it is.</summary>
    public static void FindColliders(List<Collider> found, int mask, bool triggers = true)
    {
        found.Clear();
        foreach (var collider in Colliders.Slots)
            if (collider is not null && Counts(collider, mask, triggers))
                found.Add(collider);
    }

    public static void OverlapSphere(Vector3 center, float radius, List<Collider> found,
        int mask = Layers.AllButIgnoreRays, bool triggers = true)
    {
        found.Clear();
        var core = new Segment(center, center);
        var scan = Colliders.Along(new SweptBox(center, new Vector3(radius)), mask);
        while (scan.MoveNext())
            if (Counts(scan.Current, mask, triggers) && (scan.Current.IsWithin(center, radius) || scan.Current.Gap(core, radius, out _, out _) < radius))
                found.Add(scan.Current);
    }

    /// <summary>Whether anything reaches into a ball.</summary>
    public static bool CheckSphere(Vector3 center, float radius, int mask = Layers.AllButIgnoreRays, bool triggers = true)
    {
        var core = new Segment(center, center);
        var scan = Colliders.Along(new SweptBox(center, new Vector3(radius)), mask);
        while (scan.MoveNext())
            if (Counts(scan.Current, mask, triggers) && scan.Current.Gap(core, radius, out _, out _) < radius)
                return true;
        return false;
    }

    public static void OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, List<Collider> found,
        int mask = Layers.AllButIgnoreRays, bool triggers = true)
    {
        found.Clear();
        var box = Run.Current.Physics.AskedBox;
        box.Half = halfSize;
        var pose = new Pose(center, rotation);
        box.Surround(pose, Pose.World, out var middle, out var half);
        var scan = Colliders.Along(new SweptBox(middle, half), mask);
        while (scan.MoveNext())
            if (Counts(scan.Current, mask, triggers)
                && Overlap.Of(box, pose, scan.Current.Shape, scan.Current.Pose, out _, out _))
                found.Add(scan.Current);
    }

    private static ColliderList Colliders => Run.Current.Physics.Colliders;

    private static bool Counts(Collider collider, int mask, bool triggers)
    {
        var item = collider.Object;
        return (mask & 1 << item.Layer) != 0 && (triggers || !collider.IsTrigger) && item.ActiveInHierarchy;
    }

    /// <summary>Hits at the same distance keep the order in which they were found.</summary>
    private static void InsertByDistance(List<RayHit> hits, in RayHit hit)
    {
        var at = hits.Count;
        while (at > 0 && hits[at - 1].Distance > hit.Distance)
            at--;
        hits.Insert(at, hit);
    }
}
