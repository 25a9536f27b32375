/*
 * Builds a sample home page with fixed texts and numbers, to show the menu widgets together
 * without any player data. The page lies over a still of another gallery level, and a reward popup
 * waits hidden on the same canvas. Handlers bound at the end of Build open and close that popup
 * and show two kinds of message.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Runtime;
using Vantor.Look;
using Vantor.Pages;

namespace Vantor.Gallery;

/// <summary>A page of large entries over the world, and a popup above it.</summary>
sealed class HomeLevel : Level
{
    /// <summary>
    /// Static and made on first use, so that the level it pictures is rendered only when this page
    /// is built.
    /// </summary>
    static readonly Asset<Sprite> _view = new(() => new LevelStill("Gallery ring", 1920, 1080));

    public override string Name => "Gallery home";

    protected override void Build(SceneBuilder scene)
    {
        var canvas = scene.Canvas("Menu");
        var page = canvas.Frame("Home").ComesIn(Motions.Page);
        page.Backdrop(_view);
        // Two shades keep the text readable on any picture: one from the left edge to 46 percent
        // of the width, behind the entries, and one over the last 17 percent of the height, behind
        // the foot.
        page.Darkness(new(0, 0.5f), new(0.46f, 0.5f), 0.7f);
        page.Darkness(new(0.5f, 1), new(0.5f, 0.83f), 0.86f);

        page.Logo().TopLeft(72, 40);
        var player = page.Plate().TopRight(40, 28).Height(56).AsRow(padding: (14, 0, 8, 0));
        player.Rank(2, 2, size: 36);
        var name = player.Column(padding: (12, 0, 20, 0));
        name.Label("Northbyte", Styles.Control);
        name.Label("Advanced II, 512", Styles.Caption);
        player.Picture(Color.White.WithAlpha(0.16f)).Size(1, 24);
        // Gold returns the label, not the row that holds it with its coin, so the padding has to
        // be set on the parent. This throws if the label no longer sits directly in a Row.
        player.Gold("1 240", Styles.Large, coin: 20).Rect.Parent!.Get<Row>()!.Padding = (20, 0, 16, 0);
        var reward = player.Button("Free gold", Icons.Gift, ButtonSize.Compact);

        page.MenuDot();
        page.MenuEntry("Train", "Six skills, 21 modes").TopLeft(72, 176);
        page.MenuEntry("Battle", "One opponent, one mode drawn for both").TopLeft(72, 288);
        page.MenuEntry("Weapons").TopLeft(72, 420);
        page.MenuEntry("Leaderboard").TopLeft(72, 468);
        var foot = page.Row().BottomLeft(56, 30);
        foot.QuietButton("Settings", Icons.Settings);
        var account = foot.QuietButton("Account", Icons.Account);
        var community = foot.QuietButton("Community", Icons.Chat);
        page.Label("ID: 7C41E09B - Live[1.2]", Styles.Caption).BottomRight(40, 46);

        // Hidden from the start; the "Free gold" button bound below activates it.
        var popup = canvas.Popup("Reward").Hidden();
        popup.Emblem(Icons.Coin, Palette.Gold);
        popup.Space(24);
        popup.Label("50 more gold for this run", Styles.Title);
        popup.Space(12);
        popup.Label("You keep the 25 you earned.\nA short video adds 50 to them.", Styles.Body.In(Palette.Text2)).Align = TextAlign.Center;
        popup.Space(28);
        var answers = popup.Row(gap: 12).Width(376);
        var no = answers.Button("Not now").Grow();
        answers.MainButton("Watch", Icons.Video, ButtonSize.Normal).Grow();

        // The background is an element of its own that must not register itself like a page, so
        // that is switched off while it is made.
        scene.Add<MenuController>("Menu stack", menu =>
            menu._popupBackground = menu.Object.Child("Background").Add<UIElement>(element => element._autoRegister = false));
        canvas.MessagePopup(timeScale: 1);
        account.Clicked.Bind(account, static _ => ErrorMessage.Show(false, "Leave the account?",
            "Your scores stay on this computer. Sign in again to have them everywhere.", null,
            new ButtonData("Stay"), new ButtonData("Leave", IsImportant: true)));
        community.Clicked.Bind(community, static _ => ErrorMessage.Show(true, "No connection", "The community needs the internet."));
        // The popup travels as the argument of the binding, which lets the handler be static. It
        // is opened by activating its object but left through Close.
        reward.Clicked.Bind(popup, static p => p.Object.SetActive(true));
        no.Clicked.Bind(popup, static p => p.Close());
    }
}
