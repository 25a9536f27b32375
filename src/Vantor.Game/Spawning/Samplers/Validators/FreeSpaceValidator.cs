namespace Vantor.Spawning;

/// <summary>Refuses places where another target is now.</summary>
public sealed class FreeSpaceValidator : PositionValidator
{
    [Authored] internal float _radius = 1;

    public override bool IsPositionValid(Vector3 position) => !Physics.CheckSphere(position, _radius, GameLayers.TargetMask);
}
