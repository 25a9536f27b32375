using System.Numerics;

namespace Vantor.Engine;

/// <summary>Where agents can walk, as the colliders stood when it was built. It has one storey: the highest ground at each place.</summary>
public sealed class NavigationMesh
{
    private readonly WalkableGrid _grid;
    private readonly RegionMap _regions;
    private readonly PathFinder _finder;

    public NavigationMesh(in NavigationSettings settings)
    {
        _grid = new WalkableGrid(settings);
        _regions = new RegionMap(_grid);
        _finder = new PathFinder(_grid, _regions);
    }

    /// <summary>The nearest point of the mesh, if it lies within the range.</summary>
    public bool Sample(Vector3 point, float range, out Vector3 nearest)
    {
        var place = _grid.ToCells(point);
        var isFound = _regions.Snap(ref place) != RegionMap.None;
        nearest = isFound ? _grid.ToWorld(place) : point;
        return isFound && Vector3.Distance(point, nearest) <= range;
    }

    /// <summary>
    /// Fills in the corners to walk to, the start not among them. Ends off the mesh snap to it; a goal that can't be reached gives
    /// the way to the nearest point that can. Only an empty mesh gives none.
    /// </summary>
    public void FindPath(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        var (start, goal) = (_grid.ToCells(from), _grid.ToCells(to));
        var first = _regions.Snap(ref start);
        if (first == RegionMap.None) return;
        var last = _regions.Snap(ref goal, _regions.IslandOf(first));
        foreach (var corner in _finder.Find(start, first, goal, last)) corners.Add(_grid.ToWorld(corner));
    }

    /// <summary>Whether one can walk straight from one point to the other.</summary>
    public bool IsClear(Vector3 from, Vector3 to) => _grid.IsClear(_grid.ToCells(from), _grid.ToCells(to));

    /// <summary>Where a displacement ends that slides along the mesh's edges and never leaves it.</summary>
    public Vector3 Move(Vector3 from, Vector3 offset)
    {
        var place = _grid.ToCells(from);
        if (_regions.Snap(ref place) == RegionMap.None) return from;
        var way = _grid.ToCells(from + offset) - _grid.ToCells(from);
        var steps = (int)MathF.Ceiling(way.Length() * 2);
        for (var i = 0; i < steps; i++)
        {
            var step = way / steps;
            if (_grid.IsClear(place, place + step)) place += step;
            else
            {
                if (_grid.IsOpen(place + step with { Y = 0 })) place.X += step.X;
                if (_grid.IsOpen(place + step with { X = 0 })) place.Y += step.Y;
            }
        }
        return _grid.ToWorld(place);
    }
}
