/*
 * Draws wire and solid shapes by two routes. Some set the gizmo matrix through
 * ExtendedGizmos.DrawingScope and draw in local space; DrawWireCircle, DrawWireCylinder and
 * DrawWireCapsule all come down to the arc that takes a matrix. Others, such as rectangles and the
 * arrow with a four-sided head, work out their points from the two vectors of
 * GetComponentsFromNormal. A scope replaces the matrix rather than multiplying it, so a shape that
 * draws another inside its own scope must pass that one a full position, not a local one.
 */
namespace Vantor.Core.Runtime.Utilities;

/// <summary>Wire shapes made of gizmo lines. A rotation that is left out counts as no rotation.</summary>
public static class GizmosX
{
    private static readonly Asset<Mesh> _octahedronMesh = new(BuildOctahedron);

    public static void DrawLineFromPoints(IEnumerable<Vector3> points)
    {
        Vector3? previous = null;
        foreach (var point in points)
        {
            if (previous is { } from) Gizmos.DrawLine(from, point);
            previous = point;
        }
    }

    public static void Lines(params ReadOnlySpan<Vector3> points)
    {
        for (var i = 1; i < points.Length; i++) Gizmos.DrawLine(points[i - 1], points[i]);
    }

    public static void DrawWireCube(Vector3 center, Vector3 size, Quaternion rotation = default)
    {
        using var _ = new ExtendedGizmos.DrawingScope(Gizmos.Place(center, OrIdentity(rotation), size));
        Gizmos.DrawWireCube(Vector3.Zero, Vector3.One);
    }

    public static void DrawWireSphere(Vector3 center, float radius, Quaternion rotation = default)
    {
        using var _ = new ExtendedGizmos.DrawingScope(Frame(center, rotation));
        Gizmos.DrawWireSphere(Vector3.Zero, radius);
    }

    public static void DrawWireCircle(Vector3 center, float radius, int segments = 20, Quaternion rotation = default) =>
        DrawWireArc(center, radius, 360, segments, rotation);

    /// <summary>From the local forward axis towards the right one, in steps of whole degrees.</summary>
    public static void DrawWireArc(Vector3 center, float radius, float angle, int segments = 20, Quaternion rotation = default) =>
        DrawWireArc(Frame(center, rotation), radius, angle, segments);

    /// <summary>The arc lies as far from the centre of rotation as its centre does, on the opposite side.</summary>
    public static void DrawWireArc(Vector3 center, float radius, float angle, int segments, Quaternion rotation, Vector3 centerOfRotation) =>
        DrawWireArc(Matrix4x4.CreateTranslation(centerOfRotation - center) * Frame(centerOfRotation, rotation), radius, angle, segments);

    /// <summary>
    /// The arc lies in the local xz plane, starting at z and turning towards x. The first line has
    /// no length, since 0 degrees is the starting point itself, and a negative angle draws nothing.
    /// </summary>
    public static void DrawWireArc(Matrix4x4 matrix, float radius, float angle, int segments)
    {
        using var _ = new ExtendedGizmos.DrawingScope(matrix);
        // At least one degree, or the loop would not end. Rounding can stop the arc short: 90
        // degrees in 20 segments is 4.5, which rounds to the even 4, so the last point is at 88.
        var step = Math.Max(1, (int)MathF.Round(angle / Math.Max(segments, 1)));
        var previous = new Vector3(0, 0, radius);
        for (var degrees = 0; degrees <= angle; degrees += step)
        {
            var (sine, cosine) = MathF.SinCos(degrees * Maths.DegreesToRadians);
            var point = new Vector3(radius * sine, 0, radius * cosine);
            Gizmos.DrawLine(previous, point);
            previous = point;
        }
    }

