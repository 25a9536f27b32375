/*
 * Watches the Health on its object and refills it frame by frame after a pause without losses.
 * Health's change signal sets the time of the last loss, Regenerating checks all the conditions
 * against it, and OnUpdate adds the health and raises the start and end signals.
 */
namespace Vantor.Damage;

/// <summary>Refills the health beside it once it has been left alone for a while.</summary>
public sealed class HealthRegenerator : Component
{
    [Authored] internal float _regenerationRate = 100; // a second; 0 is off
    [Authored] internal float _regenerationDelay = 1;
    private Health? _health;
    private double _lastLossTime;
    private bool _wasRegenerating;

    [field: Authored] public Signal RegenerationStarted { get; } = new();
    [field: Authored] public Signal RegenerationEnded { get; } = new();

    /// <summary>
    /// Zero health is excluded, so the dead don't come back by themselves.
    /// </summary>
    public bool Regenerating => _regenerationRate > 0 && _health.IsAlive() && _health.CurrentHealth > 0
        && Time.Now - _lastLossTime > _regenerationDelay && _health.CurrentHealth < _health.MaxHealth;

    protected override void OnCreated()
    {
        if (!TryGet(out _health))
        {
            Log.Error("No health component found");
            Enabled = false;
            return;
        }
        View<HealthRegenerator>.TryInitializeChild(this);
        _health.OnHealthChanged.Add(OnHealthChanged);
    }

    protected override void OnUpdate()
    {
        if (_regenerationRate <= 0 || !_health.IsAlive()) return;
        if (Regenerating)
        {
            if (!_wasRegenerating) RegenerationStarted.Raise();
            _wasRegenerating = true;
            // At a rate of 100, a frame of 0.02 seconds adds 2 points; Health clamps the sum at
            // its maximum.
            _health.CurrentHealth += Time.Delta * _regenerationRate;
        }
        // Regenerating is worked out again after the refill, so the frame that fills the health
        // also raises RegenerationEnded.
        if (!_wasRegenerating || Regenerating) return;
        _wasRegenerating = false;
        RegenerationEnded.Raise();
    }

    // Gains don't count, or its own refilling would put it off.
    private void OnHealthChanged(Health health, float loss)
    {
        // A write that changes nothing has a loss of 0 and restarts the delay as well.
        if (loss >= 0) _lastLossTime = Time.Now;
    }
}
