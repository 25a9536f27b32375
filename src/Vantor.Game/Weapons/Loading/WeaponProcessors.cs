using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Adjusts the weapons that a <see cref="NamedWeaponFactory"/> makes.</summary>
public interface IWeaponProcessor
{
    /// <summary>Weapons processed so far.</summary>
    int ProcessCount { get; set; }

    void ProcessesWeapon(GunFunctionality weapon, SingletonParameters.WeaponInfo info);

    /// <summary>May put another record in place of the one that names the template.</summary>
    void ProcessesWeaponInfo(ref SingletonParameters.WeaponInfo info);
}

/// <summary>A processor that a weapon's template brings along.</summary>
public abstract class WeaponProcessor : Component, IWeaponProcessor
{
    public virtual int ProcessCount { get; set; }

    public abstract void ProcessesWeapon(GunFunctionality weapon, SingletonParameters.WeaponInfo info);

    public abstract void ProcessesWeaponInfo(ref SingletonParameters.WeaponInfo info);
}

/// <summary>Lets the player's own scope settings survive on weapons that come with their own records.</summary>
public class AcademyWeaponFactoryProcessor : IWeaponProcessor
{
    public int ProcessCount { get; set; }

    public virtual void ProcessesWeapon(GunFunctionality weapon, SingletonParameters.WeaponInfo info)
    {
        CopyScopeSettings(weapon.Parameters);
        CopyScopeSettings(weapon.PrimaryInfo);
        CopyScopeSettings(weapon.SecondaryInfo);

        void CopyScopeSettings(SingletonParameters.WeaponInfo own)
        {
            own.attachment.scopeFOV = info.attachment.scopeFOV;
            own.attachment.scopeSensitivity = info.attachment.scopeSensitivity;
        }
    }

    public virtual void ProcessesWeaponInfo(ref SingletonParameters.WeaponInfo info)
    {
    }
}
