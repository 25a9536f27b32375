namespace Vantor.Foundation;

/// <summary>
/// What differs from one installation to the next: secrets, service addresses and links. Read once from
/// the file beside the program, which comes with working values for a local run; never written to a log.
/// </summary>
public sealed class Configuration
{
    public const string FileName = "korvex.json";

    private static readonly Asset<Configuration> _current = new(Load);

    /// <summary>Protects stored and posted texts: 15 letters and digits.</summary>
    public string PassPhrase = "";

    /// <summary>16 bytes as Base64.</summary>
    public string InitializationVector = "";

    /// <summary>The server to play on, as its owner gives it out. Without one the services run inside the game.</summary>
    public string Server = "";

    public string ServiceAddress = "";
    public string ContentAddress = "";
    public string StoreLink = "";
    public string CommunityLink = "";
    public string HelpLink = "";
    public string WebsiteLink = "";

    /// <summary>Shows what players get when there is no advert.</summary>
    public bool AdvertsFailToLoad;

    /// <summary>Whoever has it in their name searches for battles in the developers' lobby.</summary>
    public string DevLobbyCode = "";

    public static Configuration Current => _current.Value;

    private static Configuration Load()
    {
        var path = Path.Combine(AppContext.BaseDirectory, FileName);
        if (!File.Exists(path))
            throw new StartException($"{FileName} is missing beside the program.");
        if (!Json.TryRead<Configuration>(File.ReadAllText(path), out var configuration))
            throw new StartException($"{FileName} beside the program is not valid JSON.");
        return configuration;
    }
}
