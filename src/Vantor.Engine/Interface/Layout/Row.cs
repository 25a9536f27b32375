using System.Numerics;

namespace Vantor.Engine;

/// <summary>Pieces side by side, from left to right.</summary>
public sealed class Row : LayoutGroup
{
    [Authored] private Alignment _align = Alignment.Center;
    [Authored] private Alignment _gather = Alignment.Start;
    private float[] _widths = new float[4];

    /// <summary>How pieces stand in the row's height.</summary>
    public Alignment Align
    {
        get => _align;
        set
        {
            _align = value;
            Rect.Invalidate();
        }
    }

    /// <summary>Where the pieces gather when there is room to spare; Stretch spreads them out.</summary>
    public Alignment Gather
    {
        get => _gather;
        set
        {
            _gather = value;
            Rect.Invalidate();
        }
    }

    internal override float ContentWidth
    {
        get
        {
            FindItems();
            var width = Padding.Width + MathF.Max(Items.Count - 1, 0) * Gap;
            foreach (var item in Items) width += item.WantedWidth;
            return width;
        }
    }

    internal override float ContentHeight(float width)
    {
        FindItems();
        ShareOut(width - Padding.Width);
        var height = 0f;
        if (_align == Alignment.Baseline) height = FindBaseline(out var below) + below;
        else for (var i = 0; i < Items.Count; i++) height = MathF.Max(height, Items[i].WantedHeight(_widths[i]));
        return height + Padding.Height;
    }

    internal override void Arrange(Vector2 size)
    {
        FindItems();
        var spare = ShareOut(size.X - Padding.Width);
        var room = size.Y - Padding.Height;
        var gap = Gap;
        var x = Padding.Left;
        LineUp.Begin(_gather, spare, Items.Count, ref x, ref gap);
        var baseline = _align == Alignment.Baseline ? FindBaseline(out _) : 0;
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            var height = _align == Alignment.Stretch ? room : item.WantedHeight(_widths[i]);
            var y = Padding.Top + (_align == Alignment.Baseline
                ? baseline - LayoutContent.BaselineOf(item, _widths[i], height)
                : LineUp.Across(_align, room - height));
            item.PlaceAt(new Vector2(x, y), new Vector2(_widths[i], height), size, Rect.Pivot);
            x += _widths[i] + gap;
        }
    }

    /// <summary>How far the common baseline is from the top, and how far the row reaches below it.</summary>
    private float FindBaseline(out float below)
    {
        var above = below = 0;
        for (var i = 0; i < Items.Count; i++)
        {
            var height = Items[i].WantedHeight(_widths[i]);
            var own = LayoutContent.BaselineOf(Items[i], _widths[i], height);
            above = MathF.Max(above, own);
            below = MathF.Max(below, height - own);
        }
        return above;
    }

    /// <summary>Gives each piece its width; answers what is left over.</summary>
    private float ShareOut(float room)
    {
        if (_widths.Length < Items.Count) _widths = new float[Items.Count * 2];
        for (var i = 0; i < Items.Count; i++) _widths[i] = Items[i].WantedWidth;
        return LineUp.ShareOut(Items, _widths, room - MathF.Max(Items.Count - 1, 0) * Gap);
    }
}
