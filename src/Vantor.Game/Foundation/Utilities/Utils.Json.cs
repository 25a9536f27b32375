using System.Text;
using System.Text.RegularExpressions;

namespace Vantor.Foundation;

public static partial class Utils
{
    /// <inheritdoc cref="JSONHelper.BeautifyJsonString"/>
    public static string BeautifySelf(string json) => JSONHelper.BeautifyJsonString(json);

    /// <summary>Changes JSON as text.</summary>
    public static partial class JSONHelper
    {
        /// <summary>
        /// Writes true and false as 1 and 0 where they follow a key, as the statistics service wants them. Texts stay
        /// as they are, and so do all but the first element of a list.
        /// </summary>
        public static string ReplaceBoolsWithInts(string json) => QuotedTextOrBool().Replace(json, static match => match.Value[0] switch
        {
            '"' => match.Value,
            't' or 'T' => "1",
            _ => "0",
        });

        /// <summary>One value a line, indented by four spaces for each level; a line break ends it.</summary>
        public static string BeautifyJsonString(string json)
        {
            var text = new StringBuilder();
            var level = 0;
            foreach (Match match in Token().Matches(json))
            {
                var token = match.Value;
                if (token is "}" or "]") BreakLine(--level);
                text.Append(token == ":" ? ": " : token);
                if (token is "{" or "[") BreakLine(++level);
                else if (token == ",") BreakLine(level);
            }

            return text.Append('\n').ToString();

            void BreakLine(int depth) =>
                text.Append('\n').Append(' ', depth >= 0 ? 4 * depth : throw new FormatException("A bracket closes that was never opened."));
        }

        public static string MinifyJsonString(string json) => JsonNode.Parse(json).Write();

        /// <summary>The keys that are plain words, in the order of the text and as often as they occur.</summary>
        public static List<string> GetKeysFromJSON(string? json, bool excludeSubObject = false)
        {
            if (!HasText(json)) return [];
            if (excludeSubObject) StripSubObjects(ref json);
            return [.. Key().Matches(json!).Select(static match => match.Groups[1].Value)];
        }

        /// <summary>Leaves the members of an object without its braces, with null in place of every object inside it.</summary>
        public static void StripSubObjects(ref string? json)
        {
            if (!HasText(json)) return;
            var members = json!.Trim()[1..^1];
            var text = new StringBuilder();
            var (level, copied) = (0, 0);
            foreach (Match token in Token().Matches(members))
            {
                if (token.Value[0] == '{' && level++ == 0) text.Append(members, copied, token.Index - copied).Append("null");
                if (token.Value[^1] == '}' && --level == 0) copied = token.Index + token.Length;
            }

            json = text.Append(members.AsSpan(copied)).ToString();
        }

        private static bool HasText(string? json)
        {
            if (string.IsNullOrEmpty(json)) Log.Error("StripSubArray >> text Is Null Or Empty: " + json);
            return !string.IsNullOrEmpty(json);
        }

        // A quoted text, an empty object or list, a mark, or a bare value.
        [GeneratedRegex("""
            "(?:[^"\\]|\\.)*"|\{\}|\[\]|[{}\[\],:]|[^\s{}\[\],:"]+
            """)]
        private static partial Regex Token();

        [GeneratedRegex("""
            "(\w+)":
            """)]
        private static partial Regex Key();

        [GeneratedRegex("""
            "(?:[^"\\]|\\.)*"|(?<=:[^\w"]*)(?:true|false)(?=[^\w"])
            """, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
        private static partial Regex QuotedTextOrBool();
    }
}
