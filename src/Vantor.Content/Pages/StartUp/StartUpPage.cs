/*
 * Builds the page that covers the window while the game starts, and the loader that runs behind
 * it. The loader gets the parts it reports through: a status line, a progress bar and a hidden row
 * with the ways out. StatusLine can be called on other widgets too, for loaders elsewhere.
 */
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Logging;

namespace Vantor.Content.Pages;

/// <summary>The first page of a run. It is home without its entries, and shows more only when it takes its time.</summary>
internal static class StartUpPage
{
    public static void Add(Canvas canvas, MobileMainMenuController menu)
    {
        var page = canvas.Frame("Start-up");
        page.Register(UIElementID.MobileStartUpLoading);
        page.Rect.IsModal = true;
        page.Image(Palette.Page).Named("Background").Rect.FillsWindow = true;
        HomePage.AddBackdrop(page);

        var sign = page.Child("Sign").ComesIn(Motions.Late);
        sign.Logo().TopLeft(72, 40);
        var status = sign.Image(Palette.Page.WithAlpha(0.9f), radius: 12).BottomLeft(48, 40).Width(560).AsColumn(gap: 16, padding: 24);
        var logger = status.StatusLine();
        var bar = status.ProgressBar();
        // Hidden at first. The loader gets the whole row as its retry button, so showing that
        // brings up Quit and Retry together.
        var actions = status.Row(gap: 12).Hidden();
        var loader = page.Object.Add<MobileStartUpLoader>(loader =>
        {
            (loader._presets, loader._logger, loader._retryButton) = (TrainingModes.All, logger, actions.Object);
            // Progress is counted to 100. Both ends of the gradient have the same colour, so the
            // bar does not change it as it fills.
            loader._slider = bar.Object.Add<ProgressBar>(progress =>
                (progress._image, progress._maxValue, progress._colorGradient) = (bar, 100, Gradient.Between(Palette.Go, Palette.Go)));
        });
        actions.Button("Quit", Icons.Power).Calls(menu, static menu => menu.ButtonQuit());
        // Added after the loader is made, because the button calls it.
        actions.MainButton("Retry", Icons.Restart, ButtonSize.Normal).Calls(loader, static loader => loader.ManualRestart());
    }

    /// <summary>The line on which a loader says what it does.</summary>
    public static UITextLogger StatusLine(this Widget parent)
    {
        var line = parent.Label("", Styles.Lead).Named("Status");
        return line.Object.Add<UITextLogger>(logger =>
            (logger._text, logger._messageColor, logger._warningColor, logger._errorColor) = (line, Palette.Text2, Palette.Text, Palette.Loss));
    }
}
