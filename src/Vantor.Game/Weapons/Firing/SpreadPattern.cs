namespace Vantor.Weapons;

/// <summary>Degrees: the width of the cone in which pellets fly, and a tilt of the whole shot.</summary>
public record struct SpreadInfo(float Size, float Offset);

/// <summary>One pellet: its point in the unit circle around the aim, and how far it may stray from it on each axis.</summary>
public sealed record UnitCirclePositionInfo(Vector2 Position, Vector2 Spread);

/// <summary>Where the pellets of a shot go, in firing order.</summary>
public abstract class UnitCirclePattern : Component
{
    [Authored] internal string _iD = "0";
    [Authored] internal List<UnitCirclePositionInfo> _unitCirclePositions = [];

    public string ID => _iD;
    public IReadOnlyList<UnitCirclePositionInfo> UnitCirclePositions => _unitCirclePositions;
    public int PositionCount => _unitCirclePositions.Count;
    public UnitCirclePositionInfo StartPositionInfo => _unitCirclePositions[0];
    public UnitCirclePositionInfo EndPositionInfo => _unitCirclePositions[^1];
}

public sealed class SpreadPattern : UnitCirclePattern;
