using Vantor.Content.Look;
using Vantor.Content.Weapons;
using Vantor.DevTools;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>One target three hundred metres away, and its copy at hand, on which the hits show.</summary>
internal sealed class SniperLevel : Level
{
    public override string Name => "Gallery sniper";

    protected override void Build(SceneBuilder scene)
    {
        LongRange.Add(scene);
        var target = scene.AddTarget("Target", new(0, 1.3f, 300), size: 2.4f).Transform;
        var mirror = scene.AddFace("Mirror", new(-2.6f, 1.3f, 5), size: 1.6f).Transform;
        var eye = GalleryEye.Add(scene, new(0, 1.65f, 0), new(0, 0, 1)).GetInChildren<Camera>(includeInactive: true)!;
        // It widens as it leaves, so that it looks as thin at the eye as at the target.
        eye.Object.AddPath(Palette.Go, 0, 0.06f);
        var sniper = eye.Object.Add<SniperController>(s =>
            (s.mainCamera, s.bulletObj, s.hitMarker, s.targetObj, s.mirrorTargetObj) = (eye, Pellets.Bullet.Value.Object, BenchProps.HitMarker, target, mirror));

        scene.Canvas("Crosshair").Image(Palette.Gold, radius: 2).Size(4, 4).Centre();
        scene.AddReadOut("Wheel: zoom\nClick or F: fire", () =>
        {
            var hit = sniper.LastHit is { } at ? FormattableString.Invariant($"{at.X:0.00} m right, {at.Y:0.00} m up") : "none";
            return $"Zoom: {sniper.Magnification}×\nFalls to the target's height in {sniper.CalculateTimeToHitTarget():0.00} s\nLast hit: {hit}";
        });
    }
}
