using Vantor.Services;

namespace Vantor.Online;

// What a listener of the realtime client can hear. The service has one region, and tells neither of friends nor of the lobbies' sizes.

public interface IConnectionListener
{
    void OnConnected();
    void OnConnectedToMaster();
    void OnDisconnected(DisconnectCause cause);
    void OnRegionListReceived(IReadOnlyList<string> regions);
    void OnCustomAuthenticationResponse(Properties data);
    void OnCustomAuthenticationFailed(string debugMessage);
}

public interface ILobbyListener
{
    void OnJoinedLobby();
    void OnLeftLobby();
    void OnRoomListUpdate(IReadOnlyList<RoomInfo> rooms);
    void OnLobbyStatisticsUpdate(IReadOnlyList<(string Lobby, int Players, int Rooms)> lobbies);
}

public interface IMatchmakingListener
{
    void OnFriendListUpdate(IReadOnlyList<(string PlayerId, string? Room)> friends);
    void OnCreatedRoom();
    void OnCreateRoomFailed(short returnCode, string message);
    void OnJoinedRoom();
    void OnJoinRoomFailed(short returnCode, string message);
    void OnJoinRandomFailed(short returnCode, string message);
    void OnLeftRoom();

    /// <summary>The service has given up the room, and no rating moves. <see cref="OnLeftRoom"/> follows.</summary>
    void OnRoomVoid();
}

public interface IRoomListener
{
    void OnPlayerEnteredRoom(RoomPlayer player);
    void OnPlayerLeftRoom(RoomPlayer player);
    void OnRoomPropertiesUpdate(Properties changes);
    void OnPlayerPropertiesUpdate(RoomPlayer player, Properties changes);
    void OnMasterClientSwitched(RoomPlayer master);
}
