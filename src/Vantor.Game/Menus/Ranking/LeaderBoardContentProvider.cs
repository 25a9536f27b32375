using Vantor.Online;
using static Vantor.Menus.RankContent;

namespace Vantor.Menus;

/// <summary>Which rank and bracket a rating has, and what stands for a country. Where ranges overlap, the earlier entry wins.</summary>
public sealed class LeaderBoardContentProvider : IAsset
{
    private const string Unknown = "unknown";

    public OrderedDictionary<Ranks, RankInfo> RankInfoMap { get; init; } = [];
    public OrderedDictionary<Bracket, BracketInfo> BracketInfoMap { get; init; } = [];

    /// <summary>Named like "united-states", and one "unknown".</summary>
    public List<CountryFlag> CountryFlags { get; init; } = [];

    /// <summary>A country without a flag gets a chip of this colour with its code; without one, the unknown flag.</summary>
    public Color? ChipColor { get; init; }

    public int NumberOfBrackets => BracketInfoMap.Count;

    /// <summary>No info for a rating that no range holds.</summary>
    public (Ranks Rank, RankInfo? Info) GetRankInfo(int rating) => Find(RankInfoMap, rating);

    /// <summary>The last rank is its own next.</summary>
    public (Ranks Rank, RankInfo? Info) GetNextRankInfo(int rating)
    {
        var next = GetRankInfo(rating).Rank is var rank && rank < Ranks.BigBoss ? rank + 1 : rank;
        return (next, RankInfoMap.GetValueOrDefault(next));
    }

    public (Bracket Bracket, BracketInfo? Info) GetBracketInfo(int rating) => Find(BracketInfoMap, rating);

    public (Bracket Bracket, BracketInfo? Info) GetNextBracketInfo(int rating)
    {
        var next = GetBracketInfo(rating).Bracket is var bracket && bracket < Bracket.Legend ? bracket + 1 : bracket;
        return (next, BracketInfoMap.GetValueOrDefault(next));
    }

    public CountryFlag? GetCountryFlag(string? isoCode)
    {
        if (DeviceFacts.FindRegion(isoCode) is not { } region) return GetUnKnownFlag();
        var name = region.EnglishName.ToLowerInvariant().Replace("&", "and").Replace("-", "").Replace(' ', '-');
        if (FindFlag(name) is { } flag) return flag;
        if (ChipColor is not { } color) return GetUnKnownFlag();
        CountryFlags.Add(new CountryFlag(name, region.TwoLetterISORegionName, color));
        return CountryFlags[^1];
    }

    public CountryFlag? GetUnKnownFlag() => FindFlag(Unknown);

    private static (TKey, TInfo?) Find<TKey, TInfo>(OrderedDictionary<TKey, TInfo> map, int rating) where TKey : struct where TInfo : RankInfo
    {
        foreach (var (key, info) in map)
            if (info.Holds(rating)) return (key, info);
        return default;
    }

    private CountryFlag? FindFlag(string name) => CountryFlags.Find(flag => flag.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
}
