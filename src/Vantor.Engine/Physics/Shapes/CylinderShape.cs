/*
 * Answers the collision queries of a cylinder that stands along its local Y axis, centred on the
 * origin. Rays, nearest points and depths use the true round side, by the distance from the axis
 * in the XZ plane. Only the choice of axes for the separating axis test treats it as flat faces,
 * and Project still gives the exact extent along them.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>An upright cylinder with flat ends.</summary>
internal sealed class CylinderShape : Shape
{
    /// <summary>Against flat-sided solids the round side counts as sixteen faces.</summary>
    private static readonly Vector3[] _normals = MakeNormals();
    private static readonly Vector3[] _edges = [Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ];

    public float Radius, HalfHeight;

    public override ReadOnlySpan<Vector3> FaceNormals => _normals;
    public override ReadOnlySpan<Vector3> EdgeDirections => _edges;

    public override void Project(Vector3 axis, out float middle, out float half)
    {
        middle = 0;
        // The ends add their height and the rim its radius: Radius 1 and HalfHeight 2 on axis
        // (0.6, 0.8, 0) give 1.6 + 0.6 = 2.2.
        half = HalfHeight * MathF.Abs(axis.Y) + Radius * MathF.Sqrt(axis.X * axis.X + axis.Z * axis.Z);
    }

    protected override Vector3 Nearest(Vector3 point)
    {
        var fromAxis = MathF.Sqrt(point.X * point.X + point.Z * point.Z);
        var shrink = fromAxis > Radius ? Radius / fromAxis : 1;
        return new Vector3(point.X * shrink, Math.Clamp(point.Y, -HalfHeight, HalfHeight), point.Z * shrink);
    }

    protected override float Depth(Vector3 point, out Vector3 wayOut)
    {
        var fromAxis = MathF.Sqrt(point.X * point.X + point.Z * point.Z);
        var toEnd = HalfHeight - MathF.Abs(point.Y);
        var toSide = Radius - fromAxis;
        if (toEnd <= toSide)
        {
            wayOut = new Vector3(0, point.Y < 0 ? -1 : 1, 0);
            return toEnd;
        }
        // On the axis itself no side is nearer than another and the division would fail, so X is
        // taken.
        wayOut = fromAxis > 1e-6f ? new Vector3(point.X / fromAxis, 0, point.Z / fromAxis) : Vector3.UnitX;
        return toSide;
    }

    public override bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit)
    {
        var passage = new RayInterval(reach);
        if (!passage.Between(origin.Y, direction.Y, HalfHeight, Vector3.UnitY))
            return false;

        var flat = new Vector3(direction.X, 0, direction.Z);
        var start = new Vector3(origin.X, 0, origin.Z);
        var speedSquared = flat.LengthSquared();
        // A ray parallel to the axis never crosses the round side: it runs within the radius all
        // the way or misses. The divisions below need a speed above zero.
        if (speedSquared < 1e-12f)
            return start.LengthSquared() <= Radius * Radius && passage.Enters(origin, direction, ref hit);
        // Start (−3, 0, 0), flat (1, 0, 0) and Radius 1 give nearest 3 and halfChord 1, so the ray
        // enters at 2 with normal (−1, 0, 0).
        var nearest = -Vector3.Dot(start, flat) / speedSquared;
        var halfChordSquared = (Radius * Radius - (start + flat * nearest).LengthSquared()) / speedSquared;
        if (halfChordSquared < 0)
            return false;
        var halfChord = MathF.Sqrt(halfChordSquared);
        var entry = nearest - halfChord;
        passage.Narrow(entry, nearest + halfChord, Vector3.Normalize(start + flat * entry));
        return passage.Enters(origin, direction, ref hit);
    }

    private static Vector3[] MakeNormals()
    {
        // Opposite sides share an axis, so eight normals over half a turn cover sixteen sides, and
        // Y covers both ends.
        var normals = new Vector3[9];
        normals[0] = Vector3.UnitY;
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 8);
            normals[i + 1] = new Vector3(cos, 0, sin);
        }
        return normals;
    }
}
