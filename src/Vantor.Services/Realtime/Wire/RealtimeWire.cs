/*
 * Turns messages into bytes and back, for both directions between client and service. Write picks
 * the kind's number by the message's type and chains the fields on a MessageWriter; TryRead
 * switches on the first byte and takes the same fields from a MessageReader. Each direction
 * numbers its kinds separately, so 1 is a Login from a client but a Goodbye from the service, and
 * a receiver has to call the TryRead for the side it listens to. Whoever changes a message must
 * change its arms in Write and TryRead together.
 */
using System.Diagnostics.CodeAnalysis;
using static Vantor.Services.ClientMessage;
using static Vantor.Services.ServiceMessage;

namespace Vantor.Services;

/// <summary>The realtime messages as bytes: a number for the kind, then the fields in order, and nothing after them.</summary>
public static class RealtimeWire
{
    /// <summary>Goes up with every change of a message. The login and the goodbye keep their form, so that a mismatch can be told.</summary>
    public const int Version = 1;

    /// <summary>
    /// Checked on reading, over the whole message with its kind byte: a client message of 1024
    /// bytes can pass, one of 1025 is refused whatever it holds.
    /// </summary>
    public const int MaxClientMessageSize = 1024, MaxServiceMessageSize = 8192;

    /// <summary>
    /// Ping(258) becomes 2, 2, 1, 0, 0: the kind, then the number with its low byte first. Invoke
    /// carries its actor even when the target doesn't use it, so its form is the same for every
    /// target. The last arm catches null, and a kind of message that has been given no arm here.
    /// </summary>
    public static byte[] Write(ClientMessage message) => (message switch
    {
        Login login => new MessageWriter(1).Text(login.Token).Int(login.Version),
        Ping ping => new MessageWriter(2).Int(ping.SentAt),
        JoinLobby join => new MessageWriter(3).Text(join.Name),
        ListRooms list => new MessageWriter(4).Text(list.Filter),
        JoinRandomRoom join => new MessageWriter(5).Text(join.Filter).Properties(join.Player),
        CreateRoom create => new MessageWriter(6).Properties(create.Player),
        LeaveRoom leave => new MessageWriter(7).Bool(leave.OnlyIfAlone),
        CloseRoom => new MessageWriter(8),
        SetPlayerProperties set => new MessageWriter(9).Properties(set.Changes),
        SetRoomProperties set => new MessageWriter(10).Properties(set.Changes),
        Invoke invoke => new MessageWriter(11).Call(invoke.Call).Byte((int)invoke.Target).Int(invoke.Actor),
        _ => throw new ArgumentOutOfRangeException(nameof(message)),
    }).ToArray();

    /// <summary>
    /// Enums are sent as one byte with their numeric value, so moving their members changes the
    /// format: DisconnectCause.ServerTimeout goes out as 2, RoomError.NotAllowed as 1.
    /// </summary>
    public static byte[] Write(ServiceMessage message) => (message switch
    {
        Goodbye goodbye => new MessageWriter(1).Byte((int)goodbye.Cause).Text(goodbye.Text),
        Welcome welcome => new MessageWriter(2).Int(welcome.ServerTime).Int(welcome.PlayersOnline),
        Pong pong => new MessageWriter(3).Int(pong.SentAt).Int(pong.ServerTime).Int(pong.PlayersOnline),
        LobbyJoined joined => new MessageWriter(4).Text(joined.Name),
        RoomList list => new MessageWriter(5).List(list.Rooms, static (to, room) => to.Text(room.Name).Int(room.Rating).Bool(room.IsOpen).Byte(room.PlayerCount)),
        RoomRefused refused => new MessageWriter(6).Byte((int)refused.Operation).Byte((int)refused.Error).Text(refused.Text),
        RoomJoined joined => new MessageWriter(7).Text(joined.Name).Properties(joined.Properties).List(joined.Players, static (to, player) => to.Player(player)),
        RoomLeft => new MessageWriter(8),
        RoomVoid => new MessageWriter(9),
        RoomClosed => new MessageWriter(10),
        PlayerEntered entered => new MessageWriter(11).Player(entered.Player),
        PlayerLeft left => new MessageWriter(12).Int(left.Actor),
        PlayerPropertiesChanged changed => new MessageWriter(13).Int(changed.Actor).Properties(changed.Changes),
        RoomPropertiesChanged changed => new MessageWriter(14).Properties(changed.Changes),
        Invoked invoked => new MessageWriter(15).Int(invoked.Sender).Call(invoked.Call),
        _ => throw new ArgumentOutOfRangeException(nameof(message)),
    }).ToArray();

