using Vantor.Engine;
using Vantor.Gallery;

namespace Vantor.Content;

/// <summary>Everything that is made for Korvex and asked for by name.</summary>
public static class Catalogue
{
    public static GameDefinition Korvex { get; } = new()
    {
        Levels = [new RangeLevel()],
    };
}
