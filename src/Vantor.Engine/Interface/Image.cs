using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The way in which a partly filled image grows.</summary>
public enum FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>A panel of plain colour with round corners, or a sprite; either may be filled in part.</summary>
public sealed class Image : Graphic, ILayoutContent
{
    [Authored] private Sprite? _sprite;
    [Authored] private float _radius;
    [Authored] private Color _frameColor = Color.Clear;
    [Authored] private float _frame;
    [Authored] private float _shadow;
    [Authored] private bool _keepsAspect;
    [Authored] private bool _isFilled;
    [Authored] private FillMethod _fillMethod;
    [Authored] private int _fillOrigin;
    [Authored] private bool _fillClockwise = true;
    [Authored] private float _fillAmount = 1;

    /// <summary>What is shown; none makes a plain panel.</summary>
    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            SizeChanged();
        }
    }

    /// <summary>Of the corners.</summary>
    public float Radius
    {
        get => _radius;
        set => Change(ref _radius, value);
    }

    /// <summary>Thickness of a line along the inside of the edges.</summary>
    public float Frame
    {
        get => _frame;
        set => Change(ref _frame, value);
    }

    public Color FrameColor
    {
        get => _frameColor;
        set => Change(ref _frameColor, value);
    }

    /// <summary>How soft a shadow the panel casts; 0 casts none.</summary>
    public float Shadow
    {
        get => _shadow;
        set => Change(ref _shadow, value);
    }

    /// <summary>Fills the area without distorting the sprite, cutting off what is too much.</summary>
    public bool KeepsAspect
    {
        get => _keepsAspect;
        set => Change(ref _keepsAspect, value);
    }

    /// <summary>Whether only a part is shown, as the fill amount says.</summary>
    public bool IsFilled
    {
        get => _isFilled;
        set => Change(ref _isFilled, value);
    }

    public FillMethod FillMethod
    {
        get => _fillMethod;
        set => Change(ref _fillMethod, value);
    }

    /// <summary>
    /// Where filling begins. Horizontal: left, right. Vertical: bottom, top. A quarter: the corners from the bottom
    /// left, clockwise. A half: bottom, left, top, right. A whole turn: bottom, right, top, left.
    /// </summary>
    public int FillOrigin
    {
        get => _fillOrigin;
        set => Change(ref _fillOrigin, value);
    }

    public bool FillClockwise
    {
        get => _fillClockwise;
        set => Change(ref _fillClockwise, value);
    }

    /// <summary>0 to 1.</summary>
    public float FillAmount
    {
        get => _fillAmount;
        set => Change(ref _fillAmount, Maths.Clamp01(value));
    }

    internal override bool IsOpaque =>
        _sprite is null or { IsOpaque: true } && Color.A >= 1 && Tint.A >= 1 && _radius == 0 && !_isFilled;

    internal override int ContentVersion => _sprite?.Version ?? 0;

    float ILayoutContent.ContentWidth => _sprite?.Size.X ?? 0;

    float ILayoutContent.ContentHeight(float width) => _sprite?.Size.Y ?? 0;

    protected internal override void Draw(Painter painter, Vector2 size)
    {
        var area = new Rect(Vector2.Zero, size);
        if (_shadow > 0) painter.Shadow(area, _radius, _shadow, _shadow / 3, new Color(6 / 255f, 8 / 255f, 18 / 255f, 0.7f));
        if (!_isFilled || _fillAmount >= 1) DrawWhole(painter, area);
        else if (_fillAmount > 0) DrawPart(painter, area);
    }

    private void DrawWhole(Painter painter, Rect area)
    {
        var color = Color * Tint;
        if (_sprite is null) painter.Fill(area, color, _radius);
        else if (color.A > 0) DrawSprite(painter, area, color); // a cover that has faded out would still cost every pixel
        if (_frame > 0) painter.Frame(area, _frameColor * Tint, _frame, _radius);
    }

    private void DrawSprite(Painter painter, Rect area, Color color)
    {
        var isCut = _radius > 0 || _keepsAspect;
        if (isCut)
        {
            painter.Canvas.Save();
            painter.ClipRounded(area, _radius);
        }
        var target = area;
        if (_keepsAspect)
        {
            var size = _sprite!.Size * MathF.Max(area.Width / _sprite.Size.X, area.Height / _sprite.Size.Y);
            target = new Rect(area.Center - size / 2, size);
        }
        _sprite!.Draw(painter, target, color);
        if (isCut) painter.Canvas.Restore();
    }

    private void DrawPart(Painter painter, Rect area)
    {
        var canvas = painter.Canvas;
        if (_fillMethod <= FillMethod.Vertical)
        {
            if (_sprite is null && _frame == 0)
            {
                // A bar keeps its round end.
                painter.Fill(StraightPart(area), Color * Tint, _radius);
                return;
            }
            canvas.Save();
            canvas.ClipRect(painter.Snap(StraightPart(area)));
            DrawWhole(painter, area);
            canvas.Restore();
            return;
        }
        // Draws all of it and takes the rest away again: a clip of that shape would have to be made anew each time.
        canvas.SaveLayer(new SKRect(area.X, area.Y, area.Right, area.Top), null);
        DrawWhole(painter, area);
        var (center, start, range) = Turn(area);
        var filled = range * _fillAmount * (_fillClockwise ? 1 : -1);
        painter.EraseSector(center, area.Width + area.Height, start + filled, range * (_fillClockwise ? 1 : -1) - filled);
        canvas.Restore();
    }

    private Rect StraightPart(Rect area)
    {
        var isFromEnd = _fillOrigin == 1;
        if (_fillMethod == FillMethod.Horizontal)
        {
            var width = area.Width * _fillAmount;
            return area with { X = isFromEnd ? area.Right - width : area.X, Width = width };
        }
        // Drawn from the top down, so the bottom is the far end.
        var height = area.Height * _fillAmount;
        return area with { Y = isFromEnd ? area.Y : area.Top - height, Height = height };
    }

    /// <summary>The middle of the turn, where it starts in degrees clockwise from the top, and how far it goes.</summary>
    private (Vector2 Center, float Start, float Range) Turn(Rect area)
    {
        var (left, right, top, bottom, middle) = (area.X, area.Right, area.Y, area.Top, area.Center);
        var ahead = _fillClockwise ? 0 : 1;
        return _fillMethod switch
        {
            FillMethod.Radial360 => (middle, 180 - 90 * _fillOrigin, 360),
            FillMethod.Radial180 => _fillOrigin switch
            {
                0 => (new Vector2(middle.X, bottom), -90 + 180 * ahead, 180),
                1 => (new Vector2(left, middle.Y), 0 + 180 * ahead, 180),
                2 => (new Vector2(middle.X, top), 90 + 180 * ahead, 180),
                _ => (new Vector2(right, middle.Y), 180 + 180 * ahead, 180),
            },
            _ => _fillOrigin switch
            {
                0 => (new Vector2(left, bottom), 0 + 90 * ahead, 90),
                1 => (new Vector2(left, top), 90 + 90 * ahead, 90),
                2 => (new Vector2(right, top), 180 + 90 * ahead, 90),
                _ => (new Vector2(right, bottom), 270 + 90 * ahead, 90),
            },
        };
    }
}
