/*
 * Takes the player's input from the first tab's widgets into the runtime settings. Most handlers
 * pass a row, a reference to its setting and the new value to Store, which writes both and calls
 * ApplySettings. Sliders mostly snap or round their value, while typed text goes through
 * StoreTyped and may lie off the grid. Handlers for values that aren't plain fields, or that have
 * a second widget or a derived value, do the extra steps themselves.
 */
using static Vantor.Frontend.MobileMenuAction;
using static Vantor.Menus.SliderEntry;
using static Vantor.Player.MobileInput;

namespace Vantor.Menus;

// What the widgets are bound to. Each shows the new value, stores it and applies all settings.
public sealed partial class MobileGameSettings
{
    public void ButtonTogglePOV(bool isOn) => Store(_povSetting, ref Settings.IsFirstPerson, isOn);

    public void ButtonToggleRecoil(bool isOn) => Store(_recoilSetting, ref Settings.UseRecoil, isOn);

    public void ButtonToggleGyro(bool isOn) => Store(_gryoSetting, ref Settings.UseGyro, isOn);

    public void ButtonToggleADSQuickFire(bool isOn) => Store(_adsQuickFireSetting, ref Settings.UseAdsQuickFire, isOn);

    public void ButtonToggleShowAdsCrosshair(bool isOn)
    {
        // Store comes first, for ShowAdsCrosshair copies the stored value to both widgets.
        Store(_crosshairSetting, ref Settings.ShowADSCrosshair, isOn);
        ShowAdsCrosshair();
    }

    /// <summary>
    /// The crosshair tab's toggle takes the same path, so the two widgets can't part.
    /// </summary>
    public void ToggleShowAdsCrosshair() => ButtonToggleShowAdsCrosshair(_adsCrosshairToggle.IsOn);

    public void ButtonToggleAimAcceleration(bool isOn)
    {
        // Off writes None, which RememberAccelerationType skips, so the earlier type survives.
        // From Speed, off gives None with Speed remembered, and on brings Speed back. It has to
        // precede Store, which already applies the type.
        Settings.AccelerationType = isOn ? Settings.PrevAccelerationType : AccelerationType.None;
        Store(_aimAccelerationSetting, ref Settings.UseAcceleration, isOn);
    }

    public void ButtonToggleAimAccelerationType(bool isOn)
    {
        (_accelerationTypeSetting.IsToggled, Settings.AccelerationType) = (isOn, isOn ? AccelerationType.Speed : AccelerationType.Distance);
        // Also remembers the new type, so it returns after acceleration has been switched off and
        // on.
        ApplySettings();
    }

    public void ButtonToggleADS(bool isOn)
    {
        (_adsSetting.IsToggled, SettingsUtils.AdsToggle) = (isOn, isOn ? 1 : 0);
        ApplySettings();
    }

    public void GyroUseDropdown()
    {
        // The dropdown already shows the choice, so it is only read.
        Settings.GyroUse = _gryoUseSetting.Value;
        ApplySettings();
    }

    public void FovSlider() => Store(_fovSlider, ref Settings.VFOV, _fovSlider.Value);

    public void FoVTextInput() => StoreTyped(_fovSlider, ref Settings.VFOV);

    public void SensitivtySlider()
    {
        // While the page is being filled a stored speed must not be snapped: 0.33, once typed,
        // would turn into 0.35.
        if (isInitial) return;
        Store(_sensitivitySlider, ref Settings.RawSensitivity, SnapToGrid(_sensitivitySlider.Value));
        // Derived from the raw speed, so it has to follow Store, which writes that.
        Settings.Sensitivity = MobileSensitivity();
    }

    public void SensitivityTextInput()
    {
        // Text that is no number leaves both speeds as they were.
        if (StoreTyped(_sensitivitySlider, ref Settings.RawSensitivity)) Settings.Sensitivity = Round(MobileSensitivity(), 2);
    }

    /// <summary>
    /// Rounded to two decimals, where the sliders for plain, gyroscope and acceleration speeds snap
    /// to 0.05.
    /// </summary>
    public void AdsSensitivtySlider() => Store(_AdsSensitivitySlider, ref Settings.AdsSensitivity, Round(_AdsSensitivitySlider.Value, 2));

    public void AdsSensitivityTextInput() => StoreTyped(_AdsSensitivitySlider, ref Settings.AdsSensitivity);

    public void GyroSlider() => Store(_gryoSlider, ref Settings.GyroSensitivity, SnapToGrid(_gryoSlider.Value));

    public void GyroTextInput() => StoreTyped(_gryoSlider, ref Settings.GyroSensitivity);

    public void GyroAdsSlider() => Store(_gryoAdsSlider, ref Settings.GyroAdsSensitivity, SnapToGrid(_gryoAdsSlider.Value));

    public void GyroAdsSensitivityTextInput() => StoreTyped(_gryoAdsSlider, ref Settings.GyroAdsSensitivity);

    public void AimAccelerationSlider() => Store(_aimAccelerationSlider, ref Settings.AimAcceleration, SnapToGrid(_aimAccelerationSlider.Value));

    public void AimAccelerationTextInput() => StoreTyped(_aimAccelerationSlider, ref Settings.AimAcceleration);

    /// <summary>
    /// Only the converted speed is held to the slider's range; the raw one is left alone.
    /// </summary>
    private float MobileSensitivity() =>
        Math.Clamp(ConvertRawSensitivityMobileSensitivity(Settings.RawSensitivity), _sensitivitySlider.Slider.Min, _sensitivitySlider.Slider.Max);

    private void Store(MobileToggleSetting row, ref bool setting, bool isOn)
    {
        // Row and setting are written before applying, because ApplySettings reads the settings
        // and, for the greyed rows, the toggles.
        row.IsToggled = setting = isOn;
        ApplySettings();
    }

    private void Store(SliderSetting row, ref float setting, float value)
    {
        row.Value = setting = value;
        ApplySettings();
    }

    /// <summary>False, with nothing changed, for a text that is no number.</summary>
    private bool StoreTyped(SliderSetting row, ref float setting)
    {
        if (!row.TryReadField(out var value)) return false;
        // Percentages are kept as read; other numbers get two decimals, so 0.333 becomes 0.33.
        // Neither is snapped to the grid.
        Store(row, ref setting, row.IsProcentile ? value : Round(value, 2));
        return true;
    }
}
