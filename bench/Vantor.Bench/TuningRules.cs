/*
 * Judges the measured sessions of one mode and puts each shortcoming into a sentence. Reading
 * Violations runs five groups of checks in turn over the same table, which has a row for each
 * difficulty from easy to hard and in each row the weak, the usual and the strong hand. The checks
 * compare scores through Lead, which knows that a reaction test's lower score is the better one,
 * and read most statistics through Shown, which gives null for those that the mode doesn't list.
 */
using Vantor.Content.Modes;
using Vantor.Foundation;
using static Vantor.Modes.AcademyFlickingGameController;

namespace Vantor.Bench;

/// <summary>What makes a mode fair, telling and of a good length. That every hand reaches the end, a trial checks by itself.</summary>
internal sealed class TuningRules(ModeResults results)
{
    /// <summary>Differences up to this share are the luck of five seeds.</summary>
    private const double Noise = 0.01;

    private const long MostBytesInAFrame = 512 * 1024;

    private readonly ModeDefinition _mode = results.Mode;
    /// <summary>
    /// Indexed by difficulty, then by hand: _table[0][0] is the weak hand on easy, _table[^1][2]
    /// the strong hand on hard.
    /// </summary>
    private readonly Plays[][] _table = results.ByDifficulty;

    /// <summary>
    /// Gathered anew at each reading; a mode in tune gives an empty list.
    /// </summary>
    public IEnumerable<string> Violations => [.. OfHands(), .. OfLengths(), .. OfDifficulties(), .. OfReactions(), .. OfFrames()];

    /// <summary>Its score is a time, and holds the aiming that the smaller targets need.</summary>
    private bool IsReactionTest => _mode.Code == WallModes.Reaction.Code;

    /// <summary>By what share the second is above the first.</summary>
    public static double Gain(double from, double to) => (to - from) / Math.Max(Math.Abs(from), 1);

    private IEnumerable<string> OfHands()
    {
        foreach (var hands in _table)
        {
            var (weak, usual, strong) = (hands[0], hands[1], hands[2]);
            if (Lead(weak.Score, usual.Score) < 0 || Lead(usual.Score, strong.Score) < 0) yield return $"{weak.Code}: a better hand scores worse";
            // Either 5 % of the score or 10 points of accuracy is enough. Scores of 1000 and 1040
            // lead by only 0.04, but pass with accuracies of 60 and 72. The negated >= matters:
            // without an accuracy the comparison with null is false, so the score has to decide
            // alone.
            if (Lead(weak.Score, strong.Score) < 0.05 && !(Shown(strong, StatKeys.Accuracy) - Shown(weak, StatKeys.Accuracy) >= 10))
                yield return $"{weak.Code}: weak and strong differ by less than 5 % of the score and 10 points of accuracy";
        }
        // Half the length is the middle row of three and the only row of one. A missing mean fails
        // the pattern too, and so is reported.
        if (_mode.Skill == Utils.TrainingSkills.Tracking && _table[_table.Length / 2][1].Mean(StatKeys.Accuracy) is not (>= 55 and <= 90))
            yield return "on medium the usual hand is not on target for 55 to 90 % of the time";
    }

    private IEnumerable<string> OfLengths()
    {
        var mayLastLong = _mode.Code == ZombieWaves.Mode.Code || _mode.Code == Assessment.Mode.Code;
        // && binds before ||, so the modes that may last long are still held to the 30 seconds.
        foreach (var plays in _table.SelectMany(static hands => hands))
            if (plays.Shortest < 30 || plays.Longest > 120 && !mayLastLong)
                yield return $"{plays.Code}: the {plays.HandName} hand's sessions last {plays.Shortest:0.0} to {plays.Longest:0.0} s, not 30 to 120";
        if (_mode.Code == Skyfall.Footwork.Code && _table.Select(static hands => hands[0].Trials[0].Targets).ToArray() is not [3, 4, 5])
            yield return "its difficulties don't have 3, 4 and 5 rounds";
    }

