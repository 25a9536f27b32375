using Microsoft.Data.Sqlite;

namespace Vantor.Services;

/// <summary>The store in one file, on one connection that callers take in turn. Its methods block their thread: none belongs in a frame.</summary>
public sealed class SqliteDatabase : Database
{
    /// <summary>In place of a path: a database that goes with its object.</summary>
    public const string InMemory = ":memory:";

    private const int SqlError = 1, Corrupt = 11, NotADatabase = 26;

    private readonly SqliteConnection _connection;
    private readonly SemaphoreSlim _turn = new(1);

    // A pooled connection would keep the file open after it has been set aside.
    private SqliteDatabase(string path) =>
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());

    protected override string SelfNumberingKey => "integer primary key";

    /// <summary>Opens or makes the file. One that is there is read whole first, to find damage before anything is written.</summary>
    /// <param name="path">Or <see cref="InMemory"/>.</param>
    /// <exception cref="InvalidDataException">What the file holds is damaged.</exception>
    /// <exception cref="NotSupportedException">A later version has written it.</exception>
    /// <exception cref="IOException">The fault lies elsewhere and may pass, such as a full disk or a missing right.</exception>
    public static async Task<SqliteDatabase> Open(string path)
    {
        var database = new SqliteDatabase(path);
        try
        {
            database._connection.Open();
            ReadAhead(path);
            if (database.Pragma("quick_check(1)") is string verdict and not "ok") throw new InvalidDataException($"It is damaged: {verdict.ReplaceLineEndings(" ")}");
            database.Pragma("journal_mode = wal");
            database.Pragma("synchronous = full");
            await database.Migrate();
            return database;
        }
        catch (Exception error)
        {
            await database.DisposeAsync();
            if (error is not SqliteException failure) throw;
            // An error in our own statements: the tables are not ours.
            throw failure.SqliteErrorCode is SqlError or Corrupt or NotADatabase
                ? new InvalidDataException(error.Message, error)
                : new IOException(error.Message, error);
        }
    }

    /// <summary>Renames a closed database, with its log, to a name that no file has yet; returns that path.</summary>
    public static string SetAside(string path)
    {
        var kept = $"{path}.unreadable";
        for (var number = 2; File.Exists(kept); number++) kept = FormattableString.Invariant($"{path}.unreadable{number}");
        // The file itself goes last: a new one must never meet the old one's log.
        foreach (var ending in (string[])["-wal", "-shm", ""])
            if (File.Exists(path + ending)) File.Move(path + ending, kept + ending, overwrite: true);
        return kept;
    }

    public override Task<T> Read<T>(Func<Sql, Task<T>> work) => Transact(work, writes: false);

    public override Task<T> Write<T>(Func<Sql, Task<T>> work) => Transact(work, writes: true);

    public override ValueTask DisposeAsync() => _connection.DisposeAsync();

    private async Task<T> Transact<T>(Func<Sql, Task<T>> work, bool writes)
    {
        await _turn.WaitAsync();
        try
        {
            using var transaction = _connection.BeginTransaction(deferred: !writes);
            var result = await work(new Sql(transaction));
            if (writes) transaction.Commit();
            return result;
        }
        finally
        {
            _turn.Release();
        }
    }

    /// <summary>
    /// The check goes through the file in the order of its trees, and from a disk that takes four times as long as front to back.
    /// Nothing may be locked yet: closing a file ends all locks that its process has on it.
    /// </summary>
    private static void ReadAhead(string path)
    {
        if (!File.Exists(path)) return;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
        var part = new byte[1 << 20];
        while (file.Read(part) > 0) { }
    }

    private object? Pragma(string text)
    {
        using var command = new SqliteCommand($"pragma {text}", _connection);
        return command.ExecuteScalar();
    }
}
