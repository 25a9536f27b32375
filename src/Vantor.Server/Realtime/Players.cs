using System.Collections.Concurrent;
using System.Net.WebSockets;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Vantor.Server;

/// <summary>All sockets of this node: looks after them, counts them, and sees them out when the node stops.</summary>
internal sealed class Players(ServiceCore core, IGrainFactory grains, Gate gate, ServerMetrics metrics, ILogger<Players> log) : BackgroundService
{
    private static readonly TimeSpan _reviewInterval = TimeSpan.FromSeconds(0.25);

    // Longer than any battle that both players mean to end.
    private static readonly TimeSpan _maxDrain = TimeSpan.FromMinutes(5);

    // For the end pages of the last battle to ask for ratings and rewards.
    private static readonly TimeSpan _afterLastBattle = TimeSpan.FromSeconds(3);

    private readonly ConcurrentDictionary<PlayerSocket, bool> _sockets = [];
    private readonly Guid _node = Guid.NewGuid();
    private volatile int _onOtherNodes;
    private volatile bool _isDraining, _isClosing;

    /// <summary>On all nodes.</summary>
    public int Online => Math.Max(1, metrics.Players) + _onOtherNodes;

    /// <summary>No new players, no new battles.</summary>
    public bool IsDraining => _isDraining;

    /// <summary>The battles that are still going on are given up.</summary>
    public bool IsClosing => _isClosing;

    /// <inheritdoc cref="PlayerSocket.Run"/>
    public async Task Serve(WebSocket webSocket, Action abort)
    {
        var socket = new PlayerSocket(webSocket, abort, this, core, grains, log);
        _sockets[socket] = true;
        try
        {
            await socket.Run();
        }
        finally
        {
            _sockets.TryRemove(socket, out _);
            webSocket.Dispose();
        }
    }

    public bool TryAdmit(string playerId)
    {
        if (!gate.Sockets.TryTake(playerId)) return false;
        metrics.AddPlayers(+1);
        return true;
    }

    public void Release(string playerId)
    {
        gate.Sockets.Release(playerId);
        metrics.AddPlayers(-1);
    }

    /// <summary>Takes no new players, and waits for the battles to end. Those that take too long are void.</summary>
    /// <param name="hurry">Ends the wait.</param>
    public async Task Drain(CancellationToken hurry)
    {
        _isDraining = true;
        var isFighting = metrics.Rooms > 0 || _sockets.Keys.Any(static socket => socket.IsInRoom);
        log.LogInformation("Stopping once the battles have ended; there are {Players} players and {Rooms} rooms.", metrics.Players, metrics.Rooms);
        await WaitUntilEmpty(_maxDrain, hurry);
        if (isFighting) await Task.Delay(_afterLastBattle, hurry).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        _isClosing = true;
        await WaitUntilEmpty(_afterLastBattle, CancellationToken.None);
    }

    protected override Task ExecuteAsync(CancellationToken stoppingToken) => Task.WhenAll(Review(stoppingToken), CountOthers(stoppingToken));

    private async Task WaitUntilEmpty(TimeSpan atMost, CancellationToken hurry)
    {
        for (var end = DateTime.UtcNow + atMost; (!_sockets.IsEmpty || metrics.Rooms > 0) && DateTime.UtcNow < end && !hurry.IsCancellationRequested;)
            await Task.Delay(_reviewInterval, CancellationToken.None);
    }

    private async Task Review(CancellationToken stop)
    {
        using var timer = new PeriodicTimer(_reviewInterval);
        while (await timer.WaitForNextTickAsync(stop))
        {
            var now = DateTime.UtcNow;
            foreach (var (socket, _) in _sockets) socket.Review(now);
        }
    }

    private async Task CountOthers(CancellationToken stop)
    {
        using var timer = new PeriodicTimer(CensusGrain.Interval);
        while (await timer.WaitForNextTickAsync(stop))
        {
            try
            {
                if (metrics.Players > 0) _onOtherNodes = await grains.GetGrain<ICensusGrain>(0).Report(_node, metrics.Players);
            }
            catch (Exception error) when (Timeouts.IsUnreachable(error))
            {
                // The last count stands.
            }
        }
    }
}
