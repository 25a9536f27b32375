/*
 * Checks the general helpers: text and number conversion, weighted picking, range and score
 * formulas, visibility rays, copying, downloads and web requests. The tests do not depend on each
 * other; expected values are mostly written out as figures, and random parts are either pinned to
 * a given draw or seed or checked by counts. One stage is opened for each test, and those that
 * move time forward open another.
 */
using Vantor.Parameters;
using static Vantor.Foundation.Utils;

namespace Vantor.Foundation.Tests;

public sealed class UtilsTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so every case gets its own stage and
    /// Dispose closes it.
    /// </summary>
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Ties show the order of the axes: sideways comes before forward and forward before up, so (0,
    /// 1, 1) is forward. NaN wins no comparison and gives NONE.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, Direction.LEFT)]
    [InlineData(1, 1, 0, Direction.RIGHT)]
    [InlineData(0, 1, 1, Direction.FOWARD)]
    [InlineData(0.2f, -5, 3, Direction.DOWN)]
    [InlineData(float.NaN, 0, 0, Direction.NONE)]
    public void The_nearest_axis_wins_and_ties_keep_the_earlier_one(float x, float y, float z, Direction expected) =>
        Assert.Equal(expected, Vector2Direction(new Vector3(x, y, z)));

    [Fact]
    public void Texts_are_brought_into_their_forms()
    {
        Assert.Equal("BW_3ab.c", RemoveSpecialCharacters("BW_3-a b.c"));
        // A text with nothing left after its underscores are removed becomes the word "null", not
        // a null reference.
        Assert.Equal(["adReward", "getUrlPath", "playername", "null"],
            new[] { "Ad_Reward", "GetURLPath", "PLAYER_NAME", "__" }.Select(text => text.ToCamelCase()));
        Assert.Equal("freeGold_", "free_gold_".ToTitleCase());
        Assert.Equal("Academy_Flicking_Easy", ContentBundleUtils.StandardizeSceneName("academy_flicking_easy"));
        Assert.Equal(["a/b", "b", "a"], new[] { Url.Combine("a/", "/b"), Url.Combine("", "b"), Url.Combine("a", null) });
        // Only bare true and false are replaced, in either case and also inside arrays and nested
        // objects. Quoted text stays, even where it contains a colon followed by true.
        Assert.Equal(
            """{"a":1,"b": 0,"c":"true","d":"Result: true now","e":[1,true],"f":{"g":1}}""",
            JSONHelper.ReplaceBoolsWithInts("""{"a":true,"b": False,"c":"true","d":"Result: true now","e":[true,true],"f":{"g":true}}"""));
    }

    [Fact]
    public void Picks_follow_their_weights()
    {
        // With weights that are all zero the first index is returned; -1 means that there was no
        // list or nothing in it.
        Assert.Equal((0, -1, -1), (GetRandomWeightedListIndex([0, 0, 0]), GetRandomWeightedListIndex([]), GetRandomWeightedListIndex(null)));
        var counts = new int[3];
        // The weights add up to 4, so index 0 should come up about 1000 times in 4000, and an
        // index of weight 0 never.
        for (var i = 0; i < 4000; i++)
            counts[GetRandomWeightedListIndex([1, 0, 3])]++;
        Assert.InRange(counts[0], 900, 1100);
        Assert.Equal(0, counts[1]);

        // In order of weight the shares are a up to 0.25, b up to 0.5 and c up to 1. The
        // algorithms differ on the borders: at 0.25 and 0.5 the fair one stays with a and b, the
        // unfair one moves on to b and c.
        foreach (var (draw, fair, unfair) in new[] { (0.2f, "a", "a"), (0.25f, "a", "b"), (0.5f, "b", "c"), (0.9f, "c", "c") })
        {
            Assert.Equal(fair, Pick(draw, WeightAlgorithm.FairBiased));
            Assert.Equal(unfair, Pick(draw, WeightAlgorithm.UnfairBiased));
        }

        static string? Pick(float draw, WeightAlgorithm algorithm)
        {
            var picker = new WeightedRandom<string>(new FixedProvider(draw), algorithm);
            // The heaviest entry is added first on purpose, as the low draws must still land on
            // the light ones.
            picker.Add("c", 2);
            picker.Add("a", 1);
            picker.Add("b", 1);
            return picker.Next();
        }
    }

    /// <summary>
    /// Weights that are all zero share the bag evenly. Ten cannot be split evenly among three, so
    /// that case has no expected counts and only its total is checked.
    /// </summary>
    [Theory]
    [InlineData(5, new[] { 0f, 1f }, new[] { 0, 5 })]
    [InlineData(10, new[] { 1f, 1f, 1f }, null)]
    [InlineData(3, new[] { 0f }, new[] { 3 })]
    [InlineData(4, new[] { 0f, 0f }, new[] { 2, 2 })]
    public void A_shuffle_bag_holds_what_was_asked_for(int size, float[] weights, int[]? expected)
    {
        foreach (var mode in Enum.GetValues<WeightedIndexDistributor.TrimMode>())
        {
            var bag = new WeightedIndexDistributor();
            bag.DistributeWeights(size, weights, mode);
            Assert.Equal(size, bag.IndexCount);
            var counts = new int[weights.Length];
            for (var i = 0; i < size; i++)
                counts[bag.Pop()]++;
            // All of the entries have been drawn, and an empty bag answers -1.
            Assert.Equal(-1, bag.Pop());
            if (expected is not null)
                Assert.Equal(expected, counts);
        }
    }

    [Fact]
    public void Distances_and_damage_even_out_views_and_weapons()
    {
        // The figures follow 17.32051 / tan(half the angle): at 90 degrees the tangent is 1, and
        // at 60 it is 0.577, which gives 30.
        Assert.Equal([10.000002f, 17.32051f, 30.000004f, 13.777356f],
            new[] { 120f, 90, 60, 103 }.Select(ERIUtility.CalculateEffectiveRangeIndex), (a, b) => MathF.Abs(a - b) < 0.0001f);
        Assert.Equal(27.480917f, CalculateDamageFromWeaponParameters(30, 600, 2.5f, withAmmo: true), 0.0001f);
        Assert.Equal(15, CalculateDamageFromWeaponParameters(30, 600, 2.5f, withAmmo: false), 0.0001f);
        Assert.Equal(48.749664f, CalculateDamageFromWeaponParameters(12, 300, 1.5f, withAmmo: true), 0.0001f);
        // The score is 1000 for each second left of the limit, kept between 0 and 2000: (2 - 0.25)
        // * 1000 = 1750. A negative time would give 3000 and is cut to 2000.
        Assert.Equal((1750, 0, 2000), (CalculateScoreFromKillTime(0.25f, 2), CalculateScoreFromKillTime(3, 2), CalculateScoreFromKillTime(-1, 2)));

        var level = SingletonParameters.Level;
        (level.minERILongRangeEnd, level.maxERILongRangeEnd) = (12, 20);
        (level.minERICloseRangeStart, level.maxERICloseRangeStart) = (4, 8);
        // Both distances lie the same 0.609375 of the way between their limits: 12 + 8 * 0.609375
        // = 16.875 and 4 + 4 * 0.609375 = 6.4375. A narrow view of 20 degrees reaches the upper
        // limit, a wide one of 100 the lower.
        Assert.Equal(16.875f, ERIUtility.GetMaxSpawnDistanceFromFOV(60), 0.001f);
        Assert.Equal(6.437f, ERIUtility.GetMinSpawnDistanceFromFOV(60), 0.001f);
        Assert.Equal((20, 12), (ERIUtility.GetMaxSpawnDistanceFromFOV(20), ERIUtility.GetMaxSpawnDistanceFromFOV(100)));
    }

    [Theory]
    [InlineData(-4, 4, true)]    // the flick went past the target
    [InlineData(-4, -2, false)]  // it stopped short
    [InlineData(-4, 0.2f, true)] // it ended on the target, beyond its middle
    [InlineData(2, 4, false)]
    public void A_flick_past_its_target_is_told_from_one_that_fell_short(float from, float to, bool expected)
    {
        var camera = new SceneObject("Eye").Add<Camera>();
        // The camera is turned away from the target, so the answer cannot rely on the two being
        // lined up.
        var rotation = Rotation.Euler(10, 20, 0);
        camera.Transform.Rotation = rotation;
        var target = new SceneObject("Target").Add<SphereCollider>();
        target.Transform.Position = new Vector3(0, 0, 10);

        Assert.Equal(expected, CollidersBetweenPointsInScreenspace([target], new Vector3(from, 0, 10), new Vector3(to, 0, 10), camera));
        // However the sides are worked out, the caller's camera must be left as it was.
        Assert.Equal(rotation, camera.Transform.Rotation);
    }

    [Fact]
    public void A_rectangle_counts_the_rays_that_something_blocks()
    {
        var area = new SceneObject("Area").Add<RaycastRectangle>(area =>
        {
            area._top = new SceneObject("Top").Transform;
            area._bottom = new SceneObject("Bottom").Transform;
        });
        area.Top.Position = new Vector3(0, 2, 0);
        var eye = new SceneObject("Eye").Add<Camera>();
        eye.Transform.Position = new Vector3(0, 1, -10);

        Assert.Equal(0, area.Raycast(eye.Transform.Position, out var grid, Layers.All));
        // The area is probed by a 4 by 4 grid, indexed by column and then by row from the top.
        // Rows are 0.5 apart over a height of 2, so the first lies at 2 - 0.25 = 1.75.
        Assert.Equal(0.125f, MathF.Abs(grid[1, 0].Target.X), 0.0001f);
        Assert.Equal(1.75f, grid[1, 0].Target.Y, 0.0001f);
        Assert.True(RaycastRectangle.VisibleFromCamera(area, eye, Layers.All));

        var wall = new SceneObject("Wall").Add<BoxCollider>(wall => wall.Size = new Vector3(5, 1, 0.1f));
        wall.Transform.Position = new Vector3(0, 0.5f, -1);
        // The wall reaches from y 0 to 1. From an eye at height 1 only the rays to the two lower
        // rows meet it: 2 * 4 = 8.
        Assert.Equal(8, area.Raycast(eye.Transform.Position, out _, Layers.All));
        wall.Transform.LocalScale = new Vector3(1, 10, 1);
        // Ten times as tall, the wall covers y -4.5 to 5.5 and blocks all 16 rays, which is what
        // makes the area invisible.
        Assert.Equal(16, area.Raycast(eye.Transform.Position, out _, Layers.All));
        Assert.False(RaycastRectangle.VisibleFromCamera(area, eye, Layers.All));
    }

    /// <summary>
    /// Returns the given draw and throws from the other members, so a picker that took its number
    /// another way would fail the test instead of passing by luck.
    /// </summary>
    private sealed class FixedProvider(float draw) : IRandomProvider
    {
        public float NextFloat() => draw;

        public void Initialize() => throw new NotSupportedException();

        public int NextInt() => throw new NotSupportedException();

        public int NextInt(int max) => throw new NotSupportedException();

        public int NextInt(int min, int max) => throw new NotSupportedException();

        public float NextFloat(float max) => throw new NotSupportedException();

        public float NextFloat(float min, float max) => throw new NotSupportedException();
    }

    [Fact]
    public void A_scope_repeats_its_draws_and_leaves_the_run_s_own_alone()
    {
        using var stage = new Stage();
        var before = GameRandom.State;
        Assert.Equal(Draw(5), Draw(5));
        Assert.NotEqual(Draw(5), Draw(6));
        // Three scopes have been opened and closed by now, and the outer generator must stand
        // where it stood before them.
        Assert.Equal(before, GameRandom.State);

        static string Draw(int seed)
        {
            // The scope lasts until the method returns, so the text is drawn from the seeded state
            // before the old one comes back.
            using var scope = new RandomStateScope(seed);
            return RandomUtility.GetRandomAlphanumericString(12);
        }
    }

    [Fact]
    public void A_deep_copy_shares_nothing_and_keeps_its_shape()
    {
        // One list sits under two keys. The copy must not see the later 2, yet its two keys must
        // still share a single list.
        List<int> shared = [1];
        var copy = Utils.DeepCopy(new Dictionary<string, List<int>> { ["a"] = shared, ["b"] = shared });
        shared.Add(2);
        Assert.Equal([1], copy["a"]);
        Assert.Same(copy["a"], copy["b"]);
        Assert.Equal(3, Utils.DeepCopy(new SerializedPairDictionary<string, int> { ["a"] = 3 })["a"]);
    }

    [Fact]
    public void A_value_is_added_under_one_key_only()
    {
        var map = new DictionaryUnique<string, int> { { "a", 1 } };
        Assert.Equal("Value already exists", Assert.Throws<ArgumentException>(() => map.Add("b", 1)).Message);
        Assert.Equal("Key already exists", Assert.Throws<ArgumentException>(() => map.Add("a", 2)).Message);
        // Removing the key must also free its value, or adding 1 under "b" would be refused.
        map.Remove("a");
        map.Add("b", 1);
        Assert.Equal(["b"], map.Keys);
    }

    [Fact]
    public void A_released_download_fails_and_fetches_nothing_more()
    {
        using var stage = new Stage();
        // 100 bytes at 100 per second take one second, so the release at 0.5 comes halfway
        // through.
        var package = new LevelPackage("Far") { Size = 100, BytesPerSecond = 100 };
        LevelCatalogue.Current.Add(package);
        var download = LevelCatalogue.Current.Download("Far");
        stage.Seconds(0.5);
        ContentBundleUtils.ReleaseAsyncOperationHandles(ContentBundleUtils.GetAllAsyncOperationHandles());
        stage.ExpectError("not complete yet");
        // Long enough for the download to have finished had it gone on; the size still being 100
        // shows that it stopped.
        stage.Seconds(1);
        Assert.Equal((true, 100L), (download.Error is not null, package.Size));
        Assert.Empty(ContentBundleUtils.GetAllAsyncOperationHandles());
    }

    [Fact]
    public void A_plain_post_carries_its_text_and_headers()
    {
        using var stage = new Stage();
        // The answer is built from the method and the parsed name field, so "POST Ada" proves that
        // both arrived.
        stage.Web.Route("http://service.test", call => new WebResponse(200, $"{call.Method} {call.Fields["name"]}"));
        WebRequest? done = null;
        HTTPRequestUtility.SendPostRequest("http://service.test/x", "name=Ada", [("X-Play", "7")], request => done = request);
        // The callback comes only as the stage advances, so the test has to drive it until then.
        stage.Until(() => done is not null);
        Assert.Equal(("POST Ada", ("X-Play", "7")), (done!.Text, done.Headers.Single()));
    }

    /// <summary>
    /// Seven over three slots is 2 each with 1 left over; a negative number leaves every slot at 0.
    /// </summary>
    [Theory]
    [InlineData(7, 3, "2 2 3")]
    [InlineData(2, 5, "0 0 0 1 1")]
    [InlineData(-3, 2, "0 0")]
    public void A_number_is_spread_evenly_over_slots(int value, int slots, string sorted)
    {
        using var stage = new Stage();
        // Sorted before comparing, because the test leaves open which slots receive the remainder.
        Assert.Equal(sorted, string.Join(' ', MathUtility.DistributeAcrossArray(value, slots).Order()));
    }
}
