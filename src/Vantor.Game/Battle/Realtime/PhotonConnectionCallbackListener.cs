/*
 * Republishes the realtime client's connection callbacks as C# events, so that other code can
 * subscribe without implementing IConnectionListener. The base constructor registers the object
 * with the client and Dispose takes it off again, so whoever creates one has to dispose it. Each
 * callback raises its event at once and with unchanged arguments; without a subscriber it is
 * dropped, not kept for later.
 */
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Battle;

public class PhotonConnectionCallbackListener : PhotonCallbackListener, IConnectionListener
{
    public delegate void AuthenticationFailedAction(string debugMessage);

    public event Action? Connected;
    public event Action? ConnectedToMaster;
    public event Action<DisconnectCause>? Disconnected;
    public event Action<IReadOnlyList<string>>? RegionListReceived;
    public event Action<Properties>? CustomAuthenticationResponse;
    public event AuthenticationFailedAction? CustomAuthenticationFailed;

    /// <summary>
    /// An override that leaves out the base call keeps the event from being raised; the same holds
    /// for the callbacks below.
    /// </summary>
    public virtual void OnConnected() => Connected?.Invoke();

    public virtual void OnConnectedToMaster() => ConnectedToMaster?.Invoke();

    public virtual void OnDisconnected(DisconnectCause cause) => Disconnected?.Invoke(cause);

    public virtual void OnRegionListReceived(IReadOnlyList<string> regions) => RegionListReceived?.Invoke(regions);

    public virtual void OnCustomAuthenticationResponse(Properties data) => CustomAuthenticationResponse?.Invoke(data);

    public virtual void OnCustomAuthenticationFailed(string debugMessage) => CustomAuthenticationFailed?.Invoke(debugMessage);
}
