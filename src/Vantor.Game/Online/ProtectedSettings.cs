using System.Globalization;
using System.Security.Cryptography;
using Vantor.Records;

namespace Vantor.Online;

/// <summary>Settings that are kept encrypted: what the backend has told, and what players shall not edit.</summary>
internal static class ProtectedSettings
{
    public static bool Has(string key) => Preferences.Has(ServerRecords.KeyOf(key));

    public static void Delete(string key) => Preferences.Delete(ServerRecords.KeyOf(key));

    /// <summary>The plain text; none when there is none, or one that this installation can't read.</summary>
    public static string? Read(string key)
    {
        var stored = Preferences.GetText(ServerRecords.KeyOf(key));
        if (string.IsNullOrWhiteSpace(stored)) return null;
        try
        {
            return CryptographyUtility.DecryptStringAES(stored, APIConstants.KEY, APIConstants.IV);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            Log.Warning($"Local Data >> The stored \"{key}\" can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>The stored record; none when there is none or it makes no sense.</summary>
    public static T? Read<T>(string key) where T : class
    {
        if (Read(key) is not { } text) return null;
        if (Json.TryRead<T>(text, out var record)) return record;
        Log.Warning($"Local Data >> The stored \"{key}\" is no such record.");
        return null;
    }

    public static void Write(string key, string text) =>
        Preferences.SetText(ServerRecords.KeyOf(key), CryptographyUtility.EncryptStringAES(text, APIConstants.KEY, APIConstants.IV));

    public static void Write(string key, int number) => Write(key, number.ToString(CultureInfo.InvariantCulture));
}
