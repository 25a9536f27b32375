namespace Vantor.Foundation;

/// <summary>The stored settings that several subsystems share. Reads go to the store, which answers the fallback for an absent key.</summary>
public static partial class SettingsUtils
{
    private const string MasterVolumeKey = "pref_Volume_Master";
    private const string ContentBundleKey = "pref_useAddressable_scenes";

    internal static bool HasMasterVolume => Preferences.Has(MasterVolumeKey);

    public static float MasterVolume
    {
        get => Preferences.GetFloat(MasterVolumeKey, 1);
        set => SetVolume(MasterVolumeKey, value);
    }

    public static float WeaponVolume
    {
        get => Preferences.GetFloat("pref_Volume_Weapon", 1);
        set => SetVolume("pref_Volume_Weapon", value);
    }

    public static float HitsVolume
    {
        get => Preferences.GetFloat("pref_Volume_Hits", 1);
        set => SetVolume("pref_Volume_Hits", value);
    }

    /// <summary>The channel of the miss sounds.</summary>
    public static float AnimationsVolume
    {
        get => Preferences.GetFloat("pref_Volume_Misses", 1);
        set => SetVolume("pref_Volume_Misses", value);
    }

    public static float PlayerVolume
    {
        get => Preferences.GetFloat("pref_Volume_Player", 1);
        set => SetVolume("pref_Volume_Player", value);
    }

    public static float TargetVolume
    {
        get => Preferences.GetFloat("pref_Volume_Target", 1);
        set => SetVolume("pref_Volume_Target", value);
    }

    public static float MusicVolume
    {
        get => Preferences.GetFloat("pref_Volume_Music", 1);
        set => SetVolume("pref_Volume_Music", value);
    }

    public static float MenuVolume
    {
        get => Preferences.GetFloat("pref_Volume_Menu", 0.75f);
        set => SetVolume("pref_Volume_Menu", value);
    }

    public static float EventsVolume
    {
        get => Preferences.GetFloat("pref_Volume_Events", 1);
        set => SetVolume("pref_Volume_Events", value);
    }

    public static float KillsVolume
    {
        get => Preferences.GetFloat("pref_Volume_Kills", 0.5f);
        set => SetVolume("pref_Volume_Kills", value);
    }

    public static float AutoKillsVolume
    {
        get => Preferences.GetFloat("pref_Volume_AutoKills", 0.5f);
        set => SetVolume("pref_Volume_AutoKills", value);
    }

    /// <summary>0 shows everything, 1 hides instructions and side statistics, 2 only the side statistics.</summary>
    public static int HUDVisibilityState
    {
        get => Preferences.GetInt("pref_hudVisibilty_dropdown");
        set => Preferences.SetInt("pref_hudVisibilty_dropdown", value);
    }

    /// <summary>0 shows the weapon and all about it, 1 and 2 hide it, 2 with its HUD.</summary>
    public static int GunVisibilityState
    {
        get => Preferences.GetInt("pref_playerVisibilty_dropdown");
        set => Preferences.SetInt("pref_playerVisibilty_dropdown", value);
    }

    /// <summary>0 gives feedback for hits and misses, 1 for neither, 2 for hits only, 3 for misses only.</summary>
    public static int HitMissDisplayState
    {
        get => Preferences.GetInt("pref_hitMissVisibilty_dropdown");
        set => Preferences.SetInt("pref_hitMissVisibilty_dropdown", value);
    }

    /// <summary>0 shows the miss marker.</summary>
    public static int MissMarkerState
    {
        get => Preferences.GetInt("pref_missMarker_dropdown");
        set => Preferences.SetInt("pref_missMarker_dropdown", value);
    }

    /// <summary>1 when each press toggles aiming down the sights, 0 when it lasts while held.</summary>
    public static int AdsToggle
    {
        get => Preferences.GetInt("pref_adsToggle");
        set => Preferences.SetInt("pref_adsToggle", value);
    }

    public static int InvertedMouse
    {
        get => Preferences.GetInt("pref_invertedmouse");
        set => Preferences.SetInt("pref_invertedmouse", value);
    }

    public static float CrosshairOpacity
    {
        get => Preferences.GetFloat("pref_crosshair_opacity", 1);
        set => Preferences.SetFloat("pref_crosshair_opacity", value);
    }

    /// <summary>1 when a low frame rate is looked out for, against what the name says.</summary>
    public static int DisableFPSChecker
    {
        get => Preferences.GetInt("pref_disableFPSChecker", 1);
        set => Preferences.SetInt("pref_disableFPSChecker", value);
    }

    /// <summary>1 when level scenes come as downloaded content, 0 when they come from the app itself.</summary>
    public static int UsingContentBundleScenes
    {
        get => Preferences.GetInt(ContentBundleKey, 1);
        set => Preferences.SetInt(ContentBundleKey, value);
    }

    public static bool UsingContentBundleScenesExists => Preferences.Has(ContentBundleKey);

    public static bool ShowHit => HitMissDisplayState is 0 or 2;
    public static bool ShowMiss => HitMissDisplayState is 0 or 3;
    public static bool ShowMissMarker => MissMarkerState == 0;

    /// <summary>The look speed as the phone shows it, turned into the one the camera uses.</summary>
    public static float ConvertMobileSensitivityToRaw(float sensitivity) => MathF.Round(sensitivity * 3 * 100) / 100;

    public static float ConvertRawSensitivityMobileSensitivity(float rawSensitivity) => MathF.Round(rawSensitivity * 100) / 100 / 3;

    private static void SetVolume(string key, float volume) => Preferences.SetFloat(key, Math.Clamp(volume, 0, 1));
}
