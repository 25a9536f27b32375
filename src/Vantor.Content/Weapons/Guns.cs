using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Models;

namespace Vantor.Weapons;

/// <summary>The weapons that the player can hold, by the name that goes with their model number.</summary>
static class Guns
{
    static readonly Asset<Material> _metal = new(() => new Material(Shade.Polished) { Name = "Weapon" });
    static readonly Asset<Material> _glass = new(() => new Material(Shade.Glass, new Color(0.36f, 0.66f, 0.80f, 0.30f)) { Name = "Sight glass" });

    public static IReadOnlyDictionary<string, Asset<SceneObject>> Templates { get; } = new Dictionary<string, Asset<SceneObject>>
    {
        ["PF_Gun_3"] = new(() => Template.Make("PF_Gun_3", BuildRifle)),
    };

    static void BuildRifle(SceneObject gun)
    {
        var model = gun.Child("Model");
        model.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (RifleModel.Mesh, _metal));
        model.Child("Glass").Add<MeshRenderer>(r => (r.Mesh, r.Material) = (RifleModel.Glass, _glass));
        gun.AddGun(Sounds.Rifle, muzzle: new(0, 0.03f, 0.62f), sight: new(0, 0.113f, 0.178f), hold: new(0.140f, -0.200f, 0.255f), turn: new(-2, -4.3f, 1.7f));
    }

    /// <summary>Makes a weapon of a model.</summary>
    /// <param name="sight">The point that the eye looks through.</param>
    /// <param name="hold">Where the hand holds it, seen from the eye.</param>
    static void AddGun(this SceneObject gun, AudioClip fire, Vector3 muzzle, Vector3 sight, Vector3 hold, Vector3 turn)
    {
        var offset = gun.Child("Hold").Transform;
        (offset.LocalPosition, offset.LocalEulerAngles) = (hold, turn);
        var mount = gun.Child("Sight mount");
        var ironSight = mount.Child("Sight");
        var center = ironSight.Child("Center").Transform;
        center.LocalPosition = sight;
        var sightView = ironSight.Add<ScopeView>(v => (v._attachmentPoint, v._scopeCenter) = (ScopeView.ScopeLocation.IronSight, center));
        var sightInfo = ironSight.Add<ScopeInfo>(i => (i._scopeCenter, i._view) = (center, sightView));
        var barrel = gun.Child("Muzzle").Transform;
        barrel.LocalPosition = muzzle;

        var sound = gun.Add<AudioSource>();
        gun.Add<GunView>(view =>
        {
            view._audioSource = sound;
            (view._fireClip, view._dryFireClip, view._reloadClip) = (fire, Sounds.DryFire, Sounds.Reload);
            view._muzzlePosition = barrel;
            view._weaponOffsetTransform = offset;
            view._runRotation = new(12, -28, 6);
            view._scopeLocations = [new(ScopeView.ScopeLocation.IronSight, mount.Transform), new(ScopeView.ScopeLocation.Rail, mount.Transform)];
        });
        gun.Add<GunFunctionality>(weapon => weapon._ironSight = sightInfo);
    }
}
