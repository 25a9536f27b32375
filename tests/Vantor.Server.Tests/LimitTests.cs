/*
 * Checks the server's limits on rate, number and size, mostly by using one up against a real
 * server and seeing who is refused. A test writes its limits into the data folder before it starts
 * the server, because the server gets them from there. Callers are told apart by address:
 * Connecting makes a client whose socket can be bound to any 127.0.0.x before it connects. What
 * the server notices only after a while, such as a closed connection, is polled with Until.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using static Vantor.Services.ServiceMessage;

namespace Vantor.Server.Tests;

public sealed class LimitTests : ServerTest
{
    [Fact]
    public void An_allowance_gives_its_burst_and_then_refills_at_its_rate_but_no_higher()
    {
        // Thirty a minute is one every 2 seconds, and the times below are seconds. Ten tries at 0
        // take the burst of 3; at 1.9 only 0.95 has come back, so none passes; at 2 it is one. By
        // 6.5 another 2.25 have come, which lets 2 through, and by 1000 the store is full again at
        // 3, not at hundreds.
        var allowances = new Allowances<string>(new Rate(Burst: 3, PerMinute: 30));
        Assert.Equal([3, 0, 1, 2, 3], new[] { 0, 1.9, 2, 6.5, 1000 }.Select(now => Enumerable.Range(0, 10).Count(_ => allowances.TryTake("somebody", now))));
        Assert.True(allowances.TryTake("another", 1000));
    }

    /// <summary>
    /// The first two IPv6 addresses differ only in their last 32 bits and count as one; the second
    /// pair differs in the fourth group, within the first 64 bits, and does not. An IPv4 address
    /// written as IPv6 equals its plain form, and IPv4 addresses are compared whole.
    /// </summary>
    [Theory]
    [InlineData("2001:db8::1", "2001:db8::ffff:2", true)]
    [InlineData("2001:db8::1", "2001:db8:0:1::1", false)]
    [InlineData("::ffff:127.0.0.1", "127.0.0.1", true)]
    [InlineData("::ffff:127.0.0.1", "::ffff:127.0.0.2", false)]
    public void Addresses_that_one_caller_can_choose_from_count_as_one(string first, string second, bool isSame) =>
        Assert.Equal(isSame, Gate.NetworkOf(IPAddress.Parse(first)).Equals(Gate.NetworkOf(IPAddress.Parse(second))));

    [Fact]
    public async Task Each_limit_stops_its_own_caller_and_nobody_else()
    {
        // At 0.01 a minute one request comes back after 100 minutes, so during the test each burst
        // is a fixed total that can be counted exactly.
        ServerProcess.Prepare(Folder, limits: """
            {
                "ConnectionsOfAddress": 6, "SocketsOfAccount": 1,
                "RequestsOfConnection": { "Burst": 20, "PerMinute": 0.01 }, "RequestsOfAccount": { "Burst": 8, "PerMinute": 0.01 },
                "RequestsOfAddress": { "Burst": 50, "PerMinute": 0.01 }, "NewAccountsOfAddress": { "Burst": 2, "PerMinute": 0.01 },
                "PasswordsOfAddress": { "Burst": 1, "PerMinute": 0.01 }
            }
            """);
        var server = await Start();

        // Two connections use up their own shares, and the third the rest of the address's, of which each has taken one to connect.
        Assert.Equal((20, 20, 7), (await Passing(From(2), Version), await Passing(From(2), Version), await Passing(From(2), Version)));

        // Each try logs in with a fresh secret and so asks for a new account. The address may make
        // 2, and the third try gets the 429 that ends the count.
        var newcomers = From(3);
        Assert.Equal(2, await Passing(newcomers, player =>
        {
            player.Secret = Guid.NewGuid().ToString("N");
            return player.Send(player.Login);
        }));
        // The refused login has left no row behind.
        Assert.Equal(2, await Tamper(sql => sql.Number($"select count(*) from account")));

        // Neither another address nor another ticket gives an account more.
        var (here, there) = (From(4), From(5));
        // The same secret makes both players one account. Their two sign-ins take 2 of its 8
        // requests, the first player uses up the other 6, and the second gets none, though its
        // address and connection have plenty left.
        there.Secret = here.Secret;
        await here.SignIn();
        await there.SignIn();
        Assert.Equal((6, 0), (await Passing(here, player => player.Send(BackendCalls.Time())), await Passing(there, player => player.Send(BackendCalls.Time()))));

        // A wrong password still counts as passed, since its status is not 429; the second guess
        // is the one refused.
        Assert.Equal(1, await Passing(From(6), player => player.Send(BackendCalls.EmailLogin(new(PayloadParts.None, "SE"), "a@b", "a guess"))));

        // ToList matters: a lazy sequence would make new players at each use instead of keeping
        // these seven and their connections.
        var crowd = Enumerable.Range(0, 7).Select(_ => From(7)).ToList();
        foreach (var player in crowd[..6]) await Version(player);
        await Assert.ThrowsAsync<HttpRequestException>(() => Version(crowd[6]));
        // Closing one connection makes room for the seventh, but only once the server has noticed,
        // hence the polling.
        crowd[0].Dispose();
        await Until(async () => await Record.ExceptionAsync(() => Version(crowd[6])) is null);

        var twice = From(8);
        await twice.SignIn();
        using var first = await Fighter.Connect(twice);
        using var second = await Fighter.Open(twice, await twice.Ask(BackendCalls.RealtimeToken()));
        Assert.Contains("too often", (await second.Expect<Goodbye>()).Text);
        // The refusal has hit only the second socket; the first is still served.
        await first.OpenRoom();

        // Port 0 lets the system choose. Each part of the test takes hosts of its own, so that
        // what one part uses up of an address is not missing in the next.
        RemotePlayer From(byte host) => Connecting(server, socket => socket.Bind(new IPEndPoint(new IPAddress([127, 0, 0, host]), 0)));

        static Task<ServiceResponse> Version(RemotePlayer player) => player.Get(ServicePaths.Version);

        static async Task<int> Passing(RemotePlayer player, Func<RemotePlayer, Task<ServiceResponse>> request)
        {
            // Counts the requests before the first 429, which is itself not counted. The cap of
            // 100 ends the loop if a limit never takes hold.
            var passed = 0;
            while (passed < 100 && (await request(player)).Status != 429) passed++;
            return passed;
        }
    }

    [Fact]
    public async Task A_full_server_takes_no_connection_of_either_kind_until_one_has_gone()
    {
        ServerProcess.Prepare(Folder, limits: """{ "Connections": 2 }""");
        var server = await Start();
        using var player = new RemotePlayer(server.Address);
        // The two open sockets take both places, so neither a plain request nor a third socket
        // gets in.
        using var first = await player.Server.OpenSocket();
        using var second = await player.Server.OpenSocket();
        await Assert.ThrowsAsync<HttpRequestException>(() => player.Get("/health"));
        await Assert.ThrowsAsync<WebSocketException>(() => player.Server.OpenSocket());
        first.Abort();
        await Until(async () => await Record.ExceptionAsync(() => player.Get("/health")) is null);
    }

    [Fact]
    public async Task What_is_too_large_or_has_run_out_is_refused()
    {
        var server = await Start();
        using var player = await RemotePlayer.SignIn(server.Address);
        // The text alone is as long as the limit, so the request around it is longer.
        foreach (var size in (int[])[ServiceRequest.MaxSize, Limits.MaxBodySize])
            Assert.Equal(413, (await player.Send(BackendCalls.WriteEvent("large", new string('x', size)))).Status);
        using var talker = await Fighter.Connect(player);
        await talker.Send(new byte[RealtimeWire.MaxClientMessageSize + 1]);
        await talker.Expect<Goodbye>();

        // The token has to be fetched while the ticket is still good. The update then moves every
        // expiry back by two days, in milliseconds, and both the ticket and the token got with it
        // must be refused.
        var token = await player.Ask(BackendCalls.RealtimeToken());
        await Tamper(sql => sql.Execute($"update ticket set expires = expires - 2 * 24 * 3600 * 1000"));
        Assert.Equal(401, (await player.Send(BackendCalls.Time())).Status);
        using var late = await Fighter.Open(player, token);
        Assert.Equal(DisconnectCause.CustomAuthenticationFailed, (await late.Expect<Goodbye>()).Cause);
    }

    [Fact]
    public async Task Who_keeps_asking_and_does_not_read_is_dropped()
    {
        var server = await Start();
        // Sixty rooms make a long list.
        var waiting = await Task.WhenAll(Enumerable.Range(0, 60).Select(_ => Fighter.Connect(server.Address)));
        await Task.WhenAll(waiting.Select(fighter => fighter.OpenRoom()));
        // A small receive buffer fills after a few unread answers, so that the rest soon piles up
        // on the server's side.
        using var player = Connecting(server, socket => socket.ReceiveBufferSize = 2048);
        await player.SignIn();
        // Nothing ever reads from this socket; that is the whole point of the test.
        using var socket = await player.Server.OpenSocket();
        await Say(new ClientMessage.Login(await player.Ask(BackendCalls.RealtimeToken())));
        await Say(new ClientMessage.JoinLobby(BattleProtocol.MainLobby));
        for (var i = 0; i < 100; i++) await Say(new ClientMessage.ListRooms(Fighter.Anybody));

        // Too seldom to be dropped for a flood, too often to be timed out.
        await Until(async () =>
        {
            await Task.Delay(100);
            // A send that fails is how the client learns that the server has closed the
            // connection.
            return await Record.ExceptionAsync(() => Say(new ClientMessage.ListRooms(Fighter.Anybody))) is not null;
        });
        // The sixty who wait in their rooms are still there, and the one dropped is no longer
        // counted.
        await Until(async () => (await player.Get("/health")).Text.Contains("\"players\":60,\"rooms\":60"));

        Task Say(ClientMessage message) => socket.SendAsync(RealtimeWire.Write(message), WebSocketMessageType.Binary, true, CancellationToken.None);
    }

    /// <summary>
    /// The handler leaves connecting to the callback, so that prepare gets the socket before it
    /// connects, when an address can still be bound. The stream owns the socket and closes it along
    /// with the connection.
    /// </summary>
    private static RemotePlayer Connecting(ServerProcess server, Action<Socket> prepare) => new(new ServerClient(server.Address, handler: new SocketsHttpHandler
    {
        ConnectCallback = async (context, cancellation) =>
        {
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            prepare(socket);
            await socket.ConnectAsync(context.DnsEndPoint, cancellation);
            return new NetworkStream(socket, ownsSocket: true);
        },
    }));
}
