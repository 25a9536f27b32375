using System.Numerics;

namespace Vantor.Engine;

/// <summary>Makes and compares quaternions. Angles are in degrees.</summary>
public static class Rotation
{
    /// <summary>Applied z, then x, then y; positive x looks down, positive y turns right.</summary>
    public static Quaternion Euler(float x, float y, float z) => Quaternion.CreateFromYawPitchRoll(
        y * Maths.DegreesToRadians, x * Maths.DegreesToRadians, z * Maths.DegreesToRadians);

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>The Euler angles of a rotation, each 0 to 360.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        var (x, y, z, w) = (rotation.X, rotation.Y, rotation.Z, rotation.W);
        var lookingDown = 2 * (w * x - y * z);
        var (aside, ahead) = (2 * (x * z + w * y), 1 - 2 * (x * x + y * y));
        var level = MathF.Sqrt(aside * aside + ahead * ahead);
        // An arc sine would lose most of its digits near straight up and down.
        var pitch = MathF.Atan2(lookingDown, level) * Maths.RadiansToDegrees;
        float yaw, roll;
        if (level < 0.0005f)
        {
            // There yaw and roll turn about the same line: all of it counts as yaw.
            yaw = MathF.Atan2(-2 * (x * z - w * y), 1 - 2 * (y * y + z * z)) * Maths.RadiansToDegrees;
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(aside, ahead) * Maths.RadiansToDegrees;
            roll = MathF.Atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z)) * Maths.RadiansToDegrees;
        }
        return new Vector3(Positive(pitch), Positive(yaw), Positive(roll));
    }

    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        var direction = Maths.Normalize(axis);
        return direction == Vector3.Zero
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(direction, degrees * Maths.DegreesToRadians);
    }

    /// <summary>Turns forward to a direction, with the head as near to up as it can be.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        var z = Maths.Normalize(forward);
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Maths.Normalize(Vector3.Cross(up, z));
        if (x == Vector3.Zero) return FromTo(Vector3.UnitZ, z);
        var y = Vector3.Cross(z, x);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1)));
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        var a = Maths.Normalize(from);
        var b = Maths.Normalize(to);
        if (a == Vector3.Zero || b == Vector3.Zero) return Quaternion.Identity;
        var cosine = Vector3.Dot(a, b);
        if (cosine > -0.999999f) return Quaternion.Normalize(new Quaternion(Vector3.Cross(a, b), 1 + cosine));
        var aside = Vector3.Cross(a, MathF.Abs(a.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX);
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(aside), MathF.PI);
    }

    public static float Angle(Quaternion from, Quaternion to)
    {
        var turn = Quaternion.Inverse(from) * to;
        return 2 * MathF.Atan2(new Vector3(turn.X, turn.Y, turn.Z).Length(), MathF.Abs(turn.W)) * Maths.RadiansToDegrees;
    }

    public static Quaternion Slerp(Quaternion from, Quaternion to, float share) =>
        Quaternion.Slerp(from, to, Maths.Clamp01(share));

    /// <summary>Blends number by number: cheaper, and near enough for small turns.</summary>
    public static Quaternion Lerp(Quaternion from, Quaternion to, float share) =>
        Quaternion.Lerp(from, to, Maths.Clamp01(share));

    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float mostDegrees)
    {
        var angle = Angle(from, to);
        return angle <= mostDegrees || angle == 0 ? to : Quaternion.Slerp(from, to, mostDegrees / angle);
    }

    private static float Positive(float degrees)
    {
        // A hair below zero is rounding, not nearly a full turn.
        if (degrees is > -0.0001f and < 0) return 0;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
