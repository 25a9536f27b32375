/*
 * Defines keyed texts with the English and the Arabic side by side in one entry, for the general,
 * statistics, custom play and battle mode tables. Each property creates a Translations object for
 * a reference from LocalizationConstants and fills it through the indexer, so the two languages
 * can't drift apart in their keys. Nothing is cached: every read builds the table again, and a
 * caller that needs it often should hold on to the result. EnglishTexts and ArabicTexts fill
 * StringTables for the same references, one language at a time, and a change here does not reach
 * them.
 */
using Vantor.Foundation;
using Vantor.Localization;

namespace Vantor.Content;

/// <summary>Texts that the game asks for by a key, in more than one place.</summary>
internal static class CommonTexts
{
    /// <summary>
    /// The first argument is English, the second Arabic, and both must carry the same placeholders.
    /// These are numbered or named: home_offer with 6 and 40 reads "6 skills, 40 modes", while the
    /// Arabic puts each number after its label and so needs no plural to agree with it. In
    /// results_betterThan the percent sign belongs to the text, so the value for eighty percent is
    /// 80, not 0.8. The general keys are not the same set as in EnglishTexts: home_offer,
    /// modes_noRecords and results_first are found here, mode_quickSpheres, results_up and
    /// results_down there.
    /// </summary>
    public static Translations General => new(LocalizationConstants.GENERAL_TABLE_REF)
    {
        ["countDown_getReady"] = new("Get ready", "استعد"),
        ["countDown_getReadyForWave"] = new("Get ready for wave {NumberOfWaves}", "استعد للموجة {NumberOfWaves}"),
        ["countDown_shootToStart"] = new("Shoot to start", "أطلق النار للبدء"),
        ["countDown_shootCircleToStart"] = new("Shoot the circle to start", "أصب الدائرة للبدء"),
        ["countDown_shootCircleToContinue"] = new("Shoot the circle to go on", "أصب الدائرة للمتابعة"),
        ["countDown_lookDownShootToStart"] = new("Look down and shoot to start", "انظر إلى الأسفل وأطلق النار للبدء"),
        ["countDown_trainingEnded"] = new("Training over", "انتهى التدريب"),

        ["home_offer"] = new("{0} skills, {1} modes", "المهارات: {0}، الأنماط: {1}"),

        ["skill_flicking"] = new("Flicking", "التصويب الخاطف"),
        ["skill_tracking"] = new("Tracking", "التتبع"),
        ["skill_aimStrafing"] = new("Aim strafing", "التصويب المتحرك"),
        ["skill_clicking"] = new("Clicking", "دقة النقر"),
        ["skill_survival"] = new("Survival", "البقاء"),
        ["skill_targetSwitching"] = new("Target switching", "تبديل الأهداف"),

        ["skill_Clicking_about"] = new("Hit each target, fast and clean", "أصب كل هدف بسرعة ودقة"),
        ["skill_Flicking_about"] = new("One move, one shot", "حركة واحدة وطلقة واحدة"),
        ["skill_Tracking_about"] = new("Stay on a moving target", "ابقَ على هدف متحرك"),
        ["skill_AimStrafing_about"] = new("Shoot while you move", "أطلق النار وأنت تتحرك"),
        ["skill_Survival_about"] = new("Hold out, wave after wave", "اصمد موجة بعد موجة"),
        ["skill_TargetSwitching_about"] = new("Pick the next one early", "اختر الهدف التالي مبكرًا"),
        ["skill_oneMode"] = new("1 mode", "نمط واحد"),
        ["skill_modes"] = new("{0} modes", "{0} أنماط"),
        ["skill_opensIn"] = new("Opens in {Hours} h {Minutes} min", "يفتح بعد {Hours} س {Minutes} د"),

        ["mode_best"] = new("Best {0}", "الأفضل {0}"),

        ["modes_noRecords"] = new("No records", "بلا أرقام قياسية"),
        ["modes_noRecordsAbout"] = new(
            "You see your stats when it ends. They are not kept and not ranked.",
            "ترى إحصاءاتك عند النهاية، ولا تُحفظ ولا تدخل الترتيب."),
        ["modes_yourBest"] = new("Your best", "أفضل نتيجة لك"),
        ["results_thisRun"] = new("This session", "هذه الجلسة"),
        ["results_againstBest"] = new("Against best", "مقارنة بالأفضل"),
        ["results_formerBest"] = new("Former best {0}", "الأفضل سابقًا {0}"),
        ["results_newBest"] = new("New best", "رقم قياسي جديد"),
        ["results_betterThan"] = new("Better than {0} % of players", "أفضل من {0} % من اللاعبين"),
        ["results_first"] = new("Your first result: the one to beat", "نتيجتك الأولى: حاول تجاوزها"),

        ["difficulty_easy"] = new("Easy", "سهل"),
        ["difficulty_medium"] = new("Medium", "متوسط"),
        ["difficulty_hard"] = new("Hard", "صعب"),
        ["difficulty_custom"] = new("Custom", "مخصص"),
    };

