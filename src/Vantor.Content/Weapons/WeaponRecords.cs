using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Weapons;

/// <summary>What each weapon can do before it is upgraded. Every call makes a new record, for whoever gets one may change it.</summary>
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
        autoReload = true,
        currentAmmo = 12,
        rateOfFire = 1200, // faster than any finger: no click is lost
        reloadTime = 1.2f,
        weaponDamagePerBullet = 100,
        attachment = new AttachmentInfo { code = "iron_sight", name = "Iron sight", modelID = 0, scopeFOV = 48 },
    };

    /// <summary>Ten pellets at once: for what is near and quick.</summary>
    public static WeaponInfo Shotgun() => new()
    {
        modelID = ShotgunModel,
        code = "shotgun",
        name = "Shotgun",
        weaponType = WeaponInfo.WeaponType.Shotgun,
        triggerMode = "SemiAuto",
        currentAmmo = 8,
        rateOfFire = 85,
        reloadTime = 2.4f,
        weaponDamagePerBullet = 18, // each of the pellets
        spreadPatternID = "ten",
        attachment = new AttachmentInfo { code = "iron_sight", name = "Iron sight", modelID = 0, scopeFOV = 50 },
    };

    /// <summary>Hurts for as long as it is held on a target: made for tracking.</summary>
    public static WeaponInfo Beam() => new()
    {
        modelID = BeamModel,
        code = "beam",
        name = "Beam",
        weaponType = WeaponInfo.WeaponType.SMG,
        triggerMode = "Continuous",
        currentAmmo = 100,
        rateOfFire = 600,
        reloadTime = 1.6f,
        weaponDamagePerSecond = 400,
        energyBurnRate = 16,
    };

    /// <summary>The rifle with a strong scope: one careful shot at a time.</summary>
    public static WeaponInfo Marksman() => new()
    {
        modelID = RifleModel,
        code = "marksman",
        name = "Marksman rifle",
        weaponType = WeaponInfo.WeaponType.Sniper,
        triggerMode = "SemiAuto",
        autoReload = true,
        currentAmmo = 6,
        rateOfFire = 75,
        reloadTime = 2.4f,
        weaponDamagePerBullet = 300,
        attachment = new AttachmentInfo { code = "scope", name = "Scope", modelID = 2, scopeFOV = 15, scopeSensitivity = 0.4f, spriteAds = true },
    };

    /// <summary>Steady and forgiving.</summary>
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
}
