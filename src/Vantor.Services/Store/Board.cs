using System.Data.Common;

namespace Vantor.Services;

/// <summary>
/// The players of one leaderboard in order. A row's sort key is its merit × 2³² less its account, so there are no ties and
/// the older account comes first. Rows are also counted in buckets: a position is the sum of the buckets above and a short
/// walk in the own one, however many players there are.
/// </summary>
/// <param name="sql">The transaction.</param>
/// <param name="name">The rating's name, or a game code.</param>
internal sealed class Board(Sql sql, string name)
{
    private const int AccountsInBucket = 2048;

    private readonly int _sign = GameCodes.IsLowestBest(name) ? -1 : 1;

    /// <summary>Gives locked accounts their values.</summary>
    public async Task Set(params (long Account, int Value)[] standings)
    {
        // Tallies are locked in ascending order, or two transactions could wait for each other.
        var changes = new SortedDictionary<long, int>();
        foreach (var (account, value) in standings)
        {
            if (await ValueOf(account) is { } former) Count(TopOf(former, account), -1);
            Count(TopOf(value, account), +1);
            await sql.Execute($"""
                insert into standing (board, account, value, sort) values ({name}, {account}, {value}, {SortOf(value, account)})
                on conflict (board, account) do update set value = excluded.value, sort = excluded.sort
                """);
        }
        foreach (var (top, change) in changes.Where(static bucket => bucket.Value != 0))
        {
            await sql.Execute($"""
                insert into tally (board, top, players) values ({name}, {top}, {change})
                on conflict (board, top) do update set players = tally.players + excluded.players
                """);
        }

        void Count(long top, int change) => changes[top] = changes.GetValueOrDefault(top) + change;
    }

    public async Task<int?> ValueOf(long account) => (int?)await sql.Number($"select value from standing where board = {name} and account = {account}");

    public async Task<int> CountPlayers() => (int)(await sql.Number($"select sum(players) from tally where board = {name}") ?? 0);

    /// <summary>How many have a better value.</summary>
    public Task<int> CountBetter(int value) => CountAhead(value, account: 0);

    public Task<List<LeaderboardEntry>> Top(int count) => From(long.MaxValue, position: 0, count);

    /// <summary>The player's row with up to half of the count above it; empty when the player has none.</summary>
    public async Task<List<LeaderboardEntry>> Around(long account, int count)
    {
        if (await ValueOf(account) is not { } value) return [];
        var sort = SortOf(value, account);
        var above = await sql.Rows($"select sort from standing where board = {name} and sort > {sort} order by sort limit {count / 2}", static row => row.GetInt64(0));
        return await From(above.LastOrDefault(sort), await CountAhead(value, account) - above.Count, above.Count + count - count / 2);
    }

    private async Task<int> CountAhead(int value, long account)
    {
        var top = TopOf(value, account);
        return (int)(await sql.Number($"""
            select (select coalesce(sum(players), 0) from tally where board = {name} and top > {top})
                 + (select count(*) from standing where board = {name} and sort > {SortOf(value, account)} and sort <= {top})
            """))!;
    }

    private Task<List<LeaderboardEntry>> From(long sort, int position, int count) => sql.Rows($"""
        select a.player_id, a.name, s.value, a.country, a.battles_played, a.battles_won
        from standing s join account a on a.id = s.account
        where s.board = {name} and s.sort <= {sort} order by s.sort desc limit {count}
        """, row => new LeaderboardEntry(row.GetString(0), row.GetString(1), row.Int(2), position++, ProfileOf(row)));

    private static PlayerProfile ProfileOf(DbDataReader row) => new(row.GetString(0), row.GetString(1), null, [new(row.GetString(3))], [],
        Wire.Write(new AvatarUrlData { BattlesPlayed = row.Int(4), BattlesWon = row.Int(5) }));

    internal long SortOf(int value, long account) => ((long)value * _sign << 32) - account;

    /// <summary>The highest sort key of a bucket: the values with the same three leading digits, or a share of the crowd at 0.</summary>
    internal long TopOf(int value, long account)
    {
        if (value == 0) return -(account / AccountsInBucket * AccountsInBucket);
        var width = 1L;
        while (value / width >= 1000) width *= 10;
        var lowest = value / width * width;
        return SortOf((int)(_sign < 0 ? lowest : Math.Min(lowest + width - 1, int.MaxValue)), account: 0);
    }
}
