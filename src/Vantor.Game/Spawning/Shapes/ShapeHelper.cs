namespace Vantor.Game.ShapeHelpers;

/// <summary>One shape, in its own local space. Without a shape it holds nothing and gives the origin.</summary>
public sealed class ShapeHelper : ShapeHelperBase
{
    [Authored] internal ShapeType _shape;
    [Authored] internal IShape? _shapeHelper;

    public override Vector3 GetRandomPosition() => _shapeHelper?.GetRandomPosition() ?? Vector3.Zero;

    public override void Constrain(ref Vector3 position) => _shapeHelper?.Constrain(ref position);

    public override bool Contains(in Vector3 position) => _shapeHelper?.Contains(position) ?? false;

    /// <summary>Makes a new shape of the chosen kind; there are no round ones.</summary>
    public void OnShapeValueChanged() => _shapeHelper = _shape switch
    {
        ShapeType.Point => new PointShape(),
        ShapeType.Box => new BoxShape(),
        ShapeType.None or ShapeType.Circle or ShapeType.Sphere => null,
        _ => throw new ArgumentOutOfRangeException(nameof(_shape), _shape, null),
    };

    protected override void OnDrawGizmos()
    {
        using var _ = new ExtendedGizmos.DrawingScope(Transform.LocalToWorld, _gizmoColor);
        if (_showGizmos == ShowGizmos.Always) _shapeHelper?.DrawGizmos();
    }

    protected override void OnDrawGizmosSelected()
    {
        using var _ = new ExtendedGizmos.DrawingScope(Transform.LocalToWorld, _gizmoColor);
        if (_showGizmos == ShowGizmos.WhenSelected) _shapeHelper?.DrawGizmosSelected();
    }
}
