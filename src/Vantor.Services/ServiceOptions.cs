namespace Vantor.Services;

/// <summary>What a host hands to the core.</summary>
public sealed class ServiceOptions
{
    public required TitleData Title { get; init; }

    /// <summary>The clients' pass phrase, under which they post results.</summary>
    public required string PassPhrase { get; init; }

    public required string InitializationVector { get; init; }

    /// <summary>The newest version of the game, such as "1.2.0".</summary>
    public required string Version { get; init; }

    /// <summary>So many bytes that nobody can guess, for ids, tickets and salts. Any thread may call it.</summary>
    public required Func<int, byte[]> RandomBytes { get; init; }

    /// <summary>Hears of clients whose figures differ from the services' own. Any thread may call it.</summary>
    public Action<string>? Warn { get; init; }
}
