namespace Vantor.Foundation;

/// <summary>A shape as a list of points in its object's own space.</summary>
public sealed class VertexShape : Component
{
    [Authored] internal List<Vector3> _localVertices = [];

    /// <summary>The list itself, for editing.</summary>
    public List<Vector3> LocalVertices => _localVertices;

    /// <summary>The points where they stand in the world now.</summary>
    public Vector3[] Vertices => Transform.TransformPoints([.. _localVertices]);

    public Bounds GetLocalBounds() => BoundsOf(_localVertices);

    public Bounds GetWorldBounds() => BoundsOf(Vertices);

    private static Bounds BoundsOf(IReadOnlyList<Vector3> points)
    {
        var bounds = points.Count > 0 ? new Bounds(points[0], Vector3.Zero) : default;
        foreach (var point in points)
            bounds = bounds.Encapsulate(point);
        return bounds;
    }
}
