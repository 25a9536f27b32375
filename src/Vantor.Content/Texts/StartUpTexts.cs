/*
 * Pairs the English texts of start-up, policy, home page, store and error popups with their Arabic
 * ones, and keeps the loading hints in a table of their own. English is both the shown text and
 * the key of its entry, so a page and its row here have to change together, down to spelling,
 * punctuation and line breaks. Texts.All lists both tables separately. Both carry the same default
 * table name, yet duplicates are only caught within one Translations: a text repeated inside Pages
 * throws while it is built, whereas one that stands in Pages and in Hints does not.
 */
namespace Vantor.Content;

/// <summary>What the start-up, the loaders and the menu's popups say.</summary>
internal static class StartUpTexts
{
    /// <summary>One of these shows while a level loads.</summary>
    public static Translations Hints => new()
    {
        { "Accuracy first. Speed comes by itself.", "الدقة أولًا، والسرعة تأتي وحدها." },
        { "Look at the target, not at the crosshair.", "انظر إلى الهدف لا إلى علامة التصويب." },
        { "Hold the mouse loosely: a tense hand overshoots.", "أمسك الفأرة برفق، فاليد المشدودة تتجاوز الهدف." },
        { "Turn with the arm, correct with the wrist.", "استدر بالذراع وصحح بالمعصم." },
        { "Ten minutes every day do more than two hours once a week.", "عشر دقائق كل يوم أنفع من ساعتين مرة في الأسبوع." },
        { "F11 switches the full screen on and off.", "المفتاح F11 يشغل ملء الشاشة ويوقفه." },
    };

