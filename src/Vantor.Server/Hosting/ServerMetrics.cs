/*
 * Counts players, rooms, requests and battles, and offers them as .NET metrics. Players and rooms
 * are kept in fields, because the health answer reads them as well; the other two exist only as
 * counters.
 */
using System.Diagnostics.Metrics;

namespace Vantor.Server;

/// <summary>What one node counts.</summary>
internal sealed class ServerMetrics
{
    public const string MeterName = "Korvex.Server";

    private readonly Counter<long> _requests, _battles;
    private int _players, _rooms;

    public ServerMetrics(IMeterFactory meters)
    {
        var meter = meters.Create(MeterName);
        // The callback runs whenever a listener collects, and reads the count of that moment.
        meter.CreateObservableUpDownCounter("korvex.players", () => Players, "{player}", "Players who are connected to the realtime service");
        meter.CreateObservableUpDownCounter("korvex.rooms", () => Rooms, "{room}", "Rooms in which somebody waits or fights");
        _requests = meter.CreateCounter<long>("korvex.requests", "{request}", "Requests, by the status of their answers");
        _battles = meter.CreateCounter<long>("korvex.battles", "{battle}", "Battles that have been settled");
    }

    public int Players => Volatile.Read(ref _players);
    public int Rooms => Volatile.Read(ref _rooms);

    /// <summary>
    /// A negative change takes players off. The addition is atomic, so that simultaneous changes
    /// don't get lost.
    /// </summary>
    public void AddPlayers(int change) => Interlocked.Add(ref _players, change);

    public void AddRooms(int change) => Interlocked.Add(ref _rooms, change);

    /// <summary>
    /// The tag gives each status a total of its own.
    /// </summary>
    public void CountRequest(int status) => _requests.Add(1, new KeyValuePair<string, object?>("http.response.status_code", status));

    public void CountBattle() => _battles.Add(1);
}
