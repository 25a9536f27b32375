/*
 * Builds the settings page with its six tabs and returns the controller that runs it. Add
 * registers the page, makes the tab buttons and the controller, and then fills the tabs one after
 * another; the touch and crosshair tabs have classes of their own. In the other tabs a row is made
 * together with its entry class. Entries of a general kind, such as BoolSettingEntry, are also
 * given the stored setting they stand for, while others, such as MobileMenuActionRecoil, are given
 * nothing more.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Content.Player;
using Vantor.Content.Views;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Runtime;
using Vantor.Localization;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>The player's settings: a page of the menu, and the same one beside the pause of a level.</summary>
internal static class SettingsPage
{
    /// <param name="timeScale">How fast time passes behind it: 1 in the menu, 0 over a level, which waits.</param>
    /// <param name="owner">Whose <paramref name="goBack"/> closes the page.</param>
    public static MobileMenuGameSettingsController Add<T>(Canvas canvas, float timeScale, T owner, Action<T> goBack) where T : class
    {
        var page = canvas.Page("Settings");
        page.Register(UIElementID.MobileMenuSettings, timeScale);
        page.Top("Settings", owner, goBack);
        // These names must stand in the same order as the calls to Tab below, which fill the list
        // of contents that goes with the buttons.
        var tabs = page.Tabs("Aim", "Crosshair", "General", "Keys", "Gamepad", "Touch").TopLeft(205, 24);
        // The controller must exist before the first call of Tab, which adds to its list.
        var settings = page.Object.Add<MobileMenuGameSettingsController>(made => (made._runTimeData, made._tabButtons) = (SharedRecords.RunTime, tabs));

        AddAim(Tab("Aim"));
        // The editor is kept by the controller, so that the controller can reach it without
        // searching the tab.
        settings._crosshairEditor = CrosshairTab.Add(Tab("Crosshair"));
        page.Object.Add<ThumbnailPrefetch>(made => made._thumbnail = CrosshairBackdrop.Thumbnail);
        AddGeneral(Tab("General"));
        AddKeys(Tab("Keys"));
        AddGamepad(Tab("Gamepad"));
        TouchTab.Add(Tab("Touch"));

        settings._versionField = page.Label("", Styles.Caption).BottomLeft(696, 56);
        // Nothing is reset until the question is answered with the second button; the first has no
        // action. Inside the handler, page is the controller and not the layout outside, so the
        // reset concerns the tab that is current in the controller.
        page.Button("Reset", Icons.Restart).BottomRight(40, 40).Clicked.Bind(settings, static page => ErrorMessage.Show(
            false, "Reset these settings?", "Everything on this tab goes back to how it came.", null,
            new ButtonData("Keep them"), new ButtonData("Reset", page.ResetCurrentTab, IsImportant: true)));
        return settings;

        // Makes an empty tab under the page and hands it to the controller. Contents are added by
        // call, not looked up by name: General is the third name above and the third call, so both
        // have index 2. A new tab needs a name and a call at the same place.
        LayoutRect Tab(string name)
        {
            var tab = page.Child(name);
            settings._tabContent.Add(tab.Object);
            return tab;
        }
    }

    private static void AddAim(Widget tab)
    {
        var look = tab.SettingList(40, 616);
        look.Slider<MobileMenuActionSensitivity>("Look speed", 0.1f, 5, step: 0.05f);
        look.Slider<MobileMenuActionAdsSensitivity>("Look speed down the sights", 0.05f, 2, step: 0.05f);
        // The same limits as in the shared rows, 40 to 90 degrees, in whole steps.
        look.Slider<MobileMenuActionFieldOfView>("Field of view", 40, 90, step: 1, NumberForm.Whole).ElseSays("Can be changed in the menu");
        look.Heading("What shots show");
        // One entry class serves all plain switches, so the setting given after it is what tells
        // these rows apart. A row of this kind without a setting has nothing to stand for.
        look.Switch<BoolSettingEntry>("Muzzle flash")._setting = EffectSettings.MuzzleFlash;
        look.Switch<BoolSettingEntry>("Trails")._setting = EffectSettings.Trails;
        look.Switch<BoolSettingEntry>("Marks on walls")._setting = EffectSettings.WallMarks;
        look.Switch<BoolSettingEntry>("Marks on targets")._setting = EffectSettings.TargetMarks;
        look.Switch<MobileMenuActionMissMarker>("Marks of near misses");

        var weapon = tab.SettingList(696, 544);
        weapon.Switch<MobileMenuActionAdsInput>("Press once to aim down the sights");
        weapon.Switch<MobileMenuActionAdsQuickFire>("Fire by aiming");
        weapon.Switch<MobileMenuActionRecoil>("Recoil");
        // The entry gets the place of the option, not its text, so the texts can be reworded but
        // not reordered without a look at the entry.
        weapon.Dropdown<MobileMenuActionGunVisibility>("Weapon", "Shown", "Only its rounds", "Hidden");
    }

    private static void AddGeneral(Widget tab)
    {
        var sound = tab.SettingList(40, 616);
        sound.Slider<MobileMenuActionVolume>("Volume", 0, 1, step: 0.05f, NumberForm.Percent);
        Channel(sound, "Weapons", AudioMixerType.Weapon);
        Channel(sound, "Hits", AudioMixerType.Hits);
        Channel(sound, "Kills", AudioMixerType.Kills);
        Channel(sound, "Targets", AudioMixerType.Target);
        Channel(sound, "Menus", AudioMixerType.Menu);

        var video = tab.SettingList(696, 544);
        // Built from Locales in their own order, so option n is the language at index n.
        video.Dropdown<MobileMenuActionLocalization>("Language", [.. Content.Texts.Locales.Select(NameOf)]);
        video.Dropdown<IntSettingEntry>("Graphics", "Low", "Medium", "High")._setting = PlayerSettings.Quality;
        video.Switch<BoolSettingEntry>("Full screen")._setting = PlayerSettings.FullScreen;
        video.Switch<BoolSettingEntry>("Vertical sync")._setting = PlayerSettings.VerticalSync;
        video.Dropdown<IntSettingEntry>("Frame rate", "As high as possible", "As the display", "My own limit")._setting = PlayerSettings.FrameRate;
        // This entry needs two settings: the number itself and the kind of limit chosen in the row
        // above, since the number matters only for the player's own limit.
        var limit = video.Slider<FrameRateEntry>("My limit", 30, 500, step: 1, NumberForm.Whole);
        (limit._setting, limit._lockType) = (PlayerSettings.OwnFrameRate, PlayerSettings.FrameRate);
        video.Switch<MobileMenuActionFpsDisplay>("Show the frame rate");
        video.Switch<BoolSettingEntry>("Dissolving bodies")._setting = EffectSettings.DyingBodies;
    }

    private static void AddKeys(Widget tab)
    {
        var bindings = tab.KeyboardBindings(tab.SettingList(40, 616), tab.SettingList(696, 544));
        // Must come after the bindings are made, because it looks for a button among the children
        // of the tab. The first one found becomes the place where the focus begins.
        tab.GetInChildren<Button>()!.IsFirst = true;
        tab.Object.Add<KeySettings>(page => (page._runTimeData, page._presetData, page._bindings) = (SharedRecords.RunTime, TrainingModes.All, bindings));
    }

    private static void AddGamepad(Widget tab)
    {
        var sticks = tab.SettingList(40, 616);
        var state = sticks.SettingRow("Gamepad");
        // Both texts share the row. The page gets the two and can show the one that fits: the
        // empty label for a gamepad's name, the other for when there is none.
        var connected = state.Label("", Styles.Value);
        var notConnected = state.Label("None connected", Styles.Body.In(Palette.Text3));
        tab.Object.Add<MobileMenuGamepadSettings>(page =>
        {
            (page._runTimeData, page._presetData) = (SharedRecords.RunTime, TrainingModes.All);
            (page._connectedControllerText, page._notConnectedControllerText) = (connected, notConnected);
        });
        Gain(sticks, "Look speed sideways", GamepadSettings.GainX);
        Gain(sticks, "Look speed up and down", GamepadSettings.GainY);
        Gain(sticks, "Sideways while aiming", GamepadSettings.AimedGainX);
        Gain(sticks, "Up and down while aiming", GamepadSettings.AimedGainY);
        // The step is finer than that of the gains: from 0 to 0.5 in steps of 0.005 gives 100
        // steps.
        sticks.Slider<FloatSettingEntry>("Dead zone", 0, 0.5f, step: 0.005f)._setting = GamepadSettings.DeadZone;
        sticks.Switch<BoolSettingEntry>("Swap up and down")._setting = GamepadSettings.FlipY;

        sticks.Switch<MobileMenuActionGyroInput>("Turn the view by turning the gamepad");
        sticks.Dropdown<MobileMenuActionGyroUse>("Turning works", "Always", "Not down the sights", "Only down the sights");
        sticks.Slider<MobileMenuActionGyroSensitivity>("Turning speed", 0.1f, 5, step: 0.05f);
        sticks.Slider<MobileMenuActionGyroAdsSensitivity>("Turning speed while aiming", 0.05f, 1, step: 0.05f, NumberForm.Percent);
        tab.SettingList(696, 544).GamepadBindings();

        // Static, so it captures nothing and takes the list as a parameter. It keeps the range of
        // the four gains the same.
        static void Gain(Column list, string name, FloatGameSetting setting) =>
            list.Slider<FloatSettingEntry>(name, 0.1f, 5, step: 0.05f)._setting = setting;
    }

    /// <summary>Each language by the name it has for itself.</summary>
    private static string NameOf(Locale locale)
    {
        var name = locale.Culture.NativeName;
        // Arabic script has no capitals and is shaped instead. Otherwise the first letter is
        // raised by the rules of the language itself, which matters in Turkish, where "i" becomes
        // "İ" and not "I". The name must not be empty, for name[0] reads its first character.
        return LocalizationUtils.ContainsArabicCharacters(name) ? ArabicShaping.Shape(name) : char.ToUpper(name[0], locale.Culture) + name[1..];
    }

    /// <summary>
    /// Makes a volume row for one channel of the mixer. The value runs from 0 to 1 in twenty steps
    /// of 0.05, and the channel tells the entry which volume it stands for.
    /// </summary>
    private static void Channel(Column list, string name, AudioMixerType channel) =>
        list.Slider<ChannelVolumeEntry>(name, 0, 1, step: 0.05f, NumberForm.Percent)._channel = channel;
}
