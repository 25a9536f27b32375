/*
 * Tests path finding and walking agents on a navigation mesh built over boxes in a Playground. A
 * test first puts up its obstacles, then calls Lay, which adds the floor and builds the mesh from
 * what stands there. It then either asks the mesh for corners directly or sets an agent's
 * Destination and lets frames run. Scattered walls and goals come from GameRandom, which the
 * Playground seeds, so a failing field can be replayed.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class NavigationTests
{
    private const int Ground = 5;
    /// <summary>
    /// The bounds reach 20 m from the origin along x and z, so the much larger floor yields mesh in
    /// that square alone. The first mask selects what is walked on, the second what stands in the
    /// way.
    /// </summary>
    private static readonly NavigationSettings _settings = new(new Bounds(default, new(40, 10, 40)), 1 << Ground, 1 << Layers.Default);

    /// <summary>
    /// The wall spans x from -4 to 8, so the short way is round its left end, with about 0.5 m kept
    /// clear. Two legs of about 8.5 m and 1.6 m past the wall make roughly 18.6 m. Avoiding one of
    /// the 30 m wide boxes would take far longer and break the length limit.
    /// </summary>
    [Fact]
    public void A_path_is_pulled_tight_round_a_wall_and_does_not_begin_with_the_start()
    {
        using var run = new Playground();
        run.Box(new(2, 1, 0), new(12, 2, 1));
        run.Box(new(0, 0.1f, 4), new(30, 0.2f, 1)); // stepped over
        run.Box(new(0, 3, -4), new(30, 1, 1)); // walked under
        run.Box(new(0, 1, 6), new(30, 2, 1)).IsQueryOnly = true; // walked through
        var corners = new List<Vector3>();
        Lay(run).FindPath(new(0, 0, -8), new(0, 0, 8), corners);

        Assert.InRange(corners.Count, 3, 5);
        Assert.Equal(new Vector3(-4.5f, 0, -0.8f), corners[0], new Near(0.4f));
        Assert.Equal(new Vector3(0, 0, 8), corners[^1], new Near(0.001f));
        Assert.InRange(Length(new(0, 0, -8), corners), 18, 19.2f);
    }

    [Fact]
    public void Slopes_are_climbed_and_ledges_are_not()
    {
        using var run = new Playground();
        run.Box(new(0, 1, 5), new(6, 2, 6)).Object.Layer = Ground;
        run.Box(new(10, 1, 5), new(4, 2, 4)).Object.Layer = Ground;
        // Turned by 18.4 degrees, the 6.4 m slab rises about 2 m, from the floor near x = -9 to
        // the block's top near x = -3.
        run.Box(new(-6, 0.9f, 5), new(6.4f, 0.2f, 3), Rotation.Euler(0, 0, 18.4f)).Object.Layer = Ground;
        var (mesh, corners) = (Lay(run), new List<Vector3>());

        mesh.FindPath(new(0, 0, 0), new(0, 2, 5), corners);
        Assert.Equal(new Vector3(0, 2, 5), corners[^1], new Near(0.01f));
        // A corner left of -8 shows that the path went round to the foot of the ramp.
        Assert.Contains(corners, corner => corner.X < -8);

        mesh.FindPath(new(0, 0, 0), new(11, 2, 5), corners);
        // The second block has no ramp, so the path ends at the nearest reachable place, 0.5 m
        // beside its face at x = 12.
        Assert.Equal(new Vector3(12.5f, 0, 5), corners[^1], new Near(0.2f));
        // The mesh ends near x = 19.5: a search radius of 2 reaches it from 21 but not from 25.
        Assert.False(mesh.Sample(new(25, 0, 0), 2, out _));
        Assert.True(mesh.Sample(new(21, 0, 0), 2, out var nearest));
        Assert.Equal(new Vector3(19.5f, 0, 0), nearest, new Near(0.2f));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(240)]
    public void Agents_get_everywhere_among_scattered_walls_without_touching_one(int rate)
    {
        using var run = new Playground(rate);
        ScatterWalls(run);
        var mesh = Lay(run);
        var agent = run.Add<NavigationAgent>(default, a => a.Speed = 6);
        agent.Move(default);
        for (var trip = 0; trip < 60; trip++)
        {
            agent.Destination = Anywhere();
            // The path is there as soon as Destination is set. Copying it keeps the whole route
            // for the checks made after the walk.
            var (from, corners) = (agent.Transform.Position, agent.Corners.ToList());
            // Pairing the start and corners with the corners themselves gives the legs: start to
            // first, first to second, and so on.
            Assert.All(corners.Prepend(from).Zip(corners), leg => Assert.True(mesh.IsClear(leg.First, leg.Second), $"{leg}"));
            run.Until(() =>
            {
                Assert.False(Physics.CheckSphere(agent.Transform.Position + Vector3.UnitY, 0.3f, 1 << Layers.Default));
                // Allows 40 percent over the ideal time plus 1.5 s: a 30 m path at speed 6 gets
                // 1.5 + 5 * 1.4 = 8.5 s.
                return !agent.HasPath;
            }, atMost: 1.5 + Length(from, corners) / 6 * 1.4);
            // The last corner is compared, not the destination, because a random goal may lie
            // inside a wall.
            Assert.Equal(corners[^1], agent.Transform.Position, new Near(0.05f));
        }
    }

    [Theory]
    [InlineData(15, 6, 16)]
    [InlineData(15, 3.5f, 10)]
    [InlineData(60, 3.5f, 10)]
    public void No_walk_hangs_in_any_field_of_walls(int rate, float speed, uint fields)
    {
        // The field number is the seed, so the walk and field named in a failure are enough to
        // repeat it.
        for (var field = 1u; field <= fields; field++)
        {
            using var run = new Playground(rate, field);
            ScatterWalls(run);
            Lay(run);
            var agent = run.Add<NavigationAgent>(default, a => a.Speed = speed);
            agent.Move(default);
            for (var walk = 0; walk < 60; walk++)
            {
                agent.Destination = Anywhere();
                run.Until(() => !agent.HasPath, atMost: 8 + Length(agent.Transform.Position, [.. agent.Corners]) / speed * 1.5, $"walk {walk} in field {field}");
            }
        }
    }

    [Fact]
    public void A_stopped_agent_keeps_its_path_and_is_displaced_only_along_the_mesh()
    {
        using var run = new Playground();
        run.Box(new(3, 1, 0), new(0.1f, 2, 30));
        Lay(run);
        var agent = run.Add<NavigationAgent>(default);
        agent.Destination = new(0, 0, 10);
        run.Seconds(1);
        // After a second the agent moves straight at its default speed of 3.5.
        Assert.Equal(new Vector3(0, 0, 3.5f), agent.Velocity, new Near(0.01f));

        agent.IsStopped = true;
        var place = agent.Transform.Position;
        run.Seconds(1);
        Assert.Equal(place, agent.Transform.Position);
        agent.Move(new(10, 0, 1));
        // The wall's face is at x = 2.95, so the push of 10 ends about 2.5 along x, while the 1 m
        // along z is carried out in full.
        Assert.Equal(place + new Vector3(2.5f, 0, 1), agent.Transform.Position, new Near(0.15f));

        // No new destination is set: the agent must finish the path it kept. Three seconds at 3.5
        // cover 10.5 m, more than is left.
        agent.IsStopped = false;
        run.Seconds(3);
        Assert.Equal(new Vector3(0, 0, 10), agent.Transform.Position, new Near(0.05f));
    }

    [Fact]
    public void Two_that_stop_in_each_other_part()
    {
        using var run = new Playground();
        Lay(run);
        var (first, second) = (run.Add<NavigationAgent>(default), run.Add<NavigationAgent>(new(0.2f, 0, 0)));
        first.IsStopped = second.IsStopped = true;

        run.Seconds(1);

        Assert.Equal(first.Radius + second.Radius, Vector3.Distance(first.Transform.Position, second.Transform.Position), 0.01f);
    }

    [Fact]
    public void Agents_with_one_goal_make_room_for_each_other_and_leave_no_garbage()
    {
        using var run = new Playground();
        run.Box(new(0, 1, 3), new(4, 2, 1));
        Lay(run);
        var (first, second) = (run.Add<NavigationAgent>(default), run.Add<NavigationAgent>(default));
        void Walk(float z)
        {
            first.Destination = second.Destination = new(0, 0, z);
            run.Seconds(6);
        }
        // The first walk also lets buffers grow before garbage is measured.
        Walk(8);
        Assert.InRange(Vector3.Distance(first.Transform.Position, second.Transform.Position), 0.7f, 1);
        // The goal flips with each call, 8 - 8 = 0 and then 8 - 0 = 8, so the agents have a way to
        // go however often this runs.
        Assert.Equal(0, Garbage.Of(() => Walk(8 - first.Destination.Z)));
    }

    private static void ScatterWalls(Playground run)
    {
        // Raised by 1 m, the 2 m high walls stand on the floor. The order of the random draws
        // decides the field a seed gives.
        for (var i = 0; i < 45; i++) run.Box(Anywhere() + Vector3.UnitY, new(GameRandom.Range(1f, 7), 2, 0.6f), Rotation.Euler(0, GameRandom.Range(0f, 180), 0));
    }

    /// <summary>
    /// Call this after the obstacles are in place, since the mesh is made from the solids present.
    /// The floor must be on the Ground layer to count as walkable.
    /// </summary>
    private static NavigationMesh Lay(Playground run)
    {
        run.Floor().Object.Layer = Ground;
        return run.Add<NavigationSurface>(default, surface => surface.Settings = _settings).Mesh;
    }

    private static Vector3 Anywhere() => new(GameRandom.Range(-18f, 18), 0, GameRandom.Range(-18f, 18));

    /// <summary>
    /// Sums the legs from the start through the corners; an empty path has length 0.
    /// </summary>
    private static float Length(Vector3 from, List<Vector3> corners) => corners.Prepend(from).Zip(corners, Vector3.Distance).Sum();
}
