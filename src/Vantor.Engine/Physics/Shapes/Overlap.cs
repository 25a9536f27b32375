/*
 * Tells whether two placed solids overlap and which push, in world space, frees the first. Of
 * picks the test by the kinds of shape: a round one is measured by the distance from its core, a
 * mesh tries its triangles one by one, and other pairs take the separating axis test in
 * OfFlatSided. The way out and the depth count only when the result is true.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>The narrow phase: whether two solids overlap, and the minimum translation that frees the first.</summary>
internal static class Overlap
{
    public static bool Of(Shape shape, in Pose pose, Shape other, in Pose otherPose, out Vector3 wayOut, out float depth)
    {
        if (shape is RoundShape round)
            return OfRound(round, pose, other, otherPose, out wayOut, out depth);
        bool found;
        if (other is RoundShape otherRound)
            found = OfRound(otherRound, otherPose, shape, pose, out wayOut, out depth);
        else if (shape is MeshShape && other is MeshShape)
        {
            // Neither has an inside to be in.
            (wayOut, depth) = (default, 0);
            return false;
        }
        else if (other is MeshShape otherMesh)
            return otherMesh.Overlaps(otherPose, shape, pose, out wayOut, out depth);
        else if (shape is MeshShape mesh)
            found = mesh.Overlaps(pose, other, otherPose, out wayOut, out depth);
        else
            return OfFlatSided(shape, pose, other, otherPose, out wayOut, out depth);
        // The branches that come here tested the solids in swapped order, so their way out frees
        // the second; reversed, it frees the first.
        wayOut = -wayOut;
        return found;
    }

    private static bool OfRound(RoundShape round, in Pose pose, Shape other, in Pose otherPose, out Vector3 wayOut, out float depth)
    {
        // The core is moved into the other shape's space. With radius 0.5 and the core 0.3 from
        // the surface, the gap is −0.2 and the depth 0.2.
        var gap = other.Gap(otherPose.ToLocal(round.Core(pose)), round.Radius, out _, out var normal) - round.Radius;
        wayOut = otherPose.DirectionToWorld(normal);
        depth = -gap;
        return gap < 0;
    }

    /// <summary>
    /// The separating axis test (SAT): polyhedra are apart when their projections are, on some face normal or some line across
    /// two edges. Else the axis with the least overlap is the shortest way out.
    /// </summary>
    public static bool OfFlatSided(Shape shape, in Pose pose, Shape other, in Pose otherPose, out Vector3 wayOut, out float depth)
    {
        var search = new Search(shape, pose, other, otherPose);
        wayOut = default;
        depth = 0;
        // One axis without overlap proves the solids apart, so the test ends there. The axes are
        // taken in world space, because each solid has its own rotation.
        foreach (var normal in shape.FaceNormals)
            if (!search.Overlaps(pose.DirectionToWorld(normal), 1))
                return false;
        foreach (var normal in other.FaceNormals)
            if (!search.Overlaps(otherPose.DirectionToWorld(normal), 1))
                return false;
        foreach (var edge in shape.EdgeDirections)
        {
            var along = pose.DirectionToWorld(edge);
            foreach (var otherEdge in other.EdgeDirections)
            {
                var across = Vector3.Cross(along, otherPose.DirectionToWorld(otherEdge));
                // Nearly parallel edges have a cross product close to zero, which gives no usable
                // axis, so they are passed over.
                var length = across.Length();
                // Among equals a face gives the steadier normal.
                if (length > 1e-4f && !search.Overlaps(across / length, 1.01f))
                    return false;
            }
        }
        wayOut = search.WayOut;
        depth = search.Depth;
        // The depth still has its starting value when no axis gave a usable overlap, and then
        // there is nothing to report.
        return search.Depth < float.MaxValue;
    }

    private ref struct Search(Shape shape, in Pose pose, Shape other, in Pose otherPose)
    {
        private readonly Pose _pose = pose, _otherPose = otherPose;
        private readonly Vector3 _apart = pose.Origin - otherPose.Origin;
        private float _least = float.MaxValue;

        public float Depth = float.MaxValue;
        public Vector3 WayOut;

        public bool Overlaps(Vector3 axis, float penalty)
        {
            shape.Project(_pose.DirectionToLocal(axis), out var middle, out var half);
            other.Project(_otherPose.DirectionToLocal(axis), out var otherMiddle, out var otherHalf);
            // The signed distance between the middles of both projections. With halves of 1 and 1
            // and apart −1.5, the depth is 0.5 and the first leaves along −axis.
            var apart = Vector3.Dot(_apart, axis) + middle - otherMiddle;
            var depth = half + otherHalf - MathF.Abs(apart);
            // Solids that merely touch count as apart.
            if (depth <= 0)
                return false;
            // The penalty weighs only the choice: an edge axis of depth 0.1 counts as 0.101 and
            // loses to a face of 0.1005. The depth itself is kept unweighted.
            if (depth * penalty < _least)
            {
                _least = depth * penalty;
                Depth = depth;
                WayOut = apart < 0 ? -axis : axis;
            }
            return true;
        }
    }
}
