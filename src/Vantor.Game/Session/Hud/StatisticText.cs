using System.Globalization;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Writes values as cells show them, into room that the caller gives, so that a running clock makes no garbage.</summary>
internal static class StatisticText
{
    /// <summary>Room that is enough for any value.</summary>
    public const int Longest = 96;

    /// <summary>The prefix and the number, or the placeholder of a missing value.</summary>
    /// <param name="sign">For a change in place of a value: shown before it instead of the statistic's own prefix.</param>
    public static ReadOnlySpan<char> Write(Span<char> text, StatsUiSettings settings, float? value, string? sign = null)
    {
        var isMissing = !(value >= 0);
        var before = isMissing ? settings.OverrideText : sign ?? (settings.UsePrefix ? settings.PrefixString : "");
        before.CopyTo(text);
        return text[..(before.Length + (isMissing ? 0 : WriteNumber(text[before.Length..], settings, value!.Value)))];
    }

    /// <summary>The number that stands for a value: in its unit, and counted from the other end when inverted.</summary>
    public static float Shown(StatsUiSettings settings, float value) => settings switch
    {
        { StatType: StatsUiSettings.StatistickType.Time, TimeType: StatsUiSettings.TimeUnitType.Millieseconds } => value * 1000,
        { StatType: StatsUiSettings.StatistickType.Procentile, ProcentType: StatsUiSettings.ProcentileType.Inverted } => Math.Clamp(100 - value, 0, 100),
        _ => value,
    };

    /// <summary>The number that the menus show for a value.</summary>
    public static double Cut(StatsUiSettings settings, float value)
    {
        var unit = Math.Pow(10, settings.Precision);
        return Math.Truncate(Math.Round(Shown(settings, value) * unit, 3)) / unit;
    }

    /// <summary>A number as the menus show it: what lies beyond its decimals is cut off, never rounded up.</summary>
    public static ReadOnlySpan<char> WriteCut(Span<char> text, float number, int precision) =>
        text[..WriteDecimal(text, number, precision, StatsUiSettings.DefaultFormat, rounds: false)];

    private static int WriteNumber(Span<char> text, StatsUiSettings settings, float value)
    {
        var number = Shown(settings, value);
        var isTime = settings.StatType == StatsUiSettings.StatistickType.Time;
        var isMilliseconds = settings.TimeType == StatsUiSettings.TimeUnitType.Millieseconds;
        if (isTime && !isMilliseconds && settings.StringFormat.Contains(':'))
        {
            // 125 seconds become 205, which a format such as 0:00 shows as 2:05.
            var seconds = (long)MathF.Ceiling(number);
            return WriteWhole(text, seconds / 60 * 100 + seconds % 60, settings.StringFormat, keepsSpaces: true);
        }

        // Whole figures are cut, for the next has not been reached yet: 100 % means that no shot missed.
        return WriteDecimal(text, number, settings.Precision, settings.StringFormat, rounds: settings.Precision > 0);
    }

    private static int WriteDecimal(Span<char> text, float number, int precision, string format, bool rounds)
    {
        precision = Math.Clamp(precision, 0, 9);
        var unit = (long)Math.Pow(10, precision);
        // Rounded once and then taken apart, so that a carry reaches the whole part: 66.96 is 67.0.
        // Cutting spares the hair's breadth that single precision falls short by.
        var units = (long)Math.Round((double)number * unit, rounds ? 0 : 3);
        var whole = units / unit;
        // The format parts thousands by a space, and writes it before shorter numbers too; 999 keeps it.
        var length = WriteWhole(text, whole, format, keepsSpaces: whole > 998);
        if (precision == 0) return length;

        text[length++] = '.';
        (units % unit).TryFormat(text[length..], out var decimals, "000000000".AsSpan(0, precision), CultureInfo.CurrentCulture);
        return length + decimals;
    }

    private static int WriteWhole(Span<char> text, long whole, string format, bool keepsSpaces)
    {
        Span<char> formatted = stackalloc char[Longest];
        whole.TryFormat(formatted, out var formattedLength, format, CultureInfo.CurrentCulture);
        var length = 0;
        foreach (var figure in formatted[..formattedLength])
            if (figure != ' ' || keepsSpaces) text[length++] = figure;
        return length;
    }
}
