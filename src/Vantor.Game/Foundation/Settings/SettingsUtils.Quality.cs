namespace Vantor.Foundation;

public static partial class SettingsUtils
{
    /// <summary>The names of the quality levels that the game knows.</summary>
    public static class QualityLevel
    {
        public const string VERYLOW = "Very Low Mobile";
        public const string LOW = "Low Mobile";
        public const string MEDIUM = "Medium Mobile";
        public const string HIGH = "High Mobile";
        public const string DEFAULT = LOW;
    }

    /// <summary>The screen's density against the one that the phone's full resolution is made for.</summary>
    public static float DpiScaler => Screen.DotsPerInch / 480;

    /// <summary>In megabytes; the graphics card's own memory is unknown and reads as 0.</summary>
    public static int DeviceMemorySize(bool useGraphicsMemory) =>
        useGraphicsMemory ? 0 : (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>-1 for a name that no level has.</summary>
    public static int QualityNameToInt(string name)
    {
        for (var i = 0; i < Quality.Levels.Count; i++)
        {
            if (Quality.Levels[i].Name.Equals(name, StringComparison.OrdinalIgnoreCase))
                return i;
        }

        return -1;
    }

    public static string GetQualityLevelName(int level) => level switch
    {
        0 => QualityLevel.VERYLOW,
        2 => QualityLevel.MEDIUM,
        3 => QualityLevel.HIGH,
        _ => QualityLevel.LOW,
    };

    public static float GetQualityDpiScale(string levelName) => GetQualityDpiScale(QualityNameToInt(levelName));

    public static float GetQualityDpiScale(int level) => level switch
    {
        0 => 0.5f,
        1 => 0.75f,
        _ => 1,
    };

    public static float ResolutionScale(int level) => Math.Clamp(GetQualityDpiScale(level) * DpiScaler, 0, 1);

    public static int GetCurrentQualityLevel() =>
        Math.Max(QualityNameToInt(Preferences.GetText("pref_quality_settings_name", QualityLevel.DEFAULT)), 0);

    public static string GetCurrentQualityLevelname() => Quality.Levels[GetCurrentQualityLevel()].Name;

    /// <summary>
    /// Lets plain levels draw fewer pixels on dense screens. Usual monitors keep all of theirs: a target's edge must be sharp.
    /// </summary>
    public static float LoadresolutionScaling(int level)
    {
        const float dense = 240;
        var scale = GetQualityDpiScale(level);
        return Screen.ResolutionFactor = scale < 1 ? Math.Min(dense * scale / Screen.DotsPerInch, 1) : 1;
    }

    public static void LoadQualityAndResolution(int level)
    {
        Screen.QualityLevel = level;
        LoadresolutionScaling(level);
    }

    public static int LoadPresetQualityLevel()
    {
        var level = GetCurrentQualityLevel();
        LoadQualityAndResolution(level);
        return level;
    }
}
