using Vantor.Engine;
using Vantor.Levels;
using Vantor.Look;
using Vantor.Online;
using Vantor.Session;
using static Vantor.Pages.PageBuilding;

namespace Vantor.Pages;

/// <summary>The player's best in the chosen mode, at the chosen difficulty.</summary>
static class BestPanel
{
    private const float Width = 256, RowHeight = 48, UnitWidth = 22;

    public static StatsPanelController AddBest(this Piece page)
    {
        var panel = page.Panel().At(936, 96, 304, 504);
        panel.Label(Text("modes_yourBest"), Styles.Control.In(Palette.Text2)).At(24, 26);
        var figure = panel.Label("", Styles.Headline).At(24, 58).Named("Figure");
        var missing = panel.Label("–", Styles.Headline.In(Palette.Disabled)).At(24, 58).Named("No score");
        var standing = panel.Label("", Styles.Body.In(Palette.Text2)).At(24, 106).Named("Standing");
        var rows = panel.Column().At(24, 146).Width(Width).Named("Statistics");
        var row = AddRow(rows);

        return panel.Object.Add<StatsPanelController>(best =>
        {
            best._scoreCalling = MobileAPIHelper.ScoreCalling.Best;
            best._scoresStatsHolder = figure.Object.Add<StatsHolder>(holder =>
            {
                holder._statsSettings.Precision = 0;
                (holder._valueText, holder._overrideIcon) = (figure, missing);
            });
            best._percentileStatsHolder = standing.Object.Add<StatsHolder>();
            best._scoreRing = standing.Object.Add<ScoreRing>(words => (words._standing, words._betterThan) = (standing.Live(), Text("results_betterThan")));
            best._statsPanelContainer = rows.Object.Add<StatsPanelContainer>(table => table._statsHolderTemplate = row);
            best._mobileRunTimeData = Records.RunTime;
            best._mobilePresetsData = TrainingModes.All;
        });
    }

    /// <summary>What the rows are copied from: name, figure and unit.</summary>
    private static StatsHolder AddRow(Piece rows)
    {
        var row = rows.Child("Statistic").Size(Width, RowHeight).Hidden();
        row.Line().Top().FillWidth();
        var title = row.Label("", Styles.Body.In(Palette.Text2)).Left().Named("Title");
        var value = row.Label("", Styles.Large).Right(UnitWidth).Named("Value");
        var missing = row.Label("–", Styles.Large.In(Palette.Disabled)).Right(UnitWidth).Named("No value");
        var unit = row.Label("", Styles.Caption.In(Palette.Text3)).Left(Width - UnitWidth + 4).Named("Unit");
        unit.Rect.Offset -= new System.Numerics.Vector2(0, 2);
        return row.Object.Add<StatsHolder>(holder =>
        {
            holder._manualControlHasValue = true;
            (holder._titleLocalizer, holder._valueText, holder._suffixText, holder._overrideIcon) = (title.Live(), value, unit, missing);
        });
    }
}
