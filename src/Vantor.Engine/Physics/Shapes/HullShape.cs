/*
 * Answers the collision queries of a convex solid from the triangles that ConvexHull builds around
 * scaled points. The constructor merges triangles of nearly the same plane into one normal and
 * parallel edges into one direction, which leaves fewer axes and planes to test. Depth and Raycast
 * work on these planes, Nearest on the triangles and Project on the corners. _normals and _heights
 * must keep the same order, as they are read by one index.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>The convex hull of some points.</summary>
internal sealed class HullShape : Shape
{
    private readonly Triangle[] _faces;
    private readonly Vector3[] _corners, _normals, _edges;
    /// <summary>How far the face with the same number lies from the origin, along its normal.</summary>
    private readonly float[] _heights;

    private HullShape(Triangle[] faces)
    {
        _faces = faces;
        _corners = [.. faces.SelectMany(face => new[] { face.A, face.B, face.C }).Distinct()];
        var normals = new List<Vector3>();
        var edges = new List<Vector3>();
        foreach (var face in faces)
        {
            // The sign counts here: opposite faces stay apart, because each bounds its own side in
            // Depth and Raycast.
            if (!normals.Exists(known => Vector3.Dot(known, face.Normal) > 0.99999f))
                normals.Add(face.Normal);
            AddEdge(edges, face.B - face.A);
            AddEdge(edges, face.C - face.B);
            AddEdge(edges, face.A - face.C);
        }
        _normals = [.. normals];
        _edges = [.. edges];
        // The maximum over all corners keeps each of them behind the plane, even where one normal
        // stands for several nearly parallel faces.
        _heights = [.. normals.Select(normal => _corners.Max(corner => Vector3.Dot(corner, normal)))];
    }

    /// <summary>None when the points lie in one plane and span no solid.</summary>
    public static HullShape? Around(ReadOnlySpan<Vector3> points, Vector3 scale)
    {
        // Scaling before the hull is built lets the winding and the normals come out right for
        // uneven and mirrored scales too.
        var scaled = new Vector3[points.Length];
        for (var i = 0; i < points.Length; i++)
            scaled[i] = points[i] * scale;
        var faces = ConvexHull.Around(scaled);
        return faces is null ? null : new HullShape(faces);
    }

    private static void AddEdge(List<Vector3> edges, Vector3 edge)
    {
        var direction = Vector3.Normalize(edge);
        // An edge and its reverse give the same axis, hence the absolute value.
        if (!edges.Exists(known => MathF.Abs(Vector3.Dot(known, direction)) > 0.99999f))
            edges.Add(direction);
    }

    public override ReadOnlySpan<Vector3> FaceNormals => _normals;
    public override ReadOnlySpan<Vector3> EdgeDirections => _edges;

    public override void Project(Vector3 axis, out float middle, out float half)
    {
        float min = float.MaxValue, max = float.MinValue;
        foreach (var corner in _corners)
        {
            var at = Vector3.Dot(corner, axis);
            min = MathF.Min(min, at);
            max = MathF.Max(max, at);
        }
        // The points need not surround the origin: corners from −1 to 3 along the axis give middle
        // 1 and half 2.
        middle = (min + max) * 0.5f;
        half = (max - min) * 0.5f;
    }

    protected override Vector3 Nearest(Vector3 point)
    {
        var best = point;
        var bestDistance = float.MaxValue;
        foreach (ref readonly var face in _faces.AsSpan())
        {
            // The nearest point lies on a face whose front looks at the point. When there is no
            // such face, the point is inside and comes back unchanged.
            if (Vector3.Dot(point - face.A, face.Normal) <= 0)
                continue;
            var onFace = face.Nearest(point);
            var distance = Vector3.DistanceSquared(point, onFace);
            if (distance < bestDistance)
                (best, bestDistance) = (onFace, distance);
        }
        return best;
    }

    protected override float Depth(Vector3 point, out Vector3 wayOut)
    {
        wayOut = Vector3.UnitY;
        var least = float.MaxValue;
        for (var i = 0; i < _normals.Length; i++)
        {
            // Inside, this is the distance to the plane: height 2 and a point at 1.5 along the
            // normal leave 0.5. The least one gives the shortest way out.
            var depth = _heights[i] - Vector3.Dot(point, _normals[i]);
            if (depth < least)
                (least, wayOut) = (depth, _normals[i]);
        }
        return least;
    }

    public override bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit)
    {
        var passage = new RayInterval(reach);
        for (var i = 0; i < _normals.Length; i++)
            if (!passage.Behind(Vector3.Dot(origin, _normals[i]) - _heights[i], Vector3.Dot(direction, _normals[i]), _normals[i]))
                return false;
        return passage.Enters(origin, direction, ref hit);
    }
}
