using System.Security.Cryptography;
using System.Text;

namespace Vantor.Services;

/// <summary>What a game and a server must have in common.</summary>
public static class ServerProtocol
{
    /// <summary>Carries <see cref="Version"/> in requests and answers.</summary>
    public const string Header = "X-Korvex-Protocol";

    /// <summary>The short codes of the game's modes, in the order of its presets: a server has no game to ask.</summary>
    public static IReadOnlyList<string> Modes { get; } =
    [
        "flick-spheres", "flick-single", "flick-wall",
        "track-sphere", "track-strafe", "track-eagle-h", "track-eagle-v", "track-wall", "track-sensitivity",
        "sa-sky-m", "sa-sky-mom", "sa-site",
        "click-wall", "click-goalkeeper", "click-bounce", "click-tiles", "click-figures",
        "zombie-waves", "react-wall", "mix-clicking",
        "ts-rings",
    ];

    /// <summary>Changes with the calls, the realtime messages and the modes, which prices and battles name by their place.</summary>
    public static string Version { get; } = FormattableString.Invariant(
        $"{LoginOptions.TitleId}.{RealtimeWire.Version}.{Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(string.Join(' ', Modes))), 0, 4)}");
}
