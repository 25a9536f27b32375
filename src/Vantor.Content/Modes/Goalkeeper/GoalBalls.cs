/*
 * Defines the balls of the goalkeeper mode as templates, and the two particle effects that go with
 * their arrival. Ball joins a colour, a size and a flight path from Wave into a template, and
 * Effect does the like for particles. GoalkeeperLevel hands the balls and Kick to its session and
 * Herald to the herald that announces them.
 */
using Vantor.Content.Targets;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;

namespace Vantor.Content.Modes;

/// <summary>The six balls that fly at the goal, from the easiest to the hardest, and how they come in.</summary>
internal static class GoalBalls
{
    /// <summary>
    /// Used twice, as the life of the herald's sparks and as the session's _dummyTime, so that the
    /// sparks last as long as the announcement.
    /// </summary>
    public const float HeraldTime = 0.5f;

    public static readonly Asset<GoalTarget> Green = Ball(BallColors.Green, size: 1.4f, Wave(WaveMovementType.Straight, speed: 8));
    public static readonly Asset<GoalTarget> Blue = Ball(BallColors.Blue, size: 1.2f, Wave(WaveMovementType.SineWave, speed: 8, amplitude: 1.3f, period: 0.55f));
    public static readonly Asset<GoalTarget> Orange = Ball(BallColors.Orange, size: 0.95f, Wave(WaveMovementType.CosWave, speed: 9, amplitude: 2, period: 0.55f));
    public static readonly Asset<GoalTarget> Yellow = Ball(BallColors.Yellow, size: 0.85f, Wave(WaveMovementType.Helix, speed: 9, amplitude: 1.4f, period: 0.5f));

    /// <summary>
    /// Wave gives a constant speed, so three of its values are replaced: the ball starts at 6 and
    /// not at 14, and gains speed at 3.
    /// </summary>
    public static readonly Asset<GoalTarget> Red = Ball(BallColors.Red, size: 0.45f,
        Wave(WaveMovementType.Straight, speed: 14) with { SpeedType = WaveMovementSpeedType.Accelerate, InitSpeed = 6, Acceleration = 3 });

    public static readonly Asset<GoalTarget> Magenta = Ball(BallColors.Magenta, size: 0.62f, Wave(WaveMovementType.Helix, speed: 12, amplitude: 1.8f, period: 0.27f));

    /// <summary>Pale sparks that hang where a ball is about to be.</summary>
    public static readonly Asset<ParticleEffect> Herald = Effect("Herald", Color.White.WithAlpha(0.5f), new()
    {
        Burst = 14, Lifetime = (HeraldTime, HeraldTime), Speed = (0, 0.3f), Size = (0.06f, 0.1f), EndSize = 1.6f, Radius = 0.55f,
    });

    public static readonly Asset<ParticleEffect> Kick = Effect("Kick", Color.White, new()
    {
        Burst = 16, Lifetime = (0.15f, 0.3f), Speed = (2, 4.5f), Size = (0.06f, 0.11f), Radius = 0.45f, Drag = 5, Stretch = 0.035f,
    });

    /// <summary>The swing builds up in a second, so that a ball starts where it was announced.</summary>
    private static WaveFunction Wave(WaveMovementType shape, float speed, float amplitude = 0, float period = 0) => new(
        amplitude, period, shape, WaveMovementSpeedType.Constant, speed, initSpeed: speed, acceleration: 0,
        WaveGrowthType.Grow, growth: amplitude, growthAmplitude: 0, ignoreFloor: false);

    /// <summary>
    /// The size is the scale of the whole item, so whatever AddGoalBall puts on it grows along.
    /// </summary>
    private static Asset<GoalTarget> Ball(Color color, float size, WaveFunction wave) => new(() => Template.Make<GoalTarget>("Goal ball", (item, target) =>
    {
        item.AddGoalBall(target, wave);
        item.Transform.LocalScale = new(size);
        (target._color, target._missSound) = (color, Sounds.GoalConceded);
    }));

    /// <summary>
    /// Each effect destroys itself when it stops, so whoever plays one needn't clean up after it.
    /// </summary>
    private static Asset<ParticleEffect> Effect(string name, Color color, ParticleStyle style) => new(() => Template.Make<ParticleEffect>(name, (_, effect) =>
        (effect.Style, effect.StartColor, effect.StopAction) = (style, color, ParticleStopAction.Destroy)));
}
