/*
 * Works the settings page by the names of rows and the texts of buttons, then reads the results
 * where the game uses them: parameters, input managers, weapons and the screen. Tests of saving
 * open one MenuVisit after another on the same OwnFolder, and a visit has to be disposed of before
 * the next begins, because the folder is what carries the values over. Open reaches the page from
 * the home menu, while the tests of a level go through its pause page. Settings and
 * SingletonParameters are static, so they tell of the visit that is under way.
 */
using Vantor.Content.Player;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Content.Tests.MenuVisit;

namespace Vantor.Content.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    private static MobileGameRunTimeScriptableObject.MobileSettingsData Settings => MobileScriptableObjectHolder.Settings;

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void What_is_chosen_holds_at_once_and_after_a_restart()
    {
        using (var menu = Open())
        {
            // The typed texts are corrected on the way in: 1.37 is expected as 1.35, a field of
            // view of 200 as 90, and a word instead of a number leaves 0.75.
            menu.Write("Sensitivity", "1.37");
            // A comma has to work as the decimal sign too; the value is checked below as 0.07.
            menu.Write("Degrees per mouse count at sensitivity 1", "0,0700049");
            menu.Write("Vertical field of view", "200");
            menu.Write("Sensitivity when aiming", "nothing");
            menu.Switch("Recoil", true);
            menu.Switch("Invert Y axis", true);
            menu.Click("General");
            menu.Write("Volume", "0");
            menu.Switch("Show the frame rate", true);
            menu.Press(Row<MobileDropdownSetting>("Graphics").Dropdown);
            menu.Click("High");

            Expect();
            Assert.Equal(0.0001f, AudioMixerManager.Instance!.MasterVolume, 0.2f);
        }
        // A new visit on the same folder stands for the restart.
        using (var menu = new MenuVisit(_folder))
        {
            Expect();
            Scenes.Load("S_Flicking/easy");
            menu.Frames();
            Expect();
            Assert.True(Scenes.Find<FPSCounter>(includeInactive: true)!.Show);
            // Degrees per count are the written 0.07 times the sensitivity 1.35, about 0.0945, and
            // the second one is negative because the Y axis was inverted.
            Assert.Equal(new(0.07f * 1.35f, -0.07f * 1.35f), Scenes.Find<CameraController>()!.DegreesPerCount);
        }

        // Called after the change, after the restart and after a level has loaded, so that none of
        // these steps may lose a value. A volume of 0 is held as 0.0001.
        static void Expect()
        {
            var (game, level) = (SingletonParameters.Game, SingletonParameters.Level);
            Assert.Equal((1.35f, 90, true), (game.HipfireSensitivity, game.fov, level.enableRecoil));
            Assert.Equal((1.35f, 1.35f, 0.75f, 0.0001f), (Settings.RawSensitivity, Settings.Sensitivity, Settings.AdsSensitivity, Settings.Volume));
            Assert.Equal("High Mobile", Screen.Quality.Name);
        }
    }

    [Fact]
    public void A_reset_asks_first_and_leaves_the_other_tabs_alone()
    {
        using var menu = Open();
        menu.Write("Sensitivity", "2,5");
        menu.Click("Gamepad");
        menu.Write("Horizontal sensitivity", "3");
        menu.Click("General");
        menu.Write("Volume", "50");
        menu.Switch("Vertical sync", false);
        // Set past the page, to see that the reset of this tab covers the music volume too.
        SettingsUtils.MusicVolume = 0.1f;
        menu.Click("Reset");
        menu.Press(Key.Escape);
        // Escape only takes back the question: the volume written as 50 is still 0.5 and the page
        // stays open.
        Assert.Equal((0.5f, UIElementID.MobileMenuSettings), (Settings.Volume, Shown));

        Reset(menu);
        Assert.Equal((0.8f, 0.75f, true), (Settings.Volume, SettingsUtils.MusicVolume, Row<MobileToggleSetting>("Vertical sync").IsToggled));
        // These belong to Aim and Gamepad, so the reset of General must leave them.
        Assert.Equal((2.5f, 3), (Settings.RawSensitivity, GamepadSettings.GainX.Value.GetValue()));
        menu.Click("Gamepad");
        Reset(menu);
        // Read from the input manager, so the reset has to reach what is in use and not just the
        // row.
        Assert.Equal(1, ControllerInputManager.Instance.AccelerationModifier.X);
    }

    [Theory]
    [InlineData("Aim", false)]
    [InlineData("General", false)]
    [InlineData("Crosshair", false)]
    [InlineData("Gamepad", false)]
    [InlineData("Aim", true)]
    [InlineData("General", true)]
    [InlineData("Crosshair", true)]
    [InlineData("Gamepad", true)]
    public void Every_row_of_a_tab_is_kept_and_a_reset_is_too(string tab, bool isInLevel)
    {
        string[] fresh, changed;
        // The first visit changes the rows, the second finds the changes and resets them, and the
        // third finds the reset kept.
        using (var menu = Visit())
        {
            fresh = ReadRows();
            var untouched = Scenes.FindAll<SliderSetting>().ConvertAll(static row => (Selectable)row.Slider);
            // The list that stands at English is left alone, because later clicks look for English
            // texts such as Settings and Reset.
            untouched.AddRange(Scenes.FindAll<Dropdown>().Where(static list => list.Options[list.Value].Text != "English"));
            // TryChange is used for its effect: it changes a control and returns true, which drops
            // it from the list. What can't be selected yet stays for the second pass.
            untouched.RemoveAll(TryChange);
            // Presses the button of the opposite state, so that every switch that can be selected
            // is turned over.
            foreach (var row in Switches()) TryChange(row.IsToggled ? row.DisableButton : row.EnableButton);
            untouched.RemoveAll(TryChange); // what a switch has opened
            menu.Frames();
            changed = ReadRows();
            Assert.NotEqual(fresh, changed);
            menu.Press(Key.Escape);
        }
        using (var menu = Visit())
        {
            Assert.Equal(changed, ReadRows());
            Reset(menu);
            Assert.Equal(fresh, ReadRows());
            menu.Press(Key.Escape);
        }
        using (Visit()) Assert.Equal(fresh, ReadRows());

        MenuVisit Visit()
        {
            var menu = new MenuVisit(_folder);
            menu.Input.ConnectGamepad(1, "Pad", hasGyroscope: true);
            if (isInLevel)
            {
                menu.Load("S_Flicking/easy");
                menu.Frames();
                // In a level Escape brings up the pause page, which has its own Settings button.
                menu.Press(Key.Escape);
            }
            menu.Click("Settings");
            // The names stand in the order of the tabs, since OpenTab takes an index: Aim is 0 and
            // Gamepad is 4. A new tab has to be put in at its place here.
            Scenes.Find<TabbedSettings>()!.OpenTab(Array.IndexOf(["Aim", "General", "Crosshair", "Keys", "Gamepad"], tab));
            menu.Frames();
            return menu;
        }

        static bool TryChange(Selectable control)
        {
            if (!control.CanBeSelected) return false;
            // Goes to the upper end, or to the lower one if it is there already, so that the value
            // differs from before. A list moves on by one and wraps from its last option to the
            // first.
            if (control is Slider slider) slider.Value = slider.Value < slider.Max ? slider.Max : slider.Min;
            else if (control is Dropdown list) list.Value = (list.Value + 1) % list.Options.Count;
            else ((Button)control).Click();
            return true;
        }

        // The one asks before it changes, the other is reset with the crosshair.
        static IEnumerable<MobileToggleSetting> Switches() =>
            Scenes.FindAll<MobileToggleSetting>().Where(static row => row.Object.Name is not ("Use downloaded levels" or "Use my crosshair when aiming"));

        // Two decimals keep small rounding differences from counting as a change. Lists carry no
        // name here, so it is their order that tells them apart.
        static string[] ReadRows() =>
        [
            .. Scenes.FindAll<SliderSetting>().Select(static row => $"{row.Object.Name}: {row.Value:0.##}"),
            .. Scenes.FindAll<Dropdown>().Select(static list => $"list: {list.Value}"),
            .. Switches().Select(static row => $"{row.Object.Name}: {row.IsToggled}"),
        ];
    }

    [Fact]
    public void Rows_follow_what_changes_while_they_show()
    {
        using var menu = Open();
        menu.Click("General");
        // The full screen is switched by its key and not by the row, which has to follow.
        menu.Press(Key.F11);
        Assert.True(Row<MobileToggleSetting>("Full screen").IsToggled);

        menu.Click("Gamepad");
        Assert.True(Says("Not supported"));
        // The row is already showing when the pad arrives, and its gyroscope must take the notice
        // away without the tab being opened again.
        menu.Input.ConnectGamepad(1, "Pad", hasGyroscope: true);
        menu.Frames();
        Assert.False(Says("Not supported"));
    }

    [Fact]
    public void A_frame_rate_that_matches_the_display_does_so_on_the_next_one_too()
    {
        using (var menu = Open())
        {
            menu.Click("General");
            menu.Press(Row<MobileDropdownSetting>("Frame rate").Dropdown);
            menu.Click("Match display");
            Expect(menu.Run.FrameRate);
        }
        // The display is known only after the first frame.
        using (var menu = new MenuVisit(_folder)) Expect(menu.Run.FrameRate);

        static void Expect(FrameRate rate)
        {
            // The display changes after the choice was made, so a rate stored as a number would
            // fail here. At 144 hertz the interval has to be 1/144, about 0.00694 seconds.
            foreach (var hertz in new[] { 144, 165.08f, 59.94f })
            {
                Screen.RefreshRate = hertz;
                Assert.Equal(1 / hertz, rate.IntervalAt(hertz), 1e-6);
            }
        }
    }

    [Fact]
    public void A_small_machine_is_warned_of_downloaded_levels_only_at_the_press()
    {
        using var menu = Open();
        menu.Click("General");
        // Asks for more memory than a machine has, so that the warning comes up.
        Scenes.Find<MobileMenuActionUseContentBundles>()!._deviceMemNeeded = int.MaxValue;
        menu.Switch("Use downloaded levels", true);
        menu.Click("Cancel");
        // Cancel leaves the setting at 0; only Yes below makes it 1.
        Assert.Equal(0, SettingsUtils.UsingContentBundleScenes);
        menu.Switch("Use downloaded levels", true);
        menu.Click("Yes");

        // Applying must neither undo the answer nor leave the page.
        Scenes.Find<MobileMenuGameSettingsController>()!.ApplySetting();
        Assert.Equal((1, UIElementID.MobileMenuSettings), (SettingsUtils.UsingContentBundleScenes, Shown));
    }

    [Fact]
    public void In_a_level_a_change_holds_at_once_and_a_reset_keeps_to_its_tab()
    {
        // Set up beforehand as values that the reset in the level has to leave; they are checked
        // again after it.
        using var menu = new MenuVisit(_folder, static () => (Settings.VFOV, Settings.Volume) = (70, 0.3f));
        Scenes.Load("S_Flicking/easy");
        menu.Frames();
        menu.Press(Key.Escape);
        menu.Click("Settings");
        Assert.True(Says("Can be changed in the menu"));

        menu.Write("Sensitivity", "1.52");
        menu.Write("Sensitivity when aiming", "80");
        // Auto-fire when aiming can be chosen only while aiming is not a toggle.
        Assert.False(Row<MobileToggleSetting>("Auto-fire when aiming").Interactable);
        menu.Switch("Toggle aim", false);
        Assert.True(Row<MobileToggleSetting>("Auto-fire when aiming").Interactable);
        // Read from the weapon and the player of the running level, to show that nothing waits for
        // a reload. The 80 written for aiming arrives as 0.8.
        Assert.Equal((1.52f, 0.51f, 0.8f, false), (SingletonParameters.Game.HipfireSensitivity, Settings.Sensitivity,
            SingletonParameters.Weapons[0].attachment.scopeSensitivity, Scenes.Find<PlayerController>()!.ToggleAds));

        var page = Scenes.Find<MobileGameSettings>()!;
        // The type is chosen first and then the acceleration is turned off and on: off gives None,
        // and on again has to bring back Distance, so the choice outlives the switch.
        page.ButtonToggleAimAccelerationType(false);
        page.ButtonToggleAimAcceleration(false);
        Assert.Equal(MobileInput.AccelerationType.None, MobileInputManager.Instance.AimAccelType);
        page.ButtonToggleAimAcceleration(true);
        Assert.Equal(MobileInput.AccelerationType.Distance, MobileInputManager.Instance.AimAccelType);

        Reset(menu);
        Assert.Equal((1.3f, 70, 0.3f), (SingletonParameters.Game.HipfireSensitivity, Settings.VFOV, Settings.Volume));
        menu.Press(Key.Escape);
        Assert.Equal(UIElementID.PauseMenu, Shown);
        // Return on the pause page goes back to the game, which shows in the pointer being
        // captured.
        menu.Press(Key.Return);
        Assert.True(Pointer.IsCaptured);
    }

    [Fact]
    public void What_was_set_in_a_level_is_not_changed_by_the_menu()
    {
        using var menu = new MenuVisit(_folder);
        menu.Load("S_Flicking/easy");
        menu.Frames();
        menu.Press(Key.Escape);
        menu.Click("Settings");
        menu.Write("Sensitivity", "1.52");
        Settings.GyroSensitivity = 1.23f;
        // Turned off in the level; after the way through the menu it has to be off still, with
        // Speed as its type.
        Scenes.Find<MobileGameSettings>()!.ButtonToggleAimAcceleration(false);
        menu.Press(Key.Escape);
        menu.Click("Exit");
        menu.Click("Play");
        // Loading takes no fixed number of frames, so this waits for the game controller of the
        // new level.
        menu.Until(static () => Scenes.Find<GameController>() is not null);

        Assert.Equal((1.52f, 1.23f, false, MobileInput.AccelerationType.Speed),
            (SingletonParameters.Game.HipfireSensitivity, Settings.GyroSensitivity, Settings.UseAcceleration, Settings.AccelerationType));
    }

    [Fact]
    public void A_key_shows_as_the_layout_prints_it_and_a_refused_one_says_why()
    {
        using var menu = Open();
        // On this layout the key W is printed Z, so the row has to be found by Z although the
        // binding is still W.
        menu.Input.KeyPrints = new() { [Key.W] = "Z" };
        menu.Click("Keys");
        menu.Click("Z");
        menu.Press(Key.P);
        Assert.True(menu.Shows("You can not bind a reserved key"));
        // The refused P leaves the old binding in place.
        Assert.Equal(Key.W, KeyBindingManager.GetKeyCode(KeyAction.forward));
    }

    [Fact]
    public void A_reset_gives_back_keys_that_have_taken_each_others_places()
    {
        using (var menu = Open())
        {
            menu.Click("Keys");
            // Forward moves aside to T, which frees W for backward and then S for forward. Each
            // click looks for the key shown at that moment, so the third one clicks T, and the
            // order matters.
            foreach (var (shown, key) in new[] { ("W", Key.T), ("S", Key.W), ("T", Key.S) })
            {
                menu.Click(shown);
                menu.Press(key);
            }
            Assert.Equal((Key.S, Key.W), ForthAndBack());

            Reset(menu);

            Assert.Equal((Key.W, Key.S), ForthAndBack());
        }
        // Opened again to see that the reset was saved as well.
        using (Open()) Assert.Equal((Key.W, Key.S), ForthAndBack());

        static (Key, Key) ForthAndBack() => (KeyBindingManager.GetKeyCode(KeyAction.forward), KeyBindingManager.GetKeyCode(KeyAction.backward));
    }

    private static void Reset(MenuVisit menu)
    {
        // The first click asks and the second answers, as the button of the question is called
        // Reset too.
        menu.Click("Reset");
        menu.Click("Reset");
    }

    /// <summary>
    /// Leaves the page at the tab with the sensitivity rows. The caller has to dispose of the
    /// visit.
    /// </summary>
    private MenuVisit Open()
    {
        var menu = new MenuVisit(_folder);
        menu.Click("Settings");
        return menu;
    }
}
