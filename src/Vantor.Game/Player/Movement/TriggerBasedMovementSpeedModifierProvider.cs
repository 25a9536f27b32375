namespace Vantor.Player;

/// <summary>A factor on how fast somebody moves.</summary>
public interface IMovementSpeedModifierProvider
{
    float ActiveModifier { get; }
}

/// <summary>Slows down for a while whenever it is triggered. No level uses it at present, so it starts inactive.</summary>
public sealed class TriggerBasedMovementSpeedModifierProvider : Component, IMovementSpeedModifierProvider, IResettable
{
    [Authored] internal float _debuffModifier = 0.7f;
    [Authored] internal float _debuffTime = 0.65f;
    private bool _isActive;
    private float _debuffTimer;

    public float ActiveModifier => _debuffTimer > 0 ? _debuffModifier : 1;

    public void TriggerDebuff()
    {
        if (_isActive) _debuffTimer = _debuffTime;
    }

    public void ResetValues() => _debuffTimer = 0;

    protected override void OnStarted() => _isActive = false;

    protected override void OnUpdate() => _debuffTimer = MathF.Max(_debuffTimer - Time.Delta, 0);
}
