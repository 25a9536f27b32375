/*
 * Builds the results of a session for a page, with the score in a ring and the other figures in a
 * table. AddResults has AddScore and AddTable make the two sides, and hands them to a
 * StatsPanelController together with the shared run-time data. The score's labels start empty and
 * the table starts with two template rows from AddRow, so no result is known here. A StatsHolder
 * stands for one figure, in the ring as well as in a row.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Online;
using Vantor.Session;
using static Vantor.Content.Pages.PageBuilding;

namespace Vantor.Content.Pages;

/// <summary>A session's result: the score in its ring at the left, and all else that was measured at the right.</summary>
internal static class ResultsPanel
{
    /// <summary>
    /// A row is 536 wide, which is the panel's 600 less 32 on both sides. Figures end at 408 and
    /// the unit takes 32 more, which leaves 96 for the comparison with the best.
    /// </summary>
    private const float TableWidth = 536, ValueEdge = 408, UnitWidth = 32;

    /// <summary>Adds the panel to a page. It shows the last session as soon as it is asked to.</summary>
    public static StatsPanelController AddResults(this Widget page)
    {
        var (score, percentile, ring) = AddScore(page);
        var table = AddTable(page);
        return page.Object.Add<StatsPanelController>(panel =>
        {
            panel._scoreCalling = MobileAPIHelper.ScoreCalling.Last;
            (panel._scoresStatsHolder, panel._percentileStatsHolder, panel._scoreRing) = (score, percentile, ring);
            panel._statsPanelContainer = table;
            panel._mobileRunTimeData = SharedRecords.RunTime;
            panel._mobilePresetsData = TrainingModes.All;
        });
    }

    private static (StatsHolder Score, StatsHolder Percentile, ScoreRing Ring) AddScore(Widget page)
    {
        var ring = page.Ring(440, 24, 0, 14).At(100, 120).Named("Score");
        (ring.Gap, ring.Color, ring.UnlitColor) = (8, Palette.Go, Palette.Tint);
        // A white dot on a larger one in the page's colour, which leaves a rim of 4 that sets it
        // off from the ring.
        var end = ring.Dot(28, Palette.Page).Centre();
        end.Dot(20, Color.White).Centre();

        var texts = ring.Column().Centre(0, -12).Named("Texts");
        texts.Align = Alignment.Center;
        var newBest = texts.Label(Text("results_newBest"), Styles.Large.In(Palette.Go));
        texts.Space(6);
        // Figure, dash and spinner belong to the same score: the holder gets all three, for a
        // score that is there, missing or still awaited.
        var figure = texts.Label("", Styles.Result).Named("Figure");
        var missing = texts.Label("–", Styles.Result.In(Palette.Disabled)).Named("No score");
        var waiting = texts.Ring(56, 6, 2, 5).Centre().ComesIn(Motions.Waiting);
        texts.Space(18);
        var standing = texts.Label("", Styles.Large).Named("Standing");
        texts.Space(4);
        var note = texts.Label("", Styles.Body.In(Palette.Text3)).Named("Note");
        note.Align = TextAlign.Center;

        var score = ring.Object.Add<StatsHolder>(holder =>
        {
            holder._statsSettings.Precision = 0;
            holder._countTime = 0.6f;
            (holder._valueText, holder._overrideIcon, holder._spinner) = (figure, missing, waiting);
        });
        // This holder is given no label to write to. The label goes to the ScoreRing instead,
        // along with the texts for the standing.
        var percentile = standing.Object.Add<StatsHolder>(holder => holder._statsSettings.Precision = 0);
        return (score, percentile, ring.Object.Add<ScoreRing>(view =>
        {
            (view._ring, view._end, view._newBest) = (ring, end, newBest.Object);
            (view._standing, view._note) = (standing.Live(), note);
            (view._betterThan, view._best) = (Text("results_betterThan"), Text("mode_best"));
            (view._formerBest, view._first) = (Text("results_formerBest"), Text("results_first"));
        }));
    }

    /// <summary>
    /// Both sides have their middle at 340: the ring starts at 120 and is 440 high, and the table
    /// is centred in an area that starts at 96 and is 488 high.
    /// </summary>
    private static StatsPanelContainer AddTable(Widget page)
    {
        // As high as its rows, and level with the ring.
        var panel = page.Child("Table").At(640, 96, 600, 488).Panel().Centre().Width(600).AsColumn(padding: (32, 52, 32, 23));
        // It floats, so that the heading takes no place among the rows; the panel's top padding of
        // 52 leaves room for it.
        var title = panel.Child("Title").Floating().Fill();
        // Ends where the figures end: 32 + 536 - 408 = 160 from the right edge of a panel 600 wide
        // is 440, which is the left padding of 32 plus 408.
        title.Label(Text("results_thisRun"), Styles.Caption.In(Palette.Text3)).TopRight(32 + TableWidth - ValueEdge, 26);
        var against = panel.Label(Text("results_againstBest"), Styles.Caption.In(Palette.Text3)).TopRight(32, 26).Floating();
        var rows = panel.Column().Named("Statistics");
        var row = AddRow(rows, new(TableWidth, Height: 59, ValueEdge, Styles.Title, UnitDrop: 3), Styles.Large);
        var large = AddRow(rows, new(TableWidth, Height: 103, ValueEdge, Styles.Headline, UnitDrop: 9) { Names = Styles.Lead, Units = Styles.Unit.In(Palette.Text3) }, Styles.Title);
        return rows.Object.Add<StatsPanelContainer>(table =>
        {
            (table._statsHolderTemplate, table._largeTemplate) = (row, large);
            (table._figuresTitle, table._comparisonTitle, table._comparisonWidth) = (title, against, TableWidth - ValueEdge - UnitWidth);
        });
    }

    /// <summary>What the rows are copied from. They also tell how far a figure is from the best.</summary>
    private static StatsHolder AddRow(Widget rows, StatisticRow form, TextStyle differences)
    {
        var row = form.AddTo(rows);
        row._countTime = 0.6f;
        // Added to the widget that the form has just made, so the form must come first. It starts
        // hidden, as a row may have nothing to be compared with.
        row._differenceText = row.Get<Widget>()!.Label("", differences).Right().Named("Difference").Hidden();
        (row._gainColor, row._lossColor, row._sameColor) = (Palette.Go, Palette.Loss, Palette.Text3);
        return row;
    }
}
