namespace Vantor.Engine;

/// <summary>What a run is started with.</summary>
public sealed record RunOptions
{
    /// <summary>The game to play; a run without one has no levels and serves tools and tests.</summary>
    public GameDefinition Game { get; init; } = GameDefinition.Empty;

    public uint? Seed { get; init; }

    /// <summary>When set, every clock moves exactly this far in each frame, real time too.</summary>
    public float? FixedFrameTime { get; init; }

    /// <summary>Where the run keeps its files; none means a folder that goes with the run.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The device's language, such as "ar"; unset, the system is asked.</summary>
    public string? Language { get; init; }

    /// <summary>Whether frames are rendered by a GPU, not in software.</summary>
    public bool HasGraphicsCard { get; init; }

    /// <summary>Whether the developer tools are on.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>The server that the player has named, for the game to make sense of.</summary>
    public string? Server { get; init; }

    /// <summary>Input that is played into the run.</summary>
    public Script? Script { get; init; }

    /// <summary>Where to write down what happens.</summary>
    public TextWriter? Report { get; init; }

    /// <summary>Hears every line of the log from the very start of the run, in place of the console.</summary>
    public Action<LogLevel, string>? LogListener { get; init; }
}
