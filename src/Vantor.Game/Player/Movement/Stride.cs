namespace Vantor.Player;

/// <summary>Counts the player's steps by the ground they cover, so that sound and hand keep time with the way.</summary>
[ExecutionOrder(20)] // when the body has moved
public sealed class Stride : Component
{
    private const float StandingLength = 0.9f, LengthBySpeed = 0.19f;
    private const float LeastSpeed = 0.2f;

    [Authored] internal PlayerMovement _movement = null!;

    /// <summary>A foot touches the ground.</summary>
    [field: Authored] public Signal OnStep { get; } = new();

    /// <summary>How far the present pair of steps is, from 0 to 1; a foot is down at 0 and at a half.</summary>
    public float Phase { get; private set; }

    protected override void OnUpdate()
    {
        var speed = _movement.GroundSpeed;
        if (!_movement.IsGrounded || speed <= LeastSpeed)
        {
            // The first step of the next walk is heard soon.
            if (_movement.IsGrounded) Phase = 0.25f;
            return;
        }
        var before = Phase;
        Phase = Maths.Repeat(Phase + speed * Time.Delta / (2 * (StandingLength + LengthBySpeed * speed)), 1);
        if (Phase < before || (before < 0.5f && Phase >= 0.5f)) OnStep.Raise();
    }
}
