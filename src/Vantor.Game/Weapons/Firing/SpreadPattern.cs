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

    /// <summary>A pattern that was laid out with markers takes their places.</summary>
    protected override void Validate()
    {
        if (GetAllInChildren<UnitCirclePosition>() is { Count: > 0 } markers)
            _unitCirclePositions = markers.ConvertAll(static marker => new UnitCirclePositionInfo(marker.LocalPosition, marker.SpreadLocalScale.AsVector2()));
    }
}

public sealed class SpreadPattern : UnitCirclePattern;

/// <summary>Stands for one pellet while a pattern is being laid out.</summary>
public sealed class UnitCirclePosition : Component
{
    [Authored] internal Transform? _spreadTransform; // its scale shows how far the pellet may stray

    public Vector2 LocalPosition => Transform.LocalPosition.AsVector2();
    public Vector3 LocalScale => Transform.LocalScale;

    public Vector3 SpreadLocalScale
    {
        get => _spreadTransform.IsAlive() ? _spreadTransform.LocalScale : default;
        set
        {
            if (_spreadTransform.IsAlive()) _spreadTransform.LocalScale = value;
        }
    }
}

/// <summary>Tells the firing script beside it how wide to shoot.</summary>
public interface ISpreadProvider
{
    SpreadEvent OnSpreadUpdate { get; }
}
