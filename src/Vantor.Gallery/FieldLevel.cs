/*
 * Stands five still figures at different depths on the field and puts the eye at the origin, 1.65
 * above the ground there. Positions are given as x and z, and the field supplies the height.
 */
using System.Numerics;
using Vantor.Content.Models;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Opponents coming over the evening field.</summary>
internal sealed class FieldLevel : Level
{
    public override string Name => "Gallery field";

    protected override void Build(SceneBuilder scene)
    {
        EveningField.Add(scene);
        AddWalker(scene, -2.7f, 8.2f, 0.9f);
        AddWalker(scene, 2.3f, 13.5f, 2.2f);
        AddWalker(scene, -7.5f, 17, 4);
        AddWalker(scene, -0.9f, 24, 1.1f);
        AddWalker(scene, 5.6f, 22, 5.2f);
        GalleryEye.Add(scene, EveningField.OnGround(0, 0) + new Vector3(0, 1.65f, 0), new(0, 0.03f, 1));
    }

    private static void AddWalker(SceneBuilder scene, float x, float z, float phase) => scene.Add("Walker", walker =>
    {
        walker.Transform.Position = EveningField.OnGround(x, z);
        // Points from the walker to the origin, where the eye is, so a walker must not stand at
        // the origin itself.
        walker.Transform.Forward = new Vector3(-x, 0, -z);
        walker.AddPerson(People.Opponent);
        // A different phase for each walker keeps them from holding the same pose.
        walker.Add<StillPose>(p => p._phase = phase);
    });
}
