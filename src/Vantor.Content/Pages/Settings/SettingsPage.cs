/*
 * Builds the main menu's settings page, where each setting that depends on the caller has an entry
 * object of its own instead of a method on the page. For creates the entry on the row, binds the
 * row's changes to it and registers it with the list the row stands in, which applies and resets
 * it. Add fills the tabs in the order of their names and then calls Finish, which needs them
 * filled.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Frontend;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>The settings in the main menu.</summary>
internal static class SettingsPage
{
    public static void Add(Canvas canvas, MobileMainMenuController menu)
    {
        var (settings, tabs) = SettingsFrame.Add<MobileMenuGameSettingsController, MobileMainMenuController>(
            canvas, timeScale: 1, menu, static menu => menu.ButtonBack(), "Aim", "General", "Crosshair", "Keys", "Gamepad", "Touch");
        AddAim(tabs[0]);
        AddGeneral(tabs[1]);
        (settings._crosshairEditor, var whileAiming) = CrosshairTab.Add(tabs[2]);
        // A plain Toggle isn't a MobileToggleSetting, so For can't take it. Action adds the entry
        // without registering it with the list as Entry would; the page holds it in
        // _adsCrosshairToggle.
        settings._adsCrosshairToggle = whileAiming.Action<MobileMenuActionUseCustomCrosshairForADS>();
        // ToggleAdsInput is passed no state, so the entry needs the toggle before the first
        // change.
        settings._adsCrosshairToggle._setting = whileAiming;
        whileAiming.Changed.Bind(settings._adsCrosshairToggle, static entry => entry.ToggleAdsInput());
        tabs[3].FillWithKeys();
        // FillWithGamepad returns its list, and the gyroscope's rows are added to that.
        AddGyroscope(tabs[4].FillWithGamepad());
        TouchTab.Add(tabs[5]);

        settings._versionField = settings.Get<LayoutRect>()!.Label("", Styles.Caption.In(Palette.Text3)).BottomLeft(696, 56);
        // The version stands at the foot of the page like the reset button, which therefore gets
        // it among its _toggleObjects.
        settings.Finish(static settings => settings.ResetCurrentTab())._toggleObjects.Add(settings._versionField.Object);
    }

    private static void AddAim(Widget tab)
    {
        var look = tab.LeftList().LookRows();
        look.Speed.For<MobileMenuActionSensitivity>(static entry => entry.UpdateSensitivity());
        look.AimedSpeed.For<MobileMenuActionAdsSensitivity>(static entry => entry.UpdateAdsSensitivity());
        look.FieldOfView.For<MobileMenuActionFieldOfView>(static entry => entry.UpdateFieldOfView());
        look.FirstPerson.For<MobileMenuActionPointOfView>(static (entry, isOn) => entry.TogglePOV(isOn));

        // Each list carries its own MobileMenuGeneralSettings, so these entries are registered
        // apart from those on the left.
        var right = tab.RightList();
        var weapon = right.WeaponRows();
        weapon.Toggles.For<MobileMenuActionAdsInput>(static (entry, isOn) => entry.ToggleAdsInput(isOn));
        weapon.QuickFire.For<MobileMenuActionAdsQuickFire>(static (entry, isOn) => entry.ToggleAdsQuickFire(isOn));
        weapon.Recoil.For<MobileMenuActionRecoil>(static (entry, isOn) => entry.ToggleRecoil(isOn));
        right.EffectRows();
    }

    private static void AddGeneral(Widget tab)
    {
        var left = tab.LeftList();
        left.SoundRows();
        var view = left.ViewRows();
        view.Weapon.For<MobileMenuActionGunVisibility>(static entry => entry.UpdateGunVisibility());
        view.HitMarkers.For<MobileMenuActionHitMiss>(static entry => entry.UpdateHitMiss());
        view.NearMisses.For<MobileMenuActionMissMarker>(static (entry, isOn) => entry.ToggleMissMarker(isOn));

        var right = tab.RightList();
        right.VideoRows().For<MobileMenuActionFpsDisplay>(static (entry, isOn) => entry.ToggleFPS(isOn));
        right.Switch("Use downloaded levels").For<MobileMenuActionUseContentBundles>(static (entry, isOn) => entry.ToggleContentBundles(isOn));
    }

    /// <summary>
    /// The list must stand below a MobileMenuGeneralSettings, as those from SettingList do: Entry
    /// looks for one among the parents and fails on null without it.
    /// </summary>
    private static void AddGyroscope(Column list)
    {
        var gyro = list.GyroRows();
        gyro.IsOn.For<MobileMenuActionGyroInput>(static (entry, isOn) => entry.ToggleGyroInput(isOn));
        gyro.When.For<MobileMenuActionGyroUse>(static entry => entry.UpdateGyroUse());
        gyro.Speed.For<MobileMenuActionGyroSensitivity>(static entry => entry.UpdateGyroSensitivity());
        gyro.AimedSpeed.For<MobileMenuActionGyroAdsSensitivity>(static entry => entry.UpdateGyroAdsSensitivity());
    }
}
