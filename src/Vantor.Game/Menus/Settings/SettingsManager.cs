using System.Globalization;
using Vantor.Parameters;
using Vantor.Session;
using Vantor.Targets;

namespace Vantor.Menus;

/// <summary>Applies graphics quality, frame rate and what the screen shows whenever their settings change. It lives as long as the run.</summary>
public sealed class SettingsManager : Component
{
    private static readonly PerRun<SettingsManager?> _instance = new(() => null);

    [Authored] internal IntGameSetting _qualityLevelSettings = null!;
    [Authored] internal IntGameSetting _fpsLockType = null!;
    [Authored] internal IntGameSetting _fpsLockValue = null!;
    [Authored] internal BoolGameSetting _verticalSync = null!;
    [Authored] internal BoolGameSetting _fullScreen = null!;

    // Of a level that has panels for them; the counter and the hit marker are found unless set.
    [Authored] internal TextField? _fpsInputField;
    [Authored] internal UIMenuPanelCrosshair? _crosshairMenuPanel;
    [Authored] internal Image? _exampleCrosshair;
    [Authored] internal FPSCounter? FPSDisplay;
    [Authored] internal HitFeedbackUI? _hitFeedbackUI;

    public enum FramerateLockType
    {
        Unlimited = 0,
        SyncWithScreen = 1,
        Custom = 2,
    }

    public static SettingsManager? Instance => _instance.OrFound();

    public Image? ExampleCrosshair => _exampleCrosshair.OrNone();

    // Neither is kept: they go with their level, and this stays.
    private FPSCounter? Counter => FPSDisplay.OrNone() ?? Hud.Find<FPSCounter>(UIElementID.FPSCounter);
    private HitFeedbackUI? HitFeedback => _hitFeedbackUI.OrNone() ?? Scenes.Find<HitFeedbackUI>(includeInactive: true);

    public void Initialize()
    {
        if (!_qualityLevelSettings.HasValue()) _qualityLevelSettings.ResetValue();
        _crosshairMenuPanel.OrNone()?.OnCrosshairUpdate();
    }

    public void SetQualityLevel(int level)
    {
        if (!GetPlatformSpecificQualityLevel(level, out var name))
            throw new ArgumentOutOfRangeException(nameof(level), $"Undefined quality level {level}!");
        SettingsUtils.LoadQualityAndResolution(QualityNameToInt(name));
    }

    /// <summary>What a choice is called among the engine's levels; false for a choice there isn't.</summary>
    public static bool GetPlatformSpecificQualityLevel(int level, out string name)
    {
        name = level switch
        {
            0 => QualityLevel.LOW,
            1 => QualityLevel.MEDIUM,
            2 => QualityLevel.HIGH,
            _ => "",
        };
        return name.Length > 0;
    }

    /// <summary>The place of a level in the engine's list; the first one for a name that isn't there.</summary>
    public static int QualityNameToInt(string name)
    {
        var index = SettingsUtils.QualityNameToInt(name);
        if (index >= 0) return index;
        var names = Quality.Levels.Select(static level => level.Name);
        Log.Error($"No quality level found that matches '{name}'!\nAvailable levels: \n{string.Join('\n', names)}\n\nFalling back to level 0 ({names.First()})");
        return 0;
    }

    public void SetFPSLockType(int type) => SetTargetFpsFromLockType((FramerateLockType)type, _fpsLockValue.GetValue());

    public void SetFPSLockValue(int rate) => SetTargetFpsFromLockType((FramerateLockType)_fpsLockType.GetValue(), rate);

    public void SetTargetFpsFromLockType(FramerateLockType type, int rate)
    {
        if (type == FramerateLockType.SyncWithScreen) Run.Current.FrameRate.MatchDisplay();
        else Run.Current.FrameRate.Limit = type == FramerateLockType.Custom ? rate : -1;
        if (!_fpsInputField.IsAlive()) return;
        _fpsInputField.Object.SetActive(type == FramerateLockType.Custom);
        if (type == FramerateLockType.Custom) _fpsInputField.SetSilently(rate.ToString(CultureInfo.CurrentCulture));
    }

    /// <param name="count">Refreshes of the display to wait for; any above 0 means one.</param>
    public void SetVsync(int count) => Run.Current.FrameRate.VSync = count > 0;

    public void SetFpsCounter(bool isShown) => Counter.OrNone()?.Show = isShown;

    public void SetHitFeedback(bool isShown) => HitFeedback.OrNone()?.DisplayHits = isShown;

    public void SetHitFeedbackOpacity(float opacity) => HitFeedback.OrNone()?.Opacity = opacity;

    public void SetHitFeedbackScale(float scale) => HitFeedback.OrNone()?.Scale = scale;

    public void SetPlayerVisibilty(int state) => SettingsUtils.GunVisibilityState = Math.Clamp(state, 0, 1);

    /// <param name="opacity">In percent.</param>
    public void SetWeaponOpacity(float opacity) => SingletonParameters.Level.weaponOpacity = Math.Clamp(opacity, 0, 100);

    public void SetHudVisibilty(int state) => SettingsUtils.HUDVisibilityState = state;

    public void SetHitMissVisibilty(int state) => SettingsUtils.HitMissDisplayState = state;

    public void SetMissMarkerVisibilty(bool isShown) => SettingsUtils.MissMarkerState = isShown ? 0 : 1;

    protected override void OnCreated()
    {
        Initialize();
        _qualityLevelSettings.Follow(SetQualityLevel);
        _fpsLockType.Follow(SetFPSLockType);
        _fpsLockValue.Follow(SetFPSLockValue);
        _verticalSync.Follow(isOn => SetVsync(isOn ? 1 : 0));
        _fullScreen.Follow(static isOn => Screen.IsFullScreen = isOn);
    }

    /// <summary>The names of the levels that players choose from.</summary>
    public static class QualityLevel
    {
        public const string LOW = SettingsUtils.QualityLevel.LOW;
        public const string MEDIUM = SettingsUtils.QualityLevel.MEDIUM;
        public const string HIGH = SettingsUtils.QualityLevel.HIGH;
        public const string DEFAULT = LOW;
    }
}
