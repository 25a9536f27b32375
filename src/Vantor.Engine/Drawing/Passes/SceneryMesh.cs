using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Lit triangles sorted into cells of 16 metres, which are frustum-culled.</summary>
internal sealed class SceneryMesh : IDisposable
{
    private const float CellSize = 16;

    private readonly GpuMesh<Vertex> _mesh;
    private readonly List<Cell> _cells = [];

    private SceneryMesh(GL gl, MeshBuilder source, ushort[] light, List<int> triangles)
    {
        _mesh = new GpuMesh<Vertex>(gl, new VertexElement(3), new VertexElement(2), new VertexElement(4, VertexAttribPointerType.UnsignedShort, true));
        var vertices = new List<Vertex>(source.VertexCount);
        var indices = new List<int>(source.Indices.Count);
        foreach (var cell in SortIntoCells(source, triangles))
        {
            var (first, bounds) = (indices.Count, new Bounds(source.Vertices[source.Indices[cell[0]]].Position, Vector3.Zero));
            var places = new Dictionary<int, int>();
            foreach (var triangle in cell)
                for (var corner = triangle; corner < triangle + 3; corner++)
                {
                    var index = source.Indices[corner];
                    if (!places.TryGetValue(index, out var place))
                    {
                        places[index] = place = vertices.Count;
                        vertices.Add(new Vertex(source.Vertices[index], light.AsSpan(index * 3, 3)));
                        bounds = bounds.Encapsulate(source.Vertices[index].Position);
                    }
                    indices.Add(place);
                }
            _cells.Add(new Cell(first, indices.Count - first, bounds));
        }
        _mesh.Send(CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(indices));
    }

    /// <param name="isLined">Takes only the triangles with grid lines on them, or only those without.</param>
    public static SceneryMesh? Make(GL gl, MeshBuilder source, ushort[] light, bool? isLined = null)
    {
        var triangles = new List<int>(source.Indices.Count / 3);
        for (var triangle = 0; triangle < source.Indices.Count; triangle += 3)
            if (isLined is null || source.Vertices[source.Indices[triangle]].Finish.Lines > 0 == isLined) triangles.Add(triangle);
        return triangles.Count == 0 ? null : new SceneryMesh(gl, source, light, triangles);
    }

    public static (int X, int Z) CellOf(Vector3 place) => ((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Z / CellSize));

    public void DrawAll() => _mesh.Draw();

    public void DrawSeen(in CameraView view)
    {
        var (first, count) = (0, 0);
        foreach (var cell in _cells)
        {
            if (!view.Sees(cell.Bounds)) continue;
            if (first + count != cell.First)
            {
                if (count > 0) _mesh.DrawRange(first, count);
                (first, count) = (cell.First, 0);
            }
            count += cell.Count;
        }
        if (count > 0) _mesh.DrawRange(first, count);
    }

    public void Dispose() => _mesh.Dispose();

    private static IEnumerable<List<int>> SortIntoCells(MeshBuilder source, List<int> triangles)
    {
        var cells = new SortedDictionary<(int X, int Z), List<int>>();
        foreach (var triangle in triangles)
        {
            var key = CellOf((Corner(0) + Corner(1) + Corner(2)) / 3);
            if (!cells.TryGetValue(key, out var cell)) cells[key] = cell = [];
            cell.Add(triangle);

            Vector3 Corner(int corner) => source.Vertices[source.Indices[triangle + corner]].Position;
        }
        return cells.Values;
    }

    private readonly record struct Cell(int First, int Count, Bounds Bounds);

    /// <summary>Colours have 16 bits: with 8, dark rooms show banding.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Vertex(in MeshVertex source, ReadOnlySpan<ushort> light)
    {
        private readonly Vector3 _position = source.Position;
        private readonly Vector2 _grid = source.Texture;
        private readonly ushort _red = light[0], _green = light[1], _blue = light[2];
        private readonly ushort _lines = (ushort)(Maths.Clamp01(source.Finish.Lines) * ushort.MaxValue);
    }
}
