/*
 * Draws a hue bar or a saturation and value field, and turns presses and drags on it into colours
 * of its picker. It stores no colour: Marker reads the picker's Tone and writes through Pick,
 * which then calls ColorChanged on the areas added to it, so a drag on the hue bar redraws the
 * field too. A picker must be linked before the area is drawn or pressed.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>An area of a colour picker: either a bar of all hues, or one hue from pale to strong and from dark to bright.</summary>
public sealed class ColorArea : Graphic, IPointerTarget
{
    private const float MarkerRadius = 8, CornerRadius = 8;

    [Authored] private ColorPicker _picker = null!;
    [Authored] private bool _showsHues;
    private readonly SKPaint _brush = new() { IsAntialias = true, IsDither = true };
    private (float, Vector2) _madeFor;

    /// <summary>Where the marker stands, 0 to 1 from the bottom left. Setting it chooses the colour there.</summary>
    public Vector2 Marker
    {
        get => _showsHues ? new Vector2(_picker.Tone.X, 0.5f) : new Vector2(_picker.Tone.Y, _picker.Tone.Z);
        set => _picker.Pick(_showsHues ? _picker.Tone with { X = value.X } : new Vector3(_picker.Tone.X, value.X, value.Y));
    }

    internal bool ShowsHues => _showsHues;

    public void Belong(ColorPicker picker, bool showsHues)
    {
        (_picker, _showsHues) = (picker, showsHues);
        picker.Add(this);
    }

    internal void ColorChanged() => Changed();

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        if (e.Kind is not (PointerEventKind.Press or PointerEventKind.Drag)) return false;
        // The lower bound of one unit keeps an area without size from dividing by zero; Pick
        // clamps shares from drags past the edge.
        Marker = Rect.ToLocal(e.Position) / Vector2.Max(Rect.Size, Vector2.One);
        return true;
    }

    protected internal override void Draw(Painter painter, Vector2 size)
    {
        var hue = _picker.Tone.X;
        if (_madeFor != (hue, size) || _brush.Shader is null)
        {
            _madeFor = (hue, size);
            _brush.Shader?.Dispose();
            _brush.Shader = _showsHues ? MakeHues(size) : MakeShades(size, hue);
        }
        painter.Fill(new Rect(Vector2.Zero, size), _brush, CornerRadius);
        // Drawing runs down from the top, so a marker Y of 0.25 lands at 0.75 of the height.
        var center = new Vector2(Marker.X, 1 - Marker.Y) * size;
        painter.Circle(center, MarkerRadius, Color.White);
        painter.Circle(center, MarkerRadius - 2.5f, _showsHues ? PureHue(hue) : _picker.Color.WithAlpha(1));
    }

    protected override void OnDestroyed()
    {
        _brush.Shader?.Dispose();
        _brush.Dispose();
    }

    /// <summary>
    /// Seven stops a sixth apart, red at both ends; between neighbours only one channel changes, so
    /// linear blends hit the true hues.
    /// </summary>
    private static SKShader MakeHues(Vector2 size) =>
        Run(new SKPoint(size.X, 0), [.. Enumerable.Range(0, 7).Select(step => PureHue(step / 6f))]);

    private static SKShader MakeShades(Vector2 size, float hue)
    {
        using var strength = Run(new SKPoint(size.X, 0), Color.White, PureHue(hue));
        using var brightness = Run(new SKPoint(0, size.Y), Color.White, Color.Black);
        // The product per channel equals value * (1 - saturation * (1 - pure hue)), as in
        // Hsv.ToColor, so the marker stands on the colour it picks.
        return SKShader.CreateBlend(SKBlendMode.Multiply, strength, brightness);
    }

    private static SKShader Run(SKPoint to, params Color[] colors) =>
        SKShader.CreateLinearGradient(SKPoint.Empty, to, Array.ConvertAll(colors, Painter.ToSkia), SKShaderTileMode.Clamp);

    private static Color PureHue(float hue) => Hsv.ToColor(new Vector3(hue, 1, 1));
}
