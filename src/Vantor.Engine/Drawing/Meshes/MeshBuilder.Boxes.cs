/*
 * Adds boxes, extruded outlines and flat panes to the mesh, giving each vertex its normal
 * explicitly so that edges come out hard or soft by choice. A box is computed straight from its
 * eight corners. The outline shapes work in a (z, y) plane with x as depth: the extrusion lays
 * walls and bevels itself and leaves its two caps to the ear clipper, while sections and panes
 * reach other axes by changing Place for one call and then restoring it. Outlines must be
 * counter-clockwise before edge normals or ears are computed, so the public methods normalise them
 * first.
 */
using System.Numerics;

namespace Vantor.Engine;

public sealed partial class MeshBuilder
{
    /// <summary>
    /// A box with bevelled edges. The bevel keeps the normals of the two faces beside it, which makes edges catch the light.
    /// </summary>
    public void AddBox(Vector3 center, Vector3 size, float bevel = 0)
    {
        var half = size / 2;
        // Staying below the smallest half keeps some area on the faces: a half size of 1 allows a
        // bevel of at most 0.98.
        bevel = MathF.Min(bevel, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.98f);
        var first = _vertices.Count;
        // Each corner is three vertices, one for each face that meets there.
        for (var corner = 0; corner < 8; corner++)
        {
            // Bits 0, 1 and 2 of the corner number choose the positive side on x, y and z, so
            // corner 5 is (+x, -y, +z).
            var side = new Vector3((corner & 1) != 0 ? 1 : -1, (corner & 2) != 0 ? 1 : -1, (corner & 4) != 0 ? 1 : -1);
            for (var axis = 0; axis < 3; axis++)
            {
                var normal = Vector3.Zero;
                normal[axis] = side[axis];
                // The vertex lies on its face's full extent but is pulled in by the bevel along
                // the other two axes. With half size 1 and bevel 0.1, the x vertex of corner 7 is
                // at (1, 0.9, 0.9) from the centre.
                AddVertex(center + side * (half - new Vector3(bevel)) + normal * bevel, normal);
            }
        }
        int Vertex(int corner, int axis) => first + corner * 3 + axis;

        for (var axis = 0; axis < 3; axis++)
        {
            var (along, across, far) = (1 << (axis + 1) % 3, 1 << (axis + 2) % 3, 1 << axis);
            // Runs twice, for 0 and far: the faces on the negative and positive side of the axis.
            for (var side = 0; side <= far; side += far)
                AddQuad(Vertex(side, axis), Vertex(side | along, axis), Vertex(side | along | across, axis), Vertex(side | across, axis));
        }
        // Without a bevel a corner's three vertices coincide, so the strips and corner triangles
        // below would have no area.
        if (bevel <= 0) return;
        for (var axis = 0; axis < 3; axis++)
        {
            var (one, other) = ((axis + 1) % 3, (axis + 2) % 3);
            for (var edge = 0; edge < 4; edge++)
            {
                // Picks one of the four edges parallel to the axis. For axis 0 and edge 3, near is
                // 6 and far is 7: the x edge at +y and +z, bridged from the y face to the z face.
                var near = (edge & 1) << one | (edge >> 1) << other;
                var far = near | 1 << axis;
                AddQuad(Vertex(near, one), Vertex(far, one), Vertex(far, other), Vertex(near, other));
            }
        }
        for (var corner = 0; corner < 8; corner++) AddTriangle(Vertex(corner, 0), Vertex(corner, 1), Vertex(corner, 2));
    }

