namespace Vantor.Player;

/// <summary>A factor on the speeds of whoever walks: the player, or an agent with one on its object.</summary>
public interface IMovementSpeedModifierProvider
{
    float ActiveModifier { get; }
}

/// <summary>Slows its owner down for a moment each time it is triggered, as by a hit. It does nothing until it is made active.</summary>
public sealed class TriggerBasedMovementSpeedModifierProvider : Component, IMovementSpeedModifierProvider, IResettable
{
    [Authored] internal bool _isActive;
    [Authored] internal float _debuffModifier = 0.7f;
    [Authored] internal float _debuffTime = 0.65f;
    private float _debuffTimer;

    public float ActiveModifier => _debuffTimer > 0 ? _debuffModifier : 1;

    public void TriggerDebuff()
    {
        if (_isActive) _debuffTimer = _debuffTime;
    }

    public void UpdateDebuff() => _debuffTimer = MathF.Max(_debuffTimer - Time.Delta, 0);

    public void ResetValues() => _debuffTimer = 0;

    protected override void OnUpdate() => UpdateDebuff();
}
