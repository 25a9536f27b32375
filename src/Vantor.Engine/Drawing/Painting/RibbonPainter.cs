/*
 * Turns line pieces into quads whose corners each carry both ends of their piece, so that the
 * final placing is left to the shader. Moving pieces go through one stream, filled and drawn in
 * the same call. Standing lines get a stream of their own from Keep, which the caller holds and
 * hands to Draw. Blend and depth state are the caller's to set.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws thin lines: light lines of places, beams, trails.</summary>
sealed class RibbonPainter(GL gl)
{
    readonly ShaderFamily _shader = new(gl, "ribbon");
    readonly QuadStream<Corner> _moving = NewStream(gl);

    public void Draw(List<RibbonDraw> pieces)
    {
        if (pieces.Count == 0) return;
        foreach (ref readonly var piece in CollectionsMarshal.AsSpan(pieces)) Add(_moving, piece);
        Draw(_moving);
    }

    /// <summary>Draws lines that were sent once and stay as they are.</summary>
    public void Draw(QuadStream<Corner> lines)
    {
        _shader.Plain.Use();
        lines.Draw();
    }

    public QuadStream<Corner> Keep(List<LightLine> lines)
    {
        var stream = NewStream(gl);
        // A line of n points gives n - 1 pieces, so one with fewer than two adds nothing.
        foreach (var line in lines)
            for (var i = 0; i + 1 < line.Points.Length; i++)
                Add(stream, new RibbonDraw(line.Points[i], line.Points[i + 1], line.HalfWidth, line.HalfWidth, line.Color, line.Color));
        return stream;
    }

    static void Add(QuadStream<Corner> stream, in RibbonDraw piece) =>
        stream.Add(new(piece, 0, -1), new(piece, 1, -1), new(piece, 1, 1), new(piece, 0, 1));

    /// <summary>
    /// The parts, 3 + 3 + 3 + 4 floats, must match the fields of Corner in size and order.
    /// </summary>
    static QuadStream<Corner> NewStream(GL gl) => new(gl, new VertexPart(3), new VertexPart(3), new VertexPart(3), new VertexPart(4));

    [StructLayout(LayoutKind.Sequential)]
    public readonly struct Corner(in RibbonDraw piece, float end, float side)
    {
        readonly Vector3 _from = piece.From;
        readonly Vector3 _to = piece.To;
        readonly Vector3 _corner = new(end, side, end > 0 ? piece.ToHalfWidth : piece.FromHalfWidth);
        readonly Vector4 _tint = (end > 0 ? piece.ToTint : piece.FromTint).ToVector();
    }
}
