using Vantor.Foundation;

namespace Vantor.Bench;

/// <summary>What makes a mode fair, telling and of a good length.</summary>
internal static class TuningRules
{
    /// <summary>Differences up to this share are the luck of five seeds.</summary>
    private const double Noise = 0.01;

    private const long MostBytesInAFrame = 512 * 1024;

    public static IEnumerable<string> Violations(ModeResults results)
    {
        var (mode, table) = (results.Mode, results.ByDifficulty);
        var sign = mode.Code.Contains("-react-", StringComparison.Ordinal) ? -1 : 1; // its score is a time
        var mayLastLong = table.Length == 1 && mode.Skill != Utils.TrainingSkills.Tracking;
        foreach (var (code, hands) in results.Codes.Zip(table))
        {
            var (weak, usual, strong) = (hands[0], hands[1], hands[2]);
            if (sign * Gain(weak.Score, usual.Score) < -Noise || sign * Gain(usual.Score, strong.Score) < -Noise)
                yield return $"{code}: a better hand scores worse";
            if (sign * Gain(weak.Score, strong.Score) < 0.05 && !(Shown(strong, StatKeys.Accuracy) - Shown(weak, StatKeys.Accuracy) >= 10))
                yield return $"{code}: weak and strong differ by less than 5 % of the score and 10 points of accuracy";
            foreach (var (hand, plays) in ModeResults.Hands.Zip(hands))
                if (plays.Seconds < 30 || plays.Seconds > 120 && !mayLastLong)
                    yield return $"{code}: the {hand.Name} hand's session lasts {plays.Seconds:0} s, not 30 to 120";
        }

        if (table.Length > 1)
        {
            if (!Falls(plays => Shown(plays, StatKeys.Accuracy) ?? 0) && !Falls(plays => sign * plays.ScorePerKill))
                yield return "from easy to hard neither the usual hand's accuracy nor its score for a target falls";
            if (Shown(table[0][0], StatKeys.Accuracy) < 40 || Shown(table[0][0], StatKeys.KillRatio) < 70)
                yield return "easy is no joy for the weak hand: under 40 % accuracy or 70 % of the targets";
            if (Shown(table[^1][2], StatKeys.Accuracy) > 99 && Shown(table[^1][2], StatKeys.KillRatio) > 99)
                yield return "hard does not stretch the strong hand: it misses no shot and no target";
        }

        if (mode.Skill == Utils.TrainingSkills.Tracking && results.Usual.Mean(StatKeys.Accuracy) is not (>= 55 and <= 90))
            yield return "on medium the usual hand is not on target for 55 to 90 % of the time";
        foreach (var (rate, plays) in results.ByFrameRate)
            if (Math.Abs(Gain(results.Usual.Score, plays.Score)) > 0.1) yield return $"the score at {rate} frames a second is not within 10 % of that at 60";

        if (table[^1][1].MostBytesInAFrame > MostBytesInAFrame) yield return "a frame of play builds something large; make it when the level loads";

        double? Shown(Plays plays, string key) => mode.Statistics.Contains(key) ? plays.Mean(key) : null;

        bool Falls(Func<Plays, double> figure)
        {
            double[] usual = [.. table.Select(hands => figure(hands[1]))];
            return Gain(usual[0], usual[^1]) < -Noise && usual.Zip(usual[1..]).All(static step => Gain(step.First, step.Second) <= Noise);
        }
    }

    /// <summary>By what share the second is above the first.</summary>
    public static double Gain(double from, double to) => (to - from) / Math.Max(Math.Abs(from), 1);
}
