/*
 * Supplies Arabic wording for texts of the older menu, the desktop pause and the loader, grouped
 * by page. Each key is the English text itself, so a label such as "Two scenes" in LoaderLevel has
 * to be changed here as well, or it no longer matches its translation.
 */
using Vantor.Content;

namespace Vantor.Gallery;

/// <summary>What only the menus of the generation before say.</summary>
internal static class OlderMenuTexts
{
    /// <summary>
    /// Builds a new table on each read, so a caller that needs it repeatedly should hold on to the
    /// result. Case and punctuation count in keys such as "MOVE" or "One scene, downloaded".
    /// </summary>
    public static Translations Pages => new()
    {
        // ---- older menu ----
        { "New", "جديد" },
        { "This session", "هذه الجلسة" },
        { "Home", "الرئيسية" },
        { "Next mode", "النمط التالي" },
        { "MOVE", "الحركة" },
        { "AIM", "التصويب" },
        { "SHOOT", "الإطلاق" },

        // ---- desktop pause ----
        { "On the screen", "على الشاشة" },
        { "Spot light", "ضوء موجّه" },
        { "Stats and hints", "الإحصاءات والتلميحات" },
        { "Hints only", "التلميحات فقط" },
        { "Aim mode", "طريقة التصويب" },
        { "Toggle", "ضغطة واحدة" },
        { "Hold", "ضغط مستمر" },
        { "Quick Spheres", "كرات سريعة" },
        { "Hit markers", "علامات الإصابة" },
        { "Green", "أخضر" },
        { "White", "أبيض" },
        { "Yellow", "أصفر" },
        { "Blue", "أزرق" },
        { "Purple", "بنفسجي" },
        { "Shape", "الشكل" },
        { "Small", "صغير" },
        { "Large", "كبير" },

        // ---- loader ----
        { "One scene", "مشهد واحد" },
        { "One scene, downloaded", "مشهد واحد مُنزَّل" },
        { "Two scenes", "مشهدان" },
        { "Two scenes, downloaded", "مشهدان مُنزَّلان" },
        { "An interrupted download", "تنزيل ينقطع" },
        { "Restart the game", "إعادة تشغيل اللعبة" },
    };
}
