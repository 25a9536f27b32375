/*
 * Rewrites identifiers between naming styles, replaces characters or pieces of text, and joins
 * parts of addresses. The naming methods build on each other: PascalCase runs ToCamelCase, which
 * lowers runs of capitals found by CapitalRun, and then Capitalize. Url stands apart and treats
 * both kinds of slash alike.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.RegularExpressions;

namespace Vantor.Foundation;

public static partial class StringExtensions
{
    public static string Capitalize(this string text)
    {
        if (string.IsNullOrEmpty(text))
            throw new ArgumentException("String cannot be null or empty!");
        return char.ToUpperInvariant(text[0]) + text[1..];
    }

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);

    public static bool IsNullOrEmptyOrWhitespace([NotNullWhen(false)] this string? text) => string.IsNullOrWhiteSpace(text);

    /// <summary>GetURLPath becomes getUrlPath; underscores go.</summary>
    public static string ToCamelCase(this string text)
    {
        text = text.Replace("_", "");
        // Text that is empty or all underscores has no first letter to lower, so it becomes the
        // word null.
        if (text.Length == 0)
            return "null";

        text = CapitalRun().Replace(text, static run => run.Groups[1].Value + run.Groups[2].Value.ToLowerInvariant() + run.Groups[3].Value);
        return char.ToLowerInvariant(text[0]) + text[1..];
    }

    /// <summary>
    /// Underscores vanish without raising the next letter: free_gold becomes Freegold.
    /// </summary>
    public static string PascalCase(this string text) => text.ToCamelCase().Capitalize();

    /// <summary>free_gold becomes freeGold; an underscore at the very end stays.</summary>
    public static string ToTitleCase(this string text)
    {
        var title = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            // The increment consumes the character after the underscore, so a__b becomes a_b.
            if (text[i] == '_' && i + 1 < text.Length)
                title.Append(char.ToUpperInvariant(text[++i]));
            else
                title.Append(text[i]);
        }

        return title.ToString();
    }

    /// <summary>Puts one character in place of every run of separators, dropping those at the ends.</summary>
    public static string Replace(this string text, char[] separators, char replacement) =>
        string.Join(replacement, text.Split(separators, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>
    /// An empty replacement simply removes the separators.
    /// </summary>
    public static string Replace(this string text, char[] separators, string replacement) =>
        string.Join(replacement, text.Split(separators, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>
    /// Pairs apply in order, each to the last result: a to b, then b to c, turns a into c.
    /// </summary>
    public static string Replace(this string text, IEnumerable<(char Old, char New)> replacements) =>
        replacements.Aggregate(text, static (result, pair) => result.Replace(pair.Old, pair.New));

    public static string Replace(this string text, IEnumerable<(string Old, string New)> replacements) =>
        replacements.Aggregate(text, static (result, pair) => result.Replace(pair.Old, pair.New));

    public static bool TryParseFromJson<T>(this string text, [NotNullWhen(true)] out T? value) => Json.TryRead(text, out value, ignoreCase: true);

    /// <summary>
    /// The last group keeps the capital that starts the next word: in GetURLPath the groups are U,
    /// RL and P. AString has no match, as its second capital is followed by a small letter.
    /// </summary>
    [GeneratedRegex("([A-Z])([A-Z]+)($|[A-Z])")]
    private static partial Regex CapitalRun();
}

public static class Url
{
    private static readonly char[] _slashes = ['/', '\\'];

    /// <summary>Joins two parts of an address with exactly one slash.</summary>
    public static string Combine(string? a, string? b)
    {
        if (string.IsNullOrEmpty(a))
            return b ?? "";
        // Strips all slashes at the joint before adding one, so "a//" and "\b" give "a/b". A lone
        // part is returned with its slashes untouched.
        return string.IsNullOrEmpty(b) ? a : a.TrimEnd(_slashes) + "/" + b.TrimStart(_slashes);
    }
}
