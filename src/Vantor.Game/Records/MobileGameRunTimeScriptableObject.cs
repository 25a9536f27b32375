using Vantor.Parameters;
using Vantor.Player;
using Vantor.Services;

namespace Vantor.Records;

/// <summary>
/// What the menus remember between sessions, and what a session and the menus tell each other. The stored fields are the
/// run-time data file, in this order.
/// </summary>
public sealed partial class MobileGameRunTimeScriptableObject : IAsset
{
    private const string FirstVersion = "1.01";
    private const int SkillCount = 6;

    [Stored] internal string _versionControl = FirstVersion;
    [Stored] internal string _versionControlClient = FirstVersion;

    /// <summary>A session has ended and the menu is to open with its results.</summary>
    [NotStored] public bool EndPlay;

    /// <summary>The player is in the battle menu, so the next results are those of a battle.</summary>
    [NotStored] public bool BattleMode;

    public bool AcceptedPolicy;

    /// <summary>Measures how long a level takes to load.</summary>
    [NotStored] public Timer LoadTimer = new();

    public int PlayFinishedCounter;
    public int PlayStartedCounter;
    public bool HasRated;
    public MobileMenuSelectedData RunTimeMenuSelectedData = new();
    public MobileContollerData RunTimeContollerData = new();
    public MobileSettingsData RunTimeSettingsData = new();
    public MobileScoreData RunTimeScoreData = new();
    [Stored] internal TrainingModeRunTimeData[] _flickingLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _trackingLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _aimStrafingLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _clickingLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _funLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _targetSwitchingLevels = [new()];

    /// <summary>How the last call of the statistics service went.</summary>
    public APIStatus APIstatus { get; set; }

    public VersionStatus VersionStatus { get; set; }

    /// <summary>The version of the app that last ran.</summary>
    public string VersionControl
    {
        get => _versionControl;
        set => _versionControl = value;
    }

    /// <summary>The version that the statistics service last named.</summary>
    public string VersionControlClient
    {
        get => _versionControlClient;
        set => _versionControlClient = value;
    }

    public TrainingModeRunTimeData[] FlickingLevels => _flickingLevels;
    public TrainingModeRunTimeData[] TrackingLevels => _trackingLevels;
    public TrainingModeRunTimeData[] AimStrafingLevels => _aimStrafingLevels;
    public TrainingModeRunTimeData[] ClickingLevels => _clickingLevels;
    public TrainingModeRunTimeData[] FunLevels => _funLevels;
    public TrainingModeRunTimeData[] TargetSwitchingLevels => _targetSwitchingLevels;

    public TrainingModeRunTimeData[]? GetRunTimeLevelDataArray(Utils.TrainingSkills skill) => skill switch
    {
        Utils.TrainingSkills.Flicking => _flickingLevels,
        Utils.TrainingSkills.Tracking => _trackingLevels,
        Utils.TrainingSkills.AimStrafing => _aimStrafingLevels,
        Utils.TrainingSkills.Clicking => _clickingLevels,
        Utils.TrainingSkills.Survival => _funLevels,
        Utils.TrainingSkills.TargetSwitching => _targetSwitchingLevels,
        _ => null,
    };

    /// <summary>The record of one mode; the last one for an index past the end.</summary>
    public TrainingModeRunTimeData GetRunTimeLevelData(Utils.TrainingSkills skill, int modeIndex)
    {
        var levels = GetRunTimeLevelDataArray(skill) ?? throw new ArgumentOutOfRangeException(nameof(skill), skill, null);
        return levels[Math.Min(modeIndex, levels.Length - 1)];
    }

    /// <summary>Takes over the initial settings.</summary>
    /// <param name="ingame">Leaves view and field of view as they are.</param>
    /// <param name="isStartUp">
    /// The very first start. A later reset leaves alone what isn't a setting of its page: the crosshair while aiming, and what
    /// the player has played and scored.
    /// </param>
    public void InitalizeFirstStartUp(MobileGamePresetsScriptableObject presets, bool ingame, bool isStartUp)
    {
        SettingsUtils.AdsToggle = 1;
        TakeInitialSettings(presets.InitalSettings, ingame, isStartUp);
        if (!isStartUp) return;
        ForgetLevels();
        MatchLevels(presets);
    }

