/*
 * Holds level settings in small groups whose public fields GameModeParametersGroup reads from and
 * writes to one flat JSON object. Each class hands its node to the base constructor, which runs
 * after the field initializers, so a member missing from the node leaves the default given here.
 * Field names are the JSON keys, so renaming a field changes the format. Groups that declare the
 * same name, such as trainingTime, share one member when used on the same object. Subclasses add
 * to the fields they inherit, and the inherited ones are read and written first.
 */
namespace Vantor.Parameters;

/// <summary>The player and the weapons in a level.</summary>
public sealed class GeneralParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public bool lockPlayer, lockCamera;
    /// <summary>
    /// An acceleration of -1 means no replacement: LevelInfo notes that it counts only above 0,
    /// while the reload time and clip size below count from 0 up, so a clip size of 0 is a real
    /// setting.
    /// </summary>
    public float playerAccelerationOverwrite = -1, weaponOpacity = 100, bulletRegenTime;
    public int bulletRegenPerKill;
    /// <summary>
    /// A flag reads as true only from the number 1, so a node that has withAmmo as a JSON true
    /// turns it off, whereas a missing withAmmo leaves it on.
    /// </summary>
    public bool enableRecoil, withAmmo = true;
    public string triggerModeOverwrite = "";
    public float reloadTimeOverwrite = -1;
    public int clipSizeOverwrite = -1;
    public bool adsOverwrite, forceAds, enableHasAdsOverwrite, hasAdsOverwrite;
    public float crouchSpeed = 4;

    /// <summary>
    /// Serves new() where there is no node: the null skips the reading and the defaults stand. A
    /// group held by another group is made by reflection through the other constructor, which must
    /// stay public and take just the node.
    /// </summary>
    public GeneralParameters() : this(node: null) { }
}

/// <summary>Which level it is.</summary>
public sealed class MetaDataParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    /// <summary>
    /// LevelInfo starts scene at S_Assessment, so what a request without a scene ends up with
    /// depends on the class that reads it.
    /// </summary>
    public string name = "Apex Legends", scene = "S_Flicking", game_mode = "Default";

    public MetaDataParameters() : this(node: null) { }
}

/// <summary>How many rounds there are.</summary>
public class SpawnParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public int numberOfDraws = 100;

    public SpawnParameters() : this(node: null) { }
}

/// <summary>Rounds with a pause between them, in milliseconds.</summary>
public sealed class DelayedSpawnParameters(JsonNode? node) : SpawnParameters(node)
{
    public float timeBetweenSpawns = 500;

    public DelayedSpawnParameters() : this(node: null) { }
}

/// <summary>Rounds of several targets.</summary>
public class SpawnExtendedParameters(JsonNode? node) : SpawnParameters(node)
{
    public int amountOfTargetsInOneDraw = 1;

    public SpawnExtendedParameters() : this(node: null) { }
}

/// <summary>Rounds of a random number of targets.</summary>
public class SpawnExtendedMinMaxParameters(JsonNode? node) : SpawnExtendedParameters(node)
{
    /// <summary>
    /// The inherited amountOfTargetsInOneDraw is still read and written beside these two, so the
    /// object carries a fixed number and a range, by default 1 and 3 to 5.
    /// </summary>
    public int minAmountOfTargetsInOneDraw = 3, maxAmountOfTargetsInOneDraw = 5;

    public SpawnExtendedMinMaxParameters() : this(node: null) { }
}

/// <summary>Rounds that may spread a fixed number of targets instead.</summary>
public sealed class AltModeDelayedSpawnExtendedMinMaxParameters(JsonNode? node) : SpawnExtendedMinMaxParameters(node)
{
    public float timeBetweenSpawns = 500;
    public bool useAltSpawnMode;

    public AltModeDelayedSpawnExtendedMinMaxParameters() : this(node: null) { }
}

/// <summary>Rounds of several targets, with a pause between them.</summary>
public class DelayedSpawnExtendedParameters(JsonNode? node) : SpawnExtendedParameters(node)
{
    public float timeBetweenSpawns = 500;

    public DelayedSpawnExtendedParameters() : this(node: null) { }
}

/// <summary>The same, with another way to spread them.</summary>
public sealed class AltModeDelayedSpawnExtendedParameters(JsonNode? node) : DelayedSpawnExtendedParameters(node)
{
    public bool useAltSpawnMode;

    public AltModeDelayedSpawnExtendedParameters() : this(node: null) { }
}

/// <summary>A single round.</summary>
public sealed class OneDrawSpawnParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    /// <summary>
    /// The same key as in SpawnExtendedParameters, but starting at 100 instead of 1. There is no
    /// numberOfDraws here, so that member is neither read nor written.
    /// </summary>
    public int amountOfTargetsInOneDraw = 100;

    public OneDrawSpawnParameters() : this(node: null) { }
}

/// <summary>A random pause between spawns, in milliseconds.</summary>
public sealed class DynamicSpawnTimeParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public bool useDynamicSpawnTime;
    public float minSpawnTime, maxSpawnTime = 1000;

    public DynamicSpawnTimeParameters() : this(node: null) { }

    /// <summary>
    /// A property and not a field, so it stays out of the JSON. Each access calls GameRandom.Range
    /// again; keep the result in a local if one pause is needed twice. It doesn't look at
    /// useDynamicSpawnTime, which is left to the caller.
    /// </summary>
    public float randomSpawnTime => GameRandom.Range(minSpawnTime, maxSpawnTime);
}

