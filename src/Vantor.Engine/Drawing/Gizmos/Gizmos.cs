using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Shapes that a component draws for developers in its gizmo hooks, under the current matrix and colour. Each hook begins
/// in world space and white. Without the developer tools nothing is drawn.
/// </summary>
public static class Gizmos
{
    private const int CircleSegments = 32;

    public static Matrix4x4 Matrix
    {
        get => Overlay?.Matrix ?? Matrix4x4.Identity;
        set => Overlay?.Matrix = value;
    }

    public static Color Color
    {
        get => Overlay?.Color ?? Color.White;
        set => Overlay?.Color = value;
    }

    private static GizmoOverlay? Overlay => Run.Current.Gizmos;

    /// <summary>The matrix that scales, then turns, then moves.</summary>
    public static Matrix4x4 Place(Vector3 position, Quaternion rotation, Vector3 scale) =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);

    public static void DrawLine(Vector3 from, Vector3 to) => Overlay?.AddLine(from, to);

    public static void DrawRay(Vector3 from, Vector3 direction) => DrawLine(from, from + direction);

    public static void DrawWireCube(Vector3 center, Vector3 size)
    {
        // Each bit of a corner's number is an axis; an edge joins corners that differ in one.
        for (var corner = 0; corner < 8; corner++)
            for (var axis = 1; axis < 8; axis <<= 1)
                if ((corner & axis) == 0) DrawLine(Corner(corner), Corner(corner | axis));

        Vector3 Corner(int bits) => center + size * (new Vector3(bits & 1, bits >> 1 & 1, bits >> 2) - new Vector3(0.5f));
    }

    public static void DrawWireSphere(Vector3 center, float radius)
    {
        DrawEllipse(center, Vector3.UnitX * radius, Vector3.UnitY * radius);
        DrawEllipse(center, Vector3.UnitY * radius, Vector3.UnitZ * radius);
        DrawEllipse(center, Vector3.UnitZ * radius, Vector3.UnitX * radius);
    }

    /// <summary>A closed line through the ends of two half axes.</summary>
    public static void DrawEllipse(Vector3 center, Vector3 first, Vector3 second, int segments = CircleSegments)
    {
        for (var i = 0; i < segments; i++) DrawLine(Point(i), Point(i + 1));

        Vector3 Point(int i)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / segments);
            return center + first * cosine + second * sine;
        }
    }

    public static void DrawMesh(Mesh mesh, Vector3 position, Quaternion rotation, Vector3 scale) =>
        DrawTriangles(mesh, Place(position, rotation, scale), isSolid: true);

    public static void DrawWireMesh(Mesh mesh, Vector3 position, Quaternion rotation, Vector3 scale) =>
        DrawTriangles(mesh, Place(position, rotation, scale), isSolid: false);

    private static void DrawTriangles(Mesh mesh, in Matrix4x4 place, bool isSolid)
    {
        if (Overlay is not { } overlay) return;
        for (var i = 0; i + 2 < mesh.Indices.Length; i += 3)
        {
            var a = Vector3.Transform(mesh.Vertices[mesh.Indices[i]], place);
            var b = Vector3.Transform(mesh.Vertices[mesh.Indices[i + 1]], place);
            var c = Vector3.Transform(mesh.Vertices[mesh.Indices[i + 2]], place);
            if (isSolid)
            {
                overlay.AddFace(a, b, c);
                continue;
            }
            overlay.AddLine(a, b);
            overlay.AddLine(b, c);
            overlay.AddLine(c, a);
        }
    }
}
