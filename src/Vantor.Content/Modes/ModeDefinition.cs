using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Content.Pages.PageBuilding;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

/// <summary>
/// All that makes one training mode. The catalogue's levels, the menu's presets, the texts and the first look are made from the
/// list of these in <see cref="TrainingModes"/>.
/// </summary>
internal sealed record ModeDefinition
{
    private const int ThumbnailWidth = 1168, ThumbnailHeight = 752;
    private const float SecondsPerStill = 0.7f;

    /// <summary>Type, skill and name, without the number of the difficulty: "qp-flick-spheres".</summary>
    public required string Code { get; init; }

    /// <summary>Leaderboards are looked up by the English one.</summary>
    public required Translation Name { get; init; }

    /// <summary>What the targets do.</summary>
    public required Translation Targets { get; init; }

    /// <summary>What scores.</summary>
    public required Translation Scoring { get; init; }

    /// <summary>Further texts that its level shows.</summary>
    public Translations[] Texts { get; init; } = [];

    /// <summary>Several modes may share one.</summary>
    public required Level Level { get; init; }

    /// <summary>A scene that is only there to be photographed for the menu.</summary>
    public required Level Preview { get; init; }

    /// <summary>Variants of that scene which follow it in the menu, as a clip.</summary>
    public string[] ClipVariants { get; init; } = [];

    /// <summary>
    /// What makes the request of each difficulty, from easy to hard; a mode without difficulties has one. Code, names and scene
    /// are filled in from here.
    /// </summary>
    public required Func<RequestParameters>[] Difficulties { get; init; }

    /// <summary>What custom play lets the player vary, starting from Medium: fields that the level really reads. Without any there is no Custom.</summary>
    public CustomRow[] CustomRows { get; init; } = [];

    /// <summary>The keys of the statistics on its results: those that it really measures, seven at the most.</summary>
    public required string[] Statistics { get; init; }

    /// <summary>Such a mode has Easy and Medium at the least. It gets a weapon in the locker, and needs its rows from <c>bench/modes --partner</c>.</summary>
    public required bool AvailableInBattle { get; init; }

    /// <summary>The crosshair alone scores, so its battle weapon has nothing to upgrade.</summary>
    public bool NeedsNoShots { get; init; }

    /// <summary>Without them the menu shows neither a best nor a ranking for it.</summary>
    public bool KeepsRecords { get; init; } = true;

    public Utils.TrainingSkills Skill => GameModeUtility.GetTrainingSkillsFromFullName(CodeOf(Utils.Difficulties.Easy));

    /// <summary>The full code of each fixed difficulty.</summary>
    public IEnumerable<string> Codes => Difficulties.Select((_, difficulty) => CodeOf((Utils.Difficulties)difficulty));

    /// <summary>With that of Custom, where there is one.</summary>
    public IEnumerable<string> AllCodes => CustomRows.Length == 0 ? Codes : Codes.Append(CodeOf(Utils.Difficulties.Custom));

    /// <summary>The current run's presets, which the menu plays.</summary>
    public RequestParametersPreset[] Presets => TrainingModes.All.Value.FindMode(CodeOf(Utils.Difficulties.Easy))!.ParametersPreset;

    public IEnumerable<Translations> AllTexts =>
    [
        new Translations(LocalizationConstants.GENERAL_TABLE_REF)
        {
            [NameKey] = Name,
            [TargetsKey] = Targets,
            [ScoringKey] = Scoring,
            [InstructionsKey] = new($"{Targets.English}\n{Scoring.English}", $"{Targets.Arabic}\n{Scoring.Arabic}"),
        },
        .. Texts,
    ];

    /// <summary>What it tells the player before the first shot.</summary>
    public GameModeInstructionsInfo Instructions => new()
    {
        GameModeName = GameModeUtility.GetGameModeName(CodeOf(Utils.Difficulties.Easy))!,
        TitlelocalizedString = Text(NameKey),
        SubitlelocalizedString = Text(InstructionsKey),
    };

    private string NameKey => $"mode_{Code}";
    private string TargetsKey => $"{NameKey}_targets";
    private string ScoringKey => $"{NameKey}_score";
    private string InstructionsKey => $"{NameKey}_instructions";

    public string CodeOf(Utils.Difficulties difficulty) => $"{Code}-{(int)difficulty + 1}";

    /// <summary>The mode as the menus know it.</summary>
    public TrainingModeData MakeData()
    {
        var preview = Still(Preview.Name);
        List<RequestParametersPreset> presets = [.. Difficulties.Select((make, difficulty) => MakePreset(make(), (Utils.Difficulties)difficulty))];
        CustomPlayUtility.CustomPlayParameters? custom = null;
        if (CustomRows.Length > 0)
        {
            presets.Add(MakePreset(Difficulties[(int)Utils.Difficulties.Medium](), Utils.Difficulties.Custom));
            custom = CustomRow.Describe(Name.English, CustomRows, presets[^1].Parameters);
        }
        return new TrainingModeData
        {
            Name = Name.English,
            TargetInfo = Targets.English,
            ScoreInfo = Scoring.English,
            NameStringRef = Text(NameKey),
            TargetStringRef = Text(TargetsKey),
            ScoreStringRef = Text(ScoringKey),
            Preview = preview,
            SecondGenPreviewClip = ClipVariants.Length == 0 ? null
                : new([preview, .. ClipVariants.Select(variant => Still($"{Preview.Name}/{variant}"))], SecondsPerStill),
            AllowCustomPlay = custom is not null,
            CustomPlayParameters = custom,
            CustomPlayJSON = custom is null ? "" : Json.Write(custom),
            AvailableInBattleMode = AvailableInBattle,
            KeepsRecords = KeepsRecords,
            ParametersPreset = [.. presets],
        }.Shows(Statistics);
    }

    private static LevelThumbnail Still(string scene) => new(scene, ThumbnailWidth, ThumbnailHeight);

    private RequestParametersPreset MakePreset(RequestParameters request, Utils.Difficulties difficulty)
    {
        var level = request.levelInfo;
        (level.game_mode, level.game_variant) = (CodeOf(difficulty), (int)difficulty + 1);
        (level.name, level.nameSub, level.scene) = (Name.English, difficulty.ToString(), Level.Name);
        return new() { Name = level.game_mode, Parameters = request };
    }
}
