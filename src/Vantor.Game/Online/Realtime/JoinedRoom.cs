using Vantor.Services;

namespace Vantor.Online;

/// <summary>A member of a room, as the service has told of them.</summary>
public sealed class RoomPlayer
{
    /// <summary>-1 outside a room.</summary>
    public int ActorNumber { get; internal set; } = -1;

    /// <summary>As it was sent: see <see cref="PlayerNames"/> before showing it.</summary>
    public string Name { get; internal set; } = "";

    public bool IsLocal { get; internal init; }
    public bool IsPracticePartner { get; internal init; }
    public bool IsInactive => LeftAt is not null;
    public Properties Properties { get; internal set; } = [];

    internal double? LeftAt { get; set; }
}

/// <summary>The room that the client is in.</summary>
public sealed class JoinedRoom(string name, Properties properties)
{
    public string Name => name;
    public bool IsOpen { get; internal set; } = true;
    public bool IsVisible => true;
    public int MaxPlayers => BattleProtocol.MaxPlayers;
    public Properties Properties => properties;

    /// <summary>In the order of their coming. Who has left stays listed for a few seconds.</summary>
    public IReadOnlyList<RoomPlayer> Players => Members;

    /// <summary>Without those who have left.</summary>
    public int PlayerCount => Members.Count(static player => !player.IsInactive);

    public RoomPlayer? Master => Members.Find(static player => !player.IsInactive);

    internal List<RoomPlayer> Members { get; } = [];

    public RoomPlayer? Find(int actor) => Members.Find(player => player.ActorNumber == actor);
}