    /// <summary>
    /// Extrudes an outline along x, with bevelled edges. The outline's points are (z, y), so a side view can be read off.
    /// </summary>
    public void AddExtrusion(ReadOnlySpan<Vector2> outline, float fromX, float toX, float bevel)
    {
        var points = CounterClockwise(outline);
        var count = points.Length;
        var edgeNormals = new Vector2[count];
        for (var i = 0; i < count; i++)
        {
            var edge = Vector2.Normalize(points[(i + 1) % count] - points[i]);
            // Points outward only because the outline is counter-clockwise: a bottom edge (1, 0)
            // gives (0, -1). Repeated neighbouring points would make the normal NaN.
            edgeNormals[i] = new Vector2(edge.Y, -edge.X);
        }
        var inner = new Vector2[count];
        for (var i = 0; i < count; i++)
        {
            var outward = edgeNormals[(i + count - 1) % count] + edgeNormals[i];
            // Dividing by half the squared length moves both adjoining edges inward by exactly the
            // bevel; at a right angle that is one bevel along each. The floor of 0.6 limits the
            // shift where the outline turns by more than about 134 degrees, and prevents division
            // by zero when it doubles back.
            inner[i] = points[i] - outward * (2 / MathF.Max(outward.LengthSquared(), 0.6f) * bevel);
        }

        for (var i = 0; i < count; i++)
        {
            var next = (i + 1) % count;
            // The threshold is about 41 degrees: a regular 12-gon (30 degrees a corner) is shaded
            // round, an octagon (45) keeps its creases. Both edges at a soft corner arrive at the
            // same sum, so no seam shows.
            var normalHere = Soften(edgeNormals[(i + count - 1) % count], edgeNormals[i]);
            var normalNext = Soften(edgeNormals[next], edgeNormals[i]);
            var a = AddVertex(InSpace(points[i], fromX + bevel), InSpace(normalHere, 0));
            var b = AddVertex(InSpace(points[next], fromX + bevel), InSpace(normalNext, 0));
            var c = AddVertex(InSpace(points[next], toX - bevel), InSpace(normalNext, 0));
            var d = AddVertex(InSpace(points[i], toX - bevel), InSpace(normalHere, 0));
            AddQuad(a, b, c, d);
            AddQuad(a, b, AddVertex(InSpace(inner[next], fromX), -Vector3.UnitX), AddVertex(InSpace(inner[i], fromX), -Vector3.UnitX));
            AddQuad(d, c, AddVertex(InSpace(inner[next], toX), Vector3.UnitX), AddVertex(InSpace(inner[i], toX), Vector3.UnitX));
        }
        AddFace(inner, fromX, -Vector3.UnitX);
        AddFace(inner, toX, Vector3.UnitX);

        static Vector3 InSpace(Vector2 point, float x) => new(x, point.Y, point.X);

        // Neighbouring edges that turn only a little share one normal and look round.
        static Vector2 Soften(Vector2 neighbour, Vector2 normal) =>
            Vector2.Dot(neighbour, normal) > 0.75f ? Vector2.Normalize(neighbour + normal) : normal;
    }

    /// <summary>The same outline on both sides of the middle plane, mirrored.</summary>
    public void AddExtrusionPair(ReadOnlySpan<Vector2> outline, float fromX, float toX, float bevel)
    {
        AddExtrusion(outline, fromX, toX, bevel);
        // Negating and swapping the limits keeps the lower x first: 0.02 to 0.05 becomes -0.05 to
        // -0.02.
        AddExtrusion(outline, -toX, -fromX, bevel);
    }

    /// <summary>Extrudes an outline along z; its points are (x, y), as in a view from behind.</summary>
    public void AddSection(ReadOnlySpan<Vector2> outline, float fromZ, float toZ, float bevel)
    {
        var outer = Place;
        // Swaps x and z before the outer placement applies, so extrusion depth becomes z and the
        // outline's first coordinate becomes x.
        Place = new Matrix4x4(0, 0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 0, 1) * outer;
        AddExtrusion(outline, fromZ, toZ, bevel);
        Place = outer;
    }

