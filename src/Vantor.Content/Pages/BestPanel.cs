/*
 * Builds the panel with the player's best result, and the panel that replaces it for modes without
 * records. AddBest lays out a head with the score and standing above a list of statistics, then
 * wires these to a StatsPanelController, which fills them. AddNoRecords puts a hidden panel in the
 * same place and returns its object, so showing one and hiding the other is left to the caller.
 */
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
    /// <summary>
    /// The panels are 304 wide with 24 of padding at either side, which leaves 256 for the content.
    /// </summary>
    private const float Width = 256;

    public static StatsPanelController AddBest(this Widget page)
    {
        // As high as its rows, which stand below a head of fixed places.
        var panel = page.Panel().At(936, 96).Width(304).AsColumn(padding: (24, 0, 24, 12));
        var head = panel.Child("Head").Height(146);
        head.Label(Text("modes_yourBest"), Styles.Control.In(Palette.Text2)).At(0, 26);
        // The figure and the dash share one position. The holder below gets both, the dash as its
        // override icon, so only one of them should be visible at a time.
        var figure = head.Label("", Styles.Headline).At(0, 58).Named("Figure");
        var missing = head.Label("–", Styles.Headline.In(Palette.Disabled)).At(0, 58).Named("No score");
        var standing = head.Label("", Styles.Body.In(Palette.Text2)).At(0, 106).Named("Standing");
        var rows = panel.Column().Width(Width).Named("Statistics");
        // The two rows are templates for the table: an ordinary one 68 high, and a large one 115
        // high with the bigger figure.
        var row = new StatisticRow(Width, Height: 68, ValueEdge: 232, Styles.Large, UnitDrop: 2).AddTo(rows);
        var large = new StatisticRow(Width, Height: 115, ValueEdge: 232, Styles.Figure, UnitDrop: 5).AddTo(rows);

        return panel.Object.Add<StatsPanelController>(best =>
        {
            best._scoreCalling = MobileAPIHelper.ScoreCalling.Best;
            best._scoresStatsHolder = figure.Object.Add<StatsHolder>(holder =>
            {
                // The score is shown without decimals.
                holder._statsSettings.Precision = 0;
                (holder._valueText, holder._overrideIcon) = (figure, missing);
            });
            best._percentileStatsHolder = standing.Object.Add<StatsHolder>();
            best._scoreRing = standing.Object.Add<ScoreRing>(words => (words._standing, words._betterThan) = (standing.Live(), Text("results_betterThan")));
            // The maximum height of 346 has room for five ordinary rows (340) or three large ones
            // (345). Check it again when a template's height changes.
            best._statsPanelContainer = rows.Object.Add<StatsPanelContainer>(table => (table._statsHolderTemplate, table._largeTemplate, table._maxHeight) = (row, large, 346));
            best._mobileRunTimeData = SharedRecords.RunTime;
            best._mobilePresetsData = TrainingModes.All;
        });
    }

    /// <summary>What stands in its place for a mode that keeps none.</summary>
    public static SceneObject AddNoRecords(this Widget page)
    {
        var panel = page.Panel().At(936, 96).Width(304).AsColumn(gap: 12, padding: (24, 26, 24, 24)).Named("No records").Hidden();
        panel.Label(Text("modes_noRecords"), Styles.Control.In(Palette.Text2));
        panel.Label(Text("modes_noRecordsAbout"), Styles.Body.In(Palette.Text3)).Width(Width);
        return panel.Object;
    }
}
