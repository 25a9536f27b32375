using System.Security.Cryptography;
using System.Text;

namespace Vantor.Online;

/// <summary>
/// The random key that opens this device's accounts, in a file that only its owner can read. It never leaves the machine:
/// each service gets a secret derived from it, which is of no use at any other.
/// </summary>
public static class DeviceSecret
{
    public const string FileName = "device.key";
    private const int KeyBytes = 32;

    private static readonly PerRun<byte[]?> _key = new(LoadOrMake);
    private static readonly PerRun<string> _realm = new(() => APIConstants.EndPoints.BackOffice);

    /// <summary>Which service is being talked to: its address, unless its host knows a name that outlasts a change of address.</summary>
    public static string Realm
    {
        get => _realm.Value;
        set => _realm.Value = value;
    }

    /// <summary>None when the key can't be read: with another one there would be another account.</summary>
    internal static string? ForLogin => Derive($"login {Realm}") is { } secret ? Convert.ToHexString(secret) : null;

    /// <summary>Tells this key from others, and nothing more about it.</summary>
    internal static string Mark => Convert.ToHexString(Derive("mark") ?? new byte[8])[..16];

    /// <summary>Encrypts a text so that only this device can read it. Without the key nothing is left of it.</summary>
    internal static string Protect(string text)
    {
        var vector = RandomNumberGenerator.GetBytes(16);
        return Derive("storage") is { } key ? $"{Convert.ToBase64String(vector)}:{CryptographyUtility.EncryptStringAES(text, key, vector)}" : "";
    }

    /// <summary>None for a text that this device has not protected.</summary>
    internal static string? Unprotect(string stored)
    {
        try
        {
            return stored.Split(':') is [var vector, var text] && Derive("storage") is { } key ? CryptographyUtility.DecryptStringAES(text, key, Convert.FromBase64String(vector)) : null;
        }
        catch (Exception e) when (e is FormatException or CryptographicException or ArgumentException)
        {
            return null;
        }
    }

    private static byte[]? Derive(string purpose) => _key.Value is { } key ? HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(purpose)) : null;

    private static byte[]? LoadOrMake()
    {
        if (DataFolder.TryRead(FileName, out var text))
        {
            if (text.Trim() is { Length: 2 * KeyBytes } digits && digits.All(char.IsAsciiHexDigit)) return Convert.FromHexString(digits);
            DataFolder.SetAside(FileName, "it holds no key");
        }
        else if (Path.Exists(Path.Combine(DataFolder.Path, FileName)))
        {
            AccountTrouble.NoteClosedFile();
            return null;
        }
        var key = RandomNumberGenerator.GetBytes(KeyBytes);
        DataFolder.WriteSecret(FileName, Convert.ToHexString(key));
        return key;
    }
}
