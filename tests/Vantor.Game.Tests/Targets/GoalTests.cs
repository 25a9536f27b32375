using Vantor.Damage;
using Vantor.Foundation.Tests;

namespace Vantor.Targets.Tests;

public sealed class GoalTests
{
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
        var outcomes = new List<int>();
        ball.OnTargetIsHit.Add(hit => outcomes.Add(hit.Score));
        ball.OnTargetReached.Add(lost => outcomes.Add(lost.Score));
        ball.Init(new(0, 5, 10), minHeight: 0, maxHeight: 100);
        stage.Seconds(seconds);

        if (ball.IsAlive())
            for (var pellet = 0; pellet < 3; pellet++)
                ball.Damage(new DamageInfo(10, ball.Transform, null, default, default, null, DamageInfo.DamageEffectType.PIERCING));
        Assert.InRange(Assert.Single(outcomes), score - 20, score + 20);
        stage.Seconds(1);
        Assert.False(ball.IsAlive());
    }
}
