/*
 * Turns a record into a weapon by building a template name from family, code and suffix, copying
 * that template and letting processors adjust the copy. It returns null when there is no name or
 * template, so that the caller can try another factory.
 */
using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>
/// Names the weapon's template by a family and the weapon's code. Such templates have records of their own;
/// a processor may still change record and weapon.
/// </summary>
public sealed class NamedWeaponFactory(string name, string? suffix, IWeaponProcessor? processor) : IWeaponFactory
{
    public string Name { get; } = name;
    public string Suffix { get; } = suffix ?? "";
    public IWeaponProcessor? Processor { get; } = processor;

    public GunFunctionality? CreateWeapon(SingletonParameters.WeaponInfo info)
    {
        // Comes first because the processor may swap the record, and with it the code that names
        // the template.
        Processor?.ProcessesWeaponInfo(ref info);
        if (WeaponInfoToWeaponName(info) is not { } templateName || Template.Find(templateName) is not { } template) return null;

        var weapon = template.Copy().Get<GunFunctionality>()!;
        if (Processor is not null)
        {
            Processor.ProcessesWeapon(weapon, info);
            // Counts only weapons really made, after processing, so a processor can use it as a
            // zero-based index.
            Processor.ProcessCount++;
        }
        weapon.GetInChildren<WeaponProcessor>()?.ProcessesWeapon(weapon, info);
        return weapon;
    }

    public string? WeaponInfoToWeaponName(SingletonParameters.WeaponInfo info)
    {
        if (string.IsNullOrWhiteSpace(Name)) return new WeaponFactory(Suffix).WeaponInfoToWeaponName(info);
        if (!string.IsNullOrWhiteSpace(info.code))
            return $"PF_Gun_{Name}_{info.code.ToLowerInvariant()}" + (Suffix.Length > 0 ? $"_{Suffix}" : "");
        Log.Error("NamedWeaponFactory.WeaponInfoToWeaponName() >> weaponInfo code cannot be Null or WhiteSpace!");
        return null;
    }
}
