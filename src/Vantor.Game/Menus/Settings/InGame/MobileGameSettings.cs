/*
 * Runs the settings page used during a session, with the runtime settings as the one source that
 * widgets and game are filled from. PrepareSettings opens the first tab and SetCanvas copies the
 * settings into the widgets. After each change a handler stores the value and calls ApplySettings,
 * which carries the settings to the parameters, input, gyroscope, player and crosshair. A reset
 * loads the presets into the settings, applies them and fills the page again. The flag isInitial
 * spans the filling and ends in OnLateUpdate.
 */
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Records;
using Vantor.Session;
using Vantor.Weapons;
using static Vantor.Player.MobileInput;

namespace Vantor.Menus;

/// <summary>The settings page beside the pause. It keeps the widgets of its first tab itself, and applies everything after each change.</summary>
public sealed partial class MobileGameSettings : TabbedSettings
{
    /// <summary>
    /// Source of the values that a reset brings back.
    /// </summary>
    [Authored] internal MobileGamePresetsScriptableObject _presetData = null!;
    [Authored] internal ScrollBar _scrollbar = null!;
    [Authored] internal MobileToggleSetting _povSetting = null!, _gryoSetting = null!, _adsSetting = null!, _adsQuickFireSetting = null!;
    [Authored] internal MobileToggleSetting _aimAccelerationSetting = null!, _accelerationTypeSetting = null!, _recoilSetting = null!, _crosshairSetting = null!;
    [Authored] internal MobileDropdownSetting _gryoUseSetting = null!;
    [Authored] internal SliderSetting _gryoSlider = null!, _gryoAdsSlider = null!, _sensitivitySlider = null!, _AdsSensitivitySlider = null!;
    [Authored] internal SliderSetting _fovSlider = null!, _aimAccelerationSlider = null!;

    /// <summary>On the crosshair's tab; it means the same as <see cref="_crosshairSetting"/>.</summary>
    [Authored] internal Toggle _adsCrosshairToggle = null!;

    [Authored] internal Color _inactiveColor, _defaultColor, _highlightColor;

    /// <summary>The page is being filled, to the end of this frame.</summary>
    private bool isInitial;

    /// <summary>
    /// The handlers pass its members by ref, so those must stay fields; a property could not be
    /// passed so.
    /// </summary>
    private MobileGameRunTimeScriptableObject.MobileSettingsData Settings => _runTimeData.RunTimeSettingsData;

    public static float ConvertMobileSensitivityToRaw(float sensitivity) => SettingsUtils.ConvertMobileSensitivityToRaw(sensitivity);

    public static float ConvertRawSensitivityMobileSensitivity(float raw) => SettingsUtils.ConvertRawSensitivityMobileSensitivity(raw);

    /// <summary>Opens the first tab.</summary>
    public override void PrepareSettings()
    {
        // Set before any widget is filled, so that SensitivtySlider ignores what the filling may
        // raise.
        isInitial = true;
        OpenTab(0);
        SetCanvas();
    }

    /// <summary>Shows what is stored.</summary>
    public void SetCanvas()
    {
        // Only these four take the page's colours here; the other toggles keep their own.
        foreach (var toggle in (ReadOnlySpan<MobileToggleSetting>)[_povSetting, _gryoSetting, _aimAccelerationSetting, _accelerationTypeSetting])
            toggle.OverrideColors(_defaultColor, _inactiveColor, _highlightColor);
        // A session's targets were placed by the view it began with.
        _povSetting.IsSupported = _fovSlider.IsSupported = Scenes.Find<GameController>() is null;
        // Shown even where the row is not supported, so the player still sees which view is in
        // use.
        _povSetting.IsToggled = Settings.IsFirstPerson;
        (_fovSlider.IsInteger, _fovSlider.Value) = (true, Settings.VFOV);
        (_sensitivitySlider.Value, _AdsSensitivitySlider.Value) = (Settings.RawSensitivity, Settings.AdsSensitivity);
        (_adsSetting.IsToggled, _adsQuickFireSetting.IsToggled) = (SettingsUtils.AdsToggle == 1, Settings.UseAdsQuickFire);
        (_gryoSetting.IsSupported, _gryoSetting.IsToggled, _gryoUseSetting.Value) = (GyroManager.Instance.IsGyroSupported, Settings.UseGyro, Settings.GyroUse);
        (_gryoSlider.Value, _gryoAdsSlider.Value) = (Settings.GyroSensitivity, Settings.GyroAdsSensitivity);
        (_aimAccelerationSetting.IsToggled, _aimAccelerationSlider.Value) = (Settings.UseAcceleration, Settings.AimAcceleration);
        _recoilSetting.IsToggled = Settings.UseRecoil;
        // Fills the toggle on this tab and its twin on the crosshair's tab.
        ShowAdsCrosshair();
        // With acceleration off the current type may be None, so the remembered one is shown
        // instead.
        _accelerationTypeSetting.IsToggled = (Settings.UseAcceleration ? Settings.AccelerationType : Settings.PrevAccelerationType) == AccelerationType.Speed;
        RememberAccelerationType();
        // Comes last, for it judges by the widgets filled above.
        ToggleSliderDisplay();
    }

