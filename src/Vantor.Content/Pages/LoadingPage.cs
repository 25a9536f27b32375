/*
 * Builds the modal loading page: a background over the whole window, a turning ring and a hint
 * that RandomLocalizedString takes from the start-up hints.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;
using Vantor.Localization.Scripts;

namespace Vantor.Content.Pages;

/// <summary>Between menu and level. Most levels are there before anything of it is seen.</summary>
internal static class LoadingPage
{
    public static void Add(Canvas canvas)
    {
        var page = canvas.Frame("Loading");
        page.Register(UIElementID.MobileMenuLoading);
        page.Rect.IsModal = true;
        page.Image(Palette.Page).Named("Background").Rect.FillsWindow = true;
        // Only the sign comes in late. The background lies outside it and so covers the window
        // without that delay.
        var sign = page.Child("Sign").ComesIn(Motions.Late);
        sign.Ring(56, 6, 2, 5).Centre().ComesIn(Motions.Waiting);
        sign.Label("Loading", Styles.Control.In(Palette.Text2)).Centre(0, 60);
        var hint = sign.Label("", Styles.Lead).Bottom(64).Width(720).Named("Hint");
        hint.Align = TextAlign.Center;
        hint.Live().Object.Add<RandomLocalizedString>(hints =>
            hints._localizedStrings = [.. StartUpTexts.Hints.Select(static text => new LocalizedString(LocalizationConstants.PAGES_TABLE_REF, text.Key))]);
    }
}
