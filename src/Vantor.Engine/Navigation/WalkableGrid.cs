/*
 * Lays square cells over an area, finds the height of the ground at their centres, and decides in
 * which of them an agent may be. The constructor casts rays at the ground colliders, then closes
 * cells near edges, then those near obstacles; heights and flags stay fixed from then on. ToCells
 * and ToWorld lead between the world and the plane of cells, where the Y of a Vector2 stands for
 * z. IsOpen and IsClear go by the flags alone.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// A height field of the ground, and the cells of it in which an agent's centre may be. Open neighbours are never more than a step
/// apart, so all that is built on it works in the plane. Points are measured in cells.
/// </summary>
internal sealed class WalkableGrid
{
    private readonly NavigationSettings _settings;
    private readonly Vector2 _origin;
    /// <summary>
    /// NaN where no ray met ground. A closed cell keeps its height, which ToWorld still blends in.
    /// </summary>
    private readonly float[] _heights;
    private readonly bool[] _isOpen;

    public WalkableGrid(in NavigationSettings settings)
    {
        _settings = settings;
        var (corner, size) = (settings.Area.Min, settings.Area.Size / settings.CellSize);
        _origin = new Vector2(corner.X, corner.Z);
        (Width, Depth) = ((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Z));
        (_heights, _isOpen) = (new float[Width * Depth], new bool[Width * Depth]);
        Array.Fill(_heights, float.NaN);

        foreach (var ground in FixedColliders(settings.GroundLayers)) AddGround(ground);
        // Must come before the obstacles: the cells they close would count as edges here, and the
        // agent's radius would be kept off twice.
        KeepOffEdges();
        foreach (var obstacle in FixedColliders(settings.ObstacleLayers)) KeepOff(obstacle);
    }

    public int Width { get; }
    public int Depth { get; }

    public bool IsOpen(int x, int z) => (uint)x < (uint)Width && (uint)z < (uint)Depth && _isOpen[z * Width + x];

    public bool IsOpen(Vector2 point) => IsOpen((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y));

    public Vector2 ToCells(Vector3 point) => (new Vector2(point.X, point.Z) - _origin) / _settings.CellSize;

    /// <summary>The ground at a point of an open cell.</summary>
    public Vector3 ToWorld(Vector2 point)
    {
        var between = point - new Vector2(0.5f);
        var (x, z) = ((int)MathF.Floor(between.X), (int)MathF.Floor(between.Y));
        // Blends the heights at the four nearest cell centres: at x = 2.75, columns 2 and 3 count
        // 0.75 and 0.25. If one has no ground the result is NaN, and the cell's own height is
        // used.
        var height = float.Lerp(
            float.Lerp(HeightOf(x, z), HeightOf(x + 1, z), between.X - x),
            float.Lerp(HeightOf(x, z + 1), HeightOf(x + 1, z + 1), between.X - x), between.Y - z);
        return At(point, float.IsNaN(height) ? HeightOf((int)point.X, (int)point.Y) : height);
    }

    /// <summary>Whether the straight line stays in open cells.</summary>
    public bool IsClear(Vector2 from, Vector2 to)
    {
        var (x, z) = ((int)MathF.Floor(from.X), (int)MathF.Floor(from.Y));
        var (lastX, lastZ) = ((int)MathF.Floor(to.X), (int)MathF.Floor(to.Y));
        var (stepX, stepZ) = (Math.Sign(lastX - x), Math.Sign(lastZ - z));
        var perCell = Vector2.One / Vector2.Abs(to - from);
        // The share of the line at which it enters the next column, and below, the next row. From
        // (0.5, 0.5) to (2.5, 1.5) they start at 0.25 and 0.5, so the cells passed are (0, 0), (1,
        // 0), (1, 1) and (2, 1).
        var nextX = (stepX > 0 ? x + 1 - from.X : from.X - x) * perCell.X;
        var nextZ = (stepZ > 0 ? z + 1 - from.Y : from.Y - z) * perCell.Y;
        while (IsOpen(x, z))
        {
            if (x == lastX && z == lastZ) return true;
            // An axis that has arrived is not stepped again, so the infinity or NaN from a line
            // along the other axis is never compared. On a tie z goes first.
            if (z == lastZ || (x != lastX && nextX < nextZ)) (x, nextX) = (x + stepX, nextX + perCell.X);
            else (z, nextZ) = (z + stepZ, nextZ + perCell.Y);
        }
        return false;
    }

    private float HeightOf(int x, int z) => (uint)x < (uint)Width && (uint)z < (uint)Depth ? _heights[z * Width + x] : float.NaN;

    private Vector3 At(Vector2 point, float height)
    {
        var place = _origin + point * _settings.CellSize;
        return new Vector3(place.X, height, place.Y);
    }

    private List<Collider> FixedColliders(int layers)
    {
        var found = new List<Collider>();
        var scan = Run.Current.Physics.Colliders.Along(new SweptBox(_settings.Area.Center, _settings.Area.Extents));
        while (scan.MoveNext())
            if (scan.Current is { IsTrigger: false, IsQueryOnly: false, Body: null } and not Walker && Layers.Contains(layers, scan.Current.Object.Layer))
                found.Add(scan.Current);
        return found;
    }

    private (int FromX, int FromZ, int BelowX, int BelowZ) CellsOf(Bounds bounds)
    {
        // Cut to the grid, with the upper ends exclusive: 2.3 to 4.1 gives 2 and 5. Bounds wholly
        // outside give an empty range.
        var (from, to) = (Vector2.Max(ToCells(bounds.Min), Vector2.Zero), Vector2.Min(ToCells(bounds.Max), new Vector2(Width, Depth)));
        return ((int)from.X, (int)from.Y, (int)MathF.Ceiling(to.X), (int)MathF.Ceiling(to.Y));
    }

    private void AddGround(Collider ground)
    {
        var flattest = MathF.Cos(_settings.SteepestSlope * Maths.DegreesToRadians);
        var (top, reach) = (_settings.Area.Max.Y, _settings.Area.Size.Y);
        var cells = CellsOf(ground.Bounds);
        RayHit hit = default;
        for (var z = cells.FromZ; z < cells.BelowZ; z++)
            for (var x = cells.FromX; x < cells.BelowX; x++)
            {
                var cell = z * Width + x;
                // The highest hit sets both height and flag, so steep ground above flat ground
                // closes the cell. A comparison with NaN is false, which lets the first hit in.
                if (!ground.Raycast(At(new(x + 0.5f, z + 0.5f), top), -Vector3.UnitY, reach, ref hit) || hit.Point.Y < _heights[cell]) continue;
                (_heights[cell], _isOpen[cell]) = (hit.Point.Y, hit.Normal.Y >= flattest);
            }
    }

    /// <summary>Closes what lies within an agent's radius of a ledge, a steep slope or the end of the ground.</summary>
    private void KeepOffEdges()
    {
        // Gathered before any cell closes, or each closed cell would make edges of its neighbours
        // while the scan goes on.
        var edges = new List<(int X, int Z)>();
        for (var z = 0; z < Depth; z++)
            for (var x = 0; x < Width; x++)
            {
                var height = _heights[z * Width + x];
                if (IsOpen(x, z) && !(Joins(x - 1, z, height) && Joins(x + 1, z, height) && Joins(x, z - 1, height) && Joins(x, z + 1, height)))
                    edges.Add((x, z));
            }
        // At least half a cell, so that the edge cell itself closes even with a radius of 0. A
        // radius of 0.4 with cells of 0.25 gives 1.6, which closes the eight cells around it too.
        var radius = MathF.Max(_settings.AgentRadius / _settings.CellSize, 0.5f);
        var reach = (int)radius;
        foreach (var (x, z) in edges)
            for (var along = -reach; along <= reach; along++)
                for (var across = -reach; across <= reach; across++)
                    if (along * along + across * across < radius * radius && IsOpen(x + across, z + along))
                        _isOpen[(z + along) * Width + x + across] = false;
    }

    private bool Joins(int x, int z, float height) => IsOpen(x, z) && MathF.Abs(_heights[z * Width + x] - height) <= _settings.StepHeight + 0.001f;

    private void KeepOff(Collider obstacle)
    {
        // An agent may stand anywhere in a cell, not only at its centre.
        var radius = _settings.AgentRadius + _settings.CellSize * 0.5f;
        var bounds = obstacle.Bounds;
        var cells = CellsOf(bounds.Expand(radius * 2));
        for (var z = cells.FromZ; z < cells.BelowZ; z++)
            for (var x = cells.FromX; x < cells.BelowX; x++)
            {
                var cell = z * Width + x;
                // An obstacle that ends at the knee or lower is stepped over, and one that starts
                // at the head or higher is walked under.
                var (knee, head) = (_heights[cell] + _settings.StepHeight, _heights[cell] + _settings.AgentHeight);
                if (!_isOpen[cell] || bounds.Max.Y <= knee || bounds.Min.Y >= head) continue;
                var center = new Vector2(x + 0.5f, z + 0.5f);
                // With the default settings the radius is 0.525, and the segment runs from 0.3 to
                // 1.275 above the ground. For a low agent it shrinks to a point at the knee.
                var body = new Segment(At(center, knee), At(center, MathF.Max(head - radius, knee)));
                _isOpen[cell] = obstacle.Gap(body, radius, out _, out _) >= radius;
            }
    }
}
