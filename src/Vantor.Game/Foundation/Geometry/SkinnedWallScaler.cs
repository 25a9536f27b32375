namespace Vantor.Foundation;

/// <summary>
/// Stretches a target wall to any size by its corner bones, so that its borders keep their shape, and takes
/// colliders and mount along.
/// </summary>
public sealed class SkinnedWallScaler : Component
{
    [Authored] internal WallMountController? _mountController;
    [Authored] internal Vector2 _armatureScale = Vector2.One;
    [Authored] internal Vector2 _size = Vector2.One;
    [Authored] internal Vector2 _sizePadding = Vector2.One;
    [Authored] internal Vector2 _boundsPadding = Vector2.One;
    [Authored] internal SkinnedWallScaleBones _scaleBones = new();
    [Authored] internal SkinnedWallEdgeBones? _edgeBones;
    [Authored] internal MeshRenderer? _skinnedRenderMesh;

    /// <summary>Carries the colliders.</summary>
    [Authored] internal Transform? _colliderGroups;

    /// <summary>Its gizmo shows as if it were selected.</summary>
    [Authored] internal bool _bIsSelected = true;

    public Vector2 Size => _size;
    public Vector2 SizePadding => _sizePadding;
    public Vector2 BoundsPadding => _boundsPadding;
    public Vector2 PaddedSize => _size + _boundsPadding;

    public void SetSize(Vector2 size) => SetSize(size, _sizePadding);

    public void SetSize(Vector2 size, Vector2 padding)
    {
        _size = size;
        _sizePadding = padding;
        UpdateSize();
    }

    public void UpdateSize()
    {
        _scaleBones.Size = _size + _sizePadding;

        if (_skinnedRenderMesh.IsAlive())
        {
            // The mesh is as wide as its x axis, as high as its z axis and as thick as its y axis.
            var (size, thickness) = (PaddedSize / _armatureScale, (2 * _boundsPadding.X + 1) / _armatureScale.X);
            _skinnedRenderMesh.LocalBounds = _skinnedRenderMesh.LocalBounds with { Size = new Vector3(size.X, thickness, size.Y) };
        }

        var outerSize = _size + _boundsPadding / 2;
        if (_colliderGroups.IsAlive())
            _colliderGroups.LocalScale = new Vector3(outerSize, 1);
        if (_mountController.IsAlive())
            _mountController.UpdateMount(Transform.LocalPosition, outerSize);
    }

    protected override void OnDrawGizmos()
    {
        if (_bIsSelected)
            DrawOutline();
    }

    protected override void OnDrawGizmosSelected()
    {
        if (!_bIsSelected)
            DrawOutline();
    }

    private void DrawOutline()
    {
        Gizmos.Color = new Color(1, 1, 0);
        Gizmos.DrawWireSphere(Transform.Position, 0.1f);
        if (_skinnedRenderMesh.IsAlive())
            Gizmos.DrawWireCube(Transform.Position, _skinnedRenderMesh.Bounds.Size);
    }
}
