using System.Numerics;

namespace Vantor.Services;

public enum SeatState
{
    Seated,
    NotSeated,

    /// <summary>The host has no such room, or can't reach it.</summary>
    NoSuchRoom,
}

/// <summary>
/// How one connection's <see cref="RealtimeSession"/> reaches the lobbies and rooms, wherever they live. A task ends when the
/// room's <see cref="RoomStep"/> has been carried out; its deliveries go straight to the connections, not through the sessions.
/// </summary>
public interface IRealtimeHost
{
    /// <summary>Everybody who is connected.</summary>
    int PlayersOnline { get; }

    /// <summary>Queues a message for this connection's client, in one order with the deliveries of its room.</summary>
    void Send(ServiceMessage message);

    /// <inheritdoc cref="Lobby.List"/>
    Task<IReadOnlyList<RoomInfo>> ListRooms(string lobby, RoomFilter filter);

    /// <inheritdoc cref="Lobby.Reserve"/>
    Task<string?> ReserveRoom(string lobby, RoomFilter filter, string playerId, Vector2[] modes);

    /// <summary>Strikes off a room that was not found.</summary>
    Task ForgetRoom(string lobby, string room);

    /// <summary>Makes a room with the player in it, and gives its name: 32 hexadecimal digits that were never used. None when it can't.</summary>
    Task<string?> CreateRoom(string lobby, BattlePlayer player, Properties properties);

    Task<SeatState> JoinRoom(string room, BattlePlayer player, Properties properties);

    /// <summary>Hands a message to <see cref="Room.Receive"/>, and tells how the player stands afterwards.</summary>
    Task<SeatState> SendToRoom(string room, string playerId, ClientMessage message);
}
