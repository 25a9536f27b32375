using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>A frame buffer to draw into, and how many pixels it has.</summary>
internal readonly record struct FrameBuffer(uint Number, int Width, int Height);

/// <summary>An off-screen frame buffer, with or without MSAA, that can be read as a texture afterwards.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly GL _gl;
    private readonly uint _frame, _depth, _color, _texture;
    private readonly uint _resolved;
    private readonly int _wantedSamples;

    public RenderTarget(GL gl, int width, int height, int samples = 1)
    {
        (_gl, Width, Height, _wantedSamples) = (gl, width, height, samples);
        // Some software drivers and virtual machines have a single one.
        Samples = Math.Min(samples, gl.GetInteger(GLEnum.MaxSamples));
        _texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, _texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        SetTexture(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        SetTexture(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        SetTexture(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        SetTexture(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);

        _resolved = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _resolved);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, _texture, 0);
        _depth = MakeBuffer(InternalFormat.Depth24Stencil8);
        if (Samples > 1)
        {
            _frame = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
            _color = MakeBuffer(InternalFormat.Rgba8);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, _color);
        }
        else _frame = _resolved;
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer, _depth);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>As many as were asked for, or as the driver has.</summary>
    public int Samples { get; }

    public uint Texture => _texture;

    /// <summary>Where to draw.</summary>
    public FrameBuffer Buffer => new(_frame, Width, Height);

    /// <summary>Where the resolved image is.</summary>
    public FrameBuffer Resolved => new(_resolved, Width, Height);

    public bool Fits(int width, int height, int samples) => Width == width && Height == height && _wantedSamples == samples;

    /// <summary>Resolves the MSAA samples, so that the texture holds the image.</summary>
    public void Resolve()
    {
        if (Samples > 1) Copy(_frame, Resolved);
    }

    /// <summary>Blits the image into another frame buffer, stretched to fill it.</summary>
    public void CopyTo(FrameBuffer other)
    {
        // One blit can't both resolve and stretch, nor resolve into the window's format if that is another.
        Resolve();
        Copy(_resolved, other);
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_frame);
        if (_resolved != _frame) _gl.DeleteFramebuffer(_resolved);
        _gl.DeleteTexture(_texture);
        _gl.DeleteRenderbuffer(_depth);
        if (_color != 0) _gl.DeleteRenderbuffer(_color);
    }

    private void Copy(uint from, FrameBuffer to)
    {
        var filter = (to.Width, to.Height) == (Width, Height) ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear;
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to.Number);
        _gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, to.Width, to.Height, ClearBufferMask.ColorBufferBit, filter);
    }

    private uint MakeBuffer(InternalFormat format)
    {
        var buffer = _gl.GenRenderbuffer();
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        if (Samples > 1) _gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)Samples, format, (uint)Width, (uint)Height);
        else _gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, format, (uint)Width, (uint)Height);
        return buffer;
    }

    private void SetTexture(TextureParameterName name, GLEnum value) => _gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
}
