namespace Vantor.Engine;

/// <summary>
/// Settings by key, each a whole number, a number or a text. A value of another kind than the one asked for reads as the
/// fallback. Changes reach the disk within a second or so, and at the end of the run.
/// </summary>
public static class Preferences
{
    private static PreferenceTable Table => Run.Current.Storage.Preferences;

    public static int GetInt(string key, int fallback = 0) => Table.Get(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Table.Get(key, fallback);

    /// <summary>A value outside the range, whose ends belong to it, reads as the fallback.</summary>
    public static int GetInt(string key, int fallback, (int Min, int Max) range) =>
        Table.Get(key, fallback) is var value && value >= range.Min && value <= range.Max ? value : fallback;

    /// <inheritdoc cref="GetInt(string, int, ValueTuple{int, int})"/>
    public static float GetFloat(string key, float fallback, (float Min, float Max) range) =>
        Table.Get(key, fallback) is var value && value >= range.Min && value <= range.Max ? value : fallback;

    public static string GetText(string key, string fallback = "") => Table.Get(key, fallback);

    public static void SetInt(string key, int value) => Table.Set(key, value);

    /// <summary>Infinity and "not a number" are refused; the former value stays.</summary>
    public static void SetFloat(string key, float value)
    {
        if (float.IsFinite(value))
            Table.Set(key, value);
        else
            Log.Warning($"The setting \"{key}\" can't be {value}.");
    }

    public static void SetText(string key, string value) => Table.Set(key, value);

    public static bool Has(string key) => Table.Has(key);

    public static void Delete(string key) => Table.Delete(key);

    /// <summary>Returns when everything is on the disk, or false when it can't get there.</summary>
    public static bool Flush() => Run.Current.Storage.Flush();
}
