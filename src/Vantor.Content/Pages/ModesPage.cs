/*
 * Builds the page where a mode and its difficulty are chosen, and then played, bought or edited.
 * Add creates the widgets and gives them to MobileMenuGameModeController, which fills the list
 * from the row made by MakeRow and uses the buttons made by AddDifficulty. The click handlers are
 * bound to that controller afterwards. AsPreview is the shared way to let a panel show a mode's
 * still and clip. Run-time data, prices and the player's record are shared with the rest of the
 * menu.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;
using Vantor.Menus;
using Vantor.Online;
using Vantor.UI;

namespace Vantor.Content.Pages;

/// <summary>The modes of a skill, what the chosen one is about, and the way into it.</summary>
internal static class ModesPage
{
    public static void Add(Canvas canvas, GooglePlayManager games)
    {
        var page = canvas.Page("Modes");
        page.Register(UIElementID.MobileMenuModes);
        var title = page.Top("").Live();
        page.AddPurse();
        var view = page.ScrollView().At(40, 96, 280, 584).Named("Modes");
        var list = view.Column(gap: 8, padding: (0, 0, 16, 0)).Object.Add<ToggleGroup>();

        var (thumbnail, clip) = page.Panel().At(328, 96, 584, 376).AsPreview();
        var name = page.Label("", Styles.Title).At(328, 488).Live();
        var targets = About(page, 328);
        var score = About(page, 652);

        var edit = page.Button("Edit", Icons.Edit).TopRight(384, 408);
        edit.Colors = edit.Colors with { Normal = Palette.Page, Selected = Palette.Page }; // the usual colour is that of the pictures

        var difficulties = page.Segments().At(328, 616, 584, 64);
        difficulties.Get<Row>()!.Padding = 6;
        // One button per value of the enum, in the enum's order, Custom included.
        GameModeMenuButton[] choices = [.. Enum.GetValues<Utils.Difficulties>().Select(difficulty => AddDifficulty(difficulties, difficulty))];

        // Play, Buy, Unlocking and Not for sale all take the same place, 936, 616, 304 by 64. None
        // is hidden here; the controller receives all four and has to show the one that fits the
        // mode. Move one and the others must move with it.
        var play = page.MainButton("Play", Icons.Play).At(936, 616, 304, 64);
        var buy = page.PriceButton("0", ButtonSize.Large).At(936, 616, 304, 64).Named("Buy");
        play.Sound = Sounds.Play;
        var waiting = page.Image(Palette.Panel, radius: 8).At(936, 616, 304, 64).Named("Unlocking");
        waiting.Ring(32, 6, 2, 4).Centre().ComesIn(Motions.Waiting);

        var notForSale = page.Image(Palette.Panel, radius: 8).At(936, 616, 304, 64).AsRow(gap: 8, gather: Alignment.Center).Named("Not for sale");
        notForSale.Image(Icons.Lock, 22, Palette.Disabled);
        notForSale.Label("Not available", Styles.Large.In(Palette.Disabled));

        // The component's fields are filled while it is added, and several widgets are created on
        // the way: the row template, the records panels and the ranking button. The scroll
        // follower and the event manager are only looked up, so the view and the page must already
        // carry them.
        var modes = page.Object.Add<MobileMenuGameModeController>(modes =>
        {
            modes._runTimeData = SharedRecords.RunTime;
            modes._presetData = TrainingModes.All;
            modes.UserRecord = SharedRecords.Player;
            modes._expenseRecord = SharedRecords.Prices;
            (modes._trainingModeButton, modes._gameModeUIEventScrollFollow) = (MakeRow(list), view.Get<ControllerUIEventScrollFollow>()!);
            modes._controllerUIEventManager = page.Get<ControllerUIEventManager>()!;
            modes._difficultiesButtons = choices;
            (modes._modePreviewTitle, modes._modeName, modes._modePreviewImage) = (title, name, thumbnail);
            (modes._modeDiscCatergoryInfo, modes._modeDiscModeInfo) = (targets, score);
            (modes._playButton, modes._buyButton, modes._buyButtonValue) = (play, buy, buy.ShowsPrice());
            (modes._unlockingButton, modes._notForSale, modes._editButton) = (waiting.Object, notForSale.Object, edit.Object);
            modes._modePreviewVideoPlayer = clip;
            modes._statsPanel = page.AddBest();
            modes._noRecords = page.AddNoRecords();
            modes._leaderboardButton = page.QuietButton("Ranking", Icons.Ranking, ButtonSize.Compact).TopRight(48, 112)
                .Calls(games, static games => games.OnLeaderboardButtonPressed()).Object;
        });
        // These clicks are bound here and not where the buttons are made, because their target is
        // the controller, which needs the buttons first.
        play.Clicked.Bind(modes, static modes => modes.StartPlay());
        buy.Clicked.Bind(modes, static modes => modes.BuyGameMode());
        edit.Clicked.Bind(modes, static modes => modes.ButtonCustomPlay());

        // The second half of a double click on a skill's card could begin a mode, or buy one.
        modes._guard = page.AddDoubleClickGuard();
    }

    /// <summary>Lets a panel show a mode: its thumbnail, and over that its clip.</summary>
    public static (Image Thumbnail, PreviewClipPlayer Clip) AsPreview(this Widget panel)
    {
        // The still is made first and the clip's surface second, over the same area. The surface
        // starts hidden, so the still shows until the player has something to put over it.
        var thumbnail = panel.Thumbnail(radius: 12);
        var surface = panel.Thumbnail(radius: 12).Named("Clip").Hidden();
        return (thumbnail, surface.Object.Add<PreviewClipPlayer>(player => player._surface = surface));
    }

    /// <summary>An image over all of a surface, which shows until the image has been taken.</summary>
    private static Image Thumbnail(this Widget surface, float radius)
    {
        var thumbnail = surface.Image(Color.White, radius).Fill().Named("Thumbnail");
        thumbnail.KeepsAspect = true;
        return thumbnail;
    }

    /// <summary>
    /// A text block 260 wide. The two calls, at 328 and 652, leave a gap of 64 and end at 912,
    /// flush with the right edge of the preview above.
    /// </summary>
    private static LocalizeMultiLangStringEvent About(Widget page, float left) =>
        page.Label("", Styles.Body.In(Palette.Text2)).At(left, 524).Width(260).Live();

    /// <summary>What the rows of the list are copied from: a small still, the name, and a record or a price.</summary>
    private static GameModeMenuButton MakeRow(ToggleGroup list)
    {
        // Hidden because it is only a template and would otherwise stand in the list as an empty
        // row. Copies have to be shown by whoever makes them.
        var row = list.ListRow(height: 64).Hidden();
        row.Get<Row>()!.Padding = (8, 0, 16, 0);
        var place = row.Image(Palette.Tint, radius: 6).Size(72, 48);
        var image = place.Thumbnail(radius: 6);
        var closed = place.Image(Icons.Lock, 20).Centre();
        var about = row.Column(gap: 2).Grow();
        var name = about.Label("", Styles.Control).Live();
        var record = about.Label("", Styles.CaptionStrong.In(Palette.Text2)).Live();
        var price = about.Gold("0", Styles.CaptionStrong.In(Palette.Text2), coin: 14, gap: 6);
        row.ChosenDot();
        // The price label's parent is kept as the tag, so that the coin and the figure can be
        // shown or hidden together.
        return row.Object.Add<GameModeMenuButton>(button =>
        {
            (button._button, button._buttonText, button._image) = (row, name, image);
            (button._lock, button._record, button._price, button._priceTag) = (closed.Object, record, price, price.Object.Parent);
        });
    }

    /// <summary>The harder, the more dots.</summary>
    private static GameModeMenuButton AddDifficulty(ToggleGroup difficulties, Utils.Difficulties difficulty)
    {
        // The enum's name is only a first text. The component below replaces it with the localized
        // name of the difficulty.
        var segment = difficulties.Segment(difficulty.ToString());
        var name = segment.GetInChildren<Label>()!;
        // Custom has no fixed strength and gets no dots. The comparison relies on the enum listing
        // the graded difficulties before Custom, counted from 0.
        if (difficulty < Utils.Difficulties.Custom)
        {
            var dots = segment.Row(gap: 4);
            // The segment already holds its label, so the dots are moved to the front to stand
            // before it.
            dots.Transform.SiblingIndex = 0;
            for (var i = 0; i < 3; i++)
            {
                // A difficulty of value 1 gives full strength to dots 0 and 1 and 0.3 to dot 2.
                // Each dot has one colour set for the segment switched off and one for it switched
                // on, both with that strength.
                var strength = i <= (int)difficulty ? 1 : 0.3f;
                segment.SetColors(dots.Dot(6, Color.White), StateColors.All(Palette.Text2.WithAlpha(strength)), StateColors.All(Palette.Ink.WithAlpha(strength)));
            }
        }
        var price = segment.Gold("0", Styles.CaptionStrong, coin: 14, gap: 6);
        // Gold would be hard to read on a chosen segment, so the figure turns to ink there, as the
        // dots do.
        segment.SetColors(price, whenOff: StateColors.All(Palette.Gold), whenOn: StateColors.All(Palette.Ink));
        return segment.Object.Add<GameModeMenuButton>(button =>
        {
            (button._button, button._buttonText) = (segment, name.Shows(TrainingModes.All.Value.GetDifficultyStringRef(difficulty)!).Get<LocalizeMultiLangStringEvent>()!);
            (button._price, button._priceTag) = (price, price.Object.Parent);
        });
    }
}
