/*
 * Draws circles, cylinders and arrows as gizmo lines. The circle and the cylinder both get a first
 * spoke and a turn from Begin and then turn that spoke step by step, joining each place to the
 * next. DrawingScope stands apart from them: it swaps the global gizmo matrix or colour and puts
 * it back on Dispose, so nested scopes must end in reverse order.
 */
namespace Vantor.Foundation;

/// <summary>Gizmo shapes about any axis. They turn in steps of whole degrees: a count that does not divide 360 leaves a gap.</summary>
public static class ExtendedGizmos
{
    /// <param name="tangent">Where the circle begins.</param>
    /// <param name="radialSegments">How many concentric circles.</param>
    public static void DrawCircle(Vector3 center, float radius, int segments, Vector3 axis, Vector3? tangent = null, int radialSegments = 1)
    {
        var rings = Math.Max(radialSegments, 1);
        var (spoke, step) = Begin(segments, axis, tangent);
        for (var ring = 0; ring < rings; ring++)
        {
            // The outermost ring comes first: a radius of 3 with three rings gives 3, 2 and 1.
            var reach = radius * (rings - ring) / rings;
            for (var i = 0; i < segments; i++)
            {
                var next = Vector3.Transform(spoke, step);
                Gizmos.DrawLine(center + spoke * reach, center + next * reach);
                spoke = next;
            }
        }
    }

    public static void DrawCylinder(
        Vector3 center, float radius, float height, int segments, Vector3 axis, Vector3? tangent = null, bool drawEnds = true, bool drawShell = true)
    {
        var (spoke, step) = Begin(segments, axis, tangent);
        var half = Maths.Normalize(axis) * (height / 2);
        for (var i = 0; i < segments; i++)
        {
            var here = center + spoke * radius;
            spoke = Vector3.Transform(spoke, step);
            var next = center + spoke * radius;
            if (drawEnds)
            {
                Gizmos.DrawLine(here + half, next + half);
                Gizmos.DrawLine(here - half, next - half);
            }
            if (drawShell)
            {
                Gizmos.DrawLine(here + half, here - half);
                Gizmos.DrawLine(next + half, next - half);
            }
        }
    }

    /// <param name="forward">Its own length multiplies the arrow's and the head's.</param>
    public static void DrawArrow(Vector3 position, Vector3 forward, float length = 1, float headSize = 0.2f, Vector3 up = default)
    {
        // An up that runs along forward would lay both head lines on the shaft, as they turn about
        // it.
        if (up == Vector3.Zero) up = Vector3.UnitY;
        var tip = position + forward * length;
        Gizmos.DrawLine(position, tip);
        Gizmos.DrawRay(tip, -Vector3.Transform(forward * headSize, Rotation.AngleAxis(20, up)));
        Gizmos.DrawRay(tip, -Vector3.Transform(forward * headSize, Rotation.AngleAxis(-20, up)));
    }

    private static (Vector3 Spoke, Quaternion Step) Begin(int segments, Vector3 axis, Vector3? tangent)
    {
        // The reference must not lie along the axis, or the cross product would be zero, so the x
        // axis takes another one. With x or y as the axis the circle begins at -z. A given tangent
        // should stand at right angles to the axis, or the spokes sweep a cone.
        var reference = axis == Vector3.UnitX ? -Vector3.UnitY : Vector3.UnitX;
        return (Maths.Normalize(tangent ?? Vector3.Cross(axis, reference)), Rotation.AngleAxis(360 / Math.Max(segments, 1), axis));
    }

    /// <summary>Sets the gizmo matrix, the colour or both until it is disposed.</summary>
    public readonly struct DrawingScope : IDisposable
    {
        /// <summary>
        /// Null means that the scope did not set this one, so Dispose leaves it alone.
        /// </summary>
        private readonly Matrix4x4? _previousMatrix;
        private readonly Color? _previousColor;

        /// <summary>
        /// The right side is read in full before anything is assigned, so the old colour is kept
        /// before the new one is set.
        /// </summary>
        public DrawingScope(Matrix4x4 matrix, Color color) : this(matrix) => (_previousColor, Gizmos.Color) = (Gizmos.Color, color);

        public DrawingScope(Matrix4x4 matrix) => (_previousMatrix, Gizmos.Matrix) = (Gizmos.Matrix, matrix);

        public DrawingScope(Color color) => (_previousColor, Gizmos.Color) = (Gizmos.Color, color);

        public void Dispose()
        {
            if (_previousMatrix is { } matrix) Gizmos.Matrix = matrix;
            if (_previousColor is { } color) Gizmos.Color = color;
        }
    }
}
