namespace Vantor.Services;

/// <summary>Where all that lasts is kept. The services' SQL is that which SQLite and PostgreSQL have in common.</summary>
public abstract class Database : IAsyncDisposable
{
    /// <summary>The type of a primary key that numbers its rows from 1: the one thing that the two spell differently.</summary>
    protected abstract string SelfNumberingKey { get; }

    /// <summary>Runs work that changes nothing and sees one state of the data.</summary>
    public abstract Task<T> Read<T>(Func<Sql, Task<T>> work);

    /// <summary>Runs work as one transaction: on the disk when the task ends, undone when the work throws.</summary>
    public abstract Task<T> Write<T>(Func<Sql, Task<T>> work);

    /// <summary>Fails when nothing can be stored: writes a row, and takes it back.</summary>
    public Task CheckWriting() => Write(async sql =>
    {
        // Of its own, or one node would wait for another.
        var row = -Random.Shared.NextInt64(long.MaxValue);
        await sql.Execute($"insert into schema_step (number) values ({row})");
        return await sql.Execute($"delete from schema_step where number = {row}");
    });

    public abstract ValueTask DisposeAsync();

    /// <summary>Brings the tables up to date.</summary>
    /// <exception cref="NotSupportedException">A later version has written them.</exception>
    protected Task Migrate() => Write(sql => Schema.Migrate(sql, SelfNumberingKey));
}
