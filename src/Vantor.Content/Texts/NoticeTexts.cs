namespace Vantor.Content;

/// <summary>What the message popup says of damaged files and of a server that can't be used. No page is built with these.</summary>
internal static class NoticeTexts
{
    public static Translations Pages => new()
    {
        { "Saved data is damaged", "البيانات المحفوظة تالفة" },
        { "The game goes on without it.", "ستتابع اللعبة من دونها." },
        { "It is kept in the data folder as:", "بقيت في مجلد البيانات باسم:" },
        { "The server does not answer", "الخادم لا يجيب" },
        { "Check the address and your connection.", "تحقق من العنوان ومن اتصالك." },
        { "This is not your server", "هذا ليس خادمك" },
        { "Its certificate does not match the fingerprint, so nothing was sent. Ask its owner for the address again.", "شهادته لا تطابق البصمة، فلم يُرسل إليه شيء. اطلب العنوان من صاحبه مرة أخرى." },
        { "The server runs another version", "الخادم يعمل بإصدار آخر" },
        { "The game and the server must be of the same version. Update the older one.", "يجب أن تكون اللعبة والخادم من الإصدار نفسه. حدّث الأقدم منهما." },
        { "Training goes on offline.", "يستمر التدريب دون اتصال." },
    };
}
