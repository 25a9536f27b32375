/*
 * Sets up a wall with seven targets before it, five moving and two at rest, and a GalleryEye.
 * Build gives each target's shape, place, size and velocity to AddTarget, which assembles it from
 * components. All of them share one target material and one shade material, so a change to either
 * shows on every target.
 */
using System.Numerics;
using Vantor.Content.Models;
using Vantor.Content.Places;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Discs and tiles sliding over a wall.</summary>
internal sealed class WallLevel : Level
{
    private static readonly Asset<Material> _target = new(() => new Material(ShadingModel.Target, Color.Parse("#FF6A48")) { Name = "Target" });

    private static readonly Asset<Material> _shade = new(() => new Material(ShadingModel.Flat, new Color(0, 0, 0.01f, 0.62f)) { Name = "Shade" });

    public override string Name => "Gallery wall";

    protected override void Build(SceneBuilder scene)
    {
        TargetWall.Add(scene);
        Mesh disc = TargetShapes.Disc, tile = TargetShapes.Tile;
        AddTarget(scene, disc, -4.6f, 4.75f, 0.62f, new(1.6f, 0));
        AddTarget(scene, disc, 2.2f, 5.6f, 0.52f, new(-1.4f, 0));
        AddTarget(scene, disc, -1.5f, 2.35f, 0.58f, new(0, -1));
        AddTarget(scene, tile, 4.9f, 3.9f, 0.56f, new(0, 1.3f));
        AddTarget(scene, tile, -2.4f, 6.25f, 0.46f, new(1.2f, 0));
        AddTarget(scene, disc, 6.6f, 5.9f, 0.42f, default);
        AddTarget(scene, tile, -6.8f, 2.7f, 0.52f, default);
        GalleryEye.Add(scene, new(0, 1.65f, 0), new(0, 0.155f, 1));
    }

    private static void AddTarget(SceneBuilder scene, Mesh shape, float x, float y, float radius, Vector2 velocity) => scene.Add("Target", target =>
    {
        target.Transform.Position = new(x, y, TargetWall.Distance - 0.30f);
        // The scale carries the size, which is why the glow and the streak are given a radius of 1
        // for any target.
        target.Transform.LocalScale = new(radius);
        target.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (shape, _target));
        target.Add<Glow>(g => (g.Radius, g.Reach, g.Strength, g.Material) = (1, 2.1f, 0.6f, _target));
        target.Add<Streak>(s => (s.Radius, s.Material) = (1, _target));
        // Dividing by the radius undoes the target's scale: for 0.58 it gives 0.5, which scaled is
        // 0.29 again. That keeps the shade just in front of the wall, 0.30 behind the target.
        target.AddWallShade(_shade, behind: 0.29f / radius, isRound: shape == TargetShapes.Disc.Value);
        target.Add<Slider>(s => s._velocity = velocity);
    });
}
