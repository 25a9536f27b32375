using System.Collections.Concurrent;
using System.Globalization;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A typeface at one size: measures and holds single glyphs, ready to be drawn without garbage.</summary>
internal sealed class Font
{
    private readonly Glyph?[] _common = new Glyph?[0x250];
    private readonly ConcurrentDictionary<int, Glyph> _others = [];
    private readonly float _kerningScale;

    public Font(Typeface typeface, float size)
    {
        Typeface = typeface;
        Size = size;
        _kerningScale = size / typeface.Face.UnitsPerEm;
        Skia = new SKFont(typeface.Face, size)
        {
            // Letters keep their places at every scale of the window; only their heights go by whole pixels.
            Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.Slight, Edging = SKFontEdging.Antialias,
        };
    }

    public Typeface Typeface { get; }
    public float Size { get; }
    public SKFont Skia { get; }

    public Glyph Get(int character)
    {
        if ((uint)character < (uint)_common.Length) return _common[character] ??= Make(character);
        return _others.TryGetValue(character, out var glyph) ? glyph : _others.GetOrAdd(character, Make(character));
    }

    /// <summary>What to add to the left glyph's advance; figures keep their even widths.</summary>
    public float KerningBetween(Glyph left, Glyph right) =>
        left.Font != this || right.Font != this || left.IsDigit || right.IsDigit
            ? 0
            : Typeface.Kerning.Between(left.Id, right.Id) * _kerningScale;

    private Glyph Make(int character)
    {
        var id = Skia.GetGlyph(character);
        if (id == 0 && character > ' ' && Typeface.FallbackFor(character) is { } other && other != Typeface)
            return other.At(Size).Get(character);

        Span<float> width = stackalloc float[1];
        Span<SKRect> ink = stackalloc SKRect[1];
        Skia.GetGlyphWidths([id], width, ink);
        if (CharUnicodeInfo.GetUnicodeCategory(character) == UnicodeCategory.NonSpacingMark)
            return new Glyph(this, id, 0, isDigit: false, isVisible: true) { MarkCentre = ink[0].MidX };
        return new Glyph(this, id, width[0], character is >= '0' and <= '9', character > ' ' && character != 0xA0);
    }
}
