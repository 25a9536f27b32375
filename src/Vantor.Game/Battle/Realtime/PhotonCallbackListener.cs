using Vantor.Online;

namespace Vantor.Battle;

/// <summary>Turns callbacks of the realtime client into events, from its creation until it is disposed.</summary>
public abstract class PhotonCallbackListener : IDisposable
{
    private readonly RealtimeClient _client;

    protected PhotonCallbackListener()
    {
        try
        {
            _client = Run.Current.Find<RealtimeClient>()!;
            _client.AddListener(this);
        }
        catch (NullReferenceException error)
        {
            Log.Error("NullReferenceException when trying to register callback target. Are you trying to initialize a PhotonCallbackListener in a constructor?");
            throw new NullReferenceException(error.Message);
        }
    }

    public virtual void Dispose() => _client.RemoveListener(this);
}
