/*
 * Derives a cell's prefix and unit, and the flags that show them, from its kind of statistic. The
 * kind, percentile and time-unit setters store into the shared settings record and run
 * DeriveFormat, which rewrites the texts and redraws through ShowState. The plain setters only
 * store. On any kind but a custom one, a caller's own prefix or unit must be set after the kind,
 * or it is overwritten.
 */
using Vantor.Records;

namespace Vantor.Session;

// What kind of value the cell shows, and what stands before and after it.
public sealed partial class StatsHolder
{
    /// <summary>Brings the prefix and the unit of its kind; a custom one keeps what it has.</summary>
    public StatsUiSettings.StatistickType StatType
    {
        get => _statsSettings.StatType;
        set
        {
            _statsSettings.StatType = value;
            DeriveFormat();
        }
    }

    public StatsUiSettings.ProcentileType ProcentileType
    {
        get => _statsSettings.ProcentType;
        set
        {
            _statsSettings.ProcentType = value;
            DeriveFormat();
        }
    }

    public StatsUiSettings.TimeUnitType TimeType
    {
        get => _statsSettings.TimeType;
        set
        {
            _statsSettings.TimeType = value;
            DeriveFormat();
        }
    }

    // The following show with the next value.
    public bool UseStats { get => _statsSettings.UseStats; set => _statsSettings.UseStats = value; }
    /// <summary>
    /// StatsContainer.SetStat finds a cell by this key, and the ending shootPercentage makes
    /// Compare count a smaller value as the gain.
    /// </summary>
    public string VariableKey { get => _statsSettings.VariableKey; set => _statsSettings.VariableKey = value; }
    public int Precision { get => _statsSettings.Precision; set => _statsSettings.Precision = value; }
    public bool UsePrefix { get => _statsSettings.UsePrefix; set => _statsSettings.UsePrefix = value; }
    public string PrefixString { get => _statsSettings.PrefixString; set => _statsSettings.PrefixString = value; }
    public bool UseSuffix { get => _statsSettings.UseSuffix; set => _statsSettings.UseSuffix = value; }
    public bool UseSuffixOverride { get => _statsSettings.UseSuffixOverride; set => _statsSettings.UseSuffixOverride = value; }
    public string SuffixString { get => _statsSettings.SuffixString; set => _statsSettings.SuffixString = value; }

    /// <summary>
    /// Time in Millieseconds gives no prefix and the unit MS, so UsePrefix goes off and UseSuffix
    /// on.
    /// </summary>
    private void DeriveFormat()
    {
        if (StatType != StatsUiSettings.StatistickType.Custom)
        {
            PrefixString = StatType == StatsUiSettings.StatistickType.Procentile ? StatsUiSettings.PrefixOf(ProcentileType) : "";
            SuffixString = (StatType, TimeType) switch
            {
                (StatsUiSettings.StatistickType.Procentile, _) => "%",
                (StatsUiSettings.StatistickType.Time, StatsUiSettings.TimeUnitType.Seconds) => "S",
                (StatsUiSettings.StatistickType.Time, StatsUiSettings.TimeUnitType.Millieseconds) => "MS",
                _ => "",
            };
            UsePrefix = PrefixString != "";
            // The override guards only the flag; SuffixString has been replaced all the same.
            if (!UseSuffixOverride) UseSuffix = SuffixString != "";
        }
        // Runs for a custom kind too: the Settings setter counts on it to draw a new record.
        ShowState();
    }
}
