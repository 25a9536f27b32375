/*
 * Pairs the English texts of the settings, the graphics warning and the advice on low frame rates
 * with their Arabic ones. The English text is also the key of its entry, so a page's wording has
 * to equal the left column character for character to find its translation. Texts.All takes the
 * table in, and Translations.In then splits it into one StringTable per language.
 */
namespace Vantor.Content;

/// <summary>The mouse, the keys, and what is said about a machine that is too slow.</summary>
internal static class SettingsTexts
{
    /// <summary>
    /// An expression body, so each read builds a new table. Every row calls Translations.Add, which
    /// ends in Dictionary.Add: a second row with the same English text, say another "Yes", throws
    /// an ArgumentException while the table is built, and with it the static initialisation of
    /// Texts fails. A \n belongs to the key too, so moving a line break on the page means moving it
    /// here as well.
    /// </summary>
    public static Translations Pages => new()
    {
        { "Degrees per mouse count at sensitivity 1", "درجات لكل نبضة فأرة عند الحساسية 1" },
        { "First person", "منظور الشخص الأول" },
        { "Not supported", "غير مدعوم" },
        { "Use downloaded levels", "استخدام المراحل المنزّلة" },
        { "PRESS A KEY", "اضغط مفتاحًا" },
        { "NOT ASSIGNED", "غير معيّن" },
        { "Left click", "النقر الأيسر" },
        { "Right click", "النقر الأيمن" },
        { "Middle click", "النقر الأوسط" },
        { "Space", "المسافة" },

        { "Graphics Warning!", "تحذير بشأن الرسوميات!" },
        {
            "Because your device has 1GB of RAM or less, you might encounter issues running the game at the High Graphics setting. Are you sure you want to switch to High Graphics?",
            "ذاكرة جهازك غيغابايت واحد أو أقل، وقد تواجه مشكلات عند تشغيل اللعبة برسوميات عالية. هل تريد التبديل إلى الرسوميات العالية؟"
        },
        { "Yes", "نعم" },

        { "Low frame rate", "معدل إطارات منخفض" },
        { "The game runs too slowly here\nto measure your aim fairly.", "تعمل اللعبة هنا ببطء\nلا يسمح بقياس تصويبك بإنصاف." },
        { "Stop checking", "إيقاف الفحص" },
        { "Keep playing", "متابعة اللعب" },
        { "Lower quality", "خفض الجودة" },
        { "Help", "مساعدة" },
        { "Raising the frame rate", "رفع معدل الإطارات" },
        { "Make the window smaller", "صغّر النافذة" },
        { "Fewer pixels help most. F11 leaves full screen.", "تقليل البكسلات هو الأنفع. المفتاح F11 ينهي ملء الشاشة." },
        { "Install the driver of your graphics card", "ثبّت مشغّل بطاقة الرسوميات" },
        { "Without it the processor has to draw everything.", "من دونه يرسم المعالج كل شيء بنفسه." },
        { "Close other programs", "أغلق البرامج الأخرى" },
        { "Browsers, recorders and video calls take their share.", "المتصفحات وبرامج التسجيل ومكالمات الفيديو تأخذ نصيبها." },
        { "Plug a laptop in", "صِل الحاسوب المحمول بالكهرباء" },
        { "On battery it slows itself down.", "على البطارية يخفض سرعته." },
        { "Switch vertical sync off", "أوقف المزامنة العمودية" },
        { "It is in the settings, under General, with the frame rate's limit.", "تجدها في الإعدادات، في قسم عام، مع حد معدل الإطارات." },
    };
}
