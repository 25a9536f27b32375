/*
 * Encrypts text to Base64 cipher text and decrypts it again. The overloads that take a pass phrase
 * hash it into a key, decode the IV and hand both to the byte-array overloads, which get a cipher
 * from CipherWith and dispose of it. The result holds cipher bytes alone, so decryption needs the
 * same key and IV from its caller.
 */
using System.Security.Cryptography;
using System.Text;

namespace Vantor.Services;

/// <summary>Protects texts: AES-256-CBC in Base64, under a key made from a pass phrase. Failures go to the caller.</summary>
public static class CryptographyUtility
{
    private const int KeyLength = 32;

    public static string EncryptStringAES(string plainText, string passPhrase, string base64IV) =>
        EncryptStringAES(plainText, KeyFrom(passPhrase, Encoding.ASCII), Convert.FromBase64String(base64IV));

    /// <summary>The encoding is the pass phrase's; the text itself is UTF-8.</summary>
    public static string EncryptStringAES(string plainText, string passPhrase, string base64IV, Encoding encoding) =>
        EncryptStringAES(plainText, KeyFrom(passPhrase, encoding), Convert.FromBase64String(base64IV));

    public static string EncryptStringAES(string plainText, byte[] key, byte[] iv) =>
        EncryptStringAES(plainText, key, iv, Encoding.UTF8);

    public static string EncryptStringAES(string plainText, byte[] key, byte[] iv, Encoding encoding)
    {
        using var aes = CipherWith(key);
        return Convert.ToBase64String(aes.EncryptCbc(encoding.GetBytes(plainText), iv));
    }

    public static string DecryptStringAES(string cipherText, string passPhrase, string base64IV) =>
        DecryptStringAES(cipherText, KeyFrom(passPhrase, Encoding.ASCII), Convert.FromBase64String(base64IV));

    /// <summary>
    /// Reads the decrypted bytes as UTF-8, which is also what encryption writes unless its caller
    /// names another encoding.
    /// </summary>
    public static string DecryptStringAES(string cipherText, byte[] key, byte[] iv)
    {
        using var aes = CipherWith(key);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipherText), iv));
    }

    /// <summary>
    /// SHA-256 gives 32 bytes for a phrase of whatever length, exactly what CipherWith needs.
    /// </summary>
    private static byte[] KeyFrom(string passPhrase, Encoding encoding) => SHA256.HashData(encoding.GetBytes(passPhrase));

    private static Aes CipherWith(byte[] key)
    {
        if (key.Length < KeyLength)
            throw new ArgumentException($"The key needs at least {KeyLength} bytes, it has {key.Length}.", nameof(key));

        var aes = Aes.Create();
        // A longer key counts only up to its 32nd byte, so two 40-byte keys that differ at the end
        // encrypt alike.
        aes.Key = key[..KeyLength];
        return aes;
    }
}
