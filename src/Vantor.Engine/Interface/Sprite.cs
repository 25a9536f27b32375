using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A small image for the interface: drawn from lines, or taken from an image.</summary>
public abstract class Sprite : IAsset
{
    /// <summary>In units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Leaves nothing to be seen behind it.</summary>
    internal virtual bool IsOpaque => false;

    /// <summary>Counts the times its look changed, for those that are drawn while the game runs.</summary>
    internal virtual int Version => 0;

    /// <summary>Draws the image over an area, with its own colours laid under the given one.</summary>
    public abstract void Draw(Painter painter, Rect area, Color color);
}

/// <summary>An image of lines, dots and shapes, sharp at every size.</summary>
public sealed class LineDrawing(float size) : Sprite
{
    private readonly List<Part> _parts = [];

    /// <param name="Strokes">The path's lines, when they are straight and apart from each other.</param>
    private readonly record struct Part(SKPath Path, float Thickness, Color Color, (Vector2 From, Vector2 To)[]? Strokes = null);

    public override Vector2 Size => new(size);

    /// <summary>Adds lines with round ends, in the notation of SVG paths.</summary>
    public LineDrawing Lines(string path, float thickness = 2, Color? color = null)
    {
        var lines = SKPath.ParseSvgPathData(path);
        _parts.Add(new Part(lines, thickness, color ?? Color.White, FindStrokes(lines)));
        return this;
    }

    /// <summary>Adds a filled shape.</summary>
    public LineDrawing Shape(string path, Color? color = null)
    {
        _parts.Add(new Part(SKPath.ParseSvgPathData(path), 0, color ?? Color.White));
        return this;
    }

    public LineDrawing Dot(float x, float y, float radius, Color? color = null)
    {
        using var circle = new SKPathBuilder();
        circle.AddCircle(x, y, radius, SKPathDirection.Clockwise);
        _parts.Add(new Part(circle.Detach(), 0, color ?? Color.White));
        return this;
    }

    public LineDrawing Circle(float x, float y, float radius, float thickness = 2, Color? color = null)
    {
        Dot(x, y, radius, color);
        _parts[^1] = _parts[^1] with { Thickness = thickness };
        return this;
    }

    public override void Draw(Painter painter, Rect area, Color color)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(area.X, area.Y);
        canvas.Scale(area.Width / size, area.Height / size);
        foreach (var part in _parts)
            if (part.Strokes is null) painter.Path(part.Path, part.Color * color, part.Thickness);
            else
                foreach (var (from, to) in part.Strokes) painter.Line(from, to, part.Color * color, part.Thickness, roundEnds: true);
        canvas.Restore();
    }

    private static (Vector2, Vector2)[]? FindStrokes(SKPath path)
    {
        var strokes = new List<(Vector2, Vector2)>();
        var points = new SKPoint[4];
        using var way = path.CreateRawIterator();
        for (var (verb, isOpen) = (way.Next(points), false); verb != SKPathVerb.Done; verb = way.Next(points))
        {
            // A second line from the same start would lie over the end of the first.
            if (verb is not (SKPathVerb.Move or SKPathVerb.Line) || verb == SKPathVerb.Line && isOpen) return null;
            isOpen = verb == SKPathVerb.Line;
            if (isOpen) strokes.Add((new(points[0].X, points[0].Y), new(points[1].X, points[1].Y)));
        }
        return [.. strokes];
    }
}

/// <summary>An image of pixels; with borders set, its corners keep their size when it is stretched.</summary>
public sealed class ImageSprite : Sprite
{
    private readonly SKImage _image;
    private readonly SKRect _part;

    public ImageSprite(SKImage image, Rect? part = null, float pixelsPerUnit = 1)
    {
        _image = image;
        PixelsPerUnit = pixelsPerUnit;
        _part = part is { } area
            ? new SKRect(area.X, area.Y, area.Right, area.Top)
            : new SKRect(0, 0, image.Width, image.Height);
    }

    public float PixelsPerUnit { get; }

    /// <summary>Pixels along the edges that are not stretched.</summary>
    public Edges Borders { get; init; }

    public override Vector2 Size => new Vector2(_part.Width, _part.Height) / PixelsPerUnit;

    public static ImageSprite Load(Stream stream) =>
        new(SKImage.FromEncodedData(stream) ?? throw new InvalidDataException("The image can't be read."));

    public override void Draw(Painter painter, Rect area, Color color)
    {
        if (Borders == default)
        {
            painter.Image(_image, _part, area, color);
            return;
        }
        Span<float> x = [0, Borders.Left, _part.Width - Borders.Right, _part.Width];
        Span<float> y = [0, Borders.Top, _part.Height - Borders.Bottom, _part.Height];
        Span<float> toX = [0, Borders.Left / PixelsPerUnit, area.Width - Borders.Right / PixelsPerUnit, area.Width];
        Span<float> toY = [0, Borders.Top / PixelsPerUnit, area.Height - Borders.Bottom / PixelsPerUnit, area.Height];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var from = new SKRect(x[column], y[row], x[column + 1], y[row + 1]);
                from.Offset(_part.Left, _part.Top);
                var to = Rect.FromEdges(toX[column], toY[row], toX[column + 1], toY[row + 1]);
                if (from.Width > 0 && from.Height > 0 && to.Width > 0 && to.Height > 0)
                    painter.Image(_image, from, to with { X = to.X + area.X, Y = to.Y + area.Y }, color);
            }
    }
}
