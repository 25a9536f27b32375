/*
 * Lays out a wall's mount at each call of UpdateMount: the head goes to the given centre, and the
 * markers go half the size from the wall centre along the world's x and y axes. OnCreated must
 * have run first, since it records the position to which the root returns.
 */
namespace Vantor.Foundation;

/// <summary>Puts a head at a wall's centre and four markers at its corners; its root stays where it was at first.</summary>
public sealed class WallMountController : Component
{
    [Authored] internal Transform _head = null!;
    [Authored] internal Transform _root = null!;
    [Authored] internal Transform _wallCenter = null!;
    [Authored] internal Transform _topLeft = null!;
    [Authored] internal Transform _topRight = null!;
    [Authored] internal Transform _bottomLeft = null!;
    [Authored] internal Transform _bottomRight = null!;
    private Vector3 _rootPosition;

    public void UpdateMount(Vector3 center, Vector2 size)
    {
        _head.Position = center;

        var middle = _wallCenter.Position;
        var (right, up) = (new Vector3(size.X / 2, 0, 0), new Vector3(0, size.Y / 2, 0));
        _topLeft.Position = middle - right + up;
        _topRight.Position = middle + right + up;
        _bottomLeft.Position = middle - right - up;
        _bottomRight.Position = middle + right - up;
        // Comes last, so that a root beneath the head is put back after being carried along.
        _root.Position = _rootPosition;
    }

    protected override void OnCreated() => _rootPosition = _root.Position;
}
