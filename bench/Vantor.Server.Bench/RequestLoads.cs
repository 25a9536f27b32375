/*
 * Measures how long a server takes from its first start to its first login, and how many new
 * accounts and purchases it handles in a second. For the second load, 64 callers send their
 * requests side by side, each waiting for its answer before the next.
 */
using System.Diagnostics;

namespace Vantor.Server.Bench;

internal static class RequestLoads
{
    private const int Callers = 64;

    public static async Task Start()
    {
        var times = new List<double>();
        for (var i = 0; i < 5; i++)
        {
            // A new folder each time, so that every one of the five starts is a first one; their
            // median is reported.
            using var folder = new OwnFolder();
            var clock = Stopwatch.StartNew();
            using var server = await ServerProcess.Start(folder);
            using var player = await RemotePlayer.SignIn(server.Address);
            times.Add(clock.Elapsed.TotalSeconds);
        }
        Results.AtMost("first start, up to the first login", times.Percentile(0.5), 2, "s");
    }

    public static async Task AccountsAndPurchases()
    {
        using var folder = new OwnFolder();
        // Enough gold for one account to buy every version that has a cost.
        ServerProcess.Prepare(folder, title: """{"StartingGold":1000000}""");
        using var server = await ServerProcess.Start(folder);
        var callers = Enumerable.Range(0, Callers).Select(_ => new RemotePlayer(server.Address)).ToList();
        var purchases = new TitleData(new Economy(), ServerProtocol.Modes).Modes
            .SelectMany(static mode => mode.Versions.Where(static version => version.Cost > 0).Select(version => RemotePlayer.Purchase(mode, version.Name))).ToList();

        // The first round is for the compiler.
        for (var round = 0; round < 2; round++)
        {
            var accounts = await PerSecond(60, static (caller, _) =>
            {
                // A new secret makes the next sign-in a new account. The last of the 60 does the
                // shopping below, so each round buys for accounts that own nothing yet.
                caller.Secret = Guid.NewGuid().ToString("N");
                return caller.SignIn();
            });
            var bought = await PerSecond(purchases.Count, async (caller, i) =>
            {
                if (!Wire.TryRead<GoldBalance>((await caller.Ask(purchases[i])).ToString(), out _)) throw new InvalidOperationException("A purchase was refused.");
            });
            if (round == 0) continue;
            Results.AtLeast($"new accounts, {Callers} callers", accounts, 500, "/s");
            Results.AtLeast($"purchases, {Callers} callers", bought, 1000, "/s");
        }
        callers.ForEach(static caller => caller.Dispose());

        async Task<double> PerSecond(int each, Func<RemotePlayer, int, Task> request)
        {
            var clock = Stopwatch.StartNew();
            await Task.WhenAll(callers.Select(async caller =>
            {
                for (var i = 0; i < each; i++) await request(caller, i);
            }));
            // All callers' requests over the time of the slowest: 64 × 60 are 3840, which in 4
            // seconds make 960 a second.
            return Callers * each / clock.Elapsed.TotalSeconds;
        }
    }
}
