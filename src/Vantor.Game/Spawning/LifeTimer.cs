namespace Vantor.Spawning;

/// <summary>How long a spawned object has been out since it was last switched on, and how long it may be.</summary>
public sealed class LifeTimer : Component
{
    private bool _autoUpdate = true;

    public float TimeAlive { get; private set; }
    public float MaxTime { get; private set; }

    public void Initialize(float maxTime, bool autoUpdate = true)
    {
        MaxTime = maxTime;
        _autoUpdate = autoUpdate;
    }

    /// <summary>For owners that count by hand.</summary>
    public void Tick(float deltaTime) => TimeAlive += deltaTime;

    protected override void OnEnabled() => TimeAlive = 0;

    protected override void OnUpdate()
    {
        if (_autoUpdate) Tick(Time.Delta);
    }
}
