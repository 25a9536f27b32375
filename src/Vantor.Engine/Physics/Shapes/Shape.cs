using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// A solid in its own space. Sweeps, overlaps, triggers and push-outs all rest on one question: how wide is the gap between
/// the solid and a segment? A ball is a segment of length 0 with a radius around it, a walker an upright one.
/// The answers here hold for convex solids; <see cref="MeshShape"/> gives its own, triangle by triangle.
/// </summary>
internal abstract class Shape
{
    /// <summary>Two surfaces this close touch (0.01 mm).</summary>
    protected const float Touching = 1e-5f;

    /// <summary>The solid is a core with this much around it.</summary>
    public virtual float Rounding => 0;

    /// <summary>Directions of the flat faces and of the straight edges, for telling two flat-sided solids apart.</summary>
    public virtual ReadOnlySpan<Vector3> FaceNormals => default;
    public virtual ReadOnlySpan<Vector3> EdgeDirections => default;

    /// <summary>The solid's projection onto an axis: its middle and half its length.</summary>
    public abstract void Project(Vector3 axis, out float middle, out float half);

    /// <summary>The box around the solid, along the axes of another space.</summary>
    public void Surround(in Pose pose, in Pose space, out Vector3 middle, out Vector3 half)
    {
        var offset = space.PointToLocal(pose.Origin);
        Project(pose.DirectionToLocal(space.Right), out var middleX, out var halfX);
        Project(pose.DirectionToLocal(space.Up), out var middleY, out var halfY);
        Project(pose.DirectionToLocal(space.Forward), out var middleZ, out var halfZ);
        middle = offset + new Vector3(middleX, middleY, middleZ);
        half = new Vector3(halfX, halfY, halfZ);
    }

    /// <summary>Where a ray enters the solid. A ray that starts inside does not.</summary>
    public abstract bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit);

    /// <summary>The point of the core nearest to the given one, which is the given one itself inside the core.</summary>
    protected abstract Vector3 Nearest(Vector3 point);

    /// <summary>The shortest way out of the core for a point inside it.</summary>
    protected abstract float Depth(Vector3 point, out Vector3 wayOut);

    /// <summary>
    /// The distance from the surface to the segment, negative when the segment runs through the solid. The point lies on the
    /// surface, the normal points from it to the segment. Beyond the reach any larger number may be returned.
    /// </summary>
    public virtual float Gap(in Segment segment, float reach, out Vector3 point, out Vector3 normal)
    {
        var nearestOnSegment = NearestOn(segment);
        var nearest = Nearest(nearestOnSegment);
        var away = nearestOnSegment - nearest;
        var distance = away.Length();
        if (distance > 1e-6f)
        {
            normal = away / distance;
            point = nearest + normal * Rounding;
            return distance - Rounding;
        }
        var deepest = DeepestOn(segment, nearestOnSegment);
        var depth = Depth(deepest, out normal) + Rounding;
        point = deepest + normal * depth;
        return -depth;
    }

    /// <summary>
    /// Sweeps a capsule by conservative advancement until it touches. The gap between convex solids never closes faster than it
    /// does at the start, so stepping by gap ÷ closing speed approaches the contact without passing it. What starts inside
    /// finds nothing, unless it may: then it is stopped at once, but free to leave.
    /// </summary>
    public virtual bool Sweep(in Segment segment, float radius, Vector3 direction, float reach, bool mayStartInside, ref RayHit hit)
    {
        var travelled = 0f;
        for (var round = 0; round < 64; round++)
        {
            var gap = Gap(segment.Moved(direction * travelled), float.MaxValue, out var point, out var normal) - radius;
            if (round == 0 && gap < 0 && !mayStartInside)
                return false;
            var closing = -Vector3.Dot(direction, normal);
            if (closing < 1e-5f)
                return false;
            // Far away the numbers are coarser.
            if (gap < Touching + travelled * 1e-7f)
            {
                hit.Distance = travelled;
                hit.Point = point;
                hit.Normal = normal;
                hit.Triangle = -1;
                return true;
            }
            travelled += gap / closing;
            if (travelled > reach)
                return false;
        }
        return false;
    }

    /// <summary>
    /// Before the nearest place on the segment the solid lies ahead, after it behind: the place between is closed in from
    /// both ends. Flat-sided solids are found in a few rounds.
    /// </summary>
    private Vector3 NearestOn(in Segment segment)
    {
        var along = segment.B - segment.A;
        var square = along.LengthSquared();
        if (square == 0)
            return segment.A;
        var ahead = Vector3.Dot(along, Nearest(segment.A) - segment.A);
        if (ahead <= 0)
            return segment.A;
        var behind = Vector3.Dot(along, segment.B - Nearest(segment.B));
        if (behind <= 0)
            return segment.B;

        float from = 0, to = 1;
        var point = segment.A;
        for (var round = 0; round < 32; round++)
        {
            var at = from + (to - from) * ahead / (ahead + behind);
            point = segment.A + along * at;
            var slope = Vector3.Dot(along, Nearest(point) - point);
            if (MathF.Abs(slope) <= square * 1e-5f)
                break;
            // The end that stays put counts half the next time, or it would hold the search back.
            if (slope > 0)
            {
                (from, ahead) = (at, slope);
                behind *= 0.5f;
            }
            else
            {
                (to, behind) = (at, -slope);
                ahead *= 0.5f;
            }
        }
        return point;
    }

    /// <summary>Where a segment that runs through the solid lies deepest. Rare, so a plain search will do.</summary>
    private Vector3 DeepestOn(in Segment segment, Vector3 inside)
    {
        if (segment.A == segment.B)
            return inside;
        float from = 0, to = 1;
        for (var round = 0; round < 20; round++)
        {
            var third = (to - from) / 3;
            if (SignedDepth(Vector3.Lerp(segment.A, segment.B, from + third)) < SignedDepth(Vector3.Lerp(segment.A, segment.B, to - third)))
                from += third;
            else
                to -= third;
        }
        var deepest = Vector3.Lerp(segment.A, segment.B, (from + to) * 0.5f);
        return SignedDepth(deepest) >= 0 ? deepest : inside;
    }

    private float SignedDepth(Vector3 point)
    {
        var outside = Vector3.Distance(point, Nearest(point));
        return outside > 0 ? -outside : Depth(point, out _);
    }
}
