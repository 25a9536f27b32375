using Vantor.Content.Weapons;
using Vantor.Foundation;
using Vantor.Localization;
using Vantor.Modes;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

/// <summary>The two modes on the strafe bridge: with the rifle, and with the feet alone.</summary>
internal static class Skyfall
{
    private static readonly SkyfallLevel _level = new();

    private static readonly Translation _targets = new(
        "Your platform follows a strafing target: with it when blue, against it when orange. Keep up, or fall.",
        "منصتك تتبع هدفًا يتحرك جانبيًا: معه حين تكون زرقاء، وعكسه حين تكون برتقالية. واكبها وإلا سقطت.");

    public static ModeDefinition Mode { get; } = new()
    {
        Code = "mob-sa-sky-m",
        Name = new("Skyfall", "السقوط الحر"),
        Targets = _targets,
        Scoring = new(
            "Strafe with your platform and kill fast. Quick turns double the points.",
            "تحرك مع منصتك وأسقط الهدف بسرعة. الانعطاف السريع يضاعف النقاط."),
        Texts =
        [
            new()
            {
                { "GO!", "انطلق!" },
                { "Move with it", "تحرك معه" },
                { "Move against it", "تحرك عكسه" },
                { "Wrong way", "اتجاه خاطئ" },
            },
            new(LocalizationConstants.STATISTICS_TABLE_REF) { [StatKeys.MoveReactionBonus] = new("Turn bonus", "مكافأة الانعطاف") },
        ],
        Level = _level,
        Preview = new SkyfallView("View skyfall", BridgeMode.MIRROR, eye: new(-2.4f, 2.3f, -3.4f), lookAt: new(0.9f, 0.6f, 6)),
        Difficulties = [() => Easy(rounds: 5), () => Medium(rounds: 6), () => Hard(rounds: 7)],
        CustomRows = [.. Bridge, Health(200, 2000, 100), .. Rifle],
        Statistics = [StatKeys.Accuracy, StatKeys.AvgKillTime, StatKeys.AvgReactionTime, StatKeys.AvgCorrectionTime, StatKeys.AvgMovementReactionTime],
        AvailableInBattle = true,
    };

    public static ModeDefinition Footwork { get; } = new()
    {
        Code = "mob-sa-sky-mom",
        Name = new("Footwork", "حركة القدمين"),
        Targets = _targets,
        Scoring = new(
            "Your steps count here, not your shots. The sooner you turn with your platform, the more points.",
            "خطواتك هي التي تُحتسب هنا لا طلقاتك. كلما انعطفت مع منصتك أسرع زادت نقاطك."),
        Level = _level,
        Preview = new SkyfallView("View footwork", BridgeMode.ANTIMIRROR, eye: new(2.6f, 2.3f, -8.2f), lookAt: new(-0.9f, 0.1f, 4)),
        Difficulties = [() => Easy(rounds: 3), () => Medium(rounds: 4), () => Hard(rounds: 5)],
        CustomRows =
        [
            .. Bridge,
            new CustomRow(CustomPlace.Session, nameof(LevelInfo.timeAlive), new("Length of a round", "مدة الجولة"),
                new("How long you have to stay on your platform.", "المدة التي عليك أن تبقى فيها على منصتك.")).Between(15_000, 40_000, 1000, Units.Milliseconds),
        ],
        Statistics = [StatKeys.AvgMovementReactionTime],
        AvailableInBattle = false,
    };

    /// <summary>The narrowest platform is wide enough for the fastest target to turn on it.</summary>
    private static CustomRow[] Bridge =>
    [
        new CustomRow(CustomPlace.Session, nameof(LevelInfo.numberOfDraws), new("Rounds", "الجولات"),
            new("Each round brings a new target.", "تأتي كل جولة بهدف جديد.")).Between(1, 12, 1, Units.Rounds),
        new CustomRow(CustomPlace.Session, nameof(LevelInfo.objectDimensionX), new("Platform width", "عرض المنصة"),
            new("The narrower, the sooner a late turn makes you fall.", "كلما ضاقت أسقطك الانعطاف المتأخر أسرع.")).Between(5.5f, 12, 0.5f, Units.Metres),
        new CustomRow(CustomPlace.Session, nameof(LevelInfo.targetSecondModeWeight), new("Opposite moves", "الحركة المعاكسة"),
            new("How often you go against the target, for each time that you go with it.", "عدد مرات تحركك عكس الهدف مقابل كل مرة تتحرك فيها معه.")).Between(0, 2, 0.25f, Units.Times),
        new(CustomPlace.Targets, nameof(LevelInfo.targetShowDirectionIndicator), new("Direction arrow", "سهم الاتجاه"),
            new("An arrow shows which way the target is going.", "يبيّن سهمٌ اتجاه حركة الهدف.")),
        Speed(2, 6),
        Acceleration(least: 40),
    ];

    private static RequestParameters Easy(int rounds) => Request(rounds, speed: 3, runs: (5, 9), width: 8, opposed: 0, hasArrows: true);

    private static RequestParameters Medium(int rounds) => Request(rounds, speed: 4.5f, runs: (5, 9), width: 6.5f, opposed: 0.5f, hasArrows: true);

    private static RequestParameters Hard(int rounds) => Request(rounds, speed: 6, runs: (6, 11), width: 5.5f, opposed: 1, hasArrows: false);

    /// <param name="runs">Metres between two turns.</param>
    /// <param name="width">Of the platforms.</param>
    /// <param name="opposed">How often the player has to go against the target, for each time with it.</param>
    private static RequestParameters Request(int rounds, float speed, (float Least, float Most) runs, float width, float opposed, bool hasArrows)
    {
        var level = new LevelInfo
        {
            numberOfDraws = rounds,
            trainingTime = 0.5f, // in which the target gets up to speed
            timeAlive = 18_000,
            objectDimensionX = width,
            targetFirstModeWeight = 1,
            targetSecondModeWeight = opposed,
            targetShowDirectionIndicator = hasArrows,
            withAmmo = false,
            targets =
            [
                new()
                {
                    targetHP = 1500,
                    targetMoveSpeed = speed,
                    targetGroundAcceleration = 36, // a turn is one clear moment
                    targetMinLongStrafeDistance = runs.Least,
                    targetMaxLongStrafeDistance = runs.Most,
                    targetMinLongStrafeTime = 3,
                },
            ],
        };

        // Half the distance between the two, at any field of view.
        level.minERICloseRangeStart = level.maxERICloseRangeStart = 6;
        level.minERICloseRangeEnd = level.maxERICloseRangeEnd = level.minERIMediumRangeStart = level.maxERIMediumRangeStart = 6.5f;
        level.minERIMediumRangeEnd = level.maxERIMediumRangeEnd = level.minERILongRangeStart = level.maxERILongRangeStart = 7;
        level.minERILongRangeEnd = level.maxERILongRangeEnd = 7.5f;
        return new() { weapons = [WeaponRecords.Rifle()], levelInfo = level };
    }
}
