/*
 * Keeps the lobby and room state of the client. The public requests check that state and send a
 * message, but leave the room and lobby as they are. These change when Handle passes a reply to
 * HandleInLobby, which hands what it doesn't know to HandleInRoom while there is a room. Remote
 * calls run on the view registered under their id, or wait in a queue that UpdateRoom empties
 * before each frame's messages are read. ForgetRoom ends a room, both on leaving and when the
 * connection closes.
 */
using Vantor.Services;

namespace Vantor.Online;

// The lobby and the room. Requests answer whether they could be sent.
public sealed partial class RealtimeClient
{
    private readonly Dictionary<int, NetworkView> _views = [];

    // The other client may be in a level before this one is.
    private readonly Queue<(RoomPlayer Sender, RemoteCall Call)> _callsWithoutView = [];

    /// <summary>
    /// Set by LobbyJoined and emptied by Close alone. Being in a room doesn't clear it, so after
    /// leaving one the next can be asked for without joining a lobby again.
    /// </summary>
    public string? CurrentLobby { get; private set; }

    /// <summary>It can be read until the service has confirmed the leaving.</summary>
    public JoinedRoom? CurrentRoom { get; private set; }

    public bool InRoom => CurrentRoom is not null;
    public bool IsMasterClient => CurrentRoom?.Master == LocalPlayer;
    public RoomPlayer LocalPlayer { get; } = new() { IsLocal = true };

    public bool JoinLobby(string name) => SendIf(IsConnectedAndReady && !InRoom && Lobby.Exists(name), new ClientMessage.JoinLobby(name));

    public bool RequestRoomList(string filter) => SendIf(CurrentLobby is not null, new ClientMessage.ListRooms(filter));

    public bool JoinRandomRoom(string filter) => SendIf(CurrentLobby is not null && !InRoom, new ClientMessage.JoinRandomRoom(filter, LocalPlayer.Properties));

    /// <summary>For two, under the account's rating.</summary>
    public bool CreateRoom() => SendIf(CurrentLobby is not null && !InRoom, new ClientMessage.CreateRoom(LocalPlayer.Properties));

    /// <inheritdoc cref="ClientMessage.LeaveRoom"/>
    public bool LeaveRoom(bool onlyIfAlone = false) => SendIf(InRoom, new ClientMessage.LeaveRoom(onlyIfAlone));

    public bool CloseRoom() => SendIf(InRoom, new ClientMessage.CloseRoom());

    /// <summary>In a room it is applied when the service sends it back. Outside, it is kept for the next one.</summary>
    public void SetPlayerProperty(string key, object value)
    {
        // Values kept outside a room go along with CreateRoom and JoinRandomRoom. ForgetRoom
        // empties them, so a disconnect before that loses them.
        if (!SendIf(InRoom, new ClientMessage.SetPlayerProperties(new() { [key] = value }))) LocalPlayer.Properties[key] = value;
    }

    public bool SetRoomProperty(string key, object value) => SendIf(InRoom, new ClientMessage.SetRoomProperties(new() { [key] = value }));

    internal void SetView(int id, NetworkView view) => _views[id] = view;

    /// <summary>
    /// True says that the state allowed the request, not that it arrived: Send drops a message when
    /// there is no connection.
    /// </summary>
    private bool SendIf(bool isPossible, ClientMessage message)
    {
        if (isPossible) Send(message);
        return isPossible;
    }

    private void UpdateRoom()
    {
        // Someone who left stays a member until PlayerLife has passed since the LeftAt that
        // PlayerLeft sets.
        CurrentRoom?.Members.RemoveAll(static player => Time.Real - player.LeftAt > BattleProtocol.PlayerLife.TotalSeconds);
        // Looks only at the head, so waiting calls run in the order they came. With calls for
        // views 5 and 7 waiting and only 7 registered, neither runs until 5 is there.
        while (_callsWithoutView.TryPeek(out var next) && _views.GetValueOrDefault(next.Call.View).OrNone() is { } view)
        {
            // Taken off before it runs: a view that disconnects clears the queue through
            // ForgetRoom, and Dequeue would then throw on the empty queue.
            _callsWithoutView.Dequeue();
            view.Run(next.Sender, next.Call);
        }
    }

    private void ForgetRoom()
    {
        // Calls still waiting belong to this room and must not run in the next one.
        _callsWithoutView.Clear();
        (CurrentRoom, LocalPlayer.ActorNumber, LocalPlayer.Properties) = (null, -1, []);
    }

