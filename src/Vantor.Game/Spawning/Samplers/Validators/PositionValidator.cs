namespace Vantor.Spawning;

/// <summary>Says whether a place may be used.</summary>
public abstract class PositionValidator : Component
{
    public abstract bool IsPositionValid(Vector3 position);
}
