using Vantor.Engine;
using Vantor.Localization;

namespace Vantor.Content;

internal static class ArabicTexts
{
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

        ["difficulty_easy"] = "سهل",
        ["difficulty_medium"] = "متوسط",
        ["difficulty_hard"] = "صعب",
        ["difficulty_custom"] = "مخصص",
    };

    public static StringTable Statistics => new(LocalizationConstants.STATISTICS_TABLE_REF)
    {
        ["score"] = "النقاط",
        ["accuracy"] = "الدقة",
        ["criticalAccuracy"] = "دقة الإصابات الحرجة",
        ["firstShotAccuracy"] = "دقة الطلقة الأولى",
        ["killTime"] = "زمن الإسقاط",
        ["avgKillTime"] = "زمن الإسقاط",
        ["killRatio"] = "نسبة الإسقاط",
        ["totalKills"] = "الأهداف المسقطة",
        ["killsPerSecond"] = "الإسقاط في الثانية",
        ["dps"] = "الضرر في الثانية",
        ["damagePerSec"] = "الضرر في الثانية",
        ["dmgTaken"] = "الضرر المتلقى",
        ["avgTimeToTarget"] = "زمن الوصول إلى الهدف",
        ["avgReactionTime"] = "زمن رد الفعل",
        ["avgMovementReactionTime"] = "رد الفعل للحركة",
        ["avgTrackReactivityTime"] = "رد الفعل في التتبع",
        ["avgCorrectionTime"] = "زمن التصحيح",
        ["undershootPercentage"] = "قصر التصويب",
        ["overshootPercentage"] = "تجاوز الهدف",
        ["firstShotUndershootPercentage"] = "قصر الطلقة الأولى",
        ["firstShotOvershootPercentage"] = "تجاوز الطلقة الأولى",
        ["timeRemaining"] = "الوقت المتبقي",
        ["targets"] = "الأهداف",
        ["targetsRemaining"] = "الأهداف المتبقية",
        ["zombiesRemaining"] = "الزومبي المتبقون",
        ["shapesRemaining"] = "الأشكال المتبقية",
        ["shapeBonus"] = "مكافأة الشكل",
        ["lineBonus"] = "مكافأة الخط",
    };

    public static StringTable BattleMode => new(LocalizationConstants.BATTLEMODE_TABLE_REF)
    {
        ["battle"] = "المعركة",
    };
}
