/*
 * Checks that the database holds whole changes or none, whether the process dies, a statement
 * fails or the file comes from a later version. The deaths are played by copying a live database
 * and cutting its write-ahead log at various lengths, then opening each copy as a restarted server
 * would. The other tests compare the content before and after with Dump, a row count or the bytes
 * of the file.
 */
using System.Data.Common;

namespace Vantor.Services.Tests;

public sealed class DurabilityTests
{
    /// <summary>A killed process leaves the file and as much of its log as was written, so every length of the log is one moment of death.</summary>
    [Fact]
    public async Task Killed_at_any_moment_of_a_purchase_the_player_has_the_gold_or_the_mode()
    {
        using var folder = new OwnFolder();
        var path = Path.Combine(folder, "live.db");
        await using (var before = await TestServices.Open(path: path)) await before.SignIn();
        // These services stay open while the files are read, since closing the last connection
        // would move the log into the main file and leave nothing to cut.
        await using var live = await TestServices.Open(path: path);
        var buyer = await live.SignIn();
        // Taken after the sign-in, so the cuts cover the purchase alone.
        var start = ReadShared(path + "-wal").Length;
        await buyer.Unlock("flick", "humanoid", "easy");
        var (file, log) = (ReadShared(path), ReadShared(path + "-wal"));

        var outcomes = new List<(int Gold, bool HasMode)>();
        // If the log grew from 100 to 220 bytes, the cuts would fall at 100, 110 and so on to 210,
        // then at 219 and 220. One byte short leaves the last record incomplete, and SQLite
        // ignores a change whose commit is not whole.
        foreach (var length in Enumerable.Range(0, 12).Select(step => start + (log.Length - start) * step / 12).Append(log.Length - 1).Append(log.Length))
        {
            var copy = Path.Combine(folder, $"killed{length}.db");
            await File.WriteAllBytesAsync(copy, file);
            await File.WriteAllBytesAsync(copy + "-wal", log[..length]);
            await using var restarted = await TestServices.Open(path: copy);
            var player = await restarted.SignIn();
            outcomes.Add((await player.Gold(), (await player.Unlocked()).Contains("flick-humanoid Easy")));
        }
        // The price is 25. Gold without the mode, or the mode without the payment, would add a
        // third pair, and a wrong order would show a longer log with an older state.
        Assert.Equal([(500, false), (475, true)], outcomes.Distinct());
    }

    [Fact]
    public async Task A_database_that_fails_half_way_undoes_the_first_half()
    {
        await using var services = await TestServices.Open(path: SqliteDatabase.InMemory);
        var (first, second) = (await services.SignIn(), await services.SignIn("second"));
        var outcome = new BattleOutcome("battle", await first.EnterBattle(), await second.EnterBattle(), BattleResult.Victory);
        // The trigger refuses any payment, and the settlement of account 2, the second to sign in.
        // The first player's half of the battle can thus be written before the other fails.
        await services.Database.Write(sql => sql.Execute($"""
            create trigger full_disk before update on account when new.gold < old.gold or (new.id = 2 and new.battles_played > 0)
            begin select raise(abort, 'the disk is full'); end
            """));
        // Taken after the sign-ins and the trigger, so a difference can only come from the two
        // failing calls.
        var before = await services.Dump();

        await Assert.ThrowsAnyAsync<DbException>(() => first.Unlock("flick", "humanoid", "easy"));
        await Assert.ThrowsAnyAsync<DbException>(() => services.Core.SettleBattle(outcome, services.Now));
        Assert.Equal(before, await services.Dump());
    }

    [Fact]
    public async Task Several_checks_that_it_can_be_written_leave_nothing_behind()
    {
        await using var services = await TestServices.Open();
        await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => services.Database.CheckWriting()));
        // An open database has one row here; a check that left a row of its own would raise the
        // count.
        Assert.Equal(1, await services.Database.Read(sql => sql.Number($"select count(*) from schema_step")));
    }

    [Fact]
    public async Task A_database_of_a_later_version_is_not_touched()
    {
        using var folder = new OwnFolder();
        var path = Path.Combine(folder, "later.db");
        // Step 99 stands for a version that this code does not know. The database is closed before
        // its bytes are read, so they are complete and at rest.
        await using (var later = await SqliteDatabase.Open(path)) await later.Write(sql => sql.Execute($"insert into schema_step values (99)"));
        var written = await File.ReadAllBytesAsync(path);
        await Assert.ThrowsAsync<NotSupportedException>(() => SqliteDatabase.Open(path));
        Assert.Equal(written, await File.ReadAllBytesAsync(path));
    }

    /// <summary>
    /// The database is still open for writing, so the file must be opened with sharing for writers
    /// too. The length is read once, and what is added later is left out.
    /// </summary>
    private static byte[] ReadShared(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
