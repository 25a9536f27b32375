/*
 * Compares the positions that Board works out with those of a plain sort in memory, after 900
 * random writes to at most 300 accounts. It does so for a board where the greatest value leads and
 * for one where the smallest does. The random seed is fixed, so a failure can be repeated.
 */
namespace Vantor.Services.Tests;

public sealed class BoardTests
{
    /// <summary>
    /// The order is the factor for sorting upwards: -1 puts the greatest value first, 1 the
    /// smallest.
    /// </summary>
    [Theory]
    [InlineData(DataKeys.Rating, -1)]
    [InlineData("mob-react-wall-1", 1)]
    public async Task Positions_from_the_tallies_are_those_of_a_plain_sort(string name, int order)
    {
        await using var services = await TestServices.Open();
        var random = new Random(5);
        // Half of the writes take one of these; 0 stands three times to make a large tie.
        int[] edges = [0, 0, 0, 1, 999, 1000, 1009, 1010, 99_999, 100_000, int.MaxValue];
        var values = new Dictionary<long, int>();
        await services.Database.Write(async sql =>
        {
            var board = new Board(sql, name);
            // Numbers far apart, so that the crowd at 0 fills several buckets; most accounts move a few times.
            for (var i = 0; i < 900; i++)
            {
                var account = 1 + random.Next(300) * 32L;
                await sql.Execute($"insert into account (id, player_id, country, created, gold, claimed_at) values ({account}, {"p" + account}, '', 0, 0, 0) on conflict do nothing");
                await board.Set((account, values[account] = random.Next(2) == 0 ? edges[random.Next(edges.Length)] : random.Next(900, 1300)));
            }

            // Equal values are ranked by account id, so each position is definite.
            var sorted = values.OrderBy(row => (long)row.Value * order).ThenBy(row => row.Key).ToList();
            var rows = sorted.Select((row, position) => ("p" + row.Key, position)).ToList();
            Assert.Equal(sorted.Count, await board.CountPlayers());
            Assert.Equal(rows[..100], (await board.Top(100)).Select(row => (row.PlayerId, row.Position)));
            for (var i = 0; i < sorted.Count; i++)
            {
                // The window has up to ten rows before the player and nine after, and is cut at
                // the ends, not shifted: position 3 gets rows 0 to 12.
                var window = rows[Math.Max(0, i - 10)..Math.Min(rows.Count, i + 10)];
                Assert.Equal(window, (await board.Around(sorted[i].Key, 20)).Select(row => (row.PlayerId, row.Position)));
                // Equals are not better: among 10, 9 and 9 on the rating board, a 9 has one
                // better.
                Assert.Equal(sorted.FindIndex(row => row.Value == sorted[i].Value), await board.CountBetter(sorted[i].Value));
            }
            return 0;
        });
    }
}
