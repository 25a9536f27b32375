using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>How a person who is seen from outside holds a weapon.</summary>
internal static class WeaponGrip
{
    public static void Grip(this ArmAiming arms, GunFunctionality weapon)
    {
        // The person has hands of its own.
        foreach (var part in weapon.GetAllInChildren<MeshRenderer>(includeInactive: true))
            if (part.Object.Name.EndsWith("Hand", StringComparison.Ordinal)) part.Mesh = null;

        var isPistol = weapon.Parameters.weaponType == SingletonParameters.WeaponInfo.WeaponType.Pistol;
        arms.RightGrip = isPistol ? new(0, -0.07f, -0.06f) : new(0, -0.05f, -0.02f);
        arms.LeftGrip = isPistol ? new(-0.015f, -0.08f, -0.05f) : new(0, -0.01f, 0.30f);
        arms.Raised = isPistol ? new(0.06f, 0.46f, 0.46f) : new(0.115f, 0.42f, 0.24f);
    }
}
