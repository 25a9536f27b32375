/*
 * Pairs English page texts with their Arabic, where the English itself is the key that a lookup
 * has to match. The table is filled once, when the class is initialised, and its readers share
 * that one instance.
 */
namespace Vantor.Content;

/// <summary>The player's name and rank, and the boards.</summary>
internal static class AccountTexts
{
    /// <summary>
    /// The English side has to match what a page asks for to the letter, line breaks and full stops
    /// included, so rewording it here means rewording it there too. UnRanked and BigBoss are keys
    /// in just that spelling. The limit of 3 to 25 characters is plain wording, not computed from a
    /// rule, so a changed rule needs a changed text in both languages.
    /// </summary>
    public static readonly Translations Pages = new()
    {
        // ---- account ----
        { "Your name", "اسمك" },
        { "Shown to opponents and on leaderboards.\n3 to 25 characters: A to Z and digits.", "يظهر للخصوم وفي لوحات الصدارة.\nمن 3 إلى 25 حرفًا من A إلى Z أو رقمًا." },
        { "Submit", "حفظ" },
        { "Player ID", "معرف اللاعب" },
        { "Your name is changed.", "تم تغيير اسمك." },
        { "That name is taken.", "هذا الاسم مستخدم." },
        { "That name is not allowed.", "هذا الاسم غير مسموح." },
        { "This needs a connection.", "هذا يحتاج إلى اتصال." },

        // ---- boards ----
        { "Ranking", "الترتيب" },
        { "All leaderboards", "كل لوحات الصدارة" },
        { "Your place", "مركزك" },
        { "Best players", "أفضل اللاعبين" },
        { "Place", "المركز" },
        { "Player", "اللاعب" },
        { "Rating", "التصنيف" },
        { "Battles", "المعارك" },
        { "Wins", "الانتصارات" },
        { "Best score", "أفضل نتيجة" },
        { "Next rank", "الرتبة التالية" },
        { "Battles move your rating.", "المعارك تغير تصنيفك." },
        { "Nobody has a score here yet.", "لا توجد نتائج هنا بعد." },

        // ---- ranks ----
        { "UnRanked", "غير مصنف" },
        { "Beginner I", "مبتدئ I" },
        { "Beginner II", "مبتدئ II" },
        { "Beginner III", "مبتدئ III" },
        { "Advanced I", "متقدم I" },
        { "Advanced II", "متقدم II" },
        { "Advanced III", "متقدم III" },
        { "Expert I", "خبير I" },
        { "Expert II", "خبير II" },
        { "Expert III", "خبير III" },
        { "Master I", "محترف I" },
        { "Master II", "محترف II" },
        { "Master III", "محترف III" },
        { "Legend", "أسطورة" },
        { "Boss", "زعيم" },
        { "BigBoss", "الزعيم الأكبر" },
    };
}
