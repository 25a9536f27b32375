/*
 * Parses tagged text into letters, breaks these into lines and draws them. Read must come first:
 * it fills the letters and looks and measures the unbroken width. Break then gives each letter its
 * place, and fills the lines and the stretches of equal font and look. Draw, PlaceOf and SourceAt
 * work from what Break left behind. Text blobs are made on the first draw that needs them and
 * belong to their stretches; Forget releases them whenever the text or the width changes, and on
 * Dispose.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Turns rich text into placed glyphs. It keeps its arrays, so that a number which
/// changes in every frame makes no garbage.
/// </summary>
internal sealed class TextLayout : IDisposable
{
    /// <summary>Widths are sums of rounded figures; a text must fit the width it asked for.</summary>
    private const float Tolerance = 0.05f;

    /// <summary>
    /// Entry 0 is the label's own look, set by Read; letters refer to the others by index, so
    /// entries keep their place until the next Read.
    /// </summary>
    private readonly List<Look> _looks = [];
    private readonly List<Stretch> _stretches = [];
    private readonly List<TextLine> _lines = [];
    /// <summary>
    /// Grows by doubling and is kept between texts; just the first _count entries are valid.
    /// </summary>
    private Letter[] _letters = new Letter[16];
    private int _count;
    /// <summary>
    /// The width of the last Break. NaN equals nothing, itself included, so it forces the next
    /// Break to run.
    /// </summary>
    private float _brokenFor = float.NaN;
    /// <summary>
    /// A factor of the font size, not a length: a style of size 15 and line height 22 gives 1.467,
    /// so letters of size 30 get a line of 44.
    /// </summary>
    private float _lineHeight;
    private Glyph? _cutMark;
    private float? _rightEdge; // where all lines of a right-to-left paragraph begin

    /// <summary>A character in its place, counted from the start of its line.</summary>
    private struct Letter
    {
        public Glyph Glyph;
        public Rune Character;
        /// <summary>
        /// Index in the text given to Read, with tags and carriage returns counted, so it can jump
        /// from one letter to the next.
        /// </summary>
        public int Source;
        public int Look;
        public float X;
        /// <summary>
        /// Holds the spacing and the kerning towards the next letter as well, unlike the advance of
        /// the glyph.
        /// </summary>
        public float Advance;
        public bool IsBreak;
        public readonly bool IsSpace => !Glyph.IsVisible;
    }

    /// <summary>What tags change: font and colour. No colour means the label's own.</summary>
    private readonly record struct Look(Font Font, Color? Color);

    /// <summary>Glyphs of one line that are drawn in one go.</summary>
    private struct Stretch
    {
        /// <summary>
        /// First counts in _letters, and Line in _lines.
        /// </summary>
        public int First, Count, Line;
        public Color? Color;
        /// <summary>
        /// Null until Draw first needs it. The stretch owns it, and Forget disposes it.
        /// </summary>
        public SKTextBlob? Blob;
    }

    public IReadOnlyList<TextLine> Lines => _lines;

    /// <summary>Width of the longest line if nothing is broken.</summary>
    public float NaturalWidth { get; private set; }

    /// <summary>
    /// Sum of the line heights, known after Break.
    /// </summary>
    public float Height { get; private set; }

    public string PlainText
    {
        get
        {
            var text = new StringBuilder(_count);
            for (var i = 0; i < _count; i++) text.Append(_letters[i].IsBreak ? new Rune('\n') : _letters[i].Character);
            return text.ToString();
        }
    }

    /// <summary>Takes a text apart. Unknown tags are shown as they stand.</summary>
    public void Read(ReadOnlySpan<char> text, TextStyle style, float size, float spacing, bool showsTags = false)
    {
        // The blobs show the old letters, so they go before the letters are overwritten.
        Forget();
        _lineHeight = style.LineHeight / style.Size;
        _brokenFor = float.NaN;
        _count = 0;
        _looks.Clear();
        _looks.Add(new Look(Typeface.Of(style.Weight).At(size), null));
        var tags = new TagStack();
        var look = 0;
        NaturalWidth = 0;
        var x = 0f;

        for (var at = 0; at < text.Length;)
        {
            // A tag that is not understood falls through, and its '<' becomes a letter like
            // others.
            if (text[at] == '<' && !showsTags && tags.Read(text[at..], _looks[0].Font, style.Weight, out var length))
            {
                look = FindLook(tags.Font(_looks[0].Font, style.Weight), tags.Color);
                at += length;
                continue;
            }
            // A lone surrogate decodes to the replacement character with one unit used, so the
            // loop still moves on.
            Rune.DecodeFromUtf16(text[at..], out var rune, out var used);
            var isBreak = rune.Value == '\n';
            // Skipping the carriage return makes "\r\n" a single break.
            if (rune.Value != '\r')
            {
                // A break borrows the glyph of a space, so that every letter has a glyph; its
                // advance is set to 0 below.
                var glyph = _looks[look].Font.Get(isBreak ? ' ' : rune.Value);
                if (_count == _letters.Length) Array.Resize(ref _letters, _count * 2);
                // Kerning widens or narrows the letter before, which is already stored. After a
                // break there is no neighbour on the same line.
                if (_count > 0 && !_letters[_count - 1].IsBreak)
                {
                    var kerning = glyph.Font.KerningBetween(_letters[_count - 1].Glyph, glyph);
                    _letters[_count - 1].Advance += kerning;
                    x += kerning;
                }
                var advance = isBreak ? 0 : glyph.Advance + spacing;
                _letters[_count++] = new Letter
                {
                    Glyph = glyph, Character = rune, Source = at, Look = look, Advance = advance, IsBreak = isBreak,
                };
                // With three letters of advance 10 and spacing 2, x ends at 36 and the natural
                // width is 34.
                x += advance;
                // Spacing stands between letters, not after the last.
                NaturalWidth = MathF.Max(NaturalWidth, isBreak ? 0 : x - spacing);
                if (isBreak) x = 0;
            }
            at += used;
        }
    }

    /// <summary>Breaks the text into lines that fit the width.</summary>
    public void Break(float width, bool wraps, bool cuts, bool fromEnd)
    {
        // The width alone decides; the flags take no part in the comparison.
        if (_brokenFor == width) return;
        // Must precede the next assignment, since Forget resets _brokenFor to NaN.
        Forget();
        _brokenFor = width;
        _lines.Clear();
        _stretches.Clear();
        _cutMark = null;
        Height = 0;
        var limit = wraps ? width + Tolerance : float.PositiveInfinity;
        // Running up to and including _count gives an empty text one line, and a text that ends in
        // a break an empty last line.
        for (var first = 0; first <= _count;)
        {
            var end = first;
            while (end < _count && !_letters[end].IsBreak) end++;
            if (fromEnd) BreakFromEnd(first, end, limit);
            else BreakFromStart(first, end, limit);
            first = end + 1;
        }
        // Cutting changes the letter count and width of the first line, so it comes before the
        // right edge and the stretches, which are taken from them.
        if (cuts && !wraps && NaturalWidth > width + Tolerance) Cut(width);
        _rightEdge = null;
        for (var i = 0; fromEnd && i < _lines.Count; i++) _rightEdge = MathF.Max(_rightEdge ?? 0, _lines[i].Width);
        for (var i = 0; i < _lines.Count; i++) FindStretches(i);
    }

    /// <summary>Draws the text with the top of its first line at a height; lines align within the width.</summary>
    public void Draw(Painter painter, float width, float top, float align, Color color, bool isLively, bool isShadow = false)
    {
        // The span gives references into the list, so that a blob made below is stored in the
        // stretch itself and not in a copy.
        var stretches = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_stretches);
        foreach (ref var stretch in stretches)
        {
            var line = _lines[stretch.Line];
            var x = StartOf(line, width, align);
            var y = top + line.Baseline;
            // A tag's colour keeps its hue but fades with the label: alpha 0.5 under a label of
            // 0.5 gives 0.25. A shadow takes the given colour throughout.
            var ink = !isShadow && stretch.Color is { } own ? own with { A = own.A * color.A } : color;
            if (isLively)
            {
                // A run of its own for each new number would be garbage; single glyphs are kept for good.
                for (var i = stretch.First; i < stretch.First + stretch.Count; i++)
                    if (_letters[i].Glyph.IsVisible) painter.DrawText(_letters[i].Glyph.Blob, x + _letters[i].X, y, ink);
                continue;
            }
            stretch.Blob ??= MakeBlob(stretch);
            painter.DrawText(stretch.Blob, x, y, ink);
        }
        if (_cutMark is null) return;
        var cut = _lines[0];
        painter.DrawText(_cutMark.Blob, (width - cut.Width) * align + cut.Width - _cutMark.Advance, top + cut.Baseline, color);
    }

    /// <summary>A right-to-left paragraph that stands at the left is flush right within itself.</summary>
    public float StartOf(in TextLine line, float width, float align) =>
        align == 0 && _rightEdge is { } edge ? edge - line.Width : (width - line.Width) * align;

    /// <summary>Where a caret before the given character stands in its line.</summary>
    public (int Line, float X) PlaceOf(int source)
    {
        for (var i = 0; i < _lines.Count; i++)
        {
            var line = _lines[i];
            // A place right at the end of a line stays on that line; anything beyond the last line
            // falls to the last one.
            if (source > line.First + line.Count && i < _lines.Count - 1) continue;
            // The first letter at or after the place counts, so a place inside a tag leads to the
            // letter behind the tag.
            for (var j = line.FirstLetter; j < line.FirstLetter + line.LetterCount; j++)
                if (_letters[j].Source >= source) return (i, _letters[j].X);
            return (i, line.FullWidth);
        }
        return (0, 0);
    }

    /// <summary>The character boundary nearest to a place in a line.</summary>
    public int SourceAt(int lineIndex, float x)
    {
        // Needs a line to clamp to, so Break must have run.
        var line = _lines[Math.Clamp(lineIndex, 0, _lines.Count - 1)];
        // The middle of a letter divides: at X 10 with advance 8, a place below 14 means before
        // it, and from 14 on the next letter is tried.
        for (var i = line.FirstLetter; i < line.FirstLetter + line.LetterCount; i++)
            if (x < _letters[i].X + _letters[i].Advance / 2) return _letters[i].Source;
        return line.First + line.Count;
    }

    public void Dispose() => Forget();

    /// <summary>
    /// Fills each line from the left and goes back to the last space when a letter overflows. At
    /// limit 50 with letters of 10, "aaa bbb" overflows at the second b and breaks after the space.
    /// A word with no space before it is split where it overflows. The body runs at least once, so
    /// an empty paragraph still gets its line.
    /// </summary>
    private void BreakFromStart(int first, int end, float limit)
    {
        var start = first;
        do
        {
            var width = 0f;
            var lastSpace = -1;
            var next = start;
            for (; next < end; next++)
            {
                ref readonly var letter = ref _letters[next];
                // Spaces cannot overflow, so they may hang past the limit. The first letter is
                // taken however wide it is, or the loop would not advance.
                if (!letter.IsSpace)
                {
                    var shown = width + letter.Glyph.Advance;
                    if (shown > limit && next > start) break;
                }
                else lastSpace = next;
                width += letter.Advance;
            }
            if (next < end && lastSpace >= start) next = lastSpace + 1;
            AddLine(start, next, next == end ? end : next);
            start = next;
        }
        while (start < end);
    }

    /// <summary>For text in the drawing order of a right-to-left script, whose first words stand last.</summary>
    private void BreakFromEnd(int first, int end, float limit)
    {
        // Walks leftwards, so the first line made holds the last letters. At limit 50 with letters
        // of 10, "aaa bbb" gives "bbb" and then "aaa".
        var stop = end;
        do
        {
            float width = 0;
            var lastSpace = -1;
            var next = stop;
            for (; next > first; next--)
            {
                ref readonly var letter = ref _letters[next - 1];
                width += letter.Advance;
                if (letter.IsSpace) lastSpace = next - 1;
                else if (width > limit && next < stop) break;
            }
            if (next > first && lastSpace >= 0) next = lastSpace + 1;
            AddLine(next, stop, stop);
            // The spaces at the break are stepped over and belong to no line.
            stop = next;
            while (stop > first && _letters[stop - 1].IsSpace) stop--;
        }
        while (stop > first);
    }

    /// <summary>
    /// Places the letters from first up to but not including end, and appends the line below those
    /// already there; sourceEnd is the letter whose source index closes its range.
    /// </summary>
    private void AddLine(int first, int end, int sourceEnd)
    {
        float x = 0, width = 0, middle = 0, size = _looks[0].Font.Size;
        var typeface = _looks[0].Font.Typeface;
        for (var i = first; i < end; i++)
        {
            ref var letter = ref _letters[i];
            // A mark is centred on the last letter that is no mark: a letter at 20 with advance 10
            // has its middle at 25, so a mark with centre 3 stands at 22. Several marks share that
            // middle.
            letter.X = letter.Glyph.MarkCentre is { } centre ? middle - centre : x;
            if (letter.Glyph.MarkCentre is null) middle = x + letter.Glyph.Advance / 2;
            // Width ends with the last visible letter, without trailing spaces or spacing; x runs
            // on over both and becomes FullWidth.
            if (!letter.IsSpace) width = x + letter.Glyph.Advance;
            x += letter.Advance;
            var own = _looks[letter.Look].Font;
            // The largest font sets the line's height, and the label's own size is the least it
            // can be.
            if (own.Size > size) (size, typeface) = (own.Size, own.Typeface);
        }
        // Below, the letters' ascent and descent are centred in this height: half the spare room
        // plus the ascent comes to (height + (ascent - descent) * size) / 2.
        var height = size * _lineHeight;
        // Whole units keep the baselines of neighbouring sizes on one line.
        var baseline = Height + MathF.Floor((height + (typeface.Ascent - typeface.Descent) * size) / 2);
        // Past the last letter there is no source to read, so one after the last letter's is
        // taken, or 0 in an empty text.
        var from = first < _count ? _letters[first].Source : _count > 0 ? _letters[_count - 1].Source + 1 : 0;
        var to = sourceEnd < _count ? _letters[sourceEnd].Source : _count > 0 ? _letters[_count - 1].Source + 1 : 0;
        _lines.Add(new TextLine(from, Math.Max(to - from, 0))
        {
            FirstLetter = first, LetterCount = end - first, Width = width, FullWidth = x, Baseline = baseline,
        });
        // Added last, because the baseline above counts from the lines before.
        Height += height;
    }

    /// <summary>Shortens the first line until it ends with a mark within the width.</summary>
    private void Cut(float width)
    {
        _cutMark = _looks[0].Font.Get('…');
        var line = _lines[0];
        var count = line.LetterCount;
        // Drops letters from the end until a visible one leaves room for the mark. At width 50,
        // with letters and mark of 10, four letters stay.
        while (count > 0 && (_letters[line.FirstLetter + count - 1] is var last)
            && (last.IsSpace || last.X + last.Glyph.Advance + _cutMark.Advance > width)) count--;
        var end = count == 0 ? 0 : _letters[line.FirstLetter + count - 1] is var kept ? kept.X + kept.Glyph.Advance : 0;
        // FullWidth and the source range remain those of the uncut line. If no letter is left, the
        // mark stands alone.
        _lines[0] = line with { LetterCount = count, Width = end + _cutMark.Advance };
    }

    /// <summary>
    /// A blob is built with one font and drawn in one colour, so a stretch ends where either the
    /// glyph's font or the look changes. An empty line yields none.
    /// </summary>
    private void FindStretches(int lineIndex)
    {
        var line = _lines[lineIndex];
        var end = line.FirstLetter + line.LetterCount;
        for (var first = line.FirstLetter; first < end;)
        {
            var last = first;
            while (last < end && _letters[last].Glyph.Font == _letters[first].Glyph.Font && _letters[last].Look == _letters[first].Look) last++;
            _stretches.Add(new Stretch
            {
                First = first, Count = last - first, Line = lineIndex, Color = _looks[_letters[first].Look].Color,
            });
            first = last;
        }
    }

    /// <summary>
    /// Places count from the line's start at height 0; Draw adds the line's position, so the blob
    /// serves wherever the text moves. The caller keeps and disposes it.
    /// </summary>
    private SKTextBlob MakeBlob(in Stretch stretch)
    {
        var glyphs = new ushort[stretch.Count];
        var places = new float[stretch.Count];
        for (var i = 0; i < stretch.Count; i++)
        {
            glyphs[i] = _letters[stretch.First + i].Glyph.Id;
            places[i] = _letters[stretch.First + i].X;
        }
        using var builder = new SKTextBlobBuilder();
        builder.AddHorizontalRun(glyphs, _letters[stretch.First].Glyph.Font.Skia, places, 0);
        return builder.Build()!;
    }

    /// <summary>
    /// Reuses an equal look, so "&lt;b&gt;a&lt;/b&gt;b&lt;b&gt;c&lt;/b&gt;" needs two entries, not
    /// three.
    /// </summary>
    private int FindLook(Font font, Color? color)
    {
        var look = new Look(font, color);
        var index = _looks.IndexOf(look);
        if (index >= 0) return index;
        _looks.Add(look);
        return _looks.Count - 1;
    }

    /// <summary>
    /// Releases the stretches' blobs and makes the next Break run. Letters and lines stay.
    /// </summary>
    private void Forget()
    {
        foreach (var stretch in _stretches) stretch.Blob?.Dispose();
        _stretches.Clear();
        _brokenFor = float.NaN;
    }

    /// <summary>The tags that are open: sizes, colours and bold, each closed by its own kind.</summary>
    private struct TagStack
    {
        /// <summary>
        /// Deeper tags are counted but their values dropped, so that closing tags still match. A
        /// ninth size leaves the eighth in force.
        /// </summary>
        private const int Depth = 8;

        [System.Runtime.CompilerServices.InlineArray(Depth)]
        private struct Values<T>
        {
            /// <summary>
            /// The one field that InlineArray repeats Depth times, inside the struct and without a
            /// heap allocation.
            /// </summary>
            private T _first;
        }

        private Values<float> _sizes;
        private Values<Color> _colors;
        private int _sizeCount, _colorCount, _boldCount;

        public readonly Color? Color => _colorCount > 0 ? _colors[Math.Min(_colorCount, Depth) - 1] : null;

        public readonly Font Font(Font own, FontWeight weight)
        {
            var size = _sizeCount > 0 ? _sizes[Math.Min(_sizeCount, Depth) - 1] : own.Size;
            // Bold is relative to the label: weights below SemiBold become SemiBold, the rest
            // Bold. Nesting it changes nothing further.
            var typeface = _boldCount > 0 ? Typeface.Of(weight < FontWeight.SemiBold ? FontWeight.SemiBold : FontWeight.Bold) : own.Typeface;
            return size == own.Size && typeface == own.Typeface ? own : typeface.At(size);
        }

        public bool Read(ReadOnlySpan<char> text, Font own, FontWeight weight, out int length)
        {
            // Without a '>' the length is 0, and "<>" gives 2; the shortest tag, "<b>", has 3.
            length = text.IndexOf('>') + 1;
            if (length < 3) return false;
            var tag = text[1..(length - 1)];
            switch (tag)
            {
                case "b":
                    _boldCount++;
                    return true;
                case "/b":
                    // A closing tag with nothing open is still swallowed, and the count stays at
                    // 0.
                    _boldCount = Math.Max(_boldCount - 1, 0);
                    return true;
                case "/size":
                    _sizeCount = Math.Max(_sizeCount - 1, 0);
                    return true;
                case "/color":
                    _colorCount = Math.Max(_colorCount - 1, 0);
                    return true;
            }
            // A value that cannot be read ends in false, so the tag appears as text.
            if (tag.StartsWith("size=") && TryReadSize(tag[5..], Font(own, weight).Size, own.Size, out var size))
            {
                if (_sizeCount < Depth) _sizes[_sizeCount] = size;
                _sizeCount++;
                return true;
            }
            if (!tag.StartsWith("color=") || !Engine.Color.TryParse(tag[6..].ToString(), out var color)) return false;
            if (_colorCount < Depth) _colors[_colorCount] = color;
            _colorCount++;
            return true;
        }

        /// <summary>Units, "+4" or "-4" from the size so far, or "80%" of the label's own.</summary>
        private static bool TryReadSize(ReadOnlySpan<char> text, float current, float own, out float size)
        {
            var isShare = text.EndsWith("%");
            if (!float.TryParse(text.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out size)) return false;
            // With an own size of 15, "80%" gives 12; "+4" after that gives 16. An empty value has
            // already failed to parse, so text[0] exists.
            if (isShare) size *= own / 100;
            else if (text[0] is '+' or '-') size += current;
            return size > 0;
        }
    }
}

/// <summary>One line of a label as laid out last.</summary>
/// <param name="First">Its first character in the label's text.</param>
/// <param name="Count">Its characters, with the space or break that ended it.</param>
public readonly record struct TextLine(int First, int Count)
{
    /// <summary>
    /// Counts in the layout's letters, whereas First counts in the source text, where tags take up
    /// room.
    /// </summary>
    internal int FirstLetter { get; init; }
    internal int LetterCount { get; init; }
    internal float Width { get; init; }
    internal float FullWidth { get; init; }
    internal float Baseline { get; init; }
}
