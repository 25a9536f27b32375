/*
 * Turns a camera's pose and lens into matrices, and into planes for culling. The constructor
 * computes everything once, so later changes to the camera do not show here. Both Sees methods
 * test against planes taken from the combined matrix, so culling and drawing agree on the sides of
 * the view.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>A camera's matrices and frustum at one moment, ready for drawing.</summary>
internal readonly struct CameraView
{
    /// <summary>
    /// Each faces inwards: its dot product with (point, 1) is positive on the visible side.
    /// </summary>
    private readonly Vector4 _left, _right, _bottom, _top, _front;

    public CameraView(Camera camera) : this(
        camera.Transform.Position, camera.Transform.Rotation, camera.FieldOfView, camera.Aspect, camera.Near, camera.Far)
    {
    }

    /// <summary>
    /// The field of view is vertical, in degrees between 0 and 180; near and far must differ.
    /// </summary>
    public CameraView(Vector3 eye, Quaternion rotation, float fieldOfView, float aspect, float near, float far)
    {
        Eye = eye;
        Right = Vector3.Transform(Vector3.UnitX, rotation);
        Up = Vector3.Transform(Vector3.UnitY, rotation);
        Forward = Vector3.Transform(Vector3.UnitZ, rotation);
        Zoom = 1 / MathF.Tan(fieldOfView * Maths.DegreesToRadians / 2);
        // Points are row vectors, multiplied from the left, so the axes stand in columns and the
        // shift in the last row.
        View = new Matrix4x4(
            Right.X, Up.X, Forward.X, 0,
            Right.Y, Up.Y, Forward.Y, 0,
            Right.Z, Up.Z, Forward.Z, 0,
            -Vector3.Dot(eye, Right), -Vector3.Dot(eye, Up), -Vector3.Dot(eye, Forward), 1);
        // OpenGL's depth runs from -1 to 1, and z points forward here.
        Projection = new Matrix4x4(
            Zoom / aspect, 0, 0, 0,
            0, Zoom, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
        // W becomes the distance along Forward, by which x and y are later divided. At near, depth
        // works out as -near / near = -1, at far as 1.
        ViewProjection = View * Projection;

        var m = ViewProjection;
        // A point is in view sideways when -w <= x <= w, so w + x and w - x are the left and right
        // planes; y gives the other two. The front plane is w alone: it passes through the eye,
        // and neither near nor far culls.
        var (x, y, w) = (new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42), new Vector4(m.M14, m.M24, m.M34, m.M44));
        (_left, _right, _bottom, _top, _front) = (Unit(w + x), Unit(w - x), Unit(w + y), Unit(w - y), w);

        static Vector4 Unit(Vector4 plane) => plane / plane.AsVector3().Length();
    }

    public Vector3 Eye { get; }
    public Vector3 Right { get; }
    public Vector3 Up { get; }
    public Vector3 Forward { get; }

    /// <summary>Half the viewport's height over the height seen at a distance of 1.</summary>
    public float Zoom { get; }

    public Matrix4x4 View { get; }
    public Matrix4x4 Projection { get; }
    public Matrix4x4 ViewProjection { get; }

    public bool Sees(in Bounds bounds) =>
        Reaches(_left, bounds) && Reaches(_right, bounds) && Reaches(_bottom, bounds) && Reaches(_top, bounds) && Reaches(_front, bounds);

    /// <summary>
    /// The side planes have unit normals, so each product is a true distance to compare with the
    /// radius.
    /// </summary>
    public bool Sees(Vector3 center, float radius)
    {
        var point = new Vector4(center, 1);
        return Vector4.Dot(_left, point) >= -radius && Vector4.Dot(_right, point) >= -radius
            && Vector4.Dot(_bottom, point) >= -radius && Vector4.Dot(_top, point) >= -radius;
    }

    private static bool Reaches(Vector4 plane, in Bounds bounds)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        // Tests the corner furthest along the normal. For normal (0.6, 0, 0.8) and a box of size
        // 2, that adds 1.4 to the centre's distance.
        return Vector3.Dot(normal, bounds.Center) + Vector3.Dot(Vector3.Abs(normal), bounds.Size / 2) + plane.W >= 0;
    }
}
