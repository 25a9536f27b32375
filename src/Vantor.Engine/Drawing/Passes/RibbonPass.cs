/*
 * Turns line segments into quads of four corners and draws them with one shader. Moving segments
 * go through a shared stream that is filled on each call, while Keep builds a separate stream
 * once, which its caller holds and passes back to Draw. The caller sets blending, depth and
 * culling beforehand.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws thin lines: light lines of places, beams, trails.</summary>
internal sealed class RibbonPass(GL gl)
{
    private readonly ShaderVariants _shader = new(gl, "ribbon");
    private readonly QuadStream<Corner> _moving = NewStream(gl);

    public void Draw(List<RibbonDraw> segments)
    {
        if (segments.Count == 0) return;
        foreach (ref readonly var segment in CollectionsMarshal.AsSpan(segments)) Add(_moving, segment);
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
        // Each pair of neighbouring points makes one segment: four points give three, and a line
        // with fewer than two gives none.
        foreach (var line in lines)
            for (var i = 0; i + 1 < line.Points.Length; i++)
                Add(stream, new RibbonDraw(line.Points[i], line.Points[i + 1], line.HalfWidth, line.HalfWidth, line.Color, line.Color));
        return stream;
    }

    /// <summary>
    /// The corners run round the quad, along one side and back along the other; another order would
    /// cross its edges.
    /// </summary>
    private static void Add(QuadStream<Corner> stream, in RibbonDraw segment) =>
        stream.Add(new(segment, 0, -1), new(segment, 1, -1), new(segment, 1, 1), new(segment, 0, 1));

    /// <summary>
    /// The elements mirror the fields of Corner: 3, 3, 3 and 4 floats, 52 bytes a corner.
    /// </summary>
    private static QuadStream<Corner> NewStream(GL gl) => new(gl, new VertexElement(3), new VertexElement(3), new VertexElement(3), new VertexElement(4));

    [StructLayout(LayoutKind.Sequential)]
    public readonly struct Corner(in RibbonDraw segment, float end, float side)
    {
        private readonly Vector3 _from = segment.From;
        private readonly Vector3 _to = segment.To;
        /// <summary>
        /// Holds the end, 0 or 1, the side, -1 or 1, and the half width at that end, so a segment
        /// can taper.
        /// </summary>
        private readonly Vector3 _corner = new(end, side, end > 0 ? segment.ToHalfWidth : segment.FromHalfWidth);
        private readonly Vector4 _tint = (end > 0 ? segment.ToTint : segment.FromTint).ToVector();
    }
}
