/*
 * Gives the Arabic for notices about damaged data, a replaced account and a server that can't be
 * used, keyed by the English text and built anew at every read.
 */
namespace Vantor.Content;

/// <summary>What the message popup says of damaged files, of the account and of a server that can't be used. No page is built with these.</summary>
internal static class NoticeTexts
{
    /// <summary>
    /// Each sentence is an entry of its own, so a popup that joins several has to look them up one
    /// by one. The text that ends in "as:" expects a name to follow it, whereas {0} in the one
    /// about a copy is filled inside the sentence. Both certificate explanations tell the player
    /// that nothing was sent, so they fit just those failures that are found before data goes out.
    /// </summary>
    public static Translations Pages => new()
    {
        { "Saved data is damaged", "البيانات المحفوظة تالفة" },
        { "The game goes on without it.", "ستتابع اللعبة من دونها." },
        { "It is kept in the data folder as:", "بقيت في مجلد البيانات باسم:" },
        { "This is a new account", "هذا حساب جديد" },
        { "The one that you played on last is gone.", "الحساب الذي لعبت به آخر مرة لم يعد موجودًا." },
        { "Gold, purchases and rating start anew.", "يبدأ الذهب والمشتريات والتصنيف من جديد." },
        { "If you have a copy of {0}, close the game and put it back.", "إن كانت لديك نسخة من {0} فأغلق اللعبة وأعد النسخة إلى مكانها." },
        { "Update the game", "حدّث اللعبة" },
        { "A later version has saved your account. Until you update, you play offline.", "حسابك محفوظ بإصدار أحدث. ستلعب دون اتصال حتى تحدّث اللعبة." },
        { "The server does not answer", "الخادم لا يجيب" },
        { "Check the address and your connection.", "تحقق من العنوان ومن اتصالك." },
        { "This is not your server", "هذا ليس خادمك" },
        { "Its certificate does not match the fingerprint, so nothing was sent. Ask its owner for the address again.", "شهادته لا تطابق البصمة، فلم يُرسل إليه شيء. اطلب العنوان من صاحبه مرة أخرى." },
        { "The server's certificate is not valid", "شهادة الخادم غير صالحة" },
        { "It may have run out, or the address may lack the fingerprint. Nothing was sent. Ask the server's owner.", "ربما انتهت صلاحيتها أو كان العنوان بلا بصمة، فلم يُرسل شيء. اسأل صاحب الخادم." },
        { "The server runs another version", "الخادم يعمل بإصدار آخر" },
        { "The game and the server must be of the same version. Update the older one.", "يجب أن تكون اللعبة والخادم من الإصدار نفسه. حدّث الأقدم منهما." },
        { "Training goes on offline.", "يستمر التدريب دون اتصال." },
    };
}
