/*
 * Maps names to templates of skinned bodies that differ in mesh, material and whether they have a
 * middle joint. Make builds each one as a root with its joints as children, beside a skin whose
 * renderer is bound to them.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Models;
using Vantor.Engine;

namespace Vantor.Content.Targets;

/// <summary>The bodies that can be given any height and width, by the names under which they are asked for.</summary>
internal static class CapsuleTemplates
{
    private static readonly Asset<Material> _opponent = new(() => new Material(ShadingModel.Target, Palette.Opponent) { Name = "Opponent" });

    public static IReadOnlyDictionary<string, Asset<SceneObject>> All { get; } = new Dictionary<string, Asset<SceneObject>>
    {
        ["PF_SkinnedCapsule"] = Make(CapsuleModels.Plain, TargetParts.Glowing),
        ["PF_Skinned_Capsule_Target"] = Make(CapsuleModels.Target, TargetParts.Glowing, hasMiddle: true),
        ["PF_Skinned_Bot_Target"] = Make(CapsuleModels.Bot, _opponent, hasMiddle: true),
    };

    private static Asset<SceneObject> Make(Asset<Mesh> mesh, Asset<Material> material, bool hasMiddle = false) => new(() => Template.Make(mesh.Value.Name, model =>
    {
        var top = model.Child("B_Top").Transform;
        var bottom = model.Child("B_Bottom").Transform;
        // The middle joint goes last, so top and bottom keep indices 0 and 1 with or without it.
        Transform[] joints = hasMiddle ? [top, bottom, model.Child("B_Middle").Transform] : [top, bottom];
        var skin = model.Child("Skin").Add<MeshRenderer>(s =>
        {
            (s.Mesh, s.Material, s.Joints) = (mesh, material, joints);
            s.LocalBounds = new Bounds(default, new Vector3(4, 6, 4)); // no body is larger
        });
        // The pulse sits on the skin, a child, because it listens to a Damageable above it.
        skin.Object.AddHitPulse(skin);
    }));
}