    public static void DrawWireCylinder(Vector3 center, float radius, float height, Quaternion rotation = default)
    {
        using var _ = new ExtendedGizmos.DrawingScope(Frame(center, rotation));
        var half = Vector3.UnitY * (height / 2);
        foreach (var side in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            Gizmos.DrawLine(side * radius - half, side * radius + half);
        // The arc lands opposite the centre it is given, so center - half draws the ring at the
        // +half end and the next call draws the other. Given this way, the offsets turn with the
        // rotation.
        DrawWireArc(center - half, radius, 360, 20, rotation, center);
        DrawWireArc(center + half, radius, 360, 20, rotation, center);
    }

    public static void DrawWireCapsule(Vector3 center, float radius, float height, Quaternion rotation = default)
    {
        // Must come before the products below: an all-zero quaternion would make them zero as
        // well, and Frame would take that for no rotation and lose the quarter turns.
        rotation = OrIdentity(rotation);
        // The height includes both caps: with height 2 and radius 0.5 the straight part is 1 long
        // and the cap centres lie 0.5 from the middle.
        DrawWireCylinder(center, radius, height - 2 * radius, rotation);
        var toCap = Vector3.Transform(Vector3.UnitY, rotation) * (height / 2 - radius);
        var across = rotation * Rotation.AngleAxis(90, Vector3.UnitY);
        // A half arc runs from z over x to -z, so a quarter turn about z lifts its middle to y or
        // drops it to -y. The second half arc of each cap, from across, stands at right angles to
        // the first.
        var (upward, downward) = (Rotation.AngleAxis(90, Vector3.UnitZ), Rotation.AngleAxis(-90, Vector3.UnitZ));
        DrawWireArc(Frame(center + toCap, rotation * upward), radius, 180, 20);
        DrawWireArc(Frame(center + toCap, across * upward), radius, 180, 20);
        DrawWireArc(Frame(center - toCap, across * downward), radius, 180, 20);
        DrawWireArc(Frame(center - toCap, rotation * downward), radius, 180, 20);
    }

    public static void DrawCross(Vector3 position, float size)
    {
        foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
            Gizmos.DrawLine(position - axis * (size / 2), position + axis * (size / 2));
    }

    /// <summary>
    /// The mesh's points lie 1 from its centre, so size is the distance to a point, and the whole
    /// is twice that across.
    /// </summary>
    public static void DrawWireOctahedron(Vector3 position, float size) =>
        Gizmos.DrawWireMesh(OctahedronMesh(), position, Quaternion.Identity, new Vector3(size));

    public static void DrawOctahedron(Vector3 position, float size) =>
        Gizmos.DrawMesh(OctahedronMesh(), position, Quaternion.Identity, new Vector3(size));

    /// <summary>An arrow between two points, with a head of two lines.</summary>
    public static void DrawArrow(Vector3 from, Vector3 to, float arrowHeadLength = 0.25f, float arrowHeadAngle = 20)
    {
        var (right, left) = ArrowHead(to - from, arrowHeadLength, arrowHeadAngle);
        Gizmos.DrawLine(from, to);
        Gizmos.DrawRay(to, right);
        Gizmos.DrawRay(to, left);
    }

    /// <summary>An arrow along a vector, with a four-sided head. Name an argument to tell it from the arrow between two points.</summary>
    /// <param name="headSize">A share of the arrow's length, or metres with <paramref name="absHeadSize"/>.</param>
    public static void DrawArrow(Vector3 origin, Vector3 dirMagnitude, float headSize = 0.1f, bool absHeadSize = false)
    {
        // An arrow 5 long with the default 0.1 gets a head of 0.5, which is both its length and
        // its reach to each side.
        if (!absHeadSize) headSize *= dirMagnitude.Length();
        var tip = origin + dirMagnitude;
        var (a, b) = GetComponentsFromNormal(dirMagnitude);
        var neck = tip - Maths.Normalize(dirMagnitude) * headSize;
        Gizmos.DrawLine(origin, tip);
        foreach (var side in (ReadOnlySpan<Vector3>)[a, b, -a, -b]) Gizmos.DrawLine(tip, neck + side * headSize);
        Gizmos.DrawLine(neck + a * headSize, neck - a * headSize);
        Gizmos.DrawLine(neck + b * headSize, neck - b * headSize);
    }

    /// <summary>
    /// The vector's length is half a side, so a length of 1 gives a square 2 wide.
    /// </summary>
    public static void DrawSquare(Vector3 origin, Vector3 normalSize, bool crossed = false) =>
        DrawRectangle(origin, normalSize, normalSize.Length(), normalSize.Length(), crossed);

    /// <summary>Width and height are measured from the middle.</summary>
    public static void DrawRectangle(Vector3 origin, Vector3 normal, float width, float height, bool crossed = false)
    {
        var (a, b) = GetComponentsFromNormal(normal);
        var (across, up) = (a * width, b * height);
        var (c1, c2, c3, c4) = (origin + up + across, origin + up - across, origin - up - across, origin - up + across);
        Lines(c1, c2, c3, c4, c1);
        if (!crossed) return;
        Gizmos.DrawLine(c3, c1);
        Gizmos.DrawLine(c4, c2);
    }

    /// <summary>A circle across a vector, whose length is the radius.</summary>
    public static void Circle(Vector3 origin, Vector3 normalRadius, int segments = 32)
    {
        var (a, b) = GetComponentsFromNormal(normalRadius);
        Gizmos.DrawEllipse(origin, a * normalRadius.Length(), b * normalRadius.Length(), segments);
    }

    /// <summary>
    /// Stands along the y axis. Its angles are not held to whole degrees, so the ring closes for
    /// counts that do not divide 360 too.
    /// </summary>
    public static void WireCylinder(Vector3 origin, float radius, float height, int segments = 16)
    {
        var (top, bottom) = (origin + Vector3.UnitY * (height / 2), origin - Vector3.UnitY * (height / 2));
        for (var i = 0; i < segments; i++)
        {
            var (here, next) = (Rim(i), Rim(i + 1));
            Gizmos.DrawLine(top + here, top + next);
            Gizmos.DrawLine(bottom + here, bottom + next);
            Gizmos.DrawLine(top + here, bottom + here);
        }

        Vector3 Rim(int i)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / segments);
            return new Vector3(-cosine, 0, sine) * radius;
        }
    }

    /// <summary>A filled convex polygon that shows from both sides.</summary>
    public static void Polygon(Vector3[] points)
    {
        DrawFan([.. points]);
        DrawFan([.. Enumerable.Reverse(points)]);
    }

    /// <summary>Two unit vectors at right angles to a normal and to each other.</summary>
    public static (Vector3 A, Vector3 B) GetComponentsFromNormal(Vector3 normal)
    {
        // Level, since it stands at right angles to y, which leaves b the upward one: a normal of
        // z gives -x and y. A vertical normal makes the cross product zero and takes the fixed
        // pair instead.
        var a = Maths.Normalize(Vector3.Cross(normal, Vector3.UnitY));
        return a == Vector3.Zero ? (-Vector3.UnitX, Vector3.UnitZ) : (a, Maths.Normalize(Vector3.Cross(a, normal)));
    }

    public static Mesh OctahedronMesh() => _octahedronMesh;

    /// <summary>The two lines of an arrow's head, from its tip.</summary>
    internal static (Vector3 Right, Vector3 Left) ArrowHead(Vector3 direction, float length, float angle)
    {
        // Barbs are yawed from straight ahead, so an angle of 20 gives 200 and 160 degrees, both
        // pointing back from the tip.
        var look = Rotation.LookRotation(direction);
        return (Barb(180 + angle), Barb(180 - angle));

        Vector3 Barb(float yaw) => Vector3.Transform(Vector3.UnitZ * length, look * Rotation.Euler(0, yaw, 0));
    }

    /// <summary>
    /// An optional parameter needs a constant as its default, so a rotation left out arrives as a
    /// zero quaternion, which is no valid rotation.
    /// </summary>
    private static Quaternion OrIdentity(Quaternion rotation) => rotation == default ? Quaternion.Identity : rotation;

    private static Matrix4x4 Frame(Vector3 position, Quaternion rotation) => Gizmos.Place(position, OrIdentity(rotation), Vector3.One);

    private static void DrawFan(Vector3[] points)
    {
        var indices = new List<int>();
        // Four points give the triangles 0 1 2 and 0 2 3; fewer than three give none.
        for (var i = 2; i < points.Length; i++) indices.AddRange(0, i - 1, i);
        var mesh = new Mesh { Vertices = points, Indices = [.. indices], Normals = [.. points.Select(_ => Vector3.UnitY)] };
        Gizmos.DrawMesh(mesh, Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    private static Mesh BuildOctahedron()
    {
        Vector3[] equator = [Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ];
        var (vertices, normals, indices) = (new List<Vector3>(), new List<Vector3>(), new List<int>());
        foreach (var pole in (Vector3[])[Vector3.UnitY, -Vector3.UnitY])
        {
            for (var i = 0; i < equator.Length; i++)
            {
                // Each face gets three vertices of its own, 24 in all, because corners shared
                // between faces could not carry a separate normal for each.
                var (a, b, first) = (equator[i], equator[(i + 1) % equator.Length], vertices.Count);
                vertices.AddRange(pole, a, b);
                normals.AddRange(Enumerable.Repeat(pole + a + b, 3));
                // The equator runs the same way for both poles, so one half must swap two corners
                // for all faces to wind outwards.
                if (pole.Y > 0) indices.AddRange(first, first + 2, first + 1);
                else indices.AddRange(first, first + 1, first + 2);
            }
        }
        return new Mesh { Name = "Octahedron", Vertices = [.. vertices], Indices = [.. indices], Normals = [.. normals] };
    }
}
