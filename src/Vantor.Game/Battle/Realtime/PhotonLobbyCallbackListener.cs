/*
 * Republishes the realtime client's lobby callbacks as C# events, from construction, when the base
 * class registers it, until Dispose.
 */
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Battle;

public class PhotonLobbyCallbackListener : PhotonCallbackListener, ILobbyListener
{
    public event Action? OnLobbyJoined;
    public event Action? OnLobbyLeft;
    public event Action<IReadOnlyList<RoomInfo>>? OnRoomListUpdated;
    public event Action<IReadOnlyList<(string Lobby, int Players, int Rooms)>>? OnLobbyStatisticsUpdated;

    /// <summary>
    /// The client calls the On... methods, and subscribers use the On...ed events; an override must
    /// call the base method or its event stays silent.
    /// </summary>
    public virtual void OnJoinedLobby() => OnLobbyJoined?.Invoke();

    public virtual void OnLeftLobby() => OnLobbyLeft?.Invoke();

    public virtual void OnRoomListUpdate(IReadOnlyList<RoomInfo> rooms) => OnRoomListUpdated?.Invoke(rooms);

    public virtual void OnLobbyStatisticsUpdate(IReadOnlyList<(string Lobby, int Players, int Rooms)> lobbies) => OnLobbyStatisticsUpdated?.Invoke(lobbies);
}
