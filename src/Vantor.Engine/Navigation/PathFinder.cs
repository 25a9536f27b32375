using System.Numerics;

namespace Vantor.Engine;

/// <summary>Finds a corridor of regions by A*, and pulls a string tight through it (the funnel algorithm). Points are in cells.</summary>
internal sealed class PathFinder(WalkableGrid grid, RegionMap regions)
{
    /// <summary>How far a path stays off the corners that it bends round.</summary>
    private const float Clearance = 0.3f;

    /// <summary>Of ways that seem equally long, the one nearer the goal is followed first.</summary>
    private const float Eagerness = 1.02f;

    private readonly Visit[] _visits = new Visit[regions.Count];
    private readonly PriorityQueue<int, float> _open = new(regions.Count);
    private readonly List<RegionMap.Portal> _corridor = [];
    private readonly List<Vector2> _corners = [];
    private int _search;

    /// <summary>The corners after the start, good until the next call. Both ends lie in their regions, and those on one island.</summary>
    public List<Vector2> Find(Vector2 from, int first, Vector2 to, int last)
    {
        _corners.Clear();
        if (!grid.IsClear(from, to))
        {
            Search(from, first, to, last);
            PullTight(from);
        }
        _corners.Add(to);
        CutDetours(from);
        if (OpenLegs(from, regions.IslandOf(first))) CutDetours(from);
        return _corners;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>The point of a portal through which the way from one point to another is shortest.</summary>
    private static Vector2 Crossing(in RegionMap.Portal portal, Vector2 from, Vector2 to)
    {
        var along = portal.Right - portal.Left;
        var (before, after) = (MathF.Abs(Cross(along, from - portal.Left)), MathF.Abs(Cross(along, to - portal.Left)));
        var met = before + after > 0 ? Vector2.Lerp(from, to, before / (before + after)) : from;
        return portal.Left + along * Maths.Clamp01(Vector2.Dot(met - portal.Left, along) / along.LengthSquared());
    }

    private void Search(Vector2 from, int first, Vector2 to, int last)
    {
        _open.Clear();
        _visits[first] = new Visit { Search = ++_search, Entry = from };
        _open.Enqueue(first, 0);
        while (_open.TryDequeue(out var region, out _) && region != last)
        {
            ref var here = ref _visits[region];
            if (here.IsClosed) continue;
            here.IsClosed = true;
            foreach (ref readonly var portal in regions.PortalsOf(region))
            {
                ref var next = ref _visits[portal.Beyond];
                if (next.Search == _search && next.IsClosed) continue;
                var entry = Crossing(portal, here.Entry, to);
                var length = here.Length + Vector2.Distance(here.Entry, entry);
                var estimate = length + Vector2.Distance(entry, to) * Eagerness;
                if (next.Search == _search && estimate >= next.Estimate) continue;
                next = new Visit { Search = _search, Before = region, Through = portal, Entry = entry, Length = length, Estimate = estimate };
                _open.Enqueue(portal.Beyond, estimate);
            }
        }
        _corridor.Clear();
        _corridor.Add(new RegionMap.Portal(to, to, last));
        for (var region = last; region != first; region = _visits[region].Before) _corridor.Add(_visits[region].Through);
        _corridor.Reverse();
    }

    private void PullTight(Vector2 apex)
    {
        var (left, right, leftAt, rightAt) = (apex, apex, 0, 0);
        for (var i = 0; i < _corridor.Count; i++)
        {
            var portal = _corridor[i];
            if (Cross(right - apex, portal.Right - apex) >= 0)
            {
                if (Cross(left - apex, portal.Right - apex) > 0)
                {
                    i = BendAt(left, leftAt);
                    continue;
                }
                (right, rightAt) = (portal.Right, i);
            }
            if (Cross(left - apex, portal.Left - apex) > 0) continue;
            if (Cross(right - apex, portal.Left - apex) < 0) i = BendAt(right, rightAt);
            else (left, leftAt) = (portal.Left, i);
        }

        int BendAt(Vector2 corner, int portal)
        {
            _corners.Add(StepBack(corner));
            (apex, left, right, leftAt, rightAt) = (corner, corner, corner, portal, portal);
            return portal;
        }
    }

    /// <summary>Away from the closed ones of the four cells that meet at a corner.</summary>
    private Vector2 StepBack(Vector2 corner)
    {
        var away = Vector2.Zero;
        foreach (var diagonal in (ReadOnlySpan<Vector2>)[new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)])
            if (!grid.IsOpen(corner + diagonal / 2)) away -= diagonal;
        return corner + Vector2.Clamp(away, -Vector2.One, Vector2.One) * Clearance;
    }

    /// <summary>
    /// Between corners that were stepped back from, a leg may touch a third one. It then leads through the portals of its
    /// own corridor, off their ends, so that all of the path can be walked.
    /// </summary>
    private bool OpenLegs(Vector2 from, int island)
    {
        var isOpened = false;
        for (var i = 0; i < _corners.Count; from = _corners[i++])
        {
            var to = _corners[i];
            if (grid.IsClear(from, to)) continue;
            var (first, last) = (regions.Snap(ref from, island), regions.Snap(ref to, island));
            Search(from, first, to, last);
            for (var region = last; region != first; region = _visits[region].Before)
            {
                ref readonly var visit = ref _visits[region];
                var (left, right) = (visit.Through.Left, visit.Through.Right);
                var inward = Maths.Normalize(right - left) * Clearance;
                var place = Vector2.Clamp(visit.Entry, Vector2.Min(left + inward, right - inward), Vector2.Max(left + inward, right - inward));
                var onward = new Vector2(-inward.Y, inward.X);
                _corners.Insert(i, place + onward);
                _corners.Insert(i, place - onward);
            }
            isOpened = true;
        }
        return isOpened;
    }

    /// <summary>The corridor is not always the best one, so some of its corners are no obstacle's.</summary>
    private void CutDetours(Vector2 start)
    {
        var (from, kept) = (start, 0);
        for (var i = 0; i < _corners.Count; i++)
            if (i == _corners.Count - 1 || !grid.IsClear(from, _corners[i + 1])) from = _corners[kept++] = _corners[i];
        _corners.RemoveRange(kept, _corners.Count - kept);
        for (var i = 0; i + 1 < kept; i++)
        {
            var (before, after) = (i == 0 ? start : _corners[i - 1], _corners[i + 1]);
            _corners[i] = Slide(Slide(_corners[i], after, before), before, after);
        }
    }

    /// <summary>Moves a corner along one of its legs, for as long as the other leg stays clear.</summary>
    private Vector2 Slide(Vector2 corner, Vector2 toward, Vector2 otherEnd)
    {
        bool Fits(Vector2 place) => grid.IsClear(otherEnd, place) && grid.IsClear(place, toward);
        var along = Maths.Normalize(toward - corner);
        var length = Vector2.Distance(corner, toward);
        if (length < 2 || !Fits(corner + along * 2)) return corner;
        for (var step = length / 2; step > 0.5f; step /= 2)
            if (Fits(corner + along * step)) corner += along * step;
        return corner;
    }

    private struct Visit
    {
        public int Search, Before;
        public RegionMap.Portal Through;
        public Vector2 Entry;
        public float Length, Estimate;
        public bool IsClosed;
    }
}
