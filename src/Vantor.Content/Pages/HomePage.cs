/*
 * Builds the home page: backdrop, logo, menu entries, player plate, foot buttons and the welcome
 * card. Add is the way in and calls the private helpers in turn, then returns an empty status
 * label that the caller gives to the menu controller. Entries lead on through that controller or
 * through action components placed on the page. The controller's object must already carry a
 * MobileNetworkConnectionChecker, since the battle entry fetches it from there. Name, rank and
 * gold on the plate follow the shared player record.
 */
using Vantor.Content.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Menus;
using static Vantor.Content.Pages.PageBuilding;
using static Vantor.Frontend.MobileMainMenuController;

namespace Vantor.Content.Pages;

internal static class HomePage
{
    /// <summary>
    /// One thumbnail, 1920 by 1080, that serves each page calling AddBackdrop.
    /// </summary>
    public static readonly Asset<LevelThumbnail> View = new(() => new("View home", 1920, 1080));

    /// <returns>The line that tells who is connected.</returns>
    public static Label Add(Canvas canvas, MobileMainMenuController menu)
    {
        var page = canvas.Page("Home");
        page.Register(UIElementID.MobileMenuHome);
        AddBackdrop(page);
        page.Logo().TopLeft(72, 40);
        AddEntries(page, menu);
        AddPlayerPlate(page);

        var foot = page.Row().BottomLeft(56, 30);
        foot.QuietButton("Settings", Icons.Settings).Opens(menu, MainMenuCanvas.Settings);
        foot.QuietButton("Account", Icons.Account).Needs(UIElementID.MobileAccountPopUp)
            .Calls(page.Action<MobileMenuActionAccountPopup>(), static action => action.OpenAccountPopup());
        // If the link can't be opened, no button is made and the array stays empty. The welcome
        // card then has nothing to keep back.
        SceneObject[] community = Browser.CanOpen(Constants.CommunityInviteLink)
            ? [foot.QuietButton("Community", Icons.Chat).Calls(page.Action<MobileMenuActionDiscord>(), static action => action.ButtonDiscord()).Object]
            : [];
        foot.QuietButton("Quit", Icons.Power).Calls(menu, static menu => menu.ButtonQuit());
        // Comes after the foot, because it needs the community button made there to hold it back
        // until the welcome is finished.
        AddWelcome(page, keptBack: community);
        var status = page.Label("", Styles.Caption).BottomRight(40, 46);
        status.HasShadow = true;
        return status;
    }

    /// <summary>
    /// Lays two dark gradients over the picture so that text stays readable. The first runs
    /// sideways from the left edge to 46 percent of the width, behind the entries, and the second
    /// runs along the height, from 1 to 0.83.
    /// </summary>
    public static void AddBackdrop(Widget page)
    {
        page.Backdrop(View.Value);
        page.Darkness(new(0, 0.5f), new(0.46f, 0.5f), 0.7f);
        page.Darkness(new(0.5f, 1), new(0.5f, 0.83f), 0.86f);
    }

    private static void AddEntries(Widget page, MobileMainMenuController menu)
    {
        var entries = page.Column(gap: 16).TopLeft(72, 176).Named("Entries");
        entries.Align = Alignment.Start;
        entries.MenuDot().Floating();

        // The blank description gives the entry a second label, which is fetched below as index 1
        // and then shows the offer.
        var train = entries.LargeEntry("Train", about: " ").Opens(menu, MainMenuCanvas.Training);
        var offer = Text("home_offer");
        // The order matters, as the text takes its arguments by position: first the number of
        // different skills, then the number of modes. Six modes over two skills would give 2 and
        // 6.
        offer.Arguments = [TrainingModes.Definitions.DistinctBy(static mode => mode.Skill).Count(), TrainingModes.Definitions.Count];
        train.GetAllInChildren<Label>()[1].Shows(offer);
        train.FocusedFirst();
        // The checker is read from the menu's object at this moment, so it has to be added there
        // before the page is built.
        BattlePage.Lead(entries.LargeEntry("Battle", "One opponent, one random mode for both"), menu.Get<MobileNetworkConnectionChecker>()!);

        entries.Space(2);
        entries.MenuEntry("Weapons").Needs(UIElementID.MobileBattleWeapons).Opens(menu, MainMenuCanvas.BattleWeapons);
        entries.MenuEntry("Leaderboard").Needs(UIElementID.MobileLeaderBoard)
            .Calls(page.Action<MobileMenuActionLeaderBoard>(), static action => action.ButtonLeaderBoard());
    }

    private static Button LargeEntry(this Column entries, string text, string about) => entries.MenuEntry(text, about).Height(96);

    /// <summary>Who plays and what they have, top right.</summary>
    private static void AddPlayerPlate(Widget page)
    {
        var plate = page.Plate().TopRight(40, 28).Height(56).AsRow(gap: 16, padding: (12, 0, 8, 0)).Named("Player");
        var player = plate.Row(gap: 12);
        var ring = player.Rank(0, 0, 38);
        var words = player.Column();
        var name = words.Label("", Styles.Control);
        name.ShowsTags = true;
        name.Object.Add<MobileUserNameView>(view => (view.UserRecordData, view._name) = (SharedRecords.Player, name));
        var standing = words.Row(gap: 6);
        // The ring is both the rank icon and the only image whose colour is swapped. The two
        // labels are made inside the tuple, from left to right, which puts the rank's name before
        // its value.
        player.Object.Add<UserRankDisplay>(rank =>
        {
            (rank._leaderBoardContentProvider, rank._userRecord, rank._palette) = (RankTable.Content, SharedRecords.Player, RankTable.Colors);
            (rank._currentRankIcon, rank._colorSwapImages) = (ring, [ring]);
            (rank._currentRankLabel, rank._currentRankValue) = (standing.Label("", Styles.Caption), standing.Label("", Styles.Caption.In(Palette.Text3)));
        });
        plate.Image(Palette.Hover).Size(1, 24);
        // The "0" only stands until ShowsGold's component writes the balance.
        plate.Gold("0", Styles.Large, coin: 20).ShowsGold();
        plate.FreeGoldButton();
    }

    /// <summary>What a new player should know. It stands beside the menu and holds nobody up.</summary>
    private static void AddWelcome(Widget page, SceneObject[] keptBack)
    {
        var card = page.Image(Palette.Panel.WithAlpha(0.94f), radius: 12).BottomRight(40, 88).Width(372).AsColumn(gap: 8, padding: 24).Named("Welcome");
        card.Label("New here?", Styles.Large);
        card.Label("Set your sensitivity in the settings to match the game you train for. In a level, the first shot starts the session and Escape pauses it.",
            Styles.Body.In(Palette.Text2));
        // The component sits on the page and not on the card it controls, so switching the card
        // off doesn't switch the component off too.
        var welcome = page.Object.Add<MobileFirstTimeUserExperience>(made =>
            (made._userRecordData, made._content, made._disabledUntilFinishedObjects) = (SharedRecords.Player, card.Object, keptBack));
        var answers = card.Row(padding: (0, 8, 0, 0));
        answers.Gather = Alignment.End;
        answers.Button("Got it", size: ButtonSize.Compact).Calls(welcome, static welcome => welcome.FinishFirstTimeUserExperience());
    }
}
