namespace Vantor.Modes;

/// <summary>Gives the player's pointer the ball nearest to the view, so that it shows the way when all are behind the player.</summary>
public sealed class ClosestBallPointer : Component
{
    [Authored] internal AcademySpeedBounceGameController _session = null!;

    protected override void OnUpdate()
    {
        if (_session.Player.OrNone()?.View.TargetIndicator is { } pointer) pointer.Target = _session.ClosestTarget.OrNone()?.Transform;
    }
}
