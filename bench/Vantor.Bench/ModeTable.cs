/*
 * Plays the chosen modes through ModeResults and prints a table for each, followed by the tuning
 * rules it breaks. The public Print picks the modes and counts the faults; the private one plays a
 * mode, writes its table and hands back the fault texts. The exit code is 1 if there was a fault
 * or nothing to play.
 */
using Vantor.Content.Modes;

namespace Vantor.Bench;

/// <summary>Prints what the scripted player makes of each mode, and where a mode is out of tune.</summary>
internal static class ModeTable
{
    /// <returns>1 when a rule is broken or no mode fits the words.</returns>
    public static int Print(string[] words)
    {
        var modes = TrainingModes.Definitions
            .Where(mode => words.Length == 0 || words.Any(word => mode.Code.Contains(word, StringComparison.OrdinalIgnoreCase)))
            .ToArray();
        if (modes.Length == 0) Console.WriteLine($"No mode has {string.Join(" or ", words)} in its code.");
        var faults = 0;
        foreach (var mode in modes)
        {
            Console.WriteLine($"\n{mode.Name.English} ({mode.Code})");
            foreach (var fault in Print(mode))
            {
                Console.WriteLine($"  ! {fault}");
                faults++;
            }
        }
        return modes.Length == 0 || faults > 0 ? 1 : 0;
    }

    private static IEnumerable<string> Print(ModeDefinition mode)
    {
        ModeResults results;
        try
        {
            results = new ModeResults(mode);
        }
        catch (AggregateException failed)
        {
            // The plays run in a parallel query, which wraps their exceptions. Only the first
            // message is kept; it counts as one fault, and the next mode is still played.
            return [failed.InnerExceptions[0].Message];
        }

        Console.WriteLine($"  {"",-9} {"score",8} {"per kill",8} {"seconds",7} {string.Join(' ', mode.Statistics)}");
        foreach (var plays in results.ByDifficulty.SelectMany(static hands => hands))
        {
            var cells = mode.Statistics.Select(key => Format(key, plays.Mean(key)).PadLeft(key.Length));
            var seconds = $"{plays.Shortest:0}-{plays.Longest:0}";
            Console.WriteLine($"  {plays.Code[^1]} {plays.HandName,-7} {plays.Score,8:0} {plays.ScorePerKill,8:0} {seconds,7} {string.Join(' ', cells)}");
        }
        // Pairs come hand by hand, at 30 frames a second before 240, and grouping keeps that
        // order, so each hand shows its two gains in the order the printed line names.
        var rates = results.AtOtherRates.GroupBy(
            static pair => $"{pair.Other.Code[^1]} {pair.Other.HandName}",
            static pair => $"{TuningRules.Gain(pair.AtUsualRate.Score, pair.Other.Score):+0.0 %;-0.0 %;0.0 %}",
            static (who, gains) => $"{who} {string.Join(" and ", gains)}");
        Console.WriteLine($"  the score at 30 and 240 frames a second: {string.Join(", ", rates)}");
        // The last difficulty, played by the usual hand. The share is from its last seed alone,
        // while the worst frame is from the seed where that was smallest.
        var hard = results.ByDifficulty[^1][1];
        Console.WriteLine($"  on hard {hard.Trials[^1].AllocatingShare:0 %} of the frames allocate, the worst {hard.MostBytesInAFrame / 1024} KB");
        return new TuningRules(results).Violations;
    }

    /// <summary>
    /// Null means that no play had a value of zero or more for the key. Times are scaled by 1000,
    /// so 0.25 prints as 250 ms.
    /// </summary>
    private static string Format(string key, double? value) =>
        value is null ? "-" : key.Contains("Time", StringComparison.Ordinal) ? $"{value * 1000:0} ms" : $"{value:0.0}";
}
