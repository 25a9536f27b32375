using System.Security.Cryptography;

namespace Vantor.Services.Tests;

/// <summary>The core on a database of its own, with a clock that the test moves.</summary>
public sealed class TestServices : IAsyncDisposable
{
    public const string PassPhrase = "fifteenletters1", Vector = "AAECAwQFBgcICQoLDA0ODw==";

    public static readonly string[] Modes = ["flick-spheres", "flick-humanoid", "click-wall", "zombie-tower", "react-wall", "mix-clicking"];

    private TestServices(Database database, Economy economy)
    {
        Database = database;
        Core = new ServiceCore(database, new ServiceOptions
        {
            Title = new TitleData(economy, Modes),
            PassPhrase = PassPhrase,
            InitializationVector = Vector,
            Version = "2.3.0",
            RandomBytes = RandomNumberGenerator.GetBytes,
            Warn = Warnings.Add,
        });
    }

    public Database Database { get; }
    public ServiceCore Core { get; }
    public List<string> Warnings { get; } = [];
    public DateTime Now { get; set; } = new(2030, 5, 17, 12, 0, 0, DateTimeKind.Utc);

    /// <param name="economy">In place of the usual one.</param>
    /// <param name="path">For tests of SQLite itself. The others run on PostgreSQL when there is one.</param>
    public static async Task<TestServices> Open(Economy? economy = null, string? path = null) => new(
        path is null && TestCluster.IsThere ? await Server.PostgresDatabase.Open(await TestCluster.NewDatabase()) : await SqliteDatabase.Open(path ?? SqliteDatabase.InMemory),
        economy ?? new Economy());

    public void Wait(double seconds) => Now = Now.AddSeconds(seconds);

    /// <summary>Signs in, with a new account for a new device.</summary>
    public async Task<TestPlayer> SignIn(string device = "first")
    {
        var player = new TestPlayer(this);
        player.Login = await player.Ask(BackendCalls.DeviceLogin(new(PayloadParts.All, "SE"), device.PadRight(32, '.'), "PC", "Linux"));
        return player;
    }

    /// <summary>Every row of every table, to see that nothing has changed.</summary>
    public Task<string> Dump() => Database.Read(async sql =>
    {
        var rows = new List<string>();
        foreach (var table in "account login ticket unlocked weapon credit event user_id play result battle standing tally".Split(' '))
        {
            rows.AddRange(await sql.Rows(System.Runtime.CompilerServices.FormattableStringFactory.Create($"select * from {table}"),
                row => $"{table}: {string.Join(' ', Enumerable.Range(0, row.FieldCount).Select(row.GetValue))}"));
        }
        return string.Join('\n', rows.Order(StringComparer.Ordinal));
    });

    public ValueTask DisposeAsync() => Database.DisposeAsync();
}
