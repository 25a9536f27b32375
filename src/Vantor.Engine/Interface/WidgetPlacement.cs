using System.Numerics;

namespace Vantor.Engine;

/// <summary>Says where widgets stand. Each call answers its widget, so that one line says it all.</summary>
public static class WidgetPlacement
{
    /// <summary>By the distance from the parent's left and top edge.</summary>
    public static T At<T>(this T widget, float left, float top) where T : Widget => widget.Pin(0, 1, left, -top);

    /// <inheritdoc cref="At{T}(T, float, float)"/>
    public static T At<T>(this T widget, float left, float top, float width, float height) where T : Widget =>
        widget.Pin(0, 1, left, -top).Size(width, height);

    public static T TopLeft<T>(this T widget, float x = 0, float y = 0) where T : Widget => widget.Pin(0, 1, x, -y);

    /// <summary>In the middle of the top edge.</summary>
    public static T Top<T>(this T widget, float y = 0) where T : Widget => widget.Pin(0.5f, 1, 0, -y);

    public static T TopRight<T>(this T widget, float x = 0, float y = 0) where T : Widget => widget.Pin(1, 1, -x, -y);

    /// <summary>In the middle of the left edge.</summary>
    public static T Left<T>(this T widget, float x = 0) where T : Widget => widget.Pin(0, 0.5f, x, 0);

    public static T Centre<T>(this T widget, float right = 0, float down = 0) where T : Widget =>
        widget.Pin(0.5f, 0.5f, right, -down);

    /// <summary>In the middle of the right edge.</summary>
    public static T Right<T>(this T widget, float x = 0) where T : Widget => widget.Pin(1, 0.5f, -x, 0);

    public static T BottomLeft<T>(this T widget, float x = 0, float y = 0) where T : Widget => widget.Pin(0, 0, x, y);

    /// <summary>In the middle of the bottom edge.</summary>
    public static T Bottom<T>(this T widget, float y = 0) where T : Widget => widget.Pin(0.5f, 0, 0, y);

    public static T BottomRight<T>(this T widget, float x = 0, float y = 0) where T : Widget => widget.Pin(1, 0, -x, y);

    /// <summary>Over all of the parent, but for a margin.</summary>
    public static T Fill<T>(this T widget, Edges margin = default) where T : Widget =>
        widget.FillWidth(margin.Left, margin.Right).FillHeight(margin.Top, margin.Bottom);

    /// <summary>From the parent's left edge to its right one.</summary>
    public static T FillWidth<T>(this T widget, float left = 0, float right = 0) where T : Widget
    {
        var rect = widget.Rect;
        rect.AnchorMin = rect.AnchorMin with { X = 0 };
        rect.AnchorMax = rect.AnchorMax with { X = 1 };
        rect.SetMargins(0, left, right);
        return widget;
    }

    /// <summary>From the parent's top edge to its bottom one.</summary>
    public static T FillHeight<T>(this T widget, float top = 0, float bottom = 0) where T : Widget
    {
        var rect = widget.Rect;
        rect.AnchorMin = rect.AnchorMin with { Y = 0 };
        rect.AnchorMax = rect.AnchorMax with { Y = 1 };
        rect.SetMargins(1, bottom, top);
        return widget;
    }

    public static T Size<T>(this T widget, float width, float height) where T : Widget => widget.Width(width).Height(height);

    public static T Width<T>(this T widget, float width) where T : Widget
    {
        widget.Rect.FixLength(0, width);
        return widget;
    }

    public static T Height<T>(this T widget, float height) where T : Widget
    {
        widget.Rect.FixLength(1, height);
        return widget;
    }

    /// <summary>Takes a share of the free room in its row or column.</summary>
    public static T Grow<T>(this T widget, float share = 1) where T : Widget
    {
        widget.Rect.Grow = share;
        return widget;
    }

    /// <summary>Leaves the widget out of the row or column it is in, to stand where it is pinned.</summary>
    public static T Floating<T>(this T widget) where T : Widget
    {
        widget.Rect.IsFloating = true;
        return widget;
    }

    public static T Named<T>(this T widget, string name) where T : Widget
    {
        widget.Object.Name = name;
        return widget;
    }

    /// <summary>Switched off to begin with.</summary>
    public static T Hidden<T>(this T widget) where T : Widget
    {
        widget.Object.SetActive(false);
        return widget;
    }

    public static T Opacity<T>(this T widget, float opacity) where T : Widget
    {
        widget.Rect.Opacity = opacity;
        return widget;
    }

    /// <summary>Ties the widget's own corner, edge or middle to that of the parent.</summary>
    private static T Pin<T>(this T widget, float x, float y, float right, float up) where T : Widget
    {
        var rect = widget.Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(x, y);
        rect.Offset = new Vector2(right, up);
        return widget;
    }
}
