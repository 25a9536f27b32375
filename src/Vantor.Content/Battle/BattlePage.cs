/*
 * Builds the page that takes a player from the search for an opponent to the draw of the mode.
 * Both stages live on one page: AddSearch fills the first and returns its view, AddSelection fills
 * the second, which starts hidden and needs that view, and BattleModeMenuController receives both.
 * The views hold the widgets to be switched, and their controllers work on the shared
 * BattleRecords. Lead is separate and prepares the button on the home page that starts a battle.
 */
using Vantor.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using static Vantor.Content.Battle.PlayerCards;
using static Vantor.Foundation.MobileUtils;

namespace Vantor.Content.Battle;

/// <summary>The search for an opponent, and the draw of the mode.</summary>
internal static class BattlePage
{
    /// <summary>
    /// The reel's window and the card of the chosen mode both use these, so that the card appears
    /// just where the reel came to rest.
    /// </summary>
    private const float Top = 160, Height = 368;

    /// <summary>Lets the home page's entry lead here.</summary>
    public static void Lead(Button entry, MobileNetworkConnectionChecker connection)
    {
        var controller = entry.StartsBattle(checksConnection: true);
        // The entry must bring at least two labels, the caption first and the line shown online
        // second, because they are taken by position. The offline line is added here and starts
        // hidden.
        var (view, labels) = (controller._view, entry.GetAllInChildren<Label>());
        (view._text, view._onlineText, view._offlineText) = (labels[0], labels[1], entry.Label("Needs a connection", Styles.Lead.In(Palette.Disabled)).Hidden());
        view.TextColorInActive = Palette.Disabled;
        // The controller hears of the connection through this event, so the entry needs the
        // checker that is passed in.
        connection.ConnectionEvent.Bind(controller, static controller => controller.NetworkConnectionResponse());
    }

    public static void Add(Canvas canvas)
    {
        var page = canvas.Page("Battle");
        page.Register(UIElementID.MobileBattleModeMenu);
        page.IsModal = true;
        page.AddPurse();
        // The cards belong to the page and not to the search stage, so they stay when the stage is
        // switched off for the draw.
        var (local, other) = (page.PlayerCard(BattleModePlayerType.Player), page.PlayerCard(BattleModePlayerType.Opponent));

        var stage = page.Child("Search");
        var search = AddSearch(page, stage, local, other);
        var selection = AddSelection(page, search);
        page.Object.Add<BattleModeMenuController>(menu => (menu._matchMakingPanel, menu._modeSelectionPanel, menu._searchStage) = (search, selection, stage.Object));

        // The second half of a double click on "New battle" would call the search off.
        page.AddClickGuard();
    }

    /// <summary>
    /// The view and its controller sit on a child of the page, outside the stage, and so don't go
    /// inactive with it. The view is returned because the selection and the menu need it too.
    /// </summary>
    private static MatchMakingUIView AddSearch(Widget page, Widget stage, BattleModePlayerElement local, BattleModePlayerElement other)
    {
        stage.Label("Battle", Styles.Title).Top(32);
        var middle = stage.Panel().At(Left, 96, Width, 496);
        var spinner = middle.Ring(96, 6, 2, 7).Centre(0, -72).ComesIn(Motions.Waiting);
        spinner.UnlitColor = Palette.Control;
        // This text and the one under "Found" lie at the same place, as do the spinner and the
        // ring with the check. The view gets the spinner, the title and the found object
        // separately so that it can swap one state for the other.
        var title = Says(middle, "Looking for an opponent", "One mode is picked at random from those you both own.\nThe higher score wins.");
        var found = middle.Child("Found").ComesIn(Motions.Popup);
        found.Ring(96, 6, 6, 7).Centre(0, -72).Image(Icons.Check, 48).Centre();
        Says(found, "Opponent found", "Leaving now counts as a defeat.");
        found.Hidden();
        var cancel = stage.Button("Cancel", size: ButtonSize.Large).At(Left, 616, Width, 64);
        cancel.Sound = Sounds.Back;
        page.Object.Add<CancelClick>(made => made.Button = cancel);

        var view = page.Child("Matchmaking").Object.Add<MatchMakingUIView>(made =>
        {
            (made._localPlayerElement, made._otherPlayerElement, made._foundObject) = (local, other, found.Object);
            made._foundSound = Sounds.Play;
            (made._spinner, made._titleObject, made._cancelButton) = (spinner.Object, title.Object, cancel.Object);
        });
        var controller = view.Object.Add<MatchMakingUIController>(made => (made._playData, made._view) = (BattleRecords.Play, view));
        cancel.Calls(controller, static controller => controller.OnCancelButtonPressed());
        return view;
    }

    /// <summary>
    /// Returns the column and not the labels, so that the caller can hide title and text together
    /// as one object.
    /// </summary>
    private static Column Says(Widget panel, string title, string text)
    {
        var words = panel.Column(gap: 12).Top(256).Width(Width - 64);
        words.Label(title, Styles.Title).Align = TextAlign.Center;
        words.Label(text, Styles.Body.In(Palette.Text2)).Align = TextAlign.Center;
        return words;
    }

