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

    /// <summary>A beginner's scores differ more.</summary>
    private const int Seeds = 4, BeginnersSeeds = 32;

    /// <summary>Where the weak hand, which never corrects an aim before the click, would beat a beginner.</summary>
    private static readonly ModeDefinition[] _modesOfCare =
        [WallModes.SphereClash, WallModes.TileFrenzy, WallModes.FixedTargets, FlickingPeople.Mode, Goalkeeper.Mode, Bounceball.Mode];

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
        var isBeginner = _modesOfCare.Any(mode => mode.Codes.Contains(code));
        var (weak, usual, strong) = (Play(code, Hand.Weak with { IsBeginner = isBeginner }), Play(code, Hand.Usual), Play(code, Hand.Strong));
        var (initial, step) = (usual[0].InitialScore, weak.Concat(usual).Concat(strong).Aggregate(BigInteger.Zero, static (all, trial) => BigInteger.GreatestCommonDivisor(all, trial.ScoreStep)));
        return new(initial, (int)step, Mean(weak), Mean(usual), Mean(strong));
    }

    private static Trial[] Play(string code, Hand hand) =>
        [.. Enumerable.Range(1, hand.IsBeginner ? BeginnersSeeds : Seeds).AsParallel().AsOrdered().Select(seed => Trial.Play(code, hand, (uint)seed, asBattle: true))];

    private static Performance Mean(Trial[] trials) =>
        new(trials.Average(static trial => trial.Stats.score), trials.Average(static trial => trial.SecondsToScore), trials.Average(static trial => trial.Seconds));
}