    /// <summary>False for whatever is not exactly one message. It never throws.</summary>
    public static bool TryRead(ReadOnlyMemory<byte> bytes, [NotNullWhen(true)] out ClientMessage? message)
    {
        // Too long a message makes the reader unsound from the start: the kind then reads as 0, no
        // arm matches and the message is null.
        var from = new MessageReader(bytes, MaxClientMessageSize);
        // C# evaluates arguments from left to right, which keeps the reads in the order of the
        // bytes. The message is built even when a field is flawed; Whole runs after all the reads
        // and drops it then, or when bytes are left over. An 8 alone is a CloseRoom, an 8 with one
        // more byte is nothing.
        message = from.Whole<ClientMessage>(from.Byte() switch
        {
            1 => new Login(from.Text(), from.Int()),
            2 => new Ping(from.Int()),
            3 => new JoinLobby(from.Text()),
            4 => new ListRooms(from.Text()),
            5 => new JoinRandomRoom(from.Text(), from.Properties()),
            6 => new CreateRoom(from.Properties()),
            7 => new LeaveRoom(from.Bool()),
            8 => new CloseRoom(),
            9 => new SetPlayerProperties(from.Properties()),
            10 => new SetRoomProperties(from.Properties()),
            11 => new Invoke(from.Call(), from.Defined((CallTarget)from.Byte()), from.Int()),
            _ => null,
        });
        return message is not null;
    }

    /// <inheritdoc cref="TryRead(ReadOnlyMemory{byte}, out ClientMessage?)"/>
    public static bool TryRead(ReadOnlyMemory<byte> bytes, [NotNullWhen(true)] out ServiceMessage? message)
    {
        var from = new MessageReader(bytes, MaxServiceMessageSize);
        // The bytes 12, 2, 0, 0, 0 give PlayerLeft(2); one byte fewer leaves the number short, one
        // more is left over, and both give null. So does an enum byte that names no member, such
        // as 0 for a RoomError.
        message = from.Whole<ServiceMessage>(from.Byte() switch
        {
            1 => new Goodbye(from.Defined((DisconnectCause)from.Byte()), from.Text()),
            2 => new Welcome(from.Int(), from.Int()),
            3 => new Pong(from.Int(), from.Int(), from.Int()),
            4 => new LobbyJoined(from.Text()),
            5 => new RoomList(from.List(static from => new RoomInfo(from.Text(), from.Int(), from.Bool(), from.Byte()))),
            6 => new RoomRefused(from.Defined((RoomOperation)from.Byte()), from.Defined((RoomError)from.Byte()), from.Text()),
            7 => new RoomJoined(from.Text(), from.Properties(), from.List(static from => from.Player())),
            8 => new RoomLeft(),
            9 => new RoomVoid(),
            10 => new RoomClosed(),
            11 => new PlayerEntered(from.Player()),
            12 => new PlayerLeft(from.Int()),
            13 => new PlayerPropertiesChanged(from.Int(), from.Properties()),
            14 => new RoomPropertiesChanged(from.Properties()),
            15 => new Invoked(from.Int(), from.Call()),
            _ => null,
        });
        return message is not null;
    }
}
