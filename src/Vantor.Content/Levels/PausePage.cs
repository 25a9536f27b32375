using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;

namespace Vantor.Content.Levels;

/// <summary>The game stands still behind it.</summary>
internal static class PausePage
{
    /// <summary>So that what closed the page does not act in the game.</summary>
    private const float ContinueDelay = 0.1f;

    /// <summary>The players' pause, and the settings that it leads to.</summary>
    public static void Add(SceneBuilder scene)
    {
        var (page, pause) = AddFrame(scene);
        var companion = pause._mobilePauseMenu = page.Object.Add<MobilePauseMenuController>(made => made._pauseMenu = pause);
        AddEntries(page, pause).Calls(companion, static companion => companion.OpenSettings());
        InGameSettingsPage.Add(scene.Canvas("Settings", order: 11), timeScale: 0, companion, static companion => companion.CloseSettings());
    }

    /// <summary>The page with nothing on it yet, for every kind of pause.</summary>
    public static (LayoutRect Page, PauseMenu Pause) AddFrame(SceneBuilder scene)
    {
        var page = scene.Canvas("Pause", order: 10).Frame("Pause page");
        page.Register(UIElementID.PauseMenu, timeScale: 0);
        var pause = page.Object.Add<PauseMenu>();
        page.ComesIn(Motions.Page);

        page.Image(Palette.Page.WithAlpha(0.45f)).Named("Veil").Rect.FillsWindow = true;
        page.Darkness(new(0, 0.5f), new(0.62f, 0.5f), 0.9f);
        return (page, pause);
    }

    /// <summary>The level's name and the four entries.</summary>
    /// <returns>The one for the settings, which leads nowhere yet.</returns>
    public static Button AddEntries(Widget panel, PauseMenu pause)
    {
        panel.Label("Paused", Styles.Lead).TopLeft(72, 148);
        var mode = panel.Label("", Styles.Headline).TopLeft(72, 172).Named("Mode");
        pause.Object.Add<PauseMenuView>(view => view._gameModeText = mode.Live());

        panel.MenuDot();
        panel.MenuEntry("Continue").TopLeft(72, 276).Calls(pause, static pause => pause.ClickContinueButtonWithDelay(ContinueDelay));
        panel.MenuEntry("Restart").TopLeft(72, 328).Calls(pause, static pause => pause.RestartLevel());
        var settings = panel.MenuEntry("Settings").TopLeft(72, 380);
        panel.MenuEntry("Exit").TopLeft(72, 432).Calls(pause, static pause => pause.Exit());
        return settings;
    }
}
