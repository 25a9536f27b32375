using System.Globalization;

namespace Vantor.Engine;

/// <summary>What the command line asks for.</summary>
public sealed record LaunchOptions
{
    public const string Help = """
        Korvex

          --offscreen           draw without a display
          --size 1280x720       size of the drawing area
          --data DIR            data folder in place of your own
          --seed N              seed of everything random
          --fps N               every frame lasts exactly 1/N s of the game's time, however fast the machine is
          --level NAME[/easy]   start in this level, or the mode with this code, instead of the menu
          --modes               list the codes of all modes, then end
          --script FILE         play this script
          --report FILE         write what happens, one JSON object a line
          --seconds N           end after N seconds
          --developer           turn the developer tools on: gizmos, codes, debug windows (F1 gives them the mouse)
          --server ADDRESS      play on this server: https://HOST:PORT#FINGERPRINT, as it prints it
          --offline             every call to a service fails as without a network
          --first-look          bake the light of all modes and draw their thumbnails into the data folder, then end
        """;

    public bool IsOffscreen { get; private init; }
    public int Width { get; private init; } = 1280;
    public int Height { get; private init; } = 720;

    /// <summary>Whether the window opens as large as the player left it. Scripts count on their size.</summary>
    public bool KeepsWindowSize => !IsSizeGiven && !IsOffscreen && ScriptFile is null;

    public string DataFolder { get; private init; } = Engine.DataFolder.UsersOwn;
    public uint? Seed { get; private init; }
    public int? FramesPerSecond { get; private init; }
    public string? Level { get; private init; }
    public string? ScriptFile { get; private init; }
    public string? ReportFile { get; private init; }
    public string? Server { get; private init; }
    public double? Seconds { get; private init; }
    public bool IsDeveloper { get; private init; }
    public bool IsOffline { get; private init; }
    public bool WantsFirstLook { get; private init; }
    public bool WantsModes { get; private init; }
    public bool WantsHelp { get; private init; }
    private bool IsSizeGiven { get; init; }

    /// <summary>Whether somebody is there to close a message box. Also answers for arguments that can't be parsed.</summary>
    public static bool IsAttended(IReadOnlyList<string> arguments) => !arguments.Any(static name => name is "--offscreen" or "--script");

    /// <exception cref="StartException">An option is unknown or its value makes no sense.</exception>
    public static LaunchOptions Parse(IReadOnlyList<string> arguments)
    {
        var options = new LaunchOptions();
        for (var i = 0; i < arguments.Count; i++)
        {
            var name = arguments[i];
            options = name switch
            {
                "--offscreen" => options with { IsOffscreen = true },
                "--developer" => options with { IsDeveloper = true },
                "--offline" => options with { IsOffline = true },
                "--first-look" => options with { WantsFirstLook = true, IsOffscreen = true, FramesPerSecond = 60 },
                "--modes" => options with { WantsModes = true },
                "--help" or "-h" => options with { WantsHelp = true },
                "--size" => Value().Split('x') is [var width, var height]
                    ? options with { Width = Whole(width, 16, 16384), Height = Whole(height, 16, 16384), IsSizeGiven = true }
                    : throw Bad(),
                "--data" => options with { DataFolder = Value() is { Length: > 0 } folder ? folder : throw Bad() },
                "--seed" => options with { Seed = uint.TryParse(Value(), CultureInfo.InvariantCulture, out var seed) ? seed : throw Bad() },
                "--fps" => options with { FramesPerSecond = Whole(Value(), 1, 100_000) },
                "--level" => options with { Level = Value() },
                "--server" => options with { Server = Value() },
                "--script" => options with { ScriptFile = Value() },
                "--report" => options with { ReportFile = Value() },
                "--seconds" => options with
                {
                    Seconds = double.TryParse(Value(), CultureInfo.InvariantCulture, out var seconds) && seconds > 0 ? seconds : throw Bad(),
                },
                _ => throw new StartException($"Korvex does not know \"{name}\". --help lists the options."),
            };
            if (name is not ("--offscreen" or "--offline" or "--developer" or "--first-look" or "--modes" or "--help" or "-h")) i++;

            string Value() => i + 1 < arguments.Count ? arguments[i + 1] : throw new StartException($"{name} needs a value.");

            int Whole(string text, int lowest, int highest) =>
                int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number >= lowest && number <= highest
                    ? number
                    : throw Bad();

            StartException Bad() => new($"{name} can't be \"{Value()}\".");
        }
        return options;
    }
}
