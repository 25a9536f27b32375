/*
 * Republishes what happens inside a room, such as players coming and going or properties changing,
 * as C# events. The base constructor registers the object with the realtime client, and its owner
 * ends that with Dispose. PhotonTimer, for one, holds such a listener to hear when its end time is
 * written.
 */
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Battle;

public class PhotonRoomCallBackListener : PhotonCallbackListener, IRoomListener
{
    public delegate void PlayerEnteredAction(RoomPlayer player);

    public delegate void PlayerLeftAction(RoomPlayer player);

    /// <summary>
    /// The changes come apart from the player, so a handler can look for its own key in them and
    /// ignore the other updates, as PhotonTimer does with room properties.
    /// </summary>
    public delegate void PlayerPropertiesUpdatedAction(RoomPlayer player, Properties changes);

    public delegate void MasterClientSwitchedAction(RoomPlayer master);

    public event PlayerEnteredAction? PlayerEnteredRoom;
    public event PlayerLeftAction? PlayerLeftRoom;
    public event Action<Properties>? RoomPropertiesUpdated;
    public event PlayerPropertiesUpdatedAction? PlayerPropertiesUpdated;
    public event MasterClientSwitchedAction? MasterClientSwitched;

    public virtual void OnPlayerEnteredRoom(RoomPlayer player) => PlayerEnteredRoom?.Invoke(player);

    public virtual void OnPlayerLeftRoom(RoomPlayer player) => PlayerLeftRoom?.Invoke(player);

    public virtual void OnRoomPropertiesUpdate(Properties changes) => RoomPropertiesUpdated?.Invoke(changes);

    public virtual void OnPlayerPropertiesUpdate(RoomPlayer player, Properties changes) => PlayerPropertiesUpdated?.Invoke(player, changes);

    public virtual void OnMasterClientSwitched(RoomPlayer master) => MasterClientSwitched?.Invoke(master);
}
