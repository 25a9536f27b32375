/*
 * Builds the rows of settings that pages share, as extension methods on a list or on a whole tab.
 * Some rows are finished here: For ties them to a stored setting or to an entry class that applies
 * the change. Others go back to the caller in a tuple, still to be bound, as TouchTab does with
 * those of FingerRows. The calls that make the rows run from top to bottom, and the elements of a
 * tuple from left to right, so moving a call moves its row.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Player;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>The rows that the settings page of the menu and that of a level both have. Those that are answered are for the page to bind.</summary>
internal static class SharedRows
{
    /// <summary>
    /// The reasons that LookRows and GyroRows hand to ElseSays, kept in one place so that rows with
    /// the same reason say it in the same words.
    /// </summary>
    private const string InTheMenu = "Can be changed in the menu", NotSupported = "Not supported";

    public static (SliderSetting Speed, SliderSetting AimedSpeed, SliderSetting FieldOfView, MobileToggleSetting FirstPerson) LookRows(this Column list)
    {
        // Made before the return, because the rows for the mouse count and the inversion must come
        // between this one and the sensitivity when aiming.
        var speed = list.Number("Sensitivity", 0.1f, 5, step: 0.05f);
        var count = list.SettingRow("Degrees per mouse count at sensitivity 1");
        var field = count.NumberField().Width(106);
        // The field is taken out of navigation because the row itself is the stop. Calling the row
        // begins the editing, and the end of the editing applies the text through the entry.
        field.Navigation = Navigation.None;
        count.AsStop().Calls(field, static field => field.BeginEditing());
        var entry = count.Entry<MouseCountEntry>();
        entry._field = field;
        field.Ended.Bind(entry, static entry => entry.ApplyTextInput());
        list.Switch("Invert Y axis").For<MouseInversionEntry>(static (entry, isOn) => entry.ToggleInversion(isOn));
        return (speed, list.Number("Sensitivity when aiming", 0.05f, 1, step: 0.05f, NumberForm.Percent),
            list.Number("Vertical field of view", 40, 90, step: 1, NumberForm.Whole).ElseSays(InTheMenu), list.Switch("First person").ElseSays(InTheMenu));
    }

    public static (MobileToggleSetting Toggles, MobileToggleSetting QuickFire, MobileToggleSetting Recoil) WeaponRows(this Column list) =>
        (list.Switch("Toggle aim"), list.Switch("Auto-fire when aiming"), list.Switch("Recoil"));

    /// <summary>
    /// The four rows come back without a binding. A page that has no gyro can leave them so, and
    /// they carry their reason with them.
    /// </summary>
    public static (MobileToggleSetting IsOn, MobileDropdownSetting When, SliderSetting Speed, SliderSetting AimedSpeed) GyroRows(this Column list) => (
        list.Switch("Gyro aiming").ElseSays(NotSupported),
        list.Choice("Gyro active", "Always", "Not when aiming", "Only when aiming").ElseSays(NotSupported),
        list.Number("Gyro sensitivity", 0.1f, 5, step: 0.05f).ElseSays(NotSupported),
        list.Number("Gyro sensitivity when aiming", 0.05f, 1, step: 0.05f, NumberForm.Percent).ElseSays(NotSupported));

    public static (MobileToggleSetting IsOn, SliderSetting Strength, MobileToggleSetting BySpeed) FingerRows(this Column list) =>
        (list.Switch("Aim acceleration"), list.Number("Strength", 0, 3, step: 0.05f), list.Switch("Accelerate by speed, not distance"));

    /// <summary>
    /// A dropdown is known by the place of its option, so whoever binds these must keep to the
    /// order here: for the target effects, 0 is hits and misses and 1 is none.
    /// </summary>
    public static (MobileDropdownSetting Weapon, MobileDropdownSetting HitMarkers, MobileToggleSetting NearMisses) ViewRows(this Column list) => (
        list.Choice("Weapon", "Shown", "Ammo only", "Hidden"),
        list.Choice("Target effects", "Hits and misses", "None", "Hits only", "Misses only"), list.Switch("Mark where a runner was hit"));

    public static void EffectRows(this Column list)
    {
        list.Heading("Shot effects");
        list.Switch("Muzzle flash").For(EffectSettings.MuzzleFlash);
        list.Switch("Bullet trails").For(EffectSettings.Trails);
        list.Switch("Marks on walls").For(EffectSettings.WallMarks);
        list.Switch("Marks on targets").For(EffectSettings.TargetMarks);
        list.Switch("Dissolving bodies").For(EffectSettings.DyingBodies);
    }

    public static void SoundRows(this Column list)
    {
        Volume("Volume").For<MobileMenuActionVolume>(static entry => entry.UpdateVolume());
        // The channels share one entry class and one handler. The handler is static and cannot
        // capture the loop's channel, so the channel is put in a field of the entry, which
        // UpdateVolume can read.
        foreach (var (name, channel) in new[]
        {
            ("Weapons", AudioMixerType.Weapon), ("Hits", AudioMixerType.Hits), ("Targets", AudioMixerType.Target), ("Menus", AudioMixerType.Menu),
        }) Volume(name).For<ChannelVolumeEntry>(static entry => entry.UpdateVolume())._channel = channel;

        SliderSetting Volume(string name) => list.Number(name, 0, 1, step: 0.05f, NumberForm.Percent);
    }

    /// <returns>The switch of the frame counter.</returns>
    public static MobileToggleSetting VideoRows(this Column list)
    {
        // The options follow the order of Locales, so option n is the language at index n.
        list.Choice("Language", [.. Content.Texts.Locales.Select(NameOf)]).For<MobileMenuActionLocalization>(static entry => entry.UpdateLocalization());
        list.Choice("Graphics", "Low", "Medium", "High").For(PlayerSettings.Quality);
        list.Switch("Full screen").For(PlayerSettings.FullScreen);
        list.Switch("Vertical sync").For(PlayerSettings.VerticalSync);
        var kind = list.Choice("Frame rate", "Unlimited", "Match display", "Custom limit").For(PlayerSettings.FrameRate);
        var limit = list.Number("Frame rate limit", 30, 500, step: 1, NumberForm.Whole);
        limit.For(PlayerSettings.OwnFrameRate);
        // The limit can be changed only while the custom kind is chosen. The chosen number is
        // compared with that of FramerateLockType.Custom, so the order of the three options above
        // must agree with that enum.
        kind.Tells(limit, static (limit, kind) => limit.Interactable = kind == (int)SettingsManager.FramerateLockType.Custom);
        return list.Switch("Show the frame rate");
    }

    /// <summary>
    /// The tab's page is made first, then the left and the right list, and last the bindings that
    /// fill both lists and are handed to the page.
    /// </summary>
    public static void FillWithKeys(this Widget tab) => tab.TabPage<KeySettings>()._bindings = tab.KeyboardBindings(tab.LeftList(), tab.RightList());

    /// <returns>The list of the sticks' settings.</returns>
    public static Column FillWithGamepad(this Widget tab)
    {
        var page = tab.TabPage<MobileMenuGamepadSettings>();
        page._gameSettingsAggregator = tab.Object.Add<UIMenuPanelGameSettingsAggregator>();
        var sticks = tab.LeftList();
        var state = sticks.SettingRow("Gamepad");
        (page._connectedControllerText, page._notConnectedControllerText) = (state.Label("", Styles.Value), state.Label("None connected", Styles.Body.In(Palette.Text3)));
        Gain("Horizontal sensitivity", GamepadSettings.GainX);
        Gain("Vertical sensitivity", GamepadSettings.GainY);
        Gain("Horizontal sensitivity when aiming", GamepadSettings.AimedGainX);
        Gain("Vertical sensitivity when aiming", GamepadSettings.AimedGainY);
        sticks.Number("Dead zone", 0, 0.5f, step: 0.01f).For(GamepadSettings.DeadZone);
        sticks.Switch("Invert stick Y axis").For(GamepadSettings.FlipY);
        tab.RightList().GamepadBindings();
        // Returned so that the caller can put more rows under these, such as those of GyroRows.
        return sticks;

        // The four gains share one range, 0.1 to 5, so that the axes can be matched to each other,
        // aimed or not.
        void Gain(string name, FloatGameSetting setting) => sticks.Number(name, 0.1f, 5, step: 0.05f).For(setting);
    }

    /// <summary>Each language by the name it has for itself.</summary>
    private static string NameOf(Locale locale)
    {
        var name = locale.Culture.NativeName;
        // Many languages write their own name with a small letter, so the first one is raised by
        // the rules of that language: "français" becomes "F" + "rançais". Arabic script has no
        // capitals and goes through the shaping instead. The name must have at least one
        // character, for name[0] reads it.
        return LocalizationUtils.ContainsArabicCharacters(name) ? ArabicShaping.Shape(name) : char.ToUpper(name[0], locale.Culture) + name[1..];
    }
}
