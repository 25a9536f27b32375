/*
 * Holds short training tips in English and Arabic and offers them in two shapes: an ordered array
 * of headline and reason, and a lookup table keyed by the English text. Tabulate derives the table
 * from the array while the class is initialised, so a tip is written once and turns up in both.
 * Both are built a single time and shared by their readers.
 */
namespace Vantor.Content;

/// <summary>What is shown in the place of adverts. Each can be read in five seconds and tried in the next session.</summary>
internal static class AdviceTexts
{
    /// <summary>
    /// Has to stay above Pages: static initialisers run in the order they are written, and Tabulate
    /// reads this array. Further down, it would still be null when SelectMany is called, which
    /// throws and leaves the class unusable.
    /// </summary>
    public static readonly (Translation Headline, Translation Reason)[] All =
    [
        (new("Accuracy sets your pace", "الدقة تحدد سرعتك"),
            new("Below 90 %, slow down. Above 95 %, speed up until you miss again.", "تحت 90% تمهل، وفوق 95% أسرع حتى تخطئ من جديد.")),
        (new("Eyes first, hand second", "العين أولًا ثم اليد"),
            new("Look at the target, not the crosshair. Find the next one as you fire.", "انظر إلى الهدف لا إلى علامة التصويب، وابحث عن التالي وأنت تطلق.")),
        (new("Land short, not long", "توقف قبل الهدف لا بعده"),
            new("A short flick just carries on. An overshoot has to stop and turn back.", "الحركة القصيرة تكمل طريقها، أما المتجاوزة فعليها أن تقف وتعود.")),
        (new("Loosen your grip", "أرخ قبضتك"),
            new("A shaky crosshair is a tense hand. Hold just hard enough to lift the mouse.", "اهتزاز علامة التصويب من توتر اليد. أمسك الفأرة بقدر ما يكفي لرفعها.")),
        (new("Match the speed", "طابق سرعة الهدف"),
            new("In tracking, move as fast as the target first. Then close the gap gently.", "في التتبع تحرك بسرعة الهدف أولًا، ثم قلص المسافة بهدوء.")),
        (new("See the turn, then follow", "شاهد الانعطاف ثم اتبعه"),
            new("Reacting costs a moment. Guessing wrong costs two.", "رد الفعل يكلفك لحظة، والتخمين الخاطئ يكلفك لحظتين.")),
        (new("Arm for far, fingers for near", "الذراع للبعيد والأصابع للقريب"),
            new("Cross the screen from the elbow, and finish with wrist and fingertips.", "اعبر الشاشة بحركة من المرفق، وأكمل بالمعصم وأطراف الأصابع.")),
        (new("Plan a short route", "خطط لأقصر طريق"),
            new("Clear the targets that stand close together before you cross the wall.", "أنه الأهداف المتقاربة قبل أن تعبر إلى الجهة الأخرى.")),
        (new("Click without a push", "انقر دون ضغط زائد"),
            new("Rest your finger on the button. A hard click nudges the mouse off target.", "أبق إصبعك على الزر، فالنقرة القوية تزيح الفأرة عن الهدف.")),
        (new("Let your feet aim too", "دع قدميك تصوبان أيضًا"),
            new("Strafe the same way as your target, and your hand has less to do.", "تحرك في اتجاه هدفك نفسه، فيقل ما على يدك أن تفعله.")),
        (new("One fault at a time", "خطأ واحد في كل مرة"),
            new("Pick your weakest stat. For three sessions, work on it and ignore the score.", "اختر أضعف إحصاءاتك، واعمل عليها ثلاث جلسات دون النظر إلى النقاط.")),
        (new("A little, every day", "قليل كل يوم"),
            new("Twenty fresh minutes beat two tired hours. Stop when anything aches.", "عشرون دقيقة بنشاط خير من ساعتين بتعب. توقف عند أي ألم.")),
    ];

    /// <summary>
    /// Filled once from the 12 tips above, which gives 24 entries. An element of All that is
    /// replaced later does not reach this table.
    /// </summary>
    public static Translations Pages { get; } = Tabulate();

    private static Translations Tabulate()
    {
        var table = new Translations();
        // Turns each tip into its headline, then its reason, and files both under their English.
        // The first tip thus gives one entry for "Accuracy sets your pace" and one for the
        // sentence that starts "Below 90 %". Two tips with the same English would compete for one
        // key, so the wording must be unique.
        foreach (var text in All.SelectMany(static advice => new[] { advice.Headline, advice.Reason })) table[text.English] = text;
        return table;
    }
}
