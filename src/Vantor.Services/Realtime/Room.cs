using System.Numerics;

namespace Vantor.Services;

/// <summary>
/// The room of one battle. It relays what its players may say, in one order for both, drops the rest without a word,
/// and has its <see cref="Referee"/> decide. It takes one step at a time and reads no clock.
/// </summary>
/// <param name="name">Also the battle's id, so never used twice.</param>
public sealed class Room(string name)
{
    // Far beyond any mode's, and small enough for the lead of one over the other to be a number too.
    private const int MaxScore = 1_000_000_000;

    private readonly List<Seat> _seats = [];
    private readonly Properties _properties = [];
    private Referee? _referee;
    private bool _isClosed, _isSettled;
    private RoomListing? _listing;
    private RoomStep _step = new();

    public string Name => name;

    /// <summary>True before the first player has come and after the last has gone. Then the host forgets it.</summary>
    public bool IsEmpty => Master is null;

    /// <summary>When <see cref="Wake"/> is due; it may change with every step.</summary>
    public DateTime? WakeAt => IsEmpty ? null : _referee?.Deadline;

    private Seat? Master => _seats.Find(static seat => !seat.IsGone);

    public bool Has(string playerId) => SeatOf(playerId) is not null;

    /// <summary>Seats a player, the first as the room's creator. None when there is no seat for them, or no mode that both have.</summary>
    public RoomStep? Join(BattlePlayer player, Properties properties, DateTime now)
    {
        if (_isClosed || _seats.Count == BattleProtocol.MaxPlayers || Has(player.PlayerId)) return null;

        var seat = new Seat(_seats.Count + 1, player, new() { [BattleProtocol.AvailableModes] = BattleProtocol.ModesOf(properties), [BattleProtocol.Rating] = player.Rating });
        if (_seats is [var creator] && BattleProtocol.CommonModes([creator.Properties, seat.Properties]) is []) return null;
        Tell(new ServiceMessage.PlayerEntered(seat.Describe()));
        _seats.Add(seat);
        if (_seats is [var first, var second]) _referee = new Referee(name, first, second, now);
        else _properties[BattleProtocol.RoomRating] = player.Rating;
        Tell(seat, new ServiceMessage.RoomJoined(name, new Properties(_properties), _seats.ConvertAll(static seat => seat.Describe())));
        return EndStep();
    }

    public RoomStep Receive(string playerId, ClientMessage message, DateTime now)
    {
        if (SeatOf(playerId) is not { } seat) return EndStep();
        switch (message)
        {
            case ClientMessage.LeaveRoom leave when !leave.OnlyIfAlone || _referee is null:
                Remove(seat);
                break;
            case ClientMessage.CloseRoom when seat == Master && !_isClosed:
                _isClosed = true;
                Tell(new ServiceMessage.RoomClosed());
                break;
            case ClientMessage.SetPlayerProperties set:
                SetPlayerProperties(seat, set.Changes, now);
                break;
            case ClientMessage.SetRoomProperties set when seat == Master:
                SetRoomProperties(set.Changes);
                break;
            case ClientMessage.Invoke invoke:
                Relay(seat, invoke, now);
                break;
        }
        return EndStep();
    }

    /// <summary>Sees to it that a player who stalls neither holds the other for ever nor gets out of the battle: they count as gone.</summary>
    public RoomStep Wake(DateTime now)
    {
        if (!(now >= WakeAt)) return EndStep();
        if (_referee!.IsPlaying) Relay(Master!, BattleCalls.Make(BattleCalls.GoToEndScreen), now);
        else if (_referee.Awaited is { } staller) Remove(staller);
        else return Abandon();
        return EndStep();
    }

    /// <summary>Empties the room without a decision: for when the host, not a player, is at fault.</summary>
    public RoomStep Abandon()
    {
        Tell(new ServiceMessage.RoomVoid());
        foreach (var seat in _seats) seat.IsGone = true;
        _isClosed = true;
        return EndStep();
    }

    private Seat? SeatOf(string playerId) => _seats.Find(seat => !seat.IsGone && seat.Player.PlayerId == playerId);

    private void Remove(Seat seat)
    {
        Tell(seat, new ServiceMessage.RoomLeft());
        seat.IsGone = _isClosed = true;
        _referee?.Leave(seat);
        Tell(new ServiceMessage.PlayerLeft(seat.Actor));
    }

    private void SetPlayerProperties(Seat seat, Properties wishes, DateTime now)
    {
        var changes = new Properties();
        foreach (var (key, value) in wishes)
        {
            var isAllowed = (key, value) switch
            {
                (BattleProtocol.BestScore, int) => true,
                (BattleProtocol.Score, >= -MaxScore and <= MaxScore) => _referee?.TakesScore(seat, now) ?? false,
                (BattleProtocol.Surrendered, false) => !seat.Properties.ContainsKey(key),
                (BattleProtocol.Surrendered, true) => _referee?.Surrender(seat, now) ?? false,
                _ => false,
            };
            if (isAllowed) changes[key] = value;
        }
        if (changes.Count == 0) return;
        seat.Properties.Apply(changes);
        Tell(new ServiceMessage.PlayerPropertiesChanged(seat.Actor, changes));
    }

    // The master says when each is written, the room what it is.
    private void SetRoomProperties(Properties wishes)
    {
        var changes = new Properties();
        if (IsNew(BattleProtocol.BattleId)) changes[BattleProtocol.BattleId] = name;
        if (IsNew(BattleProtocol.TimerEnd) && _referee?.TimerEnd is { } end) changes[BattleProtocol.TimerEnd] = BattleProtocol.TimestampOf(end);
        if (changes.Count == 0) return;
        _properties.Apply(changes);
        Tell(new ServiceMessage.RoomPropertiesChanged(changes));

        bool IsNew(string key) => wishes.ContainsKey(key) && !_properties.ContainsKey(key);
    }

    private void Relay(Seat sender, ClientMessage.Invoke invoke, DateTime now)
    {
        if (!BattleCalls.Allows(invoke, sender == Master) || _referee is null || !_referee.Admit(sender, invoke, now)) return;
        if (invoke.Call.Name == BattleCalls.EndGameRPC) SetPlayerProperties(sender, new() { [BattleProtocol.Surrendered] = true }, now);

        var message = new ServiceMessage.Invoked(sender.Actor, invoke.Call);
        foreach (var seat in _seats)
        {
            var isTarget = invoke.Target switch
            {
                CallTarget.All => seat != sender,
                CallTarget.MasterClient => seat == Master,
                CallTarget.Player => seat.Actor == invoke.Actor,
                _ => true,
            };
            if (isTarget) Tell(seat, message);
        }
    }

    private void Tell(ServiceMessage message)
    {
        foreach (var seat in _seats) Tell(seat, message);
    }

    private void Tell(Seat seat, ServiceMessage message)
    {
        if (!seat.IsGone) _step.Deliveries.Add(new Delivery(seat.Player.PlayerId, message));
    }

    private RoomStep EndStep()
    {
        var step = _step;
        _step = new RoomStep();
        if (!_isSettled && _referee?.Outcome is { } outcome) (step.Outcome, _isSettled) = (outcome, true);
        if (_seats is not [var creator, ..]) return step;

        var listing = new RoomListing(new RoomInfo(name, creator.Player.Rating, !_isClosed, _seats.Count(static seat => !seat.IsGone)), creator.Player.PlayerId, creator.Modes);
        if (listing != _listing) step.Listing = _listing = listing;
        return step;
    }
}
