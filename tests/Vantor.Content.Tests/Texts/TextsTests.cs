using System.Text.RegularExpressions;

namespace Vantor.Content.Tests;

public sealed class TextsTests
{
    /// <summary>A renamed entry or a place in braces that is spelt otherwise would go unseen until somebody plays in that language.</summary>
    [Fact]
    public void Every_translation_belongs_to_an_English_text_and_names_the_same_arguments()
    {
        var english = Texts.Locales[0];
        foreach (var locale in Texts.Locales.Skip(1))
            foreach (var table in locale.Tables)
                foreach (var (entry, text) in table)
                {
                    var original = english.Find(table.Name, entry);
                    Assert.True(original is not null, $"{locale.Code}: {table.Name} has no entry {entry}");
                    Assert.Equal(Places(original!), Places(text));
                }
    }

    private static IEnumerable<string> Places(string text) => Regex.Matches(text, @"\{[^}:]*").Select(match => match.Value).Order();
}
