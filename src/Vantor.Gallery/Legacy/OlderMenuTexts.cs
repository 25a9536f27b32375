using Vantor.Content;

namespace Vantor.Gallery;

/// <summary>What only the menus of the generation before say.</summary>
internal static class OlderMenuTexts
{
    public static Translations Pages => new()
    {
        // ---- older menu ----
        { "New", "جديد" },
        { "This run", "هذه الجولة" },
        { "Home", "الرئيسية" },
        { "Next mode", "النمط التالي" },

        // ---- desktop pause ----
        { "On the screen", "على الشاشة" },
        { "Spot light", "ضوء موجّه" },
        { "Figures and hints", "الأرقام والتلميحات" },
        { "Hints only", "التلميحات فقط" },
        { "Down the sights", "عبر المنظار" },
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
        { "A download that breaks off", "تنزيل ينقطع" },
        { "Restart the game", "إعادة تشغيل اللعبة" },
    };
}