    private void HandleInLobby(ServiceMessage message)
    {
        switch (message)
        {
            case ServiceMessage.LobbyJoined joined:
                // A change of lobby is told as leaving and joining; during OnLeftLobby,
                // CurrentLobby still has the old name.
                if (CurrentLobby is not null) Tell<ILobbyListener>(static to => to.OnLeftLobby());
                CurrentLobby = joined.Name;
                Tell<ILobbyListener>(static to => to.OnJoinedLobby());
                break;
            case ServiceMessage.RoomList list:
                Tell<ILobbyListener>(to => to.OnRoomListUpdate(list.Rooms));
                break;
            case ServiceMessage.RoomRefused(var operation, var error, var text):
                Tell<IMatchmakingListener>(operation switch
                {
                    RoomOperation.Create => to => to.OnCreateRoomFailed((short)error, text),
                    RoomOperation.Join => to => to.OnJoinRoomFailed((short)error, text),
                    _ => to => to.OnJoinRandomFailed((short)error, text),
                });
                break;
            // The last player in the list is this client. An empty list doesn't match and changes
            // nothing.
            case ServiceMessage.RoomJoined { Players: [.., var own] } joined:
                (LocalPlayer.ActorNumber, LocalPlayer.Name, LocalPlayer.Properties) = (own.Actor, own.Name, own.Properties);
                CurrentRoom = new JoinedRoom(joined.Name, joined.Properties);
                // LocalPlayer itself becomes the last member, as ToPlayer would make one without
                // IsLocal. Of players 1, 2 and 3, the first two are converted and 3 is
                // LocalPlayer.
                CurrentRoom.Members.AddRange([.. joined.Players.SkipLast(1).Select(ToPlayer), LocalPlayer]);
                // Alone in the list means that the room is new; OnJoinedRoom follows in either
                // case.
                if (joined.Players.Count == 1) Tell<IMatchmakingListener>(static to => to.OnCreatedRoom());
                Tell<IMatchmakingListener>(static to => to.OnJoinedRoom());
                break;
            default:
                if (CurrentRoom is { } room) HandleInRoom(room, message);
                break;
        }
    }

    private void HandleInRoom(JoinedRoom room, ServiceMessage message)
    {
        switch (message)
        {
            case ServiceMessage.RoomLeft or ServiceMessage.RoomVoid:
                // Comes before the listeners are told, so they find InRoom false and can ask for
                // another room at once.
                ForgetRoom();
                if (message is ServiceMessage.RoomVoid) Tell<IMatchmakingListener>(static to => to.OnRoomVoid());
                Tell<IMatchmakingListener>(static to => to.OnLeftRoom());
                break;
            case ServiceMessage.RoomClosed:
                room.IsOpen = false;
                break;
            case ServiceMessage.PlayerEntered entered:
                var newcomer = ToPlayer(entered.Player);
                room.Members.Add(newcomer);
                Tell<IRoomListener>(to => to.OnPlayerEnteredRoom(newcomer));
                break;
            // A repeated notice about someone already inactive, or one about this client, matches
            // no case and is ignored.
            case ServiceMessage.PlayerLeft left when room.Find(left.Actor) is { IsInactive: false, IsLocal: false } leaver:
                // Must be read before LeftAt is set, because room.Master is asked again afterwards
                // for the successor.
                var wasMaster = room.Master == leaver;
                leaver.LeftAt = Time.Real;
                if (wasMaster) Tell<IRoomListener>(to => to.OnMasterClientSwitched(room.Master!));
                Tell<IRoomListener>(to => to.OnPlayerLeftRoom(leaver));
                break;
            case ServiceMessage.PlayerPropertiesChanged changed when room.Find(changed.Actor) is { } player:
                player.Properties.Apply(changed.Changes);
                Tell<IRoomListener>(to => to.OnPlayerPropertiesUpdate(player, changed.Changes));
                break;
            case ServiceMessage.RoomPropertiesChanged changed:
                room.Properties.Apply(changed.Changes);
                Tell<IRoomListener>(to => to.OnRoomPropertiesUpdate(changed.Changes));
                break;
            // A call from an unknown sender, or one that BattleCalls refuses, is dropped. The
            // sender's rank counts on arrival; a waiting call isn't checked again.
            case ServiceMessage.Invoked(var actor, var call) when room.Find(actor) is { } sender && BattleCalls.Allows(call, sender == room.Master):
                if (_views.GetValueOrDefault(call.View).OrNone() is { } view) view.Run(sender, call);
                else _callsWithoutView.Enqueue((sender, call));
                break;
        }
    }

    private static RoomPlayer ToPlayer(PlayerInfo info) =>
        new() { ActorNumber = info.Actor, Name = info.Name, IsPracticePartner = info.IsPracticePartner, Properties = info.Properties };
}
