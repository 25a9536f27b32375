using System.Numerics;

namespace Vantor.Engine;

public enum SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>Sets a number by the place of a handle.</summary>
public sealed class Slider : Selectable
{
    [Authored] private float _min;
    [Authored] private float _max = 1;
    [Authored] private float _value;
    [Authored] private bool _wholeNumbers;
    [Authored] private float _step;
    [Authored] private SliderDirection _direction;
    [Authored] private LayoutRect? _fill;
    [Authored] private LayoutRect? _handle;
    [Authored] private Signal<float> _changed = new();
    private bool _isHeld;

    /// <summary>Raised with the new value whenever it really changes, by hand or by code.</summary>
    public Signal<float> Changed => _changed;

    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Value = _value;
            ShowValue();
        }
    }

    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Value = _value;
            ShowValue();
        }
    }

    public bool WholeNumbers
    {
        get => _wholeNumbers;
        set
        {
            _wholeNumbers = value;
            Value = _value;
        }
    }

    /// <summary>The hand moves it to multiples of this only; code may set any value. 0 leaves it free.</summary>
    public float Step
    {
        get => _step;
        set => _step = value;
    }

    public float Value
    {
        get => _value;
        set
        {
            if (SetSilently(value)) _changed.Raise(_value);
        }
    }

    /// <summary>The value's place between the ends, 0 to 1.</summary>
    public float Share
    {
        get => Maths.InverseLerp(_min, _max, _value);
        set => Value = Maths.Lerp(_min, _max, value);
    }

    public SliderDirection Direction
    {
        get => _direction;
        set
        {
            _direction = value;
            ShowValue();
        }
    }

    /// <summary>The widget that reaches from the start to the value.</summary>
    public LayoutRect? Fill
    {
        get => _fill;
        set
        {
            _fill = value;
            ShowValue();
        }
    }

    /// <summary>The widget that stands at the value.</summary>
    public LayoutRect? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            ShowValue();
        }
    }

    private bool IsVertical => _direction >= SliderDirection.BottomToTop;

    private bool IsReversed => _direction is SliderDirection.RightToLeft or SliderDirection.TopToBottom;

    /// <summary>Sets the value without telling anyone; answers whether it changed.</summary>
    public bool SetSilently(float value)
    {
        value = Math.Clamp(value, MathF.Min(_min, _max), MathF.Max(_min, _max));
        if (_wholeNumbers) value = MathF.Round(value);
        if (float.IsNaN(value) || value == _value) return false;
        _value = value;
        ShowValue();
        return true;
    }

    /// <summary>The nearest multiple of <see cref="Step"/>, reckoned in decimals, or 27 steps of 0.05 would not be 1.35.</summary>
    public float Snap(float value) => _step > 0 ? (float)(decimal.Round((decimal)(value / _step)) * (decimal)_step) : value;

    protected override bool OnPointer(in PointerEvent e)
    {
        if (e.Kind == PointerEventKind.Press) _isHeld = true;
        if (e.Kind == PointerEventKind.Release) _isHeld = false;
        if (!_isHeld || e.Kind is not (PointerEventKind.Press or PointerEventKind.Drag)) return base.OnPointer(e);

        var place = Rect.ToLocal(e.Position) / Vector2.Max(Rect.Size, Vector2.One);
        var share = Maths.Clamp01(IsVertical ? place.Y : place.X);
        Value = Snap(Maths.Lerp(_min, _max, IsReversed ? 1 - share : share));
        return true;
    }

    private void ShowValue()
    {
        var axis = IsVertical ? 1 : 0;
        var share = IsReversed ? 1 - Share : Share;
        if (_fill.IsAlive())
        {
            var (from, to) = IsReversed ? (share, 1f) : (0f, share);
            var (min, max) = (_fill.AnchorMin, _fill.AnchorMax);
            (min[axis], max[axis]) = (from, to);
            (_fill.AnchorMin, _fill.AnchorMax) = (min, max);
        }
        if (!_handle.IsAlive()) return;
        var anchor = _handle.AnchorMin;
        anchor[axis] = share;
        _handle.AnchorMin = _handle.AnchorMax = anchor;
    }
}
