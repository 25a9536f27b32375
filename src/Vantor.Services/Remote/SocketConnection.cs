using System.Net.WebSockets;
using System.Threading.Channels;

namespace Vantor.Services;

/// <summary>The line to a server's realtime service. It is opened, read and written on other threads than its caller's.</summary>
public sealed class SocketConnection : IRealtimeConnection
{
    // Minutes of a battle, for a window that takes no frames while it is hidden.
    private const int MaxWaiting = 4096;

    private static readonly TimeSpan _timeToClose = TimeSpan.FromSeconds(2);

    private readonly Channel<byte[]> _outbox = Channel.CreateUnbounded<byte[]>();
    private readonly Channel<byte[]> _inbox = Channel.CreateBounded<byte[]>(MaxWaiting);
    private readonly CancellationTokenSource _end = new();
    private readonly Task<DisconnectCause> _line;

    public SocketConnection(ServerClient server) => _line = Task.Run(() => Run(server));

    public DisconnectCause? Failure => _line.IsCompleted && _inbox.Reader.Count == 0 ? _line.Result : null;

    public void Send(byte[] message) => _outbox.Writer.TryWrite(message);

    public byte[]? Receive() => _inbox.Reader.TryRead(out var message) ? message : null;

    public void Dispose()
    {
        _outbox.Writer.TryComplete();
        _end.CancelAfter(_timeToClose);
    }

    private async Task<DisconnectCause> Run(ServerClient server)
    {
        var cause = DisconnectCause.ExceptionOnConnect;
        try
        {
            using var socket = await server.OpenSocket(_end.Token);
            cause = DisconnectCause.Exception;
            _ = Write(socket);
            var buffer = new byte[RealtimeWire.MaxServiceMessageSize + 1];
            while (await socket.ReceiveMessage(buffer, _end.Token) is { } message && _inbox.Writer.TryWrite(message.ToArray()))
            {
            }
        }
        catch (Exception error) when (Sockets.IsBroken(error))
        {
            // The cause says how far it got.
        }
        _outbox.Writer.TryComplete();
        return cause;
    }

    private async Task Write(WebSocket socket)
    {
        try
        {
            await foreach (var message in _outbox.Reader.ReadAllAsync(_end.Token))
                await socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, _end.Token);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _end.Token);
        }
        catch (Exception error) when (Sockets.IsBroken(error))
        {
            // The reader finds out too, after what the server has said last.
        }
    }
}
