/*
 * Copies a frame buffer's pixels into an image with the top row first, and encodes such an image
 * to PNG for AtomicFile to write.
 */
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Reads a frame buffer back from the GPU and saves it as a PNG file.</summary>
internal static class Screenshot
{
    /// <summary>
    /// The buffer must have a single sample per pixel, as ReadPixels refuses multisampled ones;
    /// RenderTarget.Resolved fits. It stays bound afterwards.
    /// </summary>
    public static SKImage Read(GL gl, FrameBuffer buffer)
    {
        var stride = buffer.Width * 4;
        var rows = new byte[stride * buffer.Height];
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer.Number);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
        gl.ReadPixels<byte>(0, 0, (uint)buffer.Width, (uint)buffer.Height, PixelFormat.Rgba, PixelType.UnsignedByte, rows);
        // OpenGL's first row is the lowest.
        var turned = new byte[rows.Length];
        // With a height of 3, rows 0, 1, 2 come from 2, 1, 0.
        for (var row = 0; row < buffer.Height; row++)
            rows.AsSpan((buffer.Height - 1 - row) * stride, stride).CopyTo(turned.AsSpan(row * stride));
        return SKImage.FromPixelCopy(new SKImageInfo(buffer.Width, buffer.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), turned);
    }

    public static void Save(SKImage screenshot, string path)
    {
        using var data = screenshot.Encode(SKEncodedImageFormat.Png, 100);
        AtomicFile.Write(Path.GetFullPath(path), data.Span);
    }
}
