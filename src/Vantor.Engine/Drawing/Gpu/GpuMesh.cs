/*
 * Holds one indexed mesh in a vertex array with its two buffers. Send fills them; the draw methods
 * then need only bind the array, which remembers attributes and index buffer. Constructing,
 * sending, drawing and disposing call OpenGL, so its context must be current. Until the first
 * Send, IndexCount is 0 and Version is -1, which differs from Send's default of 0.
 */
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>A vertex buffer and an index buffer on the GPU.</summary>
internal sealed unsafe class GpuMesh<TVertex>(GL gl, params VertexElement[] parts) : IDisposable where TVertex : unmanaged
{
    private readonly uint _array = gl.GenVertexArray();
    private readonly uint _vertices = gl.GenBuffer();
    private readonly uint _indices = gl.GenBuffer();
    private bool _isShort;

    public int IndexCount { get; private set; }

    /// <summary>Counts what was sent, to compare with the source.</summary>
    public int Version { get; private set; } = -1;

    public void Send(ReadOnlySpan<TVertex> vertices, ReadOnlySpan<int> indices, int version = 0)
    {
        Version = version;
        IndexCount = indices.Length;
        // 65535 vertices have 65534 as their highest index, which still fits 16 bits and halves
        // the index buffer.
        _isShort = vertices.Length <= ushort.MaxValue;
        // The array goes first, since it records the attribute pointers and the index buffer bound
        // after it.
        gl.BindVertexArray(_array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StaticDraw);
        VertexLayout.Describe(gl, parts);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        if (!_isShort)
        {
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
            return;
        }
        var narrow = new ushort[indices.Length];
        for (var i = 0; i < narrow.Length; i++) narrow[i] = (ushort)indices[i];
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, narrow, BufferUsageARB.StaticDraw);
    }

    public void Bind() => gl.BindVertexArray(_array);

    public void Draw() => DrawRange(0, IndexCount);

    public void DrawRange(int first, int count)
    {
        gl.BindVertexArray(_array);
        // OpenGL wants the start in bytes: a first of 6 is byte 12 with short indices and 24 with
        // full ones.
        gl.DrawElements(PrimitiveType.Triangles, (uint)count,
            _isShort ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt, (void*)(first * (_isShort ? 2 : 4)));
    }

    /// <summary>Draws a line for each pair of these indices, which take the place of its own.</summary>
    public void DrawLines(ReadOnlySpan<int> indices)
    {
        gl.BindVertexArray(_array);
        // Goes into _indices, bound through the array; Draw and DrawRange need a new Send before
        // they have their triangles again.
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StreamDraw);
        gl.DrawElements(PrimitiveType.Lines, (uint)indices.Length, DrawElementsType.UnsignedInt, null);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(_array);
        gl.DeleteBuffer(_vertices);
        gl.DeleteBuffer(_indices);
    }
}
