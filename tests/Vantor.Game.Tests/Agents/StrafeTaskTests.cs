/*
 * Lets walkers perform the strafing tasks on a TaskYard and judges them by the path they leave.
 * Dodge builds a side-to-side strafe along X without random choices, Track records the position
 * after each frame, and Turns picks out the places where the direction reversed. The circling and
 * combined strafes set up their own tasks around the yard's centre, which is the origin, so a
 * position's length is also its distance from the target.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.Tree;

namespace Vantor.Agents.Tests;

public sealed class StrafeTaskTests
{
    [Theory]
    [InlineData(30, true)]
    [InlineData(60, true)]
    [InlineData(240, true)]
    [InlineData(60, false)]
    public void A_strafe_turns_where_it_planned_and_covers_the_same_ground_at_any_rate(int rate, bool accelerates)
    {
        using var yard = new TaskYard(rate);
        var agent = yard.Walker(default, _ => Dodge(6, seconds: 100));
        agent.Legs.UseAcceleration = accelerates;
        var track = yard.Track(agent, 20);

        var turns = Turns(track, place => place.X);
        Assert.InRange(turns[0], -6.2f, -5.85f);
        // Neighbouring turns lie one planned length of 6 m apart; braking may carry the walker
        // slightly past it.
        Assert.All(turns.Zip(turns.Skip(1)), run => Assert.InRange(MathF.Abs(run.First - run.Second), 5.85f, 6.35f));
        // Without acceleration it covers 5 m/s × 20 s = 100 m; slowing down for each turn brings
        // that to about 53 m, whatever the frame rate.
        Assert.Equal(accelerates ? 53 : 100, track.Distance(), 2f);
    }

    [Theory]
    [InlineData(false, 1, 1.02)]
    [InlineData(true, 2, 2.5)]
    public void A_strafe_ends_on_time_or_at_the_reversal_after(bool waits, double earliest, double latest)
    {
        using var yard = new TaskYard();
        // The time runs out at about one second, in the middle of the first 6 m run. With
        // waitForSwitchEnd the task goes on until that run reverses, which takes over two seconds
        // when speeding up from rest.
        var dodge = Dodge(6, seconds: 0.999f);
        dodge.waitForSwitchEnd = waits;
        var agent = yard.Walker(default, _ => dodge);
        yard.Until(() => agent.HasEnded);
        Assert.InRange(Time.Now, earliest - 0.001, latest);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Walls_and_a_forced_switch_cut_a_run_short(bool isDynamic)
    {
        using var yard = new TaskYard();
        yard.Wall(new(-9, 1, 0), new(1, 2, 9));
        var agent = yard.Walker(default, v =>
        {
            var dodge = Dodge(1000, seconds: 100);
            (dodge.forcePrimaryDirectionSwitch, dodge.dynamicWallAvoidance, dodge.avoidanceDistance) = (v["Turn"], isDynamic, 4);
            return dodge;
        });
        // The wall's near face is at x = -8.5. A planned run of 1000 m cannot end within 5 s, so
        // the turn comes from the wall alone, and dynamic avoidance lets the walker closer before
        // turning.
        Assert.Equal(isDynamic ? -7.7f : -6.3f, yard.Track(agent, 5).Min(place => place.X), 0.25f);

        // By now it runs towards positive X. The forced switch sends it back at full speed, and
        // the task clears the flag, so one request causes one switch.
        agent.Board.Set("Turn", true);
        yard.Seconds(2);
        Assert.Equal(-5, agent.Legs.CurrentVelocity.X, 0.01f);
        Assert.False(agent.Board.Get<bool>("Turn"));
    }

    [Fact]
    public void Between_walls_that_are_both_within_reach_it_still_strafes()
    {
        using var yard = new TaskYard();
        yard.Wall(new(-2.25f, 1, 0), new(1, 2, 9));
        yard.Wall(new(2.25f, 1, 0), new(1, 2, 9));
        var turns = Turns(yard.Track(yard.Walker(default, _ => Dodge(6, seconds: 100)), 10), place => place.X);
        Assert.InRange(turns.Count, 5, 15);
        // The inner faces are at 1.75 m and the body's radius is 0.32 m, so its centre would touch
        // at 1.43 m; turns within 1.4 m happen before contact.
        Assert.All(turns, turn => Assert.InRange(MathF.Abs(turn), 0.5f, 1.4f));
    }

    [Fact]
    public void A_circle_strafe_faces_its_target_and_goes_from_one_radius_limit_to_the_other()
    {
        using var yard = new TaskYard();
        var agent = yard.Walker(new(0, 0, 10), _ => new AgentCircleStrafeDodge
        {
            strafeTarget = yard.Center, strafeTime = 1000, _lateralStrafeDir = Vector3.UnitX, minLateralStrafeDistance = 4, maxLateralStrafeDistance = 8,
            useDistanceStrafe = true, minLongitudinalStrafeDistance = 1, maxLongitudinalStrafeDistance = 2, _radiusBias = 1,
            useRadiusLimits = true, minRadius = 7, maxRadius = 13,
        });
        var radii = yard.Track(agent, 60).ConvertAll(place => place.Length());

        Assert.Equal(7, radii.Min(), 0.4f);
        Assert.Equal(13, radii.Max(), 0.4f);
        // It starts at radius 10 with a bias of 1, and has to come near the inner limit before the
        // outer one.
        Assert.True(radii.IndexOf(radii.First(radius => radius < 7.3f)) < radii.IndexOf(radii.First(radius => radius > 12)));
        Assert.InRange(Maths.Angle(agent.Transform.Forward, -agent.Transform.Position), 0, 1);
    }

    [Fact]
    public void A_combined_strafe_keeps_to_a_plane_and_gives_up_on_a_wall_that_it_does_not_avoid()
    {
        using var yard = new TaskYard();
        yard.Wall(new(9, 1, 0), new(1, 2, 50));
        var agent = yard.Walker(new(0, 0, 10), v => new CombinedStrafeDodge
        {
            StrafeTarget = yard.Center, DistanceMeasurementType = CombinedStrafeDodge.DistanceMeasurement.Plane, TimeLimit = 100,
            LeftRightStrafeSign = 1, randomizeStartingDir = false, MinimumLeftRightStrafeDistance = 99, MaximumLeftRightStrafeDistance = 99,
            MinimumDistance = 6, MaximumDistance = 8, CurrentTargetDistance = v["Goal"], avoidWalls = false, avoidanceMask = TaskYard.Walls,
        });
        yard.Seconds(3.5);
        // The wall's face at 8.5 less the body's radius of 0.32 gives 8.18, so the walker has run
        // right up against it.
        Assert.Equal(8.17f, agent.Transform.Position.X, 0.05f);
        yard.Seconds(6);
        Assert.InRange(agent.Transform.Position.X, -30, -5);
        // It keeps Z at 8, the nearer end of the range from its start at 10, although X is at
        // least 5 m off. Holding the straight-line distance instead would have pulled Z in.
        Assert.Equal(8, agent.Transform.Position.Z, 0.2f);
        Assert.Equal(8, agent.Board.Get<float>("Goal"));
    }

    private static AgentStrafeDodge Dodge(float length, float seconds) => new()
    {
        primaryStrafeAxis = Vector3.UnitX * 3, randomizeStartingDir = false, strafeTime = seconds,
        minStrafeDistancePrimary = length, maxStrafeDistancePrimary = length, avoidanceMask = TaskYard.Walls,
    };

    private static List<float> Turns(List<Vector3> track, Func<Vector3, float> along)
    {
        var values = track.Select(along).ToList();
        // A turn is a sample whose steps before and after have opposite signs, so their product is
        // negative. The first and last samples lack a neighbour and are left out, and so is a turn
        // where two samples are equal, because the product is then zero.
        return [.. values.Where((value, i) => i > 0 && i + 1 < values.Count && (value - values[i - 1]) * (values[i + 1] - value) < 0)];
    }
}
