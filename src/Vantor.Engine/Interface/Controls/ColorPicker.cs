using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The areas of a colour picker: hue against strength, single channels, and plain previews.</summary>
public enum PickerKind { Main, R, G, B, H, S, V, A, Preview, PreviewAlpha }

/// <summary>Lets the player choose a colour by areas, swatches and its hexadecimal text.</summary>
public sealed class ColorPicker : Piece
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
            _tone = ColorTone.Of(value, _tone);
            Show();
            _changed.Raise(value);
        }
    }

    /// <summary>What the picker was opened with; the preview shows it beside the present colour.</summary>
    public Color StartColor
    {
        get => _startColor;
        set
        {
            _startColor = value;
            Show();
        }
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

    /// <summary>Hue, strength and brightness, 0 to 1; kept also where the colour alone would not tell them.</summary>
    internal Vector3 Tone => _tone;

    /// <summary>Lets a button choose one certain colour. The mark shows while it is the chosen one.</summary>
    public void AddSwatch(Button button, Color color, SceneObject mark)
    {
        _swatches.Add(new Swatch(color, mark));
        button.Clicked.Bind(this, picker => picker.Color = color.WithAlpha(picker._color.A));
        Show();
    }

    internal void Add(ColorArea area) => _areas.Add(area);

    /// <summary>Takes the colour at a place in an area, 0 to 1 from its bottom left.</summary>
    internal void Pick(PickerKind kind, Vector2 place)
    {
        place = Vector2.Clamp(place, Vector2.Zero, Vector2.One);
        var tone = _tone;
        var color = _color;
        switch (kind)
        {
            case PickerKind.Main: (tone.Y, tone.Z) = (place.X, place.Y); break;
            case PickerKind.H: tone.X = place.X; break;
            case PickerKind.S: tone.Y = place.X; break;
            case PickerKind.V: tone.Z = place.X; break;
            case PickerKind.R: color.R = place.X; break;
            case PickerKind.G: color.G = place.X; break;
            case PickerKind.B: color.B = place.X; break;
            case PickerKind.A: color.A = place.X; break;
            default: return;
        }
        if (tone != _tone) color = ColorTone.ToColor(tone, color.A);
        _tone = tone;
        var isNew = color != _color;
        _color = color;
        Show();
        if (isNew) _changed.Raise(color);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _tone = ColorTone.Of(_color, _tone);
        Show();
    }

    private void TakeHex(string text)
    {
        if (Color.TryParse(text, out var color)) Color = text.Trim().TrimStart('#').Length == 8 ? color : color.WithAlpha(_color.A);
        Show();
    }

    private void Show()
    {
        if (_hexField.IsAlive() && !_hexField.IsWriting) _hexField.SetSilently("#" + _color.ToHex());
        foreach (var area in _areas) area.ColorChanged();
        foreach (var swatch in _swatches) swatch.Mark.SetActive(swatch.Color.ToHex() == _color.ToHex());
    }

    private sealed record Swatch(Color Color, SceneObject Mark);
}

/// <summary>One area of a colour picker, with its marker.</summary>
public sealed class ColorArea : Graphic, IPointerTarget
{
    private const float MarkerRadius = 8;

    [Authored] private ColorPicker _picker = null!;
    [Authored] private PickerKind _shows;
    [Authored] private float _radius = 8;
    private readonly SKPaint _brush = new() { IsAntialias = true, IsDither = true };
    private (Vector3, Color, Vector2) _madeFor;

    public PickerKind Shows => _shows;

    /// <summary>Where the marker stands, 0 to 1 from the bottom left.</summary>
    public Vector2 Marker => _shows switch
    {
        PickerKind.Main => new Vector2(_picker.Tone.Y, _picker.Tone.Z),
        PickerKind.R => new Vector2(_picker.Color.R, 0.5f),
        PickerKind.G => new Vector2(_picker.Color.G, 0.5f),
        PickerKind.B => new Vector2(_picker.Color.B, 0.5f),
        PickerKind.H => new Vector2(_picker.Tone.X, 0.5f),
        PickerKind.S => new Vector2(_picker.Tone.Y, 0.5f),
        PickerKind.V => new Vector2(_picker.Tone.Z, 0.5f),
        PickerKind.A => new Vector2(_picker.Color.A, 0.5f),
        _ => new Vector2(-1),
    };

    public void Belong(ColorPicker picker, PickerKind shows)
    {
        (_picker, _shows) = (picker, shows);
        picker.Add(this);
    }

    /// <summary>By a share of the area, right and up.</summary>
    public void MoveMarker(Vector2 way) => _picker.Pick(_shows, Marker + way);

