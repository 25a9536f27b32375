using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Colour that runs into another one across the widget: page backgrounds, and darkness behind text.</summary>
public sealed class GradientPanel : Graphic
{
    [Authored] private Color _toColor = Color.Clear;
    [Authored] private Vector2 _from = new(0, 0);
    [Authored] private Vector2 _to = new(0, 1);
    [Authored] private bool _isRound;
    [Authored] private float _radius;
    private readonly SKPaint _brush = new() { IsDither = true };
    private (Color, Color, Vector2) _madeFor;

    /// <summary>The colour that <see cref="Graphic.Color"/> runs into.</summary>
    public Color ToColor
    {
        get => _toColor;
        set => Change(ref _toColor, value);
    }

    /// <summary>Of the corners.</summary>
    public float Radius
    {
        get => _radius;
        set => Change(ref _radius, value);
    }

    internal override bool IsOpaque => Color.A >= 1 && _toColor.A >= 1 && _radius == 0;

    /// <summary>Sets where the colours begin and end, as shares of the area from its top left.</summary>
    public void Run(Vector2 from, Vector2 to, bool isRound = false)
    {
        (_from, _to, _isRound) = (from, to, isRound);
        _madeFor = default;
        Changed();
    }

    protected internal override void Draw(Painter painter, Vector2 size)
    {
        var key = (Color, _toColor, size);
        if (_madeFor != key || _brush.Shader is null)
        {
            _madeFor = key;
            _brush.Shader?.Dispose();
            _brush.Shader = MakeShader(size);
        }
        painter.Fill(new Rect(Vector2.Zero, size), _brush, _radius);
    }

    protected override void OnDestroyed()
    {
        _brush.Shader?.Dispose();
        _brush.Dispose();
    }

    private SKShader MakeShader(Vector2 size)
    {
        SKColor[] colors = [Painter.ToSkia(Color), Painter.ToSkia(_toColor)];
        var from = new SKPoint(_from.X * size.X, _from.Y * size.Y);
        if (!_isRound)
            return SKShader.CreateLinearGradient(from, new SKPoint(_to.X * size.X, _to.Y * size.Y), colors, SKShaderTileMode.Clamp);
        // An ellipse that reaches its end colour at the far edges.
        var reach = (_to - _from) * size;
        var shape = SKMatrix.CreateScale(MathF.Abs(reach.X), MathF.Abs(reach.Y)).PostConcat(SKMatrix.CreateTranslation(from.X, from.Y));
        return SKShader.CreateRadialGradient(SKPoint.Empty, 1, colors, null, SKShaderTileMode.Clamp, shape);
    }
}
