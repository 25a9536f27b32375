/*
 * Follows the gallery's levels for the older menu, the older pause and the loader from their first
 * page into a level and back. A test makes its own MenuVisit, because the level to begin with
 * differs, and the using declaration ends that game before Dispose removes the folder. The older
 * menu is checked through Canvas, the pause through its labels and the time scale, and the loader
 * through the list of loaded scenes.
 */
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Session;
using static Vantor.Content.Tests.MenuVisit;
using static Vantor.Frontend.MobileMenuController;

namespace Vantor.Content.Tests;

/// <summary>The gallery's levels for the older menu, the older pause and the loader.</summary>
public sealed class OlderMenuTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    /// <summary>
    /// Null while no MobileMenuController is found, so a wait can go on asking for it while levels
    /// change.
    /// </summary>
    private static MenuCanvas? Canvas => Scenes.Find<MobileMenuController>()?.CurrentCanvas;

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_older_menu_leads_into_levels_and_they_lead_back_to_it()
    {
        using var menu = new MenuVisit(_folder, galleryMenu: "Older menu");
        // The way to the levels stays hidden until the two clicks below have agreed to the terms.
        Assert.False(menu.Shows("Train"));
        menu.Click("I agree");
        menu.Click("Accept");

        menu.Click("Touch controls");
        menu.Click("Tap to shoot");
        menu.Click("Switch hands");
        Assert.Equal((MobileControllerConfig.ContollerConfigs.TapToShoot, false), (MobileController.Instance!.CurrentConfig, MobileController.Instance.IsRightHanded));
        // The places on the screen are compared too, since the flag alone would not show that the
        // buttons have changed sides.
        Assert.True(menu.Interface.FindPlace("SHOOT")!.Value.X < menu.Interface.FindPlace("MOVE")!.Value.X);
        menu.Click("Arrange");
        Back(MenuCanvas.Controller);
        Back(MenuCanvas.Home);
        menu.Click("Settings");
        Back(MenuCanvas.Home);

        menu.Click("Train");
        menu.Click("Flicking");
        menu.Click("Medium");
        SharedRecords.RunTime.Value.PlayFinishedCounter = 1;
        // Two difficulties are played in a row, so all presets get a single draw and either level
        // ends soon after its first shot.
        foreach (var preset in Modes.QuickSpheres.Mode.Presets) preset.Parameters.levelInfo.numberOfDraws = 1;
        PlayBy("Play", "qp-flick-spheres-2");
        PlayBy("Next level", "qp-flick-spheres-3");
        menu.Click("Later");
        // The code ending in 3 was the last to play, so the button is still there but can't be
        // used.
        Assert.False(Scenes.FindByName("Next level")!.Get<Button>()!.Interactable);

        menu.Click("Play again");
        menu.Press(Key.Escape);
        menu.Click("Exit");
        Assert.Equal(MenuCanvas.Modes, Canvas);
        Back(MenuCanvas.Training);

        // Goes back by one step and names the canvas expected there, so a step that skips a canvas
        // fails at once.
        void Back(MenuCanvas to)
        {
            menu.Press(Key.Escape);
            Assert.Equal(to, Canvas);
        }

        // Checks the level's code before the shot that starts it, then waits for the end page and
        // gives it time to come in, so that the next button can be clicked.
        void PlayBy(string button, string code)
        {
            menu.Click(button);
            Assert.Equal(code, SingletonParameters.Level.game_mode);
            menu.Press(Key.Mouse0);
            menu.Until(() => Canvas == MenuCanvas.EndPlay, atMost: 20);
            menu.Frames();
        }
    }

    [Fact]
    public void The_older_menu_tells_of_an_update_once_in_a_run()
    {
        using var menu = new MenuVisit(_folder, galleryMenu: "Older menu", setup: static () =>
        {
            MobileMenuController.Save();
            // Setup runs before the menu is loaded, so the answer is in place when the menu asks.
            // Other calls to this end point fail as unreachable.
            Run.Current.Web.Route(APIConstants.EndPoints.BackOffice, static call => call.Path.Contains("version", StringComparison.Ordinal)
                ? new WebResponse(200, """{"client_version":1.5,"action":"update_necessary"}""")
                : WebResponse.Unreachable("Only the version is known."));
        });
        menu.Press(Key.Escape);
        Assert.True(menu.Shows("UPDATE REQUIRED"));
        // The same run loads the menu a second time, and the build line then has to carry the 1.5
        // from the answer.
        menu.Load("Older menu");
        menu.Frames();
        Assert.True(menu.Shows($"Build[{App.Version}] - 1.5"));
    }

    [Fact]
    public void Back_from_the_older_pause_s_settings_is_the_pause_and_then_the_game()
    {
        using var menu = new MenuVisit(_folder, galleryMenu: "Older pause");
        // The gamepad gets number 1 because that is the number MenuVisit.Press passes along with a
        // control.
        menu.Input.ConnectGamepad(1, "Gamepad", hasGyroscope: false);
        menu.Press(Key.Escape);
        menu.Click("Settings");
        Assert.Equal((true, false), (menu.Shows("Crosshair"), menu.Shows("Continue")));
        // The first East only closes the settings, so time still stands at 0. The second closes
        // the pause, and only then can the mouse button start the game.
        menu.Press(GamepadButton.East);
        Assert.Equal((true, 0), (menu.Shows("Continue"), Time.Scale));
        menu.Press(GamepadButton.East);
        menu.Press(Key.Mouse0);
        Assert.NotEqual(GameController.GameStatus.NOT_STARTED, Scenes.Find<GameController>()!.Status);
    }

    [Theory]
    [InlineData("One scene", "Older pause")]
    [InlineData("One scene, downloaded", "S_Flicking")]
    [InlineData("Two scenes", "Loader environment")]
    [InlineData("Two scenes, downloaded", "Loader environment")]
    public void The_loader_leaves_one_scene_that_can_be_played_and_restarted(string way, string scene)
    {
        using var menu = new MenuVisit(_folder, galleryMenu: "Loader");
        var loaded = 0;
        // The listener is added before the click, so a second announcement by the loader would be
        // counted.
        Scenes.Find<LandingSceneLoader>()!.SceneLoaded.Add(() => loaded++);
        menu.Click(way);
        // The progress label must appear for the downloaded ways and for no others. The click has
        // let 15 frames pass, and the download is still running then.
        Assert.Equal(way.EndsWith("downloaded", StringComparison.Ordinal),
            Scenes.FindAll<Label>().Exists(static label => label.Text.EndsWith("% (12.00MB)", StringComparison.Ordinal)));
        menu.Seconds(2);
        // One scene must be left even where two were loaded, and its name tells which of them
        // stayed.
        Assert.Equal((scene, 1), (Assert.Single(Scenes.Loaded).Name, loaded));
        Assert.Null(Scenes.Find<LandingSceneLoader>());
        Assert.Empty(menu.Warnings);

        // Kept to tell a real restart from one that leaves the old level running: the controller
        // found afterwards must be another object.
        var first = Scenes.Find<GameController>()!;
        menu.Press(Key.Escape);
        menu.Click("Restart");
        menu.Press(Key.Mouse0);
        Assert.Equal(scene, Assert.Single(Scenes.Loaded).Name);
        Assert.NotSame(first, Scenes.Find<GameController>());
        Assert.NotEqual(GameController.GameStatus.NOT_STARTED, Scenes.Find<GameController>()!.Status);
    }

    [Theory]
    [InlineData("An interrupted download")]
    [InlineData("Restart the game")]
    public void The_loader_s_other_ways_end_in_the_main_menu(string way)
    {
        using var menu = new MenuVisit(_folder, galleryMenu: "Loader");
        menu.Click(way);
        // Only "An interrupted download" starts with A, and it has to tell of the failure before
        // the main menu comes.
        if (way.StartsWith('A')) menu.Until(() => Says("The download of Loader environment broke off."));
        menu.Until(() => Shown == UIElementID.MobileMenuHome);
        Assert.Null(Scenes.Find<LandingSceneLoader>());
    }
}
