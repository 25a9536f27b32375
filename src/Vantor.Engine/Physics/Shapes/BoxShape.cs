/*
 * Answers the collision queries of a box centred on its local origin from its half sizes alone.
 * The three unit axes serve both as face normals and as edge directions in the separating axis
 * test, since opposite faces share an axis.
 */
using System.Numerics;

namespace Vantor.Engine;

internal sealed class BoxShape : Shape
{
    private static readonly Vector3[] _axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];

    public Vector3 Half;

    public override ReadOnlySpan<Vector3> FaceNormals => _axes;
    public override ReadOnlySpan<Vector3> EdgeDirections => _axes;

    public override void Project(Vector3 axis, out float middle, out float half)
    {
        middle = 0;
        // The absolute values pick the corner furthest along the axis: Half (1, 2, 3) on axis (0,
        // −1, 0) gives 2.
        half = Vector3.Dot(Half, Vector3.Abs(axis));
    }

    protected override Vector3 Nearest(Vector3 point) => Vector3.Clamp(point, -Half, Half);

    protected override float Depth(Vector3 point, out Vector3 wayOut)
    {
        var depth = Half - Vector3.Abs(point);
        // The nearest face wins, and ties go to Y, then X. Half (1, 1, 1) and point (0.5, −0.9, 0)
        // leave (0.5, 0.1, 1), so the way out is −Y by 0.1.
        if (depth.Y <= depth.X && depth.Y <= depth.Z)
        {
            wayOut = new Vector3(0, point.Y < 0 ? -1 : 1, 0);
            return depth.Y;
        }
        if (depth.X <= depth.Z)
        {
            wayOut = new Vector3(point.X < 0 ? -1 : 1, 0, 0);
            return depth.X;
        }
        wayOut = new Vector3(0, 0, point.Z < 0 ? -1 : 1);
        return depth.Z;
    }

    public override bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit)
    {
        var passage = new RayInterval(reach);
        if (!passage.Between(origin.X, direction.X, Half.X, Vector3.UnitX)
            || !passage.Between(origin.Y, direction.Y, Half.Y, Vector3.UnitY)
            || !passage.Between(origin.Z, direction.Z, Half.Z, Vector3.UnitZ))
            return false;
        return passage.Enters(origin, direction, ref hit);
    }
}
