using System.Globalization;
using System.Text.RegularExpressions;
using Vantor.Localization;

namespace Vantor.Online;

/// <summary>For names that come from other players, and so may hold anything.</summary>
public static partial class PlayerNames
{
    private const int MaxLength = 25;

    /// <summary>Without tags and control characters, and no longer than a name may be.</summary>
    public static string Clean(string name) => string.Concat(Tags().Replace(name, "").EnumerateRunes()
        .Where(static rune => System.Text.Rune.GetUnicodeCategory(rune) is not
            (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator))
        .Take(MaxLength)).Trim();

    /// <summary>Clean, and in the order in which a label draws it.</summary>
    public static string ForLabel(string name) => Clean(name) is var clean && LocalizationUtils.ContainsArabicCharacters(clean) ? ArabicShaping.Shape(clean) : clean;

    public static void Show(Label label, string name) => label.Text = ForLabel(name);

    [GeneratedRegex("<[^<>]*>|[<>]")]
    private static partial Regex Tags();
}
