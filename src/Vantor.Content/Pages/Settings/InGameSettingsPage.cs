/*
 * Builds the settings page that lies over a level and ties its controls to one MobileGameSettings.
 * SettingsFrame.Add makes the page and its empty tabs, the methods here fill them, and Finish
 * closes the work. Most rows are wired twice over: the page keeps the control in a field, and the
 * control calls a method of the page when it changes. The General tab differs, with a
 * MobileGeneralSettings of its own to hold its controls.
 */
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>The settings beside the pause of a level.</summary>
internal static class InGameSettingsPage
{
    /// <param name="timeScale">How fast time passes behind it: 0 over a level, which waits.</param>
    /// <param name="owner">Whose <paramref name="goBack"/> closes the page.</param>
    public static MobileGameSettings Add<T>(Canvas canvas, float timeScale, T owner, Action<T> goBack) where T : class
    {
        // The names set the order of the panels, so the indexes below must follow them:
        // "Crosshair" is tabs[2].
        var (page, tabs) = SettingsFrame.Add<MobileGameSettings, T>(canvas, timeScale, owner, goBack, "Aim", "General", "Crosshair", "Keys", "Gamepad");
        (page._presetData, page._inactiveColor, page._defaultColor, page._highlightColor) = (TrainingModes.All, Palette.Disabled, Palette.Hover, Palette.Go);
        AddLook(tabs[0].LeftList(), page);
        AddWeapon(tabs[0].RightList(), page);
        AddGeneral(tabs[1]);
        (page._crosshairEditor, page._adsCrosshairToggle) = CrosshairTab.Add(tabs[2]);
        // The handler is given no state, so the page has to look at the toggle, which the
        // assignment above has stored.
        page._adsCrosshairToggle.Changed.Bind(page, static page => page.ToggleShowAdsCrosshair());
        tabs[3].FillWithKeys();
        tabs[4].FillWithGamepad();
        // Comes after the tabs are filled, because Finish searches each one for the first control
        // that can take the focus. The slider's IsSupported is read when a reset is confirmed, not
        // now; inGame is true when it is false.
        page.Finish(static page => page.ButtonResetSettings(inGame: !page._fovSlider.IsSupported));
        return page;
    }

    private static void AddLook(Column list, MobileGameSettings page)
    {
        // Only this list's bar goes to the page; the right list keeps its bar in its own list
        // settings.
        page._scrollbar = list.GetInParents<ScrollView>(includeInactive: true)!.VerticalBar!;
        var look = list.LookRows();
        // Naming a second handler replaces the usual ApplyTextInput: a typed number goes to
        // SensitivityTextInput alone, which must bring the slider along itself. The other sliders
        // here work the same way.
        page._sensitivitySlider = look.Speed.Sets(page, static page => page.SensitivtySlider(), static page => page.SensitivityTextInput());
        page._AdsSensitivitySlider = look.AimedSpeed.Sets(page, static page => page.AdsSensitivtySlider(), static page => page.AdsSensitivityTextInput());
        page._fovSlider = look.FieldOfView.Sets(page, static page => page.FovSlider(), static page => page.FoVTextInput());
        // Switch has already bound SumbitSettings to both buttons; this adds a second call, with
        // true from the enabling button and false from the other.
        page._povSetting = look.FirstPerson.Sets(page, static (page, isOn) => page.ButtonTogglePOV(isOn));

        list.Heading("Gamepad");
        var gyro = list.GyroRows();
        page._gryoSetting = gyro.IsOn.Sets(page, static (page, isOn) => page.ButtonToggleGyro(isOn));
        page._gryoUseSetting = gyro.When.Sets(page, static page => page.GyroUseDropdown());
        page._gryoSlider = gyro.Speed.Sets(page, static page => page.GyroSlider(), static page => page.GyroTextInput());
        page._gryoAdsSlider = gyro.AimedSpeed.Sets(page, static page => page.GyroAdsSlider(), static page => page.GyroAdsSensitivityTextInput());

        list.Heading("Touch");
        var finger = list.FingerRows();
        page._aimAccelerationSetting = finger.IsOn.Sets(page, static (page, isOn) => page.ButtonToggleAimAcceleration(isOn));
        page._aimAccelerationSlider = finger.Strength.Sets(page, static page => page.AimAccelerationSlider(), static page => page.AimAccelerationTextInput());
        page._accelerationTypeSetting = finger.BySpeed.Sets(page, static (page, isOn) => page.ButtonToggleAimAccelerationType(isOn));
    }

    private static void AddWeapon(Column list, MobileGameSettings page)
    {
        var weapon = list.WeaponRows();
        page._adsSetting = weapon.Toggles.Sets(page, static (page, isOn) => page.ButtonToggleADS(isOn));
        page._adsQuickFireSetting = weapon.QuickFire.Sets(page, static (page, isOn) => page.ButtonToggleADSQuickFire(isOn));
        page._recoilSetting = weapon.Recoil.Sets(page, static (page, isOn) => page.ButtonToggleRecoil(isOn));
        // The Crosshair tab has a switch of the same name, bound to ToggleShowAdsCrosshair. A
        // change to what either does should consider both.
        page._crosshairSetting = list.Switch("Use my crosshair when aiming").Sets(page, static (page, isOn) => page.ButtonToggleShowAdsCrosshair(isOn));
        list.EffectRows();
    }

    private static void AddGeneral(Widget tab)
    {
        // Hides nothing of the outer page: this controller sits on the tab itself, and TabPage
        // gives it its records, presets and colours.
        var page = tab.TabPage<MobileGeneralSettings>();
        var left = tab.LeftList();
        left.SoundRows();
        var view = left.ViewRows();
        page._gunVisibilityDropdown = view.Weapon.Sets(page, static page => page.OnGunVisibilty());
        page._hitMissDropDown = view.HitMarkers.Sets(page, static page => page.ButtonHitMiss());
        page._MissToggle = view.NearMisses.Sets(page, static (page, isOn) => page.ButtonMissMarker(isOn));
        // VideoRows adds its rows and returns the one switch that is left to bind, the frame
        // counter's.
        page._FpsCounterToggle = tab.RightList().VideoRows().Sets(page, static (page, isOn) => page.ButtonToggleFrameCounter(isOn));
    }
}
