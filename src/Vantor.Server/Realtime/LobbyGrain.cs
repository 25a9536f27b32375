using System.Numerics;
using System.Runtime.InteropServices;
using Orleans.Placement;

namespace Vantor.Server;

/// <summary>A <see cref="Lobby"/>, by its name. One that is lost with its node refills as the waiting players search again.</summary>
/// <remarks>By the aliases, nodes of the version before understand each other with these. They send no modes, so a newer lobby leads their players to nobody.</remarks>
internal interface ILobbyGrain : IGrainWithStringKey
{
    [Alias("BD4686AD"), ResponseTimeout(Timeouts.Lobby)]
    Task Update(string room, int rating, bool isOpen, int players, string creator, long[]? modes);

    [ResponseTimeout(Timeouts.Lobby)]
    Task Remove(string room);

    /// <returns>A <see cref="ServiceMessage.RoomList"/>.</returns>
    [ResponseTimeout(Timeouts.Lobby)]
    Task<byte[]> List(string filter);

    [Alias("4CDA6EB0"), ResponseTimeout(Timeouts.Lobby)]
    Task<string?> Reserve(string filter, string playerId, long[]? modes);
}

/// <remarks>It never calls a room: two grains that await each other stall.</remarks>
[PreferLocalPlacement]
internal sealed class LobbyGrain : Grain, ILobbyGrain
{
    private readonly Lobby _lobby = new();

    public static long[] Pack(Vector2[] modes) => [.. MemoryMarshal.Cast<Vector2, long>(modes)];

    public Task Update(string room, int rating, bool isOpen, int players, string creator, long[]? modes)
    {
        _lobby.Update(new RoomListing(new RoomInfo(room, rating, isOpen, players), creator, Unpack(modes)), DateTime.UtcNow);
        return Task.CompletedTask;
    }

    public Task Remove(string room)
    {
        _lobby.Remove(room);
        return Task.CompletedTask;
    }

    public Task<byte[]> List(string filter) =>
        Task.FromResult(RealtimeWire.Write(new ServiceMessage.RoomList(RoomFilter.TryParse(filter, out var parsed) ? _lobby.List(parsed) : [])));

    public Task<string?> Reserve(string filter, string playerId, long[]? modes) =>
        Task.FromResult(RoomFilter.TryParse(filter, out var parsed) ? _lobby.Reserve(parsed, playerId, Unpack(modes), DateTime.UtcNow) : null);

    private static Vector2[] Unpack(long[]? modes) => [.. MemoryMarshal.Cast<long, Vector2>(modes)];
}
