using System.Collections.Concurrent;
using Vantor.Services;
using PartnerTable = System.Collections.Generic.IReadOnlyDictionary<(System.Numerics.Vector2 Mode, int Difficulty), Vantor.Services.PartnerScores>;

namespace Vantor.Online;

/// <summary>Hosts the realtime service inside the game, on the queue of the other services.</summary>
public sealed class LocalRealtime(LocalServices services) : Module
{
    private static readonly PerRun<Func<PartnerTable>?> _partnerScores = new(() => null);

    // From the queue to the run's thread.
    private readonly ConcurrentQueue<Action> _results = new();

    private Func<ServiceCore, RealtimeHub>? _makeHub;
    private RealtimeHub? _hub; // the queue's own
    private Task _lastJob = Task.CompletedTask;
    private DateTime? _wakeAt;
    private DateTime _began;

    /// <summary>Reads what the practice partner reaches. Without it there is no partner, and a search waits for a person.</summary>
    public static Func<PartnerTable>? PartnerScores
    {
        get => _partnerScores.Value;
        set => _partnerScores.Value = value;
    }

    // The date, but at the pace of a clock that nobody sets: a battle's times must not jump.
    private DateTime Now => _began.AddSeconds(Time.Real);

    public IRealtimeConnection Connect()
    {
        _began = Time.UtcNow.AddSeconds(-Time.Real);
        _makeHub ??= PrepareHub();
        return new Connection(this);
    }

    protected override void OnInstalled() => Run.Find<RealtimeClient>()?.Dial = Connect;

    protected override void OnInput()
    {
        // Under a fixed frame time all that was sent in one frame is answered in the next, which makes runs equal.
        if (Run.Options.FixedFrameTime is not null && !_lastJob.IsCompleted) Task.WaitAny(_lastJob);
        while (_results.TryDequeue(out var result)) result();
    }

    protected override void OnFrameEnd()
    {
        if (_wakeAt is not { } due || Now < due) return;
        _wakeAt = null;
        Enqueue(static (hub, now) => hub.Wake(now));
    }

    private Func<ServiceCore, RealtimeHub> PrepareHub()
    {
        var (scores, random) = (PartnerScores?.Invoke(), new Random((int)Run.Random.Seed));
        return core => new RealtimeHub(core, static () => Guid.NewGuid().ToString("N"))
        {
            NewPartner = scores is null ? null : player => new PracticePartner(player, scores, new Random(random.Next())),
        };
    }

    private void Enqueue(Func<RealtimeHub, DateTime, Task> job, Connection? from = null)
    {
        var now = Now;
        _lastJob = services.Enqueue(async core =>
        {
            try
            {
                await job(_hub ??= _makeHub!(core ?? throw new IOException("The services have no database.")), now);
            }
            catch (Exception error)
            {
                _results.Enqueue(() => Log.Error(nameof(LocalRealtime), error));
                if (from is not null) _results.Enqueue(from.Break);
            }
            var wakeAt = _hub?.WakeAt;
            _results.Enqueue(() => _wakeAt = wakeAt);
            return wakeAt;
        });
    }

    private sealed class Connection(LocalRealtime host) : IRealtimeConnection
    {
        private readonly Queue<byte[]> _inbox = [];
        private RealtimeSession? _session; // the queue's own
        private bool _isBroken;

        public DisconnectCause? Failure => _isBroken && _inbox.Count == 0 ? DisconnectCause.Exception : null;

        public void Send(byte[] message) => host.Enqueue((hub, now) => hub.Receive(_session ??= hub.Connect(Deliver, now), message, now), this);

        public byte[]? Receive() => _inbox.TryDequeue(out var message) ? message : null;

        public void Dispose() => host.Enqueue((hub, now) => _session is null ? Task.CompletedTask : hub.Disconnect(_session, now));

        public void Break() => _isBroken = true;

        private void Deliver(byte[] message) => host._results.Enqueue(() => _inbox.Enqueue(message));
    }
}
