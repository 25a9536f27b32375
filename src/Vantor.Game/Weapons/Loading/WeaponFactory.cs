/*
 * Copies the template named after a record's model number and gives the weapon that record. With
 * no such template the result is null, and the choice of a substitute is left to the caller.
 */
using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Makes weapons from the records of a request.</summary>
public interface IWeaponFactory
{
    GunFunctionality? CreateWeapon(SingletonParameters.WeaponInfo info);
}

/// <summary>Names the weapon's template by its model number.</summary>
public sealed class WeaponFactory(string? suffix = "") : IWeaponFactory
{
    public string Suffix { get; } = suffix ?? "";

    public GunFunctionality? CreateWeapon(SingletonParameters.WeaponInfo info) => Create(WeaponInfoToWeaponName(info), info);

    /// <summary>
    /// Model 7 gives "PF_Gun_7", or "PF_Gun_7_x" with the suffix "x".
    /// </summary>
    public string WeaponInfoToWeaponName(SingletonParameters.WeaponInfo info) =>
        $"PF_Gun_{info.modelID}" + (Suffix.Length > 0 ? $"_{Suffix}" : "");

    /// <summary>
    /// Takes name and record separately, so GunLoader can pair a default template with another
    /// model's record.
    /// </summary>
    internal static GunFunctionality? Create(string templateName, SingletonParameters.WeaponInfo info)
    {
        if (Template.Find(templateName) is not { } template) return null;
        var weapon = template.Copy().Get<GunFunctionality>()!;
        weapon.Parameters = info;
        return weapon;
    }
}
