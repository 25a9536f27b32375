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
        for (var i = -2; i < 40; i++)
            ground.Box(new Vector3(i, -0.5f, 0), new Vector3(1, 1, 10));
        var ball = ground.Ball(new Vector3(0, 1.5f, 0), bounciness: 0.5f);
        ground.Seconds(5);
        Assert.Equal(0.5f, ball.Transform.Position.Y, 2e-3f);
        Assert.Equal(Vector3.Zero, ball.Velocity);

        ball.Velocity = new Vector3(10, 0, 0);
        for (var i = 0; i < 150; i++)
        {
            ground.Frame();
            Assert.Equal(0.5f, ball.Transform.Position.Y, 3e-3f);
        }
        Assert.Equal(10, ball.Velocity.X, 1e-3f);
    }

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
            Assert.True(ball.Transform.Position.Z < 49.9f);
        }
        Assert.Equal(-speed, ball.Velocity.Z, speed * 1e-5f);
    }
}
