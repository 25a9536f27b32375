/*
 * Builds the page that closes a battle: both players' cards, the scores with the reason for the
 * outcome, the mode that was played, and the buttons for a rematch or a new battle. Add lays out
 * the widgets first, then puts BattleModeEndScreenView and BattleModeEndScreenController on the
 * result label and hands them those widgets and the shared records. The view has to exist before
 * the controller, which takes it as a field. The label also carries the opening animation, whose
 * events call back into the controller.
 */
using Vantor.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using static Vantor.Battle.BattleModeEndScreenController;
using static Vantor.Content.Battle.PlayerCards;
using static Vantor.Foundation.MobileUtils;

namespace Vantor.Content.Battle;

internal static class BattleEndPage
{
    /// <summary>
    /// The rank change is called from two places: 0.35 into Opening, when the scale has come down
    /// from 1.12 to 1, and at the start of Opened. An Opening that IsOpenedParameter ends early
    /// therefore still gets it, while a run through both states calls it twice.
    /// </summary>
    private static readonly Asset<AnimationGraph> _opening = new(() => new AnimationGraph().Bools(IsOpenedParameter)
        .Add("Closed")
        .Add("Opening", new Clip(1)
            .Move(Channel.Scale, (0, 1.12f), (0.35f, 1))
            .At<BattleModeEndScreenController>(0.35f, static page => page.OnAnimationApplyChangeToRank())
            .At<BattleModeEndScreenController>(1, static page => page.OnAnimationFinished()))
        .Add("Opened", new Clip(0).At<BattleModeEndScreenController>(0, static page => page.OnAnimationApplyChangeToRank()))
        .On(ForceCloseTrigger, to: "Closed")
        .On(OpenTrigger, to: "Opening", from: "Closed")
        .When(static animator => animator.GetBool(IsOpenedParameter), to: "Opened", from: "Opening"));

    public static void Add(Canvas canvas)
    {
        var page = canvas.Page("Battle's end");
        page.Register(UIElementID.MobileBattleModeEndGame);
        page.Top("Battle");
        page.AddPurse();
        var (local, other) = (page.PlayerCard(BattleModePlayerType.Player, showsScore: true), page.PlayerCard(BattleModePlayerType.Opponent, showsScore: true));

        var board = page.Panel().At(Left, 96, Width, 280);
        var reason = board.Label("", Styles.Lead).Top(128);
        board.Line().At(32, 180, Width - 64, 1);
        // The own score ends 24 left of the board's middle and the other starts 24 right of it,
        // which leaves a gap of 48 for the colon. Longer numbers grow outwards and never reach it.
        var (own, theirs) = (board.Label("", Styles.Headline).TopRight(Width / 2 + 24, 204), board.Label("", Styles.Headline).At(Width / 2 + 24, 204));
        board.Label(":", Styles.Headline.In(Palette.Text3)).Top(201);

        var mode = page.Panel().At(Left, 392, Width, 208);
        var picture = mode.Image(Color.White).Fill().Rounded();
        picture.AddFoot();
        var words = mode.Column().BottomLeft(24, 20);
        var (name, difficulty) = (words.Label("", Styles.Title), words.Label("", Styles.Body.In(Palette.Text2)));
        // The button's label takes {Gain} from the MobileAdvertOption on the slot, so that
        // component has to be there before this callback runs.
        var advert = mode.Child("Advert option").BottomRight(20, 20).Size(220, 48).AdvertOption(static slot =>
        {
            var button = slot.Button("Watch", Icons.Video);
            button.GetInChildren<Label>()!.Fills("Watch for {Gain} more", slot.Get<Vantor.Menus.MobileAdvertOption>()!);
            return button;
        });
        var box = mode.Plate().Top(16).Height(40).AsRow(padding: (16, 0)).Named("Message").Hidden();

        // Neither button checks the connection here, unlike the home page's entry, which
        // BattlePage.Lead sets up with the check switched on.
        var rematch = page.Button("Rematch", Icons.Restart, ButtonSize.Large).At(Left, 616, 280, 64).StartsBattle(checksConnection: false);
        var next = page.MainButton("New battle", Icons.Play).At(Left + 296, 616, 280, 64).StartsBattle(checksConnection: false);

        // Last, so that all it writes to is ready when it is enabled.
        var result = page.Label("", Styles.Score).Centre(0, -188).Named("Result").ComesIn(_opening);
        var view = result.Object.Add<BattleModeEndScreenView>(made =>
        {
            (made._color, made._resultText, made._reasonText) = (Palette.Shared, result.Live(), reason);
            (made._victoryString, made._defeatString, made._drawString) = (Text("Victory"), Text("Defeat"), Text("Draw"));
            (made._localPlayerName, made._localPlayerScore, made._otherPlayerName, made._otherPlayerScore) = (local._nameText, own, other._nameText, theirs);
            (made._modeName, made._modeDifficulty, made._modePicture) = (name.Live(), difficulty.Live(), picture);
            (made._rematchButtonView, made._newBattleButtonView) = (rematch._view, next._view);
            (made._textBox, made._textBoxStringEvent) = (box.Object, box.Label("", Styles.Body).Live());
            // These three texts are keys in BattleTexts.Pages, placeholder included, so new
            // wording has to be entered there too.
            made._rematchRequestedString = Text("{OtherPlayer} wants revenge");
            made._requestingRematchString = Text("Waiting for {OtherPlayer}");
            made._otherLeftString = Text("{OtherPlayer} has left the lobby...");
        });
        var controller = result.Object.Add<BattleModeEndScreenController>(made =>
        {
            (made._view, made._playerElement, made._opponentElement, made._animator, made._advertOption) = (view, local, other, result.Get<Animator>()!, advert);
            (made._playData, made._expenseRecord, made._userRecord) = (BattleRecords.Play, SharedRecords.Prices, SharedRecords.Player);
            (made._mobilePresets, made._mobileRunTimeData) = (TrainingModes.All, SharedRecords.RunTime);
        });
        // The page must already have its back button at this point, since the result of Get is
        // used without a check for null.
        page.Get<MobileMenuActionBackButton>()!.BackButtonSuccess.Bind(controller, static controller => controller.OnBackButtonSuccess());

        // The hand may still be firing when the page opens.
        page.AddClickGuard();
    }
}
