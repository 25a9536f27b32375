using Orleans.Placement;

namespace Vantor.Server;

/// <summary>A <see cref="Lobby"/>, by its name. One that is lost with its node refills as the waiting players search again.</summary>
internal interface ILobbyGrain : IGrainWithStringKey
{
    [ResponseTimeout(Timeouts.Lobby)]
    Task Update(string room, int rating, bool isOpen, int players, string creator);

    [ResponseTimeout(Timeouts.Lobby)]
    Task Remove(string room);

    /// <returns>A <see cref="ServiceMessage.RoomList"/>.</returns>
    [ResponseTimeout(Timeouts.Lobby)]
    Task<byte[]> List(string filter);

    [ResponseTimeout(Timeouts.Lobby)]
    Task<string?> Reserve(string filter, string playerId);
}

/// <remarks>It never calls a room: two grains that await each other stall.</remarks>
[PreferLocalPlacement]
internal sealed class LobbyGrain : Grain, ILobbyGrain
{
    private readonly Lobby _lobby = new();

    public Task Update(string room, int rating, bool isOpen, int players, string creator)
    {
        _lobby.Update(new RoomListing(new RoomInfo(room, rating, isOpen, players), creator), DateTime.UtcNow);
        return Task.CompletedTask;
    }

    public Task Remove(string room)
    {
        _lobby.Remove(room);
        return Task.CompletedTask;
    }

    public Task<byte[]> List(string filter) =>
        Task.FromResult(RealtimeWire.Write(new ServiceMessage.RoomList(RoomFilter.TryParse(filter, out var parsed) ? _lobby.List(parsed) : [])));

    public Task<string?> Reserve(string filter, string playerId) =>
        Task.FromResult(RoomFilter.TryParse(filter, out var parsed) ? _lobby.Reserve(parsed, playerId, DateTime.UtcNow) : null);
}