    private IEnumerable<string> OfDifficulties()
    {
        if (_table.Length == 1) yield break;
        // One falling figure is enough. An accuracy that isn't shown counts as 0 on every
        // difficulty and so never falls, which leaves it to the score. A reaction time is negated,
        // since there a longer time is the worse result.
        if (!Falls(plays => Shown(plays, StatKeys.Accuracy) ?? 0) && !Falls(plays => IsReactionTest ? -plays.Score : plays.ScorePerKill))
            yield return "from easy to hard neither the usual hand's accuracy nor its score for a target falls";

        var (weak, strong) = (_table[0][0], _table[0][2]);
        // A statistic that the mode doesn't show is null here, and its comparison is false, so it
        // can't cause a complaint.
        if (Shown(weak, StatKeys.Accuracy) < 40 || Shown(weak, StatKeys.KillRatio) < 70 || weak.Score < 0.4 * strong.Score)
            yield return "easy is no joy for the weak hand: under 40 % accuracy, 70 % of the targets or 40 % of the strong hand's score";

        if (!_table[^1][2].EverCloser.Any(IsStretched))
            yield return "hard does not stretch the strong hand: it misses next to no shot and no target, and earns as much for one as on easy";

        // With Noise at 0.01, an accuracy or a kill ratio under 99 is a stretch, and so is earning
        // over 1 % less for a target than on easy.
        bool IsStretched(Plays hard) =>
            Shown(hard, StatKeys.Accuracy) < 100 * (1 - Noise) || Shown(hard, StatKeys.KillRatio) < 100 * (1 - Noise) || Lead(Earned(strong), Earned(hard)) < -Noise;
    }

    /// <summary>
    /// A reaction test is read on its first difficulty only, and a mode only for those of the two
    /// times that it lists.
    /// </summary>
    private IEnumerable<string> OfReactions() =>
        from plays in _table.Take(IsReactionTest ? 1 : _table.Length).SelectMany(static hands => hands)
        from key in _mode.Statistics.Intersect([StatKeys.AvgReactionTime, StatKeys.AvgMovementReactionTime])
        where !plays.EverCloser.Any(look => ReadsReaction(look, key))
        select $"{plays.Code}: the {plays.HandName} hand's {key} is not within a frame of its {plays.Hand.Reaction * 1000:0} ms";

    private IEnumerable<string> OfFrames()
    {
        // The looks of both rates are compared pair by pair, and one pair that agrees is enough.
        foreach (var (usual, other) in results.AtOtherRates)
            if (!usual.EverCloser.Zip(other.EverCloser, AreAlike).Contains(true))
                yield return $"{other.Code}: the {other.HandName} hand's score or accuracy at {other.Rate} frames a second is not within 10 % of that at {usual.Rate}";
        if (_table[^1][1].MostBytesInAFrame > MostBytesInAFrame) yield return "a frame of play builds something large; make it when the level loads";
    }

    /// <summary>
    /// At 60 frames a second, a hand that reacts in 0.25 s may read 0.234 to 0.266 s. No mean at
    /// all counts as not read.
    /// </summary>
    private static bool ReadsReaction(Plays plays, string key) => plays.Mean(key) is { } mean && Math.Abs(mean - plays.Hand.Reaction) <= 1.0 / plays.Rate;

    private bool AreAlike(Plays first, Plays second) =>
        Math.Abs(Gain(first.Score, second.Score)) <= 0.1 && Math.Abs(Gain(Shown(first, StatKeys.Accuracy) ?? 0, Shown(second, StatKeys.Accuracy) ?? 0)) <= 0.1;

    /// <summary>The score for a target, without what a head is worth more where only hard asks for heads.</summary>
    private double Earned(Plays plays) => _mode.Code == FlickingPeople.Mode.Code
        ? plays.ScorePerKill / double.Lerp(1, HeadValue / BodyValue, plays.Mean(StatKeys.CriticalAccuracy)!.Value / 100)
        : plays.ScorePerKill;

    private double? Shown(Plays plays, string key) => _mode.Statistics.Contains(key) ? plays.Mean(key) : null;

    /// <summary>By what share the second score is the better one.</summary>
    private double Lead(double from, double to) => IsReactionTest ? -Gain(from, to) : Gain(from, to);

    /// <summary>
    /// True if the last difficulty is over 1 % below the first and no step between neighbours rises
    /// by more than 1 %. 80, 80.5, 70 falls; 80, 85, 70 doesn't, as its first step gains 0.0625.
    /// </summary>
    private bool Falls(Func<Plays, double> figure)
    {
        double[] usual = [.. _table.Select(hands => figure(hands[1]))];
        return Gain(usual[0], usual[^1]) < -Noise && usual.Zip(usual[1..]).All(static step => Gain(step.First, step.Second) <= Noise);
    }
}
