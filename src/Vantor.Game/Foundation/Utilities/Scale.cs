namespace Vantor.Foundation;

/// <summary>Turns the scale of an object into the one number that radii and distances follow.</summary>
public static class Scale
{
    public const uint MIN = 1u << 30;
    public const uint MAX = 1u << 31;

    [Flags]
    public enum ScaleAxis : uint
    {
        X = 1,
        Y = 2,
        Z = 4,
        XYMin = X | Y | MIN,
        XYMax = X | Y | MAX,
        XZMin = X | Z | MIN,
        XZMax = X | Z | MAX,
        YZMin = Y | Z | MIN,
        YZMax = Y | Z | MAX,
        XYZMin = X | Y | Z | MIN,
        XYZMax = X | Y | Z | MAX,
    }

    /// <summary>One axis gives that component, several give the smallest or largest of them.</summary>
    public static float ToScalar(this Vector3 scale, ScaleAxis conversion)
    {
        switch (conversion)
        {
            case ScaleAxis.X:
                return scale.X;
            case ScaleAxis.Y:
                return scale.Y;
            case ScaleAxis.Z:
                return scale.Z;
        }

        if (((uint)conversion & MAX) != 0)
            return MathF.Max(Selected(ScaleAxis.X, scale.X, float.MinValue), MathF.Max(Selected(ScaleAxis.Y, scale.Y, float.MinValue), Selected(ScaleAxis.Z, scale.Z, float.MinValue)));
        if (((uint)conversion & MIN) != 0)
            return MathF.Min(Selected(ScaleAxis.X, scale.X, float.MaxValue), MathF.Min(Selected(ScaleAxis.Y, scale.Y, float.MaxValue), Selected(ScaleAxis.Z, scale.Z, float.MaxValue)));
        throw new ArgumentOutOfRangeException(nameof(conversion), conversion, null);

        float Selected(ScaleAxis axis, float value, float otherwise) => (conversion & axis) != 0 ? value : otherwise;
    }

    /// <summary>A scale together with the rule that reduces it.</summary>
    public readonly struct ScalarConversion(Vector3 scale, ScaleAxis scaleConversion)
    {
        public Vector3 Scale { get; } = scale;
        public ScaleAxis ScaleConversion { get; } = scaleConversion;

        public float ToScalar() => Scale.ToScalar(ScaleConversion);
    }
}
