using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Vantor.Services;

namespace Vantor.Foundation.Tests;

public sealed class RsaTests
{
    private static readonly RSA _key = RSA.Create(2048);
    private static readonly string _public = _key.ExportSubjectPublicKeyInfoPem();

    [Fact]
    public void Only_the_signed_text_is_verified()
    {
        var signature = Convert.ToBase64String(_key.SignData("score 7"u8, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1));
        Assert.True(CryptographyUtility.VerifyPayload("score 7", signature, _public + "\n"));
        Assert.False(CryptographyUtility.VerifyPayload("score 8", signature, _public));
        Assert.False(CryptographyUtility.VerifyPayload("score 7", signature, "-----BEGIN PUBLIC KEY-----\nAAAA\n-----END PUBLIC KEY-----"));
        Assert.Throws<CryptographicException>(() => CryptographyUtility.VerifyPayload("score 7", signature, "no key"));
    }

    [Fact]
    public void The_key_s_holder_opens_an_envelope()
    {
        var envelope = CryptographyUtility.EncryptStringBase64_RSA_AES("größer", _public);
        var end = 3 + int.Parse(envelope[..3], NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        using var holder = PemKeyUtils.GetRSAProviderFromPemKey(_key.ExportRSAPrivateKeyPem())!;
        var secrets = Encoding.UTF8.GetString(holder.Decrypt(Convert.FromBase64String(envelope[3..end]), RSAEncryptionPadding.OaepSHA1)).Split("::");
        Assert.Equal("größer", CryptographyUtility.DecryptStringAES(envelope[end..], Convert.FromBase64String(secrets[0]), Convert.FromBase64String(secrets[1])));

        using var small = RSA.Create(1024);
        Assert.Contains("it's 2 long", Assert.Throws<CryptographicException>(
            () => CryptographyUtility.EncryptStringBase64_RSA_AES("", small.ExportSubjectPublicKeyInfoPem())).Message);
    }

    [Fact]
    public void An_encrypted_key_is_recognised_but_needs_a_password()
    {
        static string Armour(string cipher) =>
            $"-----BEGIN RSA PRIVATE KEY-----\r\nProc-Type: 4,ENCRYPTED\r\nDEK-Info: {cipher},0102030405060708\r\n\r\nAAAA\r\n-----END RSA PRIVATE KEY-----";
        Assert.Contains("password", Assert.Throws<CryptographicException>(() => PemKeyUtils.DecodeOpenSSLPrivateKey(Armour("DES-EDE3-CBC"))).Message);
        Assert.Null(PemKeyUtils.DecodeOpenSSLPrivateKey(Armour("AES-128-CBC")));

        byte[] salt = [1, 2, 3, 4, 5, 6, 7, 8];
        var key = PemKeyUtils.GetOpenSSL3deskey(salt, "secret", count: 1, iterations: 2);
        Assert.Equal("C9E5A1BD216DBE1317E230CEF48F38EE7F0E17AD64022144", Convert.ToHexString(key));
        Assert.Equal("open"u8.ToArray(), PemKeyUtils.DecryptKey(Convert.FromBase64String("Fko2OhkBUs4="), key, salt));
    }

    [Theory]
    [InlineData("02818100C3", 128, 4)]
    [InlineData("0282010100C3", 256, 5)]
    [InlineData("0203010001", 3, 2)]
    [InlineData("3003", 0, 1)]
    public void An_integer_is_measured_without_its_leading_zeros(string bytes, int size, int position)
    {
        using var reader = new BinaryReader(new MemoryStream(Convert.FromHexString(bytes)));
        Assert.Equal((size, position), (PemKeyUtils.GetIntegerSize(reader), (int)reader.BaseStream.Position));
    }
}
