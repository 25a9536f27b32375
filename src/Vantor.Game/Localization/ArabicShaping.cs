using System.Text;

namespace Vantor.Localization;

/// <summary>
/// Prepares Arabic for a renderer that draws letter after letter from left to right: letters get the forms in which they
/// join their neighbours, and the order is turned round. Latin words and numbers keep their order, tags go on enclosing
/// the same letters, and lines stay lines.
/// </summary>
public static class ArabicShaping
{
    private const char Hamza = '\u0621', Tatweel = '\u0640', Lam = '\u0644';

    /// <summary>
    /// The lone form of each letter from U+0621 on. A letter that joins on both sides has four forms from there on (lone,
    /// final, initial, medial), others have the first two.
    /// </summary>
    private const string LoneForms =
        "\uFE80\uFE81\uFE83\uFE85\uFE87\uFE89\uFE8D\uFE8F\uFE93\uFE95\uFE99\uFE9D\uFEA1\uFEA5\uFEA9\uFEAB\uFEAD\uFEAF\uFEB1\uFEB5\uFEB9\uFEBD\uFEC1\uFEC5\uFEC9\uFECD"
        + "\0\0\0\0\0\0\uFED1\uFED5\uFED9\uFEDD\uFEE1\uFEE5\uFEE9\uFEED\uFEEF\uFEF1";

    private const string NeverJoinTheNext = "\u0621\u0622\u0623\u0624\u0625\u0627\u0629\u062F\u0630\u0631\u0632\u0648\u0649";
    private const string Brackets = "()[]{}<>«»", Turned = ")(][}{><»«";

    /// <param name="text">The text as it is written and read.</param>
    /// <param name="keepMarks">Whether vowel marks stay.</param>
    /// <param name="translateNumbers">Whether digits become Arabic ones.</param>
    public static string Shape(string text, bool keepMarks = true, bool translateNumbers = false)
    {
        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++) lines[i] = TurnRound(Join(lines[i], keepMarks, translateNumbers));
        return string.Join('\n', lines);
    }

    private static string Join(string line, bool keepMarks, bool translateNumbers)
    {
        var result = new StringBuilder(line.Length);
        for (var i = 0; i < line.Length; i++)
        {
            var letter = line[i];
            if (TagEnd(line, i) is var end and > 0)
            {
                result.Append(line, i, end - i);
                i = end - 1;
            }
            else if (IsMark(letter))
            {
                if (keepMarks) result.Append(letter);
            }
            else if (LoneForm(letter) is var form and not '\0')
            {
                var joinsFormer = letter != Hamza && JoinsTheNext(Neighbour(line, i, -1));
                var next = Neighbour(line, i, 1);
                var isLigature = letter == Lam && Ligature(next) != '\0';
                if (isLigature) form = Ligature(next);
                var joinsNext = !isLigature && JoinsTheNext(letter) && (next == Tatweel || (next != Hamza && LoneForm(next) != '\0'));
                result.Append((char)(form + (joinsFormer ? 1 : 0) + (joinsNext ? 2 : 0)));
                if (!isLigature) continue;
                while (line[++i] != next)
                    if (keepMarks) result.Append(line[i]);
            }
            else result.Append(translateNumbers && char.IsAsciiDigit(letter) ? (char)(letter - '0' + '\u0660') : letter);
        }
        return result.ToString();
    }

    private static string TurnRound(string line)
    {
        var pieces = new List<string>();
        var openTags = new Stack<int>();
        for (int i = 0, end; i < line.Length; i = end)
        {
            end = TagEnd(line, i);
            if (end > 0)
            {
                var tag = line[i..end];
                if (tag[1] != '/') openTags.Push(pieces.Count);
                else if (openTags.TryPop(out var opening)) (pieces[opening], tag) = (tag, pieces[opening]);
                pieces.Add(tag);
                continue;
            }
            end = LeftToRightEnd(line, i);
            if (end == i)
            {
                end++;
                while (end < line.Length && IsMark(line[end])) end++;
            }
            var bracket = Brackets.IndexOf(line[i]);
            pieces.Add(bracket < 0 ? line[i..end] : Turned[bracket].ToString());
        }
        pieces.Reverse();
        return string.Concat(pieces);
    }

    /// <summary>Where the Latin words or the number that begin here end; the place itself when none do.</summary>
    private static int LeftToRightEnd(string line, int start)
    {
        var end = start;
        if (IsLatin(line[start]))
        {
            for (var i = start; i < line.Length && line[i] != '<' && !IsArabic(line[i]); i++)
                if (char.IsLetterOrDigit(line[i]) || (line[i] == ')' && line.IndexOf('(', start, i - start) >= 0)) end = i + 1;
            return end;
        }
        var isSigned = line[start] is '+' or '-' && start + 1 < line.Length && char.IsDigit(line[start + 1]);
        if (!isSigned && !char.IsDigit(line[start])) return start;
        for (end = start + 1; end < line.Length; end++)
        {
            var isWithin = line[end] is '.' or ',' or ':' or '/' or '\u00A0' && end + 1 < line.Length && char.IsDigit(line[end + 1]);
            if (!isWithin && !char.IsDigit(line[end])) break;
        }
        return end < line.Length && line[end] == '%' ? end + 1 : end;
    }

    private static int TagEnd(string line, int start)
    {
        if (line[start] != '<' || start + 1 >= line.Length || !(line[start + 1] == '/' || char.IsAsciiLetter(line[start + 1]))) return 0;
        return line.IndexOf('>', start) + 1;
    }

    /// <summary>The next letter on one side, marks left out.</summary>
    private static char Neighbour(string line, int index, int step)
    {
        do index += step;
        while (index >= 0 && index < line.Length && IsMark(line[index]));
        return index >= 0 && index < line.Length ? line[index] : '\0';
    }

    private static char LoneForm(char letter) =>
        letter >= Hamza && letter - Hamza < LoneForms.Length ? LoneForms[letter - Hamza] : '\0';

    /// <summary>The one letter that lam and an alef become.</summary>
    private static char Ligature(char alef) => alef switch
    {
        '\u0622' => '\uFEF5',
        '\u0623' => '\uFEF7',
        '\u0625' => '\uFEF9',
        '\u0627' => '\uFEFB',
        _ => '\0',
    };

    private static bool JoinsTheNext(char letter) =>
        letter == Tatweel || (LoneForm(letter) != '\0' && !NeverJoinTheNext.Contains(letter));

    private static bool IsMark(char letter) => letter is >= '\u064B' and <= '\u0652' or '\u0670';

    private static bool IsLatin(char letter) => char.IsLetter(letter) && !IsArabic(letter);

    private static bool IsArabic(char letter) => !char.IsDigit(letter) && LocalizationUtils.IsArabic(letter);
}
