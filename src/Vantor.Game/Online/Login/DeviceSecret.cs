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

    private static readonly PerRun<byte[]> _key = new(LoadOrMake);
    private static readonly PerRun<string> _realm = new(() => APIConstants.EndPoints.BackOffice);

    /// <summary>Which service is being talked to: its address, unless its host knows a name that outlasts a change of address.</summary>
    public static string Realm
    {
        get => _realm.Value;
        set => _realm.Value = value;
    }

    internal static string ForLogin => Convert.ToHexString(Derive($"login {Realm}"));

    /// <summary>Encrypts a text so that only this device can read it.</summary>
    internal static string Protect(string text)
    {
        var vector = RandomNumberGenerator.GetBytes(16);
        return $"{Convert.ToBase64String(vector)}:{CryptographyUtility.EncryptStringAES(text, Derive("storage"), vector)}";
    }

    /// <summary>None for a text that this device has not protected.</summary>
    internal static string? Unprotect(string stored)
    {
        try
        {
            return stored.Split(':') is [var vector, var text] ? CryptographyUtility.DecryptStringAES(text, Derive("storage"), Convert.FromBase64String(vector)) : null;
        }
        catch (Exception e) when (e is FormatException or CryptographicException or ArgumentException)
        {
            return null;
        }
    }

    private static byte[] Derive(string purpose) => HMACSHA256.HashData(_key.Value, Encoding.UTF8.GetBytes(purpose));

    private static byte[] LoadOrMake()
    {
        if (DataFolder.TryLoad(FileName, out var text))
        {
            if (text.Trim() is { Length: 2 * KeyBytes } digits && digits.All(char.IsAsciiHexDigit)) return Convert.FromHexString(digits);
            DataFolder.SetAside(FileName, "it holds no key");
        }
        var key = RandomNumberGenerator.GetBytes(KeyBytes);
        DataFolder.WriteSecret(FileName, Convert.ToHexString(key));
        return key;
    }
}
