namespace Vantor.Targets;

/// <summary>An impact that makes what it hit, such as a shield, light up.</summary>
public sealed class EmissiveShieldImpact : HitImpact
{
    [Authored] internal float _pulseTime = 0.01f; // seconds for which the pulse is kept rising
    private readonly List<EmissivePulse> _pulses = [];
    private float _timeLeft;

    protected override void OnEnabled()
    {
        _pulses.Clear();
        if (HitObject.IsAlive()) HitObject.GetAllInChildren(_pulses);
        _timeLeft = _pulseTime;
        Trigger();
    }

    protected override void OnUpdate()
    {
        if (_timeLeft <= 0) return;
        _timeLeft -= Time.Delta;
        Trigger();
    }

    private void Trigger()
    {
        foreach (var pulse in _pulses)
            if (pulse.IsAlive()) pulse.OnTriggerPulse();
    }
}
