using System.Runtime.CompilerServices;

namespace Vantor.Server.Tests;

/// <summary>Tests that start real servers on a data folder of their own.</summary>
public abstract class ServerTest : IDisposable
{
    private readonly OwnFolder _folder = new();
    private readonly List<ServerProcess> _servers = [];

    protected ServerTest() => ServerProcess.Prepare(_folder);

    protected string Folder => _folder;

    public void Dispose()
    {
        _servers.ForEach(server => server.Dispose());
        _folder.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static async Task Until(Func<Task<bool>> condition, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        for (var end = DateTime.UtcNow + Fighter.Patience; !await condition(); await Task.Delay(50))
            Assert.True(DateTime.UtcNow < end, $"Waited in vain for {awaited}.");
    }

    private protected async Task<ServerProcess> Start(params string[] options)
    {
        var server = await ServerProcess.Start(Folder, options);
        lock (_servers) _servers.Add(server);
        return server;
    }

    /// <summary>Two new players in a level, on one server or two.</summary>
    private protected static async Task<(Fighter Master, Fighter Guest)> Battle(ServerProcess masters, ServerProcess? guests = null)
    {
        var (master, guest) = (await Fighter.Connect(masters.Address), await Fighter.Connect((guests ?? masters).Address));
        await Fighter.Begin(master, guest);
        return (master, guest);
    }

    /// <summary>Rating and battles played, as this server has them.</summary>
    private protected static async Task<(int Rating, int Played)> RecordOf(Fighter fighter, ServerProcess server)
    {
        using var player = await RemotePlayer.SignIn(server.Address, fighter.Player.Secret);
        return await player.Record();
    }

    /// <summary>Goes to the database behind the server's back.</summary>
    protected async Task<T> Tamper<T>(Func<Sql, Task<T>> work)
    {
        await using var database = await SqliteDatabase.Open(Path.Combine(Folder, "services.db"));
        return await database.Write(work);
    }
}
