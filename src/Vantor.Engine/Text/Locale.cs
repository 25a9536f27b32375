using System.Globalization;
using System.Text;

namespace Vantor.Engine;

/// <summary>Texts by entry, in one language.</summary>
public sealed class StringTable(string name) : Dictionary<string, string>(StringComparer.Ordinal)
{
    public string Name => name;
}

/// <summary>A language the game speaks: how it writes numbers and dates, and its tables of texts. Tables of one name are joined.</summary>
public sealed class Locale(string code, params IEnumerable<StringTable> tables)
{
    private const int FirstForeignLetter = 0x530;

    private readonly Dictionary<string, StringTable> _tables = tables.GroupBy(table => table.Name).ToDictionary(parts => parts.Key, Join);

    /// <summary>"en", "ar" or, with a region, "pt-BR".</summary>
    public string Code => code;

    public CultureInfo Culture { get; } = CultureInfo.GetCultureInfo(code);

    /// <summary>The language's English name with its code, such as "Arabic (ar)".</summary>
    public string Name => $"{Culture.EnglishName} ({code})";

    /// <summary>Whether the machine has a font for its script. The game brings one for Latin, Greek and Cyrillic letters only.</summary>
    public bool CanBeDrawn => _tables.Values.SelectMany(static table => table.Values).SelectMany(static text => text.EnumerateRunes())
        .Where(static letter => letter.Value >= FirstForeignLetter && Rune.IsLetter(letter)).Take(1)
        .All(static letter => Typeface.Of(FontWeight.Regular).CanDraw(letter.Value));

    public string? Find(string table, string entry) => _tables.GetValueOrDefault(table)?.GetValueOrDefault(entry);

    private static StringTable Join(IGrouping<string, StringTable> parts)
    {
        var whole = new StringTable(parts.Key);
        foreach (var (entry, text) in parts.SelectMany(part => part)) whole[entry] = text;
        return whole;
    }
}
