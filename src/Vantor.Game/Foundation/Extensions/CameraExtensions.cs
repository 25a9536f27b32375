/*
 * Projects world points through a camera, arrays at once and other sequences lazily, and tests
 * whether a point lies in view.
 */
namespace Vantor.Foundation;

public static class CameraExtensions
{
    public static Vector3[] WorldToScreenPoints(this Camera camera, Vector3[] points) => Array.ConvertAll(points, camera.WorldToScreen);

    /// <summary>Converts each point when it is asked for.</summary>
    public static IEnumerable<Vector3> WorldToScreenPoints(this Camera camera, IEnumerable<Vector3> points) => points.Select(camera.WorldToScreen);

    public static bool FrustumContainsPoint(this Camera camera, Vector3 point)
    {
        var place = camera.WorldToViewport(point);
        // Both viewport edges, 0 and 1, count as inside; depth includes Near but not Far.
        return place.X is >= 0 and <= 1 && place.Y is >= 0 and <= 1 && place.Z >= camera.Near && place.Z < camera.Far;
    }
}
