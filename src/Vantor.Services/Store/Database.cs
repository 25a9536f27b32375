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

    public abstract ValueTask DisposeAsync();

    /// <summary>Brings the tables up to date.</summary>
    /// <exception cref="InvalidDataException">A later version has written them.</exception>
    protected Task Migrate() => Write(sql => Schema.Migrate(sql, SelfNumberingKey));
}
