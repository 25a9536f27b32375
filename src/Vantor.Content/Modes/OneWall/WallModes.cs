using System.Numerics;
using Vantor.Content.Weapons;
using Vantor.Foundation;
using Vantor.Localization;
using static Vantor.Agents.WallAgent;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

/// <summary>The modes that are played on one wall. Sizes are in metres, speeds in metres a second, times in milliseconds.</summary>
internal static class WallModes
{
    public const string TooEarly = "countDown_tooEarly";

    private static readonly OneWallLevel _level = new();
    private static readonly string[] _shots = [StatKeys.Accuracy, StatKeys.OvershootPercentage, StatKeys.UndershootPercentage];

    private static readonly Translation _everyHit = new(
        "Every hit is worth the same. Hit as many as you can before the time is up.",
        "لكل إصابة القيمة نفسها. أصب أكبر عدد ممكن قبل انتهاء الوقت.");

    public static ModeDefinition SphereClash { get; } = new()
    {
        Code = "a-click-wall",
        Name = new("Sphere clash", "صدام الكرات"),
        Targets = new(
            "Spheres hang on a wall, and each one you hit is replaced. On Hard they drift and bounce.",
            "كرات معلّقة على جدار، وكلما أصبت واحدة حلّت محلها أخرى. في المستوى الصعب تنجرف وترتد."),
        Scoring = _everyHit,
        Level = _level,
        Preview = new WallView("sphere clash", WallAgentType.Sphere, 1.05f, new(-2.7f, 0.9f), new(-0.2f, -0.9f), new(1.3f, 1.4f), new(3.1f, -0.2f)),
        ClipVariants = WallView.Clip,
        Difficulties =
        [
            () => Clicking(3, Target(WallAgentType.Sphere, size: 0.9f, margin: 14)),
            () => Clicking(4, Target(WallAgentType.Sphere, size: 0.55f, margin: 8)),
            () => Clicking(5, Target(WallAgentType.Sphere, size: 0.45f, margin: 4).Moving(speed: 1.5f, shortest: 2500, longest: 5000)),
        ],
        CustomRows = ClickingRows(largest: 1),
        Statistics = _shots,
        AvailableInBattle = true,
    };

    public static ModeDefinition TileFrenzy { get; } = new()
    {
        Code = "a-click-tiles",
        Name = new("Tile Frenzy", "جنون البلاطات"),
        Targets = new(
            "Large tiles stand close together and come back at once. Find a rhythm and keep it.",
            "بلاطات كبيرة متقاربة تعود فورًا. اعثر على إيقاعك وحافظ عليه."),
        Scoring = _everyHit,
        Level = _level,
        Preview = new WallView("tile frenzy", WallAgentType.Tiles, 1.3f, new(-2.2f, -0.7f), new(-0.7f, 1.1f), new(0.8f, -0.6f), new(2.5f, 0.7f)),
        ClipVariants = WallView.Clip,
        Difficulties =
        [
            () => Clicking(3, Target(WallAgentType.Tiles, size: 1.3f, margin: 16), between: 100),
            () => Clicking(4, Target(WallAgentType.Tiles, size: 0.95f, margin: 14), between: 100),
            () => Clicking(5, Target(WallAgentType.Tiles, size: 0.65f, margin: 12).Moving(speed: 2, shortest: 1500, longest: 3000), between: 100),
        ],
        CustomRows = ClickingRows(largest: 1.5f),
        Statistics = _shots,
        AvailableInBattle = true,
    };

    public static ModeDefinition FixedTargets { get; } = new()
    {
        Code = "a-flick-wall",
        Name = new("Fixed Targets", "أهداف ثابتة"),
        Targets = new(
            "One disk at a time appears on the wall, and stays only until the bar under it runs out.",
            "يظهر قرص واحد في كل مرة على الجدار، ولا يبقى إلا حتى ينفد الشريط تحته."),
        Scoring = new(
            "A hit is worth a point for every millisecond that the disk had left.",
            "تكسب بالإصابة نقطة عن كل جزء من ألف من الثانية بقي للقرص."),
        Level = _level,
        Preview = new WallView("fixed targets", WallAgentType.Disk, 1.7f, new Vector2(1.7f, 0.5f)),
        ClipVariants = WallView.Clip,
        Difficulties =
        [
            () => Flicking(timeAlive: 1500, Target(WallAgentType.Disk, size: 0.9f, margin: 14)),
            () => Flicking(timeAlive: 1200, Target(WallAgentType.Disk, size: 0.6f, margin: 8)),
            () => Flicking(timeAlive: 900, Target(WallAgentType.Disk, size: 0.4f, margin: 2)),
        ],
        CustomRows = [Duration, .. Waits(shortest: (0, 500), longest: (500, 2000)), Lifetime(600, 3000), Size(0.25f, 1.5f), .. Pistol],
        Statistics = _shots,
        AvailableInBattle = true,
    };

