using System.Numerics;

namespace Vantor.Engine;

/// <summary>Where a shape stands in the world: an origin and three unit axes. Shapes themselves only know their own space.</summary>
internal readonly struct Pose(Vector3 origin, Vector3 right, Vector3 up, Vector3 forward)
{
    /// <summary>The world's own.</summary>
    public static readonly Pose World = new(Vector3.Zero);

    public readonly Vector3 Origin = origin, Right = right, Up = up, Forward = forward;

    public Pose(Vector3 origin, Quaternion rotation) : this(origin,
        Vector3.Transform(Vector3.UnitX, rotation),
        Vector3.Transform(Vector3.UnitY, rotation),
        Vector3.Transform(Vector3.UnitZ, rotation))
    {
    }

    /// <summary>Not turned: the usual case for balls and walkers.</summary>
    public Pose(Vector3 origin) : this(origin, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ)
    {
    }

    public Vector3 PointToLocal(Vector3 point) => DirectionToLocal(point - Origin);
    public Vector3 DirectionToLocal(Vector3 direction) =>
        new(Vector3.Dot(direction, Right), Vector3.Dot(direction, Up), Vector3.Dot(direction, Forward));

    public Vector3 PointToWorld(Vector3 point) => Origin + DirectionToWorld(point);
    public Vector3 DirectionToWorld(Vector3 direction) => Right * direction.X + Up * direction.Y + Forward * direction.Z;

    public Segment ToLocal(in Segment segment) => new(PointToLocal(segment.A), PointToLocal(segment.B));
}

/// <summary>The straight core of a ball (length 0) or of a capsule.</summary>
internal readonly struct Segment(Vector3 a, Vector3 b)
{
    public readonly Vector3 A = a, B = b;

    public Vector3 Middle => (A + B) * 0.5f;
    public Vector3 HalfSize => Vector3.Abs(B - A) * 0.5f;
    public Segment Moved(Vector3 by) => new(A + by, B + by);
}
