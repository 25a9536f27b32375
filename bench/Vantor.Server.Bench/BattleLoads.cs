/*
 * Loads servers with players in battle, with idle connections and with the loss of a node, and
 * hands the figures to Results. Each load makes a folder, starts its servers on it and connects
 * its fighters; those with battles then pair them through Begin. Fight measures in two stages:
 * Relay times scores between opponents, then a smaller group plays short battles one after
 * another. The order of the fighters' list matters throughout, because Begin and the short battles
 * pick players by their place in it.
 */
using System.Diagnostics;

namespace Vantor.Server.Bench;

internal static class BattleLoads
{
    /// <summary>
    /// Begin cuts the list into quarters, so the number of fighters has to be a multiple of 4; any
    /// rest would get no room.
    /// </summary>
    private const int Players = 2000, IdlePlayers = 10_000, MessagesPerSecond = 5, Seconds = 10, SecondsToWarmUp = 4;
    private const int QuickPlayers = 200, Rounds = 9, Bereaved = 100;

    private static readonly ParallelOptions _someAtOnce = new() { MaxDegreeOfParallelism = 32 };

    public static async Task OnOneNode()
    {
        using var folder = new OwnFolder();
        ServerProcess.Prepare(folder);
        // Declared after the folder, so the server is disposed of before the folder is.
        using var server = await ServerProcess.Start(folder);
        var fighters = await Connect(Players, server);
        await Fight("one node", fighters, server);
        fighters.ForEach(static fighter => fighter.Dispose());
    }

    /// <summary>Every battle has a player on each.</summary>
    public static async Task OnTwoNodes()
    {
        using var folder = new OwnFolder();
        ServerProcess.Prepare(folder);
        var options = await TestCluster.NewOptions();
        using ServerProcess first = await ServerProcess.Start(folder, options), second = await ServerProcess.Start(folder, options);
        // The first half of the list sits on one node and the second half on the other, which is
        // what Begin needs to pair across them.
        List<Fighter> fighters = [.. await Connect(Players / 2, first), .. await Connect(Players / 2, second)];
        await Fight("two nodes", fighters, first, second);
        fighters.ForEach(static fighter => fighter.Dispose());
    }

    /// <summary>A killed process closes its connections. A machine without power doesn't, and neither does a frozen process.</summary>
    public static async Task Death()
    {
        foreach (var (how, end) in new (string, Action<ServerProcess>)[] { ("killed", static node => node.Kill()), ("frozen", static node => node.Freeze()) })
        {
            using var folder = new OwnFolder();
            ServerProcess.Prepare(folder);
            var options = await TestCluster.NewOptions();
            using ServerProcess doomed = await ServerProcess.Start(folder, options), survivor = await ServerProcess.Start(folder, options);
            var opponents = await Connect(Bereaved, survivor);
            // The doomed node's players come first, so that each of them meets one of the
            // survivor's.
            List<Fighter> fighters = [.. await Connect(Bereaved, doomed), .. opponents];
            await Begin(fighters);
            var clock = Stopwatch.StartNew();
            end(doomed);
            // Ends with the last opponent to hear of it, so the time below is the slowest one, not
            // an average.
            await Task.WhenAll(opponents.Select(static fighter => fighter.Expect<ServiceMessage.RoomVoid>()));
            Results.AtMost($"one of two nodes {how}, until the last of {Bereaved} opponents knows", clock.Elapsed.TotalSeconds, 10, "s");
            fighters.ForEach(static fighter => fighter.Dispose());
        }
    }

    /// <summary>Signed in, in the lobby, and with the game's heartbeat.</summary>
    public static async Task Idle()
    {
        using var folder = new OwnFolder();
        ServerProcess.Prepare(folder);
        using var server = await ServerProcess.Start(folder);
        var fighters = await Connect(IdlePlayers, server);
        // Longer than the time-out, so that a connection whose heartbeats don't keep it alive is
        // gone before the count.
        await Task.Delay(BattleProtocol.Timeout + BattleProtocol.Heartbeat);
        Results.AtLeast("idle connections that outlast the time-out", fighters.Count(static fighter => fighter.IsConnected), IdlePlayers, "");
        Results.Note("  the server's memory", server.Memory >> 20, "MB");
        fighters.ForEach(static fighter => fighter.Dispose());
    }

    private static async Task<List<Fighter>> Connect(int count, ServerProcess server)
    {
        // They share the connections for their requests; each has a socket of its own.
        var client = new ServerClient(server.Address, handler: new SocketsHttpHandler());
        // Each task writes only its own slot, so the parallel sign-ins need no lock.
        var fighters = new Fighter[count];
        await Parallel.ForAsync(0, count, _someAtOnce, async (i, _) =>
        {
            var player = new RemotePlayer(client);
            await player.SignIn();
            fighters[i] = await Fighter.Connect(player);
        });
        return [.. fighters];
    }

    /// <summary>A quarter at each end of the list opens the rooms, and is joined by players of the other half.</summary>
    private static async Task Begin(List<Fighter> fighters)
    {
        var quarters = fighters.Chunk(fighters.Count / 4).ToList();
        // The second pair waits until the first has met. Were all the rooms open at once, a guest
        // from the third quarter could land in one of the fourth, on its own node. Within a pair,
        // all rooms are open before the first guest searches.
        foreach (var (masters, guests) in new[] { (quarters[0], quarters[2]), (quarters[3], quarters[1]) })
        {
            await Task.WhenAll(masters.Select(static master => master.OpenRoom()));
            await Task.WhenAll(guests.Select(static guest => guest.FindRoom()));
        }
        await Task.WhenAll(fighters.Select(static fighter => fighter.Prepare()));
    }