    public static ModeDefinition WallTracking { get; } = new()
    {
        Code = "a-track-wall",
        Name = new("Wall Tracking", "التتبع على الجدار"),
        Targets = new(
            "A sphere slides over the wall, turns without warning and bounces off the edges.",
            "كرة تنزلق على الجدار، تنعطف دون إنذار وترتد عن الحواف."),
        Scoring = new(
            "Hold the trigger and keep the beam on it. All damage counts as points.",
            "اضغط الزناد باستمرار وأبقِ الشعاع عليها. كل ضرر يُحتسب نقاطًا."),
        Level = _level,
        Preview = new WallView("wall tracking", WallAgentType.Sphere, 1.5f, new Vector2(1.8f, 0.6f)) { Trail = new(-4.4f, -1.5f) },
        Difficulties =
        [
            () => Tracking(Target(WallAgentType.Sphere, size: 1, margin: 22).Moving(speed: 2, shortest: 1200, longest: 2500)),
            () => Tracking(Target(WallAgentType.Sphere, size: 0.9f, margin: 22).Moving(speed: 3.5f, shortest: 800, longest: 1900)),
            () => Tracking(Target(WallAgentType.Sphere, size: 0.8f, margin: 22).Moving(speed: 5, shortest: 500, longest: 1500)),
        ],
        CustomRows =
        [
            Duration, Size(0.4f, 1.6f), Speed(1, 8), Health(400, 4000, 100),
            new CustomRow(CustomPlace.Target, nameof(TargetInfo.minDirectionResetTimer), new("Earliest turn", "أبكر انعطاف"),
                new("The least time between two turns.", "أقل مدة بين انعطافين.")).Between(0.3f, 1.5f, 0.1f, Units.Seconds),
            new CustomRow(CustomPlace.Target, nameof(TargetInfo.maxDirectionResetTimer), new("Latest turn", "آخر انعطاف"),
                new("The most time between two turns.", "أطول مدة بين انعطافين.")).Between(1.5f, 5, 0.1f, Units.Seconds),
        ],
        Statistics = [StatKeys.Accuracy],
        AvailableInBattle = false,
    };

    public static ModeDefinition Reaction { get; } = new()
    {
        Code = "mob-react-wall",
        Name = new("Reaction", "رد الفعل"),
        Targets = new(
            "A disk appears in the middle of the wall, you never know when. The smaller, the more you must aim.",
            "يظهر قرص في وسط الجدار دون أن تعرف متى. كلما صغر احتجت إلى تصويب أدق."),
        Scoring = new(
            "Shoot as soon as you see it, and not before. Your score is your mean time: the lower, the better.",
            "أطلق النار فور رؤيته، لا قبل ذلك. نتيجتك متوسط زمنك: كلما قلّ كان أفضل."),
        Texts = [new(LocalizationConstants.GENERAL_TABLE_REF) { [TooEarly] = new("Too early! Wait for the target", "تعجّلت! انتظر الهدف") }],
        Level = _level,
        Preview = new WallView("reaction", WallAgentType.Disk, 2.4f, Vector2.Zero) { HasRays = true },
        Difficulties = [() => Reacting(size: 2.2f, margin: 47), () => Reacting(size: 0.9f, margin: 44), () => Reacting(size: 0.4f, margin: 44)],
        CustomRows = [Count(3, 40), .. Waits(shortest: (500, 2000), longest: (2000, 6000)), Size(0.3f, 2.5f)],
        Statistics = [StatKeys.Accuracy, StatKeys.AvgReactionTime],
        AvailableInBattle = false,
    };

