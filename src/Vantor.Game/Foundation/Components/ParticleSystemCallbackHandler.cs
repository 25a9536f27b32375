namespace Vantor.Foundation;

/// <summary>Tells when its object's particle effect has stopped, so that the effect can go back to its pool.</summary>
public sealed class ParticleSystemCallbackHandler : Component
{
    [Authored] internal bool RemoveListenersOnStopped = true;

    /// <summary>Listeners added by code are gone after one call, unless they are to stay.</summary>
    [field: Authored] public Signal OnSystemStopped { get; } = new();

    public ParticleEffect? ParticleSystem { get; private set; }

    protected override void OnCreated()
    {
        ParticleSystem = Get<ParticleEffect>();
        if (ParticleSystem.IsAlive())
            ParticleSystem.Stopped.Add(OnParticleSystemStopped);
    }

    private void OnParticleSystemStopped()
    {
        OnSystemStopped.Raise();
        if (RemoveListenersOnStopped)
            OnSystemStopped.RemoveAll();
    }
}
