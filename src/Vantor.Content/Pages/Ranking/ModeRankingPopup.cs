/*
 * Builds the popup for the scores of a mode and leaves its filling to a ModeRankingView. The view
 * gets the list, the empty title and note, and two hidden templates: a score row and a button for
 * a board. It is made after the widgets it holds, and only then can the button for all boards and
 * the popup's registering be bound to it.
 */
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>The best scores of a mode, over the modes page.</summary>
internal static class ModeRankingPopup
{
    private const float Width = 536;

    public static void Add(Canvas canvas)
    {
        var popup = canvas.MenuPopup(UIElementID.ModeRanking, timeScale: 1, Width + 64);
        var title = popup.Label("", Styles.Title);
        popup.Space(16);
        // The fixed height keeps the popup the same size however many rows the list gets; the list
        // scrolls within it.
        var body = popup.Column().Size(Width, 296);
        var headings = body.Headings(ofBattles: false);
        var list = body.ScrollView().Grow();
        var rows = list.Column();
        var note = body.Label("", Styles.Lead.In(Palette.Text3)).Floating().Centre();
        var templates = popup.Child("Templates").Hidden();
        var board = templates.QuietButton("Board");
        board.RingMargin = -2;
        board.Get<Row>()!.Gather = Alignment.Start;
        var answers = popup.Answers(Width);
        var all = answers.Button("All leaderboards").Grow();
        answers.MainButton("OK", size: ButtonSize.Normal).Grow().Calls(popup, static popup => popup.Close());

        var ranking = popup.Object.Add<ModeRankingView>(made =>
        {
            (made._presets, made._ownRowColor, made._title, made._note) = (TrainingModes.All, Palette.Control, title, note);
            (made._rowTemplate, made._boardTemplate, made._content) = (templates.BoardRow(ofBattles: false, Color.Clear), board, rows.Object);
            made._ofOneBoard = [headings.Object, all.Object];
        });
        // Null, in place of one mode, asks for all boards.
        all.Calls(ranking, static ranking => ranking.Show(null));
        popup.Get<UIElement>()!._onAutoRegister.Bind(ranking, static ranking => ranking.OnRegister());
    }
}