    internal void ColorChanged() => Changed();

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        if (e.Kind is not (PointerEventKind.Press or PointerEventKind.Drag) || _shows >= PickerKind.Preview) return false;
        _picker.Pick(_shows, Rect.ToLocal(e.Position) / Vector2.Max(Rect.Size, Vector2.One));
        return true;
    }

    protected internal override void Draw(Painter painter, Vector2 size)
    {
        var area = new Rect(Vector2.Zero, size);
        if (_shows >= PickerKind.Preview)
        {
            var color = _shows == PickerKind.PreviewAlpha ? _picker.Color : _picker.Color.WithAlpha(1);
            painter.Fill(area, color, _radius);
            return;
        }
        var key = (_picker.Tone, _picker.Color, size);
        if (_madeFor != key || _brush.Shader is null)
        {
            _madeFor = key;
            _brush.Shader?.Dispose();
            _brush.Shader = MakeShader(size);
        }
        painter.Fill(area, _brush, _radius);
        var marker = Marker;
        var center = new Vector2(marker.X, 1 - marker.Y) * size;
        painter.Circle(center, MarkerRadius, Color.White);
        painter.Circle(center, MarkerRadius - 2.5f, _shows == PickerKind.H
            ? ColorTone.ToColor(new Vector3(_picker.Tone.X, 1, 1))
            : _picker.Color.WithAlpha(1));
    }

    protected override void OnDestroyed()
    {
        _brush.Shader?.Dispose();
        _brush.Dispose();
    }

    private SKShader MakeShader(Vector2 size)
    {
        var (tone, color) = (_picker.Tone, _picker.Color.WithAlpha(1));
        if (_shows == PickerKind.Main)
        {
            using var strength = Across(size, Color.White, ColorTone.ToColor(new Vector3(tone.X, 1, 1)));
            using var brightness = SKShader.CreateLinearGradient(SKPoint.Empty, new SKPoint(0, size.Y),
                [SKColors.White, SKColors.Black], SKShaderTileMode.Clamp);
            return SKShader.CreateBlend(SKBlendMode.Multiply, strength, brightness);
        }
        return _shows switch
        {
            PickerKind.R => Across(size, color with { R = 0 }, color with { R = 1 }),
            PickerKind.G => Across(size, color with { G = 0 }, color with { G = 1 }),
            PickerKind.B => Across(size, color with { B = 0 }, color with { B = 1 }),
            PickerKind.S => Across(size, ColorTone.ToColor(tone with { Y = 0 }), ColorTone.ToColor(tone with { Y = 1 })),
            PickerKind.V => Across(size, Color.Black, ColorTone.ToColor(tone with { Z = 1 })),
            PickerKind.A => Across(size, color.WithAlpha(0), color),
            _ => Across(size, [.. Enumerable.Range(0, 7).Select(step => ColorTone.ToColor(new Vector3(step / 6f, 1, 1)))]),
        };
    }

    private static SKShader Across(Vector2 size, params Color[] colors) => SKShader.CreateLinearGradient(
        SKPoint.Empty, new SKPoint(size.X, 0), Array.ConvertAll(colors, Painter.ToSkia), SKShaderTileMode.Clamp);
}

/// <summary>Lets keys and gamepad reach a colour area and move its marker.</summary>
public sealed class ColorAreaKeys : Selectable
{
    private const float Step = 0.04f;

    protected override bool OnFocus(in FocusEvent e)
    {
        if (SwitchesAdjusting(e)) return true;
        if (e.Kind != FocusEventKind.Move || !IsAdjusted) return false;
        Get<ColorArea>()!.MoveMarker(e.Direction switch
        {
            MoveDirection.Left => new Vector2(-Step, 0),
            MoveDirection.Right => new Vector2(Step, 0),
            MoveDirection.Up => new Vector2(0, Step),
            _ => new Vector2(0, -Step),
        });
        return true;
    }
}

/// <summary>Colours as hue, strength and brightness.</summary>
internal static class ColorTone
{
    /// <summary>Greys have no hue and black no strength: these stay as they were.</summary>
    public static Vector3 Of(Color color, Vector3 before)
    {
        var max = MathF.Max(color.R, MathF.Max(color.G, color.B));
        var range = max - MathF.Min(color.R, MathF.Min(color.G, color.B));
        if (max <= 0) return before with { Z = 0 };
        if (range <= 0) return new Vector3(before.X, 0, max);
        var sixth = max == color.R ? (color.G - color.B) / range
            : max == color.G ? (color.B - color.R) / range + 2
            : (color.R - color.G) / range + 4;
        return new Vector3((sixth + 6) % 6 / 6, range / max, max);
    }

    public static Color ToColor(Vector3 tone, float alpha = 1)
    {
        return new Color(Channel(5), Channel(3), Channel(1), alpha);

        float Channel(float shift)
        {
            var k = (shift + tone.X * 6) % 6;
            return tone.Z * (1 - tone.Y * Math.Clamp(MathF.Min(k, 4 - k), 0, 1));
        }
    }
}
