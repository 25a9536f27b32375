using System.Numerics;

namespace Vantor.Services;

/// <summary>
/// The whole realtime service as plain objects, for a host with one queue: each call is awaited before the next.
/// It times nobody out, since its clients share its process.
/// </summary>
/// <param name="core">Knows the players and settles their battles.</param>
/// <param name="newRoomName">32 hexadecimal digits, never the same twice.</param>
public sealed class RealtimeHub(ServiceCore core, Func<string> newRoomName)
{
    private readonly Dictionary<string, Lobby> _lobbies = new() { [BattleProtocol.MainLobby] = new(), [BattleProtocol.DevLobby] = new() };
    private readonly Dictionary<string, HostedRoom> _rooms = [];
    private readonly List<RealtimeSession> _sessions = [];
    private DateTime _now;

    /// <summary>Makes the opponent for a player who has waited alone. Without it they wait for a person.</summary>
    public Func<BattlePlayer, PracticePartner>? NewPartner { get; init; }

    /// <summary>When <see cref="Wake"/> is due; it may change with every call.</summary>
    public DateTime? WakeAt => _rooms.Values.SelectMany(static room => new[] { room.Room.WakeAt, room.PartnerDue, room.Partner?.WakeAt }).Min();

    /// <summary>Opens a connection, whose client gets its messages through <paramref name="deliver"/>.</summary>
    public RealtimeSession Connect(Action<byte[]> deliver, DateTime now)
    {
        _sessions.RemoveAll(static session => session.IsClosed);
        _sessions.Add(new RealtimeSession(core, new Line(this, deliver), now));
        return _sessions[^1];
    }

    public Task Receive(RealtimeSession session, ReadOnlyMemory<byte> message, DateTime now) => session.Receive(message, _now = now);

    public Task Disconnect(RealtimeSession session, DateTime now)
    {
        _now = now;
        return session.Close();
    }

    public async Task Wake(DateTime now)
    {
        _now = now;
        foreach (var room in _rooms.Values.ToList())
        {
            if (now >= room.PartnerDue)
            {
                var partner = room.Partner = NewPartner!(room.Creator);
                await Join(room, partner.Player, partner.Offer(room.Modes), message => partner.Receive(message, _now));
            }
            while (room.Partner?.Wake(now) is { } message) await CarryOut(room, room.Room.Receive(room.Partner.Player.PlayerId, message, now));
            await CarryOut(room, room.Room.Wake(now));
        }
    }

    private async Task<SeatState> Join(HostedRoom room, BattlePlayer player, Properties properties, Action<ServiceMessage> listener)
    {
        room.PartnerDue = null;
        if (room.Room.Join(player, properties, _now) is not { } step) return SeatState.NotSeated;
        room.Listeners[player.PlayerId] = listener;
        await CarryOut(room, step);
        return SeatState.Seated;
    }

    private async Task CarryOut(HostedRoom room, RoomStep step)
    {
        if (step.Outcome is { } outcome) await core.SettleBattle(outcome, _now);
        if (step.Listing is { } listing) room.Lobby.Update(listing, _now);
        foreach (var (playerId, message) in step.Deliveries) room.Listeners[playerId](message);
        if (room.Room.IsEmpty) _rooms.Remove(room.Room.Name);
    }

    private async Task<string?> CreateRoom(string lobby, BattlePlayer player, Properties properties, Action<ServiceMessage> listener)
    {
        var room = new HostedRoom(new Room(newRoomName()), _lobbies[lobby], player, BattleProtocol.ModesOf(properties));
        _rooms.Add(room.Room.Name, room);
        await Join(room, player, properties, listener);
        if (NewPartner is not null) room.PartnerDue = _now + PracticePartner.Delay;
        return room.Room.Name;
    }

    private sealed record HostedRoom(Room Room, Lobby Lobby, BattlePlayer Creator, Vector2[] Modes)
    {
        public Dictionary<string, Action<ServiceMessage>> Listeners { get; } = [];
        public DateTime? PartnerDue { get; set; }
        public PracticePartner? Partner { get; set; }
    }

    private sealed class Line(RealtimeHub hub, Action<byte[]> deliver) : IRealtimeHost
    {
        public int PlayersOnline => hub._sessions.Count(static session => !session.IsClosed);

        public void Send(ServiceMessage message) => deliver(RealtimeWire.Write(message));

        public Task<IReadOnlyList<RoomInfo>> ListRooms(string lobby, RoomFilter filter) => Task.FromResult(hub._lobbies[lobby].List(filter));

        public Task<string?> ReserveRoom(string lobby, RoomFilter filter, string playerId, Vector2[] modes) =>
            Task.FromResult(hub._lobbies[lobby].Reserve(filter, playerId, modes, hub._now));

        public Task ForgetRoom(string lobby, string room)
        {
            hub._lobbies[lobby].Remove(room);
            return Task.CompletedTask;
        }

        public Task<string?> CreateRoom(string lobby, BattlePlayer player, Properties properties) => hub.CreateRoom(lobby, player, properties, Send);

        public async Task<SeatState> JoinRoom(string room, BattlePlayer player, Properties properties) =>
            hub._rooms.TryGetValue(room, out var hosted) ? await hub.Join(hosted, player, properties, Send) : SeatState.NoSuchRoom;

        public async Task<SeatState> SendToRoom(string room, string playerId, ClientMessage message)
        {
            if (!hub._rooms.TryGetValue(room, out var hosted)) return SeatState.NoSuchRoom;
            await hub.CarryOut(hosted, hosted.Room.Receive(playerId, message, hub._now));
            return hosted.Room.Has(playerId) ? SeatState.Seated : SeatState.NotSeated;
        }
    }
}
