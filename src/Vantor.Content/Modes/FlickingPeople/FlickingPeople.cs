using Vantor.Content.Weapons;
using Vantor.Foundation;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class FlickingPeople
{
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "a-flick-single",
        Name = new("Humanoid", "هدف بشري"),
        Targets = new(
            "Shoot the circle, and a runner appears somewhere in view. You have one shot. On Hard only headshots count.",
            "أصب الدائرة فيظهر عدّاء في مكان ما أمامك. لديك طلقة واحدة. في المستوى الصعب لا يُحتسب إلا الرأس."),
        Scoring = new(
            "1000 points for the body and 1500 for the head, up to twice as many if you are quick.",
            "1000 نقطة للجسد و1500 للرأس، وحتى الضعف إن كنت سريعًا."),
        Level = new FlickingPeopleLevel(),
        Preview = new FlickingPeopleView(),
        Difficulties =
        [
            () => Request(rounds: 20, bonus: (0.25f, 1.5f), speed: 2, near: 6, far: 9, margin: 26, headOnly: false),
            () => Request(rounds: 25, bonus: (0.25f, 1), speed: 4, near: 12, far: 20, margin: 18, headOnly: false),
            () => Request(rounds: 30, bonus: (0.2f, 0.8f), speed: 3.5f, near: 7, far: 12, margin: 12, headOnly: true),
        ],
        CustomRows =
        [
            Count(3, 60), Speed(1, 6),
            new CustomRow(CustomPlace.Session, nameof(LevelInfo.maxBonusTime), new("Bonus time", "وقت المكافأة"),
                new("A hit that takes longer earns no points for speed.", "الإصابة التي تستغرق أطول من هذا لا تنال نقاط السرعة.")).Between(0.5f, 3, 0.1f, Units.Seconds),
            new(CustomPlace.Target, nameof(TargetInfo.targetHeadshotOnly), new("Headshots only", "إصابات الرأس فقط"),
                new("A hit to the body counts as a miss.", "إصابة الجسد تُحتسب إخفاقًا.")),
        ],
        Statistics =
        [
            StatKeys.Accuracy, StatKeys.CriticalAccuracy, StatKeys.AvgTimeToTarget, StatKeys.AvgReactionTime,
            StatKeys.UndershootPercentage, StatKeys.OvershootPercentage,
        ],
        AvailableInBattle = true,
    };

    /// <param name="bonus">Seconds up to which it is full, and after which there is none.</param>
    /// <param name="near">Metres, in a wide view; a narrow one puts targets up to half as far again.</param>
    /// <param name="margin">What stays free at the sides of the screen, in percent.</param>
    private static RequestParameters Request(int rounds, (float Full, float None) bonus, float speed, float near, float far, float margin, bool headOnly)
    {
        var third = (far - near) / 3;
        return new()
        {
            weapons = [WeaponRecords.Pistol()],
            levelInfo = new LevelInfo
            {
                numberOfDraws = rounds, minBonusTime = bonus.Full, maxBonusTime = bonus.None, lockPlayer = true, withAmmo = false,
                minHorizontalSpawnMargin = margin, maxHorizontalSpawnMargin = 38, minVerticalSpawnMargin = 24, maxVerticalSpawnMargin = 36,
                topMiddleSpawnWeight = 0, bottomMiddleSpawnWeight = 0, leftMiddleSpawnWeight = 2, rightMiddleSpawnWeight = 2,
                minERICloseRangeStart = near, minERIMediumRangeStart = near + third, minERILongRangeStart = far - third, minERILongRangeEnd = far,
                maxERICloseRangeStart = near * 1.5f, maxERIMediumRangeStart = (near + third) * 1.5f,
                maxERILongRangeStart = (far - third) * 1.5f, maxERILongRangeEnd = far * 1.5f,
                targets =
                [
                    new()
                    {
                        targetHP = 100, targetMoveSpeed = speed, targetGroundAcceleration = 40, targetHeadshotOnly = headOnly,
                        targetPrimaryDirectionPercentage = 80, targetMinRunTime = 2,
                    },
                ],
            },
        };
    }
}
