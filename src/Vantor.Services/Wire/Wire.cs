/*
 * Converts records to JSON and back with the metadata that WireJson generates for the types listed
 * on it. Write and TryRead both get that metadata from InfoOf, so the same options hold in both
 * directions. Unreadable JSON becomes a false result, while ReadTime answers null for a text that
 * is no time.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Vantor.Services;

/// <summary>Writes and reads the records that client and services exchange. Keys may come in any letter case.</summary>
public static class Wire
{
    /// <summary>
    /// Member names are the JSON names, as WireJson sets no naming policy; renaming a member
    /// changes what the other end receives.
    /// </summary>
    public static string Write<T>(T value) => JsonSerializer.Serialize(value, InfoOf<T>());

    /// <summary>False for a text that is no such record, and for "null".</summary>
    public static bool TryRead<T>(string? text, [NotNullWhen(true)] out T? value)
    {
        try
        {
            // A null text becomes an empty one, which is not valid JSON and so ends in the catch.
            // A BackendError without its Message ends there too, because constructor parameters
            // are required.
            value = JsonSerializer.Deserialize(text ?? "", InfoOf<T>());
        }
        catch (JsonException)
        {
            value = default;
            return false;
        }
        // The JSON text "null" parses without an exception and is turned down only here.
        return value is not null;
    }

    /// <summary>UTC, also for a text that names no zone.</summary>
    internal static DateTime? ReadTime(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time) ? time : null;

    /// <summary>
    /// Throws NotSupportedException for a type that WireJson has no metadata for, and TryRead does
    /// not catch that. A new record needs its own JsonSerializable line.
    /// </summary>
    private static JsonTypeInfo<T> InfoOf<T>() => (JsonTypeInfo<T>)WireJson.Default.Options.GetTypeInfo(typeof(T));
}

[JsonSourceGenerationOptions(
    GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true, PropertyNameCaseInsensitive = true,
    RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(BackendError))]
[JsonSerializable(typeof(LoginResult))]
[JsonSerializable(typeof(FunctionResult))]
[JsonSerializable(typeof(GoldBalance))]
[JsonSerializable(typeof(List<LeaderboardEntry>))]
[JsonSerializable(typeof(List<GameMode>))]
[JsonSerializable(typeof(List<WeaponUpgradeCost>))]
[JsonSerializable(typeof(List<AdReward>))]
[JsonSerializable(typeof(ProgressiveFreeGoldTitleData))]
[JsonSerializable(typeof(ProgressiveFreeGoldUserData))]
[JsonSerializable(typeof(DailyFreeGoldUserData))]
[JsonSerializable(typeof(AvatarUrlData))]
[JsonSerializable(typeof(Dictionary<string, double>))]
[JsonSerializable(typeof(ScoreAnswer))]
[JsonSerializable(typeof(VersionAnswer))]
internal sealed partial class WireJson : JsonSerializerContext;
