namespace Vantor.Player;

/// <summary>Carries the weapon with the player's steps and gives way when they land. It keeps still enough to aim.</summary>
[ExecutionOrder(30)] // after the steps have been counted
public sealed class CarryingHand : Component
{
    private const float Aside = 0.0035f, Down = 0.0045f; // metres at a run
    private const float FullSpeed = 9;
    private const float Settling = 10, LandingPush = 0.05f, MostLandingSpeed = 7;

    [Authored] internal PlayerMovement _movement = null!;
    [Authored] internal Stride _stride = null!;
    private float _strength, _fallingSpeed;
    private float _dip, _dipSpeed;

    protected override void OnStarted() => _movement.OnLand.Add(() => _dipSpeed = -LandingPush * MathF.Min(_fallingSpeed, MostLandingSpeed));

    protected override void OnUpdate()
    {
        if (Time.Delta <= 0) return;
        if (!_movement.IsGrounded) _fallingSpeed = MathF.Max(-_movement.Velocity.Y, 0);
        var wanted = _movement.IsGrounded ? MathF.Min(_movement.GroundSpeed / FullSpeed, 1) : 0;
        _strength = Maths.Lerp(_strength, wanted, 1 - MathF.Exp(-Settling * Time.Delta));
        Settle(Time.Delta);

        var angle = _stride.Phase * MathF.Tau;
        var step = new Vector3(MathF.Sin(angle) * Aside, -MathF.Abs(MathF.Cos(angle)) * Down, 0);
        Transform.LocalPosition = step * _strength + new Vector3(0, _dip, 0);
    }

    /// <summary>A spring that comes back without swinging, worked out exactly for any length of frame.</summary>
    private void Settle(float time)
    {
        var pull = _dipSpeed + Settling * _dip;
        var fade = MathF.Exp(-Settling * time);
        _dip = (_dip + pull * time) * fade;
        _dipSpeed = (_dipSpeed - Settling * pull * time) * fade;
    }
}
