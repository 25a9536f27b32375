using Vantor.Foundation;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Content.Modes.StrafeRecords;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class BotSwitch
{
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "a-ts-rings",
        Name = new("Bot Switch", "تبديل الروبوتات"),
        Targets = new(
            "Groups of people strafe on rings round you. A group that is wiped out is replaced.",
            "مجموعات من الأشخاص تتحرك على حلقات حولك، وكلما سقطت مجموعة كاملة حلّت محلها أخرى."),
        Scoring = new(
            "A point for every point of damage. Move on to the next as each one falls.",
            "نقطة لكل نقطة ضرر. انتقل إلى التالي فور سقوط كل هدف."),
        Level = new SwitchingLevel(),
        Preview = new SwitchingView(),
        Difficulties =
        [
            () => Groups(2, Person(seconds: 0.5f, speed: 1.6f)),
            () => Groups(3, Person(seconds: 0.8f, speed: 2.8f, feints: 0.3f)),
            () => Groups(3, Person(seconds: 1.1f, speed: 4, feints: 0.7f)),
        ],
        CustomRows =
        [
            Duration,
            new CustomRow(CustomPlace.Session, nameof(LevelInfo.numberOfDraws), new("Groups", "المجموعات"),
                new("How many are in play together, each on a ring of its own.", "عدد المجموعات التي تظهر معًا، ولكل منها حلقتها.")).Between(1, 3, 1, Units.Groups),
            new CustomRow(CustomPlace.Session, nameof(LevelInfo.minAmountOfTargetsInOneDraw), new("Smallest group", "أصغر مجموعة"),
                new("No group begins with fewer people.", "لا تبدأ مجموعة بعدد أقل من هذا.")).Between(1, 3, 1, Units.Targets),
            Pause(0, 3000), .. Strafers(toughest: 2000), .. Rifle,
        ],
        Statistics =
        [
            StatKeys.Accuracy, StatKeys.CriticalAccuracy, StatKeys.Dps,
            StatKeys.FirstShotAccuracy, StatKeys.FirstShotUndershootPercentage, StatKeys.FirstShotOvershootPercentage,
        ],
        AvailableInBattle = true,
    };

    /// <summary>The rings rise outwards like the rows of a theatre, so that none hides the people of another.</summary>
    private static RequestParameters Groups(int count, TargetInfo person) => Request(new LevelInfo
    {
        numberOfDraws = count,
        minAmountOfTargetsInOneDraw = 2,
        maxAmountOfTargetsInOneDraw = 4,
        trainingTime = 60,
        timeBetweenSpawns = 500,
        applyPlatformAngleConstraint = true,
        targetPlatformSpawnDeviation = false,
        minTargetAngle = 7,
        angleRanges = [new() { minAngle = -32, maxAngle = 32 }],
        targets = [person],
    }.AtDistances(near: 8.5f, step: 4.7f, width: 0.4f).AtElevations(near: (-8, -12), far: (3, 0)));
}
