/*
 * Polls the settings of the cell's view and compares whole seconds with those of the frame before.
 * A drop within the threshold restarts the pulse, which then decays to normal size.
 */
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Lets the clock on the HUD pulse once a second while it runs out.</summary>
public sealed class StatsHolderCountdown : Component
{
    private const float PulseSize = 0.15f;
    private const float PulseTime = 0.3f;

    [Authored] internal StatsHolderView _statsSettings = null!;
    [Authored] internal Widget _pulsing = null!;
    [Authored] internal int _timeThreshold = 10;
    [Authored] internal AudioSource? _tick;
    private int _previousValue;
    private float _pulse;

    protected override void Validate() => _statsSettings = StatsHolderView.For(this, _statsSettings);

    protected override void OnUpdate()
    {
        var settings = _statsSettings.StatsSettings;
        if (settings.StatType != StatsUiSettings.StatistickType.Time) return;
        var seconds = (int)settings.Value;
        if (seconds <= _timeThreshold && seconds < _previousValue)
        {
            _pulse = 1;
            if (_tick.IsAlive()) _tick.Play();
        }
        // Stored above the threshold too, so that the step from 11 to 10 pulses.
        _previousValue = seconds;

        if (_pulse <= 0) return;
        _pulse = MathF.Max(0, _pulse - Time.Delta / PulseTime);
        // Squared to ease out: a pulse of 0.5 gives 1.0375, and the clamped 0 exactly 1.
        _pulsing.Transform.LocalScale = new Vector3(1 + PulseSize * _pulse * _pulse);
    }
}
