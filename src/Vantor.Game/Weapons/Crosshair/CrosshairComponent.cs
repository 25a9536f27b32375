using System.Globalization;

namespace Vantor.Weapons;

/// <summary>What the player has chosen for one part of the crosshair.</summary>
public sealed class CrosshairComponentSettings
{
    public bool IsActive = true;
    public CrosshairComponent.CrosshairComponentType CrosshairComponentType;
    public Color MainColor = Color.White;
    public Color BackColor = Color.Black;
    public float Opacity = 1;

    /// <summary>Sized by one factor; otherwise drawn as lines that run outward from the centre.</summary>
    public bool ScaleUniform;
    public float Scale = 1;
    public Vector2 LineRange = new(5, 30); // inner and outer end of each line
    public float LineWidth = 3;

    /// <summary>Takes over what the player sees, but not which part it is.</summary>
    public void CopyLook(CrosshairComponentSettings other)
    {
        (IsActive, MainColor, BackColor, Opacity) = (other.IsActive, other.MainColor, other.BackColor, other.Opacity);
        (ScaleUniform, Scale, LineWidth, LineRange) = (other.ScaleUniform, other.Scale, other.LineWidth, other.LineRange);
    }
}

/// <summary>Draws one part of the crosshair, its dot, its cross or its circle, on whole pixels round the middle of its widget.</summary>
public sealed class CrosshairComponent : Graphic
{
    public enum CrosshairComponentType { Dot, Cross, Circle }

    private const float OutlineOpacity = 0.7f;
    private const float DotSize = 4, CircleRadius = 12, CircleWidth = 2; // at scale 1

    [Authored] internal CrosshairComponentSettings _settings = new();

    public CrosshairComponentSettings Settings { get => _settings; set => _settings = value; }
    public CrosshairComponentType ComponentType => _settings.CrosshairComponentType;

    public bool IsActive { get => _settings.IsActive; set => Set(ref _settings.IsActive, value); }
    public float Opacity { get => _settings.Opacity; set => Set(ref _settings.Opacity, value); }
    public Color MainColor { get => _settings.MainColor; set => Set(ref _settings.MainColor, value.WithAlpha(_settings.MainColor.A)); }
    public Color BackColor { get => _settings.BackColor; set => Set(ref _settings.BackColor, value.WithAlpha(_settings.BackColor.A)); }

    internal static string EnabledKey(CrosshairComponentType type) => $"pref_crosshair_enabled_{(int)type}";

    internal static string ColorKey(CrosshairComponentType type) => $"pref_crosshair_color_{(int)type}";

    internal static string SizeKey(CrosshairComponentType type) => $"pref_crosshair_size_{(int)type}";

    /// <summary>Draws it anew from its settings.</summary>
    public void UpdateImage() => Changed();

    public void ButtonToggleComponent(bool isOn) => IsActive = isOn;

    public void SliderOpacity(float opacity) => Opacity = opacity;

    public void SliderScale(float scale) => Set(ref _settings.Scale, scale);

    public void SliderWidth(float width) => Set(ref _settings.LineWidth, width);

    public void SliderInnerRange(float inner) => Set(ref _settings.LineRange.X, inner);

    public void SliderOuterRange(float outer) => Set(ref _settings.LineRange.Y, outer);

    public void SaveBoolPlayerPref() => Preferences.SetInt(EnabledKey(ComponentType), _settings.IsActive ? 1 : 0);

    public void SaveColorPlayerPref() =>
        Preferences.SetText(ColorKey(ComponentType), _settings.MainColor.WithAlpha(_settings.Opacity).ToHex(withAlpha: true));

    public void SaveVectorPlayerPref()
    {
        var size = _settings.ScaleUniform
            ? new Vector3(_settings.Scale)
            : new Vector3(_settings.LineWidth, _settings.LineRange.X, _settings.LineRange.Y);
        Preferences.SetText(SizeKey(ComponentType), string.Create(CultureInfo.InvariantCulture, $"({size.X:F1}, {size.Y:F1}, {size.Z:F1})"));
    }

    protected override void Draw(Painter painter, Vector2 size)
    {
        if (!_settings.IsActive) return;
        var brush = new Brush(painter, size / 2, _settings.MainColor.WithAlpha(_settings.Opacity),
            _settings.BackColor.WithAlpha(_settings.Opacity * OutlineOpacity));
        switch (ComponentType)
        {
            case CrosshairComponentType.Dot:
                brush.Dot(DotSize * _settings.Scale);
                break;
            case CrosshairComponentType.Cross:
                brush.Cross(_settings.LineWidth, _settings.LineRange.X, _settings.LineRange.Y);
                break;
            case CrosshairComponentType.Circle:
                brush.Circle(CircleRadius * _settings.Scale, CircleWidth);
                break;
        }
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        Changed();
    }

    /// <summary>
    /// Draws round one pixel, or one corner of pixels when a line is an even number of them wide: so all four lines are
    /// equally long and equally far from the middle.
    /// </summary>
    private readonly struct Brush(Painter painter, Vector2 center, Color fill, Color outline)
    {
        private readonly float _pixel = 1 / painter.Scale;
        private readonly SkiaSharp.SKRect _middle = painter.Snap(new Rect(center.X, center.Y, 1, 1));

        public void Dot(float size)
        {
            var pixels = MathF.Max(Whole(size), 1);
            // Too small a circle is a grey smudge.
            Fill(-MathF.Floor(pixels / 2), -MathF.Floor(pixels / 2), pixels, pixels, pixels > 4 ? pixels * _pixel / 2 : 0);
        }

        public void Cross(float width, float innerEnd, float outerEnd)
        {
            var (thick, inner) = (MathF.Max(Whole(width), 1), Whole(innerEnd));
            var length = MathF.Max(Whole(outerEnd) - inner, MathF.Ceiling(1 / _pixel)); // the ends may have been set to one place
            var aside = -MathF.Floor(thick / 2);
            var beyond = thick % 2 + inner;
            Fill(beyond, aside, length, thick);
            Fill(-inner - length, aside, length, thick);
            Fill(aside, beyond, thick, length);
            Fill(aside, -inner - length, thick, length);
        }

        public void Circle(float radius, float width)
        {
            var (thick, middle) = (MathF.Max(Whole(width), 1) * _pixel, new Vector2(_middle.Left, _middle.Top));
            painter.Arc(middle, radius + (thick + _pixel) / 2, 0, 360, outline, _pixel);
            painter.Arc(middle, radius - (thick + _pixel) / 2, 0, 360, outline, _pixel);
            painter.Arc(middle, radius, 0, 360, fill, thick);
        }

        private float Whole(float length) => MathF.Round(length / _pixel);

        /// <summary>In pixels from the middle. The outline runs round the fill, not under it, which may be seen through.</summary>
        private void Fill(float left, float top, float width, float height, float radius = 0)
        {
            var area = new Rect(_middle.Left + left * _pixel, _middle.Top + top * _pixel, width * _pixel, height * _pixel);
            var around = new Rect(area.X - _pixel, area.Y - _pixel, area.Width + 2 * _pixel, area.Height + 2 * _pixel);
            painter.Frame(around, outline, _pixel, radius > 0 ? radius + _pixel : 0);
            painter.Fill(area, fill, radius);
        }
    }
}
