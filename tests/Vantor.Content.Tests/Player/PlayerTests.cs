/*
 * Checks the player as a whole: movement, mouse turning, aiming, shooting, recoil and landing, and
 * that none of it depends on the frame rate. Each test drives a Walk, either with a timed script
 * or with input events placed between frames, and reads positions, the eye's direction and the
 * hits and misses that the Walk collects. The order of events within a frame matters, as several
 * tests check what happened between two frames. The first shot of a walk only starts a session, so
 * tests that count hits or misses fire it beforehand.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Targets;

namespace Vantor.Player.Tests;

public sealed class PlayerTests
{
    /// <summary>
    /// Mouse speed that the tests expect from the hip; dividing an angle by it gives the counts to
    /// move.
    /// </summary>
    private const float DegreesPerCount = 0.065f;

    /// <summary>A round through the hall: strafing while turning, a jump, a sprint, a crouch, and a burst at a target.</summary>
    private const string Round = """
        1.00 key W down
        1.25 key A down
        1.50 mouse move -300 20
        1.75 mouse move -300 -20
        2.00 key Space tap
        2.25 mouse move 650 0
        2.50 key A up
        2.75 key LeftShift tap
        3.25 key S down
        3.30 key W up
        3.75 key S up
        4.00 key LeftControl tap
        4.05 key D down
        4.55 key D up
        4.75 key LeftControl tap
        5.00 mouse move 58 0
        5.50 mouse down left
        6.45 mouse up left
        """;

    [Theory]
    [InlineData(20)]
    [InlineData(240)]
    [InlineData(1000)]
    public void The_same_input_ends_in_the_same_place_at_any_frame_rate(int framesPerSecond)
    {
        var (slow, fast) = (Play(60), Play(framesPerSecond));

        Assert.True(Vector3.Distance(slow.Place, fast.Place) < 0.001f, $"{slow.Place} at 60 frames a second, {fast.Place} at {framesPerSecond}.");
        Assert.True(Vector3.Distance(slow.View, fast.View) < 1e-5f, $"{slow.View} at 60 frames a second, {fast.View} at {framesPerSecond}.");
        Assert.Equal((slow.Hits, slow.Misses), (fast.Hits, fast.Misses));
        // Two runs that stood still and hit nothing would agree as well, so this and the next
        // check make sure that the round took place.
        Assert.True(slow.Hits > 0, "The burst should have hit.");
        Assert.True(Vector3.Distance(slow.Place, default) > 3, "They should have got somewhere.");

        static (Vector3 Place, Vector3 View, int Hits, int Misses) Play(int framesPerSecond)
        {
            using var walk = new Walk(framesPerSecond, Round);
            walk.Seconds(6.5f);
            return (walk.Player.Transform.Position, walk.Eye.Transform.Forward, walk.Hits.Count, walk.Misses.Count);
        }
    }

    [Fact]
    public void A_shot_goes_where_the_crosshair_was_at_the_press()
    {
        using var walk = new Walk();
        walk.Run.Input.SetMouseButton(MouseButton.Left, true);
        walk.Run.Input.SetMouseButton(MouseButton.Left, false);
        walk.Frames(20); // the first shot only starts a session
        var target = Scenes.FindAll<Target>()[1].Transform.Position;
        var way = target - walk.Eye.Transform.Position;
        // The view starts along +Z, so the target's angle is also the turn needed. For the height,
        // the distance along the floor is the other side of the triangle.
        var right = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) / DegreesPerCount;
        var up = float.RadiansToDegrees(MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length())) / DegreesPerCount;

        // One frame of a flick: the hand passes over the target, presses there, and is ten degrees on when the frame ends.
        walk.Run.Input.MoveMouse(new Vector2(right, up));
        walk.Run.Input.SetMouseButton(MouseButton.Left, true);
        // About 154 counts, after the press but in the same frame. A shot taken with the view at
        // the frame's end would pass ten degrees beside the target.
        walk.Run.Input.MoveMouse(new Vector2(10 / DegreesPerCount, 0));
        walk.Run.Frame();

        var hit = Assert.Single(walk.Hits);
        Assert.True(Vector3.Distance(hit.HitPosition, target) < 0.41f);
        var yaw = float.RadiansToDegrees(MathF.Atan2(walk.Eye.Transform.Forward.X, walk.Eye.Transform.Forward.Z));
        // The later movement must not be lost either: the view ends at the target's angle plus ten
        // degrees.
        Assert.Equal(right * DegreesPerCount + 10, yaw, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_shot_meets_targets_where_the_player_saw_them(bool flies)
    {
        using var walk = new Walk();
        walk.Press(Key.Mouse0); // only starts a session
        walk.Frames(20);
        var target = new SceneObject("Quick target") { Layer = GameLayers.Target };
        // Six metres to the left, at the height of the eye. At one metre a frame it stands on the
        // crosshair in the sixth.
        target.Transform.Position = walk.Eye.Transform.Position + new Vector3(-6, 0, 6);
        target.Add<SphereCollider>();
        target.Add<Target>();
        // 60 m/s is a metre a frame at 60 frames a second, the same pace as Dash, so physics and
        // plain updates face the same test.
        if (flies) target.Add<Body>(ball => (ball.UsesGravity, ball.Velocity) = (false, new Vector3(60, 0, 0)));
        else target.Add<Dash>();
        // Its turn comes after the target's.
        walk.Player.Enabled = false;
        walk.Player.Enabled = true;

        walk.Until(() => target.Transform.Position.X >= -0.45f);
        Assert.True(target.Transform.Position.X < 0.45f, "The target should be seen behind the crosshair.");
        // By the time this shot is worked out the target has moved a metre on, so it hits only if
        // it is traced against the place last seen.
        walk.Press(Key.Mouse0);
        Assert.Same(target.Transform, Assert.Single(walk.Hits).Target);
    }

    [Theory]
    [InlineData("Gallery walk/first")]
    [InlineData("Gallery walk/third")]
    public void Every_weapon_hits_what_the_crosshair_is_on(string level)
    {
        // The shot at 1 s starts the session. Each tap of Q brings the next weapon, which is aimed
        // and fired, so two taps cover three weapons.
        using var walk = new Walk(level: level, script: "1 fire\n2 aim\n2.5 fire\n3 key Q tap\n4 aim\n4.5 fire\n5 key Q tap\n6 aim\n6.5 fire");
        walk.Seconds(6.5f);

        Assert.Equal(SingletonParameters.WeaponInfo.WeaponType.Shotgun, walk.Gun.Parameters.weaponType);
        // Counts the weapons that hit, not the hits, so a weapon that scores twice cannot make up
        // for one that missed.
        Assert.Equal(3, walk.Hits.Select(hit => hit.Source).Distinct().Count());
    }

    [Theory]
    [InlineData(100, 40, 6.5f, 2.6f, false, false)]
    [InlineData(-7000, 0, -455 + 360, 0, false, false)]
    [InlineData(0, 4000, 0, 85, false, false)]
    [InlineData(0, -4000, 0, -85, false, false)]
    [InlineData(100, 40, 6.5f, -2.6f, true, false)]
    [InlineData(100, 40, 4.875f, 1.95f, false, true)] // sights turn at 0.75 of the speed, as the player has it
    public void Every_count_of_the_mouse_turns_the_view_as_far(int right, int up, float yaw, float pitch, bool isInverted, bool isAimed)
    {
        using var walk = new Walk();
        walk.Player.View.CameraController.SetInverted(isInverted);
        if (isAimed) walk.Press(Key.Mouse1);
        // However the hand's way is cut into frames.
        for (var i = 0; i < 20; i++)
        {
            walk.Run.Input.MoveMouse(new Vector2(right, up) / 20);
            walk.Run.Frame();
        }

        // Compares directions instead of angles, so a full turn makes no difference. Pitch is
        // negated because a positive turn about X looks down.
        var (view, wanted) = (walk.Eye.Transform.Forward, Vector3.Transform(Vector3.UnitZ, Rotation.Euler(-pitch, yaw, 0)));
        Assert.True(Vector3.Distance(view, wanted) < 2e-4f, $"{view}, not {wanted}");
    }

    [Theory]
    [InlineData(74)]
    [InlineData(30)]
    public void Aiming_never_widens_the_view(float fieldOfView)
    {
        using var walk = new Walk();
        SingletonParameters.Game.fov = fieldOfView;
        walk.Press(Key.Mouse1);
        walk.Seconds(1);
        // A sight that shows more than the player's own field of view must leave the view as it
        // is.
        Assert.Equal(MathF.Min(fieldOfView, walk.Gun.Parameters.attachment.scopeFOV), walk.Eye.FieldOfView, 0.01f);
    }

    [Fact]
    public void The_sight_stays_on_the_crosshair_while_the_player_aims_on_the_run()
    {
        using var walk = new Walk();
        var hands = walk.Eye.Object.FindChild("Hands")!.Get<Camera>()!;
        walk.Press(Key.Mouse1);
        walk.Run.Input.SetKey(Key.D, true);
        walk.Seconds(0.5f);
        for (var i = 0; i < 60; i++)
        {
            // Throws the view 150 counts a frame, ten frames one way and ten back, with a little
            // up and down, so a gun that lags a frame behind the eye shows at once.
            walk.Run.Input.MoveMouse(new Vector2(i % 20 < 10 ? 150 : -150, i % 7 - 3));
            walk.Run.Frame();
            // The gun is drawn by the hands' own camera, so its position has to be projected
            // through that one; (0.5, 0.5) is the middle of the screen.
            var place = hands.WorldToViewport(walk.Gun.View.StaticScopeCenter!.Position);
            Assert.True(Vector2.Distance(new(place.X, place.Y), new(0.5f)) < 0.001f, $"The sight stands at {place} in frame {i}.");
        }
    }

    [Fact]
    public void Jumps_reach_their_height_and_crouched_players_keep_their_feet_on_the_ground()
    {
        using var walk = new Walk();
        Assert.Equal(2, Jump(), 0.02f);
        walk.Press(Key.LeftControl);
        walk.Seconds(1);
        // Standing height 1.85 shrinks to 0.7 of it, and the eye sits 0.15 below the top: 1.295 -
        // 0.15 = 1.145.
        Assert.Equal(0.7f * 1.85f - 0.15f, walk.Eye.Transform.Position.Y, 0.02f);
        Assert.Equal(0, Jump(), 0.02f);
        walk.Press(Key.LeftControl);
        walk.Seconds(1);
        Assert.Equal(2, Jump(), 0.02f);

        // Returns the highest point of the feet within 90 frames. That has to cover the whole
        // flight, as the next jump starts from the floor.
        float Jump()
        {
            walk.Press(Key.Space);
            var highest = 0f;
            for (var i = 0; i < 90; i++)
            {
                walk.Run.Frame();
                highest = MathF.Max(highest, walk.Player.Transform.Position.Y);
            }
            return highest;
        }
    }

    [Fact]
    public void A_jump_ends_in_a_landing_but_coming_into_a_level_does_not()
    {
        using var walk = new Walk();
        var landings = 0;
        // Added before the load, so that it hooks onto the new level's player before that player
        // can touch the ground.
        Scenes.LoadCompleted.Add(_ => Scenes.Find<PlayerMovement>()!.OnLand.Add(() => landings++));

        Scenes.Load("Gallery walk");
        walk.Seconds(1);
        Assert.Equal(0, landings);
        walk.Press(Key.Space);
        walk.Seconds(2);
        Assert.Equal(1, landings);
    }

    [Fact]
    public void Eyes_go_up_a_step_without_a_jerk()
    {
        using var walk = new Walk();
        var step = new SceneObject("Step") { Layer = GameLayers.Scenery };
        step.Transform.Position = new Vector3(0, 0, 3);
        // Centred on the floor, so of the 0.5 m only 0.25 stands out; its front edge is at Z = 1.
        step.Add<BoxCollider>(box => box.Size = new(4, 0.5f, 4));
        walk.Run.Input.SetKey(Key.W, true);
        var (last, fastest) = (walk.Eye.Transform.Position.Y, 0f);
        for (var i = 0; i < 40; i++)
        {
            walk.Run.Frame();
            fastest = MathF.Max(fastest, walk.Eye.Transform.Position.Y - last);
            last = walk.Eye.Transform.Position.Y;
        }

        Assert.Equal(0.25f + 1.85f - 0.15f, last, 0.03f);
        // Lifting the eyes with the feet would give 0.25 m in one frame; the limit is about half
        // of that, so the rise has to be spread out.
        Assert.True(fastest < 0.13f, $"The eyes rose by {fastest} m in a frame.");
    }

    [Fact]
    public void Sprinting_ends_when_the_player_stops_or_aims()
    {
        using var walk = new Walk();
        var movement = walk.Player.MovementController;
        walk.Run.Input.SetKey(Key.W, true);
        walk.Press(Key.LeftShift);
        walk.Frames(20);
        // Shift is tapped, not held: sprinting goes on by itself at 9, twice the walking speed of
        // 4.5, until something ends it.
        Assert.Equal(9, movement.GroundSpeed, 0.01f);

        walk.Press(Key.Mouse1);
        walk.Frames(20);
        Assert.Equal(4.5f, movement.GroundSpeed, 0.01f);
        walk.Press(Key.Mouse1);
        // Sprinting is switched on again, then W is let go. Pressing W once more must bring a
        // walk, not resume the sprint.
        walk.Press(Key.LeftShift);
        walk.Run.Input.SetKey(Key.W, false);
        walk.Frames(20);
        walk.Run.Input.SetKey(Key.W, true);
        walk.Frames(20);
        Assert.Equal(4.5f, movement.GroundSpeed, 0.01f);
    }

    [Fact]
    public void A_level_that_holds_the_player_stops_keys_and_sticks_but_not_their_shots()
    {
        using var walk = new Walk();
        // Keys, the stick and the jump all push at once, while shots must still be counted; they
        // hit no target, so they show up as misses.
        SingletonParameters.Level.lockPlayer = true;
        walk.Run.Input.SetKey(Key.W, true);
        walk.Run.Input.ConnectGamepad(1, "Pad", hasGyroscope: false);
        walk.Run.Input.SetGamepadAxis(1, GamepadAxis.LeftX, 1);
        walk.Press(Key.Space);
        walk.Press(Key.Mouse0); // only starts a session
        walk.Seconds(0.3f);
        walk.Press(Key.Mouse0);

        Assert.True(walk.Player.Transform.Position.Flattened().Length() < 1e-4f);
        Assert.NotEmpty(walk.Misses);
    }

    [Fact]
    public void Shots_kick_the_view_up_by_their_rate_and_half_as_much_when_aimed()
    {
        using var walk = new Walk();
        SingletonParameters.Level.enableRecoil = true;
        Assert.Equal(0.25f, Shoot(), 0.001f); // 600 rounds a minute
        walk.Press(Key.Mouse1);
        Assert.Equal(0.125f, Shoot(), 0.001f);
        SingletonParameters.Level.enableRecoil = false;
        Assert.Equal(0, Shoot(), 0.001f);

        // Measures the change in height, as kicks stay in the view and add up from one shot to the
        // next. Twenty frames let a kick run its course.
        float Shoot()
        {
            var before = Height();
            walk.Press(Key.Mouse0);
            walk.Frames(20);
            return Height() - before;
        }

        // The forward vector has length one, so the arcsine of its Y is the angle above the
        // horizon.
        float Height() => float.RadiansToDegrees(MathF.Asin(walk.Eye.Transform.Forward.Y));
    }

    [Theory]
    [InlineData("Gallery walk/first")]
    [InlineData("Gallery walk/third")]
    public void Whatever_the_hands_do_the_player_stays_in_the_hall(string level)
    {
        using var walk = new Walk(level: level);
        Key[] keys = [Key.W, Key.A, Key.S, Key.D, Key.Space, Key.LeftShift, Key.LeftControl, Key.R, Key.Q, Key.Mouse0, Key.Mouse1];
        // A fixed seed makes the walk the same in every run, so a failure can be repeated from the
        // step in its message.
        var chance = new Random(5);
        for (var step = 0; step < 1500; step++)
        {
            // Presses or releases at random, so keys stay down across steps and opposite or odd
            // combinations come about.
            walk.Run.Input.SetKey(keys[chance.Next(keys.Length)], chance.Next(2) == 0);
            walk.Run.Input.MoveMouse(new Vector2(chance.Next(-400, 400), chance.Next(-100, 100)));
            walk.Frames(chance.Next(1, 8));
            var place = walk.Player.Transform.Position;
            Assert.True(MathF.Abs(place.X) < 6.6f && place.Y is > -0.01f and < 3.5f && place.Z is > -5.6f and < 33.6f, $"{place} in step {step}");
        }
    }

    [Fact]
    public void A_steady_frame_makes_no_garbage()
    {
        using var walk = new Walk();
        walk.Run.Input.SetKey(Key.W, true);
        // These frames run before the measurement, so what is allocated once at the start of a
        // walk is not counted. After that, 60 frames of walking and turning must allocate nothing.
        walk.Frames(30);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 60; i++)
            {
                walk.Run.Input.MoveMouse(new Vector2(3, 1));
                walk.Run.Frame();
            }
        }));
    }

    /// <summary>A metre to the right in each frame.</summary>
    private sealed class Dash : Component
    {
        protected override void OnUpdate() => Transform.Position += Vector3.UnitX;
    }
}
