namespace Vantor.Services;

/// <summary>
/// A client's line to the realtime service: whole messages in <see cref="RealtimeWire"/>'s form, in order, both ways.
/// The client calls it from one thread, and no call waits. Disposing of it closes the line, after what has been sent.
/// </summary>
public interface IRealtimeConnection : IDisposable
{
    /// <summary>Why the line is down; none while it is up or opening, and as long as messages wait to be received.</summary>
    DisconnectCause? Failure { get; }

    /// <summary>May be called while the line is still opening.</summary>
    void Send(byte[] message);

    /// <summary>The oldest message that waits, or none.</summary>
    byte[]? Receive();
}
