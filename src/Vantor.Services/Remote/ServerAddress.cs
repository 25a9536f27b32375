using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Vantor.Services;

/// <summary>What a server's owner hands to players: <c>https://HOST:PORT#FINGERPRINT</c>.</summary>
/// <param name="Origin">Scheme, host and port.</param>
/// <param name="Fingerprint">Of the one certificate that is accepted. Without it, the system must trust the certificate.</param>
public sealed record ServerAddress(string Origin, string? Fingerprint)
{
    /// <summary>What tells this server from every other, and what no other can pass for.</summary>
    public string Identity => Fingerprint ?? Origin;

    public static bool TryParse(string text, [NotNullWhen(true)] out ServerAddress? address)
    {
        address = null;
        if (!Uri.TryCreate(text, UriKind.Absolute, out var uri) || uri is not { Scheme: "https", UserInfo: "", PathAndQuery: "/" }) return false;
        var digits = uri.Fragment.TrimStart('#');
        if (uri.Fragment.Length > 0 && !(digits.Length == 2 * SHA256.HashSizeInBytes && digits.All(char.IsAsciiHexDigit))) return false;
        address = new(uri.GetLeftPart(UriPartial.Authority), digits.Length > 0 ? digits.ToLowerInvariant() : null);
        return true;
    }

    public static string FingerprintOf(X509Certificate certificate) => Convert.ToHexStringLower(certificate.GetCertHash(HashAlgorithmName.SHA256));

    public override string ToString() => Fingerprint is null ? Origin : $"{Origin}#{Fingerprint}";
}
