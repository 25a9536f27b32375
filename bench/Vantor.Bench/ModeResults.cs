using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Gallery;

namespace Vantor.Bench;

/// <summary>The plays of one difficulty by one hand, a seed each.</summary>
internal sealed record Plays(string Code, string HandName, Hand Hand, int Rate, Trial[] Trials)
{
    private static readonly int[] _moreSeeds = [20, 80];

    public double Score => Trials.Average(static trial => trial.Stats.score);
    public double ScorePerKill => Trials.Average(static trial => (double)trial.Stats.score / Math.Max(trial.Targets, 1));
    public double Shortest => Trials.Min(static trial => trial.Seconds);
    public double Longest => Trials.Max(static trial => trial.Seconds);

    /// <summary>Of the best play, for the first ones also pay for what the process does only once.</summary>
    public long MostBytesInAFrame => Trials.Min(static trial => trial.MostBytesInAFrame);

    /// <summary>These, then the same over more and more seeds, played when asked for: what fails in all of them is no bad luck.</summary>
    public IEnumerable<Plays> EverCloser => _moreSeeds.Select(seeds => Play(Code, HandName, Hand, Rate, seeds)).Prepend(this);

    public static Plays Play(string code, string handName, Hand hand, int rate, int seeds = 5) =>
        new(code, handName, hand, rate, [.. Enumerable.Range(1, seeds).AsParallel().AsOrdered().Select(seed => Trial.Play(code, hand, (uint)seed, rate))]);

    /// <summary>The mean over the plays that measured it.</summary>
    public double? Mean(string key) => Trials.Select(trial => (double?)trial.Stats.ValueOf(key)).Where(static value => value >= 0).Average();
}

/// <summary>How all hands fare in one mode.</summary>
internal sealed class ModeResults
{
    private const int UsualRate = 60;

    private static readonly int[] _otherRates = [30, 240];
    private static readonly (string Name, Hand Hand)[] _hands = [("weak", Hand.Weak), ("usual", Hand.Usual), ("strong", Hand.Strong)];

    public ModeResults(ModeDefinition mode)
    {
        Mode = mode;
        ByDifficulty = [.. mode.Codes.Select(static code => _hands.Select(hand => Plays.Play(code, hand.Name, hand.Hand, UsualRate)).ToArray())];
        AtOtherRates =
        [
            .. _hands.Select((_, hand) => ByDifficulty[Math.Min(hand, ByDifficulty.Length - 1)][hand]).SelectMany(
                static _ => _otherRates, static (usual, rate) => (usual, Plays.Play(usual.Code, usual.HandName, usual.Hand, rate))),
        ];
    }

    public ModeDefinition Mode { get; }

    /// <summary>From easy to hard, and in each from weak to strong.</summary>
    public Plays[][] ByDifficulty { get; }

    /// <summary>Each hand on its own difficulty: the weak one on easy, the usual one on medium, the strong one on hard.</summary>
    public (Plays AtUsualRate, Plays Other)[] AtOtherRates { get; }
}
