using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A vector sprite of lines, dots and shapes, sharp at every size.</summary>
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
