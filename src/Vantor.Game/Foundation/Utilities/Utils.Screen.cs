namespace Vantor.Foundation;

public static partial class Utils
{
    public static Vector3 ScreenCenter => new(Screen.Width * 0.5f, Screen.Height * 0.5f, 0);

    public static Vector2 GetScreenSizeInches() => new Vector2(Screen.Width, Screen.Height) / Screen.DotsPerInch;

    public static float GetScreenDiagonalInches() => GetScreenSizeInches().Length();

    public static float GetAndroidDPI() => Screen.DotsPerInch;

    /// <summary>A point of the screen as its share of an interface widget's width and height, kept within it.</summary>
    public static Vector2 GetNormScreenSpace(LayoutRect rectangle, Vector2 point) =>
        Vector2.Clamp(rectangle.ToLocal(point) / rectangle.Size, Vector2.Zero, Vector2.One);

    public static Rect RectTransformToScreenSpace(LayoutRect rectangle) => rectangle.ScreenRect;

    /// <summary>From the widget's bottom left corner on the screen, with its own size times the scale.</summary>
    public static Rect RectTransformToWorldRect(LayoutRect rectangle, Vector2 scale)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rectangle.GetCorners(corners);
        return new Rect(corners[0], rectangle.Size * scale);
    }

    /// <summary>
    /// The part of the screen that a box covers; nothing when its centre is behind the camera or it covers the whole view.
    /// </summary>
    public static Rect GetScreenSpaceBounds(Bounds bounds, Camera camera) =>
        IsBehind(camera, bounds.Center) ? default : ScreenBoxOf(bounds, camera) ?? default;

    public static bool CollidersBetweenPointsInScreenspace(IReadOnlyList<Collider>? colliders, Transform first, Transform second, Camera? camera) =>
        CollidersBetweenPointsInScreenspace(colliders, first.Position, second.Position, camera);

    /// <summary>
    /// Whether the colliders lie between two points of the world as the camera would see them if it looked at the
    /// middle of the two. Tells a flick that went past its target from one that fell short.
    /// </summary>
    public static bool CollidersBetweenPointsInScreenspace(IReadOnlyList<Collider>? colliders, Vector3 first, Vector3 second, Camera? camera)
    {
        if (colliders is null || colliders.Count == 0 || !camera.IsAlive())
            return false;

        var rotation = camera.Transform.Rotation;
        camera.Transform.LookAt((first + second) / 2);
        try
        {
            var start = camera.WorldToScreen(first);
            var end = camera.WorldToScreen(second);
            return CrossAnyBox(colliders, ToPoint(start), ToPoint(end), camera)
                || LiesBetween(start, end, camera.WorldToScreen(MeanCenter(colliders)));
        }
        finally
        {
            camera.Transform.Rotation = rotation;
        }
    }

    private static bool CrossAnyBox(IReadOnlyList<Collider> colliders, Vector2 start, Vector2 end, Camera camera)
    {
        for (var i = 0; i < colliders.Count; i++)
        {
            var bounds = colliders[i].Bounds;
            if (IsBehind(camera, bounds.Center) || ScreenBoxOf(bounds, camera) is not { } box)
                continue;
            if (LineIntersectsRectangle(start, end, box) && !box.Contains(start) && !box.Contains(end))
                return true;
        }

        return false;
    }

    // Seen from one end the point lies ahead, seen from the other behind.
    private static bool LiesBetween(Vector3 start, Vector3 end, Vector3 point)
    {
        var line = Maths.Normalize(end - start);
        var fromStart = Vector3.Dot(line, Maths.Normalize(point - start));
        var fromEnd = Vector3.Dot(line, Maths.Normalize(point - end));
        return fromStart < 0 != fromEnd < 0;
    }

    private static Vector3 MeanCenter(IReadOnlyList<Collider> colliders)
    {
        var sum = Vector3.Zero;
        for (var i = 0; i < colliders.Count; i++)
            sum += colliders[i].Bounds.Center;
        return sum / colliders.Count;
    }

    private static bool IsBehind(Camera camera, Vector3 point) =>
        Vector3.Dot(camera.Transform.Forward, Maths.Normalize(point - camera.Transform.Position)) < 0;

    // Corners behind the camera are projected as they come.
    private static Rect? ScreenBoxOf(Bounds bounds, Camera camera)
    {
        var size = camera.PixelSize;
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        for (var corner = 0; corner < 8; corner++)
        {
            var side = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            var point = ToPoint(camera.WorldToScreen(bounds.Center + bounds.Extents * side));
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }

        min = Vector2.Clamp(min, Vector2.Zero, size);
        max = Vector2.Clamp(max, Vector2.Zero, size);
        return min == Vector2.Zero && max == size ? null : new Rect(min, max - min);
    }

    private static bool LineIntersectsRectangle(Vector2 start, Vector2 end, Rect rectangle)
    {
        var bottomLeft = rectangle.Position;
        var topRight = bottomLeft + rectangle.Size;
        var (topLeft, bottomRight) = (new Vector2(bottomLeft.X, topRight.Y), new Vector2(topRight.X, bottomLeft.Y));
        return LineIntersectsLine(start, end, topLeft, bottomLeft)
            || LineIntersectsLine(start, end, topLeft, topRight)
            || LineIntersectsLine(start, end, bottomLeft, bottomRight)
            || LineIntersectsLine(start, end, bottomRight, topRight);
    }

    private static bool LineIntersectsLine(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        var (first, second, apart) = (p2 - p1, p4 - p3, p1 - p3);
        var divisor = Cross(first, second);
        // Parallel lines divide by zero, and no comparison holds.
        return Cross(first, apart) / divisor is >= 0 and <= 1 && Cross(second, apart) / divisor is >= 0 and <= 1;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static Vector2 ToPoint(Vector3 screenPoint) => new(screenPoint.X, screenPoint.Y);
}
