using Vantor.Content;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>The levels in which developers look at one thing at a time. Players don't get them.</summary>
public static class GalleryCatalogue
{
    /// <summary>The game, and after its own levels every <see cref="Level"/> of this project: a new one needs no entry.</summary>
    public static GameDefinition Korvex { get; } = Catalogue.Korvex with
    {
        Levels = [.. Catalogue.Korvex.Levels, .. FindLevels()],
        Locales = Texts.LocalesOf([.. Texts.All, OlderMenuTexts.Pages]),
        Templates = new Dictionary<string, Asset<SceneObject>>([.. Catalogue.Korvex.Templates, BenchProps.RifleTemplate]),
    };

    private static IEnumerable<Level> FindLevels() => typeof(GalleryCatalogue).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Level)) && !type.IsAbstract)
        .Select(static type => (Level)Activator.CreateInstance(type)!)
        .OrderBy(static level => level.Name, StringComparer.OrdinalIgnoreCase);
}
