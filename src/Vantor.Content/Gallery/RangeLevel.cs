/*
 * Shows three glowing spheres in the range hall, seen from a standing visitor with a rifle. The
 * spheres are plain scenery without a Target component.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Places;

namespace Vantor.Gallery;

/// <summary>A lit range with three spheres and the rifle in hand.</summary>
sealed class RangeLevel : Level
{
    /// <summary>
    /// One material for the renderers and glows of all three spheres, so a change of colour reaches
    /// them together.
    /// </summary>
    static readonly Asset<Material> _target = new(() => new Material(Shade.Target, Color.Parse("#FF6A48")) { Name = "Target" });

    public override string Name => "Gallery range";

    protected override void Build(SceneBuilder scene)
    {
        RangeHall.Add(scene);
        AddSphere(scene, new(-3.0f, 2.35f, 13), 0.44f);
        AddSphere(scene, new(1.15f, 1.35f, 10.5f), 0.40f);
        AddSphere(scene, new(3.4f, 3.0f, 16), 0.46f);
        GalleryEye.Add(scene, new(0, 1.65f, 0), new(0, 0.02f, 1));
    }

    static void AddSphere(SceneBuilder scene, Vector3 position, float radius) => scene.Add("Sphere", sphere =>
    {
        sphere.Transform.Position = position;
        // The ball has a diameter of 1 at scale 1, so a radius of 0.44 needs a scale of 0.88.
        sphere.Transform.LocalScale = new(radius * 2);
        sphere.Add<BallRenderer>(b => b.Material = _target);
        sphere.Add<Glow>(g => g.Material = _target);
    });
}
