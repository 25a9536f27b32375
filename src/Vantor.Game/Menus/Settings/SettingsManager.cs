namespace Vantor.Menus;

/// <summary>Applies graphics quality, frame rate and full screen whenever their settings change. It lives as long as the run.</summary>
public sealed class SettingsManager : Component
{
    [Authored] internal IntGameSetting _qualityLevelSettings = null!;
    [Authored] internal IntGameSetting _fpsLockType = null!;
    [Authored] internal IntGameSetting _fpsLockValue = null!;
    [Authored] internal BoolGameSetting _verticalSync = null!;
    [Authored] internal BoolGameSetting _fullScreen = null!;

    public enum FramerateLockType
    {
        Unlimited = 0,
        SyncWithScreen = 1,
        Custom = 2,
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
            0 => SettingsUtils.QualityLevel.LOW,
            1 => SettingsUtils.QualityLevel.MEDIUM,
            2 => SettingsUtils.QualityLevel.HIGH,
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

    public static void SetTargetFpsFromLockType(FramerateLockType type, int rate) => Run.Current.FrameRate.Limit = type switch
    {
        FramerateLockType.Custom => rate,
        FramerateLockType.SyncWithScreen => (int)MathF.Round(Screen.RefreshRate),
        _ => -1,
    };

    protected override void OnCreated()
    {
        _qualityLevelSettings.Follow(SetQualityLevel);
        _fpsLockType.Follow(SetFPSLockType);
        _fpsLockValue.Follow(SetFPSLockValue);
        _verticalSync.Follow(static isOn => Run.Current.FrameRate.VSync = isOn);
        _fullScreen.Follow(static isOn => Screen.IsFullScreen = isOn);
    }
}
