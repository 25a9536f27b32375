/*
 * Gathers quads on the CPU with Add and sends them on the next Draw, which empties the list but
 * keeps the count, so a Draw with nothing added repeats the last batch. Index values depend only
 * on a quad's position in the batch, so their buffer is written again only when a batch outgrows
 * it. Draw binds no shader; the caller does so first.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>A dynamic batch of quads: four vertices each, one draw call for all.</summary>
internal sealed unsafe class QuadStream<TVertex> : IDisposable where TVertex : unmanaged
{
    private readonly GL _gl;
    private readonly uint _array;
    private readonly uint _vertices;
    private readonly uint _indices;
    private readonly List<TVertex> _waiting = [];
    private int _quads, _indexedQuads;

    public QuadStream(GL gl, params ReadOnlySpan<VertexElement> parts)
    {
        _gl = gl;
        _array = gl.GenVertexArray();
        _vertices = gl.GenBuffer();
        _indices = gl.GenBuffer();
        // Bound first, as it records the layout and the index buffer.
        gl.BindVertexArray(_array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        VertexLayout.Describe(gl, parts);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
    }

    /// <summary>Adds a quad by its corners in order round the edge.</summary>
    public void Add(in TVertex a, in TVertex b, in TVertex c, in TVertex d)
    {
        _waiting.Add(a);
        _waiting.Add(b);
        _waiting.Add(c);
        _waiting.Add(d);
    }

    /// <summary>Draws all that was added since the last time; when nothing was, the same as then.</summary>
    public void Draw()
    {
        if (_waiting.Count == 0 && _quads == 0) return;
        _gl.BindVertexArray(_array);
        if (_waiting.Count > 0) Send();
        _gl.DrawElements(PrimitiveType.Triangles, (uint)_quads * 6, DrawElementsType.UnsignedInt, null);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_vertices);
        _gl.DeleteBuffer(_indices);
    }

    private void Send()
    {
        _quads = _waiting.Count / 4;
        // The vertex array doesn't keep this binding, so it is made anew for each upload.
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData<TVertex>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(_waiting), BufferUsageARB.StreamDraw);
        // Grows at least twofold: with room for 100 quads, a batch of 101 makes room for 200.
        if (_quads > _indexedQuads) SendIndices(Math.Max(_quads, _indexedQuads * 2));
        _waiting.Clear();
    }

    private void SendIndices(int quads)
    {
        _indexedQuads = quads;
        var indices = new int[quads * 6];
        for (var i = 0; i < quads; i++)
        {
            var corner = i * 4;
            // Two triangles share the diagonal from first to third corner: quad 1 gets 4, 5, 6 and
            // 4, 6, 7.
            ReadOnlySpan<int> quad = [corner, corner + 1, corner + 2, corner, corner + 2, corner + 3];
            quad.CopyTo(indices.AsSpan(i * 6));
        }
        // Reaches _indices through the vertex array that Draw has bound.
        _gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }
}
