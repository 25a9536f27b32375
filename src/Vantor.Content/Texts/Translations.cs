using System.Collections;
using Vantor.Engine;
using Vantor.Localization;

namespace Vantor.Content;

/// <summary>One text in every language of the game.</summary>
internal readonly record struct Translation(string English, string Arabic);

/// <summary>Entries for one table of texts, with all languages side by side, so that none can be forgotten.</summary>
/// <param name="table">Unless named, the table of the texts that pages are built with.</param>
internal sealed class Translations(string table = LocalizationConstants.PAGES_TABLE_REF) : IEnumerable<KeyValuePair<string, Translation>>
{
    private readonly Dictionary<string, Translation> _entries = [];

    public string Table => table;

    public Translation this[string entry]
    {
        get => _entries[entry];
        set => _entries.Add(entry, value);
    }

    /// <summary>A text of a page: pages are built in English, and each text is the name of its own entry.</summary>
    public void Add(string english, string arabic) => this[english] = new(english, arabic);

    public StringTable In(Func<Translation, string> language)
    {
        var texts = new StringTable(table);
        foreach (var (entry, text) in _entries) texts[entry] = language(text);
        return texts;
    }

    public IEnumerator<KeyValuePair<string, Translation>> GetEnumerator() => _entries.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
