/*
 * Tests rays, sphere sweeps and overlap checks against the collider shapes, and how queries react
 * when objects move, change layer or are switched off. xUnit creates a new instance for each test
 * case, so each gets its own Playground and empty result lists, and Dispose ends that run
 * afterwards. Place puts a named shape of about the same size at (0, 0, 10), which lets several
 * theories run one set of checks over the shapes. The static Physics queries look into the world
 * that the current Playground set up.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class QueryTests : IDisposable
{
    private readonly Playground _ground = new();
    /// <summary>
    /// The queries replace the contents of these lists, so one list serves several calls in a test.
    /// </summary>
    private readonly List<RayHit> _hits = [];
    private readonly List<Collider> _found = [];

    public void Dispose() => _ground.Dispose();

    [Fact]
    public void A_ball_passes_between_limbs_and_meets_the_nearest_where_its_joint_is_now()
    {
        var body = new SceneObject();
        body.Transform.Position = new(5, 0, 10);
        var (near, far) = (body.Child("Near").Transform, body.Child("Far").Transform);
        (near.LocalPosition, far.LocalPosition) = (new(-0.5f, 0, -0.5f), new(0.5f, 0, 0.5f));
        var limbs = body.Add<LimbsCollider>(shape => (shape.Limbs, shape.Reach) = ([new(near, default, Vector3.UnitY, 0.1f), new(far, default, Vector3.UnitY, 0.1f)], 2));
        // The upright limbs stand 0.5 m to either side of the path. Ball and limb radii add up to
        // 0.4, so the ball fits through.
        Assert.False(Physics.SphereCast(new(5, 0.5f, 0), 0.3f, Vector3.UnitZ, out _));

        // Both limbs now lie across the path at the ball's height, the near one at z = 9.5 and the
        // far one at 10.5. The collider itself is not touched; the sweep has to read the joints as
        // they are now.
        near.LocalPosition = near.LocalPosition with { Y = 0.5f };
        near.Rotation = far.Rotation = Rotation.FromTo(Vector3.UnitY, Vector3.UnitX);
        far.LocalPosition = near.LocalPosition with { Z = 0.5f };

        Assert.True(Physics.SphereCast(new(5, 0.5f, 0), 0.3f, Vector3.UnitZ, out var hit));
        // 9.5 less the limb's 0.1 and the ball's 0.3.
        Assert.Equal(9.1f, hit.Distance, 0.001f);
        // Distances cannot be negative, so a sum near 0 requires both the point and the normal to
        // match.
        Assert.Equal(0, Vector3.Distance(new(5, 0.5f, 9.4f), hit.Point) + Vector3.Distance(-Vector3.UnitZ, hit.Normal), 0.001f);
        Assert.Equal(0, Vector3.Distance(hit.Point, limbs.ClosestPoint(new(5, 0.5f, 0))), 0.001f);
    }

    /// <summary>Each solid is about 2 m high and 1 m thick, stands at (0, 0, 10) and is looked at along z.</summary>
    public static TheoryData<string, Vector3, Vector3, float> Solids => new()
    {
        // solid, origin, direction, expected distance (none is infinite)
        { "box", new(0, 0, 0), new(0, 0, 1), 9.5f },
        { "box", new(0.49f, 0.99f, 0), new(0, 0, 5), 9.5f },
        { "box", new(0.51f, 0, 0), new(0, 0, 1), float.PositiveInfinity },
        { "box", new(0, 5, 10), new(0, -1, 0), 4 },
        { "box", new(0, 0, 10), new(0, 0, 1), float.PositiveInfinity },
        { "turned box", new(0, 0, 0), new(0, 0, 1), 10 - MathF.Sqrt(0.5f) },
        { "ball", new(0, 0, 0), new(0, 0, 1), 9.5f },
        { "ball", new(0.3f, 0, 0), new(0, 0, 1), 9.6f },
        { "ball", new(0, 0, 10.2f), new(0, 0, 1), float.PositiveInfinity },
        { "capsule", new(0, 0.4f, 0), new(0, 0, 1), 9.5f },
        { "capsule", new(0, 0.8f, 0), new(0, 0, 1), 9.6f },
        { "capsule", new(0, 5, 10), new(0, -1, 0), 4 },
        { "capsule", new(0, 0.45f, 10), new(0, 0, 1), float.PositiveInfinity },
        { "cylinder", new(0.3f, 0.99f, 0), new(0, 0, 1), 9.6f },
        { "cylinder", new(0.4f, 5, 10), new(0, -1, 0), 4 },
        { "cylinder", new(0, 1.01f, 0), new(0, 0, 1), float.PositiveInfinity },
        { "hull", new(0.49f, 0.99f, 0), new(0, 0, 1), 9.5f },
        { "hull", new(0, 5, 10), new(0, -1, 0), 4 },
        { "hull", new(0, 0, 10), new(0, 0, 1), float.PositiveInfinity },
        { "mesh", new(0, 0, 0), new(0, 0, 1), 9.5f },
        { "mesh", new(0, 0, 10), new(0, 0, 1), float.PositiveInfinity },
    };

    /// <summary>
    /// Reading Bounds after the move makes the collider work out its new place before a query has
    /// seen it. Switching it off then must still keep it out of the first query.
    /// </summary>
    [Fact]
    public void A_solid_that_is_moved_measured_and_switched_off_before_any_query_is_gone()
    {
        var collider = Place("box");
        collider.Transform.Position = new(0, 0, 20);
        Assert.Equal(20, collider.Bounds.Center.Z);
        collider.Enabled = false;

        Assert.False(Physics.Raycast(default, Vector3.UnitZ, out _));
    }

    /// <summary>
    /// Infinity in the table means that no hit is expected, as for rays that start inside a solid.
    /// A ray 0.3 off the ball's centre meets it sqrt(0.25 - 0.09) = 0.4 before the middle, at 9.6.
    /// The box turned by 45 degrees shows an edge, half a diagonal or about 0.707 nearer than its
    /// centre. Distances are in metres even where the direction has length 5.
    /// </summary>
    [Theory, MemberData(nameof(Solids))]
    public void Rays_meet_every_solid_where_it_is(string solid, Vector3 origin, Vector3 direction, float expected)
    {
        var collider = Place(solid);
        var found = Physics.Raycast(origin, direction, out var hit);
        Assert.Equal(expected, found ? hit.Distance : float.PositiveInfinity, 1e-4f);
        if (!found)
            return;
        Assert.Same(collider, hit.Collider);
        // The normal must face the side the ray comes from.
        Assert.True(Vector3.Dot(hit.Normal, direction) < 0);
        Assert.Equal(1, hit.Normal.Length(), 1e-5f);
        Assert.Equal(0, Vector3.Distance(hit.Point, origin + Vector3.Normalize(direction) * expected), 1e-4f);
    }

    /// <summary>A slow but sure answer: the ball's centre is moved in small steps until it overlaps.</summary>
    [Theory]
    [InlineData("box"), InlineData("turned box"), InlineData("ball"), InlineData("capsule"), InlineData("cylinder")]
    [InlineData("hull"), InlineData("mesh")]
    public void Sweeps_stop_where_the_ball_begins_to_overlap(string solid)
    {
        Place(solid);
        // A fixed seed keeps the 200 sweeps the same in each run.
        var random = new Random(5);
        var hits = 0;
        for (var i = 0; i < 200; i++)
        {
            // Starts 4 m from the middle, clear of the solid, whose corners lie about 1.2 m out.
            var origin = new Vector3(0, 0, 10) + Vector3.Normalize(new Vector3(Next(), Next(), Next())) * 4;
            // The aim may fall beside the solid, so that some sweeps miss.
            var aim = new Vector3(0, 0, 10) + new Vector3(Next(), Next(), Next()) * 1.5f;
            var direction = Vector3.Normalize(aim - origin);
            // Gives radii from 0.2 up to 0.5.
            var radius = 0.2f + 0.15f * (Next() + 1);
            if (Physics.SphereCast(origin, radius, direction, out var hit, 8))
            {
                hits++;
                // Just before the reported distance the ball must be clear, and 2 mm past it must
                // overlap. The slightly larger radius on the second check allows for grazing hits,
                // where the overlap grows slowly.
                Assert.False(Physics.CheckSphere(origin + direction * (hit.Distance - 2e-4f), radius));
                Assert.True(Physics.CheckSphere(origin + direction * (hit.Distance + 2e-3f), radius + 1e-4f));
                Assert.Equal(radius, Vector3.Distance(hit.Point, origin + direction * hit.Distance), 1e-3f);
            }
            else
                for (var way = 0f; way < 8; way += 0.05f)
                    Assert.False(Physics.CheckSphere(origin + direction * way, radius - 1e-3f));
        }
        // Makes sure that both branches ran: at least 60 hits and at least one miss.
        Assert.InRange(hits, 60, 199);

        float Next() => random.NextSingle() * 2 - 1;
    }

    [Fact]
    public void A_wall_of_two_triangles_has_no_hole_along_its_edge()
    {
        // The two triangles share the diagonal from the first corner to the third.
        Vector3[] corners = [new(-5, -3, 0), new(-5, 3, 0), new(5, 3, 0), new(5, -3, 0)];
        var wall = _ground.Add<MeshCollider>(new Vector3(1.1f, 0.7f, 20.3f), mesh => mesh.Mesh = new Mesh { Vertices = corners, Indices = [0, 1, 2, 0, 2, 3] });
        // The turn and the uneven position give the shared edge world coordinates that floats can
        // only approximate, which is where a ray could slip between the triangles.
        wall.Transform.Rotation = Rotation.Euler(10, 20, 30);
        var random = new Random(3);
        for (var i = 0; i < 20_000; i++)
        {
            // Picks a point on the diagonal, leaving out the last hundredth at either end, where
            // the wall stops.
            var onEdge = wall.Transform.TransformPoint(Vector3.Lerp(corners[0], corners[2], 0.01f + 0.98f * random.NextSingle()));
            var origin = new Vector3(random.NextSingle() * 8 - 4, random.NextSingle() * 8 - 4, random.NextSingle());
            Assert.True(Physics.Raycast(origin, onEdge - origin, out _), $"{i}");
        }
        // From behind it lets everything through.
        Assert.False(Physics.Raycast(new Vector3(0, 0, 60), -Vector3.UnitZ, out _));
    }

    /// <summary>
    /// At 500 m the squared distance is 250000, where neighbouring floats are about 0.016 apart.
    /// That is more than the squared radius of 0.01, so a plain float quadratic could not tell the
    /// two offsets apart.
    /// </summary>
    [Fact]
    public void A_small_ball_far_away_is_hit_to_the_millimetre()
    {
        _ground.Add<SphereCollider>(new Vector3(0, 0, 500), ball => ball.Radius = 0.1f);
        foreach (var (x, expected) in new[] { (0.099f, true), (0.101f, false) })
        {
            Assert.Equal(expected, Physics.Raycast(new Vector3(x, 0, 0), Vector3.UnitZ, out _));
            // The two radii add up to 0.2, so shifting the start by 0.1 keeps the same millimetre
            // on either side of the limit.
            Assert.Equal(expected, Physics.SphereCast(new Vector3(x + 0.1f, 0, 0), 0.1f, Vector3.UnitZ, out _));
        }
    }

    [Fact]
    public void Queries_go_by_layer_trigger_and_distance()
    {
        var near = _ground.Box(new Vector3(0, 0, 5), Vector3.One);
        var middle = _ground.Box(new Vector3(0, 0, 7), Vector3.One);
        var far = _ground.Box(new Vector3(0, 0, 9), Vector3.One);
        near.IsTrigger = true;
        middle.Object.Layer = 4;
        far.Object.Layer = Layers.IgnoreRays;

        // Hits come in order of distance. By default triggers are included and the IgnoreRays
        // layer is left out.
        Assert.Equal([near, middle], All());
        Assert.Equal([near, middle, far], All(mask: Layers.All));
        Assert.Equal([middle], All(triggers: false));
        Assert.Equal([middle], All(mask: 1 << 4));
        // The faces are at 4.5, 6.5 and 8.5, so a limit of 6 reaches the first.
        Assert.Equal([near], All(maxDistance: 6));
        Assert.True(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out var hit, triggers: false));
        Assert.Same(middle, hit.Collider);

        Collider[] All(float maxDistance = float.MaxValue, int mask = Layers.AllButIgnoreRays, bool triggers = true)
        {
            Physics.RaycastAll(Vector3.Zero, Vector3.UnitZ, _hits, maxDistance, mask, triggers);
            // Copies the colliders out, because the next call reuses the list.
            return [.. _hits.Select(hit => hit.Collider)];
        }
    }

    /// <summary>
    /// Each change is followed at once by a query, with no frame between, so a result kept from
    /// before would show. The disabled or inactive spells check that changes made meanwhile are
    /// picked up on return.
    /// </summary>
    [Fact]
    public void Changes_count_for_the_next_query()
    {
        var parent = new SceneObject("Parent");
        var box = parent.Child("Box").Add<BoxCollider>();
        parent.Transform.Position = new Vector3(0, 0, 5);
        Assert.Equal(4.5f, Look());
        parent.Transform.LocalScale = new Vector3(1, 1, 4);
        // A depth of 1 scaled by 4 reaches 2 m forward from the centre: 5 - 2 = 3.
        Assert.Equal(3, Look());
        box.Size = new Vector3(1, 1, 0.5f);
        // 0.5 * 4 = 2 deep, so the face is at 5 - 1 = 4.
        Assert.Equal(4, Look());
        box.Enabled = false;
        Assert.Null(Look());
        parent.Transform.Position = new Vector3(0, 0, 6);
        box.Enabled = true;
        // The parent moved while the box was off: 6 - 1 = 5.
        Assert.Equal(5, Look());
        parent.SetActive(false);
        Assert.Null(Look());
        parent.SetActive(true);
        box.Object.Destroy();
        // Destroy takes effect with the next frame; until then the box is still found.
        Assert.Equal(5, Look());
        _ground.Frame();
        Assert.Null(Look());

        static float? Look() => Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out var hit) ? hit.Distance : null;
    }

    [Fact]
    public void A_hit_shape_is_found_at_its_new_place_also_on_a_new_layer_or_as_a_solid()
    {
        // Off the ray, on layer 6 and open to queries without blocking movement. The lines below
        // move it, change its layer and then make it solid, and each step has to reach the next
        // query.
        var shape = _ground.Add<BoxCollider>(new(9, 0, 5), static box => (box.Object.Layer, box.IsQueryOnly) = (6, true));
        Assert.Null(Look(6));
        shape.Transform.Position = new(0, 0, 5);
        // On the ray now, but the mask asks for another layer.
        Assert.Null(Look(7));
        Assert.Equal(4.5f, Look(6));
        shape.Transform.Position = new(9, 0, 3);
        Assert.Null(Look(6));
        shape.Transform.Position = new(0, 0, 3);
        shape.Object.Layer = 7;
        Assert.Equal(2.5f, Look(7));

        var walker = _ground.Add<Walker>(new(20, -1, 0));
        shape.Transform.Position = new(20, 0, 3);
        shape.IsQueryOnly = false;
        walker.Move(new(0, 0, 9));
        // Once solid, the box stops the walker: its face is at z = 2.5 and the walker's middle
        // ends 0.5 before it.
        Assert.Equal(2, walker.Transform.Position.Z, 0.02f);

        static float? Look(int layer) => Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out var hit, mask: 1 << layer) ? hit.Distance : null;
    }

    /// <summary>
    /// A single sweep passes over the box it starts in and reports the next: face at 4.5 less the
    /// radius 0.5 gives 4. The sweep for all hits lists the surrounding box first, at distance 0.
    /// </summary>
    [Fact]
    public void What_a_sweep_starts_in_is_reported_only_among_all_hits()
    {
        var around = _ground.Box(Vector3.Zero, Vector3.One * 2);
        var ahead = _ground.Box(new Vector3(0, 0, 5), Vector3.One);
        Assert.True(Physics.SphereCast(Vector3.Zero, 0.5f, Vector3.UnitZ, out var hit));
        Assert.Same(ahead, hit.Collider);
        Assert.Equal(4, hit.Distance, 1e-4f);

        Physics.SphereCastAll(new Vector3(0.2f, 0, 0), 0.5f, Vector3.UnitZ, _hits);
        Assert.Equal([around, ahead], _hits.Select(found => found.Collider));
        // The sweep starts at x = 0.2, so a zero point shows that no contact point is worked out
        // for such a hit and the start is not put in its place.
        Assert.Equal((Vector3.Zero, 0f), (_hits[0].Point, _hits[0].Distance));
    }

    [Theory]
    [InlineData("box"), InlineData("turned box"), InlineData("ball"), InlineData("capsule"), InlineData("cylinder")]
    [InlineData("hull"), InlineData("mesh")]
    public void Boxes_and_balls_find_what_they_overlap(string solid)
    {
        var collider = Place(solid);
        // The probes reach 0.5 along x. From 0.95 they come to 0.45, inside the narrowest half
        // width of 0.5. From 1.35 they come to 0.85, outside even the turned box at 0.707.
        foreach (var (x, expected) in new[] { (-1.35f, false), (-0.95f, true), (0.95f, true), (1.35f, false) })
        {
            Physics.OverlapBox(new Vector3(x, 0, 10), new Vector3(0.5f, 0.1f, 0.5f), Quaternion.Identity, _found);
            // The empty results also show that the list is cleared when nothing is found.
            Assert.Equal(expected ? [collider] : [], _found);
            Physics.OverlapSphere(new Vector3(x, 0, 10), 0.5f, _found);
            Assert.Equal(expected ? [collider] : [], _found);
        }
        var nearest = collider.ClosestPoint(new Vector3(3, 0, 10));
        // The nearest point is at about 0.5 for the upright solids and 0.707 for the edge of the
        // turned box.
        Assert.InRange(nearest.X, 0.499f, 0.708f);
        Assert.Equal(0, nearest.Z - 10, 1e-4f);
    }

    /// <summary>
    /// Builds the named solid at (0, 0, 10). A name not listed ends up as the triangle mesh, so a
    /// new shape needs its own case here. Ball and capsule rely on their default sizes, a radius of
    /// 0.5 and, for the capsule, a height of 2.
    /// </summary>
    private Collider Place(string solid)
    {
        var at = new Vector3(0, 0, 10);
        // Eight corners of a 1 by 2 by 1 box and a ninth point inside it. The hull has to come out
        // as if that point were absent, and the faces do not use it.
        Vector3[] corners =
        [
            new(-0.5f, -1, -0.5f), new(0.5f, -1, -0.5f), new(-0.5f, 1, -0.5f), new(0.5f, 1, -0.5f),
            new(-0.5f, -1, 0.5f), new(0.5f, -1, 0.5f), new(-0.5f, 1, 0.5f), new(0.5f, 1, 0.5f), new(0.1f, 0.2f, 0.3f),
        ];
        // Two triangles for each of the six sides, wound to face outwards; meshes are hit from the
        // front, so a reversed triple would let rays in.
        int[] faces = [0, 2, 3, 0, 3, 1, 5, 7, 6, 5, 6, 4, 4, 6, 2, 4, 2, 0, 1, 3, 7, 1, 7, 5, 2, 6, 7, 2, 7, 3, 4, 0, 1, 4, 1, 5];
        return solid switch
        {
            "box" => _ground.Box(at, new Vector3(1, 2, 1)),
            "turned box" => _ground.Box(at, new Vector3(1, 2, 1), Rotation.Euler(0, 45, 0)),
            "ball" => _ground.Add<SphereCollider>(at),
            "capsule" => _ground.Add<CapsuleCollider>(at),
            "cylinder" => _ground.Add<CylinderCollider>(at, cylinder => cylinder.Height = 2),
            "hull" => _ground.Add<MeshCollider>(at, mesh => (mesh.Mesh, mesh.IsConvex) = (new Mesh { Vertices = corners }, true)),
            _ => _ground.Add<MeshCollider>(at, mesh => mesh.Mesh = new Mesh { Vertices = corners, Indices = faces }),
        };
    }
}
