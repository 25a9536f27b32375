using Vantor.Content.Weapons;
using Vantor.Foundation;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class Bounceball
{
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "a-click-bounce",
        Name = new("Bounceball", "الكرة النطاطة"),
        Targets = new(
            "Balls bounce round you in a ring. For each one you shoot, the next drops in.",
            "تتقافز الكرات حولك داخل حلبة، وكلما أصبت واحدة سقطت التالية."),
        Scoring = new(
            "Clear the ring. Until you have, every second costs 1000 points.",
            "أصبها كلها: تنقص نقاطك 1000 كل ثانية حتى تسقط الأخيرة."),
        Level = new BounceballLevel(),
        Preview = new BounceballView(),
        Difficulties =
        [
            () => Request(atOnce: 3, blue: 38, green: 28, yellow: 12),
            () => Request(atOnce: 3, blue: 8, green: 14, yellow: 22, orange: 22, red: 12),
            () => Request(atOnce: 4, blue: 2, green: 4, yellow: 8, orange: 16, red: 24, magenta: 24),
        ],
        CustomRows =
        [
            AtOnce(10), .. Balls, Health(100, 200, 100),
            new(CustomPlace.Session, nameof(LevelInfo.showTargetPositionIndicator), new("Pointer", "المؤشر"),
                new("Shows the way to a ball when none is in view.", "يدلّك على كرة حين لا ترى أيًّا منها.")),
            .. Pistol,
        ],
        Statistics = [StatKeys.Accuracy, StatKeys.OvershootPercentage, StatKeys.UndershootPercentage],
        AvailableInBattle = true,
    };

    private static RequestParameters Request(int atOnce, int blue, int green, int yellow, int orange = 0, int red = 0, int magenta = 0) => new()
    {
        weapons = [WeaponRecords.Pistol()],
        levelInfo = new LevelInfo
        {
            amountOfTargetsInOneDraw = atOnce,
            numberOfTargetsBlue = blue,
            numberOfTargetsGreen = green,
            numberOfTargetsYellow = yellow,
            numberOfTargetsOrange = orange,
            numberOfTargetsRed = red,
            numberOfTargetsMagenta = magenta,
            targets = [new() { targetHP = 100 }],
            lockPlayer = true,
            showTargetPositionIndicator = true,
            withAmmo = false,
        },
    };
}
