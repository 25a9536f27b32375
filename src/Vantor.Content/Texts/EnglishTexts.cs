using Vantor.Engine;
using Vantor.Localization;

namespace Vantor.Content;

internal static class EnglishTexts
{
    public static StringTable General => new(LocalizationConstants.GENERAL_TABLE_REF)
    {
        ["countDown_getReady"] = "Get ready",
        ["countDown_getReadyForWave"] = "Get ready for wave {Wave}",
        ["countDown_shootToStart"] = "Shoot to start",
        ["countDown_shootCircleToStart"] = "Shoot the circle to start",
        ["countDown_shootCircleToContinue"] = "Shoot the circle to go on",
        ["countDown_lookDownShootToStart"] = "Look down and shoot to start",
        ["countDown_trainingEnded"] = "Training over",

        ["skill_flicking"] = "Flicking",
        ["skill_tracking"] = "Tracking",
        ["skill_aimStrafing"] = "Aim strafing",
        ["skill_clicking"] = "Clicking",
        ["skill_survival"] = "Survival",
        ["skill_targetSwitching"] = "Target switching",

        ["difficulty_easy"] = "Easy",
        ["difficulty_medium"] = "Medium",
        ["difficulty_hard"] = "Hard",
        ["difficulty_custom"] = "Custom",
    };

    /// <summary>One entry for each key under which a statistic is counted.</summary>
    public static StringTable Statistics => new(LocalizationConstants.STATISTICS_TABLE_REF)
    {
        ["score"] = "Score",
        ["accuracy"] = "Accuracy",
        ["criticalAccuracy"] = "Critical accuracy",
        ["firstShotAccuracy"] = "First-shot accuracy",
        ["killTime"] = "Time to kill",
        ["avgKillTime"] = "Time to kill",
        ["killRatio"] = "Kill ratio",
        ["totalKills"] = "Kills",
        ["killsPerSecond"] = "Kills per second",
        ["dps"] = "Damage per second",
        ["damagePerSec"] = "Damage per second",
        ["dmgTaken"] = "Damage taken",
        ["avgTimeToTarget"] = "Time to target",
        ["avgReactionTime"] = "Reaction time",
        ["avgMovementReactionTime"] = "Reaction to movement",
        ["avgTrackReactivityTime"] = "Tracking reaction",
        ["avgCorrectionTime"] = "Correction time",
        ["undershootPercentage"] = "Undershoot",
        ["overshootPercentage"] = "Overshoot",
        ["firstShotUndershootPercentage"] = "First-shot undershoot",
        ["firstShotOvershootPercentage"] = "First-shot overshoot",
        ["timeRemaining"] = "Time left",
        ["targets"] = "Targets",
        ["targetsRemaining"] = "Targets left",
        ["zombiesRemaining"] = "Zombies left",
        ["shapesRemaining"] = "Shapes left",
        ["shapeBonus"] = "Shape bonus",
        ["lineBonus"] = "Line bonus",
    };

    public static StringTable CustomPlay => new(LocalizationConstants.CUSTOMPLAY_TABLE_REF)
    {
        ["empty"] = "",
    };

    public static StringTable BattleMode => new(LocalizationConstants.BATTLEMODE_TABLE_REF)
    {
        ["battle"] = "Battle",
    };
}