    private static async Task Fight(string where, List<Fighter> fighters, params ServerProcess[] servers)
    {
        await Begin(fighters);
        // The warm-up's figures are dropped, and the processor time is read only after it.
        await Relay(fighters, SecondsToWarmUp);
        var before = servers.Sum(static server => server.ProcessorTime.TotalMicroseconds);
        var (delays, outOfOrder) = await Relay(fighters, Seconds);
        var spent = servers.Sum(static server => server.ProcessorTime.TotalMicroseconds) - before;
        // 2000 players × 5 messages × 10 seconds make 100,000 scores, each heard by one opponent,
        // so every delay that is missing is a lost message.
        Results.AtMost($"{where}: {Players} players at {MessagesPerSecond} messages a second, lost", Players * MessagesPerSecond * Seconds - delays.Count, 0, "");
        Results.AtMost("  out of order", outOfOrder, 0, "");
        Results.Note("  from player to player, median", delays.Percentile(0.5), "ms");
        Results.AtMost("  99 of 100", delays.Percentile(0.99), 50, "ms");
        // Processor time of all the servers, shared among the messages that arrived: 5 seconds for
        // 100,000 are 50 µs each.
        Results.Note("  the servers' processor time for one", spent / delays.Count, "µs");
        Results.Note("  the servers' memory", servers.Sum(static server => server.Memory) >> 20, "MB");
        // A few at a time: a thousand ends in one moment would be a load of its own.
        var guests = Task.WhenAll(fighters.Where(static fighter => !fighter.IsMaster).Select(static guest => guest.Finish(1)));
        // The guests' tasks are already under way and are awaited only afterwards, while the
        // masters finish at most 32 at a time.
        await Parallel.ForEachAsync(fighters.Where(static fighter => fighter.IsMaster), _someAtOnce, static async (master, _) => await master.Finish(2));
        await guests;
        await Parallel.ForEachAsync(fighters, _someAtOnce, static async (fighter, _) => await fighter.Leave());

        // Enough of them to keep the server busy, with battles that end as soon as they begin.
        var quick = fighters[..(QuickPlayers / 2)].Concat(fighters[^(QuickPlayers / 2)..]).ToList();
        var clock = Stopwatch.StartNew();
        // Every second fighter opens a room and the others search, so there are as many rooms as
        // seekers.
        await Task.WhenAll(quick.Select(async (fighter, i) =>
        {
            for (var round = 0; round < Rounds; round++)
            {
                await fighter.Fight(opensRoom: i % 2 == 0, Random.Shared.Next(1000));
                await fighter.Leave();
            }
        }));
        var seconds = clock.Elapsed.TotalSeconds;
        var played = 0;
        // The 1 taken off is the battle of the relay, which is in the record already.
        foreach (var fighter in quick) played += (await fighter.Player.Record()).Played - 1;
        var what = $"{where}: battles, from the search to the settlement";
        // Each battle is in two records, hence the half: 200 players with 9 rounds each are 1800
        // entries and 900 battles, which in 3 seconds make 300 a second. Only a single node has a
        // goal to meet.
        if (servers.Length == 1) Results.AtLeast(what, played / 2 / seconds, 300, "/s");
        else Results.Note(what, played / 2 / seconds, "/s");
    }

    /// <summary>Each score is the time of its sending, in microseconds.</summary>
    private static async Task<(List<double> Delays, int OutOfOrder)> Relay(List<Fighter> fighters, int seconds)
    {
        var clock = new Stopwatch();
        var (count, outOfOrder) = (seconds * MessagesPerSecond, 0);
        var allListen = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        // Each of these runs up to its first await at once, so every fighter listens before the
        // clock starts and the first score is sent.
        var playing = fighters.ConvertAll(async fighter =>
        {
            var (heard, hasHeardAll, last) = (new List<double>(count), new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously), 0);
            fighter.Intercept = message =>
            {
                if (message is not ServiceMessage.PlayerPropertiesChanged change) return false;
                // The master is actor 1 and the guest actor 2; a fighter's own change is taken but
                // not measured.
                if (change.Actor == (fighter.IsMaster ? 1 : 2)) return true;
                var sentAt = (int)change.Changes[BattleProtocol.Score];
                // The counter is shared by all the fighters' handlers, hence the interlocked step.
                if (sentAt < last) Interlocked.Increment(ref outOfOrder);
                // A score of 1,500,000 heard at 1502.3 ms took 2.3 ms.
                heard.Add(clock.Elapsed.TotalMilliseconds - (last = sentAt) / 1000.0);
                // Equality, not "at least": a second SetResult would throw.
                if (heard.Count == count) hasHeardAll.SetResult();
                return true;
            };
            await allListen.Task;
            // A random part of the interval for each fighter, so that they don't all send at the
            // same moment.
            var phase = Random.Shared.NextDouble();
            for (var i = 0; i < count; i++)
            {
                // Due times count from the start of the clock, so a late message doesn't push back
                // the next ones. With a phase of 0.5, message 7 is due at 1.5 s; when that has
                // passed, the delay is 0.
                await Task.Delay(TimeSpan.FromSeconds(Math.Max(0, (i + phase) / MessagesPerSecond - clock.Elapsed.TotalSeconds)));
                await fighter.Score((int)clock.Elapsed.TotalMicroseconds);
            }
            // Running out of patience doesn't throw; what was heard until then is returned, and
            // the rest counts as lost.
            await hasHeardAll.Task.WaitAsync(Fighter.Patience).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            fighter.Intercept = null;
            return heard;
        });
        clock.Start();
        allListen.SetResult();
        // The tuple is built from left to right, so outOfOrder is read after all have ended.
        return ([.. (await Task.WhenAll(playing)).SelectMany(static heard => heard)], outOfOrder);
    }
}
