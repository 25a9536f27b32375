/*
 * Describes the goalkeeper mode: its texts, its level and preview, its three difficulties and its
 * custom rows. The difficulties are lambdas round Request, so each call makes new parameters.
 */
using Vantor.Content.Weapons;
using Vantor.Foundation;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class Goalkeeper
{
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "a-click-goalkeeper",
        Name = new("Goalkeeper", "حارس المرمى"),
        Targets = new(
            "Balls fly at your goal, each colour on a curve of its own.",
            "تطير الكرات نحو مرماك، ولكل لون مسار منحنٍ خاص به."),
        Scoring = new(
            "A save is worth 2000 far out, half of that on the line. A goal costs 2000.",
            "التصدي البعيد يساوي 2000 نقطة وعلى الخط 1000، وكل كرة تدخل مرماك تكلفك 2000."),
        Level = new GoalkeeperLevel(),
        Preview = new GoalkeeperView(),
        Difficulties =
        [
            () => Request(atOnce: 2, green: 32, blue: 18),
            () => Request(atOnce: 4, green: 22, blue: 22, orange: 22, yellow: 22),
            () => Request(atOnce: 6, green: 10, blue: 14, orange: 18, yellow: 18, red: 20, magenta: 20),
        ],
        CustomRows = [AtOnce(8), .. Balls, .. Gun(slowest: 100, fewest: 3, most: 30)], // a slower one can't stop eight at once
        Statistics = [StatKeys.Accuracy, StatKeys.OvershootPercentage, StatKeys.UndershootPercentage],
        AvailableInBattle = true,
    };

    /// <summary>
    /// Colours left out count 0 and so don't appear. The difficulties add up to 50, 88 and 100
    /// balls, with 2, 4 and 6 in one draw. A colour added to the mode needs a parameter here and a
    /// prefab in GoalkeeperLevel.
    /// </summary>
    private static RequestParameters Request(int atOnce, int green, int blue, int orange = 0, int yellow = 0, int red = 0, int magenta = 0) => new()
    {
        weapons = [WeaponRecords.Pistol()],
        levelInfo = new LevelInfo
        {
            amountOfTargetsInOneDraw = atOnce,
            numberOfTargetsGreen = green,
            numberOfTargetsBlue = blue,
            numberOfTargetsOrange = orange,
            numberOfTargetsYellow = yellow,
            numberOfTargetsRed = red,
            numberOfTargetsMagenta = magenta,
            withAmmo = false,
        },
    };
}
