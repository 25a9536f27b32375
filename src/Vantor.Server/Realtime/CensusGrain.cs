/*
 * Keeps each node's last reported player count and answers a report with the sum of the others.
 */
using Orleans.Placement;

namespace Vantor.Server;

/// <summary>Knows how many players each node has.</summary>
internal interface ICensusGrain : IGrainWithIntegerKey
{
    /// <returns>The players of all other nodes.</returns>
    [ResponseTimeout(Timeouts.Lobby)]
    Task<int> Report(Guid node, int players);
}

[PreferLocalPlacement]
internal sealed class CensusGrain : Grain, ICensusGrain
{
    public static readonly TimeSpan Interval = TimeSpan.FromSeconds(2);

    private readonly Dictionary<Guid, (int Players, DateTime Time)> _reports = [];

    public Task<int> Report(Guid node, int players)
    {
        var now = DateTime.UtcNow;
        _reports[node] = (players, now);
        // Nodes silent for over 6 seconds drop out; Dictionary allows removal while it is
        // enumerated.
        foreach (var (other, report) in _reports)
            if (now - report.Time > 3 * Interval) _reports.Remove(other);
        // The caller's own count is in the sum: with 5, 3 and 4, the first gets 7.
        return Task.FromResult(_reports.Values.Sum(static report => report.Players) - players);
    }
}
