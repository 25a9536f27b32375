/*
 * Tests moving bodies: bouncing, rest, fast motion, collisions, forces and allocation. Each test
 * opens a Playground at a chosen frame rate, adds balls and boxes, sets velocities and runs
 * frames, then compares positions or velocities with hand-made figures. Physics advances in fixed
 * steps of 0.02 s whatever the frame rate. At the Playground's default of 50 frames a second, one
 * frame is therefore one step.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class BodyTests
{
    [Theory]
    [InlineData(30), InlineData(60), InlineData(240)]
    public void A_perfect_bounce_keeps_its_height(int framesPerSecond)
    {
        using var ground = new Playground(framesPerSecond);
        ground.Floor();
        var ball = ground.Ball(new Vector3(0, 2.5f, 0), bounciness: 1);
        var highest = 0f;
        // Runs a minute but measures the last five seconds, so that a small gain or loss at each
        // bounce has time to add up.
        for (var i = 0; i < 60 * framesPerSecond; i++)
        {
            ground.Frame();
            if (i > 55 * framesPerSecond)
                highest = MathF.Max(highest, ball.Transform.Position.Y);
        }
        Assert.Equal(2.5f, highest, 0.02f);
    }

    [Fact]
    public void A_dull_ball_comes_to_rest_and_rolls_over_seams()
    {
        using var ground = new Playground();
        // The floor is a row of 1 m boxes from x = -2.5 to 39.5, so the ball crosses a seam at
        // each metre.
        for (var i = -2; i < 40; i++)
            ground.Box(new Vector3(i, -0.5f, 0), new Vector3(1, 1, 10));
        var ball = ground.Ball(new Vector3(0, 1.5f, 0), bounciness: 0.5f);
        ground.Seconds(5);
        Assert.Equal(0.5f, ball.Transform.Position.Y, 2e-3f);
        // Rest means a velocity of exactly zero, not merely a small one.
        Assert.Equal(Vector3.Zero, ball.Velocity);

        ball.Velocity = new Vector3(10, 0, 0);
        // 150 frames are 3 s, in which the ball rolls 30 m and stays on the row. Neither height
        // nor speed may change at a seam.
        for (var i = 0; i < 150; i++)
        {
            ground.Frame();
            Assert.Equal(0.5f, ball.Transform.Position.Y, 3e-3f);
        }
        Assert.Equal(10, ball.Velocity.X, 1e-3f);
    }

    /// <summary>
    /// At speed 500 the ball covers 10 m in a frame, 500 times the wall's thickness. At speed 5 it
    /// needs about 10 s to get there, half of the 1000 frames.
    /// </summary>
    [Theory]
    [InlineData(5), InlineData(30), InlineData(500)]
    public void Nothing_is_too_fast_for_a_thin_wall(float speed)
    {
        using var ground = new Playground();
        ground.Box(new Vector3(0, 0, 50), new Vector3(100, 100, 0.02f));
        var ball = ground.Ball(Vector3.Zero, 0.1f, bounciness: 1);
        ball.UsesGravity = false;
        ball.Velocity = new Vector3(0, 0, speed);
        for (var i = 0; i < 1000; i++)
        {
            ground.Frame();
            // The wall's face is at 49.99 and the radius is 0.1, so the centre may come no further
            // than 49.89.
            Assert.True(ball.Transform.Position.Z < 49.9f);
        }
        // The tolerance grows with the speed, as float rounding does.
        Assert.Equal(-speed, ball.Velocity.Z, speed * 1e-5f);
    }

    [Theory]
    [InlineData(30), InlineData(60), InlineData(240)]
    public void Equal_runs_end_alike_at_every_frame_rate(int framesPerSecond)
    {
        // Both runs use the Playground's default seed, so GameRandom gives them the same starting
        // velocities.
        Assert.Equal(Play(50), Play(framesPerSecond));

        static string Play(int framesPerSecond)
        {
            using var ground = new Playground(framesPerSecond);
            ground.Floor();
            foreach (var (x, z) in new[] { (5, 0), (-5, 0), (0, 5), (0, -5) })
                ground.Box(new Vector3(x, 2, z), new Vector3(x == 0 ? 11 : 1, 40, z == 0 ? 11 : 1));
            var balls = new List<Body>();
            for (var i = 0; i < 30; i++)
            {
                // Integer division lays the balls out in five columns, two rows and three layers.
                // Ball 7 gets x = 0, y = 2, z = 1.5 and radius 0.3, and no two overlap at the
                // start.
                var ball = ground.Ball(new Vector3(i % 5 * 1.5f - 3, 2 + i / 10, i / 5 % 2 * 1.5f), 0.2f + i % 3 * 0.1f, bounciness: 0.95f);
                ball.Velocity = new Vector3(GameRandom.Range(-5f, 5f), 0, GameRandom.Range(-5f, 5f));
                balls.Add(ball);
            }
            ground.Seconds(10);
            return string.Join(" ", balls.Select(ball => ball.Velocity));
        }
    }

    /// <summary>
    /// At 200 frames a second four frames share one step, so the place must be filled in between:
    /// 10 m/s gives 0.05 m a frame. The rays pass 1 cm inside and 1 cm outside the radius of 0.1,
    /// which shows that queries use the same in-between place.
    /// </summary>
    [Fact]
    public void Between_steps_a_body_is_seen_and_hit_on_its_way()
    {
        using var ground = new Playground(200);
        var ball = ground.Ball(Vector3.Zero, 0.1f);
        ball.UsesGravity = false;
        ball.Velocity = new Vector3(10, 0, 0);
        ground.Seconds(0.1f);
        for (var i = 0; i < 50; i++)
        {
            var before = ball.Transform.Position.X;
            ground.Frame();
            var x = ball.Transform.Position.X;
            Assert.Equal(0.05f, x - before, 1e-4f);
            Assert.True(Physics.Raycast(new Vector3(x + 0.09f, 0, -5), Vector3.UnitZ, out _));
            Assert.False(Physics.Raycast(new Vector3(x + 0.11f, 0, -5), Vector3.UnitZ, out _));
        }

        // Whoever puts it elsewhere between two steps is heeded.
        ball.Transform.Position = new Vector3(0, 50, 0);
        ground.Seconds(0.1f);
        // 0.1 s at 10 m/s gives x = 1; the tolerance of 0.2 is the way covered in one step.
        Assert.Equal(new Vector3(1, 50, 0), ball.Transform.Position, new Near(0.2f));
    }

    /// <summary>
    /// The gap of 2 m is closed after 0.5 s. Momentum 3 * 4 = 12 is kept as 3 * 2 + 1 * 6, and the
    /// energy of 24 as 6 + 18.
    /// </summary>
    [Fact]
    public void Masses_share_their_momentum()
    {
        using var ground = new Playground();
        var heavy = ground.Ball(Vector3.Zero, bounciness: 1);
        var light = ground.Ball(new Vector3(3, 0, 0), bounciness: 1);
        heavy.UsesGravity = light.UsesGravity = false;
        heavy.Mass = 3;
        heavy.Velocity = new Vector3(4, 0, 0);
        ground.Seconds(1);
        Assert.Equal(new Vector3(2, 0, 0), heavy.Velocity, new Near(1e-3f));
        Assert.Equal(new Vector3(6, 0, 0), light.Velocity, new Near(1e-3f));
    }

    /// <summary>
    /// Force counts mass and step, 100 / 2 * 0.02 = 1. Acceleration leaves out the mass, 100 * 0.02
    /// = 2. Impulse leaves out the step, 100 / 2 = 50. Velocity shows each at once, and the frame
    /// that follows must not apply them again.
    /// </summary>
    [Fact]
    public void Pushes_act_over_a_step_or_at_once()
    {
        using var ground = new Playground();
        var body = new SceneObject().Add<Body>();
        body.UsesGravity = false;
        body.Mass = 2;
        body.AddForce(new Vector3(100, 0, 0));
        Assert.Equal(1, body.Velocity.X, 1e-5f);
        body.AddForce(new Vector3(100, 0, 0), ForceMode.Acceleration);
        Assert.Equal(3, body.Velocity.X, 1e-5f);
        body.AddForce(new Vector3(100, 0, 0), ForceMode.Impulse);
        Assert.Equal(53, body.Velocity.X, 1e-5f);
        ground.Frame();
        Assert.Equal(53, body.Velocity.X, 1e-5f);
    }

    [Fact]
    public void Steps_and_queries_allocate_nothing()
    {
        using var ground = new Playground();
        ground.Floor();
        var zone = ground.Box(Vector3.Zero, Vector3.One * 5);
        zone.IsTrigger = true;
        for (var i = 0; i < 20; i++)
            ground.Ball(new Vector3(i % 5 * 1.2f, 1 + i / 5 * 1.2f, 0), bounciness: 1);
        var walker = ground.Add<Walker>(new Vector3(-3, 0, 0));
        var hits = new List<RayHit>(100);
        var found = new List<Collider>(100);
        // Lists grow to their size first.
        for (var i = 0; i < 1000; i++)
            Play();
        // Measured after the warm-up, on the same world and the same lists, so a non-zero result
        // means a frame, a move or a query allocates as it goes.
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 200; i++)
                Play();
        }));

        void Play()
        {
            ground.Frame();
            // The downward part keeps the walker pressed to the floor as it advances.
            walker.Move(new Vector3(0.01f, -0.01f, 0));
            Physics.RaycastAll(new Vector3(0, 20, 0), -Vector3.UnitY, hits);
            Physics.SphereCastAll(new Vector3(0, 20, 0), 1, -Vector3.UnitY, hits);
            Physics.OverlapSphere(Vector3.Zero, 5, found);
            Physics.OverlapBox(Vector3.Zero, Vector3.One, Quaternion.Identity, found);
        }
    }
}
