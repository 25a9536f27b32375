/*
 * Supplies the English wording of the string tables, keyed by identifier for general texts,
 * statistics, custom play and battle mode, and by the English sentence itself for pages. The keyed
 * tables are written out by hand and have to be kept in step with ArabicTexts. The page table is
 * derived instead: it takes its keys from ArabicPageTexts, so a page text is entered there and
 * appears here without further work. Each property builds a new table at every read.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;

namespace Vantor.Content;

/// <summary>
/// The wording is free to change in the keyed tables, since the identifier is what a caller asks
/// for. In Pages it is not, because there the text is the key.
/// </summary>
internal static class EnglishTexts
{
    /// <summary>
    /// Placeholders must match the values that the caller supplies, by name or by number:
    /// skill_opensIn with Hours 5 and Minutes 30 reads "Opens in 5 h 30 min". The three texts of a
    /// mode share a stem, as in mode_quickSpheres, with _targets and _score added for the two
    /// descriptions.
    /// </summary>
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

        ["skill_Clicking_about"] = "Hit each target, fast and clean",
        ["skill_Flicking_about"] = "One move, one shot",
        ["skill_Tracking_about"] = "Stay on a moving target",
        ["skill_AimStrafing_about"] = "Shoot while you move",
        ["skill_Survival_about"] = "Hold out, wave after wave",
        ["skill_TargetSwitching_about"] = "Pick the next one early",
        ["skill_oneMode"] = "1 mode",
        ["skill_modes"] = "{0} modes",
        ["skill_opensIn"] = "Opens in {Hours} h {Minutes} min",

        ["mode_best"] = "Best {0}",
        ["mode_quickSpheres"] = "Quick Spheres",
        ["mode_quickSpheres_targets"] = "Spheres appear in draws, up to three at a time, and wait for no one.",
        ["mode_quickSpheres_score"] = "The sooner a draw is cleared, the more it scores.",

        ["modes_yourBest"] = "Your best",
        ["results_thisRun"] = "This run",
        ["results_againstBest"] = "Against best",
        ["results_formerBest"] = "Former best {0}",
        ["results_newBest"] = "New best",
        ["results_betterThan"] = "Better than {0} % of players",
        ["results_up"] = "Up {0} since your last run",
        ["results_down"] = "Down {0} since your last run",

        ["difficulty_easy"] = "Easy",
        ["difficulty_medium"] = "Medium",
        ["difficulty_hard"] = "Hard",
        ["difficulty_custom"] = "Custom",
    };

    /// <summary>One entry for each key under which a statistic is counted.</summary>
    public static StringTable Statistics => new(LocalizationConstants.STATISTICS_TABLE_REF)
    {
        [StatKeys.Score] = "Score",
        [StatKeys.Accuracy] = "Accuracy",
        [StatKeys.CriticalAccuracy] = "Critical accuracy",
        [StatKeys.FirstShotAccuracy] = "First-shot accuracy",
        [StatKeys.KillTime] = "Time to kill",
        [StatKeys.AvgKillTime] = "Time to kill",
        [StatKeys.KillRatio] = "Kill ratio",
        [StatKeys.TotalKills] = "Kills",
        [StatKeys.KillsPerSecond] = "Kills per second",
        [StatKeys.Dps] = "Damage per second",
        [StatKeys.DamagePerSec] = "Damage per second",
        [StatKeys.DmgTaken] = "Damage taken",
        [StatKeys.AvgTimeToTarget] = "Time to target",
        [StatKeys.AvgReactionTime] = "Reaction time",
        [StatKeys.AvgMovementReactionTime] = "Reaction to movement",
        [StatKeys.AvgTrackReactivityTime] = "Tracking reaction",
        [StatKeys.AvgCorrectionTime] = "Correction time",
        [StatKeys.UndershootPercentage] = "Undershoot",
        [StatKeys.OvershootPercentage] = "Overshoot",
        [StatKeys.FirstShotUndershootPercentage] = "First-shot undershoot",
        [StatKeys.FirstShotOvershootPercentage] = "First-shot overshoot",
        [StatKeys.TimeRemaining] = "Time left",
        [StatKeys.Targets] = "Targets",
        [StatKeys.TargetsRemaining] = "Targets left",
        [StatKeys.ZombiesRemaining] = "Zombies left",
        [StatKeys.ShapesRemaining] = "Shapes left",
        [StatKeys.ShapeBonus] = "Shape bonus",
        [StatKeys.LineBonus] = "Line bonus",
    };

    /// <summary>
    /// Bound to its own table reference, so its key can't collide with one in General.
    /// </summary>
    public static StringTable CustomPlay => new(LocalizationConstants.CUSTOMPLAY_TABLE_REF)
    {
        ["empty"] = "",
    };

    /// <summary>Pages are built in English, so here each text stands for itself.</summary>
    public static StringTable Pages
    {
        // Walks through the whole list of page texts at every read, so the result is better kept
        // than asked for repeatedly.
        get
        {
            var table = new StringTable(LocalizationConstants.PAGES_TABLE_REF);
            // Key and value are the same string: "Submit" is filed under "Submit". A text that is
            // absent from the Arabic list gets no entry here either, so that list decides what
            // both languages cover.
            foreach (var text in ArabicPageTexts.All.Keys) table.Add(text, text);
            return table;
        }
    }

    /// <summary>
    /// One entry under the key that ArabicTexts uses too; renaming it means renaming it in both,
    /// and in CommonTexts.
    /// </summary>
    public static StringTable BattleMode => new(LocalizationConstants.BATTLEMODE_TABLE_REF)
    {
        ["battle"] = "Battle",
    };
}
