/*
 * Turns the overlay's faces into quads and its lines into ribbons, and draws both with blending on
 * and depth test and culling off. Faces go first, so that lines lie over them. Colours are
 * multiplied by their alpha on the way.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws gizmos and debug lines over the world; nothing hides them.</summary>
internal sealed class GizmoPass(GL gl, RibbonPass ribbons)
{
    /// <summary>Negative: in pixels.</summary>
    private const float HalfWidth = -0.75f;

    private readonly ShaderVariants _shader = new(gl, "gizmo");
    private readonly QuadStream<Corner> _faces = new(gl, new VertexElement(3), new VertexElement(4));
    private readonly List<RibbonDraw> _segments = [];

    public void Draw(GizmoOverlay overlay)
    {
        if (!overlay.IsShown) return;
        gl.Enable(EnableCap.Blend);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        DrawFaces(overlay.Faces);
        _segments.Clear();
        for (var i = 0; i < overlay.Lines.Count; i++)
        {
            var line = overlay.Lines[i];
            var tint = Premultiplied(line.Color);
            _segments.Add(new RibbonDraw(line.From, line.To, HalfWidth, HalfWidth, tint, tint));
        }
        ribbons.Draw(_segments);
    }

    private void DrawFaces(IReadOnlyList<GizmoFace> faces)
    {
        // This does more than save work: a QuadStream with nothing added would draw its last faces
        // again.
        if (faces.Count == 0) return;
        for (var i = 0; i < faces.Count; i++)
        {
            var (a, b, c, color) = faces[i];
            // Faces have no depth to hide each other by: they are seen through, and so show the shape.
            var tint = Premultiplied(color.WithAlpha(color.A * 0.4f)).ToVector();
            // A triangle sent as a quad: with c given twice, the second half (a, c, c) has no
            // area.
            _faces.Add(new(a, tint), new(b, tint), new(c, tint), new(c, tint));
        }
        _shader.Plain.Use();
        _faces.Draw();
    }

    /// <summary>
    /// Half-transparent red (1, 0, 0, 0.5) becomes (0.5, 0, 0, 0.5).
    /// </summary>
    private static Color Premultiplied(Color color) => (color * color.A).WithAlpha(color.A);

    /// <summary>
    /// Must match the parts given to _faces: three floats, then four.
    /// </summary>
    private readonly record struct Corner(Vector3 Place, Vector4 Tint);
}
