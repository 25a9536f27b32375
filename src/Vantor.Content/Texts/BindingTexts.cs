/*
 * Gives the Arabic for the names of gamepad controls and for the messages about a control that is
 * reserved or already assigned, keyed by the English text and built anew at every read.
 */
namespace Vantor.Content;

/// <summary>The names of a gamepad's controls, and what is said when a control is taken.</summary>
internal static class BindingTexts
{
    /// <summary>
    /// Face buttons are named by where they sit: South, East, West and North become lower, right,
    /// left and upper. The D-pad and both sticks have five entries each, one for the whole control
    /// and one for each direction, so a new control of that kind needs all five. In the messages
    /// {0} is the control and {1} what holds it, and both languages must keep those numbers.
    /// </summary>
    public static Translations Pages => new()
    {
        { "South button", "الزر السفلي" },
        { "East button", "الزر الأيمن" },
        { "West button", "الزر الأيسر" },
        { "North button", "الزر العلوي" },
        { "Start", "زر البدء" },
        { "Left stick press", "ضغط العصا اليسرى" },
        { "Right stick press", "ضغط العصا اليمنى" },
        { "Left shoulder", "زر الكتف الأيسر" },
        { "Right shoulder", "زر الكتف الأيمن" },
        { "Left trigger", "الزناد الأيسر" },
        { "Right trigger", "الزناد الأيمن" },
        { "D-pad", "الأسهم" },
        { "D-pad up", "الأسهم: أعلى" },
        { "D-pad down", "الأسهم: أسفل" },
        { "D-pad left", "الأسهم: يسار" },
        { "D-pad right", "الأسهم: يمين" },
        { "Left stick", "العصا اليسرى" },
        { "Left stick up", "العصا اليسرى: أعلى" },
        { "Left stick down", "العصا اليسرى: أسفل" },
        { "Left stick left", "العصا اليسرى: يسار" },
        { "Left stick right", "العصا اليسرى: يمين" },
        { "Right stick", "العصا اليمنى" },
        { "Right stick up", "العصا اليمنى: أعلى" },
        { "Right stick down", "العصا اليمنى: أسفل" },
        { "Right stick left", "العصا اليمنى: يسار" },
        { "Right stick right", "العصا اليمنى: يمين" },
        { "Also {0}", "أيضًا: {0}" },

        { "You can not bind a reserved key", "لا يمكن ربط مفتاح محجوز" },
        { "{0} is reserved for the {1}!", "المفتاح {0} محجوز لفتح {1}!" },
        { "Menu", "القائمة" },
        { "You can not bind to the same key", "لا يمكن ربط المفتاح نفسه مرتين" },
        { "{0} is already assigned to {1}!", "المفتاح {0} مخصص لأمر {1}!" },
    };
}
