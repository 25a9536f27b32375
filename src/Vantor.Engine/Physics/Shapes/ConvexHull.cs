/*
 * Turns a cloud of points into the triangles of its convex hull, wound to face outward. Around
 * starts from a tetrahedron of four widely spread points and offers it each point in turn: the
 * faces that see the point are removed, and their outline is joined to it. One tolerance, relative
 * to the size of the cloud, decides both whether the input is flat and whether a face sees a
 * point.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>Builds a convex hull incrementally, one point after the other.</summary>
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
        // Each edge runs once in either direction over the two faces that share it;
        // AddUnlessShared relies on this winding.
        var faces = new List<(int A, int B, int C)> { (a, b, c), (a, d, b), (b, d, c), (c, d, a) };

        var tolerance = Tolerance(points);
        var seen = new List<(int A, int B, int C)>();
        for (var point = 0; point < points.Length; point++)
        {
            // A point inside the hull, or no further outside than the tolerance, sees no face and
            // changes nothing.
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
                // An edge whose reverse belongs to another seen face lies within the hole and is
                // dropped. The rest form its outline, and keeping their direction winds the new
                // faces outward.
                foreach (var face in seen)
                    if ((face.A, face.B) == (to, from) || (face.B, face.C) == (to, from) || (face.C, face.A) == (to, from))
                        return;
                faces.Add((from, to, point));
            }
        }
        // Faces without a normal are dropped after the numbering, so the numbers can have gaps.
        return [.. faces.Select((face, number) => new Triangle(points[face.A], points[face.B], points[face.C], number))
            .Where(triangle => triangle.Normal != Vector3.Zero)];
    }

    private static float Tolerance(Vector3[] points) => 1e-5f * points.Max(point => Vector3.Distance(point, points[0]));

    /// <summary>Four corners that span as much as possible.</summary>
    private static (int, int, int, int)? FindFirstSolid(Vector3[] points)
    {
        if (points.Length < 4)
            return null;
        // Point, line, plane, solid: each corner is the one furthest from what the earlier ones
        // span.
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
        // On equal measures the lowest index wins.
        var best = 0;
        for (var i = 1; i < points.Length; i++)
            if (measure(points[i]) > measure(points[best]))
                best = i;
        return best;
    }
}
