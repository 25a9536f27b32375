using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Content.Pages.PageBuilding;

namespace Vantor.Content.Levels;

/// <summary>
/// The modes that players can choose from, and what a new player starts with. New modes go to the end of their skill, for
/// players' records go by the place.
/// </summary>
internal static class TrainingModes
{
    public static readonly Asset<MobileGamePresetsScriptableObject> All = new(() => new()
    {
        InitalSettings = new() { InitVolume = 0.8f },
        FlickingLevels =
        [
            Mode("quickSpheres", "Quick Spheres", "View quick spheres", QuickSpheres.Presets).Shows(StatKeys.Accuracy, StatKeys.AvgKillTime, StatKeys.KillRatio),
        ],
        SkillNames = [.. Texts("skill", "flicking", "tracking", "aimStrafing", "clicking", "survival", "targetSwitching")],
        DifficultyNames = [.. Texts("difficulty", "easy", "medium", "hard", "custom")],
    });

    /// <summary>What each mode tells the player before the first shot.</summary>
    public static IEnumerable<GameModeInstructionsInfo> Instructions => Each().Select(static mode => new GameModeInstructionsInfo
    {
        GameModeName = GameModeUtility.GetGameModeName(mode.GameCode)!,
        TitlelocalizedString = mode.NameStringRef,
        SubitlelocalizedString = mode.ScoreStringRef,
    });

    /// <summary>The scene and difficulty that a mode's full code stands for.</summary>
    public static string? FindScene(string code)
    {
        foreach (var mode in Each())
        {
            var difficulty = Array.FindIndex(mode.ParametersPreset, preset => preset.Parameters.levelInfo.game_mode == code);
            if (difficulty >= 0) return $"{mode.Scene}/{(Utils.Difficulties)difficulty}";
        }
        return null;
    }

    private static IEnumerable<TrainingModeData> Each() =>
        Enum.GetValues<Utils.TrainingSkills>().SelectMany(static skill => All.Value.GetPresetLevelDataArray(skill)!);

    /// <param name="key">Begins the entries of the mode's texts.</param>
    /// <param name="view">The scene of which the menu shows a still.</param>
    private static TrainingModeData Mode(string key, string name, string view, RequestParametersPreset[] presets) => new()
    {
        Name = name,
        NameStringRef = Text($"mode_{key}"),
        TargetStringRef = Text($"mode_{key}_targets"),
        ScoreStringRef = Text($"mode_{key}_score"),
        Preview = new LevelThumbnail(view, 1168, 752),
        ParametersPreset = presets,
    };

    private static IEnumerable<LocalizedString> Texts(string kind, params string[] names) => names.Select(name => Text($"{kind}_{name}"));
}
