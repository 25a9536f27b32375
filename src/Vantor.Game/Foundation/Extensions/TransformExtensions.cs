namespace Vantor.Foundation;

public static class TransformExtensions
{
    public static void Reset(this Transform transform) => transform.Reset(resetPosition: true, resetScale: true, resetRotation: true);

    /// <summary>Sets the chosen local values back to what a new child has.</summary>
    public static void Reset(this Transform transform, bool resetPosition, bool resetScale, bool resetRotation)
    {
        if (resetPosition)
            transform.LocalPosition = Vector3.Zero;
        if (resetRotation)
            transform.LocalRotation = Quaternion.Identity;
        if (resetScale)
            transform.LocalScale = Vector3.One;
    }

    /// <summary>The first object of that name, level by level, the transform itself included.</summary>
    public static Transform? FindRecursive(this Transform transform, string name)
    {
        var queue = new Queue<Transform>();
        queue.Enqueue(transform);
        while (queue.TryDequeue(out var next))
        {
            if (next.Object.Name == name)
                return next;
            foreach (var child in next.Children)
                queue.Enqueue(child);
        }

        return null;
    }

    /// <summary>The children in order; when recursive, each followed by its own descendants.</summary>
    public static Transform[] GetChildren(this Transform transform, bool recursive = false)
    {
        var found = new List<Transform>();
        Collect(transform);
        return [.. found];

        void Collect(Transform parent)
        {
            foreach (var child in parent.Children)
            {
                found.Add(child);
                if (recursive)
                    Collect(child);
            }
        }
    }

    /// <summary>Into world space, leaving the scale out.</summary>
    public static Vector3 TransformPointUnscaled(this Transform transform, Vector3 point) =>
        transform.Position + Vector3.Transform(point, transform.Rotation);

    public static Vector3[] TransformPoints(this Transform transform, Vector3[] points)
    {
        var world = new Vector3[points.Length];
        for (var i = 0; i < points.Length; i++)
            world[i] = transform.TransformPoint(points[i]);
        return world;
    }

    public static T? TransformPoints<T>(this Transform transform, T points) where T : class, ICollection<Vector3>, new()
    {
        var world = new T();
        if (world.IsReadOnly)
            return null;

        foreach (var point in points)
            world.Add(transform.TransformPoint(point));
        return world;
    }

    /// <summary>The same as <see cref="TransformPoints(Transform, Vector3[])"/>: its callers pass points.</summary>
    public static Vector3[] TransformDirections(this Transform transform, Vector3[] directions) => transform.TransformPoints(directions);

    public static T? TransformDirections<T>(this Transform transform, T directions) where T : class, ICollection<Vector3>, new() =>
        transform.TransformPoints(directions);

    public static Vector3 AveragePosition(this IEnumerable<Transform> transforms) =>
        transforms.Select(static transform => transform.Position).Average();

    /// <summary>Looks straight down; a mask of 0 stands for the layers that rays hit by default.</summary>
    public static bool CheckForFloorHit(this Transform transform, out RayHit hit, float distance, int layerMask = 0) =>
        Physics.Raycast(transform.Position, -Vector3.UnitY, out hit, distance, layerMask == 0 ? Layers.AllButIgnoreRays : layerMask);

    public static void SnapToGround(this Transform transform, float distance, int layerMask = 0)
    {
        if (transform.CheckForFloorHit(out var hit, distance, layerMask))
            transform.Position = hit.Point;
    }
}
