using System.Data.Common;
using System.Globalization;

namespace Vantor.Services;

/// <summary>The statements of one transaction. Whatever is interpolated into them travels as a parameter, never as SQL.</summary>
public sealed class Sql(DbTransaction transaction)
{
    /// <summary>Whether a statement has broken a unique column. The transaction can only be given up afterwards.</summary>
    public static bool IsKeyTaken(DbException error) => error is { SqlState: "23505" } or Microsoft.Data.Sqlite.SqliteException { SqliteExtendedErrorCode: 2067 };

    /// <returns>The number of rows changed.</returns>
    public async Task<int> Execute(FormattableString statement)
    {
        await using var command = Prepare(statement);
        return await command.ExecuteNonQueryAsync();
    }

    /// <summary>The first column of the first row; none without a row.</summary>
    public async Task<long?> Number(FormattableString query)
    {
        await using var command = Prepare(query);
        return await command.ExecuteScalarAsync() is { } value and not DBNull ? Convert.ToInt64(value, CultureInfo.InvariantCulture) : null;
    }

    public async Task<List<T>> Rows<T>(FormattableString query, Func<DbDataReader, T> read)
    {
        await using var command = Prepare(query);
        await using var reader = await command.ExecuteReaderAsync();
        var rows = new List<T>();
        while (await reader.ReadAsync()) rows.Add(read(reader));
        return rows;
    }

    public async Task<T?> Row<T>(FormattableString query, Func<DbDataReader, T> read) where T : class => (await Rows(query, read)).FirstOrDefault();

    private DbCommand Prepare(FormattableString statement)
    {
        var command = transaction.Connection!.CreateCommand();
        command.Transaction = transaction;
        var names = new object[statement.ArgumentCount];
        for (var i = 0; i < names.Length; i++)
        {
            var parameter = command.CreateParameter();
            names[i] = parameter.ParameterName = FormattableString.Invariant($"@p{i}");
            parameter.Value = statement.GetArgument(i) switch
            {
                DateTime time => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond,
                bool flag => flag ? 1L : 0L,
                int number => (long)number,
                long number => number,
                string text => text,
                var other => throw new ArgumentException($"The store has no column for {other?.GetType().Name ?? "null"}.", nameof(statement)),
            };
            command.Parameters.Add(parameter);
        }
        command.CommandText = string.Format(CultureInfo.InvariantCulture, statement.Format, names);
        return command;
    }
}

/// <summary>Every column is a bigint or a text; times are UTC milliseconds.</summary>
internal static class Columns
{
    public static int Int(this DbDataReader row, int column) => (int)row.GetInt64(column);

    public static bool Flag(this DbDataReader row, int column) => row.GetInt64(column) != 0;

    public static DateTime Time(this DbDataReader row, int column) => DateTime.UnixEpoch.AddMilliseconds(row.GetInt64(column));
}
