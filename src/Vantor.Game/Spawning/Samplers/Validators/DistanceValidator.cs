namespace Vantor.Spawning;

/// <summary>Refuses places too near to its own object.</summary>
public sealed class DistanceValidator : PositionValidator
{
    [Authored] internal float _leastDistance;

    public override bool IsPositionValid(Vector3 position) => Vector3.Distance(position, Transform.Position) >= _leastDistance;
}
