/*
 * Copies the triangles and glyphs that a GuiContext holds after EndFrame to OpenGL and draws them
 * onto the default framebuffer. Draw sets the state, binds the atlas and then handles the command
 * lists in their order, so later ones cover earlier ones. One vertex buffer and one index buffer
 * serve all lists, so each list must be drawn before the next is uploaded.
 */
using ImGuiNET;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws the developer windows over the finished frame.</summary>
internal sealed unsafe class GuiPass
{
    private readonly GL _gl;
    private readonly ShaderVariants _shader;
    private readonly uint _array, _vertices, _indices, _texture;
    /// <summary>
    /// Compared by reference, which is enough because GuiContext makes a new atlas object whenever
    /// it adds fonts.
    /// </summary>
    private GuiContext.FontAtlas? _uploaded;

    public GuiPass(GL gl)
    {
        _gl = gl;
        _shader = new ShaderVariants(gl, "gui");
        (_array, _vertices, _indices, _texture) = (gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer(), gl.GenTexture());
        gl.BindVertexArray(_array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        VertexLayout.Describe(gl, new VertexElement(2), new VertexElement(2), new VertexElement(4, VertexAttribPointerType.UnsignedByte, IsShare: true));
        // The vertex array remembers this binding but not that of the vertex buffer, so
        // PrepareState binds only the latter again.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
    }

    public void Draw(GuiContext context)
    {
        var data = context.DrawData;
        PrepareState(data);
        BindAtlas(context.Atlas);
        for (var i = 0; i < data.CmdListsCount; i++) Draw(data.CmdListsRange[i], (int)data.DisplaySize.Y);
        // Left on, the last clip rectangle would also cut later clears and draws.
        _gl.Disable(EnableCap.ScissorTest);
    }

    private void Draw(ImDrawListPtr list, int screenHeight)
    {
        _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(list.VtxBuffer.Size * sizeof(ImDrawVert)), (void*)list.VtxBuffer.Data, BufferUsageARB.StreamDraw);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(list.IdxBuffer.Size * sizeof(ushort)), (void*)list.IdxBuffer.Data, BufferUsageARB.StreamDraw);
        for (var i = 0; i < list.CmdBuffer.Size; i++)
        {
            var command = list.CmdBuffer[i];
            var clip = command.ClipRect;
            if (clip.Z <= clip.X || clip.W <= clip.Y) continue;
            // Clip rectangles count from the top, scissor boxes from the bottom: on a screen 1080
            // high, a clip from Y 100 to 300 gives a box that starts at 780 and is 200 high.
            _gl.Scissor((int)clip.X, screenHeight - (int)clip.W, (uint)(clip.Z - clip.X), (uint)(clip.W - clip.Y));
            // Indices of 16 bits reach only 65536 vertices; the base vertex lets longer lists
            // work, as GuiContext promises with RendererHasVtxOffset.
            _gl.DrawElementsBaseVertex(
                PrimitiveType.Triangles, command.ElemCount, DrawElementsType.UnsignedShort, (void*)(command.IdxOffset * sizeof(ushort)), (int)command.VtxOffset);
        }
    }

    private void PrepareState(ImDrawDataPtr data)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.Viewport(0, 0, (uint)data.DisplaySize.X, (uint)data.DisplaySize.Y);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.StencilTest);
        _gl.Disable(EnableCap.CullFace);
        _gl.Enable(EnableCap.ScissorTest);
        _gl.Enable(EnableCap.Blend);
        _gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        // The source colour is added unscaled, so the shader has to put out colours already
        // multiplied by their alpha.
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.ColorMask(true, true, true, true);
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _shader.Plain.Use();
        _shader.Plain.Set("screenSize", data.DisplaySize);
    }

    private void BindAtlas(GuiContext.FontAtlas atlas)
    {
        _gl.ActiveTexture(TextureUnit.Texture0);
        _gl.BindTexture(TextureTarget.Texture2D, _texture);
        // A sampler object left on this unit would override the filters set below.
        _gl.BindSampler(0, 0);
        if (ReferenceEquals(_uploaded, atlas)) return;
        _uploaded = atlas;
        _gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        _gl.TexImage2D<byte>(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)atlas.Width, (uint)atlas.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, atlas.Pixels);
        // The default minifying filter needs mipmaps, and only level 0 is uploaded.
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
    }
}
