using System.Net.WebSockets;
using System.Numerics;
using System.Threading.Channels;
using static Vantor.Services.ClientMessage;
using static Vantor.Services.ServiceMessage;

namespace Vantor.Server.Tests;

/// <summary>A player at the realtime service, who keeps up the heartbeat and can go through a battle as the game does.</summary>
internal sealed class Fighter : IDisposable
{
    public const string Anybody = "C0 >= 0";

    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(40);

    private static readonly Vector2 _mode = Vector2.Zero;

    private readonly WebSocket _socket;
    private readonly Channel<ServiceMessage> _inbox = Channel.CreateUnbounded<ServiceMessage>();
    private readonly SemaphoreSlim _sending = new(1);

    private Fighter(RemotePlayer player, WebSocket socket) => (Player, _socket) = (player, socket);

    public static Properties Offer => new() { [BattleProtocol.AvailableModes] = new[] { _mode } };

    public RemotePlayer Player { get; }
    public bool IsMaster { get; private set; }
    public bool IsConnected => _socket.State == WebSocketState.Open;

    /// <summary>As the last heartbeat has it.</summary>
    public int PlayersOnline { get; private set; }

    /// <summary>Sees each message as it comes; one for which it answers true is not kept.</summary>
    public Func<ServiceMessage, bool>? Intercept { get; set; }

    public static async Task<Fighter> Connect(ServerAddress address) => await Connect(await RemotePlayer.SignIn(address));

    /// <summary>Up to the lobby.</summary>
    public static async Task<Fighter> Connect(RemotePlayer player)
    {
        var fighter = await Open(player, await player.Ask(BackendCalls.RealtimeToken()));
        await fighter.Send(new JoinLobby(BattleProtocol.MainLobby));
        await fighter.Expect<LobbyJoined>();
        _ = fighter.KeepAlive();
        return fighter;
    }

    /// <summary>Only sends the login, and has no heartbeat.</summary>
    public static async Task<Fighter> Open(RemotePlayer player, string token)
    {
        using var patience = new CancellationTokenSource(Patience);
        var fighter = new Fighter(player, await player.Server.OpenSocket(patience.Token));
        _ = fighter.Read();
        await fighter.Send(new Login(token));
        return fighter;
    }

    /// <summary>Takes the two into a level. Nobody else may be waiting.</summary>
    public static async Task Begin(Fighter master, Fighter guest)
    {
        await master.OpenRoom();
        await guest.FindRoom();
        await Task.WhenAll(master.Prepare(), guest.Prepare());
    }

    public Task Send(ClientMessage message) => Send(RealtimeWire.Write(message));

    public async Task Send(byte[] message)
    {
        await _sending.WaitAsync();
        try
        {
            await _socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);
        }
        finally
        {
            _sending.Release();
        }
    }

    /// <summary>Passes over messages up to the first that fits. A goodbye or a void room that is not the one awaited fails.</summary>
    public async Task<T> Expect<T>(Func<T, bool>? fits = null) where T : ServiceMessage
    {
        using var patience = new CancellationTokenSource(Patience);
        await foreach (var message in _inbox.Reader.ReadAllAsync(patience.Token))
        {
            if (message is T wanted && fits?.Invoke(wanted) != false) return wanted;
            if (message is Goodbye or RoomVoid) throw new IOException($"Waited for {typeof(T).Name} and got {message}.");
        }
        throw new IOException($"The socket was closed before {typeof(T).Name}.");
    }

    public async Task OpenRoom()
    {
        IsMaster = true;
        await Send(new CreateRoom(Offer));
        if (await Expect<ServiceMessage>(static message => message is RoomJoined or RoomRefused) is RoomRefused refusal) throw new IOException(refusal.Text);
    }

    /// <summary>Searches until there is a room.</summary>
    public async Task FindRoom()
    {
        IsMaster = false;
        for (var end = DateTime.UtcNow + Patience; DateTime.UtcNow < end; await Task.Delay(100))
        {
            await Send(new JoinRandomRoom(Anybody, Offer));
            if (await Expect<ServiceMessage>(static message => message is RoomJoined or RoomRefused) is RoomJoined) return;
        }
        throw new TimeoutException("No room was found.");
    }

    /// <summary>From the room into the level.</summary>
    public async Task Prepare()
    {
        if (IsMaster)
        {
            await Expect<PlayerEntered>();
            await Send(new CloseRoom());
            await Call(BattleCalls.OnMatchMakingFinished);
            await Call(BattleCalls.SelectMode, _mode, 0);
        }
        await Hear(BattleCalls.SelectMode);
        await Agree(BattleCalls.ReadyForGameStartRPC, BattleCalls.StartSceneLoad, "level");
        if (!IsMaster) await Hear(BattleCalls.StartSceneLoad);
        await Agree(BattleCalls.OnPlayerFinishedLoadingLevel, BattleCalls.ActivateLevelRPC);
        await Hear(BattleCalls.ActivateLevelRPC);
    }

    public Task Score(int score) => Send(new SetPlayerProperties(new() { [BattleProtocol.Score] = score }));

    /// <summary>Ends when the server has said that the battle is over.</summary>
    public async Task Finish(int score)
    {
        await Score(score);
        await Agree(BattleCalls.OnPlayerGameEnded, BattleCalls.GoToEndScreen);
        await Hear(BattleCalls.GoToEndScreen);
    }

    public async Task Leave()
    {
        await Send(new LeaveRoom());
        await Expect<RoomLeft>();
    }

    /// <summary>A whole battle against whoever comes.</summary>
    public async Task Fight(bool opensRoom, int score)
    {
        await (opensRoom ? OpenRoom() : FindRoom());
        await Prepare();
        await Finish(score);
    }

    public void Dispose()
    {
        _socket.Dispose();
        Player.Dispose();
    }

    private Task Call(string name, params object[] arguments) => Send(BattleCalls.Make(name, arguments));

    private Task<Invoked> Hear(string name) => Expect<Invoked>(invoked => invoked.Call.Name == name);

    /// <summary>Reports to the master, who gives the order when both have.</summary>
    private async Task Agree(string report, string order, params object[] arguments)
    {
        await Call(report);
        if (!IsMaster) return;
        await Hear(report);
        await Hear(report);
        await Call(order, arguments);
    }

    private async Task Read()
    {
        try
        {
            var buffer = new byte[RealtimeWire.MaxServiceMessageSize];
            while (await _socket.ReceiveMessage(buffer, CancellationToken.None) is { } bytes && RealtimeWire.TryRead(bytes, out ServiceMessage? message))
            {
                if (Intercept?.Invoke(message) == true) continue;
                if (message is Pong pong) PlayersOnline = pong.PlayersOnline;
                else _inbox.Writer.TryWrite(message);
            }
        }
        catch (Exception error) when (Sockets.IsBroken(error))
        {
            // Whoever expects something is told below.
        }
        _inbox.Writer.Complete();
    }

    private async Task KeepAlive()
    {
        try
        {
            // Not all of a crowd at once.
            await Task.Delay(Random.Shared.NextDouble() * BattleProtocol.Heartbeat);
            for (; IsConnected; await Task.Delay(BattleProtocol.Heartbeat)) await Send(new Ping(0));
        }
        catch (Exception error) when (Sockets.IsBroken(error))
        {
            // The reader finds out too.
        }
    }
}
