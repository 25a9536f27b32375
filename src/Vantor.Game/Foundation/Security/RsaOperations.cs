using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vantor.Foundation;

/// <summary>What <see cref="CryptographyUtility"/> does with a public key in PEM text.</summary>
public static class RsaOperations
{
    private const int LengthDigits = 3;

    extension(CryptographyUtility)
    {
        /// <summary>Whether the key's holder has signed the text, by PKCS #1 v1.5 over SHA-256.</summary>
        public static bool VerifyPayload(string signedText, string base64Signature, string publicKey)
        {
            using var key = PemKeyUtils.GetRSAProviderFromPemKey(publicKey);
            return key is not null && key.VerifyData(
                Encoding.UTF8.GetBytes(signedText), Convert.FromBase64String(base64Signature), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        }

        /// <summary>
        /// Seals a text for the key's holder: three hexadecimal digits give the length of what follows first, a fresh AES key and
        /// its vector under RSA; the rest is the text under that key.
        /// </summary>
        public static string EncryptStringBase64_RSA_AES(string plainText, string publicKey)
        {
            using var rsa = PemKeyUtils.GetRSAProviderFromPemKey(publicKey) ?? throw new CryptographicException("The PEM text holds no RSA key.");
            var (key, iv) = (RandomNumberGenerator.GetBytes(32), RandomNumberGenerator.GetBytes(16));
            var keyText = Encoding.UTF8.GetBytes($"{Convert.ToBase64String(key)}::{Convert.ToBase64String(iv)}");
            var sealedKey = Convert.ToBase64String(rsa.Encrypt(keyText, RSAEncryptionPadding.OaepSHA1));
            var length = sealedKey.Length.ToString("x", CultureInfo.InvariantCulture);
            if (length.Length != LengthDigits)
                throw new CryptographicException($"RSA Encrypted length hex should be exactly 3 characters long, it's {length.Length} long.");
            return length + sealedKey + CryptographyUtility.EncryptStringAES(plainText, key, iv);
        }
    }
}
