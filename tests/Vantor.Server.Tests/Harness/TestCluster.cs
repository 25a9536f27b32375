using Npgsql;

namespace Vantor.Tests;

/// <summary>The PostgreSQL and the Redis that <c>./test --cluster</c> has started, shared out among the tests.</summary>
internal static class TestCluster
{
    private static readonly string? _postgres = Environment.GetEnvironmentVariable("KORVEX_TEST_POSTGRES"), _redis = Environment.GetEnvironmentVariable("KORVEX_TEST_REDIS");
    private static int _clusters;

    public static bool IsThere => _postgres is not null && _redis is not null;

    /// <summary>A connection string that leads to an empty schema.</summary>
    public static async Task<string> NewDatabase()
    {
        var schema = $"test_{Guid.NewGuid():N}";
        await using var source = NpgsqlDataSource.Create($"{_postgres};GSS Encryption Mode=Disable");
        await using var command = source.CreateCommand($"create schema {schema}");
        await command.ExecuteNonQueryAsync();
        return $"{_postgres};Search Path={schema}";
    }

    /// <summary>The options for all nodes of a new cluster.</summary>
    public static async Task<string[]> NewOptions() =>
        ["--database", await NewDatabase(), "--redis", FormattableString.Invariant($"{_redis},defaultDatabase={Interlocked.Increment(ref _clusters)}")];
}
