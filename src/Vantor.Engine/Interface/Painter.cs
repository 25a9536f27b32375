using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The 2D drawing context of graphics. It keeps its brushes, snaps straight edges to whole pixels
/// and mixes in the colour and opacity of whatever is being drawn.
/// </summary>
public sealed class Painter : IDisposable
{
    private readonly SKPaint _fill = new() { IsAntialias = true };
    private readonly SKPaint _stroke = new() { IsAntialias = true, IsStroke = true };
    private readonly SKPaint _image = new() { IsAntialias = true };
    private readonly SKPaint _shadow = new() { IsAntialias = true };
    private readonly SKPaint _ink = MakeInk();
    private readonly SKPaint _eraser = new() { IsAntialias = true, BlendMode = SKBlendMode.Clear };
    private readonly SKRoundRect _rounded = new();
    private readonly SKRoundRect _inner = new();
    private float _shadowBlur = -1;
    private Matrix3x2 _place;
    private bool _isVertical;
    private float _opacity;

    /// <summary>Skia's own canvas, for what the painter has no words for.</summary>
    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>Pixels in a unit.</summary>
    public float Scale { get; private set; } = 1;

    public void Fill(Rect area, Color color, float radius = 0)
    {
        _fill.Color = Mix(color);
        if (_fill.Color.Alpha == 0) return;
        if (area.Width == area.Height && radius >= area.Width / 2)
        {
            // Whole pixels would make an egg of a small dot.
            Canvas.DrawCircle(area.Center.X, area.Center.Y, area.Width / 2, _fill);
            return;
        }
        var edges = Snap(area);
        if (radius <= 0) Canvas.DrawRect(edges, _fill);
        else Canvas.DrawRoundRect(edges, radius, radius, _fill);
    }

    /// <summary>A line along the inside of the edges.</summary>
    public void Frame(Rect area, Color color, float thickness, float radius = 0)
    {
        _fill.Color = Mix(color);
        if (_fill.Color.Alpha == 0) return;
        var edges = Snap(area);
        var line = MathF.Max(MathF.Round(thickness * Scale), 1) / Scale;
        _rounded.SetRect(edges, radius, radius);
        edges.Inflate(-line, -line);
        _inner.SetRect(edges, MathF.Max(radius - line, 0), MathF.Max(radius - line, 0));
        Canvas.DrawRoundRectDifference(_rounded, _inner, _fill);
    }

    public void Circle(Vector2 center, float radius, Color color)
    {
        _fill.Color = Mix(color);
        Canvas.DrawCircle(center.X, center.Y, radius, _fill);
    }

    public void Line(Vector2 from, Vector2 to, Color color, float thickness, bool roundEnds = false)
    {
        if (!roundEnds)
        {
            SetStroke(color, thickness, false);
            Canvas.DrawLine(from.X, from.Y, to.X, to.Y, _stroke);
            return;
        }
        // A line with round ends is a round panel that lies askew. As a stroke it would be drawn beside the screen first,
        // anew for every size, and everything would wait for it.
        _fill.Color = Mix(color);
        var along = to - from;
        Canvas.Save();
        Canvas.Translate(from.X, from.Y);
        Canvas.RotateRadians(MathF.Atan2(along.Y, along.X));
        var round = thickness / 2;
        Canvas.DrawRoundRect(-round, -round, along.Length() + thickness, thickness, round, round, _fill);
        Canvas.Restore();
    }

    /// <summary>Part of a circle's line, in degrees clockwise from the top.</summary>
    public void Arc(Vector2 center, float radius, float from, float sweep, Color color, float thickness)
    {
        SetStroke(color, thickness, false);
        var box = new SKRect(center.X - radius, center.Y - radius, center.X + radius, center.Y + radius);
        Canvas.DrawArc(box, from - 90, sweep, false, _stroke);
    }

    public void Path(SKPath path, Color color, float thickness = 0, bool roundEnds = true)
    {
        if (thickness > 0) SetStroke(color, thickness, roundEnds);
        else _fill.Color = Mix(color);
        Canvas.DrawPath(path, thickness > 0 ? _stroke : _fill);
    }