    /// <summary>One that stands still, anywhere on the wall, and that one shot of the pistol kills.</summary>
    /// <param name="margin">What stays free at each edge of the field, in percent.</param>
    public static TargetInfo Target(WallAgentType shape, float size, float margin) => new()
    {
        targetShapeID = (int)shape, sphereSizeInput = size, targetHP = 100, targetMoveSpeed = 0,
        targetAirAcceleration = 12, minDirectionResetTimer = 1.5f, maxDirectionResetTimer = 3, // for when custom play gives it a speed
        minHorizontalSpawnMargin = margin, minVerticalSpawnMargin = margin,
        topMiddleSpawnWeight = 0, rightMiddleSpawnWeight = 0, bottomMiddleSpawnWeight = 0, leftMiddleSpawnWeight = 0, // these are mere lines
    };

    /// <param name="shortest">Of the times between two turns.</param>
    public static TargetInfo Moving(this TargetInfo target, float speed, float shortest, float longest)
    {
        (target.targetMoveSpeed, target.targetAirAcceleration) = (speed, speed * 5);
        (target.minDirectionResetTimer, target.maxDirectionResetTimer) = (shortest / 1000, longest / 1000);
        (target.minDeviationAngle, target.maxDeviationAngle, target.allowMirrorDeviation) = (40, 150, true);
        return target;
    }

    private static CustomRow[] ClickingRows(float largest) =>
        [Duration, AtOnce(8), Pause(0, 1000), Size(0.25f, largest), Speed(0, 4), Health(100, 400, 100), .. Pistol];

    private static CustomRow Size(float least, float most) => new CustomRow(CustomPlace.Target, nameof(TargetInfo.sphereSizeInput),
        new("Size", "الحجم"), new("How wide a target is.", "عرض الهدف.")).Between(least, most, 0.05f, Units.Metres);

    /// <summary>The two ranges meet, so that the shortest wait is never the longer one.</summary>
    private static CustomRow[] Waits((float Least, float Most) shortest, (float Least, float Most) longest) =>
    [
        new CustomRow(CustomPlace.Session, nameof(LevelInfo.minSpawnTime), new("Shortest wait", "أقصر انتظار"),
            new("The next target never comes sooner.", "لا يظهر الهدف التالي قبل هذه المدة.")).Between(shortest.Least, shortest.Most, 50, Units.Milliseconds),
        new CustomRow(CustomPlace.Session, nameof(LevelInfo.maxSpawnTime), new("Longest wait", "أطول انتظار"),
            new("The next target never comes later.", "لا يتأخر الهدف التالي عن هذه المدة.")).Between(longest.Least, longest.Most, 50, Units.Milliseconds),
    ];

    private static RequestParameters Clicking(int targets, TargetInfo target, float between = 200) =>
        Request(WeaponRecords.Pistol(), target, new() { amountOfTargetsInOneDraw = targets, timeAlive = 0, timeBetweenSpawns = between });

    private static RequestParameters Flicking(float timeAlive, TargetInfo target)
    {
        target.maxHorizontalSpawnMargin = target.maxVerticalSpawnMargin = 40;
        return Request(WeaponRecords.Pistol(), target, new()
        {
            timeAlive = timeAlive, useTimeBasedScore = true, useAltSpawnMode = true, useDynamicSpawnTime = true, minSpawnTime = 200, maxSpawnTime = 800,
        });
    }

    private static RequestParameters Tracking(TargetInfo target)
    {
        var beam = WeaponRecords.Beam();
        target.targetHP = 4 * beam.weaponDamagePerSecond;
        return Request(beam, target, new() { timeAlive = 0, timeBetweenSpawns = 0 });
    }

    private static RequestParameters Reacting(float size, float margin)
    {
        var target = Target(WallAgentType.Disk, size, margin);
        target.maxHorizontalSpawnMargin = target.maxVerticalSpawnMargin = 49;
        return Request(WeaponRecords.Pistol(), target, new()
        {
            useTargetBasedDuration = true, numberOfDraws = 15, timeAlive = 0,
            useAltSpawnMode = true, useDynamicSpawnTime = true, minSpawnTime = 1000, maxSpawnTime = 3000,
        });
    }

    private static RequestParameters Request(WeaponInfo weapon, TargetInfo target, LevelInfo level)
    {
        (level.targets, level.trainingTime, level.lockPlayer, level.withAmmo) = ([target], 60, true, false);
        return new() { weapons = [weapon], levelInfo = level };
    }
}
