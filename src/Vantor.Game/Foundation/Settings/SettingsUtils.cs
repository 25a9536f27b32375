namespace Vantor.Foundation;

/// <summary>The stored settings that several subsystems share. Reads go to the store, which answers the fallback for an absent key or a value out of range.</summary>
public static partial class SettingsUtils
{
    private const string ContentBundleKey = "pref_useAddressable_scenes";
    private const string EarlierMasterVolumeKey = "pref_sound_main";

    // In the order of the channels, with what an absent key reads as.
    private static readonly (string Key, float Fallback)[] _volumes =
    [
        ("pref_Volume_Master", 1),
        ("pref_Volume_Weapon", 1),
        ("pref_Volume_Hits", 1),
        ("pref_Volume_Misses", 1),
        ("pref_Volume_Player", 1),
        ("pref_Volume_Target", 1),
        ("pref_Volume_Menu", 0.75f),
        ("pref_Volume_Music", 1),
        ("pref_Volume_Events", 1),
        ("pref_Volume_Kills", 0.5f),
        ("pref_Volume_AutoKills", 0.5f),
    ];

    internal static bool HasMasterVolume => Preferences.Has(_volumes[0].Key);

    public static float MasterVolume
    {
        get => GetVolume(AudioMixerType.Master);
        set => SetVolume(AudioMixerType.Master, value);
    }

    public static float WeaponVolume
    {
        get => GetVolume(AudioMixerType.Weapon);
        set => SetVolume(AudioMixerType.Weapon, value);
    }

    public static float HitsVolume
    {
        get => GetVolume(AudioMixerType.Hits);
        set => SetVolume(AudioMixerType.Hits, value);
    }

    /// <summary>The channel of the miss sounds.</summary>
    public static float AnimationsVolume
    {
        get => GetVolume(AudioMixerType.Animations);
        set => SetVolume(AudioMixerType.Animations, value);
    }

    public static float PlayerVolume
    {
        get => GetVolume(AudioMixerType.Player);
        set => SetVolume(AudioMixerType.Player, value);
    }

    public static float TargetVolume
    {
        get => GetVolume(AudioMixerType.Target);
        set => SetVolume(AudioMixerType.Target, value);
    }

    public static float MusicVolume
    {
        get => GetVolume(AudioMixerType.Music);
        set => SetVolume(AudioMixerType.Music, value);
    }

    public static float MenuVolume
    {
        get => GetVolume(AudioMixerType.Menu);
        set => SetVolume(AudioMixerType.Menu, value);
    }

    public static float EventsVolume
    {
        get => GetVolume(AudioMixerType.Events);
        set => SetVolume(AudioMixerType.Events, value);
    }

    public static float KillsVolume
    {
        get => GetVolume(AudioMixerType.Kills);
        set => SetVolume(AudioMixerType.Kills, value);
    }

    public static float AutoKillsVolume
    {
        get => GetVolume(AudioMixerType.AutoKills);
        set => SetVolume(AudioMixerType.AutoKills, value);
    }

    /// <summary>0 shows everything, 1 hides instructions and side statistics, 2 only the side statistics.</summary>
    public static int HUDVisibilityState
    {
        get => Preferences.GetInt("pref_hudVisibilty_dropdown", 0, range: (0, 2));
        set => Preferences.SetInt("pref_hudVisibilty_dropdown", value);
    }

    /// <summary>0 shows the weapon and all about it, 1 and 2 hide it, 2 with its HUD.</summary>
    public static int GunVisibilityState
    {
        get => Preferences.GetInt("pref_playerVisibilty_dropdown", 0, range: (0, 2));
        set => Preferences.SetInt("pref_playerVisibilty_dropdown", value);
    }

    /// <summary>0 gives feedback for hits and misses, 1 for neither, 2 for hits only, 3 for misses only.</summary>
    public static int HitMissDisplayState
    {
        get => Preferences.GetInt("pref_hitMissVisibilty_dropdown", 0, range: (0, 3));
        set => Preferences.SetInt("pref_hitMissVisibilty_dropdown", value);
    }

    /// <summary>0 shows the miss marker.</summary>
    public static int MissMarkerState
    {
        get => Preferences.GetInt("pref_missMarker_dropdown", 0, range: (0, 1));
        set => Preferences.SetInt("pref_missMarker_dropdown", value);
    }

    /// <summary>1 when each press toggles aiming down the sights, 0 when it lasts while held.</summary>
    public static int AdsToggle
    {
        get => Preferences.GetInt("pref_adsToggle", 0, range: (0, 1));
        set => Preferences.SetInt("pref_adsToggle", value);
    }

    public static bool AdsToggleExists => Preferences.Has("pref_adsToggle");

    public static int InvertedMouse
    {
        get => Preferences.GetInt("pref_invertedmouse", 0, range: (0, 1));
        set => Preferences.SetInt("pref_invertedmouse", value);
    }

    public static float CrosshairOpacity
    {
        get => Preferences.GetFloat("pref_crosshair_opacity", 1, range: (0, 1));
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

    /// <summary>The player's answer about eye tracking: 1 and 2 allow it.</summary>
    public static int TobiiConsent
    {
        get => Preferences.GetInt("pref_tobiiConsent", 2);
        set => Preferences.SetInt("pref_tobiiConsent", value);
    }

    public static bool TobiiConsentAllowTracking => TobiiConsent is 1 or 2;

    public static bool ShowHit => HitMissDisplayState is 0 or 2;
    public static bool ShowMiss => HitMissDisplayState is 0 or 3;
    public static bool ShowMissMarker => MissMarkerState == 0;

    /// <summary>The sensitivity as the phone shows it, turned into the one the camera uses.</summary>
    public static float ConvertMobileSensitivityToRaw(float sensitivity) => MathF.Round(sensitivity * 3 * 100) / 100;

    public static float ConvertRawSensitivityMobileSensitivity(float rawSensitivity) => MathF.Round(rawSensitivity * 100) / 100 / 3;

    internal static float GetVolume(AudioMixerType channel)
    {
        if (channel == AudioMixerType.Master && Preferences.Has(EarlierMasterVolumeKey))
        {
            SetVolume(channel, Preferences.GetFloat(EarlierMasterVolumeKey));
            Preferences.Delete(EarlierMasterVolumeKey);
        }

        return Preferences.GetFloat(_volumes[(int)channel].Key, _volumes[(int)channel].Fallback, range: (0, 1));
    }

    internal static void SetVolume(AudioMixerType channel, float volume) => Preferences.SetFloat(_volumes[(int)channel].Key, Math.Clamp(volume, 0, 1));
}
