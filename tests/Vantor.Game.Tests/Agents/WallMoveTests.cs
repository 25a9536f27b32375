/*
 * Moves an agent over the XY plane in front of a wall pivot and checks its turns, speed, bounds
 * and bounces. Move prepares a task whose heading changes by a fixed deviation, the yard runs it,
 * and Steps turns the tracked positions into movements per frame, so a step's length times the
 * frame rate is the speed.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.Tree;

namespace Vantor.Agents.Tests;

public sealed class WallMoveTests
{
    [Theory]
    [InlineData(350, -340, 64)]
    [InlineData(10, 340, 60)]
    [InlineData(720, 20, 240)]
    public void A_smooth_turn_takes_the_short_way_and_brakes_for_no_more(float heading, float deviation, int rate)
    {
        using var yard = new TaskYard(rate);
        var move = Move(yard, heading, deviation);
        (move.SmoothTurning, move.RotationSpeed) = (true, 2);
        // The first half second is dropped because the agent is still gaining speed. Tracking
        // stops at 1.95 s, before the heading changes a second time.
        var steps = Steps(yard.Track(yard.Add(default, _ => move), 1.95)).Skip(rate / 2).ToList();

        // From 350 to 10 degrees is 20, not 340. Summing the angles also exposes a detour or an
        // overshoot.
        Assert.Equal(20, steps.Zip(steps.Skip(1), Maths.Angle).Sum(), 0.5f);
        // The speed factor goes from 1 for no turn to 0 for 180 degrees, so 20 degrees leave 8/9
        // of 4 m/s, about 3.56.
        Assert.Equal(4 * (1 - 20 / 180f), steps.Min(step => step.Length()) * rate, 0.02f);
        Assert.Equal(4, steps[^1].Length() * rate, 0.02f);
    }

    [Fact]
    public void A_target_without_acceleration_still_turns()
    {
        using var yard = new TaskYard();
        var move = Move(yard, 0, 90);
        (move.DesiredAcceleration, move.DesiredDecceleration) = (0, 0);
        // One second along X at 4 m/s, then half a second upwards: (4, 2).
        Assert.InRange(Vector3.Distance(new(4, 2, 0), yard.Track(yard.Add(default, _ => move), 1.5)[^1]), 0, 0.2f);
    }

    [Fact]
    public void Outside_the_bounds_it_turns_to_the_centre()
    {
        using var yard = new TaskYard();
        var move = Move(yard, 45, 0);
        // The bounds now end 1 m from the centre, and with no deviation only leaving them can
        // change the 45 degree heading.
        yard.Center[0].Object.Get<BoxCollider>()!.Size = new(2, 2, 1);
        yard.Track(yard.Add(default, _ => move), 1.6);
        Assert.InRange(Maths.Angle(move.MoveDirection, new(-1, -1, 0)), 0, 0.1f);
    }

    [Fact]
    public void Bounces_work_without_a_movement_before_them_and_twice_in_a_corner()
    {
        using var yard = new TaskYard();
        var move = Move(yard, 45, 0);
        move.DesiredDirResetTime = 0;
        var agent = yard.Add(default, _ => move);
        yard.Seconds(1);
        Time.Scale = 0;
        // A frame at time scale 0 moves nothing, so the bounces cannot rely on a last movement.
        yard.Frame();
        move.OnFrameCollision(new Contact { Normal = -Vector3.UnitX });
        move.OnFrameCollision(new Contact { Normal = -Vector3.UnitY });
        // The first two contacts turn (1, 1) into (-1, 1) and then (-1, -1). This one repeats the
        // second, and must not send the agent back up now that it already moves away.
        move.OnFrameCollision(new Contact { Normal = -Vector3.UnitY });
        move.OnTargetCollision(new Contact { Normal = Vector3.UnitX }); // it does not collide with targets
        Time.Scale = 1;
        var step = Steps(yard.Track(agent, 0.1)).First() * 60;
        Assert.InRange(Vector3.Distance(Vector3.Normalize(new(-1, -1, 0)) * 4, step), 0, 0.01f);
    }

    /// <summary>Changes its heading after a second, and stops for a full about-turn.</summary>
    private static AgentWallMove Move(TaskYard yard, float heading, float deviation)
    {
        // At 4 m/s the default bounds are out of reach in these short runs. As the centre's first
        // child, the box can be found as Center[0].
        yard.Center.Object.Child("Bounds").Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(100, 100, 1), true));
        return new AgentWallMove
        {
            WallPivot = yard.Center, desiredAngle = heading, MinDeviationAngle = deviation, MaxDeviationAngle = deviation,
            DesiredDirResetTime = 1, UseGlobalDirResetTime = true, minSpeedModifier = 1, maxSpeedModifier = 0,
            DesiredMaxSpeed = 4, DesiredAcceleration = 20, DesiredDecceleration = 20,
        };
    }

    private static IEnumerable<Vector3> Steps(List<Vector3> track) => track.Zip(track.Skip(1), (from, to) => to - from);
}
