/*
 * Answers ray queries against a fixed set of triangles by walking a tree of axis-aligned boxes.
 * The constructor turns the index list into triangles, and Divide halves them recursively,
 * reordering them in place so that each leaf covers one unbroken run. Both public queries share
 * the private Cast, which skips boxes that the ray misses or enters beyond the nearest hit so far.
 * Queries only read the finished arrays and keep their own state on the stack, so they can run
 * side by side.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>A bounding volume hierarchy (BVH) that finds the nearest triangle a ray hits. Safe to ask from many threads.</summary>
internal sealed class TriangleBvh
{
    private const int TrianglesInLeaf = 4;

    private readonly Triangle[] _triangles;
    private readonly List<Node> _nodeList = [];
    private readonly Node[] _nodes;

    public TriangleBvh(IReadOnlyList<Vector3> vertices, IReadOnlyList<int> indices)
    {
        // Whole division drops an unfinished last triangle: 7 indices give 2.
        _triangles = new Triangle[indices.Count / 3];
        for (var i = 0; i < _triangles.Length; i++)
        {
            var (a, b, c) = (vertices[indices[i * 3]], vertices[indices[i * 3 + 1]], vertices[indices[i * 3 + 2]]);
            // The first corner's index goes along, since sorting in Divide loses the triangle's
            // place in the index list.
            _triangles[i] = new Triangle(a, b - a, c - a, indices[i * 3]);
        }
        // Without triangles there are no nodes, and Cast then answers false with vertex -1.
        if (_triangles.Length > 0) Divide(0, _triangles.Length);
        _nodes = [.. _nodeList];
    }

    /// <summary>Whether anything stands in the way; the first triangle met is enough.</summary>
    public bool IsBlocked(Vector3 origin, Vector3 direction, float maxDistance) => Cast(origin, direction, maxDistance, true, out _, out _);

    /// <summary>Meets the nearest triangle within a distance; tells one of its vertices.</summary>
    public bool Cast(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out int vertex) =>
        Cast(origin, direction, maxDistance, false, out distance, out vertex);

    /// <summary>
    /// Distances count in lengths of the direction, so they are world distances only if it is a
    /// unit vector. With takesAny, the hit need not be the nearest.
    /// </summary>
    private bool Cast(Vector3 origin, Vector3 direction, float maxDistance, bool takesAny, out float distance, out int vertex)
    {
        distance = maxDistance;
        vertex = -1;
        if (_nodes.Length == 0) return false;
        // Finite, so that no product below is "not a number" and the processor's own minimum and maximum will do.
        var inverse = Vector3.Clamp(Vector3.One / direction, new(-1e20f), new(1e20f));
        // An inner node takes one entry off and puts two on, so the stack grows by one a level.
        // Halving as many triangles as an int can count takes about 30 levels.
        Span<int> waiting = stackalloc int[64];
        var count = 0;
        waiting[count++] = 0;
        while (count > 0)
        {
            ref readonly var node = ref _nodes[waiting[--count]];
            var one = (node.Min - origin) * inverse;
            var other = (node.Max - origin) * inverse;
            var entries = Vector3.MinNative(one, other);
            var exits = Vector3.MaxNative(one, other);
            // The 0 rules out boxes behind the origin; the distance in the exit rules out those
            // beyond the best hit.
            var entry = float.MaxNative(float.MaxNative(entries.X, entries.Y), float.MaxNative(entries.Z, 0));
            var exit = float.MinNative(float.MinNative(exits.X, exits.Y), float.MinNative(exits.Z, distance));
            if (!(entry <= exit)) continue;
            if (node.Count == 0)
            {
                // The nearer half comes first: what it holds often settles the matter.
                var isForward = direction[node.Axis] > 0;
                // Left holds the smaller middles along the axis, so a ray going up the axis wants
                // it first: pushed last, it is popped first.
                waiting[count++] = isForward ? node.Right : node.Left;
                waiting[count++] = isForward ? node.Left : node.Right;
                continue;
            }
            for (var i = node.First; i < node.First + node.Count; i++)
                if (_triangles[i].Meets(origin, direction, ref distance)) vertex = _triangles[i].Vertex;
            if (takesAny && vertex >= 0) return true;
        }
        return vertex >= 0;
    }

    private int Divide(int first, int count)
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var (middleMin, middleMax) = (min, max);
        foreach (ref readonly var triangle in _triangles.AsSpan(first, count))
        {
            min = Vector3.Min(min, triangle.Min);
            max = Vector3.Max(max, triangle.Max);
            middleMin = Vector3.Min(middleMin, triangle.Middle);
            middleMax = Vector3.Max(middleMax, triangle.Middle);
        }
        var place = _nodeList.Count;
        // Holds the place until the children are known, so that the root is node 0, where Cast
        // begins. Ten triangles give inner nodes 0, 1 and 4, and leaves 2, 3, 5 and 6.
        _nodeList.Add(new Node(min, max, first, count, 0, 0, 0));
        if (count <= TrianglesInLeaf) return place;

        var size = middleMax - middleMin;
        var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        // Sorting stays within this range, so the ranges of other nodes hold. The split goes by
        // count, not position, so triangles with equal middles still divide and the recursion
        // ends.
        _triangles.AsSpan(first, count).Sort((a, b) => a.Middle[axis].CompareTo(b.Middle[axis]));
        var left = Divide(first, count / 2);
        var right = Divide(first + count / 2, count - count / 2);
        _nodeList[place] = new Node(min, max, 0, 0, left, right, axis);
        return place;
    }

    /// <summary>
    /// A Count of 0 marks an inner node, which uses Left, Right and Axis; a leaf uses First and
    /// Count.
    /// </summary>
    private readonly record struct Node(Vector3 Min, Vector3 Max, int First, int Count, int Left, int Right, int Axis);

    private readonly struct Triangle(Vector3 corner, Vector3 edge, Vector3 otherEdge, int vertex)
    {
        private readonly Vector3 _corner = corner;
        private readonly Vector3 _edge = edge;
        private readonly Vector3 _otherEdge = otherEdge;

        public int Vertex { get; } = vertex;
        public Vector3 Middle => _corner + (_edge + _otherEdge) / 3;
        public Vector3 Min => Vector3.Min(_corner, Vector3.Min(_corner + _edge, _corner + _otherEdge));
        public Vector3 Max => Vector3.Max(_corner, Vector3.Max(_corner + _edge, _corner + _otherEdge));

        /// <summary>
        /// Solves for the hit as corner + u * edge + v * other edge, from either side. The distance
        /// changes only on a hit.
        /// </summary>
        public bool Meets(Vector3 origin, Vector3 direction, ref float distance)
        {
            var p = Vector3.Cross(direction, _otherEdge);
            var determinant = Vector3.Dot(_edge, p);
            // The ray runs along the triangle's plane, or the triangle has no area.
            if (MathF.Abs(determinant) < 1e-12f) return false;
            var fromCorner = origin - _corner;
            var u = Vector3.Dot(fromCorner, p) / determinant;
            if (u is < 0 or > 1) return false;
            var q = Vector3.Cross(fromCorner, _edge);
            var v = Vector3.Dot(direction, q) / determinant;
            // Past the third side: u = 0.7 and v = 0.5 make 1.2.
            if (v < 0 || u + v > 1) return false;
            var here = Vector3.Dot(_otherEdge, q) / determinant;
            // The lower limit keeps a ray that starts on a surface from hitting it at once.
            if (here <= 1e-5f || here >= distance) return false;
            distance = here;
            return true;
        }
    }
}
