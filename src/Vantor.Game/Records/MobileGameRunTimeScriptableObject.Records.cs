using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Records;

// The records in the run-time data file. The names and the order of their fields are the file's.
public sealed partial class MobileGameRunTimeScriptableObject
{
    public sealed class MobileMenuSelectedData
    {
        public Utils.TrainingSkills SelectedSkill = Utils.TrainingSkills.Clicking;
        public int SelectedModeID;
        public Utils.Difficulties SelectedDifficulty;

        /// <summary>The last mode of each skill, by the skill's number.</summary>
        public int[] LastSelectedModes = new int[SkillCount];

        /// <summary>The skills as their cards stand on the training page.</summary>
        public int[] SkillTrainingCardOrder = [3, 0, 1, 2, 4, 5];

        public int SelectedBattleModeWeapon;
    }

    /// <summary>The touch layout in use.</summary>
    public sealed class MobileContollerData
    {
        public MobileControllerConfig.ContollerConfigs ControllerConfig;
        public bool IsRightHanded = true;
    }

    public sealed class MobileSettingsData : IStoredHooks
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

        // With a view that spins or stands still nobody would find the way to the settings.
        void IStoredHooks.AfterRead()
        {
            VFOV = Math.Clamp(VFOV, 20, 120);
            RawSensitivity = Math.Clamp(RawSensitivity, 0.01f, 50);
            AdsSensitivity = Math.Clamp(AdsSensitivity, 0.01f, 50);
            GyroSensitivity = Math.Clamp(GyroSensitivity, 0.01f, 50);
            GyroAdsSensitivity = Math.Clamp(GyroAdsSensitivity, 0.01f, 50);
            Volume = Maths.Clamp01(Volume);
            if (GyroUse is < 0 or > 2) GyroUse = 0;
        }

        /// <summary>As the player set it.</summary>
        public float CurrentSensitivity => RawSensitivity;

        /// <summary>Has a request go by the player's own view and aim.</summary>
        public void CopyTo(SingletonParameters.RequestParameters request)
        {
            request.gameInfo.fov = VFOV;
            request.gameInfo.HipfireSensitivity = RawSensitivity;
            request.gameInfo.pov = IsFirstPerson ? "first" : "third";
            request.levelInfo.enableRecoil = UseRecoil;
            foreach (var weapon in request.weapons) weapon.attachment.scopeSensitivity = AdsSensitivity;
        }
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

        /// <summary>False, with a percentile of -1, while too few have played the mode to compare them.</summary>
        public bool HasPercentile => percentile >= 0;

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

        /// <summary>The statistic with a key of <see cref="StatKeys"/>.</summary>
        public float ValueOf(string key) => key switch
        {
            StatKeys.Accuracy => accuracy,
            StatKeys.CriticalAccuracy => criticalAccuracy,
            StatKeys.AvgKillTime => Mean(avgKillTime),
            StatKeys.KillRatio => killRatio,
            StatKeys.AvgTimeToTarget => Mean(avgTimeToTarget),
            StatKeys.AvgReactionTime => Mean(avgReactionTime),
            StatKeys.UndershootPercentage => undershootPercentage,
            StatKeys.OvershootPercentage => overshootPercentage,
            StatKeys.AvgCorrectionTime => Mean(avgCorrectingTime),
            StatKeys.FirstShotAccuracy => firstShotAccuracy,
            StatKeys.AvgMovementReactionTime => Mean(avgMovementReactionTime),
            StatKeys.Dps => dps,
            StatKeys.FirstShotUndershootPercentage => firstShotUndershootPercentage,
            StatKeys.FirstShotOvershootPercentage => firstShotOvershootPercentage,
            _ => throw new ArgumentOutOfRangeException(nameof(key), key, "No such end statistic."),
        };

        /// <summary>Nothing takes no time: sessions write 0 for the mean of no samples.</summary>
        private static float Mean(float seconds) => seconds > 0 ? seconds : -1;
    }
}
