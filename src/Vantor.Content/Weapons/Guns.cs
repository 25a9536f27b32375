using Vantor.Content.Models;
using Vantor.Engine;
using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Content.Weapons;

/// <summary>The weapons that the player can hold, and all that is asked for by name to make them.</summary>
internal static class Guns
{
    public static readonly Asset<SceneObject> Pistol = Make(WeaponRecords.Pistol());
    public static readonly Asset<SceneObject> Shotgun = Make(WeaponRecords.Shotgun());
    public static readonly Asset<SceneObject> Rifle = Make(WeaponRecords.Rifle());
    public static readonly Asset<SceneObject> Beam = Make(WeaponRecords.Beam());

    public static IReadOnlyDictionary<string, Asset<SceneObject>> Templates { get; } = new Dictionary<string, Asset<SceneObject>>(
        WeaponFamily.Records.Select(static record => KeyValuePair.Create(WeaponFamily.TemplateName(record), Make(record))))
    {
        [NameOf(WeaponRecords.PistolModel)] = Pistol,
        [NameOf(WeaponRecords.ShotgunModel)] = Shotgun,
        [NameOf(WeaponRecords.RifleModel)] = Rifle,
        [NameOf(WeaponRecords.BeamModel)] = Beam,
        ["PF_Scope_1"] = Scopes.RedDot,
        ["PF_Scope_2"] = Scopes.Tube,
        [SpreadPatternFactory.PREFAB_PREFIX + "ten"] = Pellets.TenRound,
    };

    private static void BuildPistol(GunBuilder gun, SingletonParameters.WeaponInfo record)
    {
        gun.InHand(new(0.135f, -0.122f, 0.44f), new(-1.5f, -2.2f, 0));
        gun.Moves(new HandMotions
        {
            Kick = (0.011f, 2.4f), Rest = 0.10f, Slide = (0.026f, 0.014f, 0.048f),
            Reload = record.reloadTime, ChangePose = (-0.052f, 20, -34), Magazine = PistolModel.MagazineWay, Changer = ("Left Hand", default),
        });
        gun.Hand("Hand", PistolModel.Hand);
        gun.Hand("Left Hand", PistolModel.OtherHand);
        gun.Takes(PistolModel.Rail);
        gun.IronSight(PistolModel.Sight);
        gun.Fires(PistolModel.Muzzle, Sounds.Pistol);
        gun.Ejects(PistolModel.Port);
    }

    private static void BuildShotgun(GunBuilder gun, SingletonParameters.WeaponInfo record)
    {
        gun.InHand(new(0.200f, -0.250f, 0.350f), new(-1, -2.5f, 1.2f));
        gun.Moves(new HandMotions
        {
            Kick = (0.040f, 4.5f), Rest = 0.34f, Slide = (0.075f, 0.26f, 0.60f), SlideStart = 0.16f,
            Reload = record.reloadTime, ChangePose = (-0.035f, 4, -24), Shells = 3, Changer = ("Slide/Hand", ShotgunModel.LoadingGrip),
        });
        gun.Hand("Hand", ShotgunModel.Hand, on: "Slide");
        gun.Takes(ShotgunModel.Rail);
        gun.IronSight(ShotgunModel.Sight);
        gun.Fires(ShotgunModel.Muzzle, Sounds.Shotgun, flash: 1.5f);
        gun.Ejects(ShotgunModel.Port);
        gun.FiresPellets(Pellets.Bullet, Pellets.TenRound, degrees: 2.6f);
    }

    public static void BuildRifle(GunBuilder gun, SingletonParameters.WeaponInfo record)
    {
        gun.InHand(new(0.210f, -0.255f, 0.340f), new(-1, -2.5f, 1.7f));
        gun.Moves(new HandMotions
        {
            Kick = (0.013f, 0.6f), Rest = 0.10f,
            Reload = record.reloadTime, ChangePose = (-0.035f, 3, -26), Magazine = RifleModel.MagazineWay, Changer = ("Hand", RifleModel.MagazineGrip),
        });
        gun.Hand("Hand", RifleModel.Hand);
        gun.Takes(RifleModel.Rail);
        gun.IronSight(RifleModel.Sight);
        gun.Fires(RifleModel.Muzzle, Sounds.Rifle);
        gun.Ejects(RifleModel.Port);
    }

    private static void BuildBeam(GunBuilder gun, SingletonParameters.WeaponInfo record)
    {
        gun.InHand(new(0.185f, -0.235f, 0.370f), new(-1, -2.5f, 1.5f));
        gun.Moves(new HandMotions { Kick = (0, 0), Rest = 0.1f, Reload = record.reloadTime });
        gun.Hand("Hand", BeamModel.Hand);
        gun.Takes(BeamModel.Rail);
        gun.IronSight(BeamModel.Sight);
        gun.Burns(BeamModel.Muzzle);
    }

    public static string NameOf(int model) => $"PF_Gun_{model}";

    private static Asset<SceneObject> Make(SingletonParameters.WeaponInfo record) => new(() => Template.Make(NameOf(record.modelID), item =>
    {
        Action<GunBuilder, SingletonParameters.WeaponInfo> build = record.modelID switch
        {
            WeaponRecords.PistolModel => BuildPistol,
            WeaponRecords.ShotgunModel => BuildShotgun,
            WeaponRecords.RifleModel => BuildRifle,
            WeaponRecords.BeamModel => BuildBeam,
            _ => throw new InvalidOperationException($"Nothing builds the weapon model {record.modelID}."),
        };
        var gun = new GunBuilder(item, GunShape.All[record.modelID]);
        build(gun, record);
        gun.Finish(record);
    }));
}
