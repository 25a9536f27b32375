/*
 * Describes a target's reach by six points around its centre, from which DistanceToPlane gets the
 * gap to a boundary. The shorter constructors build those points from a radius, a height or given
 * ends.
 */
namespace Vantor.Targets;

/// <summary>How far a target reaches from its centre.</summary>
public sealed record TargetSixPointShape(
    Vector3 Top, Vector3 Bottom, Vector3 Left, Vector3 Right, Vector3 Front, Vector3 Back, Vector3 CenterOffset = default)
{
    /// <summary>
    /// A sphere is as high as it is wide: radius 0.5 gives height 1, so its top lies at 0.5 like
    /// the sides.
    /// </summary>
    public TargetSixPointShape(float radius) : this(radius * 2, radius, default)
    {
    }

    public TargetSixPointShape(float height, float radius, Vector3 centerOffset) : this(
        new(0, height / 2, 0), new(0, -height / 2, 0), new(-radius, 0, 0), new(radius, 0, 0), new(0, 0, radius), new(0, 0, -radius), centerOffset)
    {
    }

    public TargetSixPointShape(Vector3 top, Vector3 bottom, float radius) : this(
        top, bottom, new(-radius, 0, 0), new(radius, 0, 0), new(0, 0, radius), new(0, 0, -radius))
    {
    }

    /// <summary>Distance of the nearest of its points, or of their middle, from a plane.</summary>
    public float DistanceToPlane(Transform target, Vector3 center, Vector3 normal)
    {
        var middle = (Top + Bottom + Left + Right + Front + Back) / 6;
        var nearest = float.MaxValue;
        foreach (var point in (ReadOnlySpan<Vector3>)[Top, Bottom, Left, Right, Front, Back, middle])
        {
            // Position and rotation are applied but not scale, so points and offset must already
            // be in world units.
            var place = target.Position + Vector3.Transform(point + CenterOffset, target.Rotation);
            nearest = Math.Min(nearest, Math.Abs(Vector3.Dot(place - center, normal)));
        }
        return nearest;
    }
}
