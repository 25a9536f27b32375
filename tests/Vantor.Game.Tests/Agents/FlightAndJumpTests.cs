/*
 * Checks the movement tasks of agents by letting them run in a TaskYard and measuring the path
 * they took. Alternators come first, as they drive the sideways, vertical and radial swings of the
 * orbit tests. Flyers then orbit and blink, and walkers jump and crouch. Because times and
 * directions may be random, many checks use ranges and not exact values.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.Tree;

namespace Vantor.Agents.Tests;

public sealed class FlightAndJumpTests
{
    /// <summary>
    /// Holds each side for 2 to 4 seconds, jumping between the extremes with no slope.
    /// </summary>
    private static readonly AlternatorConfiguration _slow = new() { _data = new(2, 4, 2, 4, Alternator.AlternatorData.Wave.Square) };

    [Theory]
    [InlineData(Alternator.AlternatorData.Wave.Triangle, new[] { 0, 1, 0.5f, 0, -0.5f, -1, 0 })]
    [InlineData(Alternator.AlternatorData.Wave.Square, new[] { 1f, -1, -1, -1, -1, 1, 1 })]
    public void An_alternator_rises_in_its_up_time_and_falls_in_its_down_time(Alternator.AlternatorData.Wave wave, float[] values)
    {
        using var yard = new TaskYard();
        // One second up and two down. In steps of 0.5 the triangle gains 1 per step going up (0,
        // 1) and loses 0.5 per step going down (0.5, 0, -0.5, -1). The square turns to -1 at 1.0 s
        // and back to 1 at 3.0 s.
        var alternator = new Alternator(new(1, 1, 2, 2, wave));
        // An alternator may start in either direction, so it is turned upwards to make the values
        // predictable.
        if (alternator.Direction < 0) alternator.ForceSwitch();
        Assert.Equal(values, values.Select(_ => alternator.Run(0.5f)));
    }

    [Theory]
    [InlineData(0, 0, 1.5f)]
    [InlineData(0, 1, 1)]
    [InlineData(1, 0, 1)]
    public void An_aggregator_adds_or_averages(int method, int overflow, float sum)
    {
        using var yard = new TaskYard();
        // The middle entry has no configuration and must not disturb the result, whatever its 9
        // would add.
        var aggregator = new AlternatorAggregator(
            new((AlternatorAggregator.AlternatorAggregatorData.AggregationType)method, (AlternatorAggregator.AlternatorAggregatorData.OverflowHandling)overflow),
            [new(_slow, 2), new(null, 9), new(_slow, 1)]);
        foreach (var entry in aggregator.Alternators.Where(entry => entry.Object.Direction < 0)) entry.Object.ForceSwitch();
        // With all entries facing up, 0.1 s is far less than the shortest phase of 2 s, so none
        // can switch during this step.
        Assert.Equal(sum, aggregator.Run(0.1f), 0.001f);
    }

    [Fact]
    public void An_orbit_fills_its_range_of_radii_and_rests_while_its_toggle_is_down()
    {
        using var yard = new TaskYard();
        var track = Orbit(yard, new() { LeftRightAlternator = _slow, LeftRightTogglePattern = _slow, RadiusAlternator = _slow });
        Assert.Equal(6, track.Min(place => place.Flattened().Length()), 0.5f);
        Assert.Equal(10, track.Max(place => place.Flattened().Length()), 0.5f);
        // Counts the steps in which the direction from the centre hardly changes. Resting and
        // moving phases have the same range of lengths, so the share should lie near one half.
        var resting = track.Zip(track.Skip(1)).Count(step => Maths.Angle(step.First.Flattened(), step.Second.Flattened()) < 0.01f);
        Assert.InRange(resting / (float)track.Count, 0.3f, 0.55f);
    }

    [Fact]
    public void An_orbit_turns_back_from_floor_and_ceiling()
    {
        using var yard = new TaskYard();
        // A slab 1 thick around height 6.5 has its underside at 6. The flyer is expected to keep
        // 0.5 away from it, hence 5.5 at the top and 0.5 above the floor.
        yard.Wall(new(0, 6.5f, 0), new(50, 1, 50));
        var track = Orbit(yard, new() { UpDownAlternator = _slow });
        Assert.Equal(0.5f, track.Min(place => place.Y), 0.25f);
        Assert.Equal(5.5f, track.Max(place => place.Y), 0.25f);
    }

    [Theory]
    [InlineData(TranslateOrbitPosition.Orbit.Spherical, 1.389f, 7.878f)]
    [InlineData(TranslateOrbitPosition.Orbit.Cylindrical, 8, 3)]
    public void A_point_is_moved_round_up_and_in_within_the_limits(TranslateOrbitPosition.Orbit orbit, float x, float y)
    {
        using var yard = new TaskYard();
        // Each range has two equal ends, so nothing is left to chance. The radius goes from 10 in
        // to 5 and is lifted to the limit of 8. On the cylinder, a quarter turn and a rise of 3
        // give (8, 3). On the sphere, the expected point lies 80 degrees up and not 120: 8 times
        // cos 80 is 1.389, and 8 times sin 80 is 7.878.
        var task = new TranslateOrbitPosition
        {
            origin = yard.Center, OrbitType = orbit, input = new Vector3(0, 0, 10), horizontalBias = 1, verticalBias = 1, radiusBias = 1,
            horizontalRotationRange = new Vector2(90), verticalRotationRange = new Vector2(120), verticalMovementRange = new Vector2(3),
            radiusRange = new Vector2(5), radiusLimits = new Vector2(8, 12),
        };
        yard.Track(yard.Add(default, _ => task), 0.1);
        Assert.InRange(Vector3.Distance(new(x, y, 0), task.output.Value), 0, 0.01f);
    }

    [Theory]
    [InlineData(true, 10, 1)]
    [InlineData(false, 10, 1)]
    [InlineData(true, 0, 0)]
    public void A_blink_arrives_at_its_speed(bool isPositionCurve, float distance, double seconds)
    {
        using var yard = new TaskYard();
        var goal = new Vector3(distance, 2, 0);
        var agent = yard.Flyer(new(0, 2, 0), _ => new AgentBlink
        {
            TargetPosition = goal, Speed = 10, IsPositionCurve = isPositionCurve, Curve = isPositionCurve ? Curve.Ease() : Curve.Constant(1),
        });
        yard.Until(() => agent.HasEnded);
        // A way of 10 at speed 10 takes one second under either kind of curve. With no distance at
        // all the blink must end at once and not hang.
        Assert.Equal(seconds, Time.Now, 0.04);
        Assert.InRange(Vector3.Distance(goal, agent.Transform.Position), 0, 0.1f);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    [InlineData(true, 2)]
    public void A_jump_over_passes_above_its_point_with_as_many_jumps_as_asked(bool isRefactored, int more)
    {
        using var yard = new TaskYard();
        // Both versions share the base JumpOverTask and have to pass the same checks.
        JumpOverTask task = isRefactored ? new JumpOverPointRefactored() : new JumpOverPoint();
        (task.JumpRange, task.JumpRedirectRange, task.JumpRedirectAngle, task.RunOffDistance) = (3, 0.6f, 30, 25);
        (task.NumberOfMultiJumps, task.MinMultiJumpDelay, task.MaxMultiJumpDelay) = (more, 0.1f, 0.3f);
        // Idle keeps the sequence running once the jump is over, so the walker stays in this tree
        // while it is tracked.
        var agent = yard.Walker(new(0, 0, -10), _ => Sequence(task, Idle()));
        var jumps = 0;
        // Raised well above the three jumps needed, so that the legs' own limit cannot be what
        // stops them.
        agent.Legs.MaxJumpCount = 9;
        agent.Legs.OnJump.Add(() => jumps++);
        var track = yard.Track(agent, 15);

        Assert.Equal(NodeStatus.Success, task.Status);
        // NumberOfMultiJumps counts only the extra jumps: 2 asked for means 3 in all.
        Assert.Equal(1 + more, jumps);
        // Takes the height at the place nearest to the point jumped over, which shows that the
        // walker passed above it and not around it.
        Assert.InRange(track.MinBy(place => place.Flattened().Length()).Y, 1.5f, 9);
        // The walker comes straight along Z, so the end of its path shows that it was turned aside
        // on the way.
        Assert.InRange(Maths.Angle(track[^1], Vector3.UnitZ), 10, 45);
    }

    [Fact]
    public void In_the_air_a_jump_fails_and_a_crouch_that_must_succeed_waits_for_the_ground()
    {
        using var yard = new TaskYard();
        // The nodes run in order, and the two Not nodes let it go on only if the agent is airborne
        // and a second jump fails. The crouch cannot succeed there either, but EnforceSuccess
        // makes it keep trying and not fail the sequence.
        var agent = yard.Walker(default, _ => Sequence(
            new SetAgentJumpHeight { _height = 0.5f }, new AgentJump { WaitActionFinish = true, HeightMultiplier = 2 },
            Not(new AgentIsGrounded()), Not(new AgentJump()),
            new AgentToggleCrouch { CrouchMode = AgentToggleCrouch.AgentCrouchMode.TOGGLE, EnforceSuccess = true }));
        // A height of 0.5 times the multiplier 2 makes a jump of 1.
        Assert.Equal(1, yard.Track(agent, 0.7).Max(place => place.Y), 0.05f);
        // At 0.7 s the crouch is still waiting; the sequence may end only after landing.
        Assert.False(agent.HasEnded);
        yard.Until(() => agent.HasEnded);
        Assert.True(agent.Legs.IsCrouched);
    }

    /// <summary>
    /// Starts a flyer 8 from the centre at height 3 and returns its places over 120 seconds, long
    /// enough for many phases of 2 to 4 seconds. Each test sets only the alternators it wants to
    /// measure.
    /// </summary>
    private static List<Vector3> Orbit(TaskYard yard, OrbitStrafeConfiguration motions) => yard.Track(yard.Flyer(new(0, 3, 8), _ => new FreeFlyOrbitStrafe
    {
        OrbitCenter = yard.Center, OnlyOrbitYAxis = true, OrbitRadiusRange = new Vector2(6, 10), CollisionMask = GameLayers.SolidMask, StrafeConfiguration = motions,
    }), 120);
}