    /// <summary>
    /// Rows with braces are format strings, and the key is the pattern, not the filled-in text, so
    /// the lookup has to come before the formatting. Arabic may move or reword freely but must keep
    /// the same argument numbers: in "{0} / {1} || {2:#0.00}MB", argument 2 stays the size, and
    /// 3.14159 shows as 3.14, 0.5 as 0.50. An index beyond the arguments passed would throw a
    /// FormatException in that language alone. Strings joined with + are constants, so the two
    /// halves form one key, and the space at the end of the first half is part of it.
    /// </summary>
    public static Translations Pages => new()
    {
        // ---- start-up ----
        { "Retry", "أعد المحاولة" },
        { "Waking up drill sergeants...", "جارٍ إيقاظ المدربين..." },
        { "Loading Ammo Runners: {0:#0}/{1:#0}", "جارٍ تجهيز الذخيرة: {0:#0}/{1:#0}" },
        { "Initializing mech overlords...", "جارٍ تشغيل الآلات..." },
        { "Initializing Combat AI... {0} / {1} || {2:#0.00}MB", "جارٍ تنزيل المراحل... {0}/{1} - {2:#0.00} ميغابايت" },
        { "Combat AI failed to {0} at {1} / {2}! Retry attempt {3}/{4}", "فشل التنزيل ({0}) عند {1}/{2}! المحاولة {3}/{4}" },
        { "Retry failed {0}/{1}! Please check you internet connection and restart the application.", "فشلت المحاولة {0}/{1}! تحقق من اتصالك بالإنترنت وأعد تشغيل اللعبة." },
        { "Combat AI manual restart requested!", "جارٍ إعادة المحاولة!" },
        { "INTERNET REQUIRED TO DOWNLOAD ADDITIONAL CONTENT!", "يلزم اتصال بالإنترنت لتنزيل بقية المحتوى!" },
        { "ALREADY DOWNLOADED THE ADDITIONAL CONTENT!", "سبق تنزيل كل المحتوى!" },
        { "PreLoading Done!", "اكتمل التحميل!" },

        // ---- policy ----
        { "Your data", "بياناتك" },
        {
            "Korvex keeps your settings, your results, your name, gold and rank, a random player ID, your system, hardware and region, "
                + "and a log of what you play and buy. All of it is in this folder on your computer:",
            "تحفظ اللعبة إعداداتك ونتائجك واسمك وذهبك ورتبتك، ومعرف لاعب عشوائيًا، ونوع نظامك وعتادك ومنطقتك، وسجلًا بما تلعبه وتشتريه. كل ذلك في هذا المجلد على حاسوبك:"
        },
        {
            "Nothing leaves it unless you join a server. That server then keeps your account, results and that log, and its players see your name, country and scores.",
            "لا يخرج منه شيء إلا إذا انضممت إلى خادم. عندها يحفظ الخادم حسابك ونتائجك وذلك السجل، ويرى لاعبوه اسمك وبلدك ونتائجك."
        },
        { "I agree", "أوافق" },
        { "Accept", "قبول" },

        // ---- home ----
        { "Weapons", "الأسلحة" },
        { "Leaderboard", "لوحة الصدارة" },
        { "Account", "الحساب" },
        { "Community", "المجتمع" },
        { "Free gold", "ذهب مجاني" },
        { "Quit", "إنهاء اللعبة" },
        { "New here?", "جديد هنا؟" },
        {
            "Set your sensitivity in the settings to match the game you train for. In a level, the first shot starts the session and Escape pauses it.",
            "اضبط الحساسية في الإعدادات لتطابق اللعبة التي تتدرب لها. داخل المرحلة تبدأ الجلسة بأول طلقة، ويوقفها المفتاح Escape مؤقتًا."
        },
        { "Got it", "فهمت" },

        // ---- store ----
        { "Do you like Korvex?", "هل تعجبك اللعبة؟" },
        { "A rating takes a minute\nand helps others find the game.", "التقييم يستغرق دقيقة\nويساعد غيرك على العثور عليها." },
        { "Rate", "تقييم" },
        { "Later", "لاحقًا" },
        { "Now", "الآن" },
        { "UPDATE REQUIRED", "التحديث مطلوب" },
        { "UPDATE AVAILABLE", "يتوفر تحديث" },
        { "There is a newer version of Korvex.\nThis one goes on working.", "صدر إصدار أحدث من اللعبة.\nوسيبقى هذا الإصدار يعمل." },
        { "The service no longer takes this version.\nGet the new one to go on.", "لم تعد الخدمة تقبل هذا الإصدار.\nاحصل على الجديد للمتابعة." },
        {
            "The service no longer takes this version.\nUntil you have the new one, you play offline.",
            "لم تعد الخدمة تقبل هذا الإصدار.\nستلعب دون اتصال حتى تحصل على الجديد."
        },

        // ---- what went wrong ----
        { "OK", "حسنًا" },
        { "NO NETWORK\nCONNECTION", "لا يوجد اتصال\nبالشبكة" },
        { "Not saved in your account", "لم تُحفظ في حسابك" },
        { "No points this time", "لا نقاط هذه المرة" },
        { "Levels are missing", "بعض المراحل ناقصة" },
        { "They have to be downloaded once.\nConnect to the internet and try again.", "يجب تنزيلها مرة واحدة.\nاتصل بالإنترنت وحاول مجددًا." },
        { "The level can't be loaded", "تعذر تحميل المرحلة" },
        { "Something in it is broken. The other modes still work.", "فيها خلل ما. بقية الأنماط ما زالت تعمل." },
        { "The download was interrupted. Check your connection and try again.", "انقطع التنزيل. تحقق من اتصالك وحاول مجددًا." },
        { "This can't be loaded", "تعذر التحميل" },
        { "Something in it is broken. The game goes on where you paused it.", "هناك خلل ما. ستتابع اللعبة من حيث أوقفتها." },
        { "Nothing can be saved", "لا يمكن حفظ شيء" },
        {
            "The disk is full, or the game may not read and write its files. Results, gold and settings may be lost when you leave.",
            "القرص ممتلئ أو لا يسمح للعبة بقراءة ملفاتها والكتابة فيها. قد تضيع النتائج والذهب والإعدادات عند الخروج."
        },
    };
}
