using System.Numerics;

namespace Vantor.Engine;

/// <summary>One cross-section of a lofted body: a rounded ring at a height.</summary>
/// <param name="Y">Height of the ring.</param>
/// <param name="RadiusX">Half its width.</param>
/// <param name="RadiusZ">Half its depth.</param>
/// <param name="OffsetX">How far its middle stands to the right.</param>
/// <param name="OffsetZ">How far its middle stands forward.</param>
/// <param name="Squareness">2 is an ellipse, higher comes nearer to a rectangle.</param>
public readonly record struct Ring(
    float Y, float RadiusX, float RadiusZ, float OffsetX = 0, float OffsetZ = 0, float Squareness = 2);

public sealed partial class MeshBuilder
{
    /// <summary>
    /// A surface of revolution: turns a profile of (radius, z) points about the z axis. Corners sharper than about 35 degrees
    /// stay sharp.
    /// </summary>
    /// <param name="gridLines">How many grid lines run across it from one end of the profile to the other.</param>
    public void AddLathe(ReadOnlySpan<Vector2> profile, int segments, float gridLines = 0) => AddLathe(profile, EvenTurns(segments), gridLines);

    /// <summary>The same, cut at chosen places: shares of a whole turn from 0 to 1.</summary>
    public void AddLathe(ReadOnlySpan<Vector2> profile, float[] turns, float gridLines = 0)
    {
        var way = 0f;
        var count = profile.Length - 1;
        Span<Vector2> normals = stackalloc Vector2[count];
        for (var i = 0; i < count; i++)
        {
            var edge = profile[i + 1] - profile[i];
            normals[i] = edge.LengthSquared() < 1e-12f ? Vector2.UnitX : Vector2.Normalize(new Vector2(edge.Y, -edge.X));
        }
        var (to, last) = (0, Vector2.Zero);
        for (var i = 0; i < count; i++)
        {
            var start = i > 0 ? Soften(normals[i - 1], normals[i]) : normals[i];
            var end = i < count - 1 ? Soften(normals[i + 1], normals[i]) : normals[i];
            // Where the surface runs on smoothly, it also goes on with the same vertices.
            var from = i > 0 && start == last ? to : AddRow(profile[i], start);
            way += Vector2.Distance(profile[i], profile[i + 1]);
            (to, last) = (AddRow(profile[i + 1], end), end);
            for (var s = 0; s + 1 < turns.Length; s++) AddQuad(from + s, to + s, to + s + 1, from + s + 1);
        }

        int AddRow(Vector2 point, Vector2 normal)
        {
            var first = _vertices.Count;
            foreach (var turn in turns)
            {
                // The end is the same place as the start, to the last bit.
                var (sine, cosine) = MathF.SinCos(MathF.Tau * (turn % 1));
                AddVertex(new(cosine * point.X, sine * point.X, point.Y), new(cosine * normal.X, sine * normal.X, normal.Y), new Vector2(way, gridLines * turn));
            }
            return first;
        }

        static Vector2 Soften(Vector2 neighbour, Vector2 normal) =>
            Vector2.Dot(neighbour, normal) > 0.8f ? Vector2.Normalize(neighbour + normal) : normal;
    }

    /// <summary>A profile of (radius, height) points turned about an upright axis through a point.</summary>
    public void AddLatheUpright(Vector3 foot, ReadOnlySpan<Vector2> profile, int segments, float gridLines = 0) =>
        AddLatheUpright(foot, profile, EvenTurns(segments), gridLines);

    public void AddLatheUpright(Vector3 foot, ReadOnlySpan<Vector2> profile, float[] turns, float gridLines = 0) =>
        InPlace(Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(foot), profile, turns, gridLines);

    /// <summary>A round bar between two points with bevelled edges.</summary>
    public void AddRod(Vector3 from, Vector3 to, float radius, float endRadius, float bevel, int segments = 20)
    {
        var length = Vector3.Distance(from, to);
        InPlace(Along(from, to),
            [new(0, 0), new(radius - bevel, 0), new(radius, bevel), new(endRadius, length - bevel), new(endRadius - bevel, length), new(0, length)],
            EvenTurns(segments));
    }

