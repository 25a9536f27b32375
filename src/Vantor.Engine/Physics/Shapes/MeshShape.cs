/*
 * Answers collision queries for a loose set of triangles. The constructor collects them, and Build
 * sorts them in place so that each node of the tree covers one unbroken run of the array. Search
 * walks the tree without recursion and hands out candidates; Raycast and Sweep shorten its path
 * with each nearer hit, while Gap and Overlaps search a box at rest. Gap, Sweep and Overlaps load
 * each candidate into the shared _single, so on one mesh these queries must run one at a time.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Any surface made of triangles. They lie in a bounding volume hierarchy (BVH) built once, in the mesh's own space, so that
/// moving the mesh costs nothing. Only the fronts stop rays and sweeps; there is no inside.
/// </summary>
internal sealed class MeshShape : Shape
{
    private const int TrianglesInLeaf = 4;

    /// <summary>A node of the BVH. Nodes stand in depth-first order; a query that
    /// misses a node's box goes on at the node to skip to.</summary>
    private struct Node
    {
        public Vector3 Middle, Half;
        /// <summary>
        /// SkipTo is the index just past the last node below this one. Count is 0 in an inner node,
        /// which therefore offers no triangles of its own.
        /// </summary>
        public int SkipTo, First, Count;
    }

    private readonly Triangle[] _triangles;
    private readonly Node[] _nodes;
    private readonly TriangleShape _single = new();

    /// <summary>Builds the BVH. Degenerate triangles are left out, but counted in the numbers of the others.</summary>
    public MeshShape(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices, Vector3 scale)
    {
        // A mirrored mesh would show its backs.
        var mirrored = scale.X * scale.Y * scale.Z < 0;
        var triangles = new List<Triangle>(indices.Length / 3);
        // One or two indices left over at the end make no triangle and are ignored.
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var a = vertices[indices[i]] * scale;
            var b = vertices[indices[mirrored ? i + 2 : i + 1]] * scale;
            var c = vertices[indices[mirrored ? i + 1 : i + 2]] * scale;
            var triangle = new Triangle(a, b, c, i / 3);
            if (triangle.Normal != Vector3.Zero)
                triangles.Add(triangle);
        }
        _triangles = [.. triangles];
        var nodes = new List<Node>();
        if (_triangles.Length > 0)
            Build(nodes, 0, _triangles.Length);
        _nodes = [.. nodes];
    }

    private void Build(List<Node> nodes, int first, int count)
    {
        var span = _triangles.AsSpan(first, count);
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var triangle in span)
        {
            min = Vector3.Min(min, triangle.Min);
            max = Vector3.Max(max, triangle.Max);
        }
        var number = nodes.Count;
        // A hair wider, so that rounding never hides a triangle that lies in a face of its box.
        var node = new Node { Middle = (min + max) * 0.5f, Half = (max - min) * 0.5f + new Vector3(1e-4f), First = first };
        // Takes its place before the children are built, so that the first child follows directly.
        // The node is a struct, so the finished copy has to be written back at the end.
        nodes.Add(node);
        if (count <= TrianglesInLeaf)
            node.Count = count;
        else
        {
            var size = max - min;
            var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
            // Min plus Max is twice the middle of the triangle's box, which is enough for
            // ordering. The sort is not stable, so the number settles ties and makes the tree the
            // same each time.
            span.Sort((a, b) =>
            {
                var order = (a.Min[axis] + a.Max[axis]).CompareTo(b.Min[axis] + b.Max[axis]);
                return order != 0 ? order : a.Number.CompareTo(b.Number);
            });
            Build(nodes, first, count / 2);
            Build(nodes, first + count / 2, count - count / 2);
        }
        // Ten triangles split into 5 and 5, then 2, 3, 2 and 3, which makes seven nodes. The root
        // skips to 7, its halves at 1 and 4 skip to 4 and 7, and each leaf skips to the node after
        // it.
        node.SkipTo = nodes.Count;
        nodes[number] = node;
    }

    /// <summary>Goes through the triangles whose nodes a swept box meets.</summary>
    private ref struct Search(MeshShape mesh, in SweptBox path)
    {
        private readonly Node[] _nodes = mesh._nodes;
        private SweptBox _path = path;
        /// <summary>
        /// _node is the next node to test, and _next up to _end are the triangles still to hand
        /// out. All start at 0, so the first call begins at the root.
        /// </summary>
        private int _node, _next, _end;

        public void Shorten(float reach) => _path.Shorten(reach);

        public bool Next(out int triangle)
        {
            while (_next == _end)
            {
                if (_node >= _nodes.Length)
                {
                    triangle = -1;
                    return false;
                }
                ref readonly var node = ref _nodes[_node];
                if (_path.Meets(node.Middle, node.Half))
                {
                    // For an inner node both become equal and the loop goes on to its first child,
                    // the next node. After a leaf, the next node is also the one to skip to.
                    _next = node.First;
                    _end = node.First + node.Count;
                    _node++;
                }
                else
                    _node = node.SkipTo;
            }
            triangle = _next++;
            return true;
        }
    }

    public override void Project(Vector3 axis, out float middle, out float half)
    {
        middle = half = 0;
        if (_nodes.Length == 0)
            return;
        // The root's box stands for the whole mesh, so the extent may be wider than the triangles
        // but never narrower.
        middle = Vector3.Dot(axis, _nodes[0].Middle);
        half = Vector3.Dot(Vector3.Abs(axis), _nodes[0].Half);
    }

    public override bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit)
    {
        var search = new Search(this, new SweptBox(origin, Vector3.Zero, direction, reach));
        var best = -1;
        while (search.Next(out var triangle))
        {
            var distance = _triangles[triangle].Raycast(origin, direction);
            // A hit exactly at the given reach counts, but among equal distances the first one
            // found stays.
            if (distance > reach || (best >= 0 && distance == reach))
                continue;
            best = triangle;
            reach = distance;
            search.Shorten(reach);
        }
        if (best < 0)
            return false;
        hit.Distance = reach;
        hit.Point = origin + direction * reach;
        hit.Normal = _triangles[best].Normal;
        hit.Triangle = _triangles[best].Number;
        return true;
    }

    /// <summary>The gap to the nearest triangle within reach, else infinity.</summary>
    public override float Gap(in Segment segment, float reach, out Vector3 point, out Vector3 normal)
    {
        // Grown by the reach, the box takes in whatever could lie that near to the segment.
        var half = segment.HalfSize + new Vector3(reach);
        var search = new Search(this, new SweptBox(segment.Middle, half));
        var best = float.PositiveInfinity;
        point = normal = default;
        while (search.Next(out var triangle))
        {
            _single.Triangle = _triangles[triangle];
            var gap = _single.Gap(segment, reach, out var onTriangle, out var away);
            if (gap < best)
                (best, point, normal) = (gap, onTriangle, away);
        }
        return best;
    }

    public override bool Sweep(in Segment segment, float radius, Vector3 direction, float reach, bool mayStartInside, ref RayHit hit)
    {
        var half = segment.HalfSize + new Vector3(radius);
        var search = new Search(this, new SweptBox(segment.Middle, half, direction, reach));
        var found = false;
        RayHit touch = default;
        while (search.Next(out var triangle))
        {
            _single.Triangle = _triangles[triangle];
            // What starts in one triangle starts in the whole mesh.
            if (!mayStartInside && _single.Gap(segment, radius, out _, out _) < radius)
                return false;
            // Backs and triangles parallel to the movement do not stop it. Each attempt goes into
            // touch first, so that one that is no nearer leaves the best hit as it was.
            if (Vector3.Dot(_triangles[triangle].Normal, direction) >= 0
                || !_single.Sweep(segment, radius, direction, reach, mayStartInside, ref touch)
                || (found && touch.Distance >= reach))
                continue;
            found = true;
            hit = touch;
            hit.Triangle = _triangles[triangle].Number;
            reach = touch.Distance;
            search.Shorten(reach);
        }
        return found;
    }

    /// <summary>The triangle that another solid sinks deepest into.</summary>
    public bool Overlaps(in Pose pose, Shape other, in Pose otherPose, out Vector3 wayOut, out float depth)
    {
        wayOut = default;
        depth = 0;
        var found = false;
        // The tree lies in the mesh's own space, so the other solid is boxed there rather than in
        // the world.
        other.Surround(otherPose, pose, out var middle, out var half);
        var search = new Search(this, new SweptBox(middle, half));
        while (search.Next(out var triangle))
        {
            _single.Triangle = _triangles[triangle];
            // The other solid goes first, so the way out is the one that frees it, not the mesh.
            if (!Overlap.OfFlatSided(other, otherPose, _single, pose, out var away, out var deep) || (found && deep <= depth))
                continue;
            (wayOut, depth, found) = (away, deep, true);
        }
        return found;
    }

    protected override Vector3 Nearest(Vector3 point)
    {
        // A segment without length stands for the point. Where no triangle lies within the reach
        // of 1e6, the result is the zero vector.
        Gap(new Segment(point, point), 1e6f, out var nearest, out _);
        return nearest;
    }

    protected override float Depth(Vector3 point, out Vector3 wayOut)
    {
        wayOut = Vector3.UnitY;
        return 0;
    }
}
