using System.Net.WebSockets;

namespace Vantor.Services;

/// <summary>What both ends of a realtime socket do alike.</summary>
public static class Sockets
{
    /// <summary>The next message, in the buffer and cut off at its end; none when the other side has closed.</summary>
    public static async ValueTask<ReadOnlyMemory<byte>?> ReceiveMessage(this WebSocket socket, byte[] buffer, CancellationToken cancellation)
    {
        for (var length = 0; ;)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), cancellation);
            if (part.MessageType == WebSocketMessageType.Close) return null;
            length += part.Count;
            if (part.EndOfMessage || length == buffer.Length) return buffer.AsMemory(0, length);
        }
    }

    /// <summary>Whether an exception only says that the line is gone.</summary>
    public static bool IsBroken(Exception error) => error is WebSocketException or IOException or OperationCanceledException or ObjectDisposedException;
}
