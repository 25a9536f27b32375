/*
 * Reads and writes the table of scores that scripted hands reach in each mode, one line of text
 * per game code. Line and Parse are each other's inverse apart from rounding, so a change to the
 * columns of one must be made in the other. Read loads the embedded table and turns its codes into
 * the keys that rooms use.
 */
using System.Globalization;
using System.Numerics;
using Vantor.Content.Modes;
using Vantor.Foundation;
using Vantor.Services;

namespace Vantor.Content.Battle;

/// <summary>
/// What the three scripted hands reach in battles with unimproved weapons, the weak one as a beginner where it would beat those.
/// <c>bench/modes --partner</c> writes it.
/// </summary>
internal static class PartnerTable
{
    public const string FileName = "PartnerTable.txt";
    /// <summary>
    /// Both lines start with #, which is how Parse knows to skip them.
    /// </summary>
    public const string Head = "# Written by bench/modes --partner. The score at the start, and what all its changes are multiples of; then for the weak, the usual\n" +
        "# and the strong hand the score at the end, and the seconds to its first change and to the end.";

    /// <summary>By full game code.</summary>
    public static Dictionary<string, PartnerScores> Parse(string text) => text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        .Where(static line => line[0] != '#')
        .Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        .ToDictionary(static cells => cells[0], static cells => new PartnerScores(Number(cells[1]), (int)Number(cells[2]), Hand(cells, 3), Hand(cells, 6), Hand(cells, 9)));

    /// <summary>
    /// Writes twelve cells: code, start score, step, then score, first change and end for each of
    /// three hands. The widths only align them; the spaces between are what Parse splits at, so a
    /// code must not contain one.
    /// </summary>
    public static string Line(string code, PartnerScores scores) => FormattableString.Invariant($"{code,-22} {scores.Initial,7:0} {scores.Step,4}") + string.Concat(new[] { scores.Weak, scores.Usual, scores.Strong }
        .Select(static hand => string.Create(CultureInfo.InvariantCulture, $" {hand.Score,9:0} {hand.From,4:0.0} {hand.Until,5:0.0}")));

    /// <summary>By packed mode and difficulty, as rooms name them.</summary>
    public static Dictionary<(Vector2 Mode, int Difficulty), PartnerScores> Read()
    {
        // The resource must be embedded under exactly this name, or the reader gets null and
        // throws.
        using var file = new StreamReader(typeof(PartnerTable).Assembly.GetManifestResourceStream(FileName)!);
        var table = new Dictionary<(Vector2, int), PartnerScores>();
        foreach (var (code, scores) in Parse(file.ReadToEnd()))
        {
            // A code without a preset gives null, which the pattern does not match, so its line is
            // passed over. The pair takes the mode before the skill, the reverse of what
            // FindPreset returns.
            if (TrainingModes.All.Value.FindPreset(code) is var (skill, mode, difficulty)) table[((Vector2)new Utils.GameModeIndexPair(mode, skill), (int)difficulty)] = scores;
        }
        return table;
    }

    /// <summary>
    /// Three cells in a row, so the hands start at 3, 6 and 9.
    /// </summary>
    private static Performance Hand(string[] cells, int first) => new(Number(cells[first]), Number(cells[first + 1]), Number(cells[first + 2]));

    private static double Number(string cell) => double.Parse(cell, CultureInfo.InvariantCulture);
}
