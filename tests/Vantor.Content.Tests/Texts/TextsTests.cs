using System.Text.RegularExpressions;

namespace Vantor.Content.Tests;

public sealed class TextsTests
{
    /// <summary>A place in braces that is spelt otherwise would go unseen until somebody plays in that language.</summary>
    [Fact]
    public void Every_translation_names_the_same_arguments() =>
        Assert.All(Texts.All.SelectMany(texts => texts), entry => Assert.Equal(Places(entry.Value.English), Places(entry.Value.Arabic)));

    /// <summary>Areas share their tables, where the later one would win unseen.</summary>
    [Fact]
    public void No_entry_has_two_meanings() => Assert.Empty(
        from texts in Texts.All
        from entry in texts
        group entry.Value by (texts.Table, entry.Key) into meanings
        where meanings.Distinct().Count() > 1
        select meanings.Key);

    private static IEnumerable<string> Places(string text) => Regex.Matches(text, @"\{[^}:]*").Select(match => match.Value).Order();
}
