using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Look;

namespace Vantor.Pages;

/// <summary>Shown while a level is built; it is there at once, for nothing moves until the level stands.</summary>
static class LoadingPage
{
    public static void Add(Canvas canvas)
    {
        var page = canvas.Frame("Loading");
        page.Register(UIElementID.MobileMenuLoading);
        var back = page.Picture(Palette.Page).Named("Background");
        back.Rect.FillsWindow = true;
        page.Ring(56, 6, 2, 5).Centre().ComesIn(Motions.Waiting);
        page.Label("Loading", Styles.Control.In(Palette.Text2)).Centre(0, 60);
    }
}
