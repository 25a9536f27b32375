using System.Text;
using Vantor.Game.Runtime;

namespace Vantor.Localization;

/// <summary>Scripts, letters and the choice of language.</summary>
public static class LocalizationUtils
{
    public static bool ContainsArabicCharacters(string text)
    {
        foreach (var letter in text)
            if (IsArabic(letter)) return true;
        return false;
    }

    public static bool HasArabicCharacters(string text) => ContainsArabicCharacters(text);

    public static bool IsAlphabeticalLetter(char letter) => char.IsAsciiLetter(letter);

    public static bool IsAlphabeticalString(string text) => text.All(IsAlphabeticalLetter);

    public static bool IsAlphaNumericalLetter(char letter) => char.IsAsciiLetter(letter) || char.IsNumber(letter);

    public static bool IsAlphaNumericalString(string text) => text.All(IsAlphaNumericalLetter);

    public static string RemoveAllNoneAlphabeticalLetters(string text) => Keep(text, IsAlphabeticalLetter);

    public static string RemoveAllNoneAlphaNumericalLetters(string text) => Keep(text, IsAlphaNumericalLetter);

    /// <summary>Tells the log whether a text could be found, and how it reads.</summary>
    public static void SetString(LocalizedString text)
    {
        if (text.Exists) Log.Info("Loaded String: " + text.Text);
        else Log.Error("Failed to load string");
    }

    /// <summary>Makes it the language of every text; one whose letters would be empty boxes is refused with a warning.</summary>
    public static void LocaleSelected(Locale locale)
    {
        var isReadable = locale == Locales.All[0] || locale.CanBeDrawn;
        Locales.Selected = isReadable ? locale : Locales.All[0];
        if (!isReadable)
            ErrorMessage.Show(false, "A font is missing",
                $"This computer has no font for {locale.Culture.EnglishName}, so the game stays in English. Install one, such as DejaVu Sans, and choose the language again.",
                null, new ButtonData("Okay", IsImportant: true));
    }

    /// <summary>By its place in the list of languages; a place outside the list changes nothing.</summary>
    public static void LocaleSelected(int index)
    {
        var locales = Locales.All;
        if (index >= 0 && index < locales.Count) LocaleSelected(locales[index]);
    }

    /// <summary>Takes the device's language on the very first start, afterwards what the selectors say.</summary>
    public static void SelectStartLocale()
    {
        const string key = "has_device_locale_been_set";
        var selectors = Preferences.Has(key) ? Locales.StartSelectors : Locales.StartSelectors.Skip(2).Take(1);
        Preferences.SetInt(key, 1);
        foreach (var selector in selectors)
        {
            if (selector.Select(Locales.All) is not { } locale) continue;
            Log.Info($"LocalizationUtils >> {selector.GetType().Name} chose {locale.Name}.");
            LocaleSelected(locale);
            return;
        }
        // Most devices speak a language that the game doesn't, so this is no error.
        Log.Info("LocalizationUtils >> No start-up locale was found; the default is used.");
        LocaleSelected(0);
    }

    internal static bool IsArabic(char letter) =>
        letter is >= '\u0600' and <= '\u06FF' or >= '\u0750' and <= '\u077F' or >= '\uFB50' and <= '\uFC3F' or >= '\uFE70' and <= '\uFEFC';

    private static string Keep(string text, Func<char, bool> isKept)
    {
        var kept = new StringBuilder(text.Length);
        foreach (var letter in text)
            if (isKept(letter)) kept.Append(letter);
        return kept.ToString();
    }
}
