/*
 * Walks through the panels of the desktop pause page in one long visit and checks that each choice
 * acts on the level at once. Open clicks a panel and has the PageWalker survey it with each of its
 * devices; the faults gather there and are asserted together once the panels are done. The steps
 * build on each other, so the language must be the first one again before a caption is clicked by
 * its plain name.
 */
using Vantor.Content.Tests;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;
using Vantor.Menus;
using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Levels.Tests;

public sealed class DesktopPauseTests
{
    [Fact]
    public void Its_panels_can_be_walked_and_act_on_the_level()
    {
        using var play = new Play("Desktop pause");
        var walker = new PageWalker(play);
        play.Press(Key.Escape);
        Open("Settings");
        Click("High");
        Click("Match display");
        Click("Custom limit");
        // The page is still open here: the choices hold without closing it.
        Assert.Equal(("High Mobile", "144", 144), (Screen.Quality.Name, Scenes.Find<TextField>()!.Text, play.Run.FrameRate.Limit));
        MenuVisit.Row<UIMenuPanelToggleOption>("Spot light")._options[1].Click();
        Assert.Equal(LightType.Spot, Scenes.Find<Light>()!.Type);
        Click("Reset");
        Click("Reset");
        Assert.Equal((LightType.Directional, 60), (Scenes.Find<Light>()!.Type, play.Run.FrameRate.Limit));
        Click("en");
        Click("ar");
        Assert.Equal("ar", Locales.Selected.Code);
        Locales.Selected = Locales.All[0];

        Open("Volume");
        Open("Keys");
        Open("On the screen");
        Scenes.Find<Slider>()!.Value = 40;
        Assert.Equal(40, SingletonParameters.Level.weaponOpacity);
        Open("Crosshair");
        Locales.Selected = Locales.All[1];
        // In the second language the captions differ, so each panel is looked up by its
        // translation.
        foreach (var panel in new[] { "General", "Keys", "On the screen", "Crosshair" }) Open(PageTexts.Translate(panel));
        Locales.Selected = Locales.All[0];
        Click("Purple");
        Assert.Equal(new Color(1, 0, 1), Scenes.Find<CrosshairView>(includeInactive: true)!.CrosshairSprite.Color);
        Assert.True(walker.Faults.Count == 0, string.Join('\n', walker.Faults));

        // Escape leads from the panels back to the page with Continue, and only P then closes it
        // altogether.
        play.Press(Key.Escape);
        play.Seconds(1);
        Assert.NotNull(play.Interface.FindByText("Continue"));
        play.Press(Key.P);
        play.Seconds(1);
        Assert.Equal(UIElementID.None, MenuVisit.Shown);
        Scenes.Find<FPSLocker>()!.TargetFPS = 45;
        play.Press(Key.Alpha1);
        Assert.Equal(45, play.Run.FrameRate.Limit);

        void Click(string text)
        {
            // The wait lets the page settle after the step before, since a click on a text that
            // isn't shown throws.
            play.Seconds(0.3);
            play.Click(text);
        }

        void Open(string text)
        {
            Click(text);
            foreach (var device in PageWalker.Devices) walker.Survey(device);
        }
    }
}
