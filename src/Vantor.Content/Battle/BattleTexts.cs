/*
 * Supplies the Arabic for the English texts of a battle: the search for an opponent, the HUD, the
 * end page, the weapon upgrades and the connection errors, which is more than the name Pages
 * suggests. The table is keyed by the English text itself, without separate identifiers. The pages
 * and the HUD use the same strings for their labels, buttons and messages, so a string there has
 * to match its key here to the letter. The blank lines between groups only help the reader and
 * have no effect on the table.
 */
namespace Vantor.Content.Battle;

/// <summary>
/// New wording has to be entered twice, in the key here and where the text is used. Punctuation and
/// line breaks count as well: "Surrender" is the caption of the HUD's plate and of the popup's
/// button, while "Surrender?" is the popup's title and has its own entry, just as "Error" and
/// "Error!" are two entries. In turn, one entry serves several places: "Battle" heads the search as
/// well as the end page, so a new translation changes both.
/// </summary>
internal static class BattleTexts
{
    /// <summary>
    /// Builds a new table at each read, since the property has a body and stores nothing; a caller
    /// with many lookups does better to keep the result. Placeholders must stand in the translation
    /// under the same name, though their place may change: "{0} ahead" begins with the number,
    /// while its Arabic ends with it. The practice partner's entry takes its key from
    /// Services.PracticePartner.Name and so follows a change of that name. A key written in two
    /// pieces with + is one string by the time it is added.
    /// </summary>
    public static Translations Pages => new()
    {
        { "Battle", "المعركة" },
        { "One opponent, one random mode for both", "خصم واحد، ونمط عشوائي واحد لكليكما" },
        { "Needs a connection", "يحتاج إلى اتصال" },
        { "You", "أنت" },
        { "Opponent", "الخصم" },
        { Services.PracticePartner.Name, "شريك التدريب" },
        { "Score", "النقاط" },
        { "Looking for an opponent", "جارٍ البحث عن خصم" },
        { "One mode is picked at random from those you both own.\nThe higher score wins.", "يُختار عشوائيًا نمط واحد مما تملكانه معًا.\nيفوز صاحب النقاط الأعلى." },
        { "Opponent found", "تم العثور على خصم" },
        { "Leaving now counts as a defeat.", "المغادرة الآن تُحتسب هزيمة." },
        { "Picking a random mode", "جارٍ اختيار نمط عشوائي" },
        { "You both play", "ستلعبان" },
        { "Pick another", "اختر غيره" },
        { "You asked for another mode", "طلبت نمطًا آخر" },
        { "Your opponent asked for another mode", "طلب خصمك نمطًا آخر" },

        { "Waiting for your opponent", "بانتظار خصمك" },
        { "Your opponent has finished", "أنهى خصمك جلسته" },
        { "Surrender", "استسلام" },
        { "Surrender?", "هل تستسلم؟" },
        { "It counts as a defeat, whatever the score.\nThe battle goes on while you decide.", "يُحتسب هزيمة مهما كانت النقاط.\nالمعركة مستمرة بينما تقرر." },
        { "Fight on", "واصل القتال" },

        { "Victory", "فوز" },
        { "Defeat", "هزيمة" },
        { "Draw", "تعادل" },
        { "You Won", "لقد فزت" },
        { "You Lost", "لقد خسرت" },
        { "You surrendered", "لقد استسلمت" },
        { "Your opponent surrendered", "استسلم خصمك" },
        { "Your opponent left", "غادر خصمك" },
        { "Not a point between you", "لا فارق بينكما" },
        { "{0} ahead", "متقدم بفارق {0}" },
        { "{0} behind", "متأخر بفارق {0}" },
        { "Rematch", "مباراة ثأر" },
        { "New battle", "معركة جديدة" },
        { "{OtherPlayer} wants revenge", "{OtherPlayer} يريد الثأر" },
        { "Waiting for {OtherPlayer}", "بانتظار {OtherPlayer}" },
        { "{OtherPlayer} has left the lobby...", "غادر {OtherPlayer} الردهة..." },

        { "Level", "المستوى" },
        { "Upgrade", "ترقية" },
        { "Maxed out", "الحد الأقصى" },
        { "After upgrade", "بعد الترقية" },
        { "Magazine", "المخزن" },
        { "Reload time in seconds", "زمن إعادة التلقيم بالثواني" },
        { "Damage per shot", "الضرر لكل طلقة" },
        { "Damage per second", "الضرر في الثانية" },
        {
            "Upgrades count in battles of this weapon's mode.\nIn training everybody has the same weapon.",
            "تُحتسب الترقيات في معارك نمط هذا السلاح.\nفي التدريب يحمل الجميع السلاح نفسه."
        },
        {
            "This mode needs no shots, so its weapon changes nothing. There is nothing to buy.",
            "لا يحتاج هذا النمط إلى إطلاق النار، فلا يغيّر سلاحه شيئًا ولا شيء يُشترى."
        },

        { "Error", "خطأ" },
        { "Service unavailable!", "الخدمة غير متاحة!" },
        { "Battle lost", "خسرت المعركة" },
        { "Your game was not ready in time.\nThat counts as a defeat.", "لم تكن لعبتك جاهزة في الوقت المحدد.\nيُحتسب ذلك هزيمة." },
        { "Battle called off", "أُلغيت المعركة" },
        { "It could not be played to its end.\nNobody's rating has changed.", "تعذر إكمالها.\nلم يتغير تصنيف أحد." },
        { "Your game dropped out before the end.\nThat counts as a defeat.", "خرجت لعبتك من المعركة قبل نهايتها.\nيُحتسب ذلك هزيمة." },
        { "An opponent had just been found.\nThat counts as a defeat.", "كان قد عُثر للتو على خصم.\nيُحتسب ذلك هزيمة." },
        { "The server is stopping.", "الخادم يتوقف عن العمل." },
        { "This account is connected too often.", "هذا الحساب متصل من أماكن أكثر من المسموح." },
        { "Error!", "خطأ!" },
        {
            "Unexpected operation! Tried to start battle mode, but the battle mode already seems to be running!",
            "عملية غير متوقعة! حاولت اللعبة بدء معركة، لكن يبدو أن معركة أخرى جارية بالفعل!"
        },
        { "Exit to menu", "الخروج إلى القائمة" },
        { "Do nothing", "لا تفعل شيئًا" },
        { "Exited battle mode. If this issue persists, please contact the developers.", "خرجت من المعركة. إذا استمرت المشكلة فتواصل مع المطورين." },
        { "Player already in room!", "اللاعب في غرفة بالفعل!" },
        { "JoinOrCreateRandomRoom failed with return code {0} and message '{1}'.", "تعذر الانضمام إلى غرفة أو إنشاؤها. الرمز: {0}، والرسالة: «{1}»." },
        { "No room can be opened now.", "لا يمكن فتح غرفة الآن." },
        { "Failed to join matchmaking lobby!", "تعذر الانضمام إلى ردهة البحث!" },
        { "The server runs another version of the game.", "يعمل الخادم بإصدار آخر من اللعبة." },
        { "Your login has expired.", "انتهت صلاحية تسجيل دخولك." },
        { "Disconnected with reason: {0}", "انقطع الاتصال، السبب: {0}" },
        {
            "Unexpected disconnect! Reason: {0}.\nCheck your internet connection, or contact the developers",
            "انقطع الاتصال فجأة! السبب: {0}.\nتحقق من اتصالك بالإنترنت أو تواصل مع المطورين"
        },
        {
            "Unexpected disconnect! Reason: {0}. This can happen if your phone is locked or the app is kept in the background for too long.\n" +
            "If this keeps happening, check your internet connection or contact the developers.",
            "انقطع الاتصال فجأة! السبب: {0}. قد يحدث هذا إذا قُفل جهازك أو بقيت اللعبة في الخلفية طويلًا.\nإذا تكرر ذلك فتحقق من اتصالك بالإنترنت أو تواصل مع المطورين."
        },
        {
            "Unexpected disconnect! Reason: {0}.\nContact the developers for more information.",
            "انقطع الاتصال فجأة! السبب: {0}.\nتواصل مع المطورين لمزيد من المعلومات."
        },
    };
}
