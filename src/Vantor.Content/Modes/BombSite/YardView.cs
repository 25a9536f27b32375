using System.Numerics;
using Vantor.Content.Models;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Content.Weapons;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Bomb Site: the last lane, with two who guard the bomb.</summary>
internal sealed class YardView : Level
{
    public override string Name => "View bomb site";

    protected override void Build(SceneBuilder scene)
    {
        ContainerYard.Add(scene);
        var lane = ContainerYard.Lanes[^1];
        var eye = lane.At(lane.Length - 9, 0.4f, 1.45f);
        AddDefender(scene, lane.At(lane.Length - 4.8f, -0.7f), eye);
        AddDefender(scene, lane.At(lane.Length + 0.5f, 2.9f), eye);
        scene.AddEye(eye, lane.Ahead + lane.Right * -0.02f + Vector3.UnitY * 0.04f, fieldOfView: 46);
    }

    private static void AddDefender(SceneBuilder scene, Vector3 feet, Vector3 eye) => scene.Add("Defender", defender =>
    {
        defender.Transform.Position = feet;
        defender.Transform.Forward = Vector3.Transform((eye - feet) with { Y = 0 }, Rotation.Euler(0, -22, 0));
        var gait = defender.AddPerson(People.Opponent);
        gait.Enabled = false;
        gait.Stand();

        // The right hand at the grip, the left under the barrel.
        Bend(PersonPart.RightUpperArm, -35, -15);
        Bend(PersonPart.RightForearm, -90, -10);
        Bend(PersonPart.LeftUpperArm, -65, 35);
        Bend(PersonPart.LeftForearm, -45, 10);
        var rifle = defender.Child("Rifle");
        rifle.Transform.LocalPosition = new(0.09f, 1.36f, 0.33f);
        foreach (var mesh in new[] { RifleModel.Mesh, RifleModel.Magazine }) rifle.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, GunMaterials.Metal));

        void Bend(PersonPart part, float pitch, float yaw) => gait.Joints[(int)part].LocalEulerAngles = new(pitch, yaw, 0);
    });
}
