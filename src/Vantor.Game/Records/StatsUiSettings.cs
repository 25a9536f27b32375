namespace Vantor.Records;

/// <summary>How one statistic is shown: title, key, value, precision, kind of value, prefix, suffix and placeholder.</summary>
public sealed class StatsUiSettings
{
    internal const string DefaultFormat = "### ##0";

    public bool UseStats;
    public bool OverrideStringFormat;
    public string StringFormat = DefaultFormat;
    public string Title = "Title and stuffs";
    public string VariableKey = StatKeys.Score;
    [NotStored] public LocalizedString? StringRef;
    public StatistickType StatType;
    public ProcentileType ProcentType;
    public TimeUnitType TimeType;
    public float Value; // -1 for a missing one
    public int Precision = 2;
    public bool UsePrefixOverride;
    public bool UseSuffixOverride;
    public bool UsePrefix;
    public string PrefixString = "+";
    public bool UseSuffix;
    public string SuffixString = "s";
    public bool IsWaiting;
    public bool HasValue = true;
    public bool UseOverrideIcon;
    public string OverrideText = "–";

    public enum StatistickType
    {
        Default,
        Time,
        Procentile,
        Custom,
    }

    /// <summary>The prefix of a percentage; an inverted one shows what is missing to 100.</summary>
    public enum ProcentileType
    {
        Multiply,
        Add,
        Sub,
        Divide,
        None,
        Inverted,
    }

    public enum TimeUnitType
    {
        Seconds,
        Millieseconds,
        None,
    }

    public StatsUiSettings()
    {
    }

    public StatsUiSettings(StatsUiSettings other)
        : this(other.UseStats, other.Title, other.VariableKey, other.Value, other.Precision, other.StatType, other.ProcentType, other.TimeType)
    {
        UseSuffix = other.UseSuffix;
        SuffixString = other.SuffixString;
        UsePrefix = other.UsePrefix;
        PrefixString = other.PrefixString;
    }

    public StatsUiSettings(string title, string key, float value, int precision, StatistickType type, ProcentileType percentile)
        : this(true, title, key, value, precision, type, percentile)
    {
    }

    public StatsUiSettings(bool use, string title, string key, float value, int precision, StatistickType type, ProcentileType percentile)
        : this(use, title, key, value, precision, type, percentile, TimeUnitType.None)
    {
    }

    public StatsUiSettings(string title, string key, float value, int precision, StatistickType type, TimeUnitType unit)
        : this(true, title, key, value, precision, type, unit)
    {
    }

    public StatsUiSettings(bool use, string title, string key, float value, int precision, StatistickType type, TimeUnitType unit)
        : this(use, title, key, value, precision, type, ProcentileType.None, unit)
    {
    }

    public StatsUiSettings(string title, string key, float value, int precision, bool useSuffix, string suffix, bool usePrefix, string prefix)
        : this(true, title, key, value, precision, useSuffix, suffix, usePrefix, prefix)
    {
    }

    public StatsUiSettings(bool use, string title, string key, float value, int precision, bool useSuffix, string suffix, bool usePrefix, string prefix)
        : this(use, title, key, value, precision, StatistickType.Custom, ProcentileType.None, TimeUnitType.None)
    {
        UseSuffix = useSuffix;
        SuffixString = suffix;
        UsePrefix = usePrefix;
        PrefixString = prefix;
    }

    private StatsUiSettings(bool use, string title, string key, float value, int precision, StatistickType type, ProcentileType percentile, TimeUnitType unit)
    {
        UseStats = use;
        Title = title;
        VariableKey = key;
        SetStringRef(key);
        Value = value;
        Precision = precision;
        StatType = type;
        ProcentType = percentile;
        TimeType = unit;
    }

    /// <summary>The same in every respect, to be changed on its own.</summary>
    public StatsUiSettings Copy() => (StatsUiSettings)MemberwiseClone();

    /// <summary>What a player reads in place of the plain title; none when the tables lack it.</summary>
    public LocalizedString? TitleReference => StringRef is { Exists: true } title ? title : null;

    /// <summary>Titles the statistic by its key in the table of statistics, unless it has a localised title already.</summary>
    public void SetStringRef(string key) => StringRef ??= new LocalizedString("VN_String_Statistics", key);

    public void SetStringRef(LocalizedString title) => StringRef = title;

    /// <summary>Derives format, prefix and suffix from the kind of value, as far as they are not overridden.</summary>
    public void SetValueTextFormat()
    {
        UsePrefix = UseSuffix = true;
        if (!OverrideStringFormat) StringFormat = DefaultFormat;
        switch (StatType)
        {
            case StatistickType.Default:
                UsePrefix = UseSuffix = false;
                break;
            case StatistickType.Time:
                if (!UsePrefixOverride) SetPrefix("");
                if (!UseSuffixOverride) SetSuffix(SuffixOf(TimeType));
                break;
            case StatistickType.Procentile:
                if (!UsePrefixOverride) SetPrefix(PrefixOf(ProcentType));
                if (!UseSuffixOverride) SetSuffix("%");
                break;
            case StatistickType.Custom:
                UsePrefix = UsePrefixOverride;
                UseSuffix = UseSuffixOverride;
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(StatType), StatType, null);
        }
    }

    internal static string PrefixOf(ProcentileType type) => type switch
    {
        ProcentileType.Multiply => "x",
        ProcentileType.Add => "+",
        ProcentileType.Sub => "-",
        ProcentileType.Divide => ":",
        ProcentileType.None or ProcentileType.Inverted => "",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    private static string SuffixOf(TimeUnitType unit) => unit switch
    {
        TimeUnitType.Seconds => " s",
        TimeUnitType.Millieseconds => " ms",
        TimeUnitType.None => "",
        _ => throw new ArgumentOutOfRangeException(nameof(unit), unit, null),
    };

    private void SetPrefix(string prefix)
    {
        UsePrefix = prefix != "";
        PrefixString = prefix;
    }

    private void SetSuffix(string suffix)
    {
        UseSuffix = suffix != "";
        SuffixString = suffix;
    }
}
