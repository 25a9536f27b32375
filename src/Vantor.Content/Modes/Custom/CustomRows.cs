using Vantor.Localization;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

/// <summary>The rows of custom play that several modes have. Each mode gives the limits within which its level works.</summary>
internal static class CustomRows
{
    public static CustomRow Duration => new CustomRow(CustomPlace.Session, nameof(LevelInfo.trainingTime),
        new("Duration", "المدة"), new("How long the session lasts.", "طول الجلسة.")).Between(10, 180, 5, Units.Seconds);

    public static CustomRow Jumping => new(CustomPlace.Target, nameof(TargetInfo.jumpEnabled),
        new("Jumping", "القفز"), new("Targets jump now and then.", "تقفز الأهداف من حين لآخر."));

    public static CustomRow[] Pistol => Gun(slowest: 50, fewest: 3, most: 30);

    /// <summary>It must stay strong enough for a kill to come in time to score.</summary>
    public static CustomRow[] Rifle => Gun(slowest: 400, fewest: 20, most: 100);

    /// <summary>How many balls there are of each colour. One is always green, or a session could have none.</summary>
    public static CustomRow[] Balls =>
    [
        Colour(nameof(LevelInfo.numberOfTargetsGreen), new("Green balls", "الكرات الخضراء"), least: 1),
        Colour(nameof(LevelInfo.numberOfTargetsBlue), new("Blue balls", "الكرات الزرقاء")),
        Colour(nameof(LevelInfo.numberOfTargetsYellow), new("Yellow balls", "الكرات الصفراء")),
        Colour(nameof(LevelInfo.numberOfTargetsOrange), new("Orange balls", "الكرات البرتقالية")),
        Colour(nameof(LevelInfo.numberOfTargetsRed), new("Red balls", "الكرات الحمراء")),
        Colour(nameof(LevelInfo.numberOfTargetsMagenta), new("Magenta balls", "الكرات الأرجوانية")),
    ];

    /// <summary>How people who strafe to and fro behave.</summary>
    /// <param name="toughest">The most health.</param>
    public static CustomRow[] Strafers(float toughest) =>
    [
        Speed(1, 6),
        Health(80, toughest, 40),
        new(CustomPlace.Target, nameof(TargetInfo.targetUseShortStrafe),
            new("Feints", "المراوغة"), new("Targets mix short strafes in with the long ones.", "تخلط الأهداف حركات جانبية قصيرة بالطويلة.")),
        Jumping,
        new(CustomPlace.Target, nameof(TargetInfo.targetCrouchEnabled),
            new("Crouching", "الانحناء"), new("Targets that last a few seconds duck now and then.", "الأهداف التي تصمد بضع ثوانٍ تنحني من حين لآخر.")),
    ];

    /// <summary>For the modes in which such people come one after another, and are worth less the longer they last.</summary>
    public static CustomRow[] StrafersInTurn => [Count(1, 30), Pause(250, 3000), .. Strafers(toughest: 1200), .. Rifle];

    public static CustomRow Count(int least, int most) => new CustomRow(CustomPlace.Session, nameof(LevelInfo.numberOfDraws),
        new("Number of targets", "عدد الأهداف"), new("The session ends after this many.", "تنتهي الجلسة بعد هذا العدد.")).Between(least, most, 1, Units.Targets);

    public static CustomRow AtOnce(int most) => new CustomRow(CustomPlace.Session, nameof(LevelInfo.amountOfTargetsInOneDraw),
        new("Targets at once", "الأهداف في آن واحد"), new("How many are in play together.", "عدد الأهداف التي تظهر معًا.")).Between(1, most, 1, Units.Targets);

    public static CustomRow Pause(float least, float most) => new CustomRow(CustomPlace.Session, nameof(LevelInfo.timeBetweenSpawns),
        new("Pause", "الفاصل"), new("The wait before new targets appear.", "مدة الانتظار قبل ظهور أهداف جديدة.")).Between(least, most, 50, Units.Milliseconds);