    /// <summary>A round bar between two points whose ends are flat in the middle and rounded at the edge.</summary>
    /// <param name="endRounding">Rounding of the far end; as much as its radius makes a fingertip.</param>
    public void AddPeg(Vector3 from, Vector3 to, float radius, float endRadius, float rounding, float endRounding, int segments = 16, int steps = 4)
    {
        var length = Vector3.Distance(from, to);
        var profile = new Vector2[steps * 2 + 4];
        for (var i = 0; i <= steps; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * i / steps);
            profile[i + 1] = new Vector2(radius - rounding * (1 - sine), rounding * (1 - cosine));
            profile[steps + 2 + i] = new Vector2(endRadius - endRounding * (1 - cosine), length - endRounding * (1 - sine));
        }
        profile[^1] = new Vector2(0, length);
        InPlace(Along(from, to), profile, EvenTurns(segments));
    }

    /// <summary>A bar between two points with round ends.</summary>
    public void AddCapsule(Vector3 from, Vector3 to, float radius, float endRadius, int segments = 14, int capSteps = 5)
    {
        var length = Vector3.Distance(from, to);
        var profile = new Vector2[capSteps * 2 + 2];
        for (var i = 0; i <= capSteps; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * i / capSteps);
            profile[i] = new Vector2(radius * sine, -radius * cosine);
            profile[capSteps + 1 + i] = new Vector2(endRadius * cosine, length + endRadius * sine);
        }
        profile[0].X = 0;
        profile[^1].X = 0;
        InPlace(Along(from, to), profile, EvenTurns(segments));
    }

    public void AddSphere(Vector3 center, float radius, int segments = 24, int rings = 14)
    {
        var profile = new Vector2[rings + 1];
        for (var i = 0; i <= rings; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI * i / rings);
            profile[i] = new Vector2(i == 0 || i == rings ? 0 : radius * sine, -radius * cosine);
        }
        AddLatheUpright(center, profile, segments);
    }

    /// <summary>An upright tube with its middle at a point.</summary>
    public void AddPipe(Vector3 center, float outerRadius, float height, float wall, int sides, float bevel = 0)
    {
        var (inner, half) = (outerRadius - wall, height / 2);
        AddLatheUpright(center,
        [
            new(outerRadius, -half + bevel), new(outerRadius, half - bevel), new(outerRadius - bevel, half), new(inner + bevel, half),
            new(inner, half - bevel), new(inner, -half + bevel), new(inner + bevel, -half), new(outerRadius - bevel, -half), new(outerRadius, -half + bevel),
        ], sides);
    }

    /// <summary>
    /// A smooth body through rings at rising or falling heights. Between the given rings others are laid,
    /// <paramref name="smoothness"/> for each gap.
    /// </summary>
    public void AddLoft(ReadOnlySpan<Ring> rings, int segments = 16, int smoothness = 3)
    {
        var rows = Smooth(rings, smoothness);
        var points = new Vector3[rows.Count, segments];
        for (var row = 0; row < rows.Count; row++)
            for (var s = 0; s < segments; s++) points[row, s] = PointOn(rows[row], MathF.Tau * s / segments);

        var first = _vertices.Count;
        for (var row = 0; row < rows.Count; row++)
            for (var s = 0; s < segments; s++)
            {
                var around = points[row, (s + 1) % segments] - points[row, (s + segments - 1) % segments];
                var along = points[Math.Min(rows.Count - 1, row + 1), s] - points[Math.Max(0, row - 1), s];
                var normal = Maths.Normalize(Vector3.Cross(around, along));
                var middle = new Vector3(rows[row].OffsetX, points[row, s].Y, rows[row].OffsetZ);
                if (row == 0 || row == rows.Count - 1)
                    normal = new Vector3(0, MathF.Sign(rows[row].Y - rows[row == 0 ? ^1 : 0].Y), 0);
                else if (Vector3.Dot(normal, points[row, s] - middle) < 0) normal = -normal;
                AddVertex(points[row, s], normal);
            }
        for (var row = 0; row < rows.Count - 1; row++)
            for (var s = 0; s < segments; s++)
            {
                var (here, next) = (first + row * segments + s, first + row * segments + (s + 1) % segments);
                AddQuad(here, next, next + segments, here + segments);
            }
    }

    private static Vector3 PointOn(Ring ring, float angle)
    {
        var (sine, cosine) = MathF.SinCos(angle);
        return new Vector3(
            ring.OffsetX + ring.RadiusX * Rounded(cosine, ring.Squareness), ring.Y, ring.OffsetZ + ring.RadiusZ * Rounded(sine, ring.Squareness));

        static float Rounded(float part, float squareness) => MathF.CopySign(MathF.Pow(MathF.Abs(part), 2 / squareness), part);
    }

    private static List<Ring> Smooth(ReadOnlySpan<Ring> rings, int steps)
    {
        var rows = new List<Ring>(rings.Length * steps);
        for (var i = 0; i < rings.Length - 1; i++)
        {
            var (before, from, to, after) = (rings[Math.Max(0, i - 1)], rings[i], rings[i + 1], rings[Math.Min(rings.Length - 1, i + 2)]);
            for (var step = 0; step < steps; step++)
            {
                var t = step / (float)steps;
                rows.Add(new Ring(
                    Between(before.Y, from.Y, to.Y, after.Y),
                    MathF.Max(0, Between(before.RadiusX, from.RadiusX, to.RadiusX, after.RadiusX)),
                    MathF.Max(0, Between(before.RadiusZ, from.RadiusZ, to.RadiusZ, after.RadiusZ)),
                    Between(before.OffsetX, from.OffsetX, to.OffsetX, after.OffsetX),
                    Between(before.OffsetZ, from.OffsetZ, to.OffsetZ, after.OffsetZ),
                    Between(before.Squareness, from.Squareness, to.Squareness, after.Squareness)));

                // A curve through all points whose slope at each is that of its neighbours.
                float Between(float a, float b, float c, float d) => 0.5f
                    * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
            }
        }
        rows.Add(rings[^1]);
        return rows;
    }

    private void InPlace(Matrix4x4 place, ReadOnlySpan<Vector2> profile, float[] turns, float gridLines = 0)
    {
        var outer = Place;
        Place = place * outer;
        AddLathe(profile, turns, gridLines);
        Place = outer;
    }

    private static float[] EvenTurns(int segments) => [.. Enumerable.Range(0, segments + 1).Select(i => i / (float)segments)];
}
