using System.Numerics;

namespace Vantor.Engine;

/// <summary>What the engine needs to know of the game it runs.</summary>
public sealed record GameDefinition
{
    public static GameDefinition Empty { get; } = new();

    /// <summary>Every scene by name; the first is the main menu.</summary>
    public IReadOnlyList<Level> Levels { get; init; } = [];

    /// <summary>Templates that the game asks for by name, such as weapons.</summary>
    public IReadOnlyDictionary<string, Asset<SceneObject>> Templates { get; init; } = new Dictionary<string, Asset<SceneObject>>();

    /// <summary>Likewise, pictures.</summary>
    public IReadOnlyDictionary<string, Asset<Sprite>> Sprites { get; init; } = new Dictionary<string, Asset<Sprite>>();

    /// <summary>Names of the layers 0 to 31; unnamed ones may be left out.</summary>
    public IReadOnlyDictionary<int, string> Layers { get; init; } = new Dictionary<int, string>();

    /// <summary>The languages; the first is whole, the others fall back to it.</summary>
    public IReadOnlyList<Locale> Locales { get; init; } = [new("en")];

    /// <summary>Static set-up, once for each run, before the first scene's objects are made.</summary>
    public Action? Setup { get; init; }

    /// <summary>
    /// Other names of levels, such as the codes of modes, each with the level that it opens. The level gets the alias as its variant.
    /// </summary>
    public IReadOnlyDictionary<string, Level> Aliases { get; init; } = new Dictionary<string, Level>();

    /// <summary>What is drawn once after a build, so that a player's first start finds its light and thumbnails ready.</summary>
    public FirstLook? FirstLook { get; init; }

    /// <summary>The JIT warm-up that is played unseen while the menu shows, if anything.</summary>
    public WarmUp? WarmUp { get; init; }

    /// <summary>Where the live target nearest to the player is, for scripts that aim.</summary>
    public Func<Vector3?>? FindTarget { get; init; }

    /// <summary>Makes the player for the script verb <c>autoplay</c>.</summary>
    public Func<Hand, IAutoplayer>? Autoplayer { get; init; }

    public Level? FindLevel(string name)
    {
        foreach (var level in Levels)
            if (string.Equals(level.Name, name, StringComparison.OrdinalIgnoreCase)) return level;
        return null;
    }
}
