using System.Numerics;

namespace Vantor.Services;

/// <summary>What a room tells its lobby. One without players is struck off.</summary>
/// <param name="Room">As searchers see it.</param>
/// <param name="Creator">The player's id: nobody is led into a room of their own.</param>
/// <param name="Modes">That the creator offers.</param>
public sealed record RoomListing(RoomInfo Room, string Creator, Vector2[] Modes);

/// <summary>The rooms in which players wait or fight. It knows what they have told it, and never asks them.</summary>
public sealed class Lobby
{
    private const int MaxListed = 100;

    // Long enough for the searcher to get there, so that a crowd isn't sent to one door.
    private static readonly TimeSpan Reservation = TimeSpan.FromSeconds(2);

    // A room that a host has lost never signs off.
    private static readonly TimeSpan MaxSilence = TimeSpan.FromHours(1);

    private readonly Dictionary<string, Entry> _open = [], _closed = [];
    private long _listed;
    private DateTime _nextSweep;

    public int Count => _open.Count + _closed.Count;

    public static bool Exists(string name) => name is BattleProtocol.MainLobby or BattleProtocol.DevLobby;

    public void Update(RoomListing listing, DateTime now)
    {
        var room = listing.Room;
        var number = _open.TryGetValue(room.Name, out var known) ? known.Number : _listed++;
        Remove(room.Name);
        if (room.PlayerCount > 0) (room.IsOpen ? _open : _closed)[room.Name] = new Entry(listing, number, now);
        if (now < _nextSweep) return;

        _nextSweep = now + MaxSilence;
        foreach (var lost in _open.Concat(_closed).Where(entry => now - entry.Value.Updated > MaxSilence).ToList()) Remove(lost.Key);
    }

    public void Remove(string room)
    {
        _open.Remove(room);
        _closed.Remove(room);
    }

    /// <summary>The first hundred that fit, open ones before closed ones.</summary>
    public IReadOnlyList<RoomInfo> List(RoomFilter filter) =>
        [.. _open.Values.Concat(_closed.Values).Select(static entry => entry.Listing.Room).Where(room => filter.Rank(room.Rating) is not null).Take(MaxListed)];

    /// <summary>
    /// The name of the oldest room with a free seat and one of the player's modes in the first range that has one. It is kept
    /// from others for a moment.
    /// </summary>
    public string? Reserve(RoomFilter filter, string playerId, Vector2[] modes, DateTime now)
    {
        var best = _open.Values
            .Where(entry => entry.Listing.Room.PlayerCount < BattleProtocol.MaxPlayers && entry.Listing.Creator != playerId && entry.ReservedUntil <= now)
            .Where(entry => filter.Rank(entry.Listing.Room.Rating) is not null && entry.Listing.Modes.Any(modes.Contains))
            .MinBy(entry => (filter.Rank(entry.Listing.Room.Rating), entry.Number));
        best?.ReservedUntil = now + Reservation;
        return best?.Listing.Room.Name;
    }

    private sealed record Entry(RoomListing Listing, long Number, DateTime Updated)
    {
        public DateTime ReservedUntil { get; set; }
    }
}
