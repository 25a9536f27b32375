namespace Vantor.Foundation;

/// <summary>
/// The keys under which statistics are counted, shown, translated and sent to the statistics service. The service and stored
/// records know them by these texts.
/// </summary>
public static class StatKeys
{
    // Points
    public const string Score = "score";
    public const string ShapeBonus = "shapeBonus";
    public const string LineBonus = "lineBonus";
    public const string MoveReactionBonus = "moveReactionBonus";

    // Shots
    public const string Accuracy = "accuracy";
    public const string CriticalAccuracy = "criticalAccuracy";
    public const string FirstShotAccuracy = "firstShotAccuracy";
    public const string UndershootPercentage = "undershootPercentage";
    public const string OvershootPercentage = "overshootPercentage";
    public const string FirstShotUndershootPercentage = "firstShotUndershootPercentage";
    public const string FirstShotOvershootPercentage = "firstShotOvershootPercentage";

    // Kills and damage
    public const string TotalKills = "totalKills";
    public const string KillRatio = "killRatio";
    public const string KillsPerSecond = "killsPerSecond";
    public const string Dps = "dps";
    public const string DamagePerSec = "damagePerSec";
    public const string DmgTaken = "dmgTaken";

    // Times
    public const string KillTime = "killTime";
    public const string TimeToKillTime = "timeToKillTime";
    public const string AvgKillTime = "avgKillTime";
    public const string AvgTimeToTarget = "avgTimeToTarget";
    public const string AvgReactionTime = "avgReactionTime";
    public const string AvgMovementReactionTime = "avgMovementReactionTime";
    public const string AvgTrackReactivityTime = "avgTrackReactivityTime";
    public const string AvgCorrectionTime = "avgCorrectionTime";

    /// <summary>The same, as it is posted.</summary>
    public const string AvgCorrectingTime = "avgCorrectingTime";

    // What is left of a session
    public const string TimeRemaining = "timeRemaining";
    public const string Targets = "targets";
    public const string TargetsRemaining = "targetsRemaining";
    public const string ZombiesRemaining = "zombiesRemaining";
    public const string ShapesRemaining = "shapesRemaining";

    // The same, as shown by end conditions
    public const string TimerEnd = "timerEnd";
    public const string KillCount = "killCount";
    public const string SurvivalTimerEnd = "survivalTimerEnd";
    public const string SurvivalKillCount = "survivalKillCount";
}