    public void Image(SKImage image, SKRect part, Rect area, Color color)
    {
        SetImage(color);
        Canvas.DrawImage(image, part, Snap(area), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), _image);
    }

    /// <summary>A soft shadow that falls down from a panel.</summary>
    public void Shadow(Rect area, float radius, float blur, float drop, Color color)
    {
        if (_shadowBlur != blur)
        {
            _shadow.MaskFilter?.Dispose();
            _shadow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
            _shadowBlur = blur;
        }
        _shadow.Color = Mix(color);
        Canvas.DrawRoundRect(area.X, area.Y + drop, area.Width, area.Height, radius, radius, _shadow);
    }

    /// <summary>Fills with a brush that the caller keeps, under the opacity of the moment.</summary>
    public void Fill(Rect area, SKPaint brush, float radius = 0)
    {
        brush.Color = Mix(Color.White);
        var edges = Snap(area);
        if (radius <= 0) Canvas.DrawRect(edges, brush);
        else Canvas.DrawRoundRect(edges, radius, radius, brush);
    }

    /// <summary>Keeps what is drawn next within a panel's outline, until the canvas is restored.</summary>
    public void ClipRounded(Rect area, float radius)
    {
        _rounded.SetRect(Snap(area), radius, radius);
        Canvas.ClipRoundRect(_rounded, SKClipOperation.Intersect, true);
    }

    /// <summary>Clears part of a disc, in degrees clockwise from the top.</summary>
    public void EraseSector(Vector2 center, float radius, float from, float sweep)
    {
        var box = new SKRect(center.X - radius, center.Y - radius, center.X + radius, center.Y + radius);
        Canvas.DrawArc(box, from - 90, sweep, true, _eraser);
    }

    /// <summary>The area with its edges on whole pixels, as far as it stands upright. However thin, it keeps one.</summary>
    public SKRect Snap(Rect area)
    {
        if (!_isVertical) return new SKRect(area.X, area.Y, area.Right, area.Top);
        var (left, top) = (SnapX(area.X), SnapY(area.Y));
        return new SKRect(
            left, top,
            area.Width > 0 ? MathF.Max(SnapX(area.Right), left + 1 / _place.M11) : area.Right,
            area.Height > 0 ? MathF.Max(SnapY(area.Top), top + 1 / _place.M22) : area.Top);
    }

    public void Dispose()
    {
        _fill.Dispose();
        _stroke.Dispose();
        _image.Dispose();
        _shadow.Dispose();
        _eraser.Dispose();
        _ink.Dispose();
        _rounded.Dispose();
        _inner.Dispose();
    }

    /// <summary>
    /// Shader warm-up: draws, all but invisibly, one of each kind that appears only in the middle of a game: the driver takes
    /// its time when it first meets a kind.
    /// </summary>
    internal void WarmUp(SKCanvas canvas)
    {
        Begin(canvas);
        Place(Matrix3x2.Identity, SKMatrix.Identity, 1, 0.01f);
        var (from, to) = (new Vector2(2, 2), new Vector2(9, 7));
        Line(from, to, Color.White, 3, roundEnds: true);
        Line(from, to, Color.White, 3);
        Arc(to, 6, 20, 200, Color.White, 2);
        Circle(to, 4, Color.White);
        Frame(new Rect(from, to), Color.White, 1, 2);

        // Plates in the world: a ring that runs out, by less and by more than half, and a score.
        Place(Matrix3x2.Identity, SKMatrix.Identity with { Persp0 = 0.001f }, 1, 0.01f);
        foreach (var sweep in (ReadOnlySpan<float>)[70, 250])
        {
            canvas.SaveLayer(new SKRect(0, 0, 32, 32), null);
            Circle(new(16), 14, Color.White);
            EraseSector(new(16), 64, 10, sweep);
            canvas.Restore();
        }
        DrawText(Typeface.Of(FontWeight.Bold).At(36).Get('0').Blob, 2, 30, Color.White);
        // The bar of a person or a disk.
        Fill(new Rect(from, to), Color.White, 2);
        // A small drawing.
        using var sign = SKPath.ParseSvgPathData("M2 6L5 9L11 3");
        Path(sign, Color.White, 2);
    }

    internal void Begin(SKCanvas canvas) => Canvas = canvas;

    internal void Place(in Matrix3x2 place, in SKMatrix projection, float scale, float opacity)
    {
        _place = place;
        _isVertical = place.M12 == 0 && place.M21 == 0 && place.M11 > 0 && place.M22 > 0;
        _opacity = opacity;
        Scale = scale;
        var own = new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1);
        Canvas.SetMatrix(projection.IsIdentity ? own : projection.PreConcat(own));
    }

    internal void DrawText(SKTextBlob text, float x, float y, Color color)
    {
        _ink.Color = Mix(color);
        Canvas.DrawText(text, x, y, _ink);
    }

    internal static SKColor ToSkia(Color color) => new(
        Color.Byte(color.R), Color.Byte(color.G), Color.Byte(color.B), Color.Byte(color.A));

    /// <summary>
    /// Skia thickens white letters and thins dark ones by the brush's colour. Behind a shader it can't see the colour,
    /// so that every text keeps its weight; one that only has opacity lets the brush's colour through.
    /// </summary>
    private static SKPaint MakeInk()
    {
        using var dot = new SKBitmap(new SKImageInfo(1, 1, SKColorType.Alpha8));
        dot.Erase(SKColors.White);
        return new SKPaint { IsAntialias = true, Shader = SKShader.CreateBitmap(dot, SKShaderTileMode.Repeat, SKShaderTileMode.Repeat) };
    }

    // Halves always go up: rounded to the even pixel, both edges of a thin line could land on the same one.
    private float SnapX(float x) => (MathF.Floor(x * _place.M11 + _place.M31 + 0.5f) - _place.M31) / _place.M11;

    private float SnapY(float y) => (MathF.Floor(y * _place.M22 + _place.M32 + 0.5f) - _place.M32) / _place.M22;

    private void SetStroke(Color color, float thickness, bool roundEnds)
    {
        _stroke.Color = Mix(color);
        _stroke.StrokeWidth = thickness;
        _stroke.StrokeCap = roundEnds ? SKStrokeCap.Round : SKStrokeCap.Butt;
        _stroke.StrokeJoin = roundEnds ? SKStrokeJoin.Round : SKStrokeJoin.Miter;
    }

    private void SetImage(Color color)
    {
        var mixed = Mix(color);
        if (_image.Color == mixed) return;
        _image.Color = mixed;
        _image.ColorFilter?.Dispose();
        _image.ColorFilter = mixed.WithAlpha(255) == SKColors.White
            ? null
            : SKColorFilter.CreateBlendMode(mixed.WithAlpha(255), SKBlendMode.Modulate);
    }

    private SKColor Mix(Color color) => ToSkia(color with { A = color.A * _opacity });
}
