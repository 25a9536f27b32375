/*
 * Builds the page that follows a session, with the results, the earnings and the ways on from
 * there. Its parts are made first and then handed to a MobileMenuEndGameController, together with
 * the records and the two empty labels for mode and difficulty. The click guard ends the method,
 * because it has to cover what was added before it.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using static Vantor.Frontend.MobileMainMenuController;

namespace Vantor.Content.Pages;

internal static class ResultsPage
{
    public static void Add(Canvas canvas, MobileMainMenuController menu)
    {
        var page = canvas.Page("Results");
        page.Register(UIElementID.MobileMenuEndGame);
        var mode = page.Top("");
        var difficulty = mode.Rect.Parent!.Row(padding: (4, 6, 0, 0)).Label("", Styles.Body.In(Palette.Text2)); // on the title's baseline
        page.AddPurse();
        var panel = page.AddResults();
        var advert = page.AddEarnings();
        page.Object.Add<MobileMenuEndGameController>(results =>
        {
            results.UserRecord = SharedRecords.Player;
            (results._expenseRecord, results._advertOption) = (SharedRecords.Prices, advert);
            results._mobileRunTimeData = SharedRecords.RunTime;
            results._mobilePresetsData = TrainingModes.All;
            (results._statsPanelPanel, results._modeName, results._difficultyName) = (panel, mode.Live(), difficulty.Live());
        });

        var again = page.MainButton("Play again", Icons.Restart).At(936, 616, 304, 64);
        again.Sound = Sounds.Play;
        again.Clicked.Bind(page.Action<MobileMenuActionPlayAgain>(), static action => action.PlayAgain());
        // The 360 from the right is the margin of 40, the 304 of the button beside it and a gap of
        // 16.
        page.Button("All modes", size: ButtonSize.Large).BottomRight(360, 40)
            .Calls(menu, static menu => menu.SwitchCanvas(nameof(MainMenuCanvas.Modes)));

        // The hand may still be firing when the page opens.
        page.AddClickGuard();
    }
}
