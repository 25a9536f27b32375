/*
 * Answers the shape queries for a solid whose core is a vertical segment around the local origin.
 * Nearest, Depth and Rounding feed the base class, which measures gaps to the bare core and then
 * takes the radius off. Raycast works on the round surface directly, as the first entry into two
 * end balls and the side between them, where infinity stands for a miss.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>A ball, or an upright capsule: everything within a radius of a vertical segment.</summary>
internal sealed class RoundShape : Shape
{
    /// <summary>Half the length of the straight part; 0 makes a ball.</summary>
    public float HalfLength;
    public float Radius;

    public override float Rounding => Radius;

    public Segment Core(in Pose pose) =>
        HalfLength == 0 ? new Segment(pose.Origin, pose.Origin)
        : new Segment(pose.Origin - pose.Up * HalfLength, pose.Origin + pose.Up * HalfLength);

    /// <summary>
    /// The radius counts in full whichever way the axis points, which holds only for an axis of
    /// length 1. With radius 0.5 and half length 0.5, straight up gives 1 and sideways 0.5.
    /// </summary>
    public override void Project(Vector3 axis, out float middle, out float half)
    {
        middle = 0;
        half = Radius + HalfLength * MathF.Abs(axis.Y);
    }

    protected override Vector3 Nearest(Vector3 point) => new(0, Math.Clamp(point.Y, -HalfLength, HalfLength), 0);

    /// <summary>
    /// A segment has no thickness, so the depth is 0 and Gap adds the radius. A capsule is left
    /// sideways, as going up would also have to clear the straight part.
    /// </summary>
    protected override float Depth(Vector3 point, out Vector3 wayOut)
    {
        wayOut = HalfLength == 0 ? Vector3.UnitY : Vector3.UnitX;
        return 0;
    }

    public override bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit)
    {
        if (Vector3.DistanceSquared(origin, Nearest(origin)) < Radius * Radius)
            return false;
        var bottom = new Vector3(0, -HalfLength, 0);
        var entry = EnterBall(origin - bottom, direction);
        // Adding bottom measures from the top centre. Where a ball's surface lies within the
        // capsule, the side is entered earlier, so the smallest value is the true entry.
        if (HalfLength > 0)
            entry = MathF.Min(MathF.Min(entry, EnterBall(origin + bottom, direction)), EnterSide(origin, direction));
        if (entry > reach)
            return false;
        hit.Distance = entry;
        hit.Point = origin + direction * entry;
        hit.Normal = Vector3.Normalize(hit.Point - Nearest(hit.Point));
        hit.Triangle = -1;
        return true;
    }

    /// <summary>Measured from the ray's nearest point to the centre, which stays exact for small balls far away.</summary>
    private float EnterBall(Vector3 origin, Vector3 direction)
    {
        var nearest = -Vector3.Dot(origin, direction);
        var halfChordSquared = Radius * Radius - (origin + direction * nearest).LengthSquared();
        return Entry(nearest, halfChordSquared);
    }

    private float EnterSide(Vector3 origin, Vector3 direction)
    {
        var flat = new Vector3(direction.X, 0, direction.Z);
        var speedSquared = flat.LengthSquared();
        if (speedSquared < 1e-12f)
            return float.PositiveInfinity;
        var start = new Vector3(origin.X, 0, origin.Z);
        var nearest = -Vector3.Dot(start, flat) / speedSquared;
        // The flat direction is shorter than 1, so dividing by its square turns the results into
        // distances along the whole ray.
        var halfChordSquared = (Radius * Radius - (start + flat * nearest).LengthSquared()) / speedSquared;
        var entry = Entry(nearest, halfChordSquared);
        // After a miss the height is infinite or no number; the comparison fails for both and the
        // miss stays one.
        return MathF.Abs(origin.Y + direction.Y * entry) <= HalfLength ? entry : float.PositiveInfinity;
    }

    private static float Entry(float nearest, float halfChordSquared)
    {
        if (halfChordSquared < 0)
            return float.PositiveInfinity;
        var entry = nearest - MathF.Sqrt(halfChordSquared);
        return entry >= 0 ? entry : float.PositiveInfinity;
    }
}
