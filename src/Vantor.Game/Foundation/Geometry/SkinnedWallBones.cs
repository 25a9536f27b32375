/*
 * Places the four corner bones of a wall round its root. The base class only keeps Size and Scale;
 * a subclass's Size setter stores the size with the signs its armature needs and then calls
 * MoveCorners, which reads that stored value. The getter therefore returns the signed size.
 */
namespace Vantor.Foundation;

/// <summary>The root and the four corner bones of a wall that can be stretched.</summary>
public class SkinnedWallBones
{
    internal Transform _root = null!;
    internal Transform _topLeft = null!;
    internal Transform _topRight = null!;
    internal Transform _bottomLeft = null!;
    internal Transform _bottomRight = null!;

    /// <summary>Which way the armature's axes run.</summary>
    internal Vector2 _rootDirection = new(-1, -1);

    protected Vector2 _size = Vector2.One;
    protected Vector2 _scale = Vector2.One;

    public Transform Root => _root;
    public Transform TopLeft => _topLeft;
    public Transform TopRight => _topRight;
    public Transform BottomLeft => _bottomLeft;
    public Transform BottomRight => _bottomRight;

    public virtual Vector2 Size
    {
        get => _size;
        set => _size = value;
    }

    public virtual Vector2 Scale
    {
        get => _scale;
        set => _scale = value;
    }

    protected void MoveCorners()
    {
        // The corners take the root's x and y but the depth of the top left bone. A stored size of
        // (-4, -2) puts the top left at (-2, -1) from the root and the top right at (2, -1).
        var middle = _root.Position with { Z = _topLeft.Position.Z };
        var (half, flipped) = (new Vector3(_size / 2, 0), new Vector3(-_size.X / 2, _size.Y / 2, 0));
        _topLeft.Position = middle + half;
        _topRight.Position = middle + flipped;
        _bottomLeft.Position = middle - flipped;
        _bottomRight.Position = middle - half;
    }
}

/// <summary>Corners that follow the wall's size.</summary>
public sealed class SkinnedWallScaleBones : SkinnedWallBones
{
    public override Vector2 Size
    {
        get => base.Size;
        set
        {
            base.Size = value * _rootDirection;
            MoveCorners();
        }
    }
}
