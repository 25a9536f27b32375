/*
 * Republishes the realtime client's matchmaking callbacks as C# events, so that the code that
 * starts a room operation can learn its outcome by subscribing. Registration happens in the base
 * constructor and ends with Dispose. Nothing is stored or replayed, so handlers should be added
 * before the operation is started.
 */
using Vantor.Online;

namespace Vantor.Battle;

public class PhotonMatchmakingCallbackListener : PhotonCallbackListener, IMatchmakingListener
{
    /// <summary>
    /// Shared by the three failure events, so one handler fits them all, but its arguments don't
    /// tell which operation failed. Code and message arrive as the client gave them.
    /// </summary>
    public delegate void RoomOperationFailedAction(short returnCode, string message);

    public event Action<IReadOnlyList<(string PlayerId, string? Room)>>? FriendListUpdated;
    public event Action? RoomCreated;
    public event RoomOperationFailedAction? CreateRoomFailed;
    public event Action? RoomJoined;
    public event RoomOperationFailedAction? JoinRoomFailed;
    public event RoomOperationFailedAction? JoinRandomFailed;
    public event Action? RoomLeft;
    public event Action? RoomVoid;

    public virtual void OnFriendListUpdate(IReadOnlyList<(string PlayerId, string? Room)> friends) => FriendListUpdated?.Invoke(friends);

    public virtual void OnCreatedRoom() => RoomCreated?.Invoke();

    public virtual void OnCreateRoomFailed(short returnCode, string message) => CreateRoomFailed?.Invoke(returnCode, message);

    public virtual void OnJoinedRoom() => RoomJoined?.Invoke();

    public virtual void OnJoinRoomFailed(short returnCode, string message) => JoinRoomFailed?.Invoke(returnCode, message);

    public virtual void OnJoinRandomFailed(short returnCode, string message) => JoinRandomFailed?.Invoke(returnCode, message);

    public virtual void OnLeftRoom() => RoomLeft?.Invoke();

    public virtual void OnRoomVoid() => RoomVoid?.Invoke();
}
