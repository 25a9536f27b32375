using System.Collections.Concurrent;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// One weight of the game's typeface, with fallback fonts of the system for scripts it lacks.
/// Typefaces belong to the process: they never change once loaded, and runs on several threads share them.
/// </summary>
internal sealed class Typeface
{
    private static readonly Lazy<Typeface>[] _weights =
    [
        new(() => Load("Roboto-Regular")), new(() => Load("Roboto-Medium")),
        new(() => Load("Roboto-SemiBold")), new(() => Load("Roboto-Bold")),
    ];

    /// <summary>Come first, for the system's own list may begin with an ornamental font.</summary>
    private static readonly string[] _plainFamilies = ["Segoe UI", "Arial", "DejaVu Sans"];

    private static readonly Lock _searching = new();

    private readonly ConcurrentDictionary<float, Font> _fonts = [];
    private readonly List<Typeface> _standIns = [];
    private Kerning? _kerning;

    private Typeface(SKTypeface face)
    {
        Face = face;
        using var font = new SKFont(face, 1) { LinearMetrics = true, Subpixel = true };
        Ascent = -font.Metrics.Ascent;
        Descent = font.Metrics.Descent;
    }

    public SKTypeface Face { get; }
    public Kerning Kerning => _kerning ??= new Kerning(Face);

    /// <summary>Height above and depth below the baseline, for size 1.</summary>
    public float Ascent { get; }

    /// <inheritdoc cref="Ascent"/>
    public float Descent { get; }

    public static Typeface Of(FontWeight weight) => _weights[(int)weight].Value;

    /// <summary>Reads the typeface ahead of its first use; the first time takes a tenth of a second.</summary>
    public static void Warm()
    {
        foreach (var weight in _weights) _ = weight.Value;
    }

    /// <summary>This typeface at a size. The glyphs it has met are kept with it.</summary>
    public Font At(float size) => _fonts.TryGetValue(size, out var font) ? font : _fonts.GetOrAdd(size, new Font(this, size));

    /// <summary>A typeface of the system that has the character, as bold as this one where there is one; or none.</summary>
    public Typeface? FallbackFor(int character)
    {
        lock (_searching)
        {
            foreach (var known in _standIns)
                if (known.Has(character)) return known;
            foreach (var family in _plainFamilies.Concat(SKFontManager.Default.FontFamilies))
            {
                if (SKFontManager.Default.MatchFamily(family, Face.FontStyle) is not { } face) continue;
                var found = new Typeface(face);
                if (!found.Has(character)) continue;
                _standIns.Add(found);
                return found;
            }
            return null;
        }
    }

    /// <summary>Whether the character can be drawn, by this typeface or by one of the system.</summary>
    public bool CanDraw(int character) => Has(character) || FallbackFor(character) is not null;

    /// <summary>The file of one weight.</summary>
    public static Stream Open(string name) => typeof(Typeface).Assembly.GetManifestResourceStream($"Fonts/{name}.ttf")
        ?? throw new InvalidOperationException($"The font {name} is missing from the program.");

    private bool Has(int character) => At(12).Skia.ContainsGlyph(character);

    private static Typeface Load(string name)
    {
        using var stream = Open(name);
        return new Typeface(SKTypeface.FromStream(stream));
    }
}

/// <summary>One character's shape in one font.</summary>
internal sealed class Glyph(Font font, ushort id, float advance, bool isDigit, bool isVisible)
{
    private SKTextBlob? _blob;

    public Font Font => font;
    public ushort Id => id;
    public float Advance => advance;
    public bool IsDigit => isDigit;
    public bool IsVisible => isVisible;

    /// <summary>Of a mark, which stands over or under the letter before it: how far right of its origin the middle of its ink is.</summary>
    public float? MarkCentre { get; init; }

    /// <summary>The glyph alone, for texts that change too often to keep a run for each.</summary>
    public SKTextBlob Blob => _blob ??= MakeBlob();

    private SKTextBlob MakeBlob()
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([id], font.Skia, SKPoint.Empty);
        return builder.Build()!;
    }
}
