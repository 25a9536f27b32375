using System.Numerics;

namespace Vantor.Engine;

/// <summary>The broken ring: a circle of segments, some of them lit. It counts down, ranks, rates and waits.</summary>
public sealed class BrokenRing : Graphic
{
    [Authored] private int _segments = 6;
    [Authored] private float _lit = 6;
    [Authored] private float _thickness = 5;
    [Authored] private float _gap = 7;
    [Authored] private float _start;
    [Authored] private Color _unlitColor = new(1, 1, 1, 0.18f);

    public int Segments
    {
        get => _segments;
        set => Change(ref _segments, Math.Max(value, 1));
    }

    /// <summary>How many segments are lit, from the top clockwise; a fraction lights part of the next.</summary>
    public float Lit
    {
        get => _lit;
        set => Change(ref _lit, value);
    }

    public float Thickness
    {
        get => _thickness;
        set => Change(ref _thickness, value);
    }

    /// <summary>Room between segments, along the ring.</summary>
    public float Gap
    {
        get => _gap;
        set => Change(ref _gap, value);
    }

    /// <summary>Degrees clockwise from the top at which the first segment begins.</summary>
    public float Start
    {
        get => _start;
        set => Change(ref _start, value);
    }

    public Color UnlitColor
    {
        get => _unlitColor;
        set => Change(ref _unlitColor, value);
    }

    protected internal override void Draw(Painter painter, Vector2 size)
    {
        var radius = (MathF.Min(size.X, size.Y) - _thickness) / 2;
        if (radius <= 0) return;
        var step = 360f / _segments;
        var gap = _segments > 1 ? _gap / radius * Maths.RadiansToDegrees : 0;
        var sweep = step - gap;
        var lit = Color * Tint;
        for (var i = 0; i < _segments; i++)
        {
            var from = _start + i * step + gap / 2;
            var share = Maths.Clamp01(_lit - i);
            if (share < 1) painter.Arc(size / 2, radius, from + sweep * share, sweep * (1 - share), _unlitColor, _thickness);
            if (share > 0) painter.Arc(size / 2, radius, from, sweep * share, lit, _thickness);
        }
    }
}
