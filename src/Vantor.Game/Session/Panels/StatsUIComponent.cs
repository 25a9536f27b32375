namespace Vantor.Session;

/// <summary>A title with its value, in one of several styles. Either label may be missing.</summary>
public sealed class StatsUIComponent : Component
{
    [Authored] internal List<TextStyle> _fontStyles = [];
    [Authored] internal Color _color = Color.White;
    [Authored] internal Label? _titleText;
    [Authored] internal Label? _valueText;
    private int _style;

    public IReadOnlyList<TextStyle> FontStyles => _fontStyles;

    public string? Title
    {
        get => _titleText.OrNone()?.Text;
        set => _titleText.OrNone()?.Text = value ?? "";
    }

    public string? Value
    {
        get => _valueText.OrNone()?.Text;
        set => _valueText.OrNone()?.Text = value ?? "";
    }

    public Color Color
    {
        get => _color;
        set
        {
            _color = value;
            _titleText.OrNone()?.Color = value;
            _valueText.OrNone()?.Color = value;
        }
    }

    /// <summary>The index of one of the styles, which keeps the colour; any other is ignored.</summary>
    public int Style
    {
        get => _style;
        set
        {
            if (!_fontStyles.IsIndexValid(value)) return;
            _style = value;
            foreach (var label in (ReadOnlySpan<Label?>)[_titleText, _valueText])
                if (label.IsAlive()) label.Style = _fontStyles[value].In(label.Color);
        }
    }

    public float Scale
    {
        get => Transform.LocalScale.X;
        set => Transform.LocalScale = new Vector3(value);
    }
}
