using System.Numerics;

namespace Vantor.Engine;

/// <summary>What an area or bar of a colour picker sets: saturation and value at once, one channel, or nothing.</summary>
public enum PickerType { Main, R, G, B, H, S, V, A, Preview, PreviewAlpha }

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

    /// <summary>Moves a marker by some units and takes the colour there. A channel without an area of its own is as long as the widget is wide.</summary>
    public void MoveMarker(PickerType type, Vector2 offset)
    {
        var area = type is PickerType.Main or PickerType.H ? _areas.Find(area => area.ShowsHues == (type == PickerType.H)) : null;
        var share = offset / Vector2.Max((area?.Rect ?? Rect).Size, Vector2.One);
        switch (type)
        {
            case PickerType.Main: Pick(_tone + new Vector3(0, share.X, share.Y)); break;
            case PickerType.H: Pick(_tone + new Vector3(share.X, 0, 0)); break;
            case PickerType.S: Pick(_tone + new Vector3(0, share.X, 0)); break;
            case PickerType.V: Pick(_tone + new Vector3(0, 0, share.X)); break;
            case PickerType.R: Color = _color with { R = Maths.Clamp01(_color.R + share.X) }; break;
            case PickerType.G: Color = _color with { G = Maths.Clamp01(_color.G + share.X) }; break;
            case PickerType.B: Color = _color with { B = Maths.Clamp01(_color.B + share.X) }; break;
            case PickerType.A: Color = _color with { A = Maths.Clamp01(_color.A + share.X) }; break;
        }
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
