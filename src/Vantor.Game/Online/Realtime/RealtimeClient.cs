using Vantor.Services;

namespace Vantor.Online;

/// <summary>
/// The client of the realtime service. Requests only send; what they lead to is told to the listeners before the frame hooks of a
/// later frame, in the order in which the service has said it.
/// </summary>
public sealed partial class RealtimeClient : Module
{
    private readonly Queue<Action> _notices = [];
    private object[] _listeners = [];
    private IRealtimeConnection? _connection;
    private object? _attempt; // from the wish to connect until the disconnect
    private double _nextHeartbeat;
    private double? _unansweredSince, _inBackgroundSince;
    private int _clockOffset;

    public static RealtimeClient Current =>
        Run.Current.Find<RealtimeClient>() ?? throw new InvalidGameStateException("This game has no realtime client.");

    /// <summary>Opens a line to the service, wherever that runs. Without it no connection comes about.</summary>
    public Func<IRealtimeConnection>? Dial { get; set; }

    /// <summary>What the player goes by here. Others see the account's name.</summary>
    public string Nickname { get; set; } = "";

    /// <summary>Also while the connection is still being made.</summary>
    public bool IsConnected => _attempt is not null;

    public bool IsConnectedAndReady { get; private set; }

    /// <summary>Why the service has last hung up, in its words.</summary>
    public string Farewell { get; private set; } = "";

    /// <summary>Everybody who is connected to the service.</summary>
    public int PlayersOnline { get; private set; }

    /// <summary>The service's clock in milliseconds, which wrap round. It may lag a little, but is never ahead.</summary>
    public int ServerTimestamp => unchecked(LocalTimestamp + _clockOffset);

    /// <summary>In milliseconds.</summary>
    public int RoundTripTime { get; private set; }

    /// <summary>Seconds for which the heartbeat goes on while the window is minimised. Losing the focus doesn't count.</summary>
    public float KeepAliveInBackground { get; set; } = 60;

    /// <summary>Hang up when that time is over, rather than leaving it to the service.</summary>
    public bool DisconnectAfterKeepAlive { get; set; }

    private static int LocalTimestamp => unchecked((int)(long)(Time.Real * 1000));

    /// <summary>Takes an object with any of the listeners' interfaces.</summary>
    public void AddListener(object listener) => _listeners = [.. _listeners, listener];

    public void RemoveListener(object listener) => _listeners = Array.FindAll(_listeners, other => other != listener);

    /// <summary>Fetches a token from the backend, and logs in with it.</summary>
    public void Connect()
    {
        if (IsConnectedAndReady) _notices.Enqueue(() => Tell<IConnectionListener>(static to => to.OnConnectedToMaster()));
        if (IsConnected) return;

        var attempt = _attempt = new object();
        PlayFabAuthService.RequestPhotonToken((token, _) =>
        {
            if (_attempt == attempt) Open(token);
        }, () =>
        {
            if (_attempt == attempt) Close(DisconnectCause.ExceptionOnConnect);
        });
    }

    public void Disconnect() => Close(DisconnectCause.DisconnectByClientLogic);

    /// <summary>For trying out a lost connection: from now on nothing gets through, either way.</summary>
    public void StopTraffic() => _connection = _connection is null ? null : new CutLine(_connection);

    internal void Send(ClientMessage message) => _connection?.Send(RealtimeWire.Write(message));

    protected override void OnInstalled()
    {
        Run.BackgroundChanged.Add(isInBackground => _inBackgroundSince = isInBackground ? Time.Real : null);
        Run.Quitting.Add(Disconnect);
    }

    protected override void OnBeforeUpdate()
    {
        for (var count = _notices.Count; count > 0; count--) _notices.Dequeue()();
        if (_connection is null) return;

        UpdateRoom();
        while (_connection?.Receive() is { } bytes)
        {
            _unansweredSince = null;
            if (RealtimeWire.TryRead(bytes, out ServiceMessage? message)) Handle(message);
            else Close(DisconnectCause.Exception);
        }
        if (_connection?.Failure is { } failure) Close(failure);
        if (_connection is not null) KeepAlive();
    }

    private void Open(string token)
    {
        _connection = Dial?.Invoke();
        if (_connection is null) Close(DisconnectCause.ExceptionOnConnect);
        _unansweredSince = Time.Real;
        Send(new ClientMessage.Login(token));
    }

    private void Close(DisconnectCause cause)
    {
        if (!IsConnected) return;
        _connection?.Dispose();
        (_connection, _attempt, IsConnectedAndReady, CurrentLobby) = (null, null, false, null);
        ForgetRoom();
        _notices.Enqueue(() => Tell<IConnectionListener>(to => to.OnDisconnected(cause)));
    }

    // The time-out runs from a question, not from the last answer: a frame that took long is no fault of the service.
    private void KeepAlive()
    {
        var isAsleep = Time.Real - _inBackgroundSince > KeepAliveInBackground;
        if (isAsleep && DisconnectAfterKeepAlive) Close(DisconnectCause.ServerTimeout);
        else if (Time.Real - _unansweredSince > BattleProtocol.Timeout.TotalSeconds) Close(DisconnectCause.ClientTimeout);
        if (isAsleep || !IsConnectedAndReady || Time.Real < _nextHeartbeat) return;

        _nextHeartbeat = Time.Real + BattleProtocol.Heartbeat.TotalSeconds;
        _unansweredSince ??= Time.Real;
        Send(new ClientMessage.Ping(LocalTimestamp));
    }

    private void Handle(ServiceMessage message)
    {
        switch (message)
        {
            case ServiceMessage.Welcome welcome:
                (IsConnectedAndReady, PlayersOnline, _clockOffset) = (true, welcome.PlayersOnline, unchecked(welcome.ServerTime - LocalTimestamp));
                Tell<IConnectionListener>(static to => to.OnConnected());
                Tell<IConnectionListener>(static to => to.OnConnectedToMaster());
                break;
            case ServiceMessage.Goodbye goodbye:
                Farewell = goodbye.Text;
                if (goodbye.Cause == DisconnectCause.CustomAuthenticationFailed) Tell<IConnectionListener>(to => to.OnCustomAuthenticationFailed(goodbye.Text));
                Close(goodbye.Cause);
                break;
            case ServiceMessage.Pong pong:
                (PlayersOnline, RoundTripTime) = (pong.PlayersOnline, unchecked(LocalTimestamp - pong.SentAt));
                // The answer that was quickest on its way tells the time best.
                _clockOffset += Math.Max(0, unchecked(pong.ServerTime - ServerTimestamp));
                break;
            default:
                HandleInLobby(message);
                break;
        }
    }

    private void Tell<T>(Action<T> tell)
    {
        foreach (var listener in _listeners)
        {
            if (listener is T interested && _listeners.Contains(listener)) tell(interested);
        }
    }

    private sealed class CutLine(IRealtimeConnection line) : IRealtimeConnection
    {
        public DisconnectCause? Failure => null;

        public void Send(byte[] message)
        {
        }

        public byte[]? Receive() => null;

        public void Dispose() => line.Dispose();
    }
}
