/*
 * Checks where widgets stand once anchors, sizes, rows, columns and grids are worked out. The
 * cases in the table build one widget on an empty 1280 by 720 canvas, and a shared theory compares
 * its rectangle with the expected numbers. The private helpers build the groups and answer the
 * widget to be measured. Expected places count from the top left, while the engine's Rect counts
 * from the bottom, so tests convert or expect accordingly. The remaining tests cover scaling and
 * rows that change after they were built.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class LayoutTests
{
    /// <summary>What is built, and where the answered widget then stands: left, top, width, height.</summary>
    public static TheoryData<string, Func<Widget, Widget>, float[]> Cases => new()
    {
        { "pinned to a corner", page => Box(page).TopRight(40, 28), [1140, 28, 100, 50] },
        { "pinned, then given a size", page => page.Child("Area").Bottom(10).Size(200, 20), [540, 690, 200, 20] },
        { "filling with margins", page => page.Child("Area").Fill((10, 20, 30, 40)), [10, 20, 1240, 660] },
        { "stretched one way", page => Box(page).Bottom(8).FillWidth(40, 40), [40, 662, 1200, 50] },
        { "as large as what it holds", page => Around(page.Child("Plate").Centre()), [578, 323, 124, 74] },
        { "behind a gap in a row", page => Third(page.Row(gap: 8, padding: 4).At(100, 100)), [320, 104, 100, 50] },
        { "left out of its row", page => Second(page.Row().At(100, 100), first => first.Floating()), [100, 100, 100, 50] },
        { "after a sleeping neighbour", page => Second(page.Row().At(100, 100), first => first.Hidden()), [100, 100, 100, 50] },
        { "growing beside a fixed one", page => Second(page.Row().At(0, 0, 600, 50), second: widget => widget.Grow()), [100, 0, 500, 50] },
        { "needing more than its share", page => Growing(page, 300, 60, 60), [0, 0, 300, 50] },
        { "sharing what is left", page => Growing(page, 60, 300, 60), [0, 0, 90, 50] },
        { "centred in a column", page => Second(Aligned(page.Column(gap: 10).At(0, 0, 400, 300))), [150, 60, 100, 50] },
        { "in the second row of a grid", page => Third(page.Grid(2, gap: 10).At(0, 0).Width(410)), [0, 60, 200, 50] },
        { "below a text that wraps", page => BelowText(page.Column().At(0, 0).Width(90)), [0, 44, 90, 50] },
    };

    /// <summary>
    /// The cases hold delegates, which a test runner cannot write down when it lists tests, so they
    /// are only enumerated when the theory runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases), DisableDiscoveryEnumeration = true)]
    public void Widgets_stand_where_they_are_put(string what, Func<Widget, Widget> build, float[] expected)
    {
        using var stage = new Stage();
        var widget = build(stage.Canvas);
        // Works out the layout at once, so no frame is needed before reading the rectangle.
        widget.Rect.UpdateNow();

        var area = widget.Rect.ScreenRect;
        Assert.True(IsNear(area, expected), $"A widget {what} stands at {area.X}, {720 - area.Top}, {area.Width} x {area.Height}.");
    }

    /// <summary>
    /// The scale is 1080 / 720 = 1.5, not 2560 / 1280 = 2. The box becomes 150 by 75, and its
    /// margins 60 and 48.
    /// </summary>
    [Fact]
    public void Wide_windows_scale_by_their_height_and_keep_corners_at_the_edge()
    {
        using var stage = new Stage(2560, 1080);
        var plate = Box(stage.Canvas).BottomRight(40, 32);
        stage.Frame();

        Assert.Equal(new Rect(2350, 48, 150, 75), plate.Rect.ScreenRect);
        // The position is that of the pinned corner, the lower right: 2560 - 60 = 2500.
        Assert.Equal(new Vector3(2500, 48, 0), plate.Transform.Position);

        // Sets the same corner in pixels, so the right and lower edges move there and the box lies
        // to the left of 1000.
        plate.Rect.ScreenPosition = new Vector2(1000, 500);
        stage.Frame();
        Assert.Equal(1000, plate.Rect.ScreenRect.Right, 0.01f);
        Assert.Equal(500, plate.Rect.ScreenRect.Y, 0.01f);
    }

    [Fact]
    public void Rows_follow_when_their_widgets_wake_leave_or_change_places()
    {
        using var stage = new Stage();
        var row = stage.Canvas.Row().At(0, 0);
        var (first, second) = (Box(row), Box(row).Width(30));
        stage.Frame();

        second.Transform.SiblingIndex = 0;
        stage.Frame();
        // The 30 wide box now comes first and pushes the other along by its width.
        Assert.Equal(30, first.Rect.ScreenRect.X);

        second.Object.Destroy();
        stage.Frames(2);
        Assert.Equal(0, first.Rect.ScreenRect.X);
        // The row shrinks to the one box that is left, since it was given no size of its own.
        Assert.Equal(100, row.Rect.Size.X);
    }

    private static bool IsNear(Rect area, float[] expected) =>
        Vector4.Distance(new(area.X, 720 - area.Top, area.Width, area.Height), new(expected)) < 0.01f;

    private static Image Box(Widget parent) => parent.Image(Color.White).Size(100, 50);

    /// <summary>
    /// The plate has no size, so it takes the box plus 12 on each side: 124 by 74.
    /// </summary>
    private static Widget Around(Widget plate)
    {
        Box(plate.Column().Fill(12));
        return plate;
    }

    /// <summary>
    /// Both boxes exist before either action runs, so a change to the first has to move a neighbour
    /// that is already there.
    /// </summary>
    private static Widget Second(Widget group, Action<Image>? first = null, Action<Image>? second = null)
    {
        var (one, two) = (Box(group), Box(group));
        first?.Invoke(one);
        second?.Invoke(two);
        return two;
    }

    /// <summary>
    /// With a gap of 8 and padding of 4 in a row at 100, the third box begins at 100 + 4 + 2 × 108
    /// = 320.
    /// </summary>
    private static Widget Third(Widget group)
    {
        Second(group);
        return Box(group);
    }

    private static Column Aligned(Column column)
    {
        column.Align = Alignment.Center;
        return column;
    }

    /// <summary>Three growing widgets in 480 units; answers the first.</summary>
    private static Widget Growing(Widget page, params float[] widths)
    {
        // An even share is 160. A widget that needs 300 keeps it, and the other two divide the
        // remaining 180 into 90 each.
        var row = page.Row().At(0, 0, 480, 50);
        // ToList is needed, since Select is lazy and the row would otherwise not hold all three
        // widgets.
        var widgets = widths.Select(width => Box(row).Width(width).Grow()).ToList();
        return widgets[0];
    }

    private static Widget BelowText(Column column)
    {
        // At a width of 90 the text breaks into two lines of 22, so the box below starts at 44.
        column.Label("Two words wrap", new TextStyle(15, FontWeight.Regular, Color.White, 22));
        var box = Box(column);
        // Lets the box take the column's width of 90 instead of its own 100.
        box.Rect.FitsWidth = true;
        return box;
    }
}
