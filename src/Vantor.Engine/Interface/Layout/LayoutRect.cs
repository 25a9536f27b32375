using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// The anchors, pivot and size of a widget within its parent. All figures count up from the bottom
/// left, like screen points; one unit is a pixel of a 1280 by 720 window.
/// </summary>
public sealed class LayoutRect : Widget
{
    [Authored] private Vector2 _anchorMin = Vector2.Zero;
    [Authored] private Vector2 _anchorMax = Vector2.One;
    [Authored] private Vector2 _pivot = new(0.5f);
    [Authored] private Vector2 _offset;
    [Authored] private Vector2 _extra;
    [Authored] private bool _fitsWidth = true;
    [Authored] private bool _fitsHeight = true;
    [Authored] private float _grow;
    [Authored] private bool _isFloating;
    [Authored] private bool _clips;
    [Authored] private bool _isModal;
    [Authored] private bool _isOnTop;
    [Authored] private bool _fillsWindow;
    [Authored] private float _opacity = 1;

    private Vector2 _shift;
    private Vector2 _size;
    private bool _isStale = true;
    private float _contentWidth = -1;
    private float _contentHeight = -1;
    private float _contentHeightFor = -1;

    private List<Graphic>? _graphics;

    /// <summary>When the widget was last shown, and where in the drawing order.</summary>
    internal DisplayOrder Shown;

