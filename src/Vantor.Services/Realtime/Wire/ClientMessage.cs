namespace Vantor.Services;

/// <summary>What a client tells the realtime service.</summary>
public abstract record ClientMessage
{
    private ClientMessage()
    {
    }

    /// <summary>The first message of a connection, with the backend's realtime token.</summary>
    public sealed record Login(string Token, int Version = RealtimeWire.Version) : ClientMessage
    {
        public override string ToString() => nameof(Login);
    }

    /// <param name="SentAt">Any clock of the client's; it comes back in the answer.</param>
    public sealed record Ping(int SentAt) : ClientMessage;

    public sealed record JoinLobby(string Name) : ClientMessage;

    public sealed record ListRooms(string Filter) : ClientMessage;

    public sealed record JoinRandomRoom(string Filter, Properties Player) : ClientMessage;

    public sealed record CreateRoom(Properties Player) : ClientMessage;

    /// <param name="OnlyIfAlone">To search again without deserting somebody who has just come in.</param>
    public sealed record LeaveRoom(bool OnlyIfAlone = false) : ClientMessage;

    public sealed record CloseRoom : ClientMessage;

    public sealed record SetPlayerProperties(Properties Changes) : ClientMessage;

    public sealed record SetRoomProperties(Properties Changes) : ClientMessage;

    /// <param name="Call">What to run.</param>
    /// <param name="Target">On whom.</param>
    /// <param name="Actor">For <see cref="CallTarget.Player"/>.</param>
    public sealed record Invoke(RemoteCall Call, CallTarget Target, int Actor = 0) : ClientMessage;
}
