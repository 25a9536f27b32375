/*
 * Gives the Arabic for texts about gold, gifts and reminders, keyed by the English text, in one
 * table that is filled when the class is initialised and then shared.
 */
namespace Vantor.Content;

/// <summary>Rewards, gifts and reminders.</summary>
internal static class GoldTexts
{
    /// <summary>
    /// Keys that look alike are still separate entries: "Watch" and "WATCH" differ in case, and
    /// "{0}h: {1}m" and "{Hours}h: {Minutes}m" both read "5h: 30m" but are filled by number and by
    /// name. The gift countdown has no padding of its own, so its caller has to see to it that five
    /// seconds appear as 05. Two texts speak of five seconds of advice in words, and a changed
    /// duration has to be changed in them by hand. The Arabic of the update reminder says "the
    /// game" where the English gives its name.
    /// </summary>
    public static readonly Translations Pages = new()
    {
        // ---- rewards ----
        { "Not now", "ليس الآن" },
        { "Watch", "شاهد" },
        { "Skip", "تخطي" },
        { "Training advice", "نصيحة تدريبية" },
        { "Gold for this session", "ذهب هذه الجلسة" },
        { "Gold for your victory", "ذهب مقابل فوزك" },
        { "Gold for taking part", "ذهب مقابل المشاركة" },
        { "Gold for the draw", "ذهب مقابل التعادل" },
        { "That is yours to keep.\nFive seconds of advice add {Gain} more.", "هذا الذهب لك.\nخمس ثوان من النصح تضيف إليه {Gain}." },
        { "This gold has not arrived.", "لم يصل هذا الذهب." },
        { "Not enough gold", "الذهب لا يكفي" },
        { "Finish sessions to earn some.", "أنهِ الجلسات لتكسب بعضه." },
        { "{ViewsLeft} Ads Remaining. {Gain} Coins per advert.", "الإعلانات المتبقية: {ViewsLeft}. لكل إعلان {Gain} ذهب." },
        { "No Ads Remaining. Reset in {TimeLeft}", "لم تبق إعلانات. تتجدد بعد {TimeLeft}" },
        { "{0}h: {1}m", "{0} س {1} د" },
        { "for this session", "لهذه الجلسة" },
        { "Ad Watched Bonus", "مكافأة المشاهدة" },
        { "Watch for {Gain} more", "شاهد لتربح {Gain} أخرى" },
        { "Nothing to watch", "لا شيء للمشاهدة" },
        { "The gold is yours all the same.\nShake out your hand meanwhile.", "الذهب لك على أي حال.\nأرح يدك في هذه الأثناء." },

        // ---- free gold ----
        { "Daily gift", "هدية اليوم" },
        { "Take", "خذها" },
        { "{0} Gold", "{0} ذهب" },
        { "+{0} Gold", "+{0} ذهب" },
        { "Timed gifts", "هدايا موقوتة" },
        { "Each for five seconds of training advice.", "كل منها مقابل خمس ثوان من النصح." },
        { "WATCH", "شاهد" },
        { "Next", "التالية" },
        { "Claimed", "استلمت" },
        { "{Hours}h: {Minutes}m", "{Hours} س {Minutes} د" },
        { "Next gift in {Minutes}:{Seconds} minutes", "الهدية التالية بعد {Minutes}:{Seconds} دقيقة" },
        { "New gifts in {Hours}h: {Minutes}m", "هدايا جديدة بعد {Hours} س {Minutes} د" },

        // ---- reminders ----
        { "While you were away", "أثناء غيابك" },
        { "Survival is open", "فتح نمط البقاء" },
        { "The zombies are waiting on the training page.", "الزومبي بانتظارك في صفحة التدريب." },
        { "New free gold", "ذهب مجاني جديد" },
        { "Today's gifts are ready to be taken.", "هدايا اليوم جاهزة." },
        { "Time to train", "حان وقت التدريب" },
        { "It has been three days. Warm up on Easy first.", "مرت ثلاثة أيام. ابدأ الإحماء بالمستوى السهل." },
        { "An update is waiting", "هناك تحديث بانتظارك" },
        { "There is a newer version of Korvex.", "صدر إصدار أحدث من اللعبة." },
    };
}
