using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Vantor.Services;

/// <summary>The ratings that a search accepts: one to three ranges, the most wanted first.</summary>
public sealed class RoomFilter
{
    private const int MaxRanges = 3;

    private RoomFilter(string text, (int, int)[] ranges) => (Text, Ranges) = (text, ranges);

    public string Text { get; }

    internal IReadOnlyList<(int Least, int Most)> Ranges { get; }

    /// <summary>Reads <c>C0 BETWEEN a AND b</c> or <c>C0 >= n</c>, joined by semicolons, and nothing else.</summary>
    public static bool TryParse(string text, [NotNullWhen(true)] out RoomFilter? filter)
    {
        var ranges = Array.ConvertAll(text.Split(';'), static query => query.Split(' ') switch
        {
            [BattleProtocol.RoomRating, "BETWEEN", var from, "AND", var to] when Number(from) is { } least && Number(to) is { } most => (least, most),
            [BattleProtocol.RoomRating, ">=", var from] when Number(from) is { } least => (least, int.MaxValue),
            _ => ((int, int)?)null,
        });
        filter = ranges.Length <= MaxRanges && ranges.All(static range => range.HasValue) ? new(text, Array.ConvertAll(ranges, static range => range!.Value)) : null;
        return filter is not null;
    }

    /// <summary>The place of the first range that holds the rating; none when no range does.</summary>
    internal int? Rank(int rating)
    {
        for (var rank = 0; rank < Ranges.Count; rank++)
        {
            if (rating >= Ranges[rank].Least && rating <= Ranges[rank].Most) return rank;
        }
        return null;
    }

    private static int? Number(string text) =>
        text.All(char.IsAsciiDigit) && int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
