/*
 * Plays battles against a server process and checks who wins, who is refused and what is stored
 * when something goes wrong. Most tests start a server, bring two Fighters into a level, disturb
 * the battle, and then compare the messages both receive with the rating and number of battles on
 * record. A win adds 10 to the rating, and a loss from zero leaves it at zero. Expect throws on a
 * goodbye or a void room it was not asked for, so waiting for another message also proves that
 * neither came before it.
 */
using System.Numerics;
using static Vantor.Services.ServiceMessage;

namespace Vantor.Server.Tests;

public sealed class BattleTests : ServerTest
{
    [Fact]
    public async Task Who_closes_the_socket_or_falls_silent_loses()
    {
        var server = await Start();
        var (stayer, quitter) = await Battle(server);
        // The quitter is ahead when the socket closes, so the loss comes from going away and not
        // from the score.
        await quitter.Score(100);
        quitter.Dispose();
        await stayer.Expect<PlayerLeft>();
        // The quitter's own connection is disposed along with the socket, so that record is read
        // through the server instead.
        Assert.Equal(((10, 1), (0, 1)), (await stayer.Player.Record(), await RecordOf(quitter, server)));
        await stayer.Leave();

        using var player = await RemotePlayer.SignIn(server.Address);
        // Open sends the login but starts no heartbeat, and therefore the lobby has to be joined
        // by hand. The fighter gets through the preparation and then sends nothing more until the
        // server gives up on it.
        using var silent = await Fighter.Open(player, await player.Ask(BackendCalls.RealtimeToken()));
        await silent.Send(new ClientMessage.JoinLobby(BattleProtocol.MainLobby));
        await Fighter.Begin(stayer, silent);
        Assert.Equal(DisconnectCause.ServerTimeout, (await silent.Expect<Goodbye>()).Cause);
        await stayer.Expect<PlayerLeft>();
        Assert.Equal((20, 2), await stayer.Player.Record());
    }

    [Fact]
    public async Task Who_offers_no_mode_that_others_have_is_in_nobody_s_way()
    {
        var server = await Start();
        using Fighter odd = await Fighter.Connect(server.Address), odder = await Fighter.Connect(server.Address);
        // An open room without any mode waits first, and the later searches must pass it over.
        await odd.Send(new ClientMessage.CreateRoom([]));
        await odd.Expect<RoomJoined>();
        using var master = await Fighter.Connect(server.Address);
        await master.OpenRoom();
        await odder.Send(new ClientMessage.JoinRandomRoom(Fighter.Anybody, new() { [BattleProtocol.AvailableModes] = new Vector2[] { new(99, 99) } }));
        await odder.Expect<RoomRefused>();

        using var guest = await Fighter.Connect(server.Address);
        await guest.Send(new ClientMessage.JoinRandomRoom(Fighter.Anybody, Fighter.Offer));
        // Both sides are awaited, which shows that the guest came into the master's room and not
        // into the odd one.
        await Task.WhenAll(guest.Expect<RoomJoined>(), master.Expect<PlayerEntered>());
    }

    [Fact]
    public async Task A_result_that_cannot_be_stored_is_void_for_both()
    {
        var server = await Start();
        var (master, guest) = await Battle(server);
        // Makes each insert into the battle table fail. The guest's leaving would otherwise give
        // the master a win, but with nothing stored both are told that the room is void.
        await Tamper(sql => sql.Execute($"create trigger full_disk before insert on battle begin select raise(abort, 'the disk is full'); end"));
        await guest.Send(new ClientMessage.LeaveRoom());
        await Task.WhenAll(master.Expect<RoomVoid>(), guest.Expect<RoomVoid>());
        Assert.Equal((0, 0), await master.Player.Record());

        await Tamper(sql => sql.Execute($"drop trigger full_disk"));
        // The same two connections go on to a new battle, so the failure must not have left them
        // stuck in the old room.
        await Fighter.Begin(master, guest);
        await Task.WhenAll(master.Finish(2), guest.Finish(1));
        Assert.Equal((10, 1), await master.Player.Record());
    }

    [Fact]
    public async Task A_result_that_waits_for_a_slow_database_is_not_called_void()
    {
        var server = await Start();
        var (master, guest) = await Battle(server);
        await Tamper(async sql =>
        {
            // The update alters no value but is still a write. The guest leaves while this
            // callback is running, and seven seconds pass before it returns, so the result has to
            // wait.
            await sql.Execute($"update account set gold = gold");
            await guest.Send(new ClientMessage.LeaveRoom());
            await Task.Delay(TimeSpan.FromSeconds(7));
            return true;
        });
        await Task.WhenAll(master.Expect<PlayerLeft>(), guest.Expect<RoomLeft>());
        Assert.Equal((10, 1), await master.Player.Record());
    }

    [Fact]
    public async Task The_games_line_sends_what_was_said_while_it_opened_and_hears_the_goodbye_before_the_end()
    {
        var server = await Start();
        using var player = await RemotePlayer.SignIn(server.Address);
        var token = await player.Ask(BackendCalls.RealtimeToken());
        using var line = new SocketConnection(player.Server);
        // All three are handed over at once, without waiting for the connection to open, and must
        // arrive in this order. The last is a lone byte, which the server answers with a goodbye.
        foreach (var message in (byte[][])[RealtimeWire.Write(new ClientMessage.Login(token)), RealtimeWire.Write(new ClientMessage.Ping(7)), [99]]) line.Send(message);

        var heard = new List<Type>();
        await Until(() =>
        {
            // Receive may have nothing yet, hence the polling. The failure is looked at only after
            // a message has been taken, so that the goodbye is counted before the loop ends.
            if (line.Receive() is { } bytes && RealtimeWire.TryRead(bytes, out ServiceMessage? message)) heard.Add(message.GetType());
            return Task.FromResult(line.Failure is not null);
        });
        Assert.Equal([typeof(Welcome), typeof(Pong), typeof(Goodbye)], heard);
    }
}
