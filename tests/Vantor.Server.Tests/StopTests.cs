/*
 * Runs the server as a process of its own, ends it by a kill, a stop signal or a hang-up, and
 * checks what the clients and the database show afterwards. The server and the shell commands work
 * in Folder, so a second Start meets the database that the first one left. The kill tests compare
 * the restarted server with what had been answered before. The gentle stops first bring two
 * fighters into a battle and end by reading the exit code. The backup tests run the very commands
 * of the documentation page, which ReadBackupCommands cuts out and Run executes.
 */
using System.Diagnostics;
using System.Net.WebSockets;
using Microsoft.Data.Sqlite;
using static Vantor.Services.ServiceMessage;

namespace Vantor.Server.Tests;

public sealed class StopTests : ServerTest
{
    [Fact]
    public async Task Killed_under_load_it_comes_back_with_all_that_it_has_answered_and_nothing_twice()
    {
        // The sums below hold only if no purchase fails for want of gold, so this is far more than
        // a loop of 20,000 rounds, mostly rerolls at 1, can spend.
        const int gold = 1_000_000;
        ServerProcess.Prepare(Folder, title: $$"""{"StartingGold":{{gold}}}""");
        // Free versions are left out because they would be owned without a purchase. The order is
        // fixed, so bought[i] is both the number of purchases answered and the index of the next
        // ware.
        var wares = new TitleData(new Economy(), ServerProtocol.Modes).Modes
            .SelectMany(mode => mode.Versions.Where(version => version.Cost > 0).Select(version => (Mode: mode, version.Name, version.Cost))).ToList();
        var server = await Start();

        foreach (var battlesBeforeDeath in (int[])[8, 21, 34])
        {
            var fighters = await Task.WhenAll(Enumerable.Range(0, 16).Select(_ => Fighter.Connect(server.Address)));
            // One loop writes bought and spent and the other fought, each in its own fighter's
            // slot, so no lock is needed. They grow only after an answer and are therefore the
            // least that the server must remember.
            var (bought, fought) = (new int[fighters.Length], new int[fighters.Length]);
            var spent = new int[fighters.Length];
            // Buying and fighting run side by side for each fighter. ToList starts the loops;
            // without it the sequence would stay unread and the wait below would never see a
            // battle.
            var load = fighters.SelectMany((fighter, i) => new[]
            {
                Repeat(async () =>
                {
                    // When all is bought, rerolls.
                    var isReroll = bought[i] >= wares.Count;
                    await fighter.Player.Ask(isReroll ? BackendCalls.RunFunction(CloudFunctions.SubtractGold, """{"Value":1}""") : RemotePlayer.Purchase(wares[bought[i]].Mode, wares[bought[i]].Name));
                    spent[i] += PriceOf(bought[i]++);
                }),
                Repeat(async () =>
                {
                    await fighter.Fight(opensRoom: i % 2 == 0, score: i);
                    fought[i]++;
                    await fighter.Leave();
                }),
            }).ToList();
            // Both fighters count the same battle, so 8 battles make a sum of 16.
            await Until(() => Task.FromResult(fought.Sum() >= 2 * battlesBeforeDeath));
            server.Kill();
            // The loops end by themselves once their connection breaks. Only then are the counters
            // final, and any other error comes out here.
            await Task.WhenAll(load);

            server = await Start();
            foreach (var (i, fighter) in fighters.Index())
            {
                using var player = await RemotePlayer.SignIn(server.Address, fighter.Player.Secret);
                var account = await player.Ask(BackendCalls.PlayerInfo(PayloadParts.All));
                Assert.True(Wire.TryRead<List<GameMode>>(account.ReadOnlyData![DataKeys.UnlockedModes].Value, out var modes));
                // With wares at 25, 50 and 100 and one purchase answered, the pair must be (1, 25)
                // or (2, 75). When all is owned, only the gold may differ, by 1.
                var owned = wares.Count(ware => modes.Single(mode => mode.GetKey() == ware.Mode.GetKey()).Versions.Single(version => version.Name == ware.Name).Unlocked);
                // What was on its way may or may not have happened, but only as a whole.
                Assert.Contains((owned, gold - account.Currency![DataKeys.Gold]),
                    new[] { (Math.Min(bought[i], wares.Count), spent[i]), (Math.Min(bought[i] + 1, wares.Count), spent[i] + PriceOf(bought[i])) });
                Assert.InRange((await player.Record()).Played, fought[i], fought[i] + 1);
            }
            // A battle counts for two accounts, so 5 battles need a sum of 10. One settled for a
            // single side would leave -1.
            Assert.Equal(0, await Tamper(sql => sql.Number($"select (select sum(battles_played) from account) - 2 * (select count(*) from battle)")));
        }

        int PriceOf(int purchase) => purchase < wares.Count ? wares[purchase].Cost : 1;

        static async Task Repeat(Func<Task> work)
        {
            try
            {
                for (var round = 0; round < 20_000; round++) await work();
            }
            catch (Exception error) when (error is HttpRequestException || Sockets.IsBroken(error))
            {
                // The server is dead.
            }
        }
    }

