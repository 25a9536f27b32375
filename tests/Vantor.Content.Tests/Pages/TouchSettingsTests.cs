/*
 * Chooses a touch layout and the left hand in one visit, finds both at work in a level in the
 * next, and resets them in a third. The three visits share one folder, which carries the choice,
 * so each has to end before the next begins.
 */
using Vantor.Engine;
using Vantor.Player;

namespace Vantor.Content.Tests;

public sealed class TouchSettingsTests
{
    [Fact]
    public void The_chosen_layout_and_hand_hold_in_the_next_run_until_they_are_reset()
    {
        using var folder = new OwnFolder();
        using (var menu = new MenuVisit(folder.Path))
        {
            menu.Click("Settings");
            menu.Click("Touch");
            menu.Click("Select"); // the only layout that isn't
            menu.Click("Arrange");
            menu.Click("Switch hands");
            menu.Click("Done");
            Assert.True(menu.Shows("Tap to shoot"));
        }
        using (var menu = new MenuVisit(folder.Path))
        {
            Scenes.Load("S_Flicking");
            menu.Frames();
            var controls = MobileController.Instance!;
            Assert.Equal((MobileControllerConfig.ContollerConfigs.TapToShoot, false), (controls.CurrentConfig, controls.IsRightHanded));

            // The touch has to count as firing in the very next frame, which shows that the layout
            // works and isn't merely stored.
            menu.Run.Input.Touch(1, TouchPhase.Began, new(200, 290)); // under the left thumb now
            menu.Run.Frame();
            Assert.True(InputMaster.Instance.GetInputPressed(KeyAction.primaryfire));
        }
        using (var menu = new MenuVisit(folder.Path))
        {
            menu.Click("Settings");
            menu.Click("Touch");
            menu.Click("Reset");
            // The second click answers the question that the first one raises.
            menu.Click("Reset");
            menu.Load("S_Flicking");
            menu.Frames();
            // The level is loaded after the reset, so the new controls have to come up
            // right-handed and with another layout.
            Assert.True(MobileController.Instance is { IsRightHanded: true, CurrentConfig: not MobileControllerConfig.ContollerConfigs.TapToShoot });
        }
    }
}
