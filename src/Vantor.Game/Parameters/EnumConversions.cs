/*
 * Converts between the two weapon enumerations by member, so their numeric values needn't agree. A
 * value without a counterpart goes through Default, which logs an error and gives AR instead of
 * throwing.
 */
using static Vantor.Parameters.SingletonParameters.WeaponInfo;

namespace Vantor.Parameters;

public static class EnumConversions
{
    public static WeaponTypes ToWeaponTypes(this WeaponType type) => type switch
    {
        WeaponType.Sniper => WeaponTypes.Sniper,
        WeaponType.Shotgun => WeaponTypes.Shotgun,
        WeaponType.AR => WeaponTypes.AR,
        _ => Default(type, WeaponTypes.AR),
    };

    public static WeaponType ToWeaponType(this WeaponTypes types) => types switch
    {
        WeaponTypes.AR => WeaponType.AR,
        WeaponTypes.Shotgun => WeaponType.Shotgun,
        WeaponTypes.Sniper => WeaponType.Sniper,
        _ => Default(types, WeaponType.AR),
    };

    /// <summary>
    /// Takes any value as an object, so both directions share it. The message names AR whatever the
    /// fallback is, so another fallback needs another text.
    /// </summary>
    private static T Default<T>(object value, T fallback)
    {
        Log.Error($"EnumConversions >> Couldn't provide conversion for {value}. Defaulting to AR");
        return fallback;
    }

    /// <summary>A value has no counterpart in the other enumeration.</summary>
    public sealed class InvalidConversionException(string? message = null, Exception? innerException = null) : Exception(message, innerException);
}
