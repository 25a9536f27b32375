/*
 * Builds the pages and popups of an older main menu and wires them to one MobileMenuController.
 * Build creates the controller first, then passes it to a helper for each page, which stores the
 * page's objects in the controller's fields and points its buttons at the controller's methods.
 * The controller thus holds the state and decides what to show, while the code here only lays
 * things out. Buttons made in a loop hand over a number, so the order of cards, layouts and
 * difficulties is part of the contract with the controller.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Menus;
using Vantor.UI;
using static Vantor.Content.Pages.PageBuilding;

namespace Vantor.Gallery;

/// <summary>The main menu of the generation before. Levels that are started from it return to it.</summary>
internal sealed class OlderMenuLevel : Level
{
    public override string Name => "Older menu";

    protected override void Build(SceneBuilder scene)
    {
        scene.AddMenuController();
        scene.Add<AudioMixerManager>("Sound mixer");
        var menu = scene.Add<MobileMenuController>("Older menu", menu =>
        {
            (menu._mobileRunTimeData, menu._mobilePresetsData) = (SharedRecords.RunTime, TrainingModes.All);
            (menu._activeColor, menu._inactiveColor) = (Palette.Hover, Palette.Tint);
        });
        var pages = scene.Canvas("Pages");
        AddHome(pages.Page("Home"), menu);
        AddTraining(Page(pages, menu, "Training").Page, menu);
        // The title starts empty because AddModes gives the label to the controller as the skill
        // title.
        AddModes(Page(pages, menu, ""), menu);
        menu._customModeCanvas = CustomPlayPage.Add(pages, menu, static menu => menu.ButtonBack());
        AddControls(Page(pages, menu, "Touch controls").Page, menu);
        AddEnd(Page(pages, menu, "This session").Page, menu);
        var loading = pages.Page("Loading").Hidden();
        loading.Ring(56, 6, 2, 5).Centre().ComesIn(Motions.Waiting);
        menu._loadingCanvas = loading.Object;
        menu._settings = InGameSettingsPage.Add(pages, timeScale: 1, menu, static menu => menu.ButtonBack());

        // The higher order puts this canvas in front of the pages. The rating, update and policy
        // popups are made with closes: false, which leaves closing them to their own buttons and
        // the controller.
        var popups = scene.Canvas("Popups", order: 20);
        AddRating(popups.Popup("Rating", closes: false).Hidden(), menu);
        AddUpdate(popups.Popup("Update", closes: false).Hidden(), menu);
        menu._policyPanel = popups.Popup("Policy", PolicyPopup.Width, closes: false).AsPolicy<MobilePolicyMenu>().Object;
        popups.MessagePopup(timeScale: 1);
    }

    /// <summary>
    /// Adds a page with a title bar whose back button calls ButtonBack. The label is returned too,
    /// for a caller whose title changes later.
    /// </summary>
    private static (LayoutRect Page, Label Title) Page(Canvas pages, MobileMenuController menu, string title)
    {
        var page = pages.Page(title + " page");
        return (page, page.Top(title, menu, static menu => menu.ButtonBack()));
    }

    private static void AddHome(LayoutRect page, MobileMenuController menu)
    {
        page.Logo().TopLeft(72, 40);
        menu._homeMediaPlayer = page.Carousel(1280).TopLeft(0, 400).Object;
        page.MenuDot();
        Entry(page.MenuEntry("Train"), 152).Calls(menu, static menu => menu.ButtonTraining()).FocusedFirst();
        Entry(page.MenuEntry("Touch controls"), 204).Calls(menu, static menu => menu.ButtonControls());
        Entry(page.MenuEntry("Settings"), 256).Calls(menu, static menu => menu.ButtonSettings());
        // The entries stand 52 apart, from 152 to 308. This one is last, so leaving it out where
        // the link cannot be opened makes no gap in the menu.
        if (Browser.CanOpen(Constants.CommunityInviteLink)) Entry(page.MenuEntry("Community"), 308).Calls(menu, static menu => menu.ButtonDiscord());
        (menu._homeCanvas, menu._versionField) = (page.Object, page.Label("", Styles.Caption).BottomLeft(72, 46));
        menu._statusField = page.Label("", Styles.Caption).BottomRight(40, 46);

        static Button Entry(Button entry, float top)
        {
            // Colours the words and not the button's surface: Text2 at rest, Text when
            // highlighted, Text3 when pressed. The label is looked up among the children, so the
            // entry must already have one.
            entry.Object.Add<GraphicColorController>(words =>
                (words._graphic, words._colors) = (entry.GetInChildren<Label>()!, StateColors.All(Palette.Text2) with { Highlighted = Palette.Text, Pressed = Palette.Text3 }));
            return entry.TopLeft(72, top);
        }
    }

    private static void AddTraining(LayoutRect page, MobileMenuController menu)
    {
        menu._trainingCanvas = page.Object;
        // Three cards of 389 and two gaps of 16 make 1199, which just fits the width of 1200. A
        // wider card or gap would no longer fit three to a row.
        var cards = page.Grid(3, gap: 16).At(40, 96).Width(1200).FocusedFirst();
        foreach (var (skill, icon) in TrainingPage.Skills)
        {
            // The image is white so that the colour seen comes from the button, which has this
            // card as its target.
            var card = cards.Image(Color.White, radius: 12).Size(389, 284).Named($"Card {(int)skill}");
            var button = card.Object.Add<Button>(made => (made.Target, made.Colors) = (card, StateColors.All(Palette.Panel) with { Highlighted = Palette.Disabled }));
            var pulse = card.Image(icon, 72).Top(48);
            var name = card.Label(TrainingModes.All.Value.GetSkillModeStringRef(skill)!, Styles.Title).Top(144);
            // The key is formed from the skill's text form, whereas the object's name and the
            // click use its number. Renaming a skill therefore calls for a new key in the texts.
            var info = card.Label(Text($"skill_{skill}_about"), Styles.Body.In(Palette.Text2)).Top(184);
            info.Align = TextAlign.Center;
            // The record ties the skill to its button and labels, so that the controller can
            // update a card without searching the page. A click passes the skill's number to
            // ButtonMode.
            menu._trainingCards.Add(new(skill, button.Gives((int)skill, menu, static (menu, skill) => menu.ButtonMode(skill)), name, info, pulse, Icons.Clock));
        }
    }

    private static void AddModes((LayoutRect Page, Label Title) frame, MobileMenuController menu)
    {
        // The back button is found as a Button among the page's children. That lookup has to stay
        // ahead of the buttons added below, while the one in the title bar is the only candidate.
        var page = frame.Page;
        (menu._modesCanvas, menu._skillTitle, menu._backButton) = (page.Object, frame.Title.Live(), page.GetInChildren<Button>()!);
        var view = page.ScrollView().At(40, 96, 264, 584);
        menu._modeList = view.Get<ControllerUIEventScrollFollow>()!;
        // A hidden pattern for the buttons of the mode list, kept inside the column. Its own label
        // is looked up before the "New" sticker is added, so the two labels cannot be confused.
        var template = menu._modeButtonTemplate = view.Column(gap: 8).Width(252).Button(" ");
        template.GetInChildren<Label>()!.Live();
        var sticker = template.Label("New", Styles.CaptionStrong.In(Palette.Go));
        // Hides the template itself, not the sticker. The sticker's transform is handed to the
        // component that controls it.
        template.Hidden().Object.Add<ButtonSticker>(stickers => stickers._Stickers = [sticker.Transform]);

        (menu._previewImage, menu._previewPlayer) = page.Panel().At(328, 96, 584, 376).AsPreview();
        menu._noPreview = Icons.Logo;
        menu._modeName = page.Label("", Styles.Title).At(328, 488).Live();
        menu._targetInfo = page.Label("", Styles.Body.In(Palette.Text2)).At(328, 524).Width(260).Live();
        menu._scoreInfo = page.Label("", Styles.Body.In(Palette.Text2)).At(652, 524).Width(260).Live();
        var difficulties = page.Row(gap: 8).At(328, 616, 584, 64);
        // Enum.GetValues returns the values in ascending order, so a button's place in the array
        // equals its number only while the difficulties count up from 0 without gaps. The lookup
        // of Custom below relies on this.
        menu._difficultyButtons = [.. Enum.GetValues<Utils.Difficulties>().Select(difficulty =>
        {
            var button = difficulties.Button(difficulty.ToString(), size: ButtonSize.Large).Grow();
            button.GetInChildren<Label>()!.Shows(TrainingModes.All.Value.GetDifficultyStringRef(difficulty)!);
            return button.Gives((int)difficulty, menu, static (menu, difficulty) => menu.ButtondDifficulty(difficulty));
        })];
        // A second handler on top of the one from the loop: pressing Custom reports the difficulty
        // and also calls ButtonCustomMode.
        menu._difficultyButtons[(int)Utils.Difficulties.Custom].Calls(menu, static menu => menu.ButtonCustomMode());
        menu._statsPanel = page.AddBest();
        // The columns run 40 to 304, 328 to 912 and 936 to 1240, with 24 between them. Change one
        // width and its neighbours must move too.
        menu._playButton = page.MainButton("Play", Icons.Play).At(936, 616, 304, 64).Calls(menu, static menu => menu.ButtonPlay());
    }

    private static void AddControls(LayoutRect page, MobileMenuController menu)
    {
        (menu._controllerCanvas, menu._layoutChoice) = (page.Object, page.Action<MobileMenuSelectController>());
        (menu._moveColor, menu._aimColor, menu._shootColor) = (Palette.Text2, Palette.Text, Palette.Target);
        // Index pairs each name with its position, so "Split screen" is layout 0 and "Tap to
        // shoot" layout 1. The number goes to the controller, so reordering the names changes what
        // the buttons choose.
        foreach (var (layout, name) in new[] { "Split screen", "Tap to shoot" }.Index())
        {
            // The panels start at 40 and 648. Each is 592 wide, which leaves 16 between them and
            // ends the second at 1240.
            var card = page.Panel().At(40 + 608 * layout, 96, 592, 480);
            var screen = card.Image(Palette.Tint, radius: 8).At(24, 24, 544, 360);
            screen.Image(Palette.Hover).Centre().Width(2).FillHeight(24, 24);
            // Every pass appends one item by building a new array. The arrays must start empty,
            // not null, for index 0 to belong to layout 0. The offset of 136 is a quarter of the
            // screen's 544, which centres each word in its half.
            menu._leftHandTexts = [.. menu._leftHandTexts, screen.Label("", Styles.Title).Centre(-136)];
            menu._rightHandTexts = [.. menu._rightHandTexts, screen.Label("", Styles.Title).Centre(136)];
            var buttons = card.Row(gap: 12).At(24, 408).Width(544);
            menu._layoutButtons = [.. menu._layoutButtons, buttons.Button(name).Grow().Gives(layout, menu, static (menu, layout) => menu.ButtonSwitchControl(layout))];
            buttons.Button("Arrange", Icons.Edit).Grow().Gives(layout, menu, static (menu, layout) => menu.ButtonEditControl(layout));
        }
        page.Button("Switch hands").BottomRight(40, 40).Calls(menu, static menu => menu.ButtonSwitchHandedness());
    }

    private static void AddEnd(LayoutRect page, MobileMenuController menu)
    {
        (menu._endPlayCanvas, menu._postGameStatsPanel) = (page.Object, page.AddResults());
        var buttons = page.Row(gap: 16).BottomRight(40, 40);
        buttons.QuietButton("Home", size: ButtonSize.Large).Calls(menu, static menu => menu.ButtonHome());
        buttons.Button("Next mode", size: ButtonSize.Large).Calls(menu, static menu => menu.ButtonPlayNext());
        // Of the four buttons here, this is the one whose reference the controller keeps. "Play
        // again" goes through the same ButtonPlay as the page of modes.
        menu._nextLevelButton = buttons.Button("Next level", size: ButtonSize.Large).Calls(menu, static menu => menu.ButtonPlayNextLevel());
        buttons.MainButton("Play again", Icons.Restart).Width(304).Calls(menu, static menu => menu.ButtonPlay());
    }

    private static void AddRating(Column popup, MobileMenuController menu)
    {
        menu._ratePanel = popup.Object;
        popup.Emblem(Icons.Star, Palette.Control, lit: 0);
        popup.Says("Do you like Korvex?", "A rating takes a minute\nand helps others find the game.");
        var answers = popup.Answers();
        answers.Button("Later").Grow().Calls(menu, static menu => menu.ButtonRatelater());
        answers.MainButton("Rate", size: ButtonSize.Normal).Grow().Calls(menu, static menu => menu.ButtonRateUs());
    }

    private static void AddUpdate(Column popup, MobileMenuController menu)
    {
        menu._updatePanel = popup.Object;
        // A press beside the popup has its own handler, separate from "Later". The rating popup
        // has no such handler.
        popup.Background().Calls(menu, static menu => menu.ButtonUpdateDismiss());
        popup.Emblem(Icons.Download, Palette.Control, lit: 0);
        (menu._updateTitle, menu._updateText) = popup.Says("", "");
        // Pairs of title and text, the advised update first and the required one second. The
        // labels above stay empty until one pair is put into them, so the order must match what
        // the controller picks.
        menu._updateTexts =
        [
            ("UPDATE AVAILABLE", "There is a newer version of Korvex.\nThis one goes on working."),
            ("UPDATE REQUIRED", "The service no longer takes this version.\nGet the new one to go on."),
        ];
        var answers = popup.Answers();
        // Both sets of answers lie in the same row: "Later" with "Now" for an advised update, and
        // a lone "Now" for a required one. The whole advised row is stored as _updateLaterButton,
        // so switching that object affects both of its buttons.
        var advised = answers.Row(gap: 12).Grow();
        advised.Button("Later").Grow().Calls(menu, static menu => menu.ButtonUpdatelater());
        advised.MainButton("Now", size: ButtonSize.Normal).Grow().Calls(menu, static menu => menu.ButtonUpdate());
        var required = answers.MainButton("Now", size: ButtonSize.Normal).Grow().Calls(menu, static menu => menu.ButtonUpdate());
        (menu._updateLaterButton, menu._updateRequiredButton) = (advised.Object, required.Object);
    }
}
