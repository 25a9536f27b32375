/*
 * Sends a ball towards a tagged net and checks its score, its course and its end. Init gives the
 * ball its goal, and the wave function moves it as the stage advances. A ball reports either
 * through OnTargetIsHit or through OnTargetReached, and the tests collect these reports before
 * they check that it is no longer alive.
 */
using Vantor.Damage;
using Vantor.Foundation.Tests;

namespace Vantor.Targets.Tests;

public sealed class GoalTests
{
    /// <summary>
    /// The ball covers 10 units at 5 per second. A hit is worth 2000 less 1000 times the share of
    /// the way flown: after 0.5 seconds that is a quarter, so 1750. By 3 seconds it has long met
    /// the net, which costs 2000.
    /// </summary>
    [Theory]
    [InlineData(0.5, 1750)]
    [InlineData(1.0, 1500)]
    [InlineData(1.5, 1250)]
    [InlineData(3.0, -2000)]
    public void A_ball_is_worth_less_the_nearer_the_goal_it_is_shot_and_costs_points_in_it(double seconds, int score)
    {
        using var stage = new Stage(framesPerSecond: 100);
        new SceneObject("Root").Child("Net", net =>
        {
            net.Tag = Tags.GoalNet;
            net.Transform.Position = new(0, 5, 10);
            net.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(4, 4, 0.2f), true));
        });
        var ball = new SceneObject("Root").Child("Ball", item =>
        {
            item.Transform.Position = new(0, 5, 0);
            item.Add<SphereCollider>(c => c.Radius = 0.1f);
            item.Add<MoveHelixicalWave>(move => move._waveFunction = new WaveFunction(
                amplitude: 0, period: 1, WaveMovementType.Helix, WaveMovementSpeedType.Constant, speed: 5, initSpeed: 5, acceleration: 0,
                WaveGrowthType.Constant, growth: 0, growthAmplitude: 0, ignoreFloor: false));
            item.Add<GoalTarget>();
        }).Get<GoalTarget>()!;
        // Both events fill one list, so the single entry asserted below also rules out a ball that
        // is both hit and conceded, or scored once per pellet.
        var outcomes = new List<int>();
        ball.OnTargetIsHit.Add(hit => outcomes.Add(hit.Score));
        ball.OnTargetReached.Add(lost => outcomes.Add(lost.Score));
        ball.Init(new(0, 5, 10), minHeight: 0, maxHeight: 100);
        stage.Seconds(seconds);

        if (ball.IsAlive())
            for (var pellet = 0; pellet < 3; pellet++)
                ball.Damage(new DamageInfo(10, ball.Transform, null, default, default, null, DamageInfo.DamageEffectType.PIERCING));
        // The score drops by 500 a second, so a margin of 20 allows for about four frames.
        Assert.InRange(Assert.Single(outcomes), score - 20, score + 20);
        stage.Seconds(1);
        Assert.False(ball.IsAlive());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_ball_flies_from_where_it_was_placed_and_concedes_at_any_net(bool isTrigger)
    {
        using var stage = new Stage(framesPerSecond: 100);
        new SceneObject("Root").Child("Net", net =>
        {
            net.Tag = Tags.GoalNet;
            net.Transform.Position = new(0, 5, 30);
            net.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(4, 4, 0.2f), isTrigger));
        });
        var ball = new SceneObject("Root").Child("Ball", item =>
        {
            item.Add<SphereCollider>(c => c.Radius = 0.3f);
            // Gravity is off so that the wave function alone sets the course.
            item.Add<Body>(body => body.UsesGravity = false);
            item.Add<MoveHelixicalWave>(move => move._waveFunction = new WaveFunction(
                amplitude: 0, period: 1, WaveMovementType.Straight, WaveMovementSpeedType.Constant, speed: 10, initSpeed: 10, acceleration: 0,
                WaveGrowthType.Constant, growth: 0, growthAmplitude: 0, ignoreFloor: false));
            var effects = Template.Make("Conceded", static _ => { });
            item.Add<GoalTarget>(goal => (goal._useVersionTWO, goal._missEffect, goal._distanceProgress) = (true, effects, item.Add<ProgressBar>()));
        }).Get<GoalTarget>()!;
        var conceded = 0;
        ball.OnTargetReached.Add(_ => conceded++);
        // Placed before Init, 10 units beyond the net, so the ball has to fly towards negative z
        // from here.
        ball.Transform.Position = new(0, 5, 40);
        ball.Init(new(0, 5, 30), minHeight: 0, maxHeight: 100);

        stage.Seconds(0.5);
        Assert.InRange(ball.Transform.Position.Z, 34.7f, 35.1f);
        // Although the ball is about midway, the bar is expected above one half, so it does not
        // show the plain share of the distance.
        Assert.InRange(ball._distanceProgress!.CurrentValue, 0.6f, 0.66f);
        // At 10 units per second the net is met about one second in, and this step ends at 1.1.
        stage.Seconds(0.6);
        Assert.Equal(1, conceded);
        Assert.False(ball.IsAlive());
        Assert.NotNull(Scenes.Active.Roots.FirstOrDefault(static item => item.Name.StartsWith("Conceded", StringComparison.Ordinal)));
    }
}
