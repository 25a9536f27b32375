using System.Data.Common;
using System.Net.WebSockets;
using System.Threading.Channels;
using Microsoft.Extensions.Logging;

namespace Vantor.Server;

/// <summary>One player's WebSocket and the session behind it. Nothing ever waits for the player: who doesn't read is dropped.</summary>
internal sealed class PlayerSocket
{
    private const int MaxQueued = 512;
    private const long MaxMillisecondsToSend = 5000, MillisecondsToHangUp = 2000, Never = long.MaxValue;

    // After a long wait for another node, what has come meanwhile is read before anybody is called silent.
    private const long MillisecondsToCatchUp = 1000;

    private readonly Channel<byte[]> _outbox = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MaxQueued) { SingleReader = true });
    private readonly SemaphoreSlim _turn = new(1);
    private readonly WebSocket _socket;
    private readonly Action _abort;
    private readonly Players _players;
    private readonly ILogger _log;
    private readonly GrainHost _host;
    private readonly RealtimeSession _session;
    private string? _admitted;
    private long _listeningSince, _dropAt = Never;
    private volatile bool _mustDrop;

    /// <param name="abort">Cuts the connection beneath the socket.</param>
    public PlayerSocket(WebSocket socket, Action abort, Players players, ServiceCore core, IGrainFactory grains, ILogger log)
    {
        (_socket, _abort, _players, _log) = (socket, abort, players, log);
        _host = new GrainHost(grains, players, Queue);
        _session = new RealtimeSession(core, _host, DateTime.UtcNow);
    }

    public bool IsInRoom => _session.IsInRoom;

    /// <summary>Ends when the connection has, and the player's room knows.</summary>
    public async Task Run()
    {
        var writing = Write();
        try
        {
            // One byte more than a message may have, so that the session sees one that is too long.
            var buffer = new byte[RealtimeWire.MaxClientMessageSize + 1];
            while (await _socket.ReceiveMessage(buffer, CancellationToken.None) is { } message) await InTurn(() => Receive(message));
        }
        catch (Exception error) when (Sockets.IsBroken(error))
        {
            // A player gone, like any other.
        }
        finally
        {
            await InTurn(_session.Close);
            _host.GiveUpSeat();
            if (_admitted is not null) _players.Release(_admitted);
            await writing;
        }
    }

    /// <summary>Called a few times a second, for all that happens without a message.</summary>
    public void Review(DateTime now)
    {
        if (_mustDrop || Environment.TickCount64 >= Volatile.Read(ref _dropAt))
        {
            _abort();
            return;
        }
        if (_session.IsClosed || _turn.CurrentCount == 0) return;
        if (now >= _session.Deadline && Environment.TickCount64 - _listeningSince > MillisecondsToCatchUp) _ = InTurn(_session.TimeOut);
        else if (_players.IsDraining) _ = InTurn(DismissUnlessFighting);
    }

    private void Queue(byte[] message)
    {
        if (_mustDrop || _outbox.Writer.TryWrite(message)) return;
        if (!_session.IsClosed) _mustDrop = true;
    }

    private async Task Receive(ReadOnlyMemory<byte> message)
    {
        await _session.Receive(message, DateTime.UtcNow);
        _listeningSince = Environment.TickCount64;
        if (_admitted is not null || _session is not { IsClosed: false, Player: { } player }) return;
        if (_players.TryAdmit(player.PlayerId)) _admitted = player.PlayerId;
        else await _session.Dismiss(DisconnectCause.DisconnectByServerLogic, "This account is connected too often.");
    }

    private async Task DismissUnlessFighting()
    {
        await _session.LeaveIfAlone();
        if (!_session.IsInRoom) await _session.Dismiss(DisconnectCause.DisconnectByServerLogic, "The server is stopping.");
    }

    /// <summary>The session takes one call at a time.</summary>
    private async Task InTurn(Func<Task> call)
    {
        await _turn.WaitAsync();
        try
        {
            await call();
        }
        catch (Exception error)
        {
            if (error is DbException) _log.LogError("The database has failed: {Reason}", error.Message);
            else _log.LogError(error, "A session has failed.");
            // Without a word to the room: nobody loses for a fault of the server's.
            _host.GiveUpSeat();
            _mustDrop = true;
            _outbox.Writer.TryComplete();
        }
        finally
        {
            if (_session.IsClosed) _outbox.Writer.TryComplete();
            _turn.Release();
        }
    }

    private async Task Write()
    {
        try
        {
            await foreach (var message in _outbox.Reader.ReadAllAsync())
            {
                DropIn(MaxMillisecondsToSend);
                await _socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);
                Volatile.Write(ref _dropAt, Never);
            }
            DropIn(MillisecondsToHangUp);
            await _socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
        }
        catch (Exception error) when (Sockets.IsBroken(error))
        {
            DropIn(0);
        }

        void DropIn(long milliseconds) => Volatile.Write(ref _dropAt, Environment.TickCount64 + milliseconds);
    }
}
