using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Menus;
using static Vantor.Menus.RankContent;

namespace Vantor.Content.Pages;

/// <summary>The ranks of the battle rating, and the colours that go with it.</summary>
internal static class RankTable
{
    /// <summary>Where each rank begins, in their order. It ends where the next begins.</summary>
    private static readonly int[] _lowest = [0, 1, 101, 201, 301, 451, 601, 751, 951, 1151, 1351, 1601, 1851, 2101, 2501, 3001];

    public static readonly Asset<LeaderBoardContentProvider> Content = new(() => new()
    {
        RankInfoMap = new(Enum.GetValues<Ranks>().Select(static rank =>
            KeyValuePair.Create(rank, new RankInfo(IconOf(rank), Range(rank, rank), (int)rank)))),
        BracketInfoMap = new(Enum.GetValues<Ranks>().GroupBy(BracketOf).Select(static ranks =>
            KeyValuePair.Create(ranks.Key, new BracketInfo(new RankSprite((int)ranks.Key, 0), Range(ranks.First(), ranks.Last()), (int)ranks.Key)))),
        CountryFlags = [new("unknown", "–", Palette.Hover.WithAlpha(0.5f))],
        ChipColor = Palette.Hover,
    });

    public static readonly Asset<ColorSettingScriptableObject> Colors = new(() => new()
    {
        PlayerColor = Palette.Text,
        OpponentColor = Palette.Opponent,
        PositiveColor = Palette.Go,
        NegativeColor = Palette.Loss,
    });

    private static Bracket BracketOf(Ranks rank) => (Bracket)(((int)rank + 2) / 3);

    /// <summary>The last segment is for those beyond Legend.</summary>
    private static RankSprite IconOf(Ranks rank) =>
        new((int)BracketOf(rank) + (rank > Ranks.Legend ? 1 : 0), rank == Ranks.UnRanked ? 0 : ((int)rank - 1) % 3 + 1);

    private static (int, int) Range(Ranks first, Ranks last) => (_lowest[(int)first], last == Ranks.BigBoss ? int.MaxValue : _lowest[(int)last + 1] - 1);
}
