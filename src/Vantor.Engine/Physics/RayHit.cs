using System.Numerics;

namespace Vantor.Engine;

/// <summary>Where a ray or a sweep met a collider.</summary>
public struct RayHit
{
    public Vector3 Point;
    /// <summary>Points away from the surface.</summary>
    public Vector3 Normal;
    /// <summary>How far the ray, or the centre of the swept shape, had come.</summary>
    public float Distance;
    public Collider Collider;
    /// <summary>The triangle of a mesh, else −1.</summary>
    public int Triangle;
}

/// <summary>Two solids began to touch, as one of them sees it.</summary>
public readonly record struct Contact
{
    /// <summary>The other one.</summary>
    public Collider Collider { get; init; }
    public Vector3 Point { get; init; }
    /// <summary>The shortest way out, toward the receiver.</summary>
    public Vector3 Normal { get; init; }
    /// <summary>How fast the other one came, seen from the receiver.</summary>
    public Vector3 RelativeVelocity { get; init; }
}

/// <summary>A character controller ran into something while it moved.</summary>
public readonly record struct ControllerHit
{
    public Walker Walker { get; init; }
    public Collider Collider { get; init; }
    public Vector3 Point { get; init; }
    public Vector3 Normal { get; init; }
}
