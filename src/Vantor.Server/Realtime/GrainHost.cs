using System.Numerics;

namespace Vantor.Server;

/// <summary>How one socket's session reaches the lobbies and rooms, on whichever node they live.</summary>
/// <param name="grains">The cluster.</param>
/// <param name="players">This node's.</param>
/// <param name="send">Queues a message for the socket, from any thread and without waiting.</param>
internal sealed class GrainHost(IGrainFactory grains, Players players, Action<byte[]> send) : IRealtimeHost
{
    private Seat? _seat;

    public int PlayersOnline => players.Online;

    public void Send(ServiceMessage message) => send(RealtimeWire.Write(message));

    public async Task<IReadOnlyList<RoomInfo>> ListRooms(string lobby, RoomFilter filter) =>
        RealtimeWire.TryRead(await Ask(LobbyOf(lobby).List(filter.Text), []), out ServiceMessage? answer) && answer is ServiceMessage.RoomList list ? list.Rooms : [];

    public Task<string?> ReserveRoom(string lobby, RoomFilter filter, string playerId, Vector2[] modes) =>
        players.IsDraining ? Task.FromResult<string?>(null) : Ask(LobbyOf(lobby).Reserve(filter.Text, playerId, LobbyGrain.Pack(modes)), null);

    public async Task ForgetRoom(string lobby, string room) => await LobbyOf(lobby).Remove(room).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

    public async Task<string?> CreateRoom(string lobby, BattlePlayer player, Properties properties)
    {
        if (players.IsDraining) return null;
        var room = Guid.NewGuid().ToString("N");
        var entrant = TakeSeat(room, player, properties);
        return await Follow(_seat!.Room.Create(lobby, entrant)) == SeatState.Seated ? room : null;
    }

    public Task<SeatState> JoinRoom(string room, BattlePlayer player, Properties properties)
    {
        var entrant = TakeSeat(room, player, properties);
        return Follow(_seat!.Room.Join(entrant));
    }

    public Task<SeatState> SendToRoom(string room, string playerId, ClientMessage message) =>
        Follow(players.IsClosing || _seat is null ? Task.FromResult(SeatState.NoSuchRoom) : _seat.Room.Receive(playerId, RealtimeWire.Write(message)));

    /// <summary>Stops listening to the room. If that still counts on the player, it finds out, and the battle is void.</summary>
    public void GiveUpSeat()
    {
        if (_seat is null) return;
        _seat.IsGivenUp = true;
        grains.DeleteObjectReference<ISeatObserver>(_seat.Reference);
        _seat = null;
    }

    private static async Task<T> Ask<T>(Task<T> call, T whenUnreachable)
    {
        try
        {
            return await call;
        }
        catch (Exception error) when (Timeouts.IsUnreachable(error))
        {
            return whenUnreachable;
        }
    }

    private static async Task<SeatState> WhileRoomLives(Task<SeatState> call, IRoomGrain? room)
    {
        while (room is not null)
        {
            await ((Task)call).WaitAsync(Timeouts.RoomSilence).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (call.IsCompleted || !await room.Exists()) break;
        }
        // A room that has just closed has its answer on the way.
        return await call.WaitAsync(Timeouts.RoomSilence);
    }

    private ILobbyGrain LobbyOf(string name) => grains.GetGrain<ILobbyGrain>(name);

    private Entrant TakeSeat(string room, BattlePlayer player, Properties properties)
    {
        _seat = new Seat(grains.GetGrain<IRoomGrain>(room), send);
        _seat.Reference = grains.CreateObjectReference<ISeatObserver>(_seat);
        return new Entrant(player.Account, player.PlayerId, player.Name, player.Rating, RealtimeWire.Write(new ClientMessage.CreateRoom(properties)), _seat.Reference);
    }

    private async Task<SeatState> Follow(Task<SeatState> call)
    {
        var state = await Ask(WhileRoomLives(call, _seat?.Room), SeatState.NoSuchRoom);
        // The player has heard it from the room; a second time would seem to be about their next search.
        if (_seat is { IsVoid: true }) state = SeatState.NotSeated;
        if (state != SeatState.Seated) GiveUpSeat();
        return state;
    }

    /// <summary>One for each stay in a room, so that a room that was given up can't speak into the next. Orleans holds it only weakly.</summary>
    private sealed class Seat(IRoomGrain room, Action<byte[]> send) : ISeatObserver
    {
        private static readonly byte[] _void = RealtimeWire.Write(new ServiceMessage.RoomVoid());

        public volatile bool IsGivenUp, IsVoid;

        public IRoomGrain Room => room;
        public ISeatObserver Reference { get; set; } = null!;

        public Task<bool> Deliver(byte[][] messages)
        {
            if (IsGivenUp) return Task.FromResult(false);
            if (messages is [.., var last] && last.AsSpan().SequenceEqual(_void)) IsVoid = true;
            foreach (var message in messages) send(message);
            return Task.FromResult(true);
        }
    }
}
