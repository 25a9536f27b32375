using Vantor.Online;
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>Keeps asking whether the statistics service is there, for what shows or hides by the connection.</summary>
public sealed class MobileNetworkConnectionChecker : Component
{
    /// <summary>Unset, it reports a connection and never asks.</summary>
    [Authored] internal bool _checkConnection = true;

    [Authored] internal float _connectionRequestInterval = 2;
    [Authored] internal BoolEvent _connectionEvent = new();
    [Authored] internal Signal _onConnectEvent = new();
    [Authored] internal Signal _onDisconnectEvent = new();
    private bool _connected;

    public BoolEvent ConnectionEvent => _connectionEvent;

    public bool Connected
    {
        get => _connected;
        set
        {
            if (value != _connected) (value ? _onConnectEvent : _onDisconnectEvent).Raise();
            _connected = value;
        }
    }

    protected override void Validate() => _connectionRequestInterval = MathF.Max(_connectionRequestInterval, 0);

    protected override void OnEnabled()
    {
        Connected = !_checkConnection;
        if (_checkConnection) StartStep(Poll());
        _connectionEvent.Raise(_connected);
    }

    protected override void OnDisabled() => StopSteps();

    private IEnumerator<Wait> Poll()
    {
        for (var isFirst = true; ; isFirst = false)
        {
            yield return Wait.For(MobileAPIHelper.RequestConnection(static _ => { }));
            // The first answer counts as a connection until it is read, so that a missing one is a change that everybody hears of.
            if (isFirst)
            {
                Connected = true;
                _connectionEvent.Raise(true);
            }
            _connectionEvent.Raise(_connected);
            Connected = MobileScriptableObjectHolder.Instance.OrNone()?.MobileGameRunTimeData.APIstatus != APIStatus.NoConnection;
            yield return Wait.RealSeconds(_connectionRequestInterval);
        }
    }
}
