using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Draws a mesh at its object's place. With joints (rigid skinning), each vertex follows the transform that its joint number names;
/// that moves people's limbs, and stretches walls and capsules without bending their edges.
/// </summary>
public sealed class MeshRenderer : Renderer
{
    /// <summary>The most joints a mesh can have.</summary>
    public const int MaxJoints = 18;

    [Authored] private Mesh? _mesh;
    [Authored] private Transform[] _joints = [];
    [Authored] private Bounds? _localBounds;

    public Mesh? Mesh
    {
        get => _mesh;
        set => _mesh = value;
    }

    /// <summary>The transforms that move the vertices; none means that the object's own moves all of them.</summary>
    public Transform[] Joints
    {
        get => _joints;
        set => _joints = value;
    }

    /// <summary>The light that was baked for its place, as a factor for red, green and blue.</summary>
    [field: Authored] public Vector3 BakedLight { get; set; } = Vector3.One;

    /// <summary>The box by which it is culled, in its own space. Needed only where joints reach beyond the mesh.</summary>
    public Bounds LocalBounds
    {
        get => _localBounds ?? _mesh?.Bounds ?? default;
        set => _localBounds = value;
    }

    public override Bounds Bounds => LocalBounds.Transform(Transform.LocalToWorld);

    internal override void AddTo(DrawList list)
    {
        if (_mesh is not { } mesh) return;
        var bounds = Bounds;
        if (!list.Sees(bounds)) return;
        if (mesh.Capsules.Length > 0) list.Capsules.Add(this);
        if (mesh.Indices.Length == 0) return;
        var distance = Vector3.Distance(bounds.Center, list.View.Eye);
        if (distance > list.Quality.LodDistance && mesh.LowDetail is { } coarse) mesh = coarse;
        var parts = Math.Max(1, mesh.MaterialStarts.Length);
        for (var part = 0; part < parts; part++)
        {
            var material = MaterialAt(part);
            (material.IsTransparent ? list.Panes : material.IsGround ? list.Floors : list.Models).Add(new ModelDraw(this, mesh, material, part, distance, list.Occlusion));
        }
    }

    /// <summary>Copies the places of its joints, or its own, and tells how many there are.</summary>
    internal int CopyPlaces(Span<Matrix4x4> places)
    {
        if (_joints.Length == 0)
        {
            places[0] = Transform.LocalToWorld;
            return 1;
        }
        for (var i = 0; i < _joints.Length; i++) places[i] = _joints[i].LocalToWorld;
        return _joints.Length;
    }
}