    /// <summary>Share of the parent's area that the lower left corner is tied to.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Change(ref _anchorMin, value);
    }

    /// <summary>Share of the parent's area that the upper right corner is tied to.</summary>
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Change(ref _anchorMax, value);
    }

    /// <summary>The point, as a share of the own size, that the widget is placed, turned and scaled by.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Change(ref _pivot, value);
    }

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 Offset
    {
        get => _offset;
        set => Change(ref _offset, value);
    }

    /// <summary>What the size is beyond the distance of the anchors.</summary>
    public Vector2 ExtraSize
    {
        get => _extra;
        set
        {
            _fitsWidth = _fitsHeight = false;
            Change(ref _extra, value);
        }
    }

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _offset - _extra * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => _offset + _extra * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The size as laid out last; setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get => _size;
        set
        {
            Width = value.X;
            Height = value.Y;
        }
    }

    /// <inheritdoc cref="Size"/>
    public float Width
    {
        get => _size.X;
        set
        {
            _fitsWidth = false;
            Change(ref _extra, _extra with { X = value - (_anchorMax.X - _anchorMin.X) * ParentSize.X });
        }
    }

    /// <inheritdoc cref="Size"/>
    public float Height
    {
        get => _size.Y;
        set
        {
            _fitsHeight = false;
            Change(ref _extra, _extra with { Y = value - (_anchorMax.Y - _anchorMin.Y) * ParentSize.Y });
        }
    }

    /// <summary>Whether the widget is as wide as its content, where its anchors don't stretch it.</summary>
    public bool FitsWidth
    {
        get => _fitsWidth;
        set => Change(ref _fitsWidth, value);
    }

    /// <summary>Share of the free room that the widget takes in a row or column; 0 takes none.</summary>
    public float Grow
    {
        get => _grow;
        set => Change(ref _grow, value);
    }

    /// <summary>Left out by the row or column it is in and placed by its own anchors.</summary>
    public bool IsFloating
    {
        get => _isFloating || _fillsWindow;
        set => Change(ref _isFloating, value);
    }

    /// <summary>Hides what reaches beyond the edges.</summary>
    public bool Clips
    {
        get => _clips;
        set => _clips = value;
    }

    /// <summary>While it shows, neither pointer nor focus reaches anything that lies below it.</summary>
    public bool IsModal
    {
        get => _isModal;
        set => _isModal = value;
    }

    /// <summary>Drawn over everything else of its canvas, and not cut off by what holds it: open lists, hints.</summary>
    public bool IsOnTop
    {
        get => _isOnTop;
        set => _isOnTop = value;
    }

    /// <summary>
    /// Covers the whole canvas, whatever it lies in, and neither moves nor fades with it: the background of a page
    /// and the veil behind a popup.
    /// </summary>
    public bool FillsWindow
    {
        get => _fillsWindow;
        set => Change(ref _fillsWindow, value);
    }

    /// <summary>Of the widget and everything in it.</summary>
    public float Opacity
    {
        get => _opacity;
        set => _opacity = value;
    }

    /// <summary>Moves what is seen, right and up, without touching the layout: for motion and shaking.</summary>
    public Vector2 Shift
    {
        get => _shift;
        set => _shift = value;
    }

    /// <summary>What is drawn here, in the order of the components.</summary>
    internal ReadOnlySpan<Graphic> Graphics => CollectionsMarshal.AsSpan(_graphics);

    public LayoutRect? Parent => Transform.Parent is { } parent ? Of(parent.Object) : null;

    /// <summary>The canvas that shows the widget, if any.</summary>
    public Canvas? Canvas => Object.GetInParents<Canvas>(includeInactive: true);

    /// <summary>The pivot in pixels from the bottom left of the drawing area.</summary>
    public Vector2 ScreenPosition
    {
        get
        {
            var point = Vector2.Transform(new Vector2(_pivot.X, 1 - _pivot.Y) * _size, CurrentPlace());
            return point with { Y = ScreenHeight - point.Y };
        }
        set
        {
            if (Parent is not { } parent || !Matrix3x2.Invert(parent.CurrentPlace(), out var toParent)) return;
            var inParent = Vector2.Transform(value with { Y = ScreenHeight - value.Y }, toParent);
            inParent.Y = parent._size.Y - inParent.Y;
            Offset = inParent - AnchorPoint(parent._size);
        }
    }

    /// <summary>The smallest upright rectangle round the widget, in pixels from the bottom left of the drawing area.</summary>
    public Rect ScreenRect
    {
        get
        {
            Span<Vector2> corners = stackalloc Vector2[4];
            GetCorners(corners);
            var min = Vector2.Min(Vector2.Min(corners[0], corners[1]), Vector2.Min(corners[2], corners[3]));
            var max = Vector2.Max(Vector2.Max(corners[0], corners[1]), Vector2.Max(corners[2], corners[3]));
            return new Rect(min, max - min);
        }
    }

    /// <summary>The four corners in pixels from the bottom left of the drawing area: bottom left first, then clockwise.</summary>
    public void GetCorners(Span<Vector2> corners)
    {
        var place = CurrentPlace();
        var height = ScreenHeight;
        corners[0] = new Vector2(0, _size.Y);
        corners[1] = Vector2.Zero;
        corners[2] = new Vector2(_size.X, 0);
        corners[3] = _size;
        foreach (ref var corner in corners[..4])
        {
            corner = Vector2.Transform(corner, place);
            corner.Y = height - corner.Y;
        }
    }

    /// <summary>Whether a point of the screen lies on the widget.</summary>
    public bool Contains(Vector2 screenPoint)
    {
        var point = ToLocal(screenPoint);
        return point.X >= 0 && point.Y >= 0 && point.X < _size.X && point.Y < _size.Y;
    }

    /// <summary>A point of the screen in units from the widget's own bottom left corner.</summary>
    public Vector2 ToLocal(Vector2 screenPoint)
    {
        if (!Matrix3x2.Invert(CurrentPlace(), out var inverse)) return new Vector2(-1);
        var point = Vector2.Transform(screenPoint with { Y = ScreenHeight - screenPoint.Y }, inverse);
        return point with { Y = _size.Y - point.Y };
    }

    /// <summary>Lays out the canvas that the widget is on at once, as far as anything in it changed.</summary>
    public void UpdateNow() => Canvas?.UpdateLayout();

    internal static LayoutRect? Of(SceneObject item)
    {
        var components = item.ComponentList;
        return components.Count > 0 && components[0] is LayoutRect first ? first : item.Get<LayoutRect>();
    }

    /// <summary>Children came, went or changed places: rows and columns follow.</summary>
    internal static void ChildrenChanged(Transform? parent)
    {
        if (parent is not null) Of(parent.Object)?.Invalidate();
    }

    /// <summary>Has the widget, and all that holds it, measured and laid out again before it is next shown.</summary>
    internal void Invalidate()
    {
        for (var current = this; current is not null && !(current._isStale && current._contentWidth < 0); current = current.Parent)
        {
            current._isStale = true;
            current._contentWidth = current._contentHeight = -1;
        }
    }

    internal void Show(Graphic graphic)
    {
        _graphics ??= [];
        var components = Object.ComponentList;
        var at = _graphics.Count;
        while (at > 0 && components.IndexOf(_graphics[at - 1]) > components.IndexOf(graphic)) at--;
        _graphics.Insert(at, graphic);
    }

    internal void Hide(Graphic graphic) => _graphics?.Remove(graphic);

    protected override void OnEnabled() => InvalidateAround();

    protected override void OnDisabled() => InvalidateAround();

    // ---- sizes asked for ----

    /// <summary>The width that a row or column should give the widget, if it can.</summary>
    internal float WantedWidth => _fitsWidth || _anchorMin.X != _anchorMax.X ? ContentWidth : _extra.X;

    internal float WantedHeight(float width) =>
        _fitsHeight || _anchorMin.Y != _anchorMax.Y ? ContentHeight(width) : _extra.Y;

    internal float ContentWidth
    {
        get
        {
            if (_contentWidth < 0) _contentWidth = LayoutContent.WidthOf(this);
            return _contentWidth;
        }
    }

    internal float ContentHeight(float width)
    {
        if (_contentHeight >= 0 && _contentHeightFor == width) return _contentHeight;
        _contentHeight = LayoutContent.HeightOf(this, width);
        _contentHeightFor = width;
        return _contentHeight;
    }

    /// <summary>How wide the parent must be for the widget to fit it as it is anchored.</summary>
    internal float WidthAround => _anchorMin.X != _anchorMax.X
        ? ContentWidth - _extra.X
        : WantedWidth + MathF.Abs(_offset.X);

    internal float HeightAround(float parentWidth)
    {
        var width = WidthWithin(parentWidth);
        return _anchorMin.Y != _anchorMax.Y ? ContentHeight(width) - _extra.Y : WantedHeight(width) + MathF.Abs(_offset.Y);
    }

    // ---- placing ----

    /// <summary>Takes the place that the own anchors say, within a parent of the given size.</summary>
    internal void PlaceByAnchors(Vector2 parentSize, Vector2 parentPivot)
    {
        if (_fillsWindow && Canvas is { } canvas)
        {
            Arrange(canvas.Rect._size);
            return;
        }
        var width = WidthWithin(parentSize.X);
        var height = _anchorMin.Y != _anchorMax.Y
            ? (_anchorMax.Y - _anchorMin.Y) * parentSize.Y + _extra.Y
            : WantedHeight(width);
        var size = Vector2.Max(new Vector2(width, height), Vector2.Zero);
        Place(AnchorPoint(parentSize) + _offset - parentPivot * parentSize, size);
    }

    /// <summary>Takes a place that a row or column gives, by its distance from the parent's top left corner.</summary>
    internal void PlaceAt(Vector2 topLeft, Vector2 size, Vector2 parentSize, Vector2 parentPivot)
    {
        var bottomLeft = new Vector2(topLeft.X, parentSize.Y - topLeft.Y - size.Y);
        Place(bottomLeft + _pivot * size - parentPivot * parentSize, size);
    }

    /// <summary>Lays out everything in the widget that changed since the last time.</summary>
    internal void Arrange(Vector2 size)
    {
        if (!_isStale && size == _size) return;
        _size = size;
        // Cleared first: what a child changes while it is laid out counts for the next time.
        _isStale = false;
        if (_contentWidth < 0) _contentWidth = LayoutContent.WidthOf(this);
        var group = Object.Get<LayoutGroup>();
        if (group is { Enabled: true }) group.Arrange(size);
        foreach (var child in Transform)
        {
            if (!child.Object.ActiveSelf || Of(child.Object) is not { } rect) continue;
            if (group is not { Enabled: true } || rect.IsFloating) rect.PlaceByAnchors(size, _pivot);
        }
    }

    /// <summary>Stretches the widget along an axis, 0 or 1, but for margins at its lower and upper end.</summary>
    internal void SetMargins(int axis, float lower, float upper)
    {
        _extra[axis] = -lower - upper;
        _offset[axis] = lower + _extra[axis] * _pivot[axis];
        InvalidateAround();
    }

    /// <summary>Gives the widget a length of its own; a stretched one is tied to where its stretch began.</summary>
    internal void FixLength(int axis, float length)
    {
        if (_anchorMin[axis] != _anchorMax[axis])
            _anchorMin[axis] = _anchorMax[axis] = _pivot[axis] = axis == 0 ? 0 : 1;
        _extra[axis] = length;
        if (axis == 0) _fitsWidth = false;
        else _fitsHeight = false;
        InvalidateAround();
    }

    /// <summary>Where the widget is now, from its own top left corner, y down, to pixels of the drawing area.</summary>
    internal Matrix3x2 CurrentPlace()
    {
        if (Parent is { } parent && !_fillsWindow) return PlaceWithin(parent.CurrentPlace(), parent);
        return Canvas?.ToScreen ?? Matrix3x2.Identity;
    }

    internal Matrix3x2 PlaceWithin(in Matrix3x2 parentPlace, LayoutRect parent)
    {
        var transform = Transform;
        var position = transform.LocalPosition;
        var pivot = new Vector2(_pivot.X, 1 - _pivot.Y) * _size;
        var origin = new Vector2(parent._pivot.X, 1 - parent._pivot.Y) * parent._size + new Vector2(position.X + _shift.X, -position.Y - _shift.Y);
        var scale = transform.LocalScale;
        var rotation = transform.LocalRotation;
        if (scale.X == 1 && scale.Y == 1 && rotation.W == 1)
            return Matrix3x2.CreateTranslation(origin - pivot) * parentPlace;

        // The turn may also be about x or y, as for a card that flips: it shows as a squeeze.
        var turn = new Matrix3x2(
            (1 - 2 * (rotation.Y * rotation.Y + rotation.Z * rotation.Z)) * scale.X,
            -2 * (rotation.X * rotation.Y + rotation.Z * rotation.W) * scale.X,
            -2 * (rotation.X * rotation.Y - rotation.Z * rotation.W) * scale.Y,
            (1 - 2 * (rotation.X * rotation.X + rotation.Z * rotation.Z)) * scale.Y,
            0, 0);
        return Matrix3x2.CreateTranslation(-pivot) * turn * Matrix3x2.CreateTranslation(origin) * parentPlace;
    }

    private static float ScreenHeight => Interface.Current.Size.Y;

    private Vector2 ParentSize => Parent?._size ?? Vector2.Zero;

    private float WidthWithin(float parentWidth) => _anchorMin.X != _anchorMax.X
        ? (_anchorMax.X - _anchorMin.X) * parentWidth + _extra.X
        : WantedWidth;

    private Vector2 AnchorPoint(Vector2 parentSize) =>
        (_anchorMin + (_anchorMax - _anchorMin) * _pivot) * parentSize;

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        _fitsWidth = _fitsHeight = false;
        _extra = max - min;
        _offset = min + _extra * _pivot;
        Invalidate();
    }

    private void Place(Vector2 position, Vector2 size)
    {
        var place = new Vector3(position, Transform.LocalPosition.Z);
        if (Transform.LocalPosition != place) Transform.LocalPosition = place;
        Arrange(size);
    }

    private void InvalidateAround()
    {
        Invalidate();
        Parent?.Invalidate();
    }

    private void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        InvalidateAround();
    }
}
