namespace Vantor.Services;

/// <summary>What both ends read from a full game code such as "qp-flick-spheres-2".</summary>
public static class GameCodes
{
    /// <summary>Skill and name, "flick-spheres"; none for a text that lacks the type or the difficulty's number.</summary>
    public static string? ModeKey(string code) =>
        code.Split('-') is ["mob" or "qp" or "as" or "a", .. { Length: > 0 } words, "1" or "2" or "3" or "4"] ? string.Join('-', words) : null;

    /// <summary>Each player sets a custom level as they like, so its scores can't be ranked.</summary>
    public static bool IsCustom(string code) => code.EndsWith("-4", StringComparison.Ordinal);

    /// <summary>The score of a reaction test is a time, so the lowest is the best.</summary>
    public static bool IsLowestBest(string code) => code.Split('-') is [_, "react", ..];

    /// <summary>Whether a score can be a best one. A reaction time of 1 or less means that nothing was hit.</summary>
    public static bool Counts(string code, int score) => score > (IsLowestBest(code) ? 1 : 0);

    /// <summary>Whether a score takes the place of the best so far, which is 0 when there is none.</summary>
    public static bool Beats(string code, int score, int best) =>
        Counts(code, score) && (!Counts(code, best) || (IsLowestBest(code) ? score < best : score > best));
}
