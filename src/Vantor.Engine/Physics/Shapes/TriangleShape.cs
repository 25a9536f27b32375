/*
 * Lets one triangle be used wherever a Shape is expected, mostly by handing the queries on to the
 * Triangle it holds. Setting Triangle refills the normal and edge arrays in place, so one instance
 * can serve many triangles without allocating. It must be set before any query, and spans taken
 * earlier show the new values.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>A single triangle as a flat solid.</summary>
internal sealed class TriangleShape : Shape
{
    private readonly Vector3[] _normal = new Vector3[1], _edges = new Vector3[3];
    private Triangle _triangle;

    public Triangle Triangle
    {
        get => _triangle;
        set
        {
            _triangle = value;
            _normal[0] = value.Normal;
            _edges[0] = value.B - value.A;
            // The edges keep their full length; they are not unit vectors.
            _edges[1] = value.C - value.B;
            _edges[2] = value.A - value.C;
        }
    }

    public override ReadOnlySpan<Vector3> FaceNormals => _normal;
    public override ReadOnlySpan<Vector3> EdgeDirections => _edges;

    public override void Project(Vector3 axis, out float middle, out float half)
    {
        var a = Vector3.Dot(_triangle.A, axis);
        var b = Vector3.Dot(_triangle.B, axis);
        var c = Vector3.Dot(_triangle.C, axis);
        var min = MathF.Min(a, MathF.Min(b, c));
        var max = MathF.Max(a, MathF.Max(b, c));
        middle = (min + max) * 0.5f;
        half = (max - min) * 0.5f;
    }

    protected override Vector3 Nearest(Vector3 point) => _triangle.Nearest(point);

    /// <summary>
    /// A triangle has no inside, so the depth is 0 and the way out is its front.
    /// </summary>
    protected override float Depth(Vector3 point, out Vector3 wayOut)
    {
        wayOut = _triangle.Normal;
        return 0;
    }

    public override bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit)
    {
        var distance = _triangle.Raycast(origin, direction);
        // A miss, or a ray from behind, comes back as infinity and fails here against any finite
        // reach.
        if (distance > reach)
            return false;
        hit.Distance = distance;
        hit.Point = origin + direction * distance;
        hit.Normal = _triangle.Normal;
        hit.Triangle = _triangle.Number;
        return true;
    }
}
