/*
 * Tests enum values for shared flags or membership in a list, and steps through an enumeration in
 * the order of its values.
 */
using System.Globalization;

namespace Vantor.Foundation;

public static class EnumExtensions
{
    public static void CheckIsEnum<T>(bool withFlags)
    {
        var type = typeof(T);
        if (!type.IsEnum)
            throw new ArgumentException($"Type '{type.FullName}' is not an enum");
        if (withFlags && !type.IsDefined(typeof(FlagsAttribute), inherit: false))
            throw new ArgumentException($"Type '{type.FullName}' doesn't have the 'Flags' attribute");
    }

    public static bool IsFlagSet<T>(this T value, T flag) where T : struct, Enum
    {
        // The constraint admits enums without the Flags attribute, so that is checked at run time
        // and throws.
        CheckIsEnum<T>(withFlags: true);
        // One shared bit is enough: value 1 with flag 3 gives true, while a flag of 0 gives false.
        return (Convert.ToInt64(value, CultureInfo.InvariantCulture) & Convert.ToInt64(flag, CultureInfo.InvariantCulture)) != 0;
    }

    public static bool IsOneOf<T>(this T value, params ReadOnlySpan<T> values) where T : struct, Enum
    {
        foreach (var candidate in values)
        {
            if (EqualityComparer<T>.Default.Equals(value, candidate))
                return true;
        }

        return false;
    }
}

public static class EnumUtils
{
    /// <summary>The next value of the enumeration; after the last one the first again when cyclical.</summary>
    public static T Next<T>(this T value, bool cyclical = false) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        // GetValues sorts by unsigned value, not by declaration. An undefined value has index -1,
        // so its next is the first one.
        var next = Array.IndexOf(values, value) + 1;
        if (next < values.Length)
            return values[next];
        return cyclical ? values[0] : values[^1];
    }
}
