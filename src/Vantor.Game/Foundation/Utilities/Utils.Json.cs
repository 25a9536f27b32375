using System.Text.RegularExpressions;

namespace Vantor.Foundation;

public static partial class Utils
{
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

        [GeneratedRegex("""
            "(?:[^"\\]|\\.)*"|(?<=:[^\w"]*)(?:true|false)(?=[^\w"])
            """, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
        private static partial Regex QuotedTextOrBool();
    }
}
