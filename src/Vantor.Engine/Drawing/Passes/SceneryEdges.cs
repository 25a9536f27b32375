using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>The edges of lit triangles that can show steps: silhouettes, open borders and creases between two colours.</summary>
internal sealed class SceneryEdges
{
    /// <summary>Colours that differ by less, of 65535, meet without visible steps.</summary>
    private const int LeastContrast = 1800;

    /// <summary>The sine of the angle below which two faces count as one surface.</summary>
    private const float LeastBend = 0.04f;

    /// <summary>An edge is left out from so many times its length away.</summary>
    private const float Sight = 130;

    /// <summary>Shares of the way to the eye: what lies beside a crease may be a little nearer than it, the ground before a foot much nearer.</summary>
    private const float CreaseLift = 0.003f, FootLift = 0.08f;

    private readonly (Bounds Bounds, Edge[] Edges)[] _cells;

    /// <param name="parts">Each with three numbers of light for a vertex. Triangles with grid lines are left out.</param>
    public SceneryEdges(params ReadOnlySpan<(MeshBuilder Mesh, ushort[] Light)> parts)
    {
        var edges = new List<Edge>();
        foreach (var (mesh, light) in parts) Add(mesh, light, edges);
        _cells = [.. edges.GroupBy(static edge => SceneryMesh.CellOf(edge.Middle)).Select(cell => (BoundsOf(cell), cell.ToArray()))];
    }

    /// <summary>Two for each side of an edge, in the order in which they run round its face.</summary>
    public List<End> Ends { get; } = [];

    /// <summary>Adds the places among <see cref="Ends"/> of those that show from a view.</summary>
    public void FindSeen(in CameraView view, List<int> ends)
    {
        var eye = new Vector4(view.Eye, 1);
        foreach (var (bounds, edges) in _cells)
        {
            if (!view.Sees(bounds)) continue;
            foreach (ref readonly var edge in edges.AsSpan())
            {
                var (face, other) = (Vector4.Dot(edge.Face, eye), Vector4.Dot(edge.OtherFace, eye));
                if (MathF.Max(face, other) <= 0 || MathF.Min(face, other) > 0 && !edge.IsCrease) continue;
                if (Vector3.Distance(edge.Middle, view.Eye) > edge.Length * Sight || !view.Sees(edge.Middle, edge.Length / 2)) continue;
                // A crease goes to the face that looks narrower, which might otherwise fall between the pixels.
                var first = face > 0 && (other <= 0 || face < other) ? edge.First : edge.First + 2;
                ends.Add(first);
                ends.Add(first + 1);
            }
        }
    }

    private void Add(MeshBuilder mesh, ushort[] light, List<Edge> edges)
    {
        // Faces that meet at an angle have vertices of their own, so they are matched by place.
        var (places, welded) = (new Dictionary<Vector3, int>(), new int[mesh.VertexCount]);
        for (var i = 0; i < welded.Length; i++) welded[i] = places.TryAdd(Place(i), i) ? i : places[Place(i)];

        var open = new Dictionary<(int From, int To), Side>();
        for (var corner = 0; corner < mesh.Indices.Count; corner++)
        {
            var triangle = corner - corner % 3;
            var side = new Side(mesh.Indices[corner], mesh.Indices[triangle + (corner + 1) % 3], mesh.Indices[triangle + (corner + 2) % 3]);
            if (mesh.Vertices[side.From].Finish.Lines > 0) continue;
            if (open.Remove((welded[side.To], welded[side.From]), out var other)) AddShared(side, other);
            else open[(welded[side.From], welded[side.To])] = side;
        }
        foreach (var side in open.Values)
        {
            var isFoot = Vector3.Normalize(Vector3.Cross(Place(side.To) - Place(side.From), PlaneOf(side).AsVector3())).Y < -0.9f;
            Keep(side, otherFace: default, isCrease: false);
            AddEnds(side, isFoot ? FootLift : 0);
        }

        void AddShared(Side side, Side other)
        {
            var isCrease = Math.Max(Contrast(side.From, other.To), Contrast(side.To, other.From)) > LeastContrast;
            var bend = Vector3.Cross(Vector3.Normalize(PlaneOf(side).AsVector3()), Vector3.Normalize(PlaneOf(other).AsVector3()));
            var isConvex = Vector3.Dot(bend, Vector3.Normalize(Place(side.To) - Place(side.From))) > LeastBend;
            if (!isCrease && !isConvex) return;
            Keep(side, PlaneOf(other), isCrease);
            AddEnds(side, isCrease ? CreaseLift : 0);
            AddEnds(other, isCrease ? CreaseLift : 0);
        }

        void Keep(Side side, Vector4 otherFace, bool isCrease)
        {
            var middle = (Place(side.From) + Place(side.To)) / 2;
            edges.Add(new Edge(PlaneOf(side), otherFace, middle, Vector3.Distance(Place(side.From), Place(side.To)), Ends.Count, isCrease));
        }

        void AddEnds(Side side, float lift)
        {
            Ends.Add(new End(Place(side.From), Place(side.To), light.AsSpan(side.From * 3, 3), lift));
            Ends.Add(new End(Place(side.To), Place(side.From), light.AsSpan(side.To * 3, 3), lift));
        }

        Vector3 Place(int vertex) => mesh.Vertices[vertex].Position;

        Vector4 PlaneOf(Side side)
        {
            var normal = Vector3.Cross(Place(side.To) - Place(side.From), Place(side.Opposite) - Place(side.From));
            return new Vector4(normal, -Vector3.Dot(normal, Place(side.From)));
        }

        int Contrast(int a, int b) =>
            Math.Max(Math.Abs(light[a * 3] - light[b * 3]), Math.Max(Math.Abs(light[a * 3 + 1] - light[b * 3 + 1]), Math.Abs(light[a * 3 + 2] - light[b * 3 + 2])));
    }

    private Bounds BoundsOf(IEnumerable<Edge> edges)
    {
        var bounds = new Bounds(edges.First().Middle, Vector3.Zero);
        foreach (var edge in edges) bounds = bounds.Encapsulate(Ends[edge.First].Position).Encapsulate(Ends[edge.First + 1].Position);
        return bounds;
    }

    /// <summary>Of a triangle, by its vertices.</summary>
    private readonly record struct Side(int From, int To, int Opposite);

    /// <param name="Face">The plane of a triangle; its normal grows with the area.</param>
    /// <param name="OtherFace">The same, or zero at an open border.</param>
    private readonly record struct Edge(Vector4 Face, Vector4 OtherFace, Vector3 Middle, float Length, int First, bool IsCrease);

    [StructLayout(LayoutKind.Sequential)]
    public readonly struct End(Vector3 position, Vector3 otherEnd, ReadOnlySpan<ushort> light, float lift)
    {
        public readonly Vector3 Position = position;
        private readonly Vector3 _otherEnd = otherEnd;
        private readonly ushort _red = light[0], _green = light[1], _blue = light[2];
        private readonly ushort _lift = (ushort)(lift * ushort.MaxValue);
    }
}
