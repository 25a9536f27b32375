/*
 * Supplies the Arabic wording of three string tables: general texts, statistics and battle mode.
 * Each property creates a StringTable for a reference from LocalizationConstants and fills it by
 * key, so every read gives a fresh table and the properties share no state. EnglishTexts has
 * properties of the same names with the same keys. A key added to one of the two classes needs its
 * partner in the other, or the languages no longer cover the same texts.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;

namespace Vantor.Content;

/// <summary>
/// Keys are identifiers here, not English sentences, so the wording can change while the key stays.
/// What stands in braces is agreed with the caller: its name or number has to survive translation,
/// though its place in the sentence may move.
/// </summary>
internal static class ArabicTexts
{
    /// <summary>
    /// A skill has two keys that differ in case as well as in ending: skill_aimStrafing for its
    /// name, skill_AimStrafing_about for its description. A single mode has its own text without a
    /// number, as the noun changes its form; with 4 filled in, skill_modes reads "4 أنماط".
    /// </summary>
    public static StringTable General => new(LocalizationConstants.GENERAL_TABLE_REF)
    {
        ["countDown_getReady"] = "استعد",
        ["countDown_getReadyForWave"] = "استعد للموجة {Wave}",
        ["countDown_shootToStart"] = "أطلق النار للبدء",
        ["countDown_shootCircleToStart"] = "أصب الدائرة للبدء",
        ["countDown_shootCircleToContinue"] = "أصب الدائرة للمتابعة",
        ["countDown_lookDownShootToStart"] = "انظر إلى الأسفل وأطلق النار للبدء",
        ["countDown_trainingEnded"] = "انتهى التدريب",

        ["skill_flicking"] = "النقر السريع",
        ["skill_tracking"] = "التتبع",
        ["skill_aimStrafing"] = "التصويب أثناء الحركة",
        ["skill_clicking"] = "دقة النقر",
        ["skill_survival"] = "البقاء",
        ["skill_targetSwitching"] = "تبديل الأهداف",

        ["skill_Clicking_about"] = "أصب كل هدف بسرعة ودقة",
        ["skill_Flicking_about"] = "حركة واحدة وطلقة واحدة",
        ["skill_Tracking_about"] = "ابقَ على هدف متحرك",
        ["skill_AimStrafing_about"] = "أطلق النار وأنت تتحرك",
        ["skill_Survival_about"] = "اصمد موجة بعد موجة",
        ["skill_TargetSwitching_about"] = "اختر الهدف التالي مبكرًا",
        ["skill_oneMode"] = "نمط واحد",
        ["skill_modes"] = "{0} أنماط",
        ["skill_opensIn"] = "يفتح بعد {Hours} س {Minutes} د",

        ["mode_best"] = "الأفضل {0}",
        ["mode_quickSpheres"] = "كرات سريعة",
        ["mode_quickSpheres_targets"] = "تظهر الكرات على دفعات، حتى ثلاث معًا، ولا تنتظر أحدًا.",
        ["mode_quickSpheres_score"] = "كلما أنهيت الدفعة أسرع زادت نقاطك.",

        ["modes_yourBest"] = "أفضل نتيجة لك",
        ["results_thisRun"] = "هذه الجولة",
        ["results_againstBest"] = "مقارنة بالأفضل",
        ["results_formerBest"] = "الأفضل سابقًا {0}",
        ["results_newBest"] = "رقم قياسي جديد",
        ["results_betterThan"] = "أفضل من {0} % من اللاعبين",
        ["results_up"] = "ارتفعت {0} منذ جولتك الأخيرة",
        ["results_down"] = "انخفضت {0} منذ جولتك الأخيرة",

        ["difficulty_easy"] = "سهل",
        ["difficulty_medium"] = "متوسط",
        ["difficulty_hard"] = "صعب",
        ["difficulty_custom"] = "مخصص",
    };

    /// <summary>
    /// Keys are taken from StatKeys, so a changed value there carries over to this table. KillTime
    /// and AvgKillTime have the same text, as do Dps and DamagePerSec; each still needs its own
    /// entry, because a lookup goes by key and not by meaning.
    /// </summary>
    public static StringTable Statistics => new(LocalizationConstants.STATISTICS_TABLE_REF)
    {
        [StatKeys.Score] = "النقاط",
        [StatKeys.Accuracy] = "الدقة",
        [StatKeys.CriticalAccuracy] = "دقة الإصابات الحرجة",
        [StatKeys.FirstShotAccuracy] = "دقة الطلقة الأولى",
        [StatKeys.KillTime] = "زمن الإسقاط",
        [StatKeys.AvgKillTime] = "زمن الإسقاط",
        [StatKeys.KillRatio] = "نسبة الإسقاط",
        [StatKeys.TotalKills] = "الأهداف المسقطة",
        [StatKeys.KillsPerSecond] = "الإسقاط في الثانية",
        [StatKeys.Dps] = "الضرر في الثانية",
        [StatKeys.DamagePerSec] = "الضرر في الثانية",
        [StatKeys.DmgTaken] = "الضرر المتلقى",
        [StatKeys.AvgTimeToTarget] = "زمن الوصول إلى الهدف",
        [StatKeys.AvgReactionTime] = "زمن رد الفعل",
        [StatKeys.AvgMovementReactionTime] = "رد الفعل للحركة",
        [StatKeys.AvgTrackReactivityTime] = "رد الفعل في التتبع",
        [StatKeys.AvgCorrectionTime] = "زمن التصحيح",
        [StatKeys.UndershootPercentage] = "قصر التصويب",
        [StatKeys.OvershootPercentage] = "تجاوز الهدف",
        [StatKeys.FirstShotUndershootPercentage] = "قصر الطلقة الأولى",
        [StatKeys.FirstShotOvershootPercentage] = "تجاوز الطلقة الأولى",
        [StatKeys.TimeRemaining] = "الوقت المتبقي",
        [StatKeys.Targets] = "الأهداف",
        [StatKeys.TargetsRemaining] = "الأهداف المتبقية",
        [StatKeys.ZombiesRemaining] = "الزومبي المتبقون",
        [StatKeys.ShapesRemaining] = "الأشكال المتبقية",
        [StatKeys.ShapeBonus] = "مكافأة الشكل",
        [StatKeys.LineBonus] = "مكافأة الخط",
    };

    /// <summary>
    /// The key is the same as in EnglishTexts and CommonTexts, and just the wording is Arabic.
    /// </summary>
    public static StringTable BattleMode => new(LocalizationConstants.BATTLEMODE_TABLE_REF)
    {
        ["battle"] = "المعركة",
    };
}
