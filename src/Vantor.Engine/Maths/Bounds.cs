/*
 * Keeps an axis-aligned box as centre and full size and works out its corners on demand. Point
 * tests and Encapsulate use those corners, and FromEdges turns corners back into centre and size.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>An axis-aligned bounding box (AABB).</summary>
public record struct Bounds(Vector3 Center, Vector3 Size)
{
    public readonly Vector3 Extents => Size / 2;
    public readonly Vector3 Min => Center - Size / 2;
    public readonly Vector3 Max => Center + Size / 2;

    public static Bounds FromEdges(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    public readonly bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public readonly Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    public readonly bool Intersects(Bounds other)
    {
        // Both sides stay doubled: sizes of 2 with centres 2 apart give 4 <= 4, so touching boxes
        // intersect.
        var apart = Vector3.Abs(Center - other.Center) * 2;
        var reach = Size + other.Size;
        return apart.X <= reach.X && apart.Y <= reach.Y && apart.Z <= reach.Z;
    }

    public readonly Bounds Encapsulate(Vector3 point) => FromEdges(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public readonly Bounds Encapsulate(Bounds other) => FromEdges(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>
    /// Both sides share the amount: 1 added to a size of 2 moves each face by 0.5.
    /// </summary>
    public readonly Bounds Expand(float amount) => new(Center, Size + new Vector3(amount));

    /// <summary>The box round this one after a change of place.</summary>
    public readonly Bounds Transform(in Matrix4x4 place)
    {
        var half = Size / 2;
        // Absolute values add up each turned axis's reach, so a cube turned 45 degrees about y
        // grows about 1.41 times as wide.
        var extents = Vector3.Abs(new Vector3(place.M11, place.M12, place.M13)) * half.X
            + Vector3.Abs(new Vector3(place.M21, place.M22, place.M23)) * half.Y
            + Vector3.Abs(new Vector3(place.M31, place.M32, place.M33)) * half.Z;
        return new Bounds(Vector3.Transform(Center, place), extents * 2);
    }
}
