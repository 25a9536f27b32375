namespace Vantor.Services;

/// <summary>What the realtime service tells a client.</summary>
public abstract record ServiceMessage
{
    private ServiceMessage()
    {
    }

    public sealed record Welcome(int ServerTime, int PlayersOnline) : ServiceMessage;

    /// <summary>The last message of a connection that the service closes.</summary>
    public sealed record Goodbye(DisconnectCause Cause, string Text) : ServiceMessage;

    public sealed record Pong(int SentAt, int ServerTime, int PlayersOnline) : ServiceMessage;

    public sealed record LobbyJoined(string Name) : ServiceMessage;

    public sealed record RoomList(IReadOnlyList<RoomInfo> Rooms) : ServiceMessage;

    public sealed record RoomRefused(RoomOperation Operation, RoomError Error, string Text) : ServiceMessage;

    /// <summary>The room as it stands. The receiver is the last of the players; who is the only one has created the room.</summary>
    public sealed record RoomJoined(string Name, Properties Properties, IReadOnlyList<PlayerInfo> Players) : ServiceMessage;

    public sealed record RoomLeft : ServiceMessage;

    /// <summary>The receiver is out of a room that can't go on. Unless it had been decided before, its battle counts for nobody.</summary>
    public sealed record RoomVoid : ServiceMessage;

    public sealed record RoomClosed : ServiceMessage;

    public sealed record PlayerEntered(PlayerInfo Player) : ServiceMessage;

    /// <summary>The player no longer counts, but stays listed for <see cref="BattleProtocol.PlayerLife"/>.</summary>
    public sealed record PlayerLeft(int Actor) : ServiceMessage;

    public sealed record PlayerPropertiesChanged(int Actor, Properties Changes) : ServiceMessage;

    public sealed record RoomPropertiesChanged(Properties Changes) : ServiceMessage;

    public sealed record Invoked(int Sender, RemoteCall Call) : ServiceMessage;
}
