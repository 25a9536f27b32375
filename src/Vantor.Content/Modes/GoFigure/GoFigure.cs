using Vantor.Content.Weapons;
using Vantor.Foundation;
using Vantor.Localization;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class GoFigure
{
    public const string LookHere = "figures_lookHere", HowTo = "figures_howTo";

    public static ModeDefinition Mode { get; } = new()
    {
        Code = "a-click-figures",
        Name = new("Go Figure!", "ارسم الشكل!"),
        Targets = new(
            "Shoot the corners of a figure in order and back to the first, one shot each.",
            "يُرسم شكل أمامك. أصب زواياه بالترتيب حتى تعود إلى الأولى، بطلقة واحدة لكل زاوية."),
        Scoring = new(
            "100 for a corner, up to twice that when your aim keeps to the lines.",
            "100 نقطة لكل زاوية، وحتى الضعف إذا سار تصويبك مستقيمًا على الخطوط."),
        Texts =
        [
            new(LocalizationConstants.GENERAL_TABLE_REF)
            {
                [LookHere] = new("Aim here for a figure", "صوّب هنا ليظهر شكل"),
                [HowTo] = new("Shoot the orange corner. The pale one is next.", "أصب الزاوية البرتقالية، والفاتحة هي التالية."),
            },
        ],
        Level = new GoFigureLevel(),
        Preview = new GoFigureView(),
        Difficulties = [Easy, Medium, Hard],
        Statistics = [StatKeys.Accuracy, StatKeys.AvgKillTime, StatKeys.OvershootPercentage, StatKeys.UndershootPercentage],
        AvailableInBattle = true,
    };

    private static RequestParameters Easy() => Request(each: 0, timeForCorner: 2500, turned: 0, resized: 0, sizes: (0.65f, 0.8f), static level =>
        (level.numberOfTriangles, level.numberOfSquares, level.numberOfRectangles) = (2, 2, 2));

    private static RequestParameters Medium() => Request(each: 1, timeForCorner: 1500, turned: 50, resized: 50, sizes: (0.34f, 0.5f), static level =>
        level.numberOfCrossRectangles = level.numberOfCrossSquares = level.numberOfDodecagons = 0);

    private static RequestParameters Hard() => Request(each: 1, timeForCorner: 1000, turned: 100, resized: 50, sizes: (0.2f, 0.32f));

    /// <param name="each">How many of every kind of figure, unless changed.</param>
    /// <param name="timeForCorner">In milliseconds.</param>
    /// <param name="turned">Percent of the figures.</param>
    /// <param name="resized">Likewise.</param>
    /// <param name="sizes">Of the corners, in metres.</param>
    private static RequestParameters Request(
        int each, float timeForCorner, float turned, float resized, (float Least, float Most) sizes, Action<LevelInfo>? change = null)
    {
        var level = new LevelInfo
        {
            timeAlive = timeForCorner,
            rotationChance = turned,
            scaleChance = resized,
            minSphereSize = sizes.Least,
            maxSphereSize = sizes.Most,
            // From any corner the next is in view.
            minVerticalSpawnMargin = 28,
            maxVerticalSpawnMargin = 35,
            defaultVerticalSpawnMargin = 30,
            weaponOpacity = 30, // a figure reaches down to where it is held
            withAmmo = false,
        };
        // Always at medium range: a corner's size is in metres, and should not be a matter of luck.
        level.minERICloseRangeWeight = level.maxERICloseRangeWeight = level.minERILongRangeWeight = level.maxERILongRangeWeight = 0;
        level.numberOfTriangles = level.numberOfSquares = level.numberOfParallelograms = level.numberOfPentagons = each;
        level.numberOfHexagons = level.numberOfStars = level.numberOfCrossSquares = level.numberOfRectangles = each;
        level.numberOfCrossRectangles = level.numberOfTrapeziums = level.numberOfDodecagons = each;
        change?.Invoke(level);
        return new() { weapons = [WeaponRecords.Pistol()], levelInfo = level };
    }
}
