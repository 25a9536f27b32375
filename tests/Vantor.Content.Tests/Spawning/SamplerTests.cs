/*
 * Draws many positions from each kind of spawn sampler in a running practice level and checks them
 * by geometry: distances, angles, place in the view, share per segment. Add puts a sampler on a
 * scene object of its own, SetParametersWithSpawnType or direct field writes configure it, and
 * Draws, BoxOf and Near collect and compare the results. Camera, screen and level parameters are
 * global state that samplers read, so tests set them before drawing. The samplers under the
 * Revised alias differ from the others in margins and in how they spend their bags.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.ShapeHelpers;
using Vantor.Levels.Tests;
using Vantor.Parameters;
using Vantor.Player;
using Revised = Vantor.Game.Spawner;

namespace Vantor.Spawning.Tests;

public sealed class SamplerTests : IDisposable
{
    private readonly Play _play = new("S_Practice");

    /// <summary>
    /// A few frames for the level to come up, as the tests look for its camera and player.
    /// </summary>
    public SamplerTests() => _play.Frames(3);

    private static Camera Eye => Camera.Main!;
    private static SingletonParameters.LevelInfo Level => SingletonParameters.Level;
    /// <summary>
    /// Built anew at each read, with the player found at that moment.
    /// </summary>
    private static SpawnPositionHelper.SpawnHelperParameters Parameters => new(SingletonParameters.Instance.Parameters, Scenes.Find<PlayerController>());

    public void Dispose() => _play.Dispose();

    /// <summary>
    /// A narrower view pushes targets away: at 90 degrees they lie 4 to 18 off, at 5 degrees 30 to
    /// 100, and the weight of the nearest range falls from 2 to 1.
    /// </summary>
    [Theory]
    [InlineData(90, 4, 18, 2)] // wider than the level's least index
    [InlineData(19.6f, 16.15f, 56.3f, 1.53f)]
    [InlineData(5, 30, 100, 1)]
    public void Distances_and_weights_follow_the_view(float fov, float nearest, float farthest, float closeWeight)
    {
        Eye.FieldOfView = fov;
        var (sphere, disc, border) = (Add<HollowSphereSpawnHelper>(), Add<TrapezoidalDiscSpawnHelper>(), Add<ScreenspaceSpawnPositionHelper>());
        foreach (var sampler in (SpawnPositionHelper.ISpawnTypeHandler[])[sphere, disc, border]) sampler.SetParametersWithSpawnType(Parameters, "Dynamic", "Hip");

        // Packs nearest distance, farthest distance and closest weight of each sampler into a
        // vector. Three ranges take six radii in the sphere, which stores an inner and an outer
        // one for each shell, but four in the disc, whose rings share their edges.
        Vector3[] found =
        [
            new(sphere.SegmentRadii[0], sphere.SegmentRadii[5], sphere.RadialSegmentWeights[0]),
            new(disc.SegmentRadii[0], disc.SegmentRadii[3], disc.RadialSegmentWeights[0]),
            new(border.DistanceRanges[0].MinValue, border.DistanceRanges[2].MaxValue, border.DistanceRanges[0].Weight),
        ];
        Assert.All(found, values => Near(new Vector3(nearest, farthest, closeWeight), values, 0.15f));
    }

    [Fact]
    public void Without_a_player_or_a_scope_the_games_view_counts()
    {
        var player = Parameters.Player!;
        Assert.Equal(48, ERIUtility.GetPlayerFOVFromSpawnMode(player, "Scope"));
        // A scope without a view of its own falls back to the game's, just as a missing player
        // does below.
        player.GunSelection.ActiveWeapon!.Parameters.attachment.scopeFOV = 0;
        Assert.Equal(SingletonParameters.Game.fov, ERIUtility.GetPlayerFOVFromSpawnMode(player, "Scope"));
        Assert.Equal(SingletonParameters.Game.fov, ERIUtility.GetPlayerFOVFromSpawnMode(null, "Dynamic"));
    }

    [Fact]
    public void A_levels_hollow_sphere_has_three_shells_and_three_thin_bands()
    {
        Eye.FieldOfView = 90;
        (Level.minERICloseRangeVerticalAngle, Level.minERILongRangeVerticalAngle) = (30, 30);
        // A limit of 90 degrees about the X axis leaves 45 to either side.
        var sphere = Add<HollowSphereSpawnHelper>(s => (s.LimitAngle, s.AngleLimit, s.Transform.Forward) = (true, 90, Vector3.UnitX));
        sphere.SetParametersWithSpawnType(Parameters, "Dynamic", "Hip");
        var seen = new HashSet<(int, int)>();

        for (var i = 0; i < 1000; i++)
        {
            var place = sphere.GetSpawnPosition(out var shell, out var band)!.Value;
            seen.Add((shell, band));
            Assert.InRange(place.Length(), sphere.SegmentRadii[shell] - 0.001f, sphere.SegmentRadii[shell + 1] + 0.001f);
            // The angle from straight up, turned into elevation. Thirty bands of 2 degrees run
            // down from +30: band 0 spans 28 to 30, band 14 spans 0 to 2, band 29 spans -30 to
            // -28.
            Assert.InRange(90 - Maths.Angle(place, Vector3.UnitY), 27.99f - 2 * band, 30.01f - 2 * band);
            Assert.InRange(Maths.Angle(place with { Y = 0 }, Vector3.UnitX), 0, 45.01f);
        }

        // Shell numbers are even because each is the index of an inner radius in the list of
        // pairs. Three shells by three bands make nine pairs, and 1000 draws must meet them all.
        Assert.Equal(from shell in (int[])[0, 2, 4] from band in (int[])[0, 14, 29] select (shell, band), seen.Order());
    }

    [Fact]
    public void Separate_limits_of_elevation_count_only_when_all_are_given()
    {
        var sphere = Add<HollowSphereSpawnHelper>();
        // The suffix matches both Upper and Lower angle fields of the level. Each pass checks
        // before it sets one more, so that every incomplete set is seen to give symmetric limits.
        foreach (var field in Level.GetType().GetFields().Where(field => field.Name.EndsWith("erVerticalAngle", StringComparison.Ordinal)))
        {
            sphere.SetParametersWithSpawnType(Parameters, "Hip", "Hip");
            Assert.Equal(-sphere.UpperOuterAngleLimit, sphere.LowerOuterAngleLimit);
            field.SetValue(Level, field.Name.Contains("Upper", StringComparison.Ordinal) ? 40 : 5);
        }
        sphere.SetParametersWithSpawnType(Parameters, "Hip", "Hip");
        // The lower limit is a signed elevation: 5 lies above the horizon, while a symmetric one
        // would be -40.
        Assert.Equal((40, 5), (sphere.UpperOuterAngleLimit, sphere.LowerOuterAngleLimit));
    }

    [Theory]
    [InlineData(1280, 720, 30)]
    [InlineData(2560, 720, 80)]
    [InlineData(600, 901, 60)]
    public void Directions_within_the_view_fill_it_whatever_its_shape(int width, int height, float fov)
    {
        Screen.Resize(width, height);
        // Turned away from the default direction, so that the sampler has to follow the camera.
        Eye.Transform.Forward = -Vector3.UnitX;
        SingletonParameters.Game.fov = fov;
        var before = Eye.FieldOfView;
        // Standing where the camera stands, the disc sees the same directions as the view does.
        var disc = Add<TrapezoidalDiscSpawnHelper>(d => (d.SpawnInFOV, d.Transform.Position) = (true, Eye.Transform.Position));
        disc.SetParametersWithSpawnType(Parameters, "Hip", "Hip");

        var places = Draws(disc);
        // Sampling uses the game's field of view and must leave the camera's own as it was. The
        // test then sets it on the camera to project the places with the same angle.
        Assert.Equal(before, Eye.FieldOfView);
        Eye.FieldOfView = fov;
        var seen = BoxOf(places.Select(Eye.WorldToViewport));
        Assert.Equal(0, seen.Min.X, 0.02);
        Assert.Equal(1, seen.Max.X, 0.02);
        Assert.True(seen.Min.Z > 0);
    }

    [Fact]
    public void The_first_slab_of_a_disc_is_its_top_and_grows_with_the_distance()
    {
        var disc = Add<TrapezoidalDiscSpawnHelper>(d => (d.InnerHeight, d.OuterHeight, d.VerticalSegments, d.VerticalSegmentWeights) = (6, 12, 3, [1, 0, 0]));
        // The height grows from 6 at radius 10 to 12 at radius 20, hence 0.6 times the distance.
        // The top third of it, measured from the middle, runs from 1/6 to 1/2.
        Assert.All(Draws(disc), place => Assert.InRange(place.Y / (0.6f * (place with { Y = 0 }).Length()), 1 / 6f - 0.001f, 0.501f));
        Near(new Vector3(40, 12, 40), disc.GetBounds().Size);
    }

    /// <summary>
    /// The sphere needs pairs: a third radius of 20 gets a partner at 25, and a single one is
    /// replaced by 10 and 30. The disc needs ascending edges: 40 before a last 20 is cut to 20, and
    /// values below the first 30 are raised to it.
    /// </summary>
    [Theory]
    [InlineData(false, new float[] { 5, 12, 20 }, new float[] { 5, 12, 20, 25 }, 2)]
    [InlineData(false, new float[] { 5 }, new float[] { 10, 30 }, 1)]
    [InlineData(true, new float[] { 10, 40, 20 }, new float[] { 10, 20, 20 }, 2)]
    [InlineData(true, new float[] { 30, 10, 20 }, new float[] { 30, 30, 30 }, 2)]
    public void Radii_are_repaired(bool isDisc, float[] given, float[] repaired, int rings)
    {
        RadialSpawnHelper sampler = isDisc ? Add<TrapezoidalDiscSpawnHelper>() : Add<HollowSphereSpawnHelper>();
        sampler.SegmentRadii = [.. given];
        sampler.ValidateSegments();
        Assert.Equal(repaired, sampler.SegmentRadii);
        Assert.Equal(rings, sampler.RadialSegmentWeights.Count);
    }

    [Fact]
    public void Bags_keep_to_the_weights_exactly_and_lose_nothing_to_refusals()
    {
        var disc = Add<TrapezoidalDiscSpawnHelper>(d => (d.SegmentRadii, d.RadialSegmentWeights, d.VerticalSegmentWeights) = ([10, 20, 30], [1, 3], [1]));
        // The null entry must be passed over; the box refuses everything on the left.
        disc.PositionValidators.AddRange(null, RightHalf());
        var mixed = Add<GenericCompositeSpawnPositionHelper>();
        mixed.AddHelper(disc, 1);
        // Weight 0 keeps this helper out of the draw.
        mixed.AddHelper(Add<FOVSpawnHelper>(), 0);
        mixed.UseWeightDistribution = true;
        mixed.UpdateWeightDistribution(20);
        Assert.Equal((true, 20), (mixed.UseWeightDistribution, mixed.DistributedIndexCount));

        // Of 2000 attempts just 20 give a place, since the bag is empty after that. Weights of 1
        // to 3 put 5 of them into the inner ring, and places refused by the validator take nothing
        // from the bag.
        var places = Draws(mixed);

        Assert.Equal((20, 5), (places.Count(place => place.X > 0), places.Count(place => (place with { Y = 0 }).Length() < 20)));
        Assert.Equal(20, places.Count);
    }

    /// <summary>
    /// Margins are percentages from the edges: 5 to 30 sideways and 10 to 40 vertically. The top
    /// middle thus has x at exactly 0.5 and y from 1 - 0.4 to 1 - 0.1.
    /// </summary>
    [Theory]
    [InlineData(1, 0.5f, 0.6f, 0.5f, 0.9f)] // top middle
    [InlineData(5, 0.7f, 0.1f, 0.95f, 0.5f)] // right bottom
    [InlineData(8, 0.05f, 0.1f, 0.5f, 0.4f)] // bottom left
    public void Border_segments_lie_between_their_margins_in_the_view_asked_for(int segment, float left, float bottom, float right, float top)
    {
        var border = Add<ScreenspaceSpawnPositionHelper>(b => (b.HorizontalSpawnMargins, b.VerticalSpawnMargins, b.DistanceRanges) = (new(5, 30), new(10, 40), [new(9, 9, 1)]));
        border._segmentWeights[segment] = 1;
        var before = Eye.FieldOfView;
        for (var i = 0; i < 200; i++)
        {
            // A field of view given in the call counts for this draw alone. The camera takes it on
            // for a moment below, so that the place can be projected and compared with the
            // viewport point told.
            var place = border.GetSpawnPosition(out var told, customFOV: 20)!.Value;
            Assert.Equal(before, Eye.FieldOfView);
            Eye.FieldOfView = 20;
            Near(new Vector3(told, 0), Eye.WorldToViewport(place) with { Z = 0 }, 0.003f);
            Eye.FieldOfView = before;
            Assert.InRange(told.X, left, right);
            Assert.InRange(told.Y, bottom, top);
            // The range is the straight distance from the camera, not the depth along its axis.
            Assert.Equal(9, Vector3.Distance(place, Eye.Transform.Position), 0.001);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(-30)]
    public void The_frame_is_the_view_wherever_the_sampler_stands(float z)
    {
        SingletonParameters.Game.fov = 60;
        var frame = Add<LocalFrameSpawnHelper>(f => (f.Transform.Position, f.DistanceRanges) = (new(1, 2, z), [new(20, 20, 1)]));
        // Called for what it sets up, not for its result: the sizes below are read after it.
        frame.GetSpawnDistance();

        Near(new Vector3(0.6158f, 0.3464f, 0), frame.ScreenBounds.Size);
        // At a distance of 20 a view of 60 degrees is 2 * 20 * tan 30° = 23.094 high, and 16/9 of
        // that wide.
        Near(new Vector3(41.056f, 23.094f, 0), frame.Size);
        // The distance is measured from the sampler, wherever the camera is.
        Near(new Vector3(1, 2, z + 20), frame.GetBounds().Center);
        // Without weights all segments come up.
        var filled = BoxOf(Draws(frame));
        Near(frame.GetBounds().Min, filled.Min, 0.5f);
        Near(frame.GetBounds().Max, filled.Max, 0.5f);
    }

    [Fact]
    public void On_a_wall_targets_keep_further_from_the_edge()
    {
        var wall = Add<BoxCollider>(w => (w.Transform.Position, w.Size) = (new(0, 0, 12), new(20, 10, 0)));
        var frame = Add<LocalFrameSpawnHelper>(f => (f._overrideSpawnBounds, f.Transform.Position) = (wall, new(0, 0, 2)));
        frame.SetTargetParameters(new SingletonParameters.TargetInfo());
        frame.SetParametersWithSpawnType(Parameters, "Hip", "Hip");

        // From the sampler at z = 2 to the wall at z = 12.
        Assert.Equal(10, frame.GetSpawnDistance());
        var places = Draws(frame);
        // The wall reaches 10 and 5 from its middle, but places stop at 4.8 and 2.4. The check
        // after this one finds a gap at the centre, about 1.2 wide and 0.6 high.
        Near(new Vector3(4.8f, 2.4f, 12), BoxOf(places).Max, 0.1f);
        Assert.DoesNotContain(places, place => MathF.Abs(place.X) < 0.599f && MathF.Abs(place.Y) < 0.299f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cell_keeps_its_margins_from_either_corner(bool isSwapped)
    {
        Transform[] corners = [new SceneObject().Transform, new SceneObject { Transform = { Position = new(6, 2, 4) } }.Transform];
        var cells = Add<CellSpawnPositionHelper>(c =>
        {
            (c._firstCorner, c._secondCorner) = isSwapped ? (corners[1], corners[0]) : (corners[0], corners[1]);
            (c._cellCount, c._spawnMargins, c._spawnWeightsX, c._spawnWeightsZ) = ((3, 1, 2), new(0.5f), [0, 1, 0], isSwapped ? [1, 0] : [0, 1]);
        });
        var mixed = Add<CompositeCellSpawnPositionHelper>();
        mixed.AddHelper(cells, 1);

        mixed.GetSpawnPosition(out var cell);

        Assert.Equal(Bounds.FromEdges(new(2, 0, 2), new(4, 2, 4)), cell);
        // Margins here are in units: 0.5 off each side of a cell from 2 to 4 leaves 2.5 to 3.5.
        Near(cell.Min + new Vector3(0.5f), BoxOf(Draws(mixed)).Min, 0.02f);
        Near(cell.Max - new Vector3(0.5f), BoxOf(Draws(mixed)).Max, 0.02f);
    }

    [Fact]
    public void Forward_samplers_follow_a_dynamic_view_and_pair_up_for_a_combined_one()
    {
        var (mixed, line) = (Add<CompositeForwardSpawnPositionHelper>(), Add<ForwardSpawnPositionHelper>());
        // Without any helper there is no place to give.
        Assert.Null(mixed.GetSpawnPosition());

        Level.distanceSpawnType = "Dynamic";
        mixed.SetParameters(Parameters, line);
        // Changed after SetParameters, on purpose: a dynamic sampler reads the camera at each
        // draw.
        Eye.FieldOfView = 5;
        Assert.All(Draws(mixed), place => Assert.InRange(place.Z, 30, 100));

        Level.distanceSpawnType = "Combined";
        SingletonParameters.Game.fov = 90;
        Parameters.Player!.GunSelection.ActiveWeapon!.Parameters.attachment.scopeFOV = 5;
        mixed.SetParameters(Parameters, line);
        // Half of the 2000 draws should use the game's view at 4 to 18, half the scope's at 30 to
        // 100. The tolerance of 100 is more than four standard deviations of an even chance.
        Assert.InRange(Draws(mixed).Count(place => place.Z >= 30), 900, 1100);
        Assert.Equal(Bounds.FromEdges(new(0, 0, 4), new(0, 0, 100)), mixed.GetBounds());
    }

    /// <summary>
    /// Of 30 bands, all but the top, middle and bottom keep weight 1. With 3 bands there are no
    /// others, so the filter below removes nothing.
    /// </summary>
    [Theory]
    [InlineData(30, 1)]
    [InlineData(3, 0)]
    public void The_revised_sphere_keeps_its_other_bands_and_looks_for_no_player(int bands, int others)
    {
        var sphere = Add<Revised.HollowSphereSpawnHelper>(s => (s._shapeParameters.VerticalSegments, s.SpawnInFOV) = (bands, true));
        // Before its parameters are set, a sampler limited to the view has no place and must not
        // search for a player itself.
        Assert.Null(sphere.GetSpawnPosition());
        (Level.minERIVerticalTopWeight, Level.minERIVerticalBottomWeight, Eye.FieldOfView) = (7, 9, 90);

        sphere.SetParametersWithSpawnType(Parameters, "Dynamic", "Hip");

        Assert.Equal([7, 3, 9], sphere.VerticalSegmentWeights.Where(weight => weight != others));
        Assert.Equal(10, sphere._shapeParameters.UpperOuterAngleLimit);
        Assert.NotNull(sphere.GetSpawnPosition());
    }

    [Fact]
    public void The_revised_grid_has_unequal_cells_in_its_own_space_and_spends_its_bags_on_refusals()
    {
        var cells = Add<Revised.CellSpawnPositionHelper>(c =>
        {
            c.Transform.SetLocal(new Vector3(-5, 0, 0), Rotation.Euler(0, 90, 0), new Vector3(2));
            (c._size, c._cellSizesX, c._spawnWeightsX, c._spawnMargins) = (new(4, 1, 1), [1, 3], [0, 1], new(0.5f));
        });
        // Sizes of 1 and 3 split the width of 4, so the second cell runs from -1 to 2 with its
        // centre at 0.5. Scaled by 2 and turned by 90 degrees that is z = -1. The margin is a
        // fraction here: half from each side leaves just the centre.
        Near(new Vector3(-5, 0, -1), cells.GetSpawnPosition(out var cell)!.Value);
        // The cell is told in world space: its length of 3 becomes 6 and lies along Z.
        Near(new Vector3(2, 2, 6), cell.Size);

        cells.PositionValidators.Add(RightHalf());
        cells.UseWeightDistribution = true;
        cells.UpdateWeightDistribution(3);
        // The chosen cell lies at x = -5, outside the validator's box. The refusal uses up one of
        // the three draws, unlike in the bags of the older samplers.
        Assert.Null(cells.GetSpawnPosition());
        Assert.Equal(2, cells.DistributedIndexCount);
    }

    [Fact]
    public void Shapes_are_placed_by_their_composite()
    {
        // The shape's own position is far off, so that any use of it would show in the results.
        var box = Add<ShapeHelper>(shape => (shape._shapeHelper, shape.Transform.Position) = (new Game.ShapeHelpers.BoxShape { _boxSize = new(2) }, new(99)));
        var all = Add<CompositeShapeHelper>(c => (c._shapesHelpers, c.Transform.Position) = ([box], new(10, 0, 0)));
        var outside = new Vector3(5, -5, 0.5f);

        // Constrain works in the shape's own space: a box of size 2 ends at 1 and -1, and 0.5 is
        // left alone.
        box.Constrain(ref outside);

        Assert.Equal(new Vector3(1, -1, 0.5f), outside);
        // The composite stands at x = 10, so its box spans 9 to 11; the lower edge belongs to it,
        // the upper does not.
        Assert.Equal((true, false), (all.Contains(new(9, 0, 0)), all.Contains(new(11, 0, 0))));
        Near(new Vector3(9, -1, -1), BoxOf(Enumerable.Range(0, 500).Select(_ => all.GetRandomPosition())).Min, 0.05f);
    }

    [Theory]
    [InlineData(1280, 720, 60)]
    [InlineData(3440, 1440, 100)]
    [InlineData(1024, 768, 30)]
    [InlineData(900, 1600, 75)]
    public void Nothing_appears_behind_a_plate_of_the_HUD_in_any_window(int width, int height, float fov)
    {
        Screen.Resize(width, height);
        _play.Fire();
        // Long enough for the countdown of 3 seconds to be over and the HUD to stand as in play.
        _play.Seconds(4.5);
        Eye.FieldOfView = fov;
        var sampler = Add<FOVSpawnHelper>(s => (s.Camera, s.DistanceFromCamera) = (Eye, 10)).KeepInSight(radius: 0);
        var plates = Scenes.FindAll<Image>().Where(image => image.Object.Path.Contains("/Statistics", StringComparison.Ordinal)
            || image.Object.Path.Contains("/Weapon", StringComparison.Ordinal)).Select(image => image.Rect.ScreenRect).ToList();

        var places = Draws(sampler).ConvertAll(Eye.WorldToScreen);

        // Without this the check below would pass on empty lists. The sampler must also still find
        // a place in more than 1500 of 2000 draws.
        Assert.True(plates.Count >= 3 && places.Count > 1500, $"{plates.Count} plates, {places.Count} places");
        Assert.DoesNotContain(places, place => plates.Exists(plate => plate.Contains(new Vector2(place.X, place.Y))));
    }

    /// <summary>
    /// One point low in the view, right of the middle. A ball of radius 0.1 clears the weapon
    /// there, one of radius 3 does not, and behind the camera the size does not matter.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 10, true)]
    [InlineData(3, 10, false)]
    [InlineData(3, -10, true)] // behind the player
    public void A_target_beside_the_weapon_must_be_clear_of_it_with_all_its_size(float radius, float distance, bool isClear)
    {
        var place = Eye.ViewportToWorld(new Vector3(0.55f, 0.2f, distance));
        Assert.Equal(isClear, Add<FOVSpawnHelper>().KeepInSight(radius).ValidatePosition(place) is not null);
    }

    private static T Add<T>(Action<T>? setup = null) where T : Component, new() => new SceneObject().Add(setup);

    /// <summary>
    /// A box centred at x = 50 and 100 wide accepts x from 0 to 100, with 50 to either side on the
    /// other axes.
    /// </summary>
    private static BoxPositionValidator RightHalf() =>
        Add<BoxPositionValidator>(v => v._box = v.Object.Add<BoxCollider>(box => (box.Center, box.Size) = (new(50, 0, 0), new(100))));

    /// <summary>
    /// Makes 2000 attempts and drops the null ones, so the count of the list tells how many draws
    /// succeeded.
    /// </summary>
    private static List<Vector3> Draws(SpawnPositionHelper sampler) => [.. Enumerable.Range(0, 2000).Select(_ => sampler.GetSpawnPosition()).OfType<Vector3>()];

    /// <summary>
    /// Grows a box from single points. An empty sequence throws, so a sampler that finds no place
    /// fails the test.
    /// </summary>
    private static Bounds BoxOf(IEnumerable<Vector3> points) => points.Select(point => new Bounds(point, default)).Aggregate((a, b) => a.Encapsulate(b));

    /// <summary>
    /// The tolerance holds for the distance between the two points, not for each axis by itself.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.002f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"Expected {expected}, found {actual}.");
}
