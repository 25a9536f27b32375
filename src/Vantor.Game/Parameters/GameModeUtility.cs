using System.Globalization;
using System.Text.RegularExpressions;

namespace Vantor.Parameters;

/// <summary>
/// Takes game-mode codes apart: type word, skill word, name words and variant number joined by hyphens, as in
/// "mob-track-eagle-v-1". A part that a code lacks is none, never an error.
/// </summary>
public static partial class GameModeUtility
{
    public enum GameModes
    {
        QuickPlay,
        Academy,
        Assessment,
        None,
    }

    /// <summary>The type word, such as "qp".</summary>
    public static string? GetGameModeType(string? code) => Lower(TypeWord().Match(code ?? ""));

    public static GameModes GetGameModeTypeEnum(string? code) => GetGameModeType(code) switch
    {
        "qp" => GameModes.QuickPlay,
        "a" => GameModes.Academy,
        "as" => GameModes.Assessment,
        _ => GameModes.None,
    };

    /// <summary>The skill word, such as "flick": the second one that a hyphen follows.</summary>
    public static string? GetGameModeSkill(string? code) => Lower(WordBeforeHyphen().Match(code ?? "").NextMatch());

    public static Utils.TrainingSkills GetTrainingSkillsFromCode(string? skill) => skill?.ToLowerInvariant() switch
    {
        "flick" => Utils.TrainingSkills.Flicking,
        "track" => Utils.TrainingSkills.Tracking,
        "sa" => Utils.TrainingSkills.AimStrafing,
        "click" => Utils.TrainingSkills.Clicking,
        "ts" => Utils.TrainingSkills.TargetSwitching,
        _ => Utils.TrainingSkills.Survival,
    };

    public static Utils.TrainingSkills GetTrainingSkillsFromFullName(string? code) =>
        GetTrainingSkillsFromCode(GetGameModeSkill(code));

    /// <summary>The number at the end of the code; 0 without one.</summary>
    public static int GetGameModeVariant(string? code) =>
        int.TryParse(Variant().Match(code ?? "").Value, NumberStyles.None, CultureInfo.InvariantCulture, out var variant) ? variant : 0;

    /// <summary>Skill and name words, without type and variant: "track-eagle-v".</summary>
    public static string? GetGameModeName(string? code)
    {
        var words = Lower(Words().Match(code ?? ""));
        var type = GetGameModeType(code);
        if (words is null || type is null) return words;
        var start = type.Length + 1;
        return words.Length > start ? words[start..] : "";
    }

    private static string? Lower(Match match) => match.Success ? match.Value.ToLowerInvariant() : null;

    // [^\W\d] is a letter of any alphabet, or an underscore.

    [GeneratedRegex(@"^[^\W\d]+(?=-)")]
    private static partial Regex TypeWord();

    [GeneratedRegex(@"[^\W\d]+(?=-)")]
    private static partial Regex WordBeforeHyphen();

    [GeneratedRegex(@"[0-9]+\z")]
    private static partial Regex Variant();

    [GeneratedRegex(@"[^\W\d](?:[^\W\d]|-(?!\d))*")]
    private static partial Regex Words();
}
