using System.Numerics;

namespace Vantor.Engine;

/// <summary>Lets the player choose a colour by areas, swatches and its hexadecimal text.</summary>
public sealed class ColorPicker : Widget
{
    [Authored] private Color _color = Color.White;
    [Authored] private Color _startColor = Color.White;
    [Authored] private TextField? _hexField;
    [Authored] private Signal<Color> _changed = new();
    [Authored] private List<ColorArea> _areas = [];
    [Authored] private List<Swatch> _swatches = [];
    private Vector3 _tone = new(0, 0, 1);

    /// <summary>Raised with each new colour, whoever chose it.</summary>
    public Signal<Color> Changed => _changed;

    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            _color = value;
            _tone = Hsv.Of(value, _tone);
            Show();
            _changed.Raise(value);
        }
    }

    /// <summary>What the picker was opened with.</summary>
    public Color StartColor
    {
        get => _startColor;
        set => _startColor = value;
    }

    /// <summary>Shows and takes "#RRGGBB".</summary>
    public TextField? HexField
    {
        get => _hexField;
        set
        {
            _hexField = value;
            if (value.IsAlive()) value.Ended.Bind(this, static (picker, text) => picker.TakeHex(text));
            Show();
        }
    }

    /// <summary>Hue, saturation and value, 0 to 1; kept also where the colour alone would not tell them.</summary>
    internal Vector3 Tone => _tone;

    /// <summary>Lets a button choose one certain colour. The mark shows while it is the chosen one.</summary>
    public void AddSwatch(Button button, Color color, SceneObject mark)
    {
        _swatches.Add(new Swatch(color, mark));
        button.Clicked.Bind(this, picker => picker.Color = color.WithAlpha(picker._color.A));
        Show();
    }

    internal void Add(ColorArea area) => _areas.Add(area);

    /// <summary>Takes another hue, saturation and value, each 0 to 1.</summary>
    internal void Pick(Vector3 tone)
    {
        _tone = Vector3.Clamp(tone, Vector3.Zero, Vector3.One);
        var color = Hsv.ToColor(_tone, _color.A);
        var isNew = color != _color;
        _color = color;
        Show();
        if (isNew) _changed.Raise(color);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _tone = Hsv.Of(_color, _tone);
        Show();
    }

    private void TakeHex(string text)
    {
        if (Color.TryParse(text, out var color)) Color = text.Trim().TrimStart('#').Length == 8 ? color : color.WithAlpha(_color.A);
        Show();
    }

    private void Show()
    {
        if (_hexField.IsAlive() && !_hexField.IsEditing) _hexField.SetSilently("#" + _color.ToHex());
        foreach (var area in _areas) area.ColorChanged();
        foreach (var swatch in _swatches) swatch.Mark.SetActive(swatch.Color.ToHex() == _color.ToHex());
    }

    private sealed record Swatch(Color Color, SceneObject Mark);
}
