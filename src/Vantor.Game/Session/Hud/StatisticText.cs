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

    private static int WriteNumber(Span<char> text, StatsUiSettings settings, float number)
    {
        var isTime = settings.StatType == StatsUiSettings.StatistickType.Time;
        var isMilliseconds = settings.TimeType == StatsUiSettings.TimeUnitType.Millieseconds;
        if (isTime && isMilliseconds) number *= 1000;
        if (settings.StatType == StatsUiSettings.StatistickType.Procentile && settings.ProcentType == StatsUiSettings.ProcentileType.Inverted)
            number = Math.Clamp(100 - number, 0, 100);

        if (isTime && !isMilliseconds && settings.StringFormat.Contains(':'))
        {
            // 125 seconds become 205, which a format such as 0:00 shows as 2:05.
            var seconds = (long)MathF.Ceiling(number);
            return WriteWhole(text, seconds / 60 * 100 + seconds % 60, settings.StringFormat, keepsSpaces: true);
        }

        // Rounded once and then taken apart, so that a carry reaches the whole part: 66.96 is 67.0.
        var precision = Math.Clamp(settings.Precision, 0, 9);
        var unit = (long)Math.Pow(10, precision);
        // Without decimals what is left over is cut off, but for the hair's breadth that single precision falls short by.
        var rounded = precision == 0 ? (long)Math.Round((double)number, 3) : (long)Math.Round((double)number * unit);
        var whole = rounded / unit;
        // The format parts thousands by a space, and writes it before shorter numbers too; 999 keeps it.
        var length = WriteWhole(text, whole, settings.StringFormat, keepsSpaces: whole > 998);
        if (precision == 0) return length;

        text[length++] = '.';
        (rounded % unit).TryFormat(text[length..], out var decimals, "000000000".AsSpan(0, precision), CultureInfo.CurrentCulture);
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