    /// <summary>One entry for each key under which a statistic is counted.</summary>
    public static Translations Statistics => new(LocalizationConstants.STATISTICS_TABLE_REF)
    {
        [StatKeys.Score] = new("Score", "النقاط"),
        [StatKeys.Accuracy] = new("Accuracy", "الدقة"),
        [StatKeys.CriticalAccuracy] = new("Headshot accuracy", "دقة إصابات الرأس"),
        [StatKeys.FirstShotAccuracy] = new("First-shot accuracy", "دقة الطلقة الأولى"),
        [StatKeys.KillTime] = new("Time to kill", "زمن الإسقاط"),
        [StatKeys.AvgKillTime] = new("Time to kill", "زمن الإسقاط"),
        [StatKeys.KillRatio] = new("Kill ratio", "نسبة الإسقاط"),
        [StatKeys.TotalKills] = new("Kills", "الأهداف المسقطة"),
        [StatKeys.KillsPerSecond] = new("Kills per second", "الإسقاط في الثانية"),
        [StatKeys.Dps] = new("Damage per second", "الضرر في الثانية"),
        [StatKeys.DamagePerSec] = new("Damage per second", "الضرر في الثانية"),
        [StatKeys.DmgTaken] = new("Damage taken", "الضرر المتلقى"),
        [StatKeys.AvgTimeToTarget] = new("Time to target", "زمن الوصول إلى الهدف"),
        [StatKeys.AvgReactionTime] = new("Reaction time", "زمن رد الفعل"),
        [StatKeys.AvgMovementReactionTime] = new("Reaction to movement", "رد الفعل للحركة"),
        [StatKeys.AvgTrackReactivityTime] = new("Tracking reaction", "رد الفعل في التتبع"),
        [StatKeys.AvgCorrectionTime] = new("Correction time", "زمن التصحيح"),
        [StatKeys.UndershootPercentage] = new("Undershoot", "التوقف قبل الهدف"),
        [StatKeys.OvershootPercentage] = new("Overshoot", "تجاوز الهدف"),
        [StatKeys.FirstShotUndershootPercentage] = new("First-shot undershoot", "توقف الطلقة الأولى قبل الهدف"),
        [StatKeys.FirstShotOvershootPercentage] = new("First-shot overshoot", "تجاوز الطلقة الأولى للهدف"),
        [StatKeys.TimeRemaining] = new("Time left", "الوقت المتبقي"),
        [StatKeys.Targets] = new("Targets", "الأهداف"),
        [StatKeys.TargetsRemaining] = new("Targets left", "الأهداف المتبقية"),
        [StatKeys.ZombiesRemaining] = new("Zombies left", "الزومبي المتبقون"),
        [StatKeys.ShapesRemaining] = new("Shapes left", "الأشكال المتبقية"),
        [StatKeys.ShapeBonus] = new("Shape bonus", "مكافأة الشكل"),
        [StatKeys.LineBonus] = new("Line bonus", "مكافأة الخط"),
    };

    /// <summary>
    /// A table of its own with a single key. Texts for custom play belong in this initialiser and
    /// not in General, because the reference given to the constructor decides which table an entry
    /// is part of.
    /// </summary>
    public static Translations CustomPlay => new(LocalizationConstants.CUSTOMPLAY_TABLE_REF)
    {
        ["empty"] = new("", ""),
    };

    /// <summary>
    /// The same key may appear in several tables without a clash, as each property fills a separate
    /// object. This one has its English and Arabic in one entry, where EnglishTexts and ArabicTexts
    /// keep one language each.
    /// </summary>
    public static Translations BattleMode => new(LocalizationConstants.BATTLEMODE_TABLE_REF)
    {
        ["battle"] = new("Battle", "المعركة"),
    };
}
