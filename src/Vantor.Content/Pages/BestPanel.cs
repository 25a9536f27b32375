using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Online;
using Vantor.Session;
using static Vantor.Content.Pages.PageBuilding;

namespace Vantor.Content.Pages;

/// <summary>The player's best in the chosen mode, at the chosen difficulty.</summary>
internal static class BestPanel
{
    private const float Width = 256;

    public static StatsPanelController AddBest(this Widget page)
    {
        var panel = page.Panel().At(936, 96, 304, 504);
        panel.Label(Text("modes_yourBest"), Styles.Control.In(Palette.Text2)).At(24, 26);
        var figure = panel.Label("", Styles.Headline).At(24, 58).Named("Figure");
        var missing = panel.Label("–", Styles.Headline.In(Palette.Disabled)).At(24, 58).Named("No score");
        var standing = panel.Label("", Styles.Body.In(Palette.Text2)).At(24, 106).Named("Standing");
        var rows = panel.Column().At(24, 146, Width, 346).Named("Statistics");
        var row = new StatisticRow(Width, Height: 48, ValueEdge: 232, Styles.Large, UnitDrop: 2).AddTo(rows);
        var large = new StatisticRow(Width, Height: 72, ValueEdge: 232, Styles.Figure, UnitDrop: 5).AddTo(rows);
        row.Get<Widget>()!.Grow();
        large.Get<Widget>()!.Grow();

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
            best._statsPanelContainer = rows.Object.Add<StatsPanelContainer>(table => (table._statsHolderTemplate, table._largeTemplate) = (row, large));
            best._mobileRunTimeData = SharedRecords.RunTime;
            best._mobilePresetsData = TrainingModes.All;
        });
    }
}
