/*
 * Stands two opponents in a running pose on the ring and sets the gallery's eye 1.65 up, looking
 * along positive Z and slightly down at them.
 */
using System.Numerics;
using Vantor.Content.Models;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Two opponents running on the ring.</summary>
internal sealed class RingLevel : Level
{
    public override string Name => "Gallery ring";

    protected override void Build(SceneBuilder scene)
    {
        RingTower.Add(scene);
        AddRunner(scene, new(-4.25f, 0, 2.55f), 31, 0.95f);
        AddRunner(scene, new(2.75f, 0, 4.25f), -110, 3.9f);
        GalleryEye.Add(scene, new(0, 1.65f, -4.95f), new(0, -0.080f, 1));
    }

    private static void AddRunner(SceneBuilder scene, Vector3 position, float yaw, float phase) => scene.Add("Runner", runner =>
    {
        runner.Transform.Position = position;
        runner.Transform.EulerAngles = new(0, yaw, 0);
        runner.AddPerson(People.Opponent);
        // Both get the same run value, 1; the phase, 0.95 against 3.9, is what sets their poses
        // apart.
        runner.Add<StillPose>(p => (p._phase, p._run) = (phase, 1));
    });
}
