using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// The solid colliders near something that moves, gathered once and then swept against several times. What belongs to the
/// moving thing itself is left out, and so is what it ignores.
/// </summary>
internal sealed class NearbyColliders(ColliderList colliders)
{
    private Collider[] _near = new Collider[16];
    private int _count;

    public void Gather(Collider mover, Transform owner, Vector3 middle, Vector3 half)
    {
        // Left behind the new ones, they would keep their levels in memory.
        Array.Clear(_near, 0, _count);
        _count = 0;
        var scan = colliders.Along(new SweptBox(middle, half));
        while (scan.MoveNext())
        {
            var collider = scan.Current;
            if (collider.IsTrigger || collider.IsQueryOnly || collider.Transform.IsChildOf(owner) || collider.Ignores(mover))
                continue;
            if (_count == _near.Length)
                Array.Resize(ref _near, _count * 2);
            _near[_count++] = collider;
        }
    }

    /// <summary>
    /// The first thing in the way. What the mover is already in stops it from going deeper, so that nobody who is squeezed
    /// falls through the floor.
    /// </summary>
    public bool Sweep(in Segment core, float radius, Vector3 direction, float distance, out RayHit hit)
    {
        hit = default;
        var found = false;
        RayHit next = default;
        for (var i = 0; i < _count; i++)
        {
            if (!_near[i].Sweep(core, radius, direction, distance, true, ref next) || (found && next.Distance >= distance))
                continue;
            found = true;
            hit = next;
            distance = next.Distance;
        }
        return found;
    }

    public bool Raycast(Vector3 origin, Vector3 direction, float distance, out RayHit hit)
    {
        hit = default;
        var found = false;
        for (var i = 0; i < _count; i++)
        {
            if (!_near[i].Raycast(origin, direction, distance, ref hit))
                continue;
            found = true;
            distance = hit.Distance;
        }
        return found;
    }

    /// <summary>What the mover sticks in deepest; the hit's distance is how deep.</summary>
    public bool FindDeepest(in Segment core, float radius, out RayHit hit)
    {
        hit = default;
        for (var i = 0; i < _count; i++)
        {
            var depth = radius - _near[i].Gap(core, radius, out var point, out var normal);
            if (depth > hit.Distance)
                hit = new RayHit { Collider = _near[i], Point = point, Normal = normal, Distance = depth, Triangle = -1 };
        }
        return hit.Distance > 0;
    }
}
