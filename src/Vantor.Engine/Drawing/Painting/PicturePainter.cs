using System.Numerics;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Lays finished pictures over the screen, as they are or with smoothed edges.</summary>
sealed class PicturePainter(GL gl)
{
    readonly ShaderFamily _pictureShader = new(gl, "picture");
    readonly ShaderFamily _smoothingShader = new(gl, "smoothing");
    readonly uint _noVertices = gl.GenVertexArray();

    /// <summary>Brings a frame onto the window and smooths its edges on the way.</summary>
    public void Smooth(RenderTarget frame)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        var program = _smoothingShader.Plain;
        program.Use();
        Bind(frame);
        program.Set("pixel", new Vector2(1f / frame.Width, 1f / frame.Height));
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Lays a picture over what is there. Corners run from -1 to 1: lower left, lower right, upper left, upper right.</summary>
    public void Lay(RenderTarget picture, ReadOnlySpan<Vector4> corners, float opacity)
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        var program = _pictureShader.Plain;
        program.Use();
        Bind(picture);
        program.Set("corners", corners);
        program.Set("opacity", opacity);
        gl.DrawArrays(PrimitiveType.TriangleStrip, 0, 4);
    }

    void Bind(RenderTarget picture)
    {
        gl.BindVertexArray(_noVertices);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, picture.Texture);
        // A sampler that Skia left bound would overrule the texture's own settings.
        gl.BindSampler(0, 0);
    }
}
