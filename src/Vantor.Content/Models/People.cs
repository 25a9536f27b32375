/*
 * Hangs a jointed body below an object: a tree of joint objects, a renderer that bends one shared
 * mesh to them, a gait that moves them and, if wanted, a shadow on the ground. The joints are made
 * first, because the renderer and the gait are given the same array.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Models;

/// <summary>Gives objects the body of a person.</summary>
internal static class People
{
    /// <summary>Which joint hangs below which; the pelvis hangs below the body itself.</summary>
    private static readonly PersonPart[] _parents =
    [
        PersonPart.Pelvis, PersonPart.Pelvis, PersonPart.Torso,
        PersonPart.Torso, PersonPart.Torso, PersonPart.LeftUpperArm, PersonPart.RightUpperArm,
        PersonPart.Pelvis, PersonPart.Pelvis, PersonPart.LeftThigh, PersonPart.RightThigh, PersonPart.LeftShin, PersonPart.RightShin,
        PersonPart.LeftForearm, PersonPart.RightForearm,
    ];

    public static readonly Asset<Material> Opponent = new(() => new Material(ShadingModel.Body, Color.Parse("#C32146")) { Name = "Opponent" });

    /// <summary>Adds a body with its shadow; it walks by itself when the object moves.</summary>
    public static Gait AddPerson(this SceneObject owner, Material material, bool hasShadow = true)
    {
        // Set inside the callback below, so the return relies on Child running it before it comes
        // back.
        Gait gait = null!;
        owner.Child("Body", body =>
        {
            var joints = new Transform[_parents.Length];
            // Parents come before their children in the enum, so the parent's joint exists by the
            // time it is looked up: the left hand, 13, finds the left forearm, 5. The pelvis takes
            // the body instead of its own table entry.
            for (var i = 0; i < joints.Length; i++)
            {
                var parent = i == 0 ? body : joints[(int)_parents[i]].Object;
                joints[i] = parent.Child(((PersonPart)i).ToString()).Transform;
            }
            var renderer = body.Add<MeshRenderer>(r =>
            {
                r.Mesh = PersonModel.Mesh;
                r.Material = material;
                r.Joints = joints;
                r.LocalBounds = new Bounds(new Vector3(0, 0.9f, 0), new Vector3(1.4f, 1.9f, 1.8f));
            });
            // Needs the renderer, so it can only be added after it.
            if (hasShadow) body.Add<GroundShadow>(s => (s.Body, s.GroundLayers) = (renderer, Layers.Mask(GameLayers.Floor, GameLayers.Scenery)));
            gait = body.Add<Gait>(g => g.Joints = joints);
        });
        return gait;
    }
}
