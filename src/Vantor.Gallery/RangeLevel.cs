/*
 * Builds a range in which two targets slide, one stands still and two rubber balls keep bouncing,
 * with a visitor to walk through it. AddTarget and AddBall make each from components; the movement
 * comes from Slider and Push, which are handed a velocity here and act once the level runs.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Gallery;

/// <summary>A lit range with targets, some of them on the move, and rubber balls that never come to rest.</summary>
internal sealed class RangeLevel : Level
{
    private static readonly Asset<Material> _target = new(() => new Material(ShadingModel.Target, Color.Parse("#FF6A48")) { Name = "Target" });
    private static readonly Asset<Material> _rubber = new(() => new Material(ShadingModel.Body, Color.Parse("#5D6582")) { Name = "Rubber" });
    /// <summary>
    /// Bounciness 1 is what keeps the balls from settling as they hit the floor.
    /// </summary>
    private static readonly Asset<SurfaceMaterial> _bouncy = new(() => new SurfaceMaterial { Bounciness = 1 });

    public override string Name => "Gallery range";

    protected override void Build(SceneBuilder scene)
    {
        RangeHall.Add(scene);
        AddTarget(scene, new(-3.0f, 2.35f, 13), 0.44f, default);
        AddTarget(scene, new(1.15f, 1.35f, 10.5f), 0.40f, new(1.2f, 0));
        AddTarget(scene, new(3.4f, 3.0f, 16), 0.46f, new(0, 0.8f));
        AddBall(scene, new(-4.6f, 2.2f, 17), new(0.8f, 0, -1.4f));
        AddBall(scene, new(4.8f, 1.6f, 21), new(-1.1f, 0, 0.9f));
        GalleryEye.Add(scene, new(0, 1.65f, 0), new(0, 0.02f, 1));
    }

    private static void AddTarget(SceneBuilder scene, Vector3 position, float radius, Vector2 velocity) => scene.Add("Target", target =>
    {
        target.Layer = GameLayers.Target;
        target.Transform.Position = position;
        // The scale is a diameter, so a radius of 0.44 becomes 0.88.
        target.Transform.LocalScale = new(radius * 2);
        target.Add<SphereCollider>();
        target.Add<BallRenderer>(b => b.Material = _target);
        target.Add<Glow>(g => g.Material = _target);
        // Slider moves half its velocity to either side: 1.2 along x gives 0.6 m each way, and
        // default leaves the target still.
        target.Add<Slider>(s => s._velocity = velocity);
    });

    private static void AddBall(SceneBuilder scene, Vector3 position, Vector3 velocity) => scene.Add("Ball", ball =>
    {
        ball.Transform.Position = position;
        ball.Transform.LocalScale = new(0.36f);
        ball.Add<SphereCollider>(c => c.Surface = _bouncy);
        ball.Add<Body>();
        ball.Add<BallRenderer>(b => b.Material = _rubber);
        ball.Add<GroundShadow>(s => (s.Radius, s.GroundLayers) = (0.7f, Layers.Mask(GameLayers.Floor)));
        // Push sets the velocity on the Body when it starts, so the ball must have one. The
        // velocities given have no upward part; the drop from the starting height makes the
        // bounce.
        ball.Add<Push>(p => p._velocity = velocity);
    });
}
