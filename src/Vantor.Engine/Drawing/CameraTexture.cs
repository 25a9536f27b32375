using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A texture that cameras render into, to be shown on pages like any other sprite. It is drawn once, unless it is
/// live or refreshed.
/// </summary>
public sealed class CameraTexture(int width, int height) : Sprite
{
    private bool _isDue = true;
    private long _lastFrame = -1;
    private int _version;

    public int Width { get; } = width;
    public int Height { get; } = height;
    public override Vector2 Size => new(Width, Height);

    /// <summary>Draw it in every frame.</summary>
    public bool IsLive { get; set; }

    /// <summary>What was drawn; none before the first time, and without a display.</summary>
    internal SKImage? Image
    {
        get;
        set
        {
            field = value;
            _version++;
        }
    }

    internal override int Version => _version;

    /// <summary>Its render target.</summary>
    internal RenderTarget? Uploaded { get; set; }

    /// <summary>Draws it once more with the next frame.</summary>
    public void Refresh() => _isDue = true;

    /// <summary>Whether it is to be drawn in this frame; true only once, however many cameras draw into it.</summary>
    internal bool TakeTurn(long frame)
    {
        if (_lastFrame == frame || !(_isDue || IsLive)) return false;
        (_lastFrame, _isDue) = (frame, false);
        return true;
    }

    public override void Draw(Painter painter, Rect area, Color color)
    {
        if (Image is { } image) painter.Image(image, new SKRect(0, 0, Width, Height), area, color);
    }
}
