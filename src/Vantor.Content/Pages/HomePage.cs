using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using static Vantor.Frontend.MobileMainMenuController;

namespace Vantor.Content.Pages;

internal static class HomePage
{
    public static readonly Asset<LevelThumbnail> View = new(() => new("View home", 1920, 1080));

    /// <returns>The line that tells who is connected.</returns>
    public static Label Add(Canvas canvas, MobileMainMenuController menu)
    {
        var page = canvas.Page("Home");
        page.Register(UIElementID.MobileMenuHome);
        page.Backdrop(View.Value);
        page.Darkness(new(0, 0.5f), new(0.46f, 0.5f), 0.7f);
        page.Darkness(new(0.5f, 1), new(0.5f, 0.83f), 0.86f);

        page.Logo().TopLeft(72, 40);
        page.MenuDot();
        page.MenuEntry("Train", "Choose a skill").TopLeft(72, 176).Opens(menu, MainMenuCanvas.Training);
        var foot = page.Row().BottomLeft(56, 30);
        foot.QuietButton("Settings", Icons.Settings).Opens(menu, MainMenuCanvas.Settings);
        if (Browser.CanOpen(Constants.CommunityInviteLink))
            foot.QuietButton("Community", Icons.Chat).Clicked.Bind(page.Action<MobileMenuActionDiscord>(), static action => action.ButtonDiscord());
        return page.Label("", Styles.Caption).BottomRight(40, 46);
    }
}
