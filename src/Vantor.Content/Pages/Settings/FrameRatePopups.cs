/*
 * Puts an FPSChecker on a canvas of its own, together with a warning about a low frame rate and a
 * page of advice. The warning's buttons call an FPSCheckerController on the same canvas, while the
 * advice needs no controller and closes itself. Both popups are built even when the checker is
 * disabled, and both stop time with a time scale of 0.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>Watches a level's frame rate, and what the player is offered when it is too low.</summary>
internal static class FrameRatePopups
{
    /// <summary>
    /// AddHelp turns each pair into one line, numbered by its place here, so the most useful advice
    /// belongs first and a new pair needs no other change.
    /// </summary>
    private static readonly (string Do, string Why)[] _advice =
    [
        ("Make the window smaller", "Fewer pixels help most. F11 leaves full screen."),
        ("Install the driver of your graphics card", "Without it the processor has to draw everything."),
        ("Close other programs", "Browsers, recorders and video calls take their share."),
        ("Plug a laptop in", "On battery it slows itself down."),
        ("Switch vertical sync off", "It is in the settings, under General, with the frame rate's limit."),
    ];

    public static void Add(SceneBuilder scene)
    {
        var canvas = scene.Canvas("Low frame rate", order: 20);
        // A clock that moves by fixed steps says nothing about the machine.
        canvas.Object.Add<FPSChecker>(checker => checker.Enabled = Run.Current.Options.FixedFrameTime is null);
        AddWarning(canvas);
        AddHelp(canvas);
    }

    private static void AddWarning(Canvas canvas)
    {
        var popup = canvas.MenuPopup(UIElementID.FpsLowWarning, timeScale: 0, closes: false);
        popup.Emblem(Icons.Warning, Palette.Loss, lit: 1);
        popup.Says("Low frame rate", "The game runs too slowly here\nto measure your aim fairly.");
        popup.Space(12);
        // Nothing is bound to the box here: the controller gets it as _disableFPSCheckerOption and
        // has to read its state itself.
        var stop = popup.TickBox("Stop checking");
        var answers = popup.Answers();
        // The buttons are made inside the setup because each needs the controller as its target,
        // and the controller in turn keeps two of them.
        canvas.Object.Add<FPSCheckerController>(made =>
        {
            (made._qualitySetting, made._disableFPSCheckerOption) = (PlayerSettings.Quality, stop);
            // It opens in the middle of play, where the key that jumps also answers: that answer must change nothing.
            var keep = answers.Button("Keep playing").Grow().FocusedFirst().Calls(made, static made => made.KeepPlaying());
            // Cancelling counts as a press of "Keep playing", so the popup is never left without
            // the controller hearing of it.
            popup.Object.Add<CancelClick>(cancel => cancel.Button = keep);
            made._lowerQualityButton = answers.MainButton("Lower quality", size: ButtonSize.Normal).Grow().Calls(made, static made => made.LowerSettings());
            // Starts hidden; the controller holds it and the button for lower quality, so which of
            // them shows is its decision.
            made._visitFaqButton = answers.MainButton("Help", size: ButtonSize.Normal).Grow().Hidden().Calls(made, static made => made.FAQ());
        });
    }

    private static void AddHelp(Canvas canvas)
    {
        // 560 - 64 = 496, used for the list and the answers alike so that their edges line up.
        const float width = 560, inside = width - 64;
        var popup = canvas.MenuPopup(UIElementID.FrameRateHelp, timeScale: 0, width);
        popup.Label("Raising the frame rate", Styles.Title);
        var list = popup.Column(gap: 16, padding: (0, 24, 0, 0)).Width(inside);
        // Index() counts from 0, hence the + 1 below: the five lines read 1 to 5.
        foreach (var (index, (step, reason)) in _advice.Index())
        {
            var line = list.Row(gap: 16);
            line.Image(Palette.Tint, radius: 18).Size(36, 36).Label($"{index + 1}", Styles.Control).Centre();
            var words = line.Column(gap: 2).Grow();
            words.Label(step, Styles.Control);
            words.Label(reason, Styles.Body.In(Palette.Text2));
        }
        popup.Answers(inside).MainButton("Okay", size: ButtonSize.Normal).Grow().Calls(popup, static popup => popup.Close());
    }
}
