using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;

namespace Vantor.Content.Levels;

/// <summary>The game stands still behind it.</summary>
internal static class PausePage
{
    public static void Add(SceneBuilder scene)
    {
        var page = scene.Canvas("Pause", order: 10).Frame("Pause page");
        page.Object.Add<UIElement>(element => element._registerID = UIElementID.PauseMenu);
        var pause = page.Object.Add<PauseMenu>();
        pause._mobilePauseMenu = page.Object.Add<MobilePauseMenuController>(settings => settings._pauseMenu = pause);
        page.ComesIn(Motions.Page);

        page.Image(Palette.Page.WithAlpha(0.45f)).Named("Veil").Rect.FillsWindow = true;
        page.Make<GradientPanel>("Dark", shade =>
        {
            shade.Rect.FillsWindow = true;
            (shade.Color, shade.ToColor, shade.TakesPointer) = (Palette.Page.WithAlpha(0.9f), Palette.Page.WithAlpha(0), false);
            shade.Run(new(0, 0.5f), new(0.62f, 0.5f));
        });

        page.Label("Paused", Styles.Lead).TopLeft(72, 148);
        var mode = page.Label("", Styles.Headline).TopLeft(72, 172).Named("Mode");
        page.Object.Add<PauseMenuView>(view => view._gameModeText = mode.Live());

        page.MenuDot();
        page.MenuEntry("Continue").TopLeft(72, 276).Clicked.Bind(pause, static p => p.ClickContinueButton());
        page.MenuEntry("Restart").TopLeft(72, 328).Clicked.Bind(pause, static p => p.RestartLevel());
        page.MenuEntry("Settings").TopLeft(72, 380).Clicked.Bind(pause._mobilePauseMenu, static p => p.OpenSettings());
        page.MenuEntry("Exit").TopLeft(72, 432).Clicked.Bind(pause, static p => p.Exit());
    }
}
