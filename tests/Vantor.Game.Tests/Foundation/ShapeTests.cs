/*
 * Checks geometry helpers against figures that can be worked out by hand: a cuboid mesh, line
 * comparison and drawing, scaled sphere casts, a resizable wall and the bounds of a shape. Apart
 * from the mesh test, each opens a stage, builds its few objects in code and reads positions,
 * distances or colours back.
 */
namespace Vantor.Foundation.Tests;

public sealed class ShapeTests
{
    [Fact]
    public void A_cuboid_faces_outward_all_round()
    {
        // The box spans x 4 to 6, y -2 to 2 and z -3 to 3. With stretchUV off, texture coordinates
        // run in units of length, so a 2 by 6 face reaches (2, 6).
        var box = MeshBuilder.BuildCuboid(new Bounds(new Vector3(5, 0, 0), new Vector3(2, 4, 6)), useBoundsCenter: true, stretchUV: false);
        Assert.Equal((24, new Vector3(4, 2, -3), new Vector2(2, 6)), (box.Vertices.Length, box.Vertices[0], box.UVs[18]));
        Assert.All(box.Triangles.Chunk(3), corners =>
        {
            var (a, b, c) = (box.Vertices[corners[0]], box.Vertices[corners[1]], box.Vertices[corners[2]]);
            // The cross product takes its direction from the order of the corners. It has to match
            // the stored normal and point away from the centre, or the face would be seen from
            // inside.
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            Assert.Equal(box.Normals[corners[0]], normal);
            Assert.True(Vector3.Dot(normal, a - new Vector3(5, 0, 0)) > 0);
        });
    }

    [Theory]
    [InlineData(LineComparison.ComparisonType.Length, 1f)]
    [InlineData(LineComparison.ComparisonType.DotAverageDeviation, 0.5f)]
    [InlineData(LineComparison.ComparisonType.DotMax, 1f)]
    public void A_line_that_doubles_back_differs_from_a_straight_one(LineComparison.ComparisonType type, float difference)
    {
        using var stage = new Stage();
        // The second line goes to 2 and back to 1, so its length is 3 against 2, a difference of
        // 1.
        Assert.Equal(difference, new LineComparison([default, new(2, 0, 0)], [default, new(2, 0, 0), new(1, 0, 0)], type).Value);
    }

    [Fact]
    public void Segments_keep_their_lines_when_an_earlier_one_goes()
    {
        using var stage = new Stage();
        var template = Template.Make("Line", line => line.Add<Line>()).Get<Line>()!;
        var outline = new SceneObject().Add<SegmentedLineRenderer>(lines => lines._lineRendererTemplate = template);
        for (var i = 0; i < 3; i++) outline.AddSegment((new Vector3(i), new Vector3(i + 1)));
        // The remaining segments move down one index. Red at index 1 therefore lands on the line
        // that starts at 2, and blue at index 2 hits nothing and does not throw.
        outline.RemoveSegment(0);
        outline.SetSegmentColor(1, Color.Red);
        outline.SetSegmentColor(2, Color.Blue);
        var lines = outline.GetAllInChildren<Line>();
        Assert.Equal([(1f, Color.White), (2f, Color.Red)], lines.Select(line => (line.Points[0].X, line.EndColor)));

        lines[0].AppendPositions([new Vector3(7)]);
        // The line has three points, so the fourth one asked for is filled with zero.
        Assert.Equal([1, 2, 7, 0], lines[0].GetPositions(4).Select(point => point.X));
    }

    [Fact]
    public void A_scaled_cast_reaches_as_far_as_its_scale_says()
    {
        using var stage = new Stage();
        var wall = new SceneObject("Trigger");
        wall.Transform.Position = new Vector3(0, 0, 4);
        wall.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (1, true));
        stage.Frames(2);
        // The largest axis of (1, 2, 1) is 2, which doubles both radius and distance. The cast
        // sphere gets radius 1 and touches the ball of radius 1 at z 4 after travelling 2.
        var (ray, twice) = (new Ray(default, Vector3.UnitZ), new Scale.ScalarConversion(new Vector3(1, 2, 1), Scale.ScaleAxis.XYZMax));
        Assert.True(ExtendedPhysics.ScaledSphereCast(ray, 0.5f, out var hit, twice));
        Assert.Equal(2, hit.Distance, 0.001f);
        // 0.9 doubled is 1.8 and falls short of 2; the extra 0.3 is added unscaled and makes 2.1.
        Assert.False(ExtendedPhysics.ScaledSphereCast(ray, 0.5f, 0.9f, twice));
        Assert.True(ExtendedPhysics.ScaledSphereCast(ray, 0.5f, 0.9f, twice, unscaledExtraDistance: 0.3f));
        // The distance is ample here, but the ball is a trigger and triggers are left out.
        Assert.False(ExtendedPhysics.ScaledSphereCast(ray, 0.5f, 9, Layers.AllButIgnoreRays, triggers: false, twice));
    }

    [Fact]
    public void A_wall_takes_its_bones_colliders_and_mount_along()
    {
        using var stage = new Stage();
        var wall = new SceneObject("Wall");
        wall.Transform.Position = new Vector3(0, 3, 9);
        var bones = new SkinnedWallScaleBones { _root = Part(), _topLeft = Part(), _topRight = Part(), _bottomLeft = Part(), _bottomRight = Part() };
        var mount = wall.Add<WallMountController>(m =>
            (m._head, m._root, m._wallCenter, m._topLeft, m._topRight, m._bottomLeft, m._bottomRight) = (Part(), Part(), Part(), Part(), Part(), Part(), Part()));
        var colliders = Part();
        wall.Add<SkinnedWallScaler>(s => (s._scaleBones, s._mountController, s._colliderGroups) = (bones, mount, colliders)).SetSize(new Vector2(4, 2));
        // Half of the size (4, 2) is (2, 1). The bones lie 0.5 beyond that and the mount's points
        // 0.25, while the colliders' scale grows by 0.5 in width and height. The bones' vertical
        // side is the reverse of the mount's: TopLeft is at 3 - 1.5, the mount's at 3 + 1.25.
        Assert.Equal(
            [new(-2.5f, 1.5f, 9), new(2.5f, 4.5f, 9), new(-2.25f, 4.25f, 9), new Vector3(4.5f, 2.5f, 1)],
            [bones.TopLeft.Position, bones.BottomRight.Position, mount._topLeft.Position, colliders.LocalScale]);

        Transform Part() => wall.Child("Part").Transform;
    }

    [Fact]
    public void A_shape_s_bounds_follow_its_object_and_leave_out_the_origin()
    {
        using var stage = new Stage();
        var shape = new SceneObject().Add<VertexShape>(s => s._localVertices = [new(1, 1, 0), new(3, 2, 0)]);
        shape.Transform.SetLocal(Vector3.UnitZ, Quaternion.Identity, new Vector3(2));
        // Scaling and moving gives the corners (2, 2, 1) and (6, 4, 1). Had the bounds started
        // from the origin, they would be larger.
        Assert.Equal(new Bounds(new Vector3(4, 3, 1), new Vector3(4, 2, 0)), shape.GetWorldBounds());
    }
}
