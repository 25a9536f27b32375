namespace Vantor.Foundation;

public static class Vector3Extensions
{
    public static Vector3 Flattened(this Vector3 vector) => new(vector.X, 0, vector.Z);

    public static void Flatten(this ref Vector3 vector) => vector.Y = 0;

    /// <summary>1 when the vectors point the same way or either has no length, -1 when they point apart.</summary>
    public static float Sign(this Vector3 first, Vector3 second) =>
        Vector3.Dot(Maths.Normalize(first), Maths.Normalize(second)) >= 0 ? 1 : -1;

    /// <summary>How far the direction reaches along the normal; negative against it.</summary>
    public static float SignedMagnitudeOnNormal(this Vector3 direction, Vector3 normal) => Vector3.Dot(direction, Maths.Normalize(normal));

    /// <summary>Positive on the side that the plane's normal points to.</summary>
    public static float SignedDistanceFromPlane(this Vector3 position, Vector3 planeCenter, Vector3 planeNormal) =>
        (position - planeCenter).SignedMagnitudeOnNormal(planeNormal);

    public static Vector3 DividedBy(this Vector3 vector, Vector3 other) => vector / other;

    public static void DivideBy(this ref Vector3 vector, Vector3 other) => vector /= other;

    public static Vector3 Abs(this in Vector3 vector) => Vector3.Abs(vector);

    /// <summary>The length of the path through the points, back to its start when looped.</summary>
    public static float Distance(this IReadOnlyList<Vector3>? points, bool isLooped = false)
    {
        if (points is null || points.Count == 0)
            return 0;

        var length = isLooped ? Vector3.Distance(points[0], points[^1]) : 0;
        for (var i = 1; i < points.Count; i++)
            length += Vector3.Distance(points[i - 1], points[i]);
        return length;
    }

    public static Vector3 Average(this IEnumerable<Vector3> points)
    {
        var sum = Vector3.Zero;
        var count = 0;
        foreach (var point in points)
        {
            sum += point;
            count++;
        }

        return sum / count;
    }
}

public static class Vector2Extensions
{
    /// <summary>The length of the path through the points, back to its start when looped.</summary>
    public static float Distance(this IReadOnlyList<Vector2>? points, bool isLooped = false)
    {
        if (points is null || points.Count == 0)
            return 0;

        var length = isLooped ? Vector2.Distance(points[0], points[^1]) : 0;
        for (var i = 1; i < points.Count; i++)
            length += Vector2.Distance(points[i - 1], points[i]);
        return length;
    }
}
