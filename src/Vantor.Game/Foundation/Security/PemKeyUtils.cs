/*
 * Turns PEM text into RSA objects in steps: the armour is cut off, the Base64 body is decoded to
 * DER, and the DER is imported. The entry method, GetRSAProviderFromPemKey, tries the public
 * armour first and then the private one. A private body that is no plain Base64 is read as an
 * encrypted one, whose 3DES key is derived from password and salt. A body that can't be decoded
 * makes the entry method throw, while DER that can't be imported makes it return null.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vantor.Foundation;

/// <summary>Reads RSA keys from PEM text: public ones as SubjectPublicKeyInfo, private ones as PKCS #1. What doesn't fit gives none.</summary>
public static class PemKeyUtils
{
    private const string PublicLabel = "PUBLIC KEY", PrivateLabel = "RSA PRIVATE KEY";
    private const string EncryptedHeader = "Proc-Type: 4,ENCRYPTED", CipherHeader = "DEK-Info: DES-EDE3-CBC,";
    private const int SaltLength = 8, TripleDesKeyLength = 24;

    /// <summary>The caller disposes of the key.</summary>
    /// <exception cref="CryptographicException">The text holds no key in either armour, or one that needs a password.</exception>
    public static RSA? GetRSAProviderFromPemKey(string pem)
    {
        // Once the public armour decodes, the private one is not tried, so a failed import returns
        // null here instead of throwing.
        if (DecodeOpenSSLPublicKey(pem) is { } publicKey)
            return DecodeX509PublicKey(publicKey);
        return DecodeRSAPrivateKey(DecodeOpenSSLPrivateKey(pem)
            ?? throw new CryptographicException("The PEM key is null, so no RSA key object can be created."));
    }

    public static byte[]? DecodeOpenSSLPublicKey(string pem) => FromBase64(BodyOf(pem, PublicLabel));

    /// <summary>
    /// An encrypted body starts with header lines whose colons are no Base64, so FromBase64 gives
    /// null and OpenEncrypted takes over.
    /// </summary>
    public static byte[]? DecodeOpenSSLPrivateKey(string pem) => BodyOf(pem, PrivateLabel) is { } body ? FromBase64(body) ?? OpenEncrypted(body) : null;

    public static RSA? DecodeX509PublicKey(byte[] der) => Import(key => key.ImportSubjectPublicKeyInfo(der, out _));

    public static RSA? DecodeRSAPrivateKey(byte[] der) => Import(key => key.ImportRSAPrivateKey(der, out _));

    /// <summary>The length of the next DER integer without its leading zeros, behind which the reader is left; 0 when none follows.</summary>
    public static int GetIntegerSize(BinaryReader reader)
    {
        if (reader.ReadByte() != 0x02)
            return 0;

        var size = reader.ReadByte() switch
        {
            0x81 => reader.ReadByte(),
            0x82 => (reader.ReadByte() << 8) | reader.ReadByte(),
            var length => length,
        };
        // For the bytes 02 03 00 80 01 the size is 3, then 2 after the zero; 0x80 ends the loop
        // but has been read, hence the step back. An integer of zeros alone ends at size 0, with
        // nothing to step back over.
        while (size > 0 && reader.ReadByte() == 0)
            size--;
        if (size > 0)
            reader.BaseStream.Position--;
        return size;
    }

    public static bool CompareByteArrays(byte[] a, byte[] b) => CryptographicOperations.FixedTimeEquals(a, b);

    /// <summary>The key of an encrypted PEM text: so many chained MD5 blocks, each hashed so many times.</summary>
    public static byte[] GetOpenSSL3deskey(byte[] salt, string password, int count, int iterations)
    {
        var material = new byte[Encoding.UTF8.GetByteCount(password) + salt.Length];
        // GetBytes writes the password to the front and returns its length, which is the offset
        // for the salt.
        salt.CopyTo(material, Encoding.UTF8.GetBytes(password, material));
        var blocks = new byte[iterations * MD5.HashSizeInBytes];
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        Span<byte> block = [];
        for (var i = 0; i < iterations; i++)
        {
            // Empty in the first pass, so the first block hashes password and salt alone, and each
            // later one also takes in the block before it.
            hash.AppendData(block);
            hash.AppendData(material);
            block = blocks.AsSpan(i * MD5.HashSizeInBytes, MD5.HashSizeInBytes);
            hash.GetHashAndReset(block);
            for (var round = 1; round < count; round++)
            {
                hash.AppendData(block);
                hash.GetHashAndReset(block);
            }
        }

        // Two blocks give 32 bytes, of which the first 24 are copied, so wiping the buffers leaves
        // the key intact. With fewer than two blocks the slice throws.
        var key = blocks[..TripleDesKeyLength];
        CryptographicOperations.ZeroMemory(material);
        CryptographicOperations.ZeroMemory(blocks);
        return key;
    }

    public static byte[]? DecryptKey(byte[] cipherText, byte[] key, byte[] iv)
    {
        using var cipher = TripleDES.Create();
        try
        {
            cipher.Key = key;
            return cipher.DecryptCbc(cipherText, iv);
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    /// <summary>The game has nobody to ask, so there is never a password.</summary>
    public static string? GetSecPswd(string prompt) => null;

    /// <summary>Logs bytes in rows of sixteen. Not for secrets.</summary>
    public static void LogBytes(string caption, byte[] bytes)
    {
        var text = new StringBuilder($"{caption}  [{bytes.Length} bytes]\n");
        for (var i = 0; i < bytes.Length; i++)
            text.Append(CultureInfo.InvariantCulture, $"{bytes[i]:X2}  {(i % 16 == 15 ? "\n" : "")}");
        Log.Info($"{text}\n\n");
    }

    private static byte[]? OpenEncrypted(string body)
    {
        // Four parts at most: two header lines, the empty line, and all the remaining Base64 with
        // its line breaks.
        if (body.ReplaceLineEndings("\n").Split('\n', 4) is not [var kind, var cipher, "", var rest]
            || !kind.StartsWith(EncryptedHeader, StringComparison.Ordinal) || !cipher.StartsWith(CipherHeader, StringComparison.Ordinal))
            return null;

        var saltText = cipher[CipherHeader.Length..].Trim();
        // Checked first because FromHexString throws on bad digits; 16 digits make the 8 bytes
        // that serve both as salt and as initialization vector.
        if (saltText.Length != 2 * SaltLength || !saltText.All(char.IsAsciiHexDigit) || FromBase64(rest) is not { } cipherText)
            return null;

        var salt = Convert.FromHexString(saltText);
        // GetSecPswd returns null, so a well-formed encrypted key ends in this exception.
        var password = GetSecPswd("Password of the private key")
            ?? throw new CryptographicException("The private key is encrypted, and there is no password.");
        var key = DecryptKey(cipherText, GetOpenSSL3deskey(salt, password, count: 1, iterations: 2), salt);
        if (key is null)
            Log.Error("Failed to decrypt RSA private key; probably wrong password.");
        return key;
    }

    private static string? BodyOf(string pem, string label)
    {
        var (text, begin, end) = (pem.Trim(), $"-----BEGIN {label}-----", $"-----END {label}-----");
        // The end marker is looked for behind the begin marker, so the two can't overlap and the
        // slice below stays in range.
        var isArmoured = text.StartsWith(begin, StringComparison.Ordinal) && text.AsSpan(begin.Length).EndsWith(end);
        return isArmoured ? text[begin.Length..^end.Length].Trim() : null;
    }

    private static byte[]? FromBase64(string? text) =>
        text is not null && System.Buffers.Text.Base64.IsValid(text) ? Convert.FromBase64String(text) : null;

    private static RSA? Import(Action<RSA> read)
    {
        var key = RSA.Create();
        try
        {
            read(key);
            return key;
        }
        catch (CryptographicException)
        {
            key.Dispose();
            return null;
        }
    }
}
