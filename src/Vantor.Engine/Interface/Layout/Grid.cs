/*
 * Splits the width into _columns equal cells and makes each row as tall as its tallest item at
 * that cell width. ContentHeight and Arrange both use CellWidth and RowHeight, so measuring and
 * placing agree for the same width. Each calls FindItems first, since RowHeight reads Items.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>Widgets in rows of equal cells, filled from the top left.</summary>
public sealed class Grid : LayoutGroup
{
    [Authored] private int _columns = 2;
    /// <summary>
    /// NaN means unset, which leaves 0 usable as a real gap.
    /// </summary>
    [Authored] private float _rowGap = float.NaN;

    public int Columns
    {
        get => _columns;
        set
        {
            // CellWidth divides by this and the row loops advance by it, so 0 must not get in.
            _columns = Math.Max(value, 1);
            Rect.Invalidate();
        }
    }

    /// <summary>Room between rows; the same as between columns unless set.</summary>
    public float RowGap
    {
        get => float.IsNaN(_rowGap) ? Gap : _rowGap;
        set
        {
            _rowGap = value;
            Rect.Invalidate();
        }
    }

    internal override float ContentWidth
    {
        get
        {
            FindItems();
            var widest = 0f;
            foreach (var item in Items) widest = MathF.Max(widest, item.WantedWidth);
            return widest * _columns + Gap * (_columns - 1) + Padding.Width;
        }
    }

    internal override float ContentHeight(float width)
    {
        FindItems();
        var cell = CellWidth(width);
        // Starts one gap short because the loop adds one after every row: three rows of 20 with
        // gap 5 and no padding give -5 + 75 = 70. Without items, the final Max restores the bare
        // padding.
        var height = Padding.Height - RowGap;
        for (var first = 0; first < Items.Count; first += _columns) height += RowHeight(first, cell) + RowGap;
        return MathF.Max(height, Padding.Height);
    }

    internal override void Arrange(Vector2 size)
    {
        FindItems();
        var cell = CellWidth(size.X);
        var y = Padding.Top;
        for (var first = 0; first < Items.Count; first += _columns)
        {
            var height = RowHeight(first, cell);
            for (var i = first; i < Math.Min(first + _columns, Items.Count); i++)
                Items[i].PlaceAt(new Vector2(Padding.Left + (i - first) * (cell + Gap), y), new Vector2(cell, height), size, Rect.Pivot);
            y += height + RowGap;
        }
    }

    /// <summary>
    /// Width 340, padding 20, gap 10 and 3 columns give (340 - 20 - 20) / 3 = 100.
    /// </summary>
    private float CellWidth(float width) => MathF.Max((width - Padding.Width - Gap * (_columns - 1)) / _columns, 0);

    private float RowHeight(int first, float cell)
    {
        var height = 0f;
        for (var i = first; i < Math.Min(first + _columns, Items.Count); i++)
            height = MathF.Max(height, Items[i].WantedHeight(cell));
        return height;
    }
}