    /// <summary>The part of <see cref="InitalizeFirstStartUp"/> that changes only this record's settings.</summary>
    internal void TakeInitialSettings(MobileInitalSettings initial, bool ingame, bool isStartUp)
    {
        var settings = RunTimeSettingsData;
        if (!ingame)
        {
            settings.IsFirstPerson = initial.GameInfo.pov == "first";
            settings.VFOV = initial.GameInfo.fov;
        }
        settings.Sensitivity = settings.RawSensitivity = initial.GameInfo.HipfireSensitivity;
        settings.AdsSensitivity = initial.InitAdsSensitivity;
        settings.UseAdsQuickFire = initial.InitAdsQuickFire;
        settings.UseGyro = initial.InitUseGyro;
        settings.GyroUse = initial.InitGyroUse;
        settings.GyroSensitivity = initial.GyroSensitivity;
        settings.GyroAdsSensitivity = initial.GyroAdsSensitivity;
        settings.AimAcceleration = initial.InitAimAcceleration;
        settings.UseAcceleration = initial.InitUseAimAcceleration;
        settings.AccelerationType = initial.InitAccelerationType;
        if (settings.AccelerationType != MobileInput.AccelerationType.None) settings.PrevAccelerationType = settings.AccelerationType;
        settings.Volume = initial.InitVolume;
        settings.UseRecoil = initial.InitUseRecoil;
        if (isStartUp) settings.ShowADSCrosshair = initial.InitShowADSCrosshair;
        settings.ShowFrameCounter = initial.InitShowFrameCounter;
        RunTimeContollerData.ControllerConfig = initial.InitControllerConfig;
        RunTimeContollerData.IsRightHanded = initial.InitRightHandedness;
    }

    /// <summary>Forgets everything but the touch layout.</summary>
    public void ResetModeRuntimeData()
    {
        RunTimeSettingsData = new MobileSettingsData();
        AcceptedPolicy = false;
        VersionControl = VersionControlClient = FirstVersion;
        PlayFinishedCounter = PlayStartedCounter = 0;
        HasRated = false;
        RunTimeMenuSelectedData = new MobileMenuSelectedData();
        RunTimeScoreData = new MobileScoreData();
        ForgetLevels();
    }

    public void ResetLastSelections() => RunTimeMenuSelectedData.LastSelectedModes = new int[SkillCount];

    /// <summary>Takes the end of a session in the selected mode for the player's best there, if it is.</summary>
    public void KeepBest(MobileUserStats stats)
    {
        var selection = RunTimeMenuSelectedData;
        var record = GetRunTimeLevelData(selection.SelectedSkill, selection.SelectedModeID);
        var difficulty = (int)selection.SelectedDifficulty;
        if (difficulty >= record.ScoreData.Length) Array.Resize(ref record.ScoreData, difficulty + 1);
        if (GameCodes.Beats(SingletonParameters.Level.game_mode, stats.score, record.ScoreData[difficulty]?.user.score ?? 0))
            record.ScoreData[difficulty] = new MobileScoreData { user = stats };
    }

    /// <summary>
    /// Sees to it that each mode has a record and that the last selected ones exist. New modes come at the end of their
    /// skill, so the records of the others stay.
    /// </summary>
    public void MatchLevels(MobileGamePresetsScriptableObject presets)
    {
        var selection = RunTimeMenuSelectedData;
        Array.Resize(ref selection.LastSelectedModes, SkillCount);
        for (var i = 0; i < SkillCount; i++)
        {
            var skill = (Utils.TrainingSkills)i;
            var count = presets.GetPresetLevelDataArray(skill)!.Length;
            ref var levels = ref LevelsOf(skill);
            var known = levels.Length;
            if (known != count) Array.Resize(ref levels, count);
            for (var mode = known; mode < count; mode++) levels[mode] = new TrainingModeRunTimeData();
            if ((uint)selection.LastSelectedModes[i] >= count) selection.LastSelectedModes[i] = 0;
        }
        if (GetRunTimeLevelDataArray(selection.SelectedSkill) is not { Length: > 0 })
            selection.SelectedSkill = Enum.GetValues<Utils.TrainingSkills>().FirstOrDefault(skill => LevelsOf(skill).Length > 0);
    }

    /// <summary>Gives every mode a fresh record.</summary>
    internal void ForgetLevels()
    {
        for (var skill = 0; skill < SkillCount; skill++)
        {
            var levels = LevelsOf((Utils.TrainingSkills)skill);
            for (var i = 0; i < levels.Length; i++) levels[i] = new TrainingModeRunTimeData();
        }
    }

    private ref TrainingModeRunTimeData[] LevelsOf(Utils.TrainingSkills skill)
    {
        switch (skill)
        {
            case Utils.TrainingSkills.Flicking: return ref _flickingLevels;
            case Utils.TrainingSkills.Tracking: return ref _trackingLevels;
            case Utils.TrainingSkills.AimStrafing: return ref _aimStrafingLevels;
            case Utils.TrainingSkills.Clicking: return ref _clickingLevels;
            case Utils.TrainingSkills.Survival: return ref _funLevels;
            case Utils.TrainingSkills.TargetSwitching: return ref _targetSwitchingLevels;
            default: throw new ArgumentOutOfRangeException(nameof(skill), skill, null);
        }
    }
}

public enum APIStatus
{
    Conected,
    NoConnection,
    NoPost,
    GotPost,
}

public enum VersionStatus
{
    UpToDate,
    UpdateAdvised,
    UpdateNecessary,
}
