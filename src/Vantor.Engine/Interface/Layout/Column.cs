/*
 * Stacks the items that FindItems collects, settling each item's width before its height because
 * the height is asked for at that width. ContentWidth and ContentHeight answer how much room the
 * column wants. Arrange measures again, shares out the spare height, then places the items from
 * the top down.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>Widgets one below the other, from top to bottom.</summary>
public sealed class Column() : StackLayout(Alignment.Stretch)
{
    private float[] _heights = new float[4];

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
        var height = Padding.Height + Gaps;
        foreach (var item in Items) height += item.WantedHeight(WidthOf(item, width - Padding.Width));
        return height;
    }

    internal override void Arrange(Vector2 size)
    {
        FindItems();
        var room = size.X - Padding.Width;
        // The buffer only grows, so entries past Items.Count can be left over from a longer list.
        if (_heights.Length < Items.Count) _heights = new float[Items.Count * 2];
        for (var i = 0; i < Items.Count; i++) _heights[i] = Items[i].WantedHeight(WidthOf(Items[i], room));
        var gap = Gap;
        var spare = ShareOut(_heights, size.Y - Padding.Height - Gaps);
        var y = Padding.Top;
        Begin(spare, ref y, ref gap);
        for (var i = 0; i < Items.Count; i++)
        {
            var width = WidthOf(Items[i], room);
            var x = Padding.Left + Across(Align, room - width);
            Items[i].PlaceAt(new Vector2(x, y), new Vector2(width, _heights[i]), size, Rect.Pivot);
            y += _heights[i] + gap;
        }
    }

    /// <summary>
    /// Unstretched items are capped by the room: a wanted 120 becomes 100 in a room of 100, and 0
    /// in a negative one.
    /// </summary>
    private float WidthOf(LayoutRect item, float room) =>
        Align == Alignment.Stretch && item.FitsWidth ? room : MathF.Min(item.WantedWidth, MathF.Max(room, 0));
}
