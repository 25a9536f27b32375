/*
 * Checks rotations, angles, smoothing, the seeded random generator and parented transforms against
 * values worked out by hand. The tests share no state and can run in any order. Vectors are mostly
 * compared as text through Text and Round, so an expected value is readable in the test, while
 * random rotations are compared by the angle between them.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class MathsTests
{
    /// <summary>
    /// The last argument is the message shown on failure. For (30, 90, 0), pitch first tips forward
    /// to (0, -0.5, 0.866), then yaw swings its z part onto x, giving (0.866, -0.5, 0).
    /// </summary>
    [Theory]
    [InlineData(0, 90, 0, "1 0 0", "a positive yaw turns forward toward right")]
    [InlineData(90, 0, 0, "0 -1 0", "a positive pitch looks down")]
    [InlineData(30, 90, 0, "0.866 -0.5 0", "pitch is applied before yaw")]
    public void Euler_angles_turn_forward(float x, float y, float z, string forward, string because) =>
        Assert.True(forward == Text(Vector3.Transform(Vector3.UnitZ, Rotation.Euler(x, y, z))), because);

    [Fact]
    public void Rotations_survive_the_way_through_their_other_forms()
    {
        var random = new RandomGenerator(5);
        for (var i = 0; i < 1000; i++)
        {
            var rotation = Rotation.Euler(random.Range(-90f, 90f), random.Range(0f, 360f), random.Range(0f, 360f));
            // Different Euler triples can describe one rotation, so the rotations are compared and
            // not the angles.
            Assert.True(Rotation.Angle(rotation, Rotation.Euler(Rotation.ToEuler(rotation))) < 0.1f);
            var forward = Vector3.Transform(Vector3.UnitZ, rotation);
            var up = Vector3.Transform(Vector3.UnitY, rotation);
            Assert.True(Rotation.Angle(rotation, Rotation.LookRotation(forward, up)) < 0.1f);
            var to = random.OnUnitSphere();
            Assert.True(Vector3.Distance(to, Vector3.Transform(forward, Rotation.FromTo(forward, to))) < 1e-3f);
        }
    }

    [Fact]
    public void Angles_stay_exact_when_small_and_know_their_side()
    {
        // The cosine of 0.01 degrees rounds to 1 in a float, so an angle taken from the dot
        // product alone would come out as 0 here.
        Assert.Equal(0.01f, Maths.Angle(Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, Rotation.Euler(0, 0.01f, 0))), 1e-5f);
        Assert.Equal(90, Maths.SignedAngle(Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY), 1e-4f);
        Assert.Equal(-90, Maths.SignedAngle(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY), 1e-4f);
        Assert.Equal(0, Maths.Angle(Vector3.Zero, Vector3.UnitX));
        // From 10 to 350 is 340 degrees, which wraps to the shorter way round, -20.
        Assert.Equal(-20, Maths.DeltaAngle(10, 350), 1e-4f);
        // An empty range must give 0, not the NaN of 0 / 0.
        Assert.Equal(0, Maths.InverseLerp(3, 3, 3));
    }

    [Fact]
    public void Smoothing_arrives_at_any_frame_rate_without_passing_the_goal()
    {
        foreach (var rate in (int[])[30, 60, 240])
        {
            float value = 0, velocity = 0;
            // One simulated second passes at each rate, five times the 0.2 given for smoothing.
            for (var i = 0; i < rate; i++)
            {
                value = Maths.SmoothDamp(value, 10, ref velocity, 0.2f, float.PositiveInfinity, 1f / rate);
                Assert.InRange(value, 0, 10.0001f);
            }
            Assert.Equal(10, value, 0.05f);
        }
    }

    [Fact]
    public void A_seed_repeats_and_ends_are_as_promised()
    {
        var random = new RandomGenerator(1);
        var state = random.State;
        // ToArray draws the numbers now; a lazy sequence would draw them after the state was put
        // back.
        var first = Enumerable.Range(0, 5).Select(_ => random.Next()).ToArray();
        random.State = state;
        Assert.Equal(first, Enumerable.Range(0, 5).Select(_ => random.Next()).ToArray());
        // The upper end of a whole-number range is excluded, so 5 must not turn up.
        var whole = Enumerable.Range(0, 1000).Select(_ => random.Range(2, 5)).Distinct().Order();
        Assert.Equal([2, 3, 4], whole);
    }

    [Fact]
    public void A_place_below_parents_can_be_read_and_written_in_the_world()
    {
        using var run = new TestRun();
        var parent = new SceneObject("Parent");
        parent.Transform.SetLocal(new Vector3(5, 0, 0), Rotation.Euler(0, 90, 0), new Vector3(2));
        var child = new SceneObject("Child", parent);
        child.Transform.LocalPosition = new Vector3(0, 0, 1);
        // Scale, turn, then shift: (0, 0, 1) doubles to (0, 0, 2), yaw 90 makes it (2, 0, 0), and
        // adding the parent's 5 gives 7.
        Assert.Equal("7 0 0", Text(child.Transform.Position));
        child.Transform.Position = new Vector3(5, 1, 2);
        Assert.Equal("5 1 2", Text(child.Transform.Position));
        // Leaving the parent keeps the world pose, so its scale and turn move into the child's own
        // values.
        child.Transform.SetParent((Transform?)null);
        Assert.Equal("5 1 2", Text(child.Transform.Position));
        Assert.Equal("2 2 2", Text(child.Transform.Scale));
        Assert.Equal("1 0 0", Text(child.Transform.Forward));
    }

    private static string Text(Vector3 v) =>
        FormattableString.Invariant($"{Round(v.X)} {Round(v.Y)} {Round(v.Z)}");

    /// <summary>
    /// Adding 0 turns a negative zero into a positive one, which would otherwise print as "-0" and
    /// fail the comparison.
    /// </summary>
    private static float Round(float value) => MathF.Round(value, 3) + 0f;
}
