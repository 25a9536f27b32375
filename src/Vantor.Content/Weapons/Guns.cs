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

    public static readonly Asset<SceneObject> Pistol = Make(WeaponRecords.PistolModel, gun =>
    {
        gun.InHand(new(0.130f, -0.116f, 0.43f), new(-1.5f, -2.2f, 0));
        gun.Moves(HandMotions.Of(kick: (0.014f, 3.6f), rest: 0.16f, slide: 0.026f, reload: 1.2f));
        gun.Part("Frame", PistolModel.Frame);
        gun.Part("Slide", PistolModel.Slide);
        gun.IronSight(PistolModel.Sight);
        gun.Fires(PistolModel.Muzzle, Sounds.Pistol);
        gun.Ejects(PistolModel.Port);
    });

    public static readonly Asset<SceneObject> Rifle = Make(WeaponRecords.RifleModel, gun =>
    {
        gun.InHand(new(0.140f, -0.200f, 0.255f), new(-2, -4.3f, 1.7f));
        gun.Moves(HandMotions.Of(kick: (0.016f, 0.7f), rest: 0.11f, slide: 0, reload: 2));
        gun.Part("Rifle", RifleModel.Mesh);
        gun.Part("Glass", RifleModel.Glass, _glass);
        gun.IronSight(new(0, 0.113f, 0.178f));
        gun.Fires(new(0, 0.034f, 0.700f), Sounds.Rifle);
        gun.Ejects(new(0.024f, 0.044f, 0.110f));
    });

    public static IReadOnlyDictionary<string, Asset<SceneObject>> Templates { get; } = new Dictionary<string, Asset<SceneObject>>
    {
        ["PF_Gun_1"] = Pistol,
        ["PF_Gun_3"] = Rifle,
    };

    static Asset<SceneObject> Make(int model, Action<GunBuilder> build) => new(() => Template.Make($"PF_Gun_{model}", item =>
    {
        var gun = new GunBuilder(item, _metal);
        build(gun);
        gun.Finish(WeaponRecords.Of(model));
    }));
}