/// <summary>Targets that wait to be flicked at.</summary>
public sealed class FlickTargetParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float timeAlive = 1500, timeBetweenSpawns = 500, sphereSizeInput = 5;

    public FlickTargetParameters() : this(node: null) { }
}

/// <summary>Targets to stay on.</summary>
public sealed class TrackTargetParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    /// <summary>
    /// LevelInfo gives trainingTime in seconds, unlike the life and spawn times in milliseconds, so
    /// 1000 is over 16 minutes.
    /// </summary>
    public float trainingTime = 1000, targetMoveSpeed = 5;
    public bool jumpEnabled;
    public float sphereSizeInput = 5;

    public TrackTargetParameters() : this(node: null) { }
}

/// <summary>The modes with one wall.</summary>
public sealed class OneWallLevelParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float timeAlive = 1500;
    public bool useTimeBasedScore, useTargetBasedDuration;
    public float trainingTime = 1000;

    public OneWallLevelParameters() : this(node: null) { }
}

/// <summary>The strafe skyfall.</summary>
public sealed class SkyFallLevelParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float trainingTime = 1000, timeAlive = 1500;
    public bool playerMovementSpeedOverwrite;
    public float objectDimensionX = 5, targetFirstModeWeight = 1, targetSecondModeWeight, targetThirdModeWeight;

    public SkyFallLevelParameters() : this(node: null) { }
}

/// <summary>Target switching.</summary>
public sealed class TargetSwitchingLevelParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float trainingTime = 1000;
    public bool targetPlatformSpawnDeviation = true;

    public TargetSwitchingLevelParameters() : this(node: null) { }
}

/// <summary>Figures to trace, and how often each of them comes.</summary>
public sealed class GoFigureLevelParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float timeAlive = 1500, rotationChance = 50, scaleChance = 50, minSphereSize = 0.3f, maxSphereSize = 1;
    public float minVerticalSpawnMargin = 10, maxVerticalSpawnMargin = 47, defaultVerticalSpawnMargin = 20;
    /// <summary>
    /// The eleven counts start equal at 1, so a node that only sets numberOfStars to 5 makes stars
    /// 5 of 15.
    /// </summary>
    public int numberOfTriangles = 1, numberOfSquares = 1, numberOfCrossSquares = 1, numberOfRectangles = 1, numberOfCrossRectangles = 1;
    public int numberOfPentagons = 1, numberOfHexagons = 1, numberOfDodecagons = 1, numberOfParallelograms = 1, numberOfTrapeziums = 1;
    public int numberOfStars = 1;

    public GoFigureLevelParameters() : this(node: null) { }
}

/// <summary>Targets by colour.</summary>
public sealed class ColouredTargetParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float sphereSizeInput = 5;
    public int numberOfTargetsGreen = 5, numberOfTargetsBlue = 5, numberOfTargetsOrange = 5, numberOfTargetsYellow = 5;
    public int numberOfTargetsRed = 5, numberOfTargetsMagenta = 5;

    public ColouredTargetParameters() : this(node: null) { }
}

/// <summary>Weights of the parts of the screen's border, and margins in percent.</summary>
public class ScreenSpaceParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    /// <summary>
    /// The defaults add up to 5 for the top, 8 for the right, 5 for the bottom and 8 for the left,
    /// 26 in all. As a share, rightMiddleSpawnWeight is 6 of 26, about 23 percent.
    /// </summary>
    public float topLeftSpawnWeight = 1, topMiddleSpawnWeight = 3, topRightSpawnWeight = 1, rightTopSpawnWeight = 1;
    public float rightMiddleSpawnWeight = 6, rightBottomSpawnWeight = 1, bottomRightSpawnWeight = 1, bottomMiddleSpawnWeight = 3;
    public float bottomLeftSpawnWeight = 1, leftBottomSpawnWeight = 1, leftMiddleSpawnWeight = 6, leftTopSpawnWeight = 1;
    public float minHorizontalSpawnMargin = 10, maxHorizontalSpawnMargin = 47, minVerticalSpawnMargin = 10, maxVerticalSpawnMargin = 47;

    public ScreenSpaceParameters() : this(node: null) { }
}

/// <summary>What stays free at the screen's edges, in percent.</summary>
public sealed class ScreenSpaceFrameParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float horizontalPercentageSpawnFrame = 10, verticalPercentageSpawnFrame = 10;

    public ScreenSpaceFrameParameters() : this(node: null) { }
}

/// <summary>Both of them.</summary>
public sealed class ScreenSpaceFrameExtendedParameters(JsonNode? node) : ScreenSpaceParameters(node)
{
    /// <summary>
    /// The same two keys and defaults as in ScreenSpaceFrameParameters, repeated because a class
    /// has one base and this one already extends ScreenSpaceParameters. A changed default has to be
    /// changed in both.
    /// </summary>
    public float horizontalPercentageSpawnFrame = 10, verticalPercentageSpawnFrame = 10;

    public ScreenSpaceFrameExtendedParameters() : this(node: null) { }
}
