using System.Numerics;

namespace Vantor.Engine;

/// <summary>Numbers and vectors. Angles are in degrees, x points right, y up and z forward.</summary>
public static class Maths
{
    /// <summary>Vectors up to this length have no direction.</summary>
    public const float ShortestLength = 0.00001f;

    public const float DegreesToRadians = MathF.PI / 180;
    public const float RadiansToDegrees = 180 / MathF.PI;

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    public static float Lerp(float from, float to, float share) => from + (to - from) * Clamp01(share);

    public static float LerpUnclamped(float from, float to, float share) => from + (to - from) * share;

    public static Vector3 Lerp(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, Clamp01(share));

    /// <summary>Where a value stands between two ends, 0 to 1; 0 when the ends are equal.</summary>
    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : Clamp01((value - from) / (to - from));

    /// <summary>1 or −1; 0 counts as positive.</summary>
    public static float Sign(float value) => value >= 0 ? 1 : -1;

    public static float Repeat(float value, float length) =>
        Math.Clamp(value - MathF.Floor(value / length) * length, 0, length);

    public static float PingPong(float value, float length) =>
        length - MathF.Abs(Repeat(value, length * 2) - length);

    /// <summary>The shortest turn from one angle to another, −180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        var delta = Repeat(to - from, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    public static float MoveTowards(float from, float to, float most) =>
        MathF.Abs(to - from) <= most ? to : from + MathF.Sign(to - from) * most;

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most || length == 0 ? to : from + way / length * most;
    }

    /// <summary>
    /// Follows a goal like a well-damped spring that takes about the given time;
    /// the caller keeps the velocity between calls.
    /// </summary>
    public static float SmoothDamp(float from, float to, ref float velocity, float time, float mostSpeed, float delta)
    {
        if (delta <= 0) return from;
        time = MathF.Max(time, 0.0001f);
        var stiffness = 2 / time;
        var x = stiffness * delta;
        // A series for e^-x that stays stable at any frame time.
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var reach = mostSpeed * time;
        var change = Math.Clamp(from - to, -reach, reach);
        var goal = from - change;
        var pull = (velocity + stiffness * change) * delta;
        velocity = (velocity - stiffness * pull) * decay;
        var result = goal + (change + pull) * decay;
        if (to - from > 0 != result > to) return result;
        velocity = 0;
        return to;
    }

    public static float SmoothDamp(float from, float to, ref float velocity, float time) =>
        SmoothDamp(from, to, ref velocity, time, float.PositiveInfinity, Time.Delta);

    public static Vector3 SmoothDamp(Vector3 from, Vector3 to, ref Vector3 velocity, float time) => new(
        SmoothDamp(from.X, to.X, ref velocity.X, time),
        SmoothDamp(from.Y, to.Y, ref velocity.Y, time),
        SmoothDamp(from.Z, to.Z, ref velocity.Z, time));

    public static Vector3 Normalize(Vector3 vector)
    {
        var length = vector.Length();
        return length > ShortestLength ? vector / length : Vector3.Zero;
    }

    public static Vector2 Normalize(Vector2 vector)
    {
        var length = vector.Length();
        return length > ShortestLength ? vector / length : Vector2.Zero;
    }

    public static Vector3 ClampLength(Vector3 vector, float most)
    {
        var length = vector.Length();
        return length > most ? vector / length * most : vector;
    }

    public static Vector2 ClampLength(Vector2 vector, float most)
    {
        var length = vector.Length();
        return length > most ? vector / length * most : vector;
    }

    /// <summary>0 to 180; 0 when one of the two has no length.</summary>
    public static float Angle(Vector3 from, Vector3 to)
    {
        var lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        if (lengths < 1e-15f) return 0;
        // The arc tangent stays exact for small angles, where an arc cosine rounds to nothing.
        return MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to)) * RadiansToDegrees;
    }

    /// <summary>The turn from one direction to the other, positive clockwise as seen against the axis.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Angle(from, to) * Sign(Vector3.Dot(axis, Vector3.Cross(from, to)));

    public static Vector3 Project(Vector3 vector, Vector3 onto)
    {
        var square = onto.LengthSquared();
        return square < 1e-15f ? Vector3.Zero : onto * (Vector3.Dot(vector, onto) / square);
    }

    public static Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal) => vector - Project(vector, normal);

    /// <summary>Turns and stretches one vector towards another, by at most so many radians and so much length.</summary>
    public static Vector3 RotateTowards(Vector3 from, Vector3 to, float mostRadians, float mostLength)
    {
        var (fromLength, toLength) = (from.Length(), to.Length());
        if (fromLength < ShortestLength || toLength < ShortestLength) return MoveTowards(from, to, mostLength);
        var length = MoveTowards(fromLength, toLength, mostLength);
        var angle = Angle(from, to);
        if (angle * DegreesToRadians <= mostRadians) return to / toLength * length;
        var axis = Normalize(Vector3.Cross(from, to));
        if (axis == Vector3.Zero) axis = Normalize(Vector3.Cross(from, MathF.Abs(from.Y) < fromLength * 0.9f ? Vector3.UnitY : Vector3.UnitX));
        return Vector3.Transform(from / fromLength, Quaternion.CreateFromAxisAngle(axis, mostRadians)) * length;
    }
}
