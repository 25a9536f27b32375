using System.Numerics;
using Vantor.Content.Battle;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Gallery;
using Vantor.Services;

namespace Vantor.Bench;

/// <summary>Plays the battle modes with the three hands, and writes what they reach into the practice partner's table.</summary>
internal static class PartnerTableWriter
{
    private const string Path = $"src/Vantor.Content/Battle/{PartnerTable.FileName}";
    private const int Seeds = 4;

    /// <summary>A beginner corrects each aim before the click, which the weak hand never does: at this share of its pace the two are even.</summary>
    private const double BeginnersPace = 0.6;

    /// <summary>Where pace is all that counts.</summary>
    private static readonly ModeDefinition[] _modesOfPace = [WallModes.SphereClash, WallModes.TileFrenzy, Bounceball.Mode];

    /// <param name="words">With any, only the modes whose codes contain one are played; the others keep their rows.</param>
    public static int Write(string[] words)
    {
        var known = PartnerTable.Parse(File.ReadAllText(Path));
        List<string> lines = [PartnerTable.Head];
        foreach (var code in BattleRecords.Modes.SelectMany(static mode => mode.Codes.Take(BattleProtocol.Difficulties)))
        {
            var isAsked = words.Length == 0 || words.Any(word => code.Contains(word, StringComparison.OrdinalIgnoreCase));
            if (isAsked || !known.TryGetValue(code, out var scores)) scores = Measure(code);
            lines.Add(PartnerTable.Line(code, scores));
            Console.WriteLine(lines[^1]);
        }
        File.WriteAllLines(Path, lines);
        return 0;
    }

    private static PartnerScores Measure(string code)
    {
        var (weak, usual, strong) = (Play(code, Hand.Weak), Play(code, Hand.Usual), Play(code, Hand.Strong));
        var (initial, step) = (usual[0].InitialScore, weak.Concat(usual).Concat(strong).Aggregate(BigInteger.Zero, static (all, trial) => BigInteger.GreatestCommonDivisor(all, trial.ScoreStep)));
        var beginner = _modesOfPace.Any(mode => mode.Codes.Contains(code)) ? SlowDown(Mean(weak), initial) : Mean(weak);
        return new(initial, (int)step, beginner, Mean(usual), Mean(strong));
    }

    /// <summary>There are either fewer points in the same time, or the time for all of them is longer and costs more.</summary>
    private static Performance SlowDown(Performance hand, double initial) => initial == 0
        ? hand with { Score = hand.Score * BeginnersPace }
        : hand with { Score = initial - (initial - hand.Score) / BeginnersPace, Until = hand.From + (hand.Until - hand.From) / BeginnersPace };

    private static Trial[] Play(string code, Hand hand) =>
        [.. Enumerable.Range(1, Seeds).AsParallel().AsOrdered().Select(seed => Trial.Play(code, hand, (uint)seed, asBattle: true))];

    private static Performance Mean(Trial[] trials) =>
        new(trials.Average(static trial => trial.Stats.score), trials.Average(static trial => trial.SecondsToScore), trials.Average(static trial => trial.Seconds));
}
