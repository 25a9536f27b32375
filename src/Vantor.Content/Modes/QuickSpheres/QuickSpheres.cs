using Vantor.Content.Weapons;
using Vantor.Foundation;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class QuickSpheres
{
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "qp-flick-spheres",
        Name = new("Quick Spheres", "كرات سريعة"),
        Targets = new(
            "Spheres appear in waves, up to three at a time, and wait for no one.",
            "تظهر الكرات على دفعات، حتى ثلاث معًا، ولا تنتظر أحدًا."),
        Scoring = new(
            "The sooner, the more points. Green is fresh, red is about to go.",
            "كلما أسرعت زادت نقاطك. الخضراء جديدة، والحمراء توشك أن تختفي."),
        Level = new FlickingLevel(),
        Preview = new SpheresView(),
        ClipVariants = ["two", "one"],
        Difficulties =
        [
            () => Request(draws: 40, targets: 1, timeAlive: 2000, between: 500, size: 8, margin: 25),
            () => Request(draws: 30, targets: 2, timeAlive: 1700, between: 500, size: 5, margin: 18),
            () => Request(draws: 25, targets: 3, timeAlive: 1100, between: 400, size: 3.5f, margin: 10),
        ],
        CustomRows =
        [
            Count(5, 150), AtOnce(5), Pause(100, 2000), Lifetime(600, 4000), RelativeSize(2, 12),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.horizontalPercentageSpawnFrame), new("Side margin", "الهامش الجانبي"),
                new("The part of the view that stays empty at the left and at the right.", "جزء الشاشة الذي يبقى خاليًا يمينًا ويسارًا.")).Between(5, 35, 1, Units.Percent),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.verticalPercentageSpawnFrame), new("Top and bottom margin", "الهامش العلوي والسفلي"),
                new("The part of the view that stays empty above and below.", "جزء الشاشة الذي يبقى خاليًا في الأعلى والأسفل.")).Between(5, 35, 1, Units.Percent),
            .. Pistol,
        ],
        Statistics = [StatKeys.Accuracy, StatKeys.AvgKillTime, StatKeys.KillRatio],
        AvailableInBattle = false,
    };

    /// <param name="draws">In a session.</param>
    /// <param name="targets">Spheres in one draw.</param>
    /// <param name="timeAlive">How long a sphere stays, in milliseconds.</param>
    /// <param name="between">Milliseconds from one draw to the next.</param>
    /// <param name="size">Of a sphere, in percent of the mode's base size.</param>
    /// <param name="margin">What stays free at each edge of the screen, in percent.</param>
    private static RequestParameters Request(int draws, int targets, float timeAlive, float between, float size, float margin) => new()
    {
        weapons = [WeaponRecords.Pistol()],
        levelInfo = new LevelInfo
        {
            numberOfDraws = draws * targets, // it counts spheres
            amountOfTargetsInOneDraw = targets,
            timeAlive = timeAlive,
            timeBetweenSpawns = between,
            sphereSizeInput = size,
            horizontalPercentageSpawnFrame = margin,
            verticalPercentageSpawnFrame = margin,
            lockPlayer = true,
            withAmmo = false, // a reload would cost whole draws
        },
    };
}
