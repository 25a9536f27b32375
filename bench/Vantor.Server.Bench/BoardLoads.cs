/*
 * Measures how fast a server answers questions about the leaderboards when a million accounts
 * stand on them. Fill writes the accounts, their standings and the askers' logins straight into
 * the database, which has to be finished before the server opens it. The askers then sign in with
 * the secrets whose hashes Fill stored, and Measure puts each question to them one at a time,
 * checking every answer as well as timing it.
 */
using System.Diagnostics;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vantor.Server.Bench;

internal static class BoardLoads
{
    private const int Accounts = 1_000_000, Askers = 200, Rounds = 10;
    private const string Mode = "qp-flick-spheres-1";

    public static async Task WithAMillion()
    {
        using var folder = new OwnFolder();
        ServerProcess.Prepare(folder);
        await Fill(Path.Combine(folder, "services.db"));
        using var server = await ServerProcess.Start(folder);
        using var client = new ServerClient(server.Address);
        var askers = Enumerable.Range(1, Askers).Select(number => new RemotePlayer(client) { Secret = SecretOf(number) }).ToList();
        // Signed in before the first measurement, so that no login is in the times.
        foreach (var asker in askers) await asker.SignIn();

        // Asked for a single row, the board has to answer with the asker.
        await Measure("position", async asker => (await asker.Ask(BackendCalls.LeaderboardAroundPlayer(DataKeys.Rating, 1))).Single().PlayerId == asker.PlayerId);
        await Measure("neighbours", async asker => (await asker.Ask(BackendCalls.LeaderboardAroundPlayer(DataKeys.Rating, 20))).Count > 10);
        await Measure("percentile", async asker => JsonElement.Parse((await asker.Get($"{ServicePaths.Scores}?last_or_best=best&game-mode-id={Mode}&uuid=any")).Text)
            .GetProperty("data").GetProperty("percentile").GetInt32() > 0);

        async Task Measure(string what, Func<RemotePlayer, Task<bool>> ask)
        {
            var times = new List<double>();
            // All 200 askers take a turn before the first comes round again, which gives 2000
            // times for each question.
            foreach (var asker in Enumerable.Repeat(askers, Rounds).SelectMany(static round => round))
            {
                var clock = Stopwatch.StartNew();
                // The check runs while the clock does, so reading the answer is part of the time.
                if (!await ask(asker)) throw new InvalidOperationException($"The {what} is wrong.");
                times.Add(clock.Elapsed.TotalMilliseconds);
            }
            Results.AtMost($"{what} among {Accounts:N0} accounts, over HTTPS, median", times.Percentile(0.5), 2, "ms");
            Results.Note("  99 of 100", times.Percentile(0.99), "ms");
        }
    }

    /// <summary>
    /// Used for the stored hash and for the sign-in, which have to agree: asker 7 has 31 zeros and
    /// a 7.
    /// </summary>
    private static string SecretOf(int asker) => $"{asker:D32}";

    /// <summary>Past the core, which would take many minutes. A third has never fought, and everybody has a score.</summary>
    private static async Task Fill(string file)
    {
        // The inserts below make no tables, so the file is first opened, and closed again, by the
        // server's own code.
        await (await SqliteDatabase.Open(file)).DisposeAsync();
        // Without pooling, disposing really closes the file before the server starts.
        await using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        // A negative size is in KiB, so this is about 500 MB, for this connection only.
        await using (var cache = new SqliteCommand("pragma cache_size = -500000", connection)) cache.ExecuteNonQuery();
        // One transaction for everything: a commit for each row would be far slower, and an error
        // leaves nothing behind.
        await using var transaction = connection.BeginTransaction();
        // A fixed seed gives every run the same standings.
        var (sql, random) = (new Sql(transaction), new Random(1));
        await sql.Execute($"""
            with recursive numbers (id) as (select 1 union all select id + 1 from numbers where id < {Accounts})
            insert into account (id, player_id, name, country, created, gold, claimed_at) select id, printf('%016X', id), 'Player ' || id, 'SE', 0, 500, 0 from numbers
            """);
        // About a third get 0; the others lie below 2400 and crowd around 1200.
        await Rank(DataKeys.Rating, () => random.Next(3) == 0 ? 0 : (int)(Bell() * 2400));
        await Rank(Mode, () => 1 + (int)(Bell() * 800_000));

        for (var asker = 1; asker <= Askers; asker++)
        {
            // Spreads the askers evenly: the first is account 5000, the second 10,000 and the last
            // 1,000,000.
            var account = (long)asker * (Accounts / Askers);
            // Read back from the standings, so this has to follow Rank, and the result agrees with
            // the board.
            var figures = Figures.FromPost(JsonElement.Parse($$"""{"score":{{await new Board(sql, Mode).ValueOf(account)}}}""")).ToStored();
            await sql.Execute($"insert into login (kind, key_hash, account, password) values ({Logins.Device}, {Tickets.Hash(SecretOf(asker))}, {account}, '')");
            await sql.Execute($"insert into result (account, game_code, last_play, best_play, score_before) values ({account}, {Mode}, {figures}, {figures}, 0)");
        }
        await transaction.CommitAsync();

        // The mean of three draws stays between 0 and 1 and gathers around 0.5.
        double Bell() => (random.NextDouble() + random.NextDouble() + random.NextDouble()) / 3;

        async Task Rank(string name, Func<int> nextValue)
        {
            var (board, tallies) = (new Board(sql, name), new Dictionary<long, int>());
            await using var insert = new SqliteCommand("insert into standing (board, account, value, sort) values (@board, @account, @value, @sort)", connection, transaction);
            var row = Array.ConvertAll(["@board", "@account", "@value", "@sort"], column => insert.Parameters.AddWithValue(column, name));
            for (long account = 1; account <= Accounts; account++)
            {
                var value = nextValue();
                (row[1].Value, row[2].Value, row[3].Value) = (account, value, board.SortOf(value, account));
                insert.ExecuteNonQuery();
                // Counted in memory and written once for each top, instead of updating a row for
                // every account.
                tallies[board.TopOf(value, account)] = tallies.GetValueOrDefault(board.TopOf(value, account)) + 1;
            }
            foreach (var (top, players) in tallies) await sql.Execute($"insert into tally (board, top, players) values ({name}, {top}, {players})");
        }
    }
}
