using System.Globalization;
using System.Numerics;

namespace Vantor.Engine;

public enum TextAlign { Left, Center, Right }

/// <summary>
/// Rich text: parts of it may have their own size, colour or weight by tags: &lt;size=20&gt;, &lt;color=#FFC857&gt;,
/// &lt;b&gt;, each closed by its own kind.
/// </summary>
public sealed class Label : Graphic, ILayoutContent
{
    [Authored] private string _text = "";
    [Authored] private TextStyle _style = TextStyle.Default;
    [Authored] private float? _fontSize;
    [Authored] private float? _spacing;
    [Authored] private TextAlign _align;
    [Authored] private float _verticalAlign = 0.5f;
    [Authored] private bool _wraps = true;
    [Authored] private bool _truncates;
    [Authored] private bool _isRightToLeft;
    [Authored] private bool _hasShadow;
    [Authored] private bool _showsTags;
    private readonly TextLayout _layout = new();
    private char[] _lively = [];
    private int _livelyLength = -1;
    private bool _isRead;

    public string Text
    {
        get => _livelyLength < 0 ? _text : new string(_lively, 0, _livelyLength);
        set
        {
            value ??= "";
            if (_livelyLength < 0 ? value == _text : value.AsSpan().SequenceEqual(LivelyText)) return;
            _text = value;
            _livelyLength = -1;
            TextChanged();
        }
    }

    /// <summary>Size, weight, colour and line height in one.</summary>
    public TextStyle Style
    {
        get => _style;
        set
        {
            _style = value;
            Color = value.Color;
            LookChanged();
        }
    }

    /// <summary>The style's size unless set.</summary>
    public float FontSize
    {
        get => _fontSize ?? _style.Size;
        set
        {
            if (FontSize == value) return;
            _fontSize = value;
            LookChanged();
        }
    }

    /// <summary>Extra room between letters, in units; the style's unless set.</summary>
    public float CharacterSpacing
    {
        get => _spacing ?? _style.Spacing;
        set
        {
            if (CharacterSpacing == value) return;
            _spacing = value;
            LookChanged();
        }
    }

    public TextAlign Align
    {
        get => _align;
        set => Change(ref _align, value);
    }

    /// <summary>Where the lines stand in a higher widget: 0 at the top, 1 at the bottom.</summary>
    public float VerticalAlign
    {
        get => _verticalAlign;
        set => Change(ref _verticalAlign, value);
    }

    /// <summary>Whether lines break to fit the width.</summary>
    public bool Wraps
    {
        get => _wraps;
        set
        {
            _wraps = value;
            LookChanged();
        }
    }

    /// <summary>Ends a single line that is too long with an ellipsis.</summary>
    public bool Truncates
    {
        get => _truncates;
        set
        {
            _truncates = value;
            if (value) _wraps = false;
            LookChanged();
        }
    }

    /// <summary>
    /// The text stands in the drawing order of a right-to-left script: lines are filled from its end.
    /// </summary>
    public bool IsRightToLeft
    {
        get => _isRightToLeft;
        set
        {
            _isRightToLeft = value;
            LookChanged();
        }
    }

    /// <summary>A thin dark edge below the letters, for text that stands on the world without a plate.</summary>
    public bool HasShadow
    {
        get => _hasShadow;
        set => Change(ref _hasShadow, value);
    }

    /// <summary>Shows tags as they are written, for text that comes from the player.</summary>
    public bool ShowsTags
    {
        get => _showsTags;
        set
        {
            if (_showsTags == value) return;
            _showsTags = value;
            LookChanged();
        }
    }

    /// <summary>What can be read, without the tags.</summary>
    public string PlainText
    {
        get
        {
            Read();
            return _layout.PlainText;
        }
    }

    /// <summary>Lines as laid out last; <see cref="LayoutRect.UpdateNow"/> brings them up to date.</summary>
    public int LineCount => Lines.Count;

    public TextLine GetLine(int index) => Lines[index];

    float ILayoutContent.ContentWidth
    {
        get
        {
            Read();
            return _layout.NaturalWidth;
        }
    }

    private ReadOnlySpan<char> LivelyText => _lively.AsSpan(0, _livelyLength);

    private IReadOnlyList<TextLine> Lines
    {
        get
        {
            Break(Rect.Size.X);
            return _layout.Lines;
        }
    }

    float ILayoutContent.ContentHeight(float width)
    {
        Break(width);
        return _layout.Height;
    }

    /// <summary>Shows a text that changes often, without garbage.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (_livelyLength < 0 ? text.SequenceEqual(_text) : text.SequenceEqual(LivelyText)) return;
        if (_lively.Length < text.Length) _lively = new char[Math.Max(text.Length * 2, 16)];
        text.CopyTo(_lively);
        _livelyLength = text.Length;
        TextChanged();
    }

    /// <summary>Shows a number as the player's locale writes it, without garbage.</summary>
    public void SetNumber<T>(T value, string format = "") where T : ISpanFormattable
    {
        Span<char> text = stackalloc char[64];
        if (value.TryFormat(text, out var length, format, CultureInfo.CurrentCulture)) SetText(text[..length]);
        else Text = value.ToString(format, CultureInfo.CurrentCulture);
    }

    protected internal override void Draw(Painter painter, Vector2 size)
    {
        Break(size.X);
        var top = (size.Y - _layout.Height) * _verticalAlign;
        var align = AlignShare;
        var color = Color * Tint;
        var isLively = _livelyLength >= 0;
        if (_hasShadow)
            _layout.Draw(painter, size.X, top + 1, align, new Color(13 / 255f, 16 / 255f, 32 / 255f, 0.8f * color.A), isLively, isShadow: true);
        _layout.Draw(painter, size.X, top, align, color, isLively);
    }

    protected override void OnDestroyed() => _layout.Dispose();

    internal TextLayout Layout
    {
        get
        {
            Break(Rect.Size.X);
            return _layout;
        }
    }

    /// <summary>Where the first line begins within the widget.</summary>
    internal float LineStart => Layout.StartOf(Layout.Lines[0], Rect.Size.X, AlignShare);

    private float AlignShare => _align switch { TextAlign.Left => 0, TextAlign.Center => 0.5f, _ => 1 };

    internal float BaselineFor(float width)
    {
        Break(width);
        return _layout.Lines[0].Baseline;
    }

    private void Read()
    {
        if (_isRead) return;
        _isRead = true;
        _layout.Read(_livelyLength < 0 ? _text : LivelyText, _style, FontSize, CharacterSpacing, _showsTags);
    }

    private void Break(float width)
    {
        Read();
        _layout.Break(width, _wraps, _truncates, _isRightToLeft);
    }

    /// <summary>A number that stays as wide as it was leaves everything round it in peace.</summary>
    private void TextChanged()
    {
        if (!_isRead)
        {
            SizeChanged();
            return;
        }
        var (width, height) = (_layout.NaturalWidth, _layout.Height);
        _isRead = false;
        Break(Rect.Size.X);
        if (_layout.NaturalWidth == width && _layout.Height == height) Changed();
        else SizeChanged();
    }

    private void LookChanged()
    {
        _isRead = false;
        SizeChanged();
    }
}
