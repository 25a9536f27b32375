using System.Globalization;

namespace Vantor.Engine;

/// <summary>Does what a line says; answers false while it needs more frames.</summary>
internal delegate bool ScriptAction(ScriptPlayer player);

/// <summary>One line of a script.</summary>
/// <param name="Time">Seconds since the start, or since the end of the line before.</param>
internal sealed record ScriptLine(int Number, double Time, bool IsRelative, string Text, ScriptAction Act);

/// <summary>
/// Timed input as a person writes it. Each line is a time in seconds, a verb and its words;
/// <c>#</c> begins a comment, <c>+0.2</c> counts from the line before.
/// </summary>
public sealed class Script
{
    private Script(string name, List<ScriptLine> lines)
    {
        Name = name;
        Lines = lines;
    }

    public string Name { get; }

    internal IReadOnlyList<ScriptLine> Lines { get; }

    /// <exception cref="StartException">A line makes no sense; the message names it.</exception>
    public static Script Parse(string text, string name = "script")
    {
        var lines = new List<ScriptLine>();
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = Split(line);
            if (words.Count == 0) continue;
            if (!double.TryParse(words[0], CultureInfo.InvariantCulture, out var time) || words.Count == 1)
                throw new StartException($"{name}:{number}: a line is a time in seconds, a verb and its words, not \"{line.Trim()}\".");
            var said = string.Join(' ', words.Skip(1));
            var act = ScriptVerbs.Read([.. words.Skip(1)])
                ?? throw new StartException($"{name}:{number}: \"{said}\" is nothing a script can do. {ScriptVerbs.Advice(words[1])}");
            lines.Add(new ScriptLine(number, time, words[0][0] == '+', said, act));
        }
        return new Script(name, lines);
    }

    /// <exception cref="StartException">The file can't be read or a line makes no sense.</exception>
    public static Script Load(string path)
    {
        try
        {
            return Parse(File.ReadAllText(path), Path.GetFileName(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartException($"The script can't be read: {e.Message}");
        }
    }

    /// <summary>The one line <c>autoplay</c>, for any hand.</summary>
    public static Script Autoplay(Hand hand) => new("autoplay", [new(1, 0, IsRelative: false, "autoplay", player => player.Autoplay(hand))]);

    /// <summary>Words are set apart by blanks; double quotes hold several together.</summary>
    private static List<string> Split(string line)
    {
        var words = new List<string>();
        for (var i = 0; i < line.Length; i++)
        {
            if (char.IsWhiteSpace(line[i])) continue;
            if (line[i] == '#') break;
            var isQuoted = line[i] == '"';
            var start = isQuoted ? i + 1 : i;
            var end = start;
            while (end < line.Length && (isQuoted ? line[end] != '"' : !char.IsWhiteSpace(line[end]))) end++;
            words.Add(line[start..end]);
            i = end;
        }
        return words;
    }
}
