using Vantor.Parameters;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Records;

/// <summary>One training mode: what the menu tells about it, and a request for each difficulty.</summary>
public sealed class TrainingModeData
{
    public TrainingModeData()
    {
    }

    public TrainingModeData(string name, Sprite? preview, string targetInfo, string scoreInfo) =>
        (Name, Preview, TargetInfo, ScoreInfo) = (name, preview, targetInfo, scoreInfo);

    public string Name { get; init; } = "Mode";

    /// <summary>The older menu puts a sticker on such a mode.</summary>
    public bool IsNew { get; init; }

    /// <summary>A thumbnail of the level.</summary>
    public Sprite? Preview { get; init; }

    /// <summary>Shown in place of the thumbnail.</summary>
    public PreviewClip? PreviewClip { get; set; }

    /// <summary>Takes the place of <see cref="PreviewClip"/> when the main menu is built, also when it is none.</summary>
    public PreviewClip? SecondGenPreviewClip { get; init; }

    /// <summary><see cref="TargetStringRef"/> in plain English.</summary>
    public string TargetInfo { get; init; } = "Shoot the targets as fast you can.";

    /// <summary><see cref="ScoreStringRef"/> in plain English.</summary>
    public string ScoreInfo { get; init; } = "The faster you shoot each target, the higher your score will be.";

    public LocalizedString NameStringRef { get; init; } = new();

    /// <summary>What the targets do.</summary>
    public LocalizedString TargetStringRef { get; init; } = new();

    /// <summary>What scores.</summary>
    public LocalizedString ScoreStringRef { get; init; } = new();

    /// <summary>Players may set the level's variables themselves.</summary>
    public bool AllowCustomPlay { get; init; }

    public bool UseCustomJSON { get; init; }

    /// <summary>What the editor offers.</summary>
    public CustomPlayUtility.CustomPlayParameters? CustomPlayParameters { get; init; }

    /// <summary>While it is blank the mode has no editor.</summary>
    public string CustomPlayJSON { get; init; } = "";

    public bool AvailableInBattleMode { get; init; } = true;

    /// <summary>Its sessions are posted, so it has a best and a ranking.</summary>
    public bool KeepsRecords { get; init; } = true;

    /// <summary>
    /// Easy, medium, hard and custom, as many as there are. The first stands for the whole mode, custom play starts from
    /// the second and keeps its level in the last.
    /// </summary>
    public RequestParametersPreset[] ParametersPreset { get; init; } = [];

    /// <summary>
    /// What the results show. Keys and order are those of <see cref="MakeStatistics"/>; name the ones in use with <see cref="Shows"/>.
    /// </summary>
    public List<StatsUiSettings> StatTypePresets { get; private set; } = MakeStatistics();

    /// <summary>Type, skill, name and variant of the first preset.</summary>
    public string GameCode => ParametersPreset[0].Parameters.levelInfo.game_mode;

    public string Scene => ParametersPreset[0].Parameters.levelInfo.scene;

    /// <summary>That of a difficulty; the last one for a difficulty that the mode lacks, none for a mode without presets.</summary>
    public RequestParametersPreset? PresetFor(Utils.Difficulties difficulty) =>
        ParametersPreset.ElementAtOrDefault(Math.Min((int)difficulty, ParametersPreset.Length - 1));

    /// <summary>Whether a full code, as in a request, is that of one of the mode's difficulties.</summary>
    public bool IsPlayedAs(string gameCode) => ParametersPreset.Any(preset => preset.Parameters.levelInfo.game_mode == gameCode);

    /// <summary>Puts the statistics with these keys on the mode's results.</summary>
    public TrainingModeData Shows(params ReadOnlySpan<string> keys)
    {
        foreach (var statistic in StatTypePresets) statistic.UseStats = keys.Contains(statistic.VariableKey);
        return this;
    }

    /// <summary>Goes back to the usual statistics, none of them shown.</summary>
    public void ResetStatsTypes() => StatTypePresets = MakeStatistics(" %");

    private static List<StatsUiSettings> MakeStatistics(string unit = "") =>
    [
        Share("Accuracy", StatKeys.Accuracy, 1),
        Share("Crit Accuracy", StatKeys.CriticalAccuracy, 1),
        Duration("avg KillTime", StatKeys.AvgKillTime),
        Share("kill Ratio", StatKeys.KillRatio, 0),
        Duration("avg Time To Target", StatKeys.AvgTimeToTarget),
        Duration("avg Reaction Time", StatKeys.AvgReactionTime),
        Share("Undershoot" + unit, StatKeys.UndershootPercentage, 1),
        Share("Overshoot" + unit, StatKeys.OvershootPercentage, 1),
        Duration("avg Correcting Time", StatKeys.AvgCorrectionTime),
        Share("first Shot Accuracy", StatKeys.FirstShotAccuracy, 0),
        Duration("avg Movement Reaction Time", StatKeys.AvgMovementReactionTime),
        new(false, "DPS", StatKeys.Dps, 0, 0, StatistickType.Default, ProcentileType.None),
        Share("first Shot Undershoot" + unit, StatKeys.FirstShotUndershootPercentage, 0),
        Share("first Shot Overshoot" + unit, StatKeys.FirstShotOvershootPercentage, 0),
    ];

    private static StatsUiSettings Share(string title, string key, int precision) =>
        new(false, title, key, 0, precision, StatistickType.Procentile, ProcentileType.None);

    private static StatsUiSettings Duration(string title, string key) =>
        new(false, title, key, 0, 0, StatistickType.Time, TimeUnitType.Millieseconds);
}