    public static CustomRow Lifetime(float least, float most) => new CustomRow(CustomPlace.Targets, nameof(LevelInfo.timeAlive),
        new("Lifetime", "مدة البقاء"), new("How long a target waits for your shot.", "المدة التي ينتظر فيها الهدف طلقتك.")).Between(least, most, 50, Units.Milliseconds);

    /// <summary>For the modes whose spheres are scaled from a base size.</summary>
    public static CustomRow RelativeSize(float least, float most) => new CustomRow(CustomPlace.Targets, nameof(LevelInfo.sphereSizeInput),
        new("Size", "الحجم"), new("In percent of the mode's base size: twice the number, twice as wide.", "نسبة من الحجم الأساسي للنمط: ضعف الرقم يعني ضعف العرض."))
        .Between(least, most, 0.5f, Units.Percent);

    public static CustomRow Speed(float least, float most) => new CustomRow(CustomPlace.Target, nameof(TargetInfo.targetMoveSpeed),
        new("Speed", "السرعة"), new("How fast a target moves.", "سرعة حركة الهدف.")).Between(least, most, 0.1f, Units.Speed);

    public static CustomRow Health(float least, float most, float step) => new CustomRow(CustomPlace.Target, nameof(TargetInfo.targetHP),
        new("Health", "الصحة"), new("The damage that a target takes before it falls.", "مقدار الضرر الذي يتحمله الهدف قبل أن يسقط.")).Between(least, most, step, Units.Health);

    /// <summary>For the modes in which the player walks.</summary>
    public static CustomRow Acceleration(float least) => new CustomRow(CustomPlace.Player, nameof(PlayerSettings.acceleration),
        new("Acceleration", "التسارع"), new("How quickly you start, stop and turn round.", "سرعة انطلاقك وتوقفك وتغيير اتجاهك.")).Between(least, 150, 5, Units.Acceleration);

    /// <summary>The texts of all these modes' rows, each once.</summary>
    public static Translations TextsOf(IEnumerable<ModeDefinition> modes)
    {
        var table = new Translations(LocalizationConstants.CUSTOMPLAY_TABLE_REF);
        foreach (var text in modes.SelectMany(static mode => mode.CustomRows).SelectMany(static row => row.Texts).Distinct())
            if (text.English.Length > 0) table[text.English] = text;
        return table;
    }

    public static CustomRow[] Gun(int slowest, int fewest, int most) =>
    [
        new(CustomPlace.Session, nameof(LevelInfo.withAmmo),
            new("Limited ammunition", "ذخيرة محدودة"), new("The magazine runs empty and has to be reloaded.", "يفرغ المخزن وتلزم إعادة تلقيمه.")),
        new(CustomPlace.Weapon, nameof(WeaponInfo.triggerMode),
            new("Automatic fire", "إطلاق آلي"), new("Fires for as long as you hold the trigger, not once for each pull.", "يستمر الإطلاق ما دمت تضغط الزناد، بدل طلقة لكل ضغطة.")),
        new CustomRow(CustomPlace.Weapon, nameof(WeaponInfo.rateOfFire),
            new("Rate of fire", "معدل الإطلاق"), new("The most shots that the weapon can fire per minute.", "أقصى عدد من الطلقات يطلقه السلاح في الدقيقة."))
            .Between(slowest, 1200, 50, Units.ShotsAMinute),
        new CustomRow(CustomPlace.Weapon, nameof(WeaponInfo.currentAmmo),
            new("Magazine", "المخزن"), new("Shots between two reloads, where ammunition is limited.", "عدد الطلقات بين تلقيمين حين تكون الذخيرة محدودة."))
            .Between(fewest, most, 1, Units.Shots),
    ];

    private static CustomRow Colour(string field, Translation label, int least = 0) => new CustomRow(CustomPlace.Targets, field, label,
        new("How many come in a session. Each colour moves in its own way.", "عددها في الجلسة. لكل لون حركته الخاصة.")).Between(least, 40, 1, Units.Balls);
}
