using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>A vertex of a blit: its position on the screen from -1 to 1, and its texture coordinates.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct BlitVertex(Vector2 Position, Vector2 Texture);

/// <summary>Draws render targets onto the screen, reprojected or antialiased.</summary>
internal sealed class BlitPass(GL gl)
{
    private readonly ShaderVariants _blitShader = new(gl, "blit");
    private readonly ShaderVariants _smoothingShader = new(gl, "smoothing");
    private readonly QuadStream<BlitVertex> _quads = new(gl, new VertexElement(2), new VertexElement(2));
    private readonly uint _noVertices = gl.GenVertexArray();

    /// <summary>Brings a frame onto the window with post-process antialiasing.</summary>
    public void Smooth(RenderTarget frame)
    {
        frame.Resolve();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        var program = _smoothingShader.Plain;
        program.Use();
        Bind(frame);
        program.Set("pixel", new Vector2(1f / frame.Width, 1f / frame.Height));
        gl.BindVertexArray(_noVertices);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Blends a texture over what is there, by the corners of a grid of cells.</summary>
    public void Lay(RenderTarget source, ReadOnlySpan<BlitVertex> corners, float opacity)
    {
        var (columns, rows) = ReprojectionGrid.Cells;
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var here = row * (columns + 1) + column;
                _quads.Add(corners[here], corners[here + 1], corners[here + columns + 2], corners[here + columns + 1]);
            }
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        var program = _blitShader.Plain;
        program.Use();
        Bind(source);
        program.Set("shown", opacity);
        _quads.Draw();
    }

    private void Bind(RenderTarget source)
    {
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, source.Texture);
        // A sampler that Skia left bound would overrule the texture's own settings.
        gl.BindSampler(0, 0);
    }
}
