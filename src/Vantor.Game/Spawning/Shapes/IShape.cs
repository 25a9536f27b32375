using Vantor.Core.Runtime.Utilities;

namespace Vantor.Game.ShapeHelpers;

/// <summary>An area round the origin of a local space.</summary>
public interface IShape
{
    Vector3 GetRandomPosition();

    /// <summary>Moves a point into the area.</summary>
    void Constrain(ref Vector3 position);

    bool Contains(in Vector3 position);

    void DrawGizmos();

    void DrawGizmosSelected();
}

/// <summary>A box; its lower faces belong to it, its upper ones don't.</summary>
public sealed class BoxShape : IShape
{
    [Authored] internal Vector3 _boxSize = Vector3.One;

    public Vector3 GetRandomPosition() => _boxSize * (new Vector3(GameRandom.Value, GameRandom.Value, GameRandom.Value) - new Vector3(0.5f));

    public void Constrain(ref Vector3 position) => position = Vector3.Clamp(position, -_boxSize / 2, _boxSize / 2);

    public bool Contains(in Vector3 position) =>
        Vector3.GreaterThanOrEqualAll(position, -_boxSize / 2) && Vector3.LessThanAll(position, _boxSize / 2);

    public void DrawGizmos() => Gizmos.DrawWireCube(Vector3.Zero, _boxSize);

    public void DrawGizmosSelected() => DrawGizmos();
}

/// <summary>Gives only the origin, and sets no limit to other points.</summary>
public sealed class PointShape : IShape
{
    /// <summary>Of the cross that shows it.</summary>
    [Authored] internal float _size = 1;

    public Vector3 GetRandomPosition() => Vector3.Zero;

    public void Constrain(ref Vector3 position) { }

    public bool Contains(in Vector3 position) => true;

    public void DrawGizmos() => GizmosX.DrawCross(Vector3.Zero, _size);

    public void DrawGizmosSelected() => DrawGizmos();
}
