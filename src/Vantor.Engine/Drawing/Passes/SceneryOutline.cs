using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Antialiases scenery by edge overdraw: the pixel beyond an edge takes on the colour of the face, the more the nearer it lies.</summary>
internal sealed class SceneryOutline : IDisposable
{
    private readonly SceneryEdges _edges;
    private readonly GpuMesh<SceneryEdges.End> _mesh;
    private readonly List<int> _seen;

    public SceneryOutline(GL gl, SceneryEdges edges)
    {
        (_edges, _seen) = (edges, new List<int>(edges.Ends.Count));
        _mesh = new GpuMesh<SceneryEdges.End>(gl, new VertexElement(3), new VertexElement(3), new VertexElement(4, VertexAttribPointerType.UnsignedShort, true));
        _mesh.Send(CollectionsMarshal.AsSpan(edges.Ends), []);
    }

    public void DrawAll() => _mesh.DrawLines([.. Enumerable.Range(0, _edges.Ends.Count)]);

    public void DrawSeen(in CameraView view)
    {
        _seen.Clear();
        _edges.FindSeen(view, _seen);
        if (_seen.Count > 0) _mesh.DrawLines(CollectionsMarshal.AsSpan(_seen));
    }

    public void Dispose() => _mesh.Dispose();
}
