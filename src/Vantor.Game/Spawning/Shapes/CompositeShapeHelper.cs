namespace Vantor.Game.ShapeHelpers;

/// <summary>Several shapes, all placed by this object's transform. It takes and gives points of the world.</summary>
public sealed class CompositeShapeHelper : ShapeHelperBase
{
    [Authored] internal List<ShapeHelperBase> _shapesHelpers = [];

    public override Vector3 GetRandomPosition() =>
        _shapesHelpers.IsNullOrEmpty() ? Transform.Position : Transform.TransformPoint(_shapesHelpers.GetRandomElement().GetRandomPosition());

    /// <summary>Leaves the point where it is.</summary>
    public override void Constrain(ref Vector3 position) { }

    public override bool Contains(in Vector3 position)
    {
        var local = Transform.InverseTransformPoint(position);
        foreach (var shape in _shapesHelpers)
            if (shape.Contains(local)) return true;
        return false;
    }

    /// <summary>Drops the members that are gone.</summary>
    public void OnShapesValueChanged() => _shapesHelpers.RemoveAll(static shape => !shape.IsAlive());
}
