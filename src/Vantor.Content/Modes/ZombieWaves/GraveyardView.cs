/*
 * Builds a still picture of five zombies in the graveyard, seen from an eye at the origin;
 * AddZombie places one on the ground and freezes it at a given phase.
 */
using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Zombie: all three kinds on their way, with the lighthouse behind them.</summary>
internal sealed class GraveyardView : Level
{
    public override string Name => "View zombies";

    protected override void Build(SceneBuilder scene)
    {
        Graveyard.Add(scene);
        AddZombie(scene, ZombieKind.Runner, -0.35f, 4.3f, phase: 1.5f);
        AddZombie(scene, ZombieKind.Tank, 1.1f, 7.2f, phase: 4.6f);
        AddZombie(scene, ZombieKind.Hulk, -2.3f, 7.4f, phase: 2);
        AddZombie(scene, ZombieKind.Runner, 4.6f, 11, phase: 4.9f);
        AddZombie(scene, ZombieKind.Hulk, -0.4f, 15, phase: 1);
        scene.AddEye(new(0, 1.3f, 0), new(0.06f, 0.07f, 1), fieldOfView: 42);
    }

    private static void AddZombie(SceneBuilder scene, ZombieKind kind, float x, float z, float phase) => scene.Add(kind.Name, zombie =>
    {
        zombie.Transform.Position = EveningField.OnGround(x, z);
        // This is the direction from (x, z) to (-2, 0), so the figures head for a point beside the
        // eye and not into it.
        zombie.Transform.Forward = new Vector3(-x - 2, 0, -z);
        var pose = zombie.AddZombieFigure(kind);
        // Both components are switched off so that they don't move the figure on. The gait is
        // posed first, and Apply follows it.
        pose.Enabled = pose._gait.Enabled = false;
        pose._gait.Pose(phase, run: 0.3f);
        pose.Apply(phase);
    });
}