    /// <summary>Rounds the corners of an outline.</summary>
    public static Vector2[] Rounded(ReadOnlySpan<Vector2> outline, float radius, int steps = 3)
    {
        var rounded = new List<Vector2>(outline.Length * (steps + 1));
        for (var i = 0; i < outline.Length; i++)
        {
            var corner = outline[i];
            var toLast = outline[(i + outline.Length - 1) % outline.Length] - corner;
            var toNext = outline[(i + 1) % outline.Length] - corner;
            var (lastLength, nextLength) = (toLast.Length(), toNext.Length());
            // At most 0.45 of the shorter edge is used, so the curves at both ends of an edge
            // never meet. Neighbouring points must differ, or the divisions below yield NaN.
            var reach = MathF.Min(radius, MathF.Min(lastLength, nextLength) * 0.45f);
            var start = corner + toLast / lastLength * reach;
            var end = corner + toNext / nextLength * reach;
            for (var step = 0; step <= steps; step++)
            {
                var t = step / (float)steps;
                // A quadratic Bézier curve with the corner as control point, so the radius is the
                // distance at which rounding starts, not that of a true arc. Steps must be at
                // least 1.
                rounded.Add((1 - t) * (1 - t) * start + 2 * t * (1 - t) * corner + t * t * end);
            }
        }
        return [.. rounded];
    }

    /// <summary>A flat pane of any outline, given by (x, y) points and facing back along z. Its texture covers the box round it.</summary>
    public void AddPane(ReadOnlySpan<Vector2> outline, float z)
    {
        var outer = Place;
        Place = new Matrix4x4(0, 0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 0, 1) * outer;
        AddFace(CounterClockwise(outline), z, -Vector3.UnitX);
        Place = outer;
    }

    /// <summary>Triangulates a flat outline by ear clipping.</summary>
    private void AddFace(Vector2[] outline, float x, Vector3 normal)
    {
        var (min, max) = (outline[0], outline[0]);
        foreach (var point in outline) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        var first = _vertices.Count;
        // Texture coordinates run from 0 to 1 over the bounding box, which therefore needs some
        // extent both ways.
        foreach (var point in outline) AddVertex(new Vector3(x, point.Y, point.X), normal, (point - min) / (max - min));
        var left = Enumerable.Range(0, outline.Length).ToList();
        // Each round cuts off one triangle and one point, so n points give n - 2 triangles; fewer
        // than three points fail.
        while (left.Count > 3)
        {
            var ear = FindEar(outline, left);
            AddTriangle(first + left[(ear + left.Count - 1) % left.Count], first + left[ear], first + left[(ear + 1) % left.Count]);
            left.RemoveAt(ear);
        }
        AddTriangle(first + left[0], first + left[1], first + left[2]);
    }

    private static int FindEar(Vector2[] outline, List<int> left)
    {
        for (var i = 0; i < left.Count; i++)
        {
            var (before, here, after) = (left[(i + left.Count - 1) % left.Count], left[i], left[(i + 1) % left.Count]);
            // Reflex and straight corners can't be ears in a counter-clockwise outline.
            if (Turn(outline[before], outline[here], outline[after]) <= 1e-12f) continue;
            var isFree = true;
            foreach (var other in left)
            {
                if (other == before || other == here || other == after) continue;
                // A point strictly outside any side is harmless; one inside or on the border
                // blocks this ear.
                if (Turn(outline[before], outline[here], outline[other]) < 0
                    || Turn(outline[here], outline[after], outline[other]) < 0
                    || Turn(outline[after], outline[before], outline[other]) < 0) continue;
                isFree = false;
                break;
            }
            if (isFree) return i;
        }
        // With no ear found, the first point is cut anyway, so the caller's loop still ends.
        return 0;
    }

    /// <summary>
    /// Twice the triangle's signed area, positive for a left turn: (0, 0), (1, 0), (0, 1) gives 1.
    /// </summary>
    private static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    private static Vector2[] CounterClockwise(ReadOnlySpan<Vector2> outline)
    {
        var area = 0f;
        for (var i = 0; i < outline.Length; i++)
        {
            var next = outline[(i + 1) % outline.Length];
            area += outline[i].X * next.Y - next.X * outline[i].Y;
        }
        var points = outline.ToArray();
        // The sum is twice the signed area, so a clockwise unit square gives -2 and is reversed,
        // in a copy that leaves the caller's points alone.
        if (area < 0) Array.Reverse(points);
        return points;
    }
}
