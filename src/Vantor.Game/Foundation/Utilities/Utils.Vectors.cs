/*
 * Does the vector arithmetic: axis directions, averages, projections, rotation and range mapping.
 * The _compass table and the Direction enum share one order, so a direction's number is the index
 * of its vector, and the conversions both ways depend on that. The averages answer zero for an
 * empty list instead of dividing by zero.
 */
namespace Vantor.Foundation;

/// <summary>Small functions that nearly every subsystem calls.</summary>
public static partial class Utils
{
    /// <summary>The six axis directions.</summary>
    public static IReadOnlyList<Vector3> Compass => _compass;

    /// <summary>
    /// Must stay in the order of Direction: FOWARD is 2 and index 2 holds +Z. Reordering also
    /// changes which axis wins a tie.
    /// </summary>
    private static readonly Vector3[] _compass =
        [-Vector3.UnitX, Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ, Vector3.UnitY, -Vector3.UnitY];

    /// <summary>
    /// The numbers are indexes into _compass; NONE lies just past its end and stands for the zero
    /// vector.
    /// </summary>
    public enum Direction
    {
        LEFT = 0,
        RIGHT = 1,
        FOWARD = 2,
        BACKWARD = 3,
        UP = 4,
        DOWN = 5,
        NONE = 6,
    }

    public static Vector3 GetMeanVector(IReadOnlyList<Vector3> vectors)
    {
        if (vectors.Count == 0)
            return Vector3.Zero;

        var sum = Vector3.Zero;
        for (var i = 0; i < vectors.Count; i++)
            sum += vectors[i];
        return sum / vectors.Count;
    }

    /// <summary>The axis direction nearest to the vector; a tie keeps the earlier one of <see cref="Compass"/>.</summary>
    public static Vector3 ClosestDirection(Vector3 vector)
    {
        var closest = Vector3.Zero;
        var best = float.NegativeInfinity;
        foreach (var direction in _compass)
        {
            var dot = Vector3.Dot(direction, vector);
            // For (0.2, 0.9, -0.4) the best rises from -0.2 over 0.2 and 0.4 to 0.9, which is up.
            // A zero vector ties everywhere and gives the first entry, -X; with NaN no comparison
            // holds and zero is returned.
            if (dot > best)
                (closest, best) = (direction, dot);
        }

        return closest;
    }

    /// <summary>
    /// The range check turns NONE and undefined numbers into zero, where the array would throw.
    /// </summary>
    public static Vector3 DirectionToVector(Direction direction) =>
        direction is >= Direction.LEFT and < Direction.NONE ? _compass[(int)direction] : Vector3.Zero;

    public static Direction Vector2Direction(Vector3 vector)
    {
        // The exact search works because ClosestDirection returns an entry of the table itself, or
        // zero, which isn't in it and becomes NONE.
        var index = Array.IndexOf(_compass, ClosestDirection(vector));
        return index < 0 ? Direction.NONE : (Direction)index;
    }

    public static Vector3 ProjectVectorOntoPlane(Vector3 vector, Vector3 planeNormal)
    {
        var normal = Maths.Normalize(planeNormal);
        // Takes away the part along the normal: (3, 4, 5) with normal (0, 2, 0) gives (3, 0, 5).
        return vector - normal * Vector3.Dot(normal, vector);
    }

    public static Vector3 ProjectVectorOntoVector(Vector3 projected, Vector3 receiving)
    {
        // The receiver's length drops out here: (3, 4, 0) onto (10, 0, 0) gives (3, 0, 0).
        var direction = Maths.Normalize(receiving);
        return direction * Vector3.Dot(direction, projected);
    }

    // These four always fail; the two above do the work.
    public static Vector3 ProjectedOntoVector(Vector3 vector, Vector3 receiving) => throw new NotImplementedException();

    public static void ProjectOntoVector(ref Vector3 vector, Vector3 receiving) => throw new NotImplementedException();

    public static Vector3 ProjectedOntoPlane(Vector3 vector, Vector3 planeNormal) => throw new NotImplementedException();

    public static void ProjectOntoPlane(ref Vector3 vector, Vector3 planeNormal) => throw new NotImplementedException();

    /// <summary>
    /// Also lengthens: a length of 0.5 with the range 1 to 3 becomes 1. Math.Clamp throws when min
    /// exceeds max.
    /// </summary>
    public static Vector3 ClampMagnitude(Vector3 vector, float min, float max) =>
        Maths.Normalize(vector) * Math.Clamp(vector.Length(), min, max);

    /// <summary>The point on a circle at an angle in radians; the circle lies flat, or stands upright with <paramref name="isYup"/>.</summary>
    public static Vector3 Vector2Position(float angle, float radius, bool isYup = false)
    {
        // The angle starts at the second axis, not at X: with radius 2, zero gives (0, 0, 2) lying
        // flat and a quarter turn gives (2, 0, 0).
        var (across, along) = (MathF.Sin(angle) * radius, MathF.Cos(angle) * radius);
        return isYup ? new Vector3(across, along, 0) : new Vector3(across, 0, along);
    }

    /// <summary>Turns the vector about up by the yaw, then about the turned left axis by the pitch.</summary>
    public static Vector3 ConvertYawPitch(Vector3 vector, float yaw, float pitch)
    {
        var turn = Rotation.AngleAxis(yaw, Vector3.UnitY);
        // The pitch axis has to follow the yaw. About a fixed X axis, a Z vector yawed by a
        // quarter turn would lie on the axis and not tilt.
        var tilt = Rotation.AngleAxis(pitch, Vector3.Transform(-Vector3.UnitX, turn));
        return Vector3.Transform(Vector3.Transform(vector, turn), tilt);
    }

    /// <summary>
    /// Mapping 0–10 to 100–200 turns 5 into 150 and, as nothing is clamped, 12 into 220. The old
    /// bounds must differ.
    /// </summary>
    public static float ScaleValueToRange(float value, float oldMin, float oldMax, float newMin, float newMax) =>
        (value - oldMin) * (newMax - newMin) / (oldMax - oldMin) + newMin;

    public static Vector3 GetAveragePosition(IReadOnlyList<Transform> transforms)
    {
        var sum = Vector3.Zero;
        for (var i = 0; i < transforms.Count; i++)
            sum += transforms[i].Position;
        // Dividing by at least 1 leaves the zero sum of an empty list as it is.
        return sum / Math.Max(1, transforms.Count);
    }

    public static Vector3 GetAveragePosition<T>(IReadOnlyList<T>? components) where T : Component
    {
        if (components is null || components.Count == 0)
            return Vector3.Zero;

        var sum = Vector3.Zero;
        for (var i = 0; i < components.Count; i++)
            sum += components[i].Transform.Position;
        return sum / components.Count;
    }
}
