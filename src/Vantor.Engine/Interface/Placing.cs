using System.Numerics;

namespace Vantor.Engine;

/// <summary>Says where pieces stand. Each call answers its piece, so that one line says it all.</summary>
public static class Placing
{
    /// <summary>By the distance from the parent's left and top edge.</summary>
    public static T At<T>(this T piece, float left, float top) where T : Piece => piece.Pin(0, 1, left, -top);

    /// <inheritdoc cref="At{T}(T, float, float)"/>
    public static T At<T>(this T piece, float left, float top, float width, float height) where T : Piece =>
        piece.Pin(0, 1, left, -top).Size(width, height);

    public static T TopLeft<T>(this T piece, float x = 0, float y = 0) where T : Piece => piece.Pin(0, 1, x, -y);

    /// <summary>In the middle of the top edge.</summary>
    public static T Top<T>(this T piece, float y = 0) where T : Piece => piece.Pin(0.5f, 1, 0, -y);

    public static T TopRight<T>(this T piece, float x = 0, float y = 0) where T : Piece => piece.Pin(1, 1, -x, -y);

    /// <summary>In the middle of the left edge.</summary>
    public static T Left<T>(this T piece, float x = 0) where T : Piece => piece.Pin(0, 0.5f, x, 0);

    public static T Centre<T>(this T piece, float right = 0, float down = 0) where T : Piece =>
        piece.Pin(0.5f, 0.5f, right, -down);

    /// <summary>In the middle of the right edge.</summary>
    public static T Right<T>(this T piece, float x = 0) where T : Piece => piece.Pin(1, 0.5f, -x, 0);

    public static T BottomLeft<T>(this T piece, float x = 0, float y = 0) where T : Piece => piece.Pin(0, 0, x, y);

    /// <summary>In the middle of the bottom edge.</summary>
    public static T Bottom<T>(this T piece, float y = 0) where T : Piece => piece.Pin(0.5f, 0, 0, y);

    public static T BottomRight<T>(this T piece, float x = 0, float y = 0) where T : Piece => piece.Pin(1, 0, -x, y);

    /// <summary>Over all of the parent, but for a margin.</summary>
    public static T Fill<T>(this T piece, Edges margin = default) where T : Piece =>
        piece.FillWidth(margin.Left, margin.Right).FillHeight(margin.Top, margin.Bottom);

    /// <summary>From the parent's left edge to its right one.</summary>
    public static T FillWidth<T>(this T piece, float left = 0, float right = 0) where T : Piece
    {
        var rect = piece.Rect;
        rect.AnchorMin = rect.AnchorMin with { X = 0 };
        rect.AnchorMax = rect.AnchorMax with { X = 1 };
        rect.SetMargins(0, left, right);
        return piece;
    }

    /// <summary>From the parent's top edge to its bottom one.</summary>
    public static T FillHeight<T>(this T piece, float top = 0, float bottom = 0) where T : Piece
    {
        var rect = piece.Rect;
        rect.AnchorMin = rect.AnchorMin with { Y = 0 };
        rect.AnchorMax = rect.AnchorMax with { Y = 1 };
        rect.SetMargins(1, bottom, top);
        return piece;
    }

    public static T Size<T>(this T piece, float width, float height) where T : Piece => piece.Width(width).Height(height);

    public static T Width<T>(this T piece, float width) where T : Piece
    {
        piece.Rect.FixLength(0, width);
        return piece;
    }

    public static T Height<T>(this T piece, float height) where T : Piece
    {
        piece.Rect.FixLength(1, height);
        return piece;
    }

    /// <summary>Takes a share of the free room in its row or column.</summary>
    public static T Grow<T>(this T piece, float share = 1) where T : Piece
    {
        piece.Rect.Grow = share;
        return piece;
    }

    /// <summary>Leaves the piece out of the row or column it is in, to stand where it is pinned.</summary>
    public static T Floating<T>(this T piece) where T : Piece
    {
        piece.Rect.IsFloating = true;
        return piece;
    }

    public static T Named<T>(this T piece, string name) where T : Piece
    {
        piece.Object.Name = name;
        return piece;
    }

    /// <summary>Switched off to begin with.</summary>
    public static T Hidden<T>(this T piece) where T : Piece
    {
        piece.Object.SetActive(false);
        return piece;
    }

    public static T Opacity<T>(this T piece, float opacity) where T : Piece
    {
        piece.Rect.Opacity = opacity;
        return piece;
    }

    /// <summary>Ties the piece's own corner, edge or middle to that of the parent.</summary>
    private static T Pin<T>(this T piece, float x, float y, float right, float up) where T : Piece
    {
        var rect = piece.Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(x, y);
        rect.Offset = new Vector2(right, up);
        return piece;
    }
}
