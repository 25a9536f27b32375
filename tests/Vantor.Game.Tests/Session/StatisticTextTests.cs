/*
 * Pins down the text that StatisticText writes for a figure under a given kind, unit, precision
 * and format. Each row fills a StatsUiSettings, has it set its format, and compares what is
 * written into a stack buffer.
 */
using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Game.Tests.Session;

public sealed class StatisticTextTests
{
    private const string Clock = "0:00";

    /// <summary>
    /// With decimals the value is rounded (66.96 gives 67.0), but with precision 0 the fraction is
    /// dropped (99.6 gives 99). A clock goes up to the next whole second instead, so 59.2 reads
    /// 1:00. Null and -1 both give the dash, and Inverted shows 100 - 12 = 88.
    /// </summary>
    [Theory]
    [InlineData("67.0", 66.96f, 1)]
    [InlineData("2.00", 1.999f, 2)]
    [InlineData("45.1", 45.1f, 1)]
    [InlineData("3.50", 3.5f, 2)]
    [InlineData("7", 7.6f, 0)]
    [InlineData("99", 99.6f, 0, StatistickType.Procentile)]
    [InlineData("53", 53f / 100 * 100, 0, StatistickType.Procentile)]
    [InlineData("998", 998f, 0)]
    [InlineData("1 500", 1500f, 0)]
    [InlineData("152 400", 152400f, 0)]
    [InlineData("–", -1f, 1)]
    [InlineData("–", null, 1)]
    [InlineData("1:00", 59.2f, 0, StatistickType.Time, TimeUnitType.Seconds, Clock)]
    [InlineData("2:00", 119.5f, 0, StatistickType.Time, TimeUnitType.Seconds, Clock)]
    [InlineData("2:05", 125f, 0, StatistickType.Time, TimeUnitType.None, Clock)]
    [InlineData("0:00", 0f, 0, StatistickType.Time, TimeUnitType.None, Clock)]
    [InlineData("422", 0.422f, 0, StatistickType.Time, TimeUnitType.Millieseconds)]
    [InlineData("0.4", 0.422f, 1, StatistickType.Time)]
    [InlineData("+12.5", 12.5f, 1, StatistickType.Procentile, TimeUnitType.None, null, ProcentileType.Add)]
    [InlineData("88", 12f, 0, StatistickType.Procentile, TimeUnitType.None, null, ProcentileType.Inverted)]
    public void A_value_reads_as_its_kind_wants(
        string text, float? value, int precision, StatistickType type = StatistickType.Default, TimeUnitType unit = TimeUnitType.Seconds,
        string? format = null, ProcentileType percentile = ProcentileType.None)
    {
        var settings = new StatsUiSettings { StatType = type, TimeType = unit, ProcentType = percentile, Precision = precision };
        if (format is not null) (settings.OverrideStringFormat, settings.StringFormat) = (true, format);
        // Comes after the kind, precision and override are set and before Write uses the settings.
        settings.SetValueTextFormat();
        Assert.Equal(text, StatisticText.Write(stackalloc char[StatisticText.Longest], settings, value).ToString());
    }
}
