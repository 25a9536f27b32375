using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Gallery;

namespace Vantor.Bench;

/// <summary>The plays of one difficulty by one hand, a seed each.</summary>
internal sealed record Plays(Trial[] Trials)
{
    public double Score => Trials.Average(static trial => trial.Stats.score);
    public double ScorePerKill => Trials.Average(static trial => (double)trial.Stats.score / Math.Max(trial.Targets, 1));
    public double Seconds => Trials.Average(static trial => trial.Seconds);

    /// <summary>Of the best play, for the first ones also pay for what the process does only once.</summary>
    public long MostBytesInAFrame => Trials.Min(static trial => trial.MostBytesInAFrame);

    /// <summary>The mean over the plays that measured it.</summary>
    public double? Mean(string key) => Trials.Select(trial => (double?)trial.Stats.ValueOf(key)).Where(static value => value >= 0).Average();
}

/// <summary>How all hands fare in one mode.</summary>
internal sealed class ModeResults
{
    private const int Seeds = 5;

    public ModeResults(ModeDefinition mode)
    {
        Mode = mode;
        Codes = [.. mode.Codes.Take(3)];
        ByDifficulty = [.. Codes.Select(code => Hands.Select(hand => Play(code, hand.Hand, 60)).ToArray())];
        ByFrameRate = [.. new[] { 30, 240 }.Select(rate => (rate, Play(Codes[Middle], Hand.Usual, rate)))];
    }

    public static (string Name, Hand Hand)[] Hands { get; } = [("weak", Hand.Weak), ("usual", Hand.Usual), ("strong", Hand.Strong)];

    public ModeDefinition Mode { get; }
    public string[] Codes { get; }

    /// <summary>From easy to hard, and in each from weak to strong.</summary>
    public Plays[][] ByDifficulty { get; }

    /// <summary>The usual hand on medium.</summary>
    public (int Rate, Plays Plays)[] ByFrameRate { get; }

    /// <summary>The same at 60 frames a second.</summary>
    public Plays Usual => ByDifficulty[Middle][1];

    private int Middle => Codes.Length / 2;

    private static Plays Play(string code, Hand hand, int rate) =>
        new([.. Enumerable.Range(1, Seeds).AsParallel().AsOrdered().Select(seed => Trial.Play(code, hand, (uint)seed, rate))]);
}
