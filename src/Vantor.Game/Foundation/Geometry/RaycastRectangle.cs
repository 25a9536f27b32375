namespace Vantor.Foundation;

/// <summary>
/// An upright area between two points, always turned to whoever looks at it, and a grid of rays that tells
/// how much of it can be seen.
/// </summary>
public sealed class RaycastRectangle : Component
{
    [Authored] internal GridPlacement _gridDistribution;
    [Authored] internal Transform _top = null!;
    [Authored] internal Transform _bottom = null!;
    [Authored] internal float _width = 1;
    [Authored] internal int _horSteps = 4;
    [Authored] internal int _vertSteps = 4;
    private RaycastRectangleHit[,] _grid = new RaycastRectangleHit[0, 0];
    private Vector3 _viewPoint;

    public enum GridPlacement
    {
        /// <summary>Rays go to the centres of the cells.</summary>
        GridCenter = 0,

        /// <summary>Rays go to the corners of the cells, those on the edge too; needs two steps each way.</summary>
        GridIntersection = 1,
    }

    public GridPlacement GridDistribution
    {
        get => _gridDistribution;
        set => _gridDistribution = value;
    }

    public Transform Top
    {
        get => _top;
        set => _top = value;
    }

    public Transform Bottom
    {
        get => _bottom;
        set => _bottom = value;
    }

    public float Width
    {
        get => _width;
        set => _width = value;
    }

    public int HorizontalSteps
    {
        get => _horSteps;
        set => _horSteps = value;
    }

    public int VerticalSteps
    {
        get => _vertSteps;
        set => _vertSteps = value;
    }

    public float Height => Vector3.Distance(_top.Position, _bottom.Position);
    public Vector3 TopLeft => Corner(-1, 1);
    public Vector3 TopRight => Corner(1, 1);
    public Vector3 BottomLeft => Corner(-1, -1);
    public Vector3 BottomRight => Corner(1, -1);
    public bool ValidSetup => _top.IsAlive() && _bottom.IsAlive();

    private Vector3 Up => Maths.Normalize(_top.Position - _bottom.Position);
    private Vector3 Center => (_top.Position + _bottom.Position) / 2;

    /// <summary>Whether any part of the rectangle is in the camera's view and not hidden.</summary>
    public static bool VisibleFromCamera(RaycastRectangle rectangle, Camera camera, int layerMask)
    {
        rectangle.Raycast(camera.Transform.Position, out var grid, layerMask);
        foreach (var cell in grid)
        {
            if (!cell.Hit.Collider.IsAlive() && camera.FrustumContainsPoint(cell.Target))
                return true;
        }

        return false;
    }

    /// <summary>
    /// Answers how many rays are blocked. The grid's first index runs across from the left, its second down; it is good until the next call.
    /// </summary>
    public int Raycast(Vector3 origin, out RaycastRectangleHit[,] grid, int layerMask)
    {
        _viewPoint = origin;
        var (columns, rows) = (Math.Max(_horSteps, 0), Math.Max(_vertSteps, 0));
        if (_grid.GetLength(0) != columns || _grid.GetLength(1) != rows)
            _grid = new RaycastRectangleHit[columns, rows];
        grid = _grid;

        var isAtCorners = _gridDistribution == GridPlacement.GridIntersection;
        var cells = isAtCorners ? new Vector2(_horSteps - 1, _vertSteps - 1) : new Vector2(_horSteps, _vertSteps);
        var offset = isAtCorners ? 0 : 0.5f;
        var (corner, across, down) = (TopLeft, TopRight - TopLeft, BottomLeft - TopLeft);

        var blocked = 0;
        for (var column = 0; column < grid.GetLength(0); column++)
        {
            for (var row = 0; row < grid.GetLength(1); row++)
            {
                var target = corner + across * ((column + offset) / cells.X) + down * ((row + offset) / cells.Y);
                if (Physics.Linecast(origin, target, out var hit, layerMask))
                    blocked++;
                grid[column, row] = new RaycastRectangleHit(target, hit);
            }
        }

        return blocked;
    }

    private Vector3 Corner(int side, int end)
    {
        var toViewer = Maths.ProjectOnPlane(_viewPoint - Center, Up);
        var right = Maths.Normalize(Vector3.Cross(Up, toViewer));
        return Center + right * (side * _width / 2) + Up * (end * Height / 2);
    }

    /// <summary>One ray: where it went, and what stood in its way, if anything.</summary>
    public readonly record struct RaycastRectangleHit(Vector3 Target, RayHit Hit);
}
