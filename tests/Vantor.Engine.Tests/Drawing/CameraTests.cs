/*
 * Checks how a Camera turns points of the world into pixels and back, and which boxes it counts as
 * seen. The cameras stand at the origin, and the TestRun held by the class supplies the 1280 x 720
 * screen they measure by. Expected values follow from the angle of view alone.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly TestRun _run = new();

    public void Dispose() => _run.Dispose();

    // A view of 90 degrees reaches as far up as it is away; the screen is 1280 x 720.
    [Theory]
    [InlineData(0, 0, 0, 10, 640, 360, 10)]
    [InlineData(0, 0, 10, 10, 640, 720, 10)]
    [InlineData(0, 20f * 1280 / 720 / 2, 0, 10, 1280, 360, 10)]
    [InlineData(0, 0, 0, -5, 640, 360, -5)]
    [InlineData(90, 10, 0, 0, 640, 360, 10)]
    [InlineData(90, 10, 5, 5, 460, 540, 10)]
    public void Points_appear_where_they_are_seen(float yaw, float x, float y, float z, float screenX, float screenY, float depth)
    {
        var camera = new SceneObject("Eye").Add<Camera>(c => c.FieldOfView = 90);
        camera.Transform.EulerAngles = new Vector3(0, yaw, 0);

        // In the last case the camera looks along +X, so z = 5 lies to its left: 640 - 5 / 10 *
        // 360 = 460 across and 360 + 180 = 540 up.
        var seen = camera.WorldToScreen(new Vector3(x, y, z));

        AssertNear(new Vector3(screenX, screenY, depth), seen);
        if (depth <= 0) return;
        AssertNear(new Vector3(x, y, z), camera.ScreenToWorld(seen));
        AssertNear(Vector3.Normalize(new Vector3(x, y, z)), camera.ScreenToRay(seen).Direction);
    }

    [Fact]
    public void A_change_of_the_view_counts_at_once_and_leaves_no_trace()
    {
        var camera = new SceneObject("Eye").Add<Camera>();
        var point = new Vector3(1, 2, 10);
        var before = camera.WorldToScreen(point);

        camera.FieldOfView = 30;
        var zoomed = camera.WorldToScreen(point);
        camera.FieldOfView = 60;

        // The point rises from about 125 to about 269 pixels above the middle.
        Assert.True(zoomed.Y > before.Y + 100);
        Assert.Equal(before, camera.WorldToScreen(point));
    }

    [Theory]
    [InlineData(0, 0, 10, true)]
    [InlineData(0, 0, -10, false)]
    [InlineData(12, 0, 10, false)]
    [InlineData(10.5f, 0, 10, true)]
    public void Boxes_count_as_seen_when_any_of_them_may_be(float x, float y, float z, bool isSeen)
    {
        var camera = new SceneObject("Eye").Add<Camera>();

        // At a depth of 10 the view reaches 10.26 to the side; the box at 10.5 begins at 10, the
        // one at 12 only at 11.5.
        Assert.Equal(isSeen, camera.Sees(new Bounds(new Vector3(x, y, z), new Vector3(1))));
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"Expected {expected}, got {actual}.");
}
