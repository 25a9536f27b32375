using System.Data.Common;
using System.Runtime.CompilerServices;

namespace Vantor.Services;

/// <summary>A player's row, as it was when it was read.</summary>
internal sealed record Account(
    long Id, string PlayerId, string Name, string Country, DateTime Created, int Gold, int Rating, int BattlesPlayed, int BattlesWon,
    DateTime? DailyGoldAt, int Claims, DateTime ClaimedAt, bool IsRegistered)
{
    private const string ColumnNames = "id, player_id, name, country, created, gold, rating, battles_played, battles_won, daily_gold_at, claims, claimed_at, is_registered";

    public static async Task<Account> Read(Sql sql, long id) =>
        (await sql.Rows(FormattableStringFactory.Create($"select {ColumnNames} from account where id = {{0}}", id), From)).Single();

    /// <summary>
    /// The first statement of every change: until the transaction ends, nobody else changes this player, so that the rule
    /// can be plain C#. Two accounts are locked in ascending order.
    /// </summary>
    public static async Task<Account> Lock(Sql sql, long id) =>
        (await sql.Rows(FormattableStringFactory.Create($"update account set gold = gold where id = {{0}} returning {ColumnNames}", id), From)).Single();

    public PlayerProfile ToProfile() => new(PlayerId, Name, Created, [new(Country)], [new(DataKeys.Rating, Rating)],
        Wire.Write(new AvatarUrlData { BattlesPlayed = BattlesPlayed, BattlesWon = BattlesWon }));

    private static Account From(DbDataReader row) => new(
        row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetString(3), row.Time(4), row.Int(5), row.Int(6), row.Int(7), row.Int(8),
        row.IsDBNull(9) ? null : row.Time(9), row.Int(10), row.Time(11), row.Flag(12));
}
