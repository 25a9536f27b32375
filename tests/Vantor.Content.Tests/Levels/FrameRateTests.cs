/*
 * Checks when the popup about a low frame rate appears and what its buttons do. A Walk runs at a
 * fixed number of frames per second, and the FPSChecker has to be switched on after every load, as
 * each load brings a new one. The first shot starts the play that is measured.
 */
using Vantor.Content.Levels;
using Vantor.Content.Tests;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Player.Tests;

namespace Vantor.Levels.Tests;

public sealed class FrameRateTests
{
    [Theory]
    [InlineData(14, true)]
    [InlineData(20, false)]
    public void Only_ten_slow_seconds_of_play_bring_the_popup(int framesPerSecond, bool isLow)
    {
        using var walk = Begin(framesPerSecond);
        // Twenty slow seconds before the first shot bring nothing; the fifteen after it are
        // enough. The limit lies between 14 and 20 frames per second, and the popup stops the
        // time.
        walk.Seconds(20);
        Assert.Equal(UIElementID.None, MenuVisit.Shown);
        walk.Press(Key.Mouse0);
        walk.Seconds(15);
        Assert.Equal(isLow ? (UIElementID.FpsLowWarning, 0) : (UIElementID.None, 1f), (MenuVisit.Shown, Time.Scale));
    }

    [Fact]
    public void It_lowers_the_quality_step_by_step_then_gives_advice_and_can_be_told_to_stop()
    {
        using var walk = Begin(10);
        PlayerSettings.Quality.Value.SetValue(1);
        PlaySlowly();
        Click("Lower quality");
        Assert.Equal(("Low Mobile", 1f), (Screen.Quality.Name, Time.Scale));

        // The first round has already gone down to the lowest quality, so the popup now offers
        // only advice.
        PlaySlowly();
        Assert.Null(walk.Interface.FindByText("Lower quality"));
        Click("Stop checking");
        Click("Help");
        Assert.Equal((UIElementID.FrameRateHelp, 0f), (MenuVisit.Shown, Time.Scale));

        // The level is loaded anew and its checker switched on again, yet the popup stays away:
        // the wish to stop outlives the level.
        PlaySlowly();
        Assert.Equal(UIElementID.None, MenuVisit.Shown);

        void PlaySlowly()
        {
            walk.Load("S_Flicking/easy");
            Scenes.Find<FPSChecker>(includeInactive: true)!.Enabled = true;
            walk.Seconds(1);
            walk.Press(Key.Mouse0);
            walk.Seconds(15);
        }

        void Click(string text)
        {
            walk.Click(text);
            walk.Frames(3);
        }
    }

    private static Walk Begin(int framesPerSecond)
    {
        var walk = new Walk(framesPerSecond, level: "S_Flicking/easy");
        Scenes.Find<FPSChecker>(includeInactive: true)!.Enabled = true;
        return walk;
    }
}
