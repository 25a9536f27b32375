using Vantor.Parameters;

namespace Vantor.Records;

/// <summary>
/// Every training mode a player can choose, by skill and in menu order, and the settings of a fresh installation. A mode is
/// named by its skill and index, or by its game code without type and variant; both ways lead here.
/// </summary>
public sealed class MobileGamePresetsScriptableObject : IAsset
{
    // Levels are fetched in this order.
    private static readonly Utils.TrainingSkills[] _sceneOrder =
    [
        Utils.TrainingSkills.AimStrafing, Utils.TrainingSkills.Clicking, Utils.TrainingSkills.Flicking,
        Utils.TrainingSkills.Survival, Utils.TrainingSkills.TargetSwitching, Utils.TrainingSkills.Tracking,
    ];

    public MobileInitalSettings InitalSettings { get; init; } = new();
    public TrainingModeData[] FlickingLevels { get; init; } = [];
    public TrainingModeData[] TrackingLevels { get; init; } = [];
    public TrainingModeData[] AimStrafingLevels { get; init; } = [];
    public TrainingModeData[] ClickingLevels { get; init; } = [];

    /// <summary>The modes of survival.</summary>
    public TrainingModeData[] FunLevels { get; init; } = [];

    public TrainingModeData[] TargetSwitchingLevels { get; init; } = [];

    /// <summary>What players call the skills, in the order of their numbers.</summary>
    public IReadOnlyList<LocalizedString> SkillNames { get; init; } = [];

    /// <summary>What players call the difficulties, in the order of their numbers.</summary>
    public IReadOnlyList<LocalizedString> DifficultyNames { get; init; } = [];

    private IEnumerable<TrainingModeData> AllModes => _sceneOrder.SelectMany(skill => GetPresetLevelDataArray(skill)!);

    public TrainingModeData[]? GetPresetLevelDataArray(Utils.TrainingSkills skill) => skill switch
    {
        Utils.TrainingSkills.Flicking => FlickingLevels,
        Utils.TrainingSkills.Tracking => TrackingLevels,
        Utils.TrainingSkills.AimStrafing => AimStrafingLevels,
        Utils.TrainingSkills.Clicking => ClickingLevels,
        Utils.TrainingSkills.Survival => FunLevels,
        Utils.TrainingSkills.TargetSwitching => TargetSwitchingLevels,
        _ => null,
    };

    public TrainingModeData GetPresetLevelData(Utils.TrainingSkills skill, int modeIndex) =>
        (GetPresetLevelDataArray(skill) ?? throw new ArgumentOutOfRangeException(nameof(skill), skill, null))[modeIndex];

    /// <summary>The mode that a request's full code belongs to, or none.</summary>
    public TrainingModeData? FindMode(string gameCode) =>
        AllModes.FirstOrDefault(mode => mode.IsPlayedAs(gameCode));

    /// <summary>Skill, place and difficulty of the preset that has exactly this code, or none.</summary>
    public (Utils.TrainingSkills Skill, int Mode, Utils.Difficulties Difficulty)? FindPreset(string gameCode)
    {
        foreach (var skill in _sceneOrder)
            foreach (var (index, mode) in GetPresetLevelDataArray(skill)!.Index())
                if (Array.FindIndex(mode.ParametersPreset, preset => preset.Parameters.levelInfo.game_mode == gameCode) is var difficulty and >= 0)
                    return (skill, index, (Utils.Difficulties)difficulty);
        return null;
    }

    public LocalizedString? GetSkillModeStringRef(Utils.TrainingSkills skill) => SkillNames.ElementAtOrDefault((int)skill);

    public LocalizedString? GetDifficultyStringRef(Utils.Difficulties difficulty) => DifficultyNames.ElementAtOrDefault((int)difficulty);

    /// <summary>The mode's code without type and variant: "flick-spheres" for "qp-flick-spheres-1".</summary>
    public string GetGameCodeFromGameIndexPair(Utils.GameModeIndexPair pair)
    {
        List<string> words = [.. GetPresetLevelData(pair.Skill, pair.ModeIndex).GameCode.Split('-')];
        if (words[0].ToLowerInvariant() is "mob" or "qp" or "as" or "a") words.RemoveAt(0);
        if (words.Count > 0 && int.TryParse(words[^1], out _)) words.RemoveAt(words.Count - 1);
        return string.Join('-', words);
    }

    /// <summary>Every mode under its short code, skill by skill. The pairs are new ones, with nothing unlocked.</summary>
    public OrderedDictionary<string, Utils.GameModeIndexPair> GetPairsByCode()
    {
        var pairs = new OrderedDictionary<string, Utils.GameModeIndexPair>();
        for (var skill = default(Utils.TrainingSkills); GetPresetLevelDataArray(skill) is { } modes; skill++)
        {
            for (var i = 0; i < modes.Length; i++)
            {
                var pair = new Utils.GameModeIndexPair(i, skill);
                pairs.TryAdd(GetGameCodeFromGameIndexPair(pair), pair);
            }
        }
        return pairs;
    }

    /// <summary>The first mode whose code holds the given short one; index -1 when the skill has none.</summary>
    public Utils.GameModeIndexPair GetGameIndexPairFromGameMode(string? code)
    {
        if (code?.Split('-') is not { Length: > 1 } words) return new Utils.GameModeIndexPair(0, Utils.TrainingSkills.Survival);
        var skill = GameModeUtility.GetTrainingSkillsFromCode(words[0]);
        var modes = GetPresetLevelDataArray(skill)!;
        return new Utils.GameModeIndexPair(Array.FindIndex(modes, mode => mode.GameCode.Contains(code, StringComparison.Ordinal)), skill);
    }

    /// <summary>The scene of every mode.</summary>
    public List<string> GetAllScenes(bool allowDuplicates)
    {
        var scenes = AllModes.Select(static mode => mode.Scene);
        return [.. allowDuplicates ? scenes : scenes.Distinct()];
    }

    public void ApplyPreviewCorrections()
    {
        foreach (var mode in AllModes) mode.PreviewClip = mode.SecondGenPreviewClip;
    }

    public void OnPostProcessScene() => ApplyPreviewCorrections();

    /// <summary>Writes all scene names in the form under which downloaded levels are found.</summary>
    public void CamelCaseAllSceneNames()
    {
        foreach (var preset in AllModes.SelectMany(static mode => mode.ParametersPreset))
            ContentBundleUtils.StandardizeSceneName(ref preset.Parameters.levelInfo.scene);
    }
}
