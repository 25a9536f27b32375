using Vantor.Engine;

namespace Vantor.Content;

/// <summary>
/// The languages of the game, in the order of the language list. English is whole; where another language lacks an
/// entry, English shows.
/// </summary>
public static class Texts
{
    public static IReadOnlyList<Locale> Locales { get; } =
    [
        new("en", EnglishTexts.General, EnglishTexts.Statistics, EnglishTexts.CustomPlay, EnglishTexts.BattleMode, EnglishTexts.Pages),
        new("ar", ArabicTexts.General, ArabicTexts.Statistics, ArabicTexts.BattleMode, ArabicPageTexts.All),
    ];
}
