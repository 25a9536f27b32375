using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A still of a level, for menus. It is taken when it is first shown, from a run of its own that nobody sees, and
/// kept in a file for the next start.
/// </summary>
public sealed class LevelStill(string level, int width, int height) : Sprite
{
    static readonly PerRun<List<LevelStill>> _wanted = new(() => []);

    SKImage? _image;
    bool _isWanted;

    public string Level { get; } = level;
    public int Width { get; } = width;
    public int Height { get; } = height;
    public override Vector2 Size => new(Width, Height);

    /// <summary>Frames of a sixtieth of a second that pass in the level before the picture is taken.</summary>
    public int Frames { get; init; } = 3;

    /// <summary>Stills of the current run that were shown but are not there yet.</summary>
    internal static List<LevelStill> Wanted => _wanted.Value;

    public override void Draw(Painter painter, Rect area, Color color)
    {
        if (_image is { } image) painter.Image(image, new SKRect(0, 0, Width, Height), area, color);
        else if (!_isWanted)
        {
            _isWanted = true;
            Wanted.Add(this);
        }
    }

    internal override bool IsOpaque => _image is not null;

    internal override int Version => _image is null ? 0 : 1;

    internal void Show(SKImage image) => _image = image;
}
