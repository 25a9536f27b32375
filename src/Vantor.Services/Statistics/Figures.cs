using System.Globalization;
using System.Text.Json;

namespace Vantor.Services;

/// <summary>The score and the statistics of one play, under the names that score queries answer with.</summary>
internal sealed class Figures
{
    private const string ScoreKey = "score";
    private const double NotMeasured = -1;

    private static readonly string[] _statistics =
    [
        "accuracy", "criticalAccuracy", "avgKillTime", "killRatio", "avgTimeToTarget", "avgReactionTime", "undershootPercentage",
        "overshootPercentage", "avgCorrectingTime", "avgMovementReactionTime", "dps", "firstShotAccuracy", "firstShotUndershootPercentage",
        "firstShotOvershootPercentage",
    ];

    /// <summary>Those of a mode that was never played.</summary>
    public Figures()
    {
        Values[ScoreKey] = 0;
        foreach (var name in _statistics) Values[name] = NotMeasured;
    }

    public Dictionary<string, double> Values { get; private init; } = [];
    public int Score => (int)Values[ScoreKey];

    /// <summary>A text that can't be read counts as none, or its player could never post a result of that mode again.</summary>
    public static Figures FromStored(string text) =>
        Wire.TryRead<Dictionary<string, double>>(text, out var values) && values.ContainsKey(ScoreKey) ? new() { Values = values } : new();

    /// <summary>From a session's object, or from an assessment's array of them: its whole scores add up, its statistics are averaged.</summary>
    public static Figures FromPost(JsonElement statistics)
    {
        List<Figures> levels = statistics.ValueKind == JsonValueKind.Array ? [.. statistics.EnumerateArray().Select(FromLevel)] : [FromLevel(statistics)];
        var whole = new Figures();
        whole.Values[ScoreKey] = Math.Clamp(levels.Sum(static level => Math.Truncate(level.Values[ScoreKey])), -int.MaxValue, int.MaxValue);
        foreach (var name in _statistics)
            whole.Values[name] = levels.Select(level => level.Values[name]).Where(static value => value >= 0).DefaultIfEmpty(NotMeasured).Average();
        return whole;
    }

    public string ToStored() => Wire.Write(Values);

    private static Figures FromLevel(JsonElement statistics)
    {
        if (statistics.ValueKind != JsonValueKind.Object) throw Refusal.Malformed("a result needs its statistics");
        var level = new Figures();
        foreach (var member in statistics.EnumerateObject())
        {
            var name = member.Name == "avgCorrectionTime" ? "avgCorrectingTime" : member.Name;
            if (!level.Values.ContainsKey(name)) continue;
            // A number or the text of one. A statistic such as 0 / 0 costs the player no result.
            if (double.TryParse(member.Value.ToString(), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && Math.Abs(value) <= int.MaxValue)
                level.Values[name] = value;
            else if (name == ScoreKey)
                throw Refusal.Malformed("the score must be a number of 32 bits");
        }
        return level;
    }
}
