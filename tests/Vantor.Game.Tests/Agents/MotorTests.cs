/*
 * Drives the character, free-flying and navigation motors on a simulated Stage and checks the
 * resulting positions, speeds and grounding. Walker tests begin with AddWalker, which lays a floor
 * and lets the motor settle on it, and Hold then repeats a request before each frame. A movement
 * request lasts for one frame only, so a motor that is no longer asked comes to rest, which
 * several tests rely on.
 */
using System.Numerics;
using Vantor.Foundation.Tests;

namespace Vantor.Agents.Tests;

public sealed class MotorTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void A_run_and_a_jump_are_the_same_at_every_frame_rate(int rate)
    {
        using var stage = new Stage(rate);
        var motor = AddWalker(stage);
        // One second of running: 1.25 m while speeding up evenly to 5 m/s, then 2.5 m in the half
        // second at full speed, 3.75 m in all.
        Hold(stage, rate, () => motor.Move(Vector3.UnitX));
        Assert.Equal(3.75f, motor.Transform.Position.X, 0.005f); // half a second to reach 5 m/s

        var (ground, top) = (motor.Transform.Position.Y, 0f);
        Assert.True(motor.Jump());
        // Two seconds cover the whole flight: under 9.81 m/s² a 2 m jump rises for about 0.64 s
        // and falls for as long.
        Hold(stage, 2 * rate, () => top = MathF.Max(top, motor.Transform.Position.Y - ground));
        Assert.Equal(2, top, 0.01f);
        Assert.True(motor.IsGrounded && motor.CurrentSpeed == 0);
    }

    [Fact]
    public void A_second_jump_needs_leave_and_a_first_one_that_has_slowed()
    {
        using var stage = new Stage();
        var motor = AddWalker(stage);
        motor.Jump();
        stage.Seconds(0.5);
        motor.SetCrouch(true);
        // At 0.5 s the walker is still in the air, so both the second jump and the crouch must
        // have been refused.
        Assert.False(motor.Jump() || motor.IsCrouched);

        stage.Until(() => motor.IsGrounded);
        motor.MaxJumpCount = 2;
        motor.Jump();
        // After 0.25 s a 2 m jump still rises at about 3.8 m/s, too fast for the second one; at
        // 0.4 s it is down to about 2.3 m/s and the second is granted. The third exceeds
        // MaxJumpCount.
        stage.Seconds(0.25);
        Assert.False(motor.Jump());
        stage.Seconds(0.15);
        Assert.True(motor.Jump());
        stage.Seconds(0.5);
        Assert.False(motor.Jump());
    }

    [Fact]
    public void A_jump_under_a_low_ceiling_is_not_the_last()
    {
        using var stage = new Stage();
        var motor = AddWalker(stage);
        new SceneObject("Ceiling") { Layer = GameLayers.Floor }.Add<BoxCollider>(box => box.Center = new(0, 2.55f, 0));
        Assert.True(motor.Jump());
        stage.Seconds(0.5);
        // A free 2 m jump would still be rising after 0.5 s, so being grounded shows that the
        // ceiling cut it short.
        Assert.True(motor.IsGrounded && motor.Jump());
    }

    [Fact]
    public void Crouching_keeps_the_feet_down_and_goes_at_half_the_authored_speed()
    {
        using var stage = new Stage();
        var motor = AddWalker(stage);
        (motor.Speed, motor.UseAcceleration) = (20, false);
        motor.SetCrouch(true);
        Hold(stage, 10, () => motor.Move(Vector3.UnitZ, worldSpace: false));
        // Half of the 5 m/s given in AddWalker, not of the 20 set above, which would make 10.
        Assert.Equal(2.5f, motor.CurrentSpeed, 0.001f);
        Assert.Equal(0.51f, motor._controller.Bounds.Center.Y, 0.01f);
        stage.Frame();
        Assert.Equal(0, motor.CurrentSpeed);
    }

    [Theory]
    [InlineData(DetectionMethod.Angluar, DetectionPoint.NearStop, 27, 31)]
    [InlineData(DetectionMethod.Angluar, DetectionPoint.Deceleration, 0, 3)]
    [InlineData(DetectionMethod.DesiredVelocity, DetectionPoint.NearStop, 0, 0)]
    public void Every_reversal_is_detected_at_its_point(DetectionMethod method, DetectionPoint point, int earliest, int latest)
    {
        using var stage = new Stage();
        var motor = AddWalker(stage);
        var detector = motor.Object.Add<AgentMotionDetector>(d => (d.DetectionMethod, d.DetectionPoint) = (method, point));
        var way = new Vector3(0.9f, 0, 0.37f); // along no axis, so that nothing lines up exactly
        Hold(stage, 70, () => motor.Move(way));
        Assert.Equal(Vector3.UnitX, detector.InitalDirection);

        for (var reversal = 0; reversal < 4; reversal++)
        {
            way = -way;
            // The filter itself advances the simulation, one frame per number, and ToArray runs it
            // just once; left lazy, each assertion would play the frames again. The result lists
            // the frames since the reversal in which a change was seen. At 60 frames a second,
            // braking from 5 m/s to rest in half a second takes 30, hence the range 27 to 31.
            var detected = Enumerable.Range(0, 70).Where(_ =>
            {
                motor.Move(way);
                stage.Frame();
                return detector.VelocityChanged;
            }).ToArray();
            Assert.NotEmpty(detected);
            Assert.All(detected, frame => Assert.InRange(frame, earliest, latest));
        }
    }

    [Fact]
    public void With_gravity_inverted_the_ceiling_is_the_ground()
    {
        using var stage = new Stage();
        var motor = AddWalker(stage);
        new SceneObject("Ceiling") { Layer = GameLayers.Floor }.Add<BoxCollider>(box => box.Center = new(0, 8, 0));
        (motor.InvertGravity, motor.MaxFallVelocity) = (true, -4);
        stage.Seconds(1);
        // Gravity alone would give 9.81 m/s after a second, so the 4 upwards comes from the cap.
        Assert.Equal(4, motor.CurrentVelocity.Y, 0.01f);
        stage.Seconds(1);
        Assert.True(motor.IsGrounded && motor.Jump());
        stage.Frame();
        Assert.True(motor.CurrentVelocity.Y < -5);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_flier_turns_to_a_point_and_comes_to_rest_when_left_alone(bool usesPhysics)
    {
        using var stage = new Stage();
        var motor = new SceneObject().Add<FreeFlyMotor>(m => (m.Speed, m.Acceleration, m._usePhysics) = (4, 8, usesPhysics));
        if (usesPhysics) motor._physicsBody = motor.Object.Add<Body>(static body => body.UsesGravity = false);
        motor.Transform.Position = new(0, 0, 50);
        Hold(stage, 60, () => motor.TurnTowards(new Vector3(5, 0, 50), 180));
        Assert.Equal(1, motor.Transform.Forward.X, 0.001f);

        Hold(stage, 60, () => motor.Move(Vector3.UnitZ, worldSpace: false));
        Assert.Equal(4, motor.CurrentVelocity.X, 0.001f);
        // Losing 4 m/s at 8 m/s² takes 0.5 s, so 0.55 leaves a small margin.
        stage.Seconds(0.55);
        Assert.Equal(0, motor.CurrentSpeed);
    }

    [Fact]
    public void A_navigator_sets_out_for_any_first_goal_and_halts_when_no_longer_asked()
    {
        using var stage = new Stage();
        var item = new SceneObject();
        item.Transform.Position = new(10, 0, 0);
        var motor = item.Add<NavMeshMotor>(m => (m._agent, m.Speed) = (item.Add<NavigationAgent>(), 2));
        // The first goal equals the default Vector3, so a motor that took an unset last goal for a
        // repeated request would stay put.
        Hold(stage, 60, () => motor.MoveTowards(Vector3.Zero));
        Assert.Equal(-2, motor.CurrentVelocity.X, 0.01f);
        stage.Frames(2);
        Assert.Equal(0, motor.CurrentSpeed);
    }

    private static CharacterControllerMotor AddWalker(Stage stage)
    {
        new SceneObject("Floor") { Layer = GameLayers.Floor }.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, -0.5f, 0), new(99, 1, 99)));
        var item = new SceneObject("Walker");
        var motor = item.Add<CharacterControllerMotor>(m =>
        {
            (m._controller, m._groundMask) = (item.Add<Walker>(), Layers.Mask(GameLayers.Floor));
            (m.Gravity, m.Speed, m.UseAcceleration) = (9.81f, 5, true);
        });
        // No frame has run yet, so the motor has found no ground and cannot jump; the three frames
        // that follow let it settle.
        Assert.False(motor.Jump());
        stage.Frames(3);
        return motor;
    }

    private static void Hold(Stage stage, int frames, Action request)
    {
        for (var i = 0; i < frames; i++)
        {
            request();
            stage.Frame();
        }
    }
}
