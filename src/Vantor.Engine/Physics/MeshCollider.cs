using System.Numerics;

namespace Vantor.Engine;

/// <summary>The triangles of a solid, clockwise seen from outside. Colliders share it, and the search tree built for it.</summary>
public sealed class CollisionMesh(Vector3[] vertices, int[] indices) : IAsset
{
    Shape? _shape;
    Vector3 _scale;
    bool _isConvex;

    /// <summary>Nearly all colliders of one mesh have the same scale, so the last shape is the one to keep.</summary>
    internal Shape ShapeFor(Vector3 scale, bool isConvex)
    {
        if (_shape is not null && _scale == scale && _isConvex == isConvex)
            return _shape;
        (_scale, _isConvex) = (scale, isConvex);
        // Points in one plane span no solid; their triangles still make a surface.
        return _shape = (isConvex ? HullShape.Around(vertices, scale) : null) ?? (Shape)new MeshShape(vertices, indices, scale);
    }
}

/// <summary>
/// Any surface made of triangles: their fronts stop rays and moving things, and there is no inside. A convex one is filled,
/// and spans all its vertices.
/// </summary>
public sealed class MeshCollider : Collider
{
    [Authored] CollisionMesh? _surfaces;
    [Authored] bool _isConvex;
    Shape? _shape;
    Vector3 _scale;

    public CollisionMesh? Surfaces
    {
        get => _surfaces;
        set
        {
            _surfaces = value;
            Rebuild();
        }
    }

    public bool IsConvex
    {
        get => _isConvex;
        set
        {
            _isConvex = value;
            Rebuild();
        }
    }

    void Rebuild()
    {
        _shape = null;
        List?.MarkStale(this);
    }

    private protected override Shape Place(out Pose pose)
    {
        pose = new Pose(Transform.LocalToWorld.Translation, Transform.Rotation);
        var scale = Transform.Scale;
        if (_shape is null || _scale != scale)
            _shape = _surfaces?.ShapeFor(scale, _isConvex) ?? new MeshShape([], [], scale);
        _scale = scale;
        return _shape;
    }
}
