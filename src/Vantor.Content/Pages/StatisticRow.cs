using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Session;

namespace Vantor.Content.Pages;

/// <summary>What panels copy the rows of their statistics from: name, figure and unit, and a dash for a missing figure.</summary>
/// <param name="ValueEdge">Where figures end and units begin.</param>
/// <param name="UnitDrop">Brings the small unit down to the line that the figure stands on.</param>
internal readonly record struct StatisticRow(float Width, float Height, float ValueEdge, TextStyle Figures, float UnitDrop)
{
    public TextStyle Names { get; init; } = Styles.Body.In(Palette.Text2);
    public TextStyle Units { get; init; } = Styles.Caption.In(Palette.Text3);

    public StatsHolder AddTo(Widget rows)
    {
        var row = rows.Child("Statistic").Size(Width, Height).Hidden();
        row.Line().Top().FillWidth();
        var title = row.Label("", Names).Left().Named("Title");
        var figure = row.Child("Figure").Fill();
        var value = figure.Label("", Figures).Right(Width - ValueEdge).Named("Value");
        var missing = figure.Label("–", Figures.In(Palette.Disabled)).Right(Width - ValueEdge).Named("No value");
        var unit = figure.Label("", Units).Left(ValueEdge + 4).Named("Unit");
        unit.Rect.Offset -= new Vector2(0, UnitDrop);
        return row.Object.Add<StatsHolder>(holder =>
        {
            holder._manualControlHasValue = true;
            holder._figure = figure;
            holder._prefixScale = holder._suffixScale = 0.75f;
            (holder._titleLocalizer, holder._valueText, holder._suffixText, holder._overrideIcon) = (title.Live(), value, unit, missing);
        });
    }
}
