using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>The weapons that a lesson wants, in the order of the request's records.</summary>
public sealed class FundamentalAcademyWeaponProvider : Component
{
    [Authored] internal bool disableBulletShells = true;
    [Authored] internal float bulletRegenTime; // refills a second
    [Authored] internal int bulletRegenPerKill;
    [Authored] internal bool useUnboundDamage;
    [Authored] internal bool withAmmo;
    [Authored] internal FundamentalAcademyWeapon[] WeaponPresets = [];

    /// <summary>One weapon of the lesson.</summary>
    public sealed class FundamentalAcademyWeapon
    {
        public FundamentalAcademyWeaponPreset? GunFunctionality;
        public FundamentalAcademyRecoilPreset? RecoilBehaviour;
        public bool overridePlayerSettings;
        public SingletonParameters.PlayerSettings playerSettings = new();
    }
}

/// <summary>Values that a lesson gives to something.</summary>
public abstract class FundamentalAcademyParametersPreset<T> : IAsset
{
    public abstract void ApplyPreset(T owner);
}

/// <summary>A weapon's records for the hip and for aiming.</summary>
public sealed class FundamentalAcademyWeaponPreset : FundamentalAcademyParametersPreset<GunFunctionality>
{
    public bool EnableAdsSecondaryFireMode;
    public SingletonParameters.WeaponInfo PrimaryWeaponInfo = new();
    public SingletonParameters.WeaponInfo SecondaryWeaponInfo = new();

    /// <summary>Gives the weapon copies of the records, so that it never changes the preset.</summary>
    public override void ApplyPreset(GunFunctionality weapon)
    {
        weapon.AdsHasSecondaryFireMode = EnableAdsSecondaryFireMode;
        weapon.Parameters = PrimaryWeaponInfo.DeepCopy();
        weapon.PrimaryInfo = PrimaryWeaponInfo.DeepCopy();
        weapon.SecondaryInfo = SecondaryWeaponInfo.DeepCopy();
    }
}
