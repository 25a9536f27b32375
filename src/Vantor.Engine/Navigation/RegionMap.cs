/*
 * Covers the open cells of a grid with rectangles of at most 32 cells a side, links those that
 * touch by portals, and marks which can be reached from each other. The constructor does all of
 * it, in an order that matters: each cell must have its region before portals can name the region
 * beyond, and islands are found by following portals. A region's number is its index in the array,
 * and the cell table and the portals refer to it by that number.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>The open cells of a grid, merged into rectangles that know their neighbours: the polygons of the navigation mesh.</summary>
internal sealed class RegionMap
{
    public const int None = -1;

    /// <summary>In cells. Larger rectangles would make searches shorter, but their estimates of a way's length worse.</summary>
    private const int LongestSide = 32;

    /// <summary>Keeps a point clear of the next cell whatever the rounding.</summary>
    private const float Inset = 0.02f;

    private readonly WalkableGrid _grid;
    /// <summary>
    /// Row by row along x. None marks a cell that no rectangle has taken, which after the
    /// constructor means a closed one.
    /// </summary>
    private readonly int[] _regionOfCell;
    private readonly List<Portal> _portals = [];
    private readonly Region[] _regions;

    public RegionMap(WalkableGrid grid)
    {
        _grid = grid;
        _regionOfCell = new int[grid.Width * grid.Depth];
        Array.Fill(_regionOfCell, None);
        var regions = new List<Region>();
        for (var z = 0; z < grid.Depth; z++)
            for (var x = 0; x < grid.Width; x++)
                if (IsFree(x, z)) regions.Add(Grow(x, z, regions.Count));
        _regions = [.. regions];
        // By reference, since a region is a struct and the range that Link writes must land in the
        // array.
        foreach (ref var region in _regions.AsSpan()) Link(ref region);
        for (var i = 0; i < _regions.Length; i++)
            if (_regions[i].Island == None) MarkIsland(i);
    }

    public int Count => _regions.Length;

    /// <summary>Regions of one island can be reached from each other.</summary>
    public int IslandOf(int region) => _regions[region].Island;

    public ReadOnlySpan<Portal> PortalsOf(int region) =>
        CollectionsMarshal.AsSpan(_portals)[_regions[region].Portals];

    /// <summary>Moves the point to the nearest open place, on one island if that is given, and answers with its region.</summary>
    public int Snap(ref Vector2 point, int island = None)
    {
        var found = RegionAt((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y));
        if (found != None && (island == None || _regions[found].Island == island)) return found;
        // The first region wins a tie. If none qualifies, the point stays as it was and the answer
        // is None.
        var (wanted, nearest) = (point, float.MaxValue);
        found = None;
        for (var i = 0; i < _regions.Length; i++)
        {
            ref var region = ref _regions[i];
            if (island != None && region.Island != island) continue;
            // With a region from (3, 2) to (5, 4), the point (6, 3) becomes (4.98, 3). Without the
            // inset it would be at x = 5, which is already the next cell.
            var inside = Vector2.ClampNative(wanted, region.Min + new Vector2(Inset), region.Max - new Vector2(Inset));
            var distance = Vector2.DistanceSquared(inside, wanted);
            if (distance < nearest) (nearest, point, found) = (distance, inside, i);
        }
        return found;
    }

    private int RegionAt(int x, int z) => _grid.IsOpen(x, z) ? _regionOfCell[z * _grid.Width + x] : None;

    private bool IsFree(int x, int z) => _grid.IsOpen(x, z) && _regionOfCell[z * _grid.Width + x] == None;

    private Region Grow(int x, int z, int number)
    {
        var (width, depth) = (1, 1);
        // Adds a column and a row by turns. A side that was stopped stays stopped, as the strip it
        // needs only gets longer. In a free patch 3 wide and 2 deep, the size goes from 1 by 1 to
        // 2 by 2, then to 3 by 2.
        for (bool widens = true, deepens = true; widens || deepens;)
        {
            widens = widens && width < LongestSide && IsFree(x + width, z, 0, 1, depth);
            if (widens) width++;
            deepens = deepens && depth < LongestSide && IsFree(x, z + depth, 1, 0, width);
            if (deepens) depth++;
        }
        for (var row = z; row < z + depth; row++) _regionOfCell.AsSpan(row * _grid.Width + x, width).Fill(number);
        // The default of 0 would pass for an island, and the constructor would never mark the
        // region.
        return new Region { Min = new(x, z), Max = new(x + width, z + depth), Island = None };
    }

    private bool IsFree(int x, int z, int stepX, int stepZ, int length)
    {
        for (var i = 0; i < length; i++)
            if (!IsFree(x + i * stepX, z + i * stepZ)) return false;
        return true;
    }

    private void Link(ref Region region)
    {
        var first = _portals.Count;
        var (min, max) = (region.Min, region.Max);
        LinkSide(new(min.X, max.Y), max);
        LinkSide(max, new(max.X, min.Y));
        LinkSide(new(max.X, min.Y), min);
        LinkSide(min, new(min.X, max.Y));
        region.Portals = first.._portals.Count;
    }

    /// <summary>Left and right are as one sees them on the way out.</summary>
    private void LinkSide(Vector2 left, Vector2 right)
    {
        var along = new Vector2(MathF.Sign(right.X - left.X), MathF.Sign(right.Y - left.Y));
        // Leads from a cell's corner on the edge to the middle of the cell outside. Where along is
        // (1, 0), it is (0.5, 0.5), so from (0, 1) the place looked at is (0.5, 1.5).
        var toOuterCell = (along + new Vector2(-along.Y, along.X)) / 2;
        var last = None;
        for (var at = left; at != right; at += along)
        {
            var outside = at + toOuterCell;
            var neighbour = RegionAt((int)MathF.Floor(outside.X), (int)MathF.Floor(outside.Y));
            // Cells in a row with the same neighbour lengthen one portal; a closed cell or another
            // neighbour ends it.
            if (neighbour != None && neighbour == last) _portals[^1] = _portals[^1] with { Right = at + along };
            else if (neighbour != None) _portals.Add(new Portal(at, at + along, neighbour));
            last = neighbour;
        }
    }

    /// <summary>
    /// Floods through the portals. The island gets the number of the region it starts from, and
    /// regions are marked before they are pushed, so that none is pushed twice.
    /// </summary>
    private void MarkIsland(int first)
    {
        _regions[first].Island = first;
        var open = new Stack<int>([first]);
        while (open.TryPop(out var region))
            foreach (var portal in PortalsOf(region))
            {
                if (_regions[portal.Beyond].Island != None) continue;
                _regions[portal.Beyond].Island = first;
                open.Push(portal.Beyond);
            }
    }

    /// <summary>The stretch of a region's edge that it shares with another.</summary>
    public readonly record struct Portal(Vector2 Left, Vector2 Right, int Beyond);

    private struct Region
    {
        public Vector2 Min, Max;
        public Range Portals;
        public int Island;
    }
}
