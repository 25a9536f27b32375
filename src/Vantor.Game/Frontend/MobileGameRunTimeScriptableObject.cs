using Vantor.Player;

namespace Vantor.Frontend;

/// <summary>What the menus remember between sessions, and what a session and the menus tell each other.</summary>
public sealed class MobileGameRunTimeScriptableObject : IAsset
{
    [NotStored] public bool EndPlay;
    [NotStored] public bool BattleMode;
    [NotStored] public Timer LoadTimer = new();
    public MobileMenuSelectedData RunTimeMenuSelectedData = new();
    public MobileContollerData RunTimeContollerData = new();
    public MobileSettingsData RunTimeSettingsData = new();
    [Stored] internal TrainingModeRunTimeData[] _flickingLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _trackingLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _aimStrafingLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _clickingLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _funLevels = [new()];
    [Stored] internal TrainingModeRunTimeData[] _targetSwitchingLevels = [new()];

    /// <summary>How the last call of the statistics service went.</summary>
    public APIStatus APIstatus { get; set; }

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

    public sealed class MobileMenuSelectedData
    {
        public Utils.TrainingSkills SelectedSkill = Utils.TrainingSkills.Clicking;
        public int SelectedModeID;
        public Utils.Difficulties SelectedDifficulty;
    }

    /// <summary>The touch layout in use.</summary>
    public sealed class MobileContollerData
    {
        public MobileControllerConfig.ContollerConfigs ControllerConfig;
        public bool IsRightHanded = true;
    }

    public sealed class MobileSettingsData
    {
        public float FOV = 60;
        public float VFOV = 60; // vertical degrees
        public float Sensitivity = 0.433f; // as the pause page shows it
        public float RawSensitivity = 1.3f; // as the view turns
        public float AdsSensitivity = 0.75f;
        public bool UseAdsQuickFire;
        public bool IsFirstPerson = true;
        public bool UseGyro;
        public int GyroUse; // 0 always, 1 from the hip only, 2 while aiming only
        public float GyroSensitivity = 1;
        public float GyroAdsSensitivity = 1;
        public float AimAcceleration = 1;
        public bool UseAcceleration = true;
        public MobileInput.AccelerationType AccelerationType;
        public MobileInput.AccelerationType PrevAccelerationType;
        public bool UseRecoil;
        public bool ShowADSCrosshair = true;
        public bool ShowFrameCounter;
        public float Volume = 0.8f;
    }

    public sealed class TrainingModeRunTimeData
    {
        public Utils.Difficulties LastSelectedDifficulty;

        /// <summary>The last answer of the statistics service for each difficulty.</summary>
        public MobileScoreData?[] ScoreData = new MobileScoreData?[4];
    }

    /// <summary>An answer of the statistics service.</summary>
    public sealed class MobileScoreData
    {
        public MobileUserStats user = new();
        public int percentile = 100;
        public int percentage_change;

        public override string ToString() => $"{user.score}, {user.accuracy}, {percentile}";
    }

    /// <summary>The end statistics of one session; -1 stands for what was not measured.</summary>
    public sealed class MobileUserStats
    {
        public int score;
        public float accuracy = -1;
        public float criticalAccuracy = -1;
        public float avgKillTime = -1;
        public float killRatio = -1;
        public float avgTimeToTarget = -1;
        public float avgReactionTime = -1;
        public float undershootPercentage = -1;
        public float overshootPercentage = -1;
        public float avgCorrectingTime = -1;
        public float avgMovementReactionTime = -1;
        public float dps = -1;
        public float firstShotAccuracy = -1;
        public float firstShotUndershootPercentage = -1;
        public float firstShotOvershootPercentage = -1;
    }
}

public enum APIStatus
{
    Conected,
    NoConnection,
    NoPost,
    GotPost,
}
