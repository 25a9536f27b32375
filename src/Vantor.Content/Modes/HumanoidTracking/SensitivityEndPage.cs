/*
 * Builds the popup that closes a sensitivity check: a title, advice, four rows of statistics and
 * three buttons. The rows are collected first and then handed to a StatsContainer on the canvas,
 * while the buttons call straight into the session passed to Add. HumanoidTracking lists Texts
 * with its mode, so that the words here have their Arabic.
 */
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Modes;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Content.Modes;

/// <summary>What the sensitivity check has measured, and what to do about it.</summary>
internal static class SensitivityEndPage
{
    private const float Width = 600, Inside = Width - 64;
    /// <summary>
    /// Title and Advice serve both as the text shown and as the key of its translation. The button
    /// labels are written out twice, so a change to one must be made in Texts and in Add alike.
    /// </summary>
    private const string Title = "How did it feel?";
    private const string Advice = "Swinging past them? Lower your sensitivity. Trailing behind? Raise it.";

    public static Translations Texts => new()
    {
        { Title, "كيف كان الإحساس؟" },
        { Advice, "تتجاوزهم؟ اخفض الحساسية. تتأخر عنهم؟ ارفعها." },
        { "Back to menu", "العودة إلى القائمة" },
        { "Change sensitivity", "تغيير الحساسية" },
        { "Test again", "أعد الاختبار" },
    };

    public static void Add(SceneBuilder scene, MouseSensitivityGameController session)
    {
        var canvas = scene.Canvas("Sensitivity check", order: 10);
        var page = canvas.Popup("End of the check", Width, closes: false);
        page.Register(UIElementID.MouseSensEndGame, timeScale: 0);
        page.Label(Title, Styles.Title);
        page.Space(6);
        page.Label(Advice, Styles.Body.In(Palette.Text2));
        page.Space(24);

        // Values end 28 short of the inner width: 600 - 64 = 536, so at 508.
        var form = new StatisticRow(Inside, Height: 56, ValueEdge: Inside - 28, Styles.Title, UnitDrop: 3);
        // Each AddCell call also puts its row on the page, so the order of this list is the order
        // on screen.
        List<StatsHolder> cells =
        [
            AddCell(new("Score", StatKeys.Score, 0, 0, StatistickType.Default, ProcentileType.None)),
            AddCell(new("Accuracy", StatKeys.Accuracy, 0, 1, StatistickType.Procentile, ProcentileType.None)),
            AddCell(new("Headshot accuracy", StatKeys.CriticalAccuracy, 0, 1, StatistickType.Procentile, ProcentileType.None)),
            AddCell(new("Time to kill", StatKeys.AvgKillTime, 0, 0, StatistickType.Time, TimeUnitType.Millieseconds)),
        ];
        canvas.Object.Add<StatsContainer>(container => container._statsHolders = cells);
        page.Space(24);

        var buttons = page.Row(gap: 12).Width(Inside);
        buttons.Button("Back to menu").Grow().Calls(session, static session => session.ButtonBackToMenu());
        buttons.Button("Change sensitivity").Grow().Calls(session, static session => session.ButtonBackToMouseSens());
        buttons.MainButton("Test again", Icons.Restart, ButtonSize.Normal).Grow().Calls(session, static session => session.ButtonImproveAim());

        // The hand may still be firing when the page opens.
        var guard = page.Image(Color.Clear).Floating().Named("Click guard");
        // The clear image covers the whole window, so that the guard can stand between a late
        // click and the buttons.
        guard.Rect.FillsWindow = true;
        guard.Object.Add<ClickGuard>(made => made._cover = guard);

        StatsHolder AddCell(StatsUiSettings statistic)
        {
            var cell = form.AddTo(page);
            (cell._statsSettings, cell._countTime) = (statistic, 0.6f);
            cell.Object.SetActive(true);
            return cell;
        }
    }
}