    /// <summary>
    /// The kill comes before the backup, so the commands meet a database that nobody has closed.
    /// The twenty late accounts exist only after the copy: a count of 21 would mean that the
    /// restore had left them in place.
    /// </summary>
    [Fact]
    public async Task Backed_up_and_restored_as_the_page_says_after_a_kill_it_has_the_accounts_of_the_backup()
    {
        var (backUp, restore) = ReadBackupCommands();
        var server = await Start();
        using var early = await RemotePlayer.SignIn(server.Address);
        server.Kill();
        await Run(backUp);
        server = await Start();
        for (var late = 0; late < 20; late++) (await RemotePlayer.SignIn(server.Address)).Dispose();
        server.Kill();
        await Run(restore);

        server = await Start();
        using var returned = await RemotePlayer.SignIn(server.Address, early.Secret);
        Assert.Equal(1, await Tamper(sql => sql.Number($"select count(*) from account")));
    }

    [Fact]
    public async Task The_page_s_backup_ends_while_the_database_changes_without_a_pause()
    {
        // 40 MB, so that many changes fall into one copy.
        await Tamper(sql => sql.Execute($"""
            with recursive numbers (number) as (select 1 union all select number + 1 from numbers where number < 10000)
            insert into event (account, number, name, body, written) select 1, number, '', hex(zeroblob(2000)), 0 from numbers
            """));
        await using var connection = new SqliteConnection($"Data Source={Path.Combine(Folder, "services.db")};Pooling=False");
        connection.Open();
        // It need not wait for the disk, which may be slow.
        await using var change = new SqliteCommand("pragma synchronous = off; update event set written = written + 1 where account = 1 and number = 1", connection);
        change.ExecuteNonQuery();
        using var end = new CancellationTokenSource();
        var changes = Task.Run(() =>
        {
            while (!end.IsCancellationRequested) change.ExecuteNonQuery();
        });
        // A copy that began again at each change would never end; Run gives it ten seconds.
        await Run(ReadBackupCommands().BackUp);
        // The loop ends only by this signal, so it must come before the await, which also brings
        // out an error of the writer.
        await end.CancelAsync();
        await changes;
    }

    [Fact]
    public async Task A_closed_terminal_stops_it_as_gently_and_its_second_signal_hurries_nothing()
    {
        var server = await Start();
        var (master, guest) = await Battle(server);
        server.HangUp();
        // The health check answers 503 once the first signal has been taken, so the second surely
        // meets a server that is already stopping.
        await Until(async () => (await master.Player.Get("/health")).Status == 503);
        server.HangUp();
        await Task.WhenAll(master.Finish(5), guest.Finish(3));
        await Task.WhenAll(master.Leave(), guest.Leave());
        Assert.Equal(0, await server.Exit());
    }

    [Fact]
    public async Task Told_to_stop_it_takes_no_new_players_and_lets_its_battles_end()
    {
        var server = await Start();
        var (master, guest) = await Battle(server);
        using Fighter idle = await Fighter.Connect(server.Address), searching = await Fighter.Connect(server.Address);
        await searching.OpenRoom();

        server.TellToStop();
        await Task.WhenAll(idle.Expect<Goodbye>(), searching.Expect<Goodbye>());
        using var late = new RemotePlayer(server.Address);
        Assert.Equal((503, 503), ((await late.Send(late.Login)).Status, (await late.Get("/health")).Status));
        // Even a player who signed in before the stop gets no new socket.
        await Assert.ThrowsAsync<WebSocketException>(() => idle.Player.Server.OpenSocket());

        await Task.WhenAll(master.Finish(5), guest.Finish(3));
        await Task.WhenAll(master.Leave(), guest.Leave());
        // The battle ended after the signal but still counts: beating an equal is worth 10 points.
        // The question must come before Exit, while the server still answers.
        Assert.Equal((10, 1), await master.Player.Record());
        Assert.Equal(0, await server.Exit());
    }

    [Fact]
    public async Task Told_twice_it_makes_its_battles_void()
    {
        var server = await Start();
        var (master, guest) = await Battle(server);
        server.TellToStop();
        // Two equal signals in quick succession can merge into one, so the second waits until the
        // first has shown its effect.
        await Until(async () => (await master.Player.Get("/health")).Status == 503);
        server.TellToStop();

        await Task.WhenAll(master.Expect<RoomVoid>(), guest.Expect<RoomVoid>());
        Assert.Equal(0, await server.Exit());
        Assert.Equal(0, await Tamper(sql => sql.Number($"select count(*) from battle")));
    }

    /// <summary>
    /// Splitting at the fences puts the text between them at odd places: 0 is prose, 1 the first
    /// block, 2 prose, 3 the second. The first two blocks under the heading must therefore stay
    /// backup and restore, in this order. Without the heading the slice throws.
    /// </summary>
    private static (string BackUp, string Restore) ReadBackupCommands()
    {
        var page = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.md"));
        var commands = page[page.IndexOf("### Backups", StringComparison.Ordinal)..].Split("```");
        return (commands[1], commands[3]);
    }

    /// <summary>
    /// With -e the shell stops at the first command that fails, and timeout ends it after ten
    /// seconds with a code other than 0, so both fail the assertion.
    /// </summary>
    private async Task Run(string lines)
    {
        using var shell = Process.Start(new ProcessStartInfo("timeout", ["10", "bash", "-e", "-c", lines]) { WorkingDirectory = Folder })!;
        await shell.WaitForExitAsync();
        Assert.Equal(0, shell.ExitCode);
    }
}
