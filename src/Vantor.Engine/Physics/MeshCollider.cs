using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Any surface made of triangles: their fronts stop rays and moving things, and there is no inside. A convex one is filled,
/// and spans all its vertices.
/// </summary>
public sealed class MeshCollider : Collider
{
    [Authored] private Mesh? _mesh;
    [Authored] private bool _isConvex;
    private Shape? _shape;
    private Vector3 _scale;

    /// <summary>Set it again after changing its triangles.</summary>
    public Mesh? Mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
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

    private void Rebuild()
    {
        _shape = null;
        List?.MarkStale(this);
    }

    private protected override Shape Place(out Pose pose)
    {
        pose = new Pose(Transform.LocalToWorld.Translation, Transform.Rotation);
        var scale = Transform.Scale;
        if (_shape is null || _scale != scale)
            _shape = _mesh is null ? new MeshShape([], [], scale) : (_mesh.Solid ??= new MeshSolid()).ShapeOf(_mesh, scale, _isConvex);
        _scale = scale;
        return _shape;
    }
}

/// <summary>The shape last built for a mesh. Nearly all its colliders have the same scale and can share it.</summary>
internal sealed class MeshSolid
{
    private Shape? _shape;
    private Vector3 _scale;
    private bool _isConvex;
    private int _version;

    public Shape ShapeOf(Mesh mesh, Vector3 scale, bool isConvex)
    {
        if (_shape is not null && (_scale, _isConvex, _version) == (scale, isConvex, mesh.Version))
            return _shape;
        (_scale, _isConvex, _version) = (scale, isConvex, mesh.Version);
        // Points in one plane span no solid; their triangles still make a surface.
        return _shape = (isConvex ? HullShape.Around(mesh.Vertices, scale) : null) ?? (Shape)new MeshShape(mesh.Vertices, mesh.Indices, scale);
    }
}
