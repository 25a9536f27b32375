/*
 * Runs one battle room: players' calls and a one-second timer go to the Room, which answers with
 * steps, and CarryOut performs each by settling its outcome, publishing its listing and delivering
 * its messages, in that order. Create has to come first, as it makes the room and starts the
 * timer; without a room, the other calls find nothing to act on. A player who can't be reached or
 * a result that can't be stored makes the room abandon the battle, and once it is empty, Close
 * lets the grain go.
 */
using System.Data.Common;
using Microsoft.Extensions.Logging;
using Orleans.Placement;

namespace Vantor.Server;

/// <summary>
/// Carries out the steps of one <see cref="Room"/>, each to its end before the next: only awaited calls keep their order between
/// nodes. Nothing of it is stored, so one that wakes anew is no room.
/// </summary>
[PreferLocalPlacement]
internal sealed class RoomGrain(ServiceCore core, ServerMetrics metrics, ILogger<RoomGrain> log) : Grain, IRoomGrain
{
    private static readonly TimeSpan _tick = TimeSpan.FromSeconds(1);

    // A lobby that has died with its node must not hold up a battle.
    private static readonly TimeSpan _patienceWithLobby = TimeSpan.FromSeconds(0.25);

    /// <summary>
    /// By player id. An entry stays when its player leaves the room and goes only when a delivery
    /// fails, so Tick also asks the room who is still in it.
    /// </summary>
    private readonly Dictionary<string, ISeatObserver> _observers = [];
    /// <summary>
    /// Players called since the last tick, who need no empty delivery to prove that their node is
    /// there.
    /// </summary>
    private readonly HashSet<string> _reachedSinceTick = [];
    private Room? _room;
    private ILobbyGrain _lobby = null!;
    /// <summary>
    /// Tail of the chain of lobby updates: each waits for the one before, so an older listing can't
    /// overwrite a newer one.
    /// </summary>
    private Task _lastListing = Task.CompletedTask;

    public Task<SeatState> Create(string lobby, Entrant creator)
    {
        (_room, _lobby) = (new Room(this.GetPrimaryKeyString()), GrainFactory.GetGrain<ILobbyGrain>(lobby));
        metrics.AddRooms(+1);
        this.RegisterGrainTimer(Tick, _tick, _tick);
        return Join(creator);
    }

    public async Task<SeatState> Join(Entrant entrant)
    {
        if (_room is null) return NoSuchRoom();
        var properties = RealtimeWire.TryRead(entrant.Request, out ClientMessage? request) && request is ClientMessage.CreateRoom create ? create.Player : [];
        if (_room.Join(new BattlePlayer(entrant.Account, entrant.PlayerId, entrant.Name, entrant.Rating), properties, DateTime.UtcNow) is not { } step)
            return SeatState.NotSeated;
        // Stored before the step is carried out, because Deliver answers false for a player
        // without an observer, and that would abandon the room.
        _observers[entrant.PlayerId] = entrant.Observer;
        await CarryOut(step);
        return SeatState.Seated;
    }

    public async Task<SeatState> Receive(string playerId, byte[] message)
    {
        // Held in a local, since CarryOut may close the room and clear the field before Has is
        // asked.
        if (_room is not { } room) return NoSuchRoom();
        if (RealtimeWire.TryRead(message, out ClientMessage? read)) await CarryOut(room.Receive(playerId, read, DateTime.UtcNow));
        return room.Has(playerId) ? SeatState.Seated : SeatState.NotSeated;
    }

    public Task<bool> Exists() => Task.FromResult(_room is not null);

    public override async Task OnDeactivateAsync(DeactivationReason reason, CancellationToken cancellationToken)
    {
        if (_room is not null) await CarryOut(Abandon("its node is stopping"));
    }

    private SeatState NoSuchRoom()
    {
        DeactivateOnIdle();
        return SeatState.NoSuchRoom;
    }

    private async Task Tick()
    {
        if (_room is not { } room) return;
        var silent = _observers.Keys.Where(playerId => room.Has(playerId) && !_reachedSinceTick.Contains(playerId)).ToList();
        var answers = await Task.WhenAll(silent.Select(playerId => Deliver(playerId, [])));
        _reachedSinceTick.Clear();
        await CarryOut(answers.Contains(false) ? Abandon("a player's node is gone") : room.Wake(DateTime.UtcNow));
    }

    private async Task CarryOut(RoomStep step)
    {
        if (step.Outcome is { } outcome && !await Settle(outcome))
        {
            // Whoever has left with this step is no longer the room's to tell.
            await Task.WhenAll(_observers.Keys.Where(playerId => !_room!.Has(playerId))
                .Select(playerId => Deliver(playerId, [RealtimeWire.Write(new ServiceMessage.RoomVoid())])));
            // The listing and deliveries of the failed step are dropped with it.
            step = Abandon("its result could not be stored");
        }
        // Waits 0.25 seconds at most, while the update itself goes on. The timeout is suppressed,
        // and the captured context keeps what follows on the grain's own scheduler.
        if (step.Listing is { } listing)
            await (_lastListing = Publish(listing, _lastListing)).WaitAsync(_patienceWithLobby).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);

        // One call for each player, with their messages in the step's order; different players are
        // called in parallel.
        var answers = await Task.WhenAll(step.Deliveries
            .GroupBy(static delivery => delivery.PlayerId, static delivery => RealtimeWire.Write(delivery.Message))
            .Select(messages => Deliver(messages.Key, [.. messages])));
        // Emptiness is checked first, so a failed delivery doesn't abandon a room that everybody
        // has left.
        if (_room!.IsEmpty) Close();
        else if (answers.Contains(false)) await CarryOut(Abandon("a player's node is gone"));
    }

    private RoomStep Abandon(string reason)
    {
        log.LogWarning("Room {Room} is given up: {Reason}.", _room!.Name, reason);
        return _room.Abandon();
    }

    private void Close()
    {
        _room = null;
        metrics.AddRooms(-1);
        DeactivateOnIdle();
    }

    private async Task<bool> Settle(BattleOutcome outcome)
    {
        try
        {
            // SQLite blocks its thread, and the room has to go on giving signs of life.
            if (await Task.Run(() => core.SettleBattle(outcome, DateTime.UtcNow))) metrics.CountBattle();
            return true;
        }
        catch (DbException error)
        {
            log.LogError("The database has failed: {Reason}", error.Message);
            return false;
        }
    }

    private async Task Publish(RoomListing listing, Task before)
    {
        await before;
        try
        {
            await _lobby.Update(listing.Room.Name, listing.Room.Rating, listing.Room.IsOpen, listing.Room.PlayerCount, listing.Creator, LobbyGrain.Pack(listing.Modes));
        }
        catch (Exception error) when (Timeouts.IsUnreachable(error))
        {
            // Who is not found searches again; who finds a room that is gone strikes it off.
        }
    }

    /// <summary>
    /// False when the player has no observer, their node has given up the seat, or it can't be
    /// reached.
    /// </summary>
    private async Task<bool> Deliver(string playerId, byte[][] messages)
    {
        if (!_observers.TryGetValue(playerId, out var observer)) return false;
        try
        {
            _reachedSinceTick.Add(playerId);
            if (await observer.Deliver(messages)) return true;
        }
        catch (Exception error) when (Timeouts.IsUnreachable(error))
        {
            // Not waited for a second time.
        }
        _observers.Remove(playerId);
        return false;
    }
}
