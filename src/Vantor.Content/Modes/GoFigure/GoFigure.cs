/*
 * Describes the figure-tracing mode: its texts, its levels, its difficulties and the rows of its
 * custom settings. Mode is built once and refers to Easy, Medium and Hard, which all go through
 * Request to make the parameters of a session. Request fills in what the difficulties share, gives
 * each kind of figure the same count, and then lets the difficulty change some of them. A kind of
 * figure is known here by its LevelInfo count, which appears both in a custom row and in Request,
 * while its shape is in Figures.All.
 */
using Vantor.Content.Weapons;
using Vantor.Foundation;
using Vantor.Localization;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class GoFigure
{
    /// <summary>
    /// GoFigureLevel asks for the marker's two labels by these keys, and Mode.Texts supplies the
    /// words under the same ones.
    /// </summary>
    public const string LookHere = "figures_lookHere", HowTo = "figures_howTo";

    /// <summary>
    /// Difficulties holds the methods and not their results, so each call makes a new LevelInfo and
    /// a change to one session's settings doesn't reach the next. Among the Kind rows, triangles
    /// alone start at 1, so a custom session can't be set to have no figures at all.
    /// </summary>
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "a-click-figures",
        Name = new("Go Figure!", "ارسم الشكل!"),
        Targets = new(
            "Shoot the corners of a shape in order and back to the first, one shot each.",
            "يُرسم شكل أمامك. أصب زواياه بالترتيب حتى تعود إلى الأولى، بطلقة واحدة لكل زاوية."),
        Scoring = new(
            "100 per corner, up to twice that when your aim keeps to the lines.",
            "100 نقطة لكل زاوية، وحتى الضعف إذا سار تصويبك مستقيمًا على الخطوط."),
        Texts =
        [
            new(LocalizationConstants.GENERAL_TABLE_REF)
            {
                // The colours named in the second text come from Figures.Due and Figures.Next, so
                // a change there calls for a change of the words.
                [LookHere] = new("Aim here for a shape", "صوّب هنا ليظهر شكل"),
                [HowTo] = new("Shoot the orange corner. The pale one is next.", "أصب الزاوية البرتقالية، والفاتحة هي التالية."),
            },
        ],
        Level = new GoFigureLevel(),
        Preview = new GoFigureView(),
        Difficulties = [Easy, Medium, Hard],
        CustomRows =
        [
            Kind(nameof(LevelInfo.numberOfTriangles), new("Triangles", "المثلثات"), least: 1),
            Kind(nameof(LevelInfo.numberOfSquares), new("Squares", "المربعات")),
            Kind(nameof(LevelInfo.numberOfCrossSquares), new("Crossed squares", "المربعات المتقاطعة")),
            Kind(nameof(LevelInfo.numberOfRectangles), new("Rectangles", "المستطيلات")),
            Kind(nameof(LevelInfo.numberOfCrossRectangles), new("Crossed rectangles", "المستطيلات المتقاطعة")),
            Kind(nameof(LevelInfo.numberOfParallelograms), new("Parallelograms", "متوازيات الأضلاع")),
            Kind(nameof(LevelInfo.numberOfTrapeziums), new("Trapeziums", "أشباه المنحرف")),
            Kind(nameof(LevelInfo.numberOfPentagons), new("Pentagons", "الخماسيات")),
            Kind(nameof(LevelInfo.numberOfHexagons), new("Hexagons", "السداسيات")),
            Kind(nameof(LevelInfo.numberOfStars), new("Stars", "النجوم")),
            Kind(nameof(LevelInfo.numberOfDodecagons), new("Dodecagons", "ذوات الاثني عشر ضلعًا")),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.timeAlive), new("Time per corner", "الوقت لكل زاوية"),
                new("A shape waits this long for each of its corners.", "ينتظر الشكل هذه المدة لكل زاوية من زواياه.")).Between(500, 5000, 100, Units.Milliseconds),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.minSphereSize), new("Smallest corner", "أصغر زاوية"),
                new("No corner is narrower than this.", "لا يقل عرض أي زاوية عن هذا.")).Between(0.07f, 0.7f, 0.01f, Units.Metres),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.maxSphereSize), new("Largest corner", "أكبر زاوية"),
                new("No corner is wider than this.", "لا يزيد عرض أي زاوية على هذا.")).Between(0.14f, 1, 0.01f, Units.Metres),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.rotationChance), new("Rotated shapes", "الأشكال المدوّرة"),
                new("The chance that a shape is rotated.", "احتمال أن يظهر الشكل مدوّرًا.")).Between(0, 100, 5, Units.Percent),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.scaleChance), new("Resized shapes", "الأشكال متغيرة الحجم"),
                new("The chance that a shape is larger or smaller than usual.", "احتمال أن يكون الشكل أكبر أو أصغر من المعتاد.")).Between(0, 100, 5, Units.Percent),
        ],
        Statistics = [StatKeys.Accuracy, StatKeys.AvgKillTime, StatKeys.OvershootPercentage, StatKeys.UndershootPercentage],
        AvailableInBattle = true,
    };

    /// <summary>
    /// Builds a row for one figure count, from least to 5 in steps of 1. The field is passed by
    /// name, and nameof at the callers makes the compiler catch a renamed field.
    /// </summary>
    private static CustomRow Kind(string field, Translation label, int least = 0) =>
        new CustomRow(CustomPlace.Session, field, label, new("How many of them a session has.", "عددها في الجلسة.")).Between(least, 5, 1, Units.Figures);

    /// <summary>
    /// Starts from 0 of each kind and sets three of them to 2, which makes 6 figures: 2 * 3 corners
    /// for the triangles and 2 * 4 for each of the other two, 22 corners in all.
    /// </summary>
    private static RequestParameters Easy() => Request(each: 0, timeForCorner: 2500, turned: 0, resized: 0, sizes: (0.65f, 0.8f), static level =>
        (level.numberOfTriangles, level.numberOfSquares, level.numberOfRectangles) = (2, 2, 2));

    /// <summary>
    /// Starts from 1 of each of the eleven kinds and takes away three, which leaves 8 figures.
    /// Percentages of 50 apply to turning and resizing separately, so a figure may get both, one or
    /// neither.
    /// </summary>
    private static RequestParameters Medium() => Request(each: 1, timeForCorner: 1500, turned: 50, resized: 50, sizes: (0.24f, 0.4f), static level =>
        level.numberOfCrossRectangles = level.numberOfCrossSquares = level.numberOfDodecagons = 0);

    /// <summary>It asks for precision, with time to settle on each corner: a limit that hurried the quickest hands would shut out all others.</summary>
    private static RequestParameters Hard() => Request(each: 1, timeForCorner: 1200, turned: 100, resized: 50, sizes: (0.07f, 0.14f));

    /// <param name="each">How many of every kind of figure, unless changed.</param>
    /// <param name="timeForCorner">In milliseconds.</param>
    /// <param name="turned">Percent of the figures.</param>
    /// <param name="resized">Likewise.</param>
    /// <param name="sizes">Of the corners, in metres.</param>
    private static RequestParameters Request(
        int each, float timeForCorner, float turned, float resized, (float Least, float Most) sizes, Action<LevelInfo>? change = null)
    {
        // Holds what is common to the difficulties. The counts come after it in two steps, first
        // the same for all kinds and then the exceptions.
        var level = new LevelInfo
        {
            timeAlive = timeForCorner,
            rotationChance = turned,
            scaleChance = resized,
            minSphereSize = sizes.Least,
            maxSphereSize = sizes.Most,
            // From any corner the next is in view, and below the HUD.
            minVerticalSpawnMargin = 34,
            maxVerticalSpawnMargin = 39,
            defaultVerticalSpawnMargin = 36,
            weaponOpacity = 30, // a figure reaches down to where it is held
            withAmmo = false,
        };
        // Always at medium range: a corner's size is in metres, and should not be a matter of luck.
        level.minERICloseRangeWeight = level.maxERICloseRangeWeight = level.minERILongRangeWeight = level.maxERILongRangeWeight = 0;
        // These three statements cover the eleven kinds. A new kind needs its count added here
        // too, or it keeps the default of LevelInfo whatever each says.
        level.numberOfTriangles = level.numberOfSquares = level.numberOfParallelograms = level.numberOfPentagons = each;
        level.numberOfHexagons = level.numberOfStars = level.numberOfCrossSquares = level.numberOfRectangles = each;
        level.numberOfCrossRectangles = level.numberOfTrapeziums = level.numberOfDodecagons = each;
        // Has to follow the counts, or they would overwrite it: Medium's zeros would turn back
        // into ones. Hard passes no change, so it keeps one of each kind.
        change?.Invoke(level);
        return new() { weapons = [WeaponRecords.Pistol()], levelInfo = level };
    }
}