    private static SceneObject AddSelection(Widget page, MatchMakingUIView search)
    {
        var panel = page.Child("Selection").Hidden();
        var reel = AddReel(panel);
        // Goes to the view as _carousel, although it is only the heading; the reel itself goes to
        // the controller. "You both play" has the same position, so the two headings are meant to
        // take turns.
        var drawing = panel.Label("Picking a random mode", Styles.Title).Top(32);

        var chosen = panel.Child("Chosen");
        chosen.Label("You both play", Styles.Title).Top(32);
        var card = chosen.Child("Card").At(Left, Top, Width, Height);
        card.AddFoot();
        var words = card.Column(gap: 4).BottomLeft(24, 20).ComesIn(Motions.Page);
        var name = words.Label("", Styles.Headline);
        var about = words.Row(gap: 8);
        var element = chosen.Object.Add<BattleModeGameSelectedElement>(made =>
        {
            (made._icon, made._modeName, made._modeDifficulty) = (about.Image(Icons.Clicking, 24, Palette.Text2), name, about.Label("", Styles.Lead));
            made._difficultyNames = [.. TrainingModes.All.Value.DifficultyNames];
            // An icon's position in this list is cast to TrainingSkills, so the order has to
            // follow the values of that enum. Icons.Clicking at index 3, for instance, is paired
            // with the skill of value 3. An icon put in the middle would shift all those after it
            // to the wrong skill.
            Sprite[] icons = [Icons.Flicking, Icons.Tracking, Icons.AimStrafing, Icons.Clicking, Icons.Survival, Icons.TargetSwitching];
            made._iconList = [.. icons.Select(static (icon, skill) => new BattleModeGameSelectedElement.ModeIcons(icon, (Utils.TrainingSkills)skill))];
        });
        var ring = card.Ring(88, 6, 6, 5).BottomRight(24, 24);
        // Lies exactly over the countdown ring, but is placed from the card's centre: 368 / 2 - 24
        // - 88 / 2 = 116 down. A change to Height, to the ring's size or to its margin has to be
        // carried over by hand.
        var loading = card.Ring(88, 6, 2, 5).Centre(220, 116).ComesIn(Motions.Waiting);

        // The button and the "Drawn again" panel below share one rectangle, and the view gets both
        // so that one can replace the other.
        var reroll = panel.Button("Pick another", Icons.Reroll, ButtonSize.Large).At(Left, 616, Width, 64);
        reroll.Space(4);
        // The "0" only holds the place until the view writes the cost.
        var cost = reroll.Gold("0", Styles.Large.In(Palette.Gold));
        var rerolled = panel.Panel().At(Left, 616, Width, 64).AsRow(gap: 8, gather: Alignment.Center).Named("Drawn again");
        rerolled.Image(Icons.Reroll, 22, Palette.Text2);

        var view = panel.Object.Add<BattleModeLevelSelectionUIView>(made =>
        {
            (made._gameSelectedElement, made._carousel, made._matchMakingPanel) = (element, drawing.Object, search);
            (made._rerollButton, made._rerollCostText, made._rerolledIcon) = (reroll.Object, cost, rerolled.Object);
            made._rerolledIconText = rerolled.Label("", Styles.Lead).Live();
            (made._youRerolledString, made._opponentRerolledString) = (Text("You asked for another mode"), Text("Your opponent asked for another mode"));
            (made._countDownIcon, made._countDownRing, made._countDownText) = (ring.Object, ring, ring.Label("", Styles.Headline).Centre());
            made._loadingIcon = loading.Object;
        });
        // The controller is created while the argument is evaluated, so it exists before the click
        // is bound to it.
        reroll.Calls(panel.Object.Add<BattleModeLevelSelectionUIController>(made =>
        {
            (made._view, made._reel, made._playData, made._battleModeData) = (view, reel, BattleRecords.Play, BattleRecords.Data);
            (made._userRecord, made._expenseRecord) = (SharedRecords.Player, SharedRecords.Prices);
        }), static controller => controller.OnRerollPressed());
        return panel.Object;
    }

    private static BattleModeReel AddReel(Widget panel)
    {
        // The strips are 56 high and keep 8 from the window on either side: the upper one ends at
        // 96 + 56 = 152 against Top at 160, the lower one starts at 160 + 368 + 8 = 536.
        var (above, below) = (AddNeighbour(panel, 96, isAbove: true), AddNeighbour(panel, Top + Height + 8, isAbove: false));
        var window = panel.Child("Reel").At(Left, Top, Width, Height);
        // Without clipping, the tiles would show outside the window while they move.
        window.Clips = true;
        return window.Object.Add<BattleModeReel>(reel =>
        {
            // The three tiles start on top of each other, each filling the window, and the reel
            // has to set them apart. Its pitch of 368 + 8 = 376 is one card and the gap to the
            // next.
            reel._tiles = [.. Enumerable.Range(0, 3).Select(_ => new BattleModeReel.Tile(window.Image(Color.White).Fill().Rounded()))];
            (reel._above, reel._below, reel._pitch, reel._tick) = (above, below, Height + 8, Sounds.Click);
            // Each mode is looked up by its first code, so a definition without codes would throw
            // here.
            reel._modes = [.. BattleRecords.Modes.Select(static mode => TrainingModes.All.Value.FindMode(mode.Codes.First())!)];
        });
    }

    /// <summary>The far edge of a card that lies behind the window's.</summary>
    private static BattleModeReel.Tile AddNeighbour(Widget panel, float top, bool isAbove)
    {
        var strip = panel.Child("Neighbour").At(Left + 32, top, Width - 64, 56);
        strip.Clips = true;
        // The picture is 200 high in a strip of 56. Above the window its top 56 show; below, the
        // shift of 56 - 200 = -144 brings its bottom 56 into the strip.
        var picture = strip.Image(Color.White).At(0, isAbove ? 0 : -144, Width - 64, 200).Rounded();
        picture.Image(Palette.PageTop.WithAlpha(0.8f)).Fill();
        return new(picture, strip.Label("", Styles.Large.In(Palette.Text3)).Centre().Live());
    }
}
