/*
 * Builds a list of weapon records, each with its own code. Every entry starts from a fresh base
 * record of WeaponRecords, which Vary overwrites with the numbers of its row. What the row does
 * not name, such as the model, the sight or scope, the spread pattern and autoReload, stays as the
 * base has it. TemplateName then turns a record into a name by way of the weapon factory.
 */
using Vantor.Weapons;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Weapons;

/// <summary>
/// The weapons that lessons ask for by a code. Each is one of our models with numbers that suit its class; players see only its name.
/// </summary>
internal static class WeaponFamily
{
    private const string Single = "SemiAuto", Automatic = "FullAuto";

    /// <summary>
    /// Each read makes all records anew, so a change to one does not show in the next read. Shotgun
    /// damage is for one pellet: with ten pellets, "bucky" does up to 10 × 22 = 220. A type is
    /// given only where the base's own does not suit, as for carbines built on the rifle.
    /// </summary>
    public static IEnumerable<WeaponInfo> Records =>
    [
        // code, name, trigger, rounds, rounds a minute, damage, seconds to reload
        Vary(WeaponRecords.Pistol(), "classic", "Service pistol", Single, 14, 900, 35, 1.3f),
        Vary(WeaponRecords.Pistol(), "frenzy", "Machine pistol", Automatic, 18, 780, 22, 1.4f),
        Vary(WeaponRecords.Pistol(), "ghost", "Match pistol", Single, 16, 900, 45, 1.2f),
        Vary(WeaponRecords.Pistol(), "sheriff", "Heavy pistol", Single, 7, 200, 100, 1.7f),
        Vary(WeaponRecords.Shotgun(), "shorty", "Short shotgun", Single, 3, 160, 14, 1.6f),
        Vary(WeaponRecords.Shotgun(), "bucky", "Pump shotgun", Single, 6, 80, 22, 2.4f),
        Vary(WeaponRecords.Shotgun(), "judge", "Automatic shotgun", Automatic, 9, 170, 13, 2.6f),
        Vary(WeaponRecords.Rifle(), "stinger", "Compact carbine", Automatic, 24, 900, 20, 1.6f, WeaponInfo.WeaponType.SMG),
        Vary(WeaponRecords.Rifle(), "spectre", "Carbine", Automatic, 32, 720, 25, 1.8f, WeaponInfo.WeaponType.SMG),
        Vary(WeaponRecords.Rifle(), "bulldog", "Light rifle", Automatic, 26, 560, 34, 1.9f),
        Vary(WeaponRecords.Rifle(), "guardian", "Battle rifle", Single, 14, 420, 70, 2.1f),
        Vary(WeaponRecords.Rifle(), "phantom", "Assault rifle", Automatic, 32, 640, 36, 2),
        Vary(WeaponRecords.Rifle(), "vandal", "Heavy rifle", Automatic, 28, 540, 45, 2.2f),
        Vary(WeaponRecords.Marksman(), "marshal", "Scout rifle", Single, 8, 100, 120, 2.1f),
        Vary(WeaponRecords.Marksman(), "operator", "Sniper rifle", Single, 4, 45, 400, 3),
        Vary(WeaponRecords.Rifle(), "ares", "Light machine gun", Automatic, 60, 680, 27, 3, WeaponInfo.WeaponType.LMG),
        Vary(WeaponRecords.Rifle(), "odin", "Machine gun", Automatic, 90, 760, 33, 4, WeaponInfo.WeaponType.LMG),
    ];

    public static string TemplateName(WeaponInfo record) => new NamedWeaponFactory(GunLoader.VALORANT_FACTORY_NAME, "", null).WeaponInfoToWeaponName(record)!;

    /// <summary>
    /// Changes the record it is given and returns that same one, so pass a new record, never a
    /// shared one. Without a type the base's stays.
    /// </summary>
    private static WeaponInfo Vary(
        WeaponInfo record, string code, string name, string trigger, int rounds, float rate, float damage, float reload, WeaponInfo.WeaponType? type = null)
    {
        (record.code, record.name, record.weaponType, record.triggerMode) = (code, name, type ?? record.weaponType, trigger);
        (record.currentAmmo, record.rateOfFire, record.weaponDamagePerBullet, record.reloadTime) = (rounds, rate, damage, reload);
        return record;
    }
}
