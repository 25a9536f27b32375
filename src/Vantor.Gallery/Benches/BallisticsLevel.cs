/*
 * Sets a mortar against a tilted target that a mover shifts along z, and prints the firing
 * solution beside the scene. The ballistics component holds the target and the barrel, and the
 * read-out asks it for both angles anew in each frame, so the figures follow the mover's distance.
 * The frame cap lets the same shot be watched at other frame rates.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.DevTools;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>A mortar that finds its own angle, under a frame rate that can be changed. The farthest of the five distances is out of its reach.</summary>
internal sealed class BallisticsLevel : Level
{
    public override string Name => "Gallery ballistics";

    protected override void Build(SceneBuilder scene)
    {
        LongRange.Add(scene);
        var target = scene.AddTarget("Target", new(0, 1, 0), size: 2).Transform;
        target.EulerAngles = new(50, 25, 0);
        var mover = scene.Add<ShootingRangeObjectMover>("Mover", m => (m._object, m._direction, m._currentDistanceIndex) = (target, Vector3.UnitZ, 3));

        var mortar = scene.Add("Mortar");
        mortar.AddPath(Palette.Go, 0.08f, 0.08f);
        var barrel = mortar.Child("Barrel");
        barrel.Transform.LocalPosition = new(0, 0.5f, 0);
        barrel.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (BuildBarrel(), new Material(ShadingModel.Body, Color.White)));
        var bench = mortar.Add<ProjectileBallistics>(b => (b.targetObj, b.gunObj) = (target, barrel.Transform));
        // Shells get a parent of their own, so they don't hang under the barrel and turn with it.
        barrel.Add<FireBullets>(fire => (fire.bulletObj, fire.bulletParent) = (BenchProps.Shell.Value.Object, scene.Add("Shells").Transform));

        scene.Add<DebuggingLimitFrames>("Frame cap");
        scene.AddReadOut("I, O: farther, nearer\nK, L: frame rate", () =>
        {
            // A null high angle means no solution, so the flight time is asked for only past that
            // check.
            bench.CalculateAngleToHitTarget(out var high, out var low);
            if (high is null) return $"Distance: {mover.CurrentDistance} m\nOut of reach at {ProjectileBallistics.bulletSpeed} m/s";
            return $"Distance: {mover.CurrentDistance} m\nHigh angle: {high:0.0}°\nLow angle: {low:0.0}°\nFlight: {bench.CalculateTimeToHitTarget():0.00} s";
        });
        GalleryEye.Add(scene, new(-26, 1.65f, 6), new(1, 0.3f, 0.42f));
    }

    private static Mesh BuildBarrel()
    {
        // The ball sits on the mesh's origin and the tube leaves it along +z, so turning the
        // barrel's transform swings the tube about the ball.
        var mesh = new MeshBuilder().Of(Palette.Text3, glow: 0.3f);
        mesh.AddSphere(default, 0.5f);
        mesh.AddRod(default, new(0, 0, 1.6f), 0.3f, 0.26f, bevel: 0.02f);
        return mesh.Build("Mortar");
    }
}
