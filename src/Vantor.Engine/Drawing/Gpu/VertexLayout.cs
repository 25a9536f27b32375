using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>One vertex attribute.</summary>
internal readonly record struct VertexElement(int Count, VertexAttribPointerType Type = VertexAttribPointerType.Float, bool IsShare = false)
{
    public int Size => Count * Type switch
    {
        VertexAttribPointerType.Byte or VertexAttribPointerType.UnsignedByte => 1,
        VertexAttribPointerType.UnsignedShort or VertexAttribPointerType.HalfFloat => 2,
        _ => 4,
    };
}

internal static unsafe class VertexLayout
{
    /// <summary>Tells the bound vertex array how its buffer is laid out: the parts follow each other without gaps.</summary>
    public static void Describe(GL gl, params ReadOnlySpan<VertexElement> parts)
    {
        var size = 0;
        foreach (var part in parts) size += part.Size;
        var (offset, place) = (0, 0u);
        foreach (var part in parts)
        {
            gl.VertexAttribPointer(place, part.Count, part.Type, part.IsShare, (uint)size, (void*)offset);
            gl.EnableVertexAttribArray(place++);
            offset += part.Size;
        }
    }
}
