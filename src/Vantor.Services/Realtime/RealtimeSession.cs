namespace Vantor.Services;

/// <summary>
/// The service's end of one connection: checks the login, the form and the rate of what comes in, and leads the player through
/// a lobby into a room. Its host awaits each call before the next.
/// </summary>
public sealed class RealtimeSession(ServiceCore core, IRealtimeHost host, DateTime opened)
{
    // A battle needs about six messages a second. The burst holds what piles up in a stall just short of the time-out.
    private const double MessagesPerSecond = 20, Burst = 120;
    private const int MaxDropped = 1000;

    // A room that hears nothing else is asked this often whether it is still there.
    private static readonly TimeSpan ProbeInterval = TimeSpan.FromSeconds(2);

    private string? _lobby, _room;
    private DateTime _lastHeard = opened, _lastProbe;
    private double _allowance = Burst;
    private int _dropped;

    /// <summary>None before the login.</summary>
    public BattlePlayer? Player { get; private set; }

    public bool IsInRoom => _room is not null;

    /// <summary>From now on the host sends what is queued and closes the connection.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>When the host calls <see cref="TimeOut"/>, unless a message has come.</summary>
    public DateTime Deadline => _lastHeard + BattleProtocol.Timeout;

    public async Task Receive(ReadOnlyMemory<byte> bytes, DateTime now)
    {
        if (IsClosed) return;
        _allowance = Math.Min(Burst, _allowance + Math.Max(0, (now - _lastHeard).TotalSeconds) * MessagesPerSecond);
        _lastHeard = now;
        if (_allowance < 1)
        {
            if (++_dropped > MaxDropped) await Dismiss(DisconnectCause.DisconnectByServerLogic, "Too many messages.");
            return;
        }
        _allowance--;

        if (!RealtimeWire.TryRead(bytes, out ClientMessage? message)) await Dismiss(DisconnectCause.DisconnectByServerLogic, "A message could not be read.");
        else if (Player is null) await LogIn(message, now);
        else await Handle(message, now);
    }

    public Task TimeOut() => Dismiss(DisconnectCause.ServerTimeout, "Nothing was heard for too long.");

    /// <summary>Ends a search that has found nobody yet. A battle goes on.</summary>
    public Task LeaveIfAlone() => SendToRoom(new ClientMessage.LeaveRoom(OnlyIfAlone: true));

    /// <summary>Tells the client why, and closes.</summary>
    public Task Dismiss(DisconnectCause cause, string text)
    {
        if (!IsClosed) host.Send(new ServiceMessage.Goodbye(cause, text));
        return Close();
    }

    /// <summary>The connection is gone, and with it the player: a battle under way is lost.</summary>
    public async Task Close()
    {
        IsClosed = true;
        await SendToRoom(new ClientMessage.LeaveRoom());
    }

    private async Task LogIn(ClientMessage message, DateTime now)
    {
        if (message is not ClientMessage.Login login) await Dismiss(DisconnectCause.CustomAuthenticationFailed, "Not logged in.");
        else if (login.Version != RealtimeWire.Version) await Dismiss(DisconnectCause.CustomAuthenticationFailed, "The server runs another version of the game.");
        else if ((Player = await core.CheckRealtimeToken(login.Token, now)) is null) await Dismiss(DisconnectCause.CustomAuthenticationFailed, "Your login has expired.");
        else host.Send(new ServiceMessage.Welcome(BattleProtocol.TimestampOf(now), host.PlayersOnline));
    }

    private async Task Handle(ClientMessage message, DateTime now)
    {
        switch (message)
        {
            case ClientMessage.Login:
                break;
            case ClientMessage.Ping ping:
                host.Send(new ServiceMessage.Pong(ping.SentAt, BattleProtocol.TimestampOf(now), host.PlayersOnline));
                if (now - _lastProbe >= ProbeInterval) goto default;
                break;
            case ClientMessage.JoinLobby join when Lobby.Exists(join.Name):
                _lobby = join.Name;
                host.Send(new ServiceMessage.LobbyJoined(join.Name));
                break;
            case ClientMessage.ListRooms list:
                host.Send(new ServiceMessage.RoomList(_lobby is not null && RoomFilter.TryParse(list.Filter, out var filter) ? await host.ListRooms(_lobby, filter) : []));
                break;
            case ClientMessage.JoinRandomRoom join:
                if (await MayEnter(RoomOperation.JoinRandom)) await JoinRandomRoom(_lobby!, join);
                break;
            case ClientMessage.CreateRoom create:
                if (await MayEnter(RoomOperation.Create)) await CreateRoom(_lobby!, create);
                break;
            default:
                _lastProbe = now;
                await SendToRoom(message);
                break;
        }
    }

    private async Task<bool> MayEnter(RoomOperation operation)
    {
        // The last room may have been given up since it was last asked.
        await SendToRoom(new ClientMessage.Ping(0));
        if (_lobby is not null && _room is null) return true;
        Refuse(operation, RoomError.NotAllowed, _lobby is null ? "Not in a lobby." : "Already in a room.");
        return false;
    }

    private async Task CreateRoom(string lobby, ClientMessage.CreateRoom create)
    {
        Player = await core.Refresh(Player!);
        _room = await host.CreateRoom(lobby, Player, create.Player);
        if (_room is null) Refuse(RoomOperation.Create, RoomError.Unavailable, "No room can be opened now.");
    }

    private async Task JoinRandomRoom(string lobby, ClientMessage.JoinRandomRoom join)
    {
        if (!RoomFilter.TryParse(join.Filter, out var filter))
        {
            Refuse(RoomOperation.JoinRandom, RoomError.BadFilter, "The filter could not be read.");
            return;
        }
        if (await host.ReserveRoom(lobby, filter, Player!.PlayerId, BattleProtocol.ModesOf(join.Player)) is not { } room)
        {
            Refuse(RoomOperation.JoinRandom, RoomError.NoMatch, "No match found.");
            return;
        }

        Player = await core.Refresh(Player);
        var seat = await host.JoinRoom(room, Player, join.Player);
        if (seat == SeatState.NoSuchRoom) await host.ForgetRoom(lobby, room);
        if (seat == SeatState.Seated) _room = room;
        else Refuse(RoomOperation.Join, RoomError.Unavailable, "The room is full or gone.");
    }

    private async Task SendToRoom(ClientMessage message)
    {
        if (_room is null) return;
        var seat = await host.SendToRoom(_room, Player!.PlayerId, message);
        if (seat == SeatState.NoSuchRoom) host.Send(new ServiceMessage.RoomVoid());
        if (seat != SeatState.Seated) _room = null;
    }

    private void Refuse(RoomOperation operation, RoomError error, string text) => host.Send(new ServiceMessage.RoomRefused(operation, error, text));
}
