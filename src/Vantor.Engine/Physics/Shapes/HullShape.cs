using System.Numerics;

namespace Vantor.Engine;

/// <summary>The convex solid that some points span, like a cloth pulled tight around them.</summary>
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
            if (!normals.Exists(known => Vector3.Dot(known, face.Normal) > 0.99999f))
                normals.Add(face.Normal);
            AddEdge(edges, face.B - face.A);
            AddEdge(edges, face.C - face.B);
            AddEdge(edges, face.A - face.C);
        }
        _normals = [.. normals];
        _edges = [.. edges];
        _heights = [.. normals.Select(normal => _corners.Max(corner => Vector3.Dot(corner, normal)))];
    }

    /// <summary>None when the points lie in one plane and span no solid.</summary>
    public static HullShape? Around(ReadOnlySpan<Vector3> points, Vector3 scale)
    {
        var scaled = new Vector3[points.Length];
        for (var i = 0; i < points.Length; i++)
            scaled[i] = points[i] * scale;
        var faces = ConvexHull.Around(scaled);
        return faces is null ? null : new HullShape(faces);
    }

    private static void AddEdge(List<Vector3> edges, Vector3 edge)
    {
        var direction = Vector3.Normalize(edge);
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
        middle = (min + max) * 0.5f;
        half = (max - min) * 0.5f;
    }

    protected override Vector3 Nearest(Vector3 point)
    {
        var best = point;
        var bestDistance = float.MaxValue;
        foreach (ref readonly var face in _faces.AsSpan())
        {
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

/// <summary>Builds a hull by taking in one point after the other.</summary>
internal static class ConvexHull
{
    /// <summary>The faces, seen from outside, or none when all points lie in one plane.</summary>
    public static Triangle[]? Around(Vector3[] points)
    {
        if (FindFirstSolid(points) is not { } first)
            return null;
        var (a, b, c, d) = first;
        // The first face looks away from the fourth corner.
        if (Vector3.Dot(Vector3.Cross(points[b] - points[a], points[c] - points[a]), points[d] - points[a]) > 0)
            (b, c) = (c, b);
        var faces = new List<(int A, int B, int C)> { (a, b, c), (a, d, b), (b, d, c), (c, d, a) };

        var tolerance = Tolerance(points);
        var seen = new List<(int A, int B, int C)>();
        for (var point = 0; point < points.Length; point++)
        {
            seen.Clear();
            foreach (var face in faces)
            {
                var normal = Vector3.Normalize(Vector3.Cross(points[face.B] - points[face.A], points[face.C] - points[face.A]));
                if (Vector3.Dot(points[point] - points[face.A], normal) > tolerance)
                    seen.Add(face);
            }
            // The faces that see the point give way to new ones, from their outline to the point.
            foreach (var face in seen)
            {
                faces.Remove(face);
                AddUnlessShared(face.A, face.B);
                AddUnlessShared(face.B, face.C);
                AddUnlessShared(face.C, face.A);
            }

            void AddUnlessShared(int from, int to)
            {
                foreach (var face in seen)
                    if ((face.A, face.B) == (to, from) || (face.B, face.C) == (to, from) || (face.C, face.A) == (to, from))
                        return;
                faces.Add((from, to, point));
            }
        }
        return [.. faces.Select((face, number) => new Triangle(points[face.A], points[face.B], points[face.C], number))
            .Where(triangle => triangle.Normal != Vector3.Zero)];
    }

    private static float Tolerance(Vector3[] points) => 1e-5f * points.Max(point => Vector3.Distance(point, points[0]));

    /// <summary>Four corners that span as much as possible.</summary>
    private static (int, int, int, int)? FindFirstSolid(Vector3[] points)
    {
        if (points.Length < 4)
            return null;
        var a = Furthest(points, point => -point.X);
        var b = Furthest(points, point => Vector3.DistanceSquared(point, points[a]));
        var along = points[b] - points[a];
        var c = Furthest(points, point => Vector3.Cross(point - points[a], along).LengthSquared());
        var normal = Maths.Normalize(Vector3.Cross(along, points[c] - points[a]));
        var d = Furthest(points, point => MathF.Abs(Vector3.Dot(point - points[a], normal)));
        var height = MathF.Abs(Vector3.Dot(points[d] - points[a], normal));
        return height > Tolerance(points) ? (a, b, c, d) : null;
    }

    private static int Furthest(Vector3[] points, Func<Vector3, float> measure)
    {
        var best = 0;
        for (var i = 1; i < points.Length; i++)
            if (measure(points[i]) > measure(points[best]))
                best = i;
        return best;
    }
}
