using Orleans.Concurrency;

namespace Vantor.Server;

/// <summary>A <see cref="Room"/>, by its name. Messages travel in <see cref="RealtimeWire"/>'s form.</summary>
internal interface IRoomGrain : IGrainWithStringKey
{
    [ResponseTimeout(Timeouts.Room)]
    Task<SeatState> Create(string lobby, Entrant creator);

    [ResponseTimeout(Timeouts.Room)]
    Task<SeatState> Join(Entrant entrant);

    [ResponseTimeout(Timeouts.Room)]
    Task<SeatState> Receive(string playerId, byte[] message);

    /// <summary>Answered at once, whatever the room is waiting for.</summary>
    [AlwaysInterleave, ResponseTimeout(Timeouts.SignOfLife)]
    Task<bool> Exists();
}

/// <summary>How a room reaches one of its players.</summary>
internal interface ISeatObserver : IGrainObserver
{
    /// <param name="messages">None, to see whether the player's node is still there.</param>
    /// <returns>False when that node has given the room up.</returns>
    [ResponseTimeout(Timeouts.Delivery)]
    Task<bool> Deliver(byte[][] messages);
}

/// <summary>A player on the way into a room.</summary>
/// <param name="Request">A <see cref="ClientMessage.CreateRoom"/> with the properties that they bring.</param>
[GenerateSerializer, Immutable]
internal sealed record Entrant(long? Account, string PlayerId, string Name, int Rating, byte[] Request, ISeatObserver Observer);
