/*
 * Describes a rectangle by its lower left corner and size, and derives the other edges from them.
 * Contains takes in the near edges and leaves out the far ones, so a point on the border of two
 * adjoining rectangles belongs to one.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>A flat rectangle from its lower left corner; the far edges are outside.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 position, Vector2 size) : this(position.X, position.Y, size.X, size.Y) { }

    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Position => new(X, Y);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public readonly bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    /// <summary>0 for a point inside.</summary>
    public readonly float DistanceTo(Vector2 point) => Vector2.Distance(point, Vector2.Clamp(point, Position, Position + Size));

    /// <summary>
    /// Strict comparisons: rectangles that merely share an edge do not overlap.
    /// </summary>
    public readonly bool Overlaps(Rect other) =>
        other.X < Right && other.Right > X && other.Y < Top && other.Top > Y;

    public static Rect FromEdges(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);
}
