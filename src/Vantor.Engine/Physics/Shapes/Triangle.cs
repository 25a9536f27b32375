using System.Numerics;

namespace Vantor.Engine;

/// <summary>One face of a mesh, clockwise seen from its front.</summary>
internal readonly struct Triangle
{
    public readonly Vector3 A, B, C, Normal;
    /// <summary>Its number in the mesh it comes from.</summary>
    public readonly int Number;

    public Triangle(Vector3 a, Vector3 b, Vector3 c, int number)
    {
        (A, B, C, Number) = (a, b, c, number);
        Normal = Maths.Normalize(Vector3.Cross(b - a, c - a));
    }

    public Vector3 Min => Vector3.Min(A, Vector3.Min(B, C));
    public Vector3 Max => Vector3.Max(A, Vector3.Max(B, C));

    public Vector3 Nearest(Vector3 point)
    {
        var onPlane = point - Normal * Vector3.Dot(Normal, point - A);
        var best = onPlane;
        var bestDistance = float.MaxValue;
        LookAtEdge(A, B, point, onPlane, ref best, ref bestDistance);
        LookAtEdge(B, C, point, onPlane, ref best, ref bestDistance);
        LookAtEdge(C, A, point, onPlane, ref best, ref bestDistance);
        return best;
    }

    /// <summary>An edge matters only to points beyond it.</summary>
    private void LookAtEdge(Vector3 from, Vector3 to, Vector3 point, Vector3 onPlane, ref Vector3 best, ref float bestDistance)
    {
        var edge = to - from;
        if (Vector3.Dot(Vector3.Cross(edge, onPlane - from), Normal) >= 0)
            return;
        var onEdge = from + edge * Math.Clamp(Vector3.Dot(point - from, edge) / edge.LengthSquared(), 0, 1);
        var distance = Vector3.DistanceSquared(point, onEdge);
        if (distance < bestDistance)
            (best, bestDistance) = (onEdge, distance);
    }

    /// <summary>
    /// The distance at which a ray enters through the front, or infinity. Two triangles that share an edge see it with
    /// exactly opposite numbers, so a ray aimed at the edge always meets one of them.
    /// </summary>
    public float Raycast(Vector3 origin, Vector3 direction)
    {
        var closing = Vector3.Dot(Normal, direction);
        if (closing >= 0)
            return float.PositiveInfinity;
        var a = A - origin;
        var b = B - origin;
        var c = C - origin;
        if (Side(a, b, direction) > 0 || Side(b, c, direction) > 0 || Side(c, a, direction) > 0)
            return float.PositiveInfinity;
        var distance = Vector3.Dot(Normal, a) / closing;
        return distance >= 0 ? distance : float.PositiveInfinity;
    }

    /// <summary>On which side of an edge a ray from the origin passes. Written out, as fused sums would spoil the symmetry.</summary>
    private static float Side(Vector3 from, Vector3 to, Vector3 direction) =>
        direction.X * (from.Y * to.Z - from.Z * to.Y)
        + direction.Y * (from.Z * to.X - from.X * to.Z)
        + direction.Z * (from.X * to.Y - from.Y * to.X);
}
