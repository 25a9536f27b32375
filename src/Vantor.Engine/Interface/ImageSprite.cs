/*
 * Draws a rectangular part of a bitmap into an area, either in one piece or, once borders are set,
 * as up to nine pieces cut by matching source and target grids.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A bitmap; with borders set it is nine-sliced: its corners keep their size when it is stretched.</summary>
public sealed class ImageSprite : Sprite
{
    private readonly SKImage _image;
    private readonly SKRect _part;

    public ImageSprite(SKImage image, Rect? part = null, float pixelsPerUnit = 1)
    {
        _image = image;
        PixelsPerUnit = pixelsPerUnit;
        // Y runs down here, so the rectangle's Top is its far edge and becomes Skia's bottom.
        _part = part is { } area
            ? new SKRect(area.X, area.Y, area.Right, area.Top)
            : new SKRect(0, 0, image.Width, image.Height);
    }

    public float PixelsPerUnit { get; }

    /// <summary>Pixels along the edges that are not stretched.</summary>
    public Edges Borders { get; init; }

    public override Vector2 Size => new Vector2(_part.Width, _part.Height) / PixelsPerUnit;

    /// <summary>
    /// Skia answers null for data it can't decode, which becomes an exception here rather than a
    /// sprite without an image.
    /// </summary>
    public static ImageSprite Load(Stream stream) =>
        new(SKImage.FromEncodedData(stream) ?? throw new InvalidDataException("The image can't be read."));

    public override void Draw(Painter painter, Rect area, Color color)
    {
        if (Borders == default)
        {
            painter.Image(_image, _part, area, color);
            return;
        }
        // Source cuts are in pixels, target cuts in units: 64 pixels with borders of 16 at 2 per
        // unit cut at 0, 16, 48, 64, and across 100 units at 0, 8, 92, 100.
        Span<float> x = [0, Borders.Left, _part.Width - Borders.Right, _part.Width];
        Span<float> y = [0, Borders.Top, _part.Height - Borders.Bottom, _part.Height];
        Span<float> toX = [0, Borders.Left / PixelsPerUnit, area.Width - Borders.Right / PixelsPerUnit, area.Width];
        Span<float> toY = [0, Borders.Top / PixelsPerUnit, area.Height - Borders.Bottom / PixelsPerUnit, area.Height];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var from = new SKRect(x[column], y[row], x[column + 1], y[row + 1]);
                // The cuts count from the part's corner, not the image's.
                from.Offset(_part.Left, _part.Top);
                var to = Rect.FromEdges(toX[column], toY[row], toX[column + 1], toY[row + 1]);
                // A border of 0 leaves an empty row or column, which is skipped.
                if (from.Width > 0 && from.Height > 0 && to.Width > 0 && to.Height > 0)
                    painter.Image(_image, from, to with { X = to.X + area.X, Y = to.Y + area.Y }, color);
            }
    }
}
