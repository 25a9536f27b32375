using System.Numerics;

namespace Vantor.Engine;

/// <summary>Pieces one below the other, from top to bottom.</summary>
public sealed class Column : LayoutGroup
{
    [Authored] private Alignment _align = Alignment.Stretch;
    [Authored] private Alignment _gather = Alignment.Start;
    private float[] _heights = new float[4];

    /// <summary>How pieces stand in the column's width.</summary>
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
            var width = 0f;
            foreach (var item in Items) width = MathF.Max(width, item.WantedWidth);
            return width + Padding.Width;
        }
    }

    internal override float ContentHeight(float width)
    {
        FindItems();
        var height = Padding.Height + MathF.Max(Items.Count - 1, 0) * Gap;
        foreach (var item in Items) height += item.WantedHeight(WidthOf(item, width - Padding.Width));
        return height;
    }

    internal override void Arrange(Vector2 size)
    {
        FindItems();
        var room = size.X - Padding.Width;
        if (_heights.Length < Items.Count) _heights = new float[Items.Count * 2];
        for (var i = 0; i < Items.Count; i++) _heights[i] = Items[i].WantedHeight(WidthOf(Items[i], room));
        var gap = Gap;
        var spare = LineUp.ShareOut(Items, _heights, size.Y - Padding.Height - MathF.Max(Items.Count - 1, 0) * gap);
        var y = Padding.Top;
        LineUp.Begin(_gather, spare, Items.Count, ref y, ref gap);
        for (var i = 0; i < Items.Count; i++)
        {
            var width = WidthOf(Items[i], room);
            var x = Padding.Left + LineUp.Across(_align, room - width);
            Items[i].PlaceAt(new Vector2(x, y), new Vector2(width, _heights[i]), size, Rect.Pivot);
            y += _heights[i] + gap;
        }
    }

    private float WidthOf(LayoutRect item, float room) =>
        _align == Alignment.Stretch && item.FitsWidth ? room : MathF.Min(item.WantedWidth, MathF.Max(room, 0));
}
