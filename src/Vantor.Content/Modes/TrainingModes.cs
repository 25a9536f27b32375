using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Records;
using static Vantor.Content.Pages.PageBuilding;

namespace Vantor.Content.Modes;

/// <summary>The modes that players can choose from, and what a new player starts with.</summary>
internal static class TrainingModes
{
    /// <summary>In the menu's order. New modes go to the end of their skill, for players' records go by the place.</summary>
    public static IReadOnlyList<ModeDefinition> Definitions { get; } =
    [
        // Clicking
        WallModes.SphereClash,
        Goalkeeper.Mode,
        Bounceball.Mode,
        WallModes.TileFrenzy,
        GoFigure.Mode,

        // Flicking
        QuickSpheres.Mode,
        FlickingPeople.Mode,
        WallModes.FixedTargets,

        // Tracking
        IronBall.Mode,
        HumanoidTracking.Mode,
        EaglesNest.Horizontal,
        EaglesNest.Vertical,
        WallModes.WallTracking,
        HumanoidTracking.SensitivityCheck,

        // Aim strafing
        Skyfall.Mode,
        Skyfall.Footwork,
        BombSite.Mode,

        // Survival
        ZombieWaves.Mode,
        WallModes.Reaction,
        Assessment.Mode,

        // Target switching
        BotSwitch.Mode,
    ];

    public static readonly Asset<MobileGamePresetsScriptableObject> All = new(() => new()
    {
        InitalSettings = new() { InitVolume = 0.8f },
        FlickingLevels = ModesOf(Utils.TrainingSkills.Flicking),
        TrackingLevels = ModesOf(Utils.TrainingSkills.Tracking),
        AimStrafingLevels = ModesOf(Utils.TrainingSkills.AimStrafing),
        ClickingLevels = ModesOf(Utils.TrainingSkills.Clicking),
        FunLevels = ModesOf(Utils.TrainingSkills.Survival),
        TargetSwitchingLevels = ModesOf(Utils.TrainingSkills.TargetSwitching),
        SkillNames = [.. Texts("skill", "flicking", "tracking", "aimStrafing", "clicking", "survival", "targetSwitching")],
        DifficultyNames = [.. Texts("difficulty", "easy", "medium", "hard", "custom")],
    });

    /// <summary>The scenes that the modes play in and are photographed in, each once.</summary>
    public static IEnumerable<Level> Levels =>
        Definitions.SelectMany(static mode => new[] { mode.Level, mode.Preview }).DistinctBy(static level => level.Name);

    /// <summary>The level of each full code.</summary>
    public static Dictionary<string, Level> LevelsByCode =>
        Definitions.SelectMany(static mode => mode.AllCodes.Select(code => KeyValuePair.Create(code, mode.Level))).ToDictionary();

    public static IEnumerable<LevelThumbnail> Thumbnails =>
        Each().SelectMany(static mode => mode.SecondGenPreviewClip?.Stills ?? [mode.Preview!]).OfType<LevelThumbnail>();

    /// <summary>
    /// What a scene was opened for: by a full code, that mode, else the first that plays in it. A word such as "hard" goes before the
    /// code's own difficulty; with neither there is none, and the request that the menu has left stands.
    /// </summary>
    public static (ModeDefinition Mode, Utils.Difficulties? Difficulty) AskedOf(SceneBuilder scene)
    {
        var words = scene.Variant.Split('/');
        if (Definitions.FirstOrDefault(mode => mode.AllCodes.Contains(words[0])) is not { } asked)
            return (Definitions.First(mode => mode.Level.Name == scene.Scene.Name), DifficultyOf(scene.Variant));
        return (asked, words is [_, var word] ? DifficultyOf(word) : (Utils.Difficulties)(GameModeUtility.GetGameModeVariant(words[0]) - 1));
    }

    public static Utils.Difficulties? DifficultyOf(string word) =>
        word.Length == 0 ? null
        : Enum.TryParse<Utils.Difficulties>(word, ignoreCase: true, out var difficulty) && Enum.IsDefined(difficulty) ? difficulty
        : throw new ArgumentException($"\"{word}\" is no difficulty; there are easy, medium, hard and custom.", nameof(word));

    private static TrainingModeData[] ModesOf(Utils.TrainingSkills skill) =>
        [.. Definitions.Where(mode => mode.Skill == skill).Select(static mode => mode.MakeData())];

    private static IEnumerable<TrainingModeData> Each() =>
        Enum.GetValues<Utils.TrainingSkills>().SelectMany(static skill => All.Value.GetPresetLevelDataArray(skill)!);

    private static IEnumerable<LocalizedString> Texts(string kind, params string[] names) => names.Select(name => Text($"{kind}_{name}"));
}
