using System.Numerics;

namespace Vantor.Engine;

/// <summary>Shows how much of something is in view, and moves it. Vertical ones have 1 at the top, others 0 at the left.</summary>
public sealed class ScrollBar : Selectable
{
    [Authored] private float _value = 1;
    [Authored] private float _handleShare = 1;
    [Authored] private bool _isVertical = true;
    [Authored] private LayoutRect? _handle;
    [Authored] private Signal<float> _changed = new();
    private float _heldAt;

    /// <summary>Raised with the new value, whoever changed it.</summary>
    public Signal<float> Changed => _changed;

    public bool IsVertical
    {
        get => _isVertical;
        set
        {
            _isVertical = value;
            ShowHandle();
        }
    }

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = Maths.Clamp01(value);
            if (value == _value) return;
            _value = value;
            ShowHandle();
            _changed.Raise(value);
        }
    }

    public LayoutRect? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            ShowHandle();
        }
    }

    /// <summary>Shows where a scroll view stands without moving it.</summary>
    internal void Show(float value, float share)
    {
        share = Math.Clamp(share, 0.05f, 1);
        // With nothing to scroll it would only be in the way.
        Rect.Opacity = share < 1 ? 1 : 0;
        if (value == _value && share == _handleShare) return;
        (_value, _handleShare) = (value, share);
        ShowHandle();
    }

    protected override bool OnPointer(in PointerEvent e)
    {
        if (e.Kind is not (PointerEventKind.Press or PointerEventKind.Drag)) return base.OnPointer(e);
        var axis = _isVertical ? 1 : 0;
        var place = (Rect.ToLocal(e.Position) / Vector2.Max(Rect.Size, Vector2.One))[axis];
        var room = 1 - _handleShare;
        if (e.Kind == PointerEventKind.Press)
        {
            // The handle keeps its place under the hand; beside it, it jumps there.
            _heldAt = place - _value * room;
            if (_heldAt < 0 || _heldAt > _handleShare) _heldAt = _handleShare / 2;
        }
        if (room > 0) Value = (place - _heldAt) / room;
        return true;
    }

    private void ShowHandle()
    {
        if (!_handle.IsAlive()) return;
        var axis = _isVertical ? 1 : 0;
        var from = _value * (1 - _handleShare);
        var (min, max) = (_handle.AnchorMin, _handle.AnchorMax);
        (min[axis], max[axis]) = (from, from + _handleShare);
        (_handle.AnchorMin, _handle.AnchorMax) = (min, max);
    }
}
