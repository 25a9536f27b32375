using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Menus;

namespace Vantor.Content.Levels;

/// <summary>Settings that the whole program goes by, from its start to its end.</summary>
internal static class PlayerSettings
{
    /// <summary>0 low, 1 medium, 2 high.</summary>
    public static readonly Asset<IntGameSetting> Quality = new(() => new("pref_quality_level", Screen.HasGraphicsCard ? 2 : 1) { Range = (0, 2) });

    /// <summary>0 no limit, 1 as the display, 2 the player's own.</summary>
    public static readonly Asset<IntGameSetting> FrameRate = new(() => new("pref_fps_lock_type", (int)SettingsManager.FramerateLockType.SyncWithScreen) { Range = (0, 2) });

    /// <summary>The player's own limit, in frames a second.</summary>
    public static readonly Asset<IntGameSetting> OwnFrameRate = new(() => new("pref_fps_lock_value", 144) { Range = (15, 1000) });

    public static readonly Asset<BoolGameSetting> VerticalSync = new(() => new("pref_vsync", true));
    public static readonly Asset<BoolGameSetting> FullScreen = new(() => new("pref_fullscreen", false));

    public static void Apply() => new SceneObject("Settings").Add<SettingsManager>(settings =>
    {
        (settings._qualityLevelSettings, settings._fullScreen) = (Quality, FullScreen);
        (settings._fpsLockType, settings._fpsLockValue, settings._verticalSync) = (FrameRate, OwnFrameRate, VerticalSync);
        settings.Object.Add<FullScreenKeys>(keys => keys._fullScreen = FullScreen);
    }).Object.KeepAcrossLoads();
}
