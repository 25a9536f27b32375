using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A thumbnail of a level, for menus. It is taken when it is first shown, from a run of its own that nobody sees, and
/// kept in a file for the next start.
/// </summary>
public sealed class LevelThumbnail(string level, int width, int height) : Sprite
{
    private static readonly PerRun<List<LevelThumbnail>> _wanted = new(() => []);

    /// <summary>A thumbnail that comes late fades in, so that it doesn't startle; one that is there at once doesn't.</summary>
    private const double FadeSeconds = 0.3, Late = 0.2;

    private SKImage? _image;
    private double? _wantedAt;
    private double _shownAt;

    public string Level { get; } = level;
    public int Width { get; } = width;
    public int Height { get; } = height;
    public override Vector2 Size => new(Width, Height);

    /// <summary>Frames of a sixtieth of a second that pass in the level before the thumbnail is rendered.</summary>
    public int Frames { get; init; } = 3;

    /// <summary>Thumbnails of the current run that were shown but are not there yet.</summary>
    internal static List<LevelThumbnail> Wanted => _wanted.Value;

    /// <summary>Has it loaded or rendered from the next drawn frame on. Showing it does so too.</summary>
    public void Request()
    {
        if (_wantedAt is not null) return;
        _wantedAt = Time.UnscaledNow;
        Wanted.Add(this);
    }

    public override void Draw(Painter painter, Rect area, Color color)
    {
        if (_image is { } image) painter.Image(image, new SKRect(0, 0, Width, Height), area, color.WithAlpha(color.A * Shown));
        else Request();
    }

    internal override bool IsOpaque => Shown >= 1;

    internal override int Version => (int)(Shown * 100);

    /// <summary>How much of it has come, 0 to 1.</summary>
    private float Shown => _image is null ? 0 : Maths.Clamp01(0.01f + (float)((Time.UnscaledNow - _shownAt) / FadeSeconds));

    internal void Show(SKImage image)
    {
        _image = image;
        _shownAt = Time.UnscaledNow - (Time.UnscaledNow - _wantedAt > Late ? 0 : FadeSeconds);
    }
}
