using Vantor.Parameters;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Weapons;

/// <summary>What each weapon can do. Every call makes a new record, for whoever gets one may change it.</summary>
public static class WeaponRecords
{
    internal const int PistolModel = 1, ShotgunModel = 2, RifleModel = 3, BeamModel = 4;

    /// <summary>Precise and punishing: twelve rounds, each of which kills a plain target.</summary>
    public static WeaponInfo Pistol() => new()
    {
        modelID = PistolModel,
        code = "pistol",
        name = "Pistol",
        weaponType = WeaponInfo.WeaponType.Pistol,
        triggerMode = "SemiAuto",
        currentAmmo = 12,
        rateOfFire = 300,
        reloadTime = 1.2f,
        weaponDamagePerBullet = 100,
        attachment = new AttachmentInfo { code = "iron_sight", name = "Iron sight", modelID = 0, scopeFOV = 48 },
    };

    public static WeaponInfo Rifle() => new()
    {
        modelID = RifleModel,
        code = "rifle",
        name = "Rifle",
        weaponType = WeaponInfo.WeaponType.AR,
        triggerMode = "FullAuto",
        currentAmmo = 30,
        rateOfFire = 600,
        reloadTime = 2,
        weaponDamagePerBullet = 40,
    };

    internal static WeaponInfo Of(int model) => model switch
    {
        PistolModel => Pistol(),
        _ => Rifle(),
    };
}