    /// <summary>Switches off the rows that others make pointless.</summary>
    public void ToggleSliderDisplay()
    {
        // The gyroscope's rows need both a supported gyroscope and its switch on.
        _gryoUseSetting.Interactable = _gryoSlider.Interactable = _gryoAdsSlider.Interactable = _gryoSetting is { IsSupported: true, IsToggled: true };
        // Firing by aiming alone is offered only while aiming is held, not toggled.
        _adsQuickFireSetting.Interactable = !_adsSetting.IsToggled;
        _aimAccelerationSlider.Interactable = _accelerationTypeSetting.Interactable = _aimAccelerationSetting is { IsSupported: true, IsToggled: true };
    }

    /// <summary>
    /// Pushes all settings at once, whichever one changed, so a handler needn't know who uses its
    /// value. It reads the stored settings; only the greying of rows at the end goes by the
    /// widgets.
    /// </summary>
    public void ApplySettings()
    {
        // Done on every change, so the type last in use is known before a later switch-off
        // replaces it with None.
        RememberAccelerationType();
        Settings.CopyTo(SingletonParameters.Instance.Parameters);
        // Without an input manager the values just stay stored.
        if (MobileInputManager.Exists)
        {
            MobileInputManager.Instance.DirectionAcceleration = Settings.AimAcceleration;
            // The switch wins over the type: with UseAcceleration off the manager gets None,
            // whatever type is stored.
            MobileInputManager.Instance.AimAccelType = Settings.UseAcceleration ? Settings.AccelerationType : AccelerationType.None;
        }
        if (GyroManager.Exists) GyroManager.Instance.EnableGyro(Settings.UseGyro);
        if (Scenes.Find<PlayerController>() is { } player) player.ToggleAds = SettingsUtils.AdsToggle == 1;
        // Reversed on purpose of the parameter: showing the player's crosshair means not using the
        // default sprite.
        Hud.Find<CrosshairView>(UIElementID.Crosshair)?.ScopeSpriteUI.OrNone()?.UpdateScopeSprite(useDefault: !Settings.ShowADSCrosshair);
        ToggleSliderDisplay();
    }

    /// <param name="inGame">Leaves point of view and field of view as they are.</param>
    public void ButtonResetSettings(bool inGame)
    {
        // Resets the open pages; the first tab's widgets and the crosshair's parts belong to this
        // class and are handled below.
        foreach (var page in OpenPages) page.ResetSettings();
        if (_currentTab == 0) ResetAim(inGame);
        if (!IsCrosshairTab) return;
        // Goes through the handler, so the preset is stored, applied and shown on both toggles.
        ButtonToggleShowAdsCrosshair(_presetData.InitalSettings.InitShowADSCrosshair);
        _crosshairEditor.ResetSettings();
    }

    protected override void OnLateUpdate()
    {
        // Runs its work once per filling: the list goes to its top and the sliders count again.
        if (!isInitial) return;
        (_scrollbar.Value, isInitial) = (1, false);
    }

    private void ResetAim(bool inGame)
    {
        // What stands on other tabs, or on none, is not this tab's to reset.
        var layout = _runTimeData.RunTimeContollerData;
        // Held aside because the call below loads presets for the settings as a whole. A volume of
        // 0.3, for example, is put back as 0.3 afterwards.
        var others = (Settings.Volume, Settings.ShowFrameCounter, layout.ControllerConfig, layout.IsRightHanded);
        _runTimeData.InitalizeFirstStartUp(_presetData, inGame, isStartUp: false);
        (Settings.Volume, Settings.ShowFrameCounter, layout.ControllerConfig, layout.IsRightHanded) = others;
        // The widgets still show the old values here, so rows may be greyed by them;
        // PrepareSettings then refills the widgets and greys the rows anew.
        ApplySettings();
        PrepareSettings();
    }

    private void RememberAccelerationType()
    {
        // None means switched off and is no type to return to. After Distance and then None,
        // Distance stays remembered.
        if (Settings.AccelerationType != AccelerationType.None) Settings.PrevAccelerationType = Settings.AccelerationType;
    }

    /// <summary>
    /// One stored value feeds both toggles; the second is set silently, as this only shows the
    /// value.
    /// </summary>
    private void ShowAdsCrosshair() => _adsCrosshairToggle.SetSilently(_crosshairSetting.IsToggled = Settings.ShowADSCrosshair);
}
