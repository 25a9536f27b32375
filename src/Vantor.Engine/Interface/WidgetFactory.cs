namespace Vantor.Engine;

/// <summary>
/// Makes widgets below others. Each call answers the new widget's main component; unless placed, it stands
/// in its parent's top left corner and is as large as its content.
/// </summary>
public static class WidgetFactory
{
    public static Canvas Canvas(this SceneBuilder scene, string name, int order = 0) =>
        scene.Add<Canvas>(name, canvas => canvas.Order = order);

    /// <summary>A plain area, as large as its parent unless placed.</summary>
    public static LayoutRect Child(this Widget parent, string name) => new SceneObject(name, parent.Object).Add<LayoutRect>();

    /// <summary>An object with a component of the given kind.</summary>
    public static T Make<T>(this Widget parent, string name, Action<T>? setup = null) where T : Widget, new()
    {
        var item = new SceneObject(name, parent.Object);
        item.Add<LayoutRect>();
        return item.Add(setup).TopLeft();
    }

    public static Row Row(this Widget parent, float gap = 0, Edges padding = default) => parent.Make<Row>("Row", row =>
    {
        row.Gap = gap;
        row.Padding = padding;
    });

    public static Column Column(this Widget parent, float gap = 0, Edges padding = default) => parent.Make<Column>("Column", column =>
    {
        column.Gap = gap;
        column.Padding = padding;
    });

    public static Grid Grid(this Widget parent, int columns, float gap = 0) => parent.Make<Grid>("Grid", grid =>
    {
        grid.Columns = columns;
        grid.Gap = gap;
    });

    /// <summary>Takes all free room in a row or column.</summary>
    public static LayoutRect Space(this Widget parent) => parent.Child("Space").Grow();

    /// <summary>A little room of a fixed length, on top of the gap between widgets.</summary>
    public static LayoutRect Space(this Widget parent, float length) => parent.Child("Space").Size(length, length);

    public static Label Label(this Widget parent, string text, TextStyle style) => parent.Make<Label>("Label", label =>
    {
        label.Style = style;
        label.Text = text;
        label.TakesPointer = false;
    });

    /// <summary>A panel of one colour.</summary>
    public static Image Image(this Widget parent, Color color, float radius = 0) => parent.Make<Image>("Image", image =>
    {
        image.Color = color;
        image.Radius = radius;
    });

    public static Image Image(this Widget parent, Sprite sprite, float size = 0, Color? color = null)
    {
        var image = parent.Make<Image>("Image", made =>
        {
            made.Sprite = sprite;
            made.Color = color ?? Color.White;
            made.TakesPointer = false;
        });
        return size > 0 ? image.Size(size, size) : image;
    }

    public static BrokenRing Ring(this Widget parent, float size, int segments, float lit, float thickness = 5) =>
        parent.Make<BrokenRing>("Ring", ring =>
        {
            ring.Segments = segments;
            ring.Lit = lit;
            ring.Thickness = thickness;
            ring.TakesPointer = false;
        }).Size(size, size);

    /// <summary>Lines up what is made below the widget, side by side.</summary>
    public static T AsRow<T>(this T widget, float gap = 0, Edges padding = default, Alignment gather = Alignment.Start) where T : Widget
    {
        widget.Object.Add<Row>(row =>
        {
            row.Gap = gap;
            row.Padding = padding;
            row.Gather = gather;
        });
        return widget;
    }

    /// <summary>Lines up what is made below the widget, one below the other.</summary>
    public static T AsColumn<T>(this T widget, float gap = 0, Edges padding = default, Alignment align = Alignment.Stretch) where T : Widget
    {
        widget.Object.Add<Column>(column =>
        {
            column.Gap = gap;
            column.Padding = padding;
            column.Align = align;
        });
        return widget;
    }
}
