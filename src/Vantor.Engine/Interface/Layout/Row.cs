using System.Numerics;

namespace Vantor.Engine;

/// <summary>Widgets side by side, from left to right.</summary>
public sealed class Row() : StackLayout(Alignment.Center)
{
    private float[] _widths = new float[4];

    internal override float ContentWidth
    {
        get
        {
            FindItems();
            var width = Padding.Width + Gaps;
            foreach (var item in Items) width += item.WantedWidth;
            return width;
        }
    }

    internal override float ContentHeight(float width)
    {
        FindItems();
        ShareOut(width - Padding.Width);
        var height = 0f;
        if (Align == Alignment.Baseline) height = FindBaseline(out var below) + below;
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
        Begin(spare, ref x, ref gap);
        var baseline = Align == Alignment.Baseline ? FindBaseline(out _) : 0;
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            var height = Align == Alignment.Stretch ? room : item.WantedHeight(_widths[i]);
            var y = Padding.Top + (Align == Alignment.Baseline
                ? baseline - LayoutContent.BaselineOf(item, _widths[i], height)
                : Across(Align, room - height));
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

    /// <summary>Gives each widget its width; answers what is left over.</summary>
    private float ShareOut(float room)
    {
        if (_widths.Length < Items.Count) _widths = new float[Items.Count * 2];
        for (var i = 0; i < Items.Count; i++) _widths[i] = Items[i].WantedWidth;
        return ShareOut(_widths, room - Gaps);
    }
}
