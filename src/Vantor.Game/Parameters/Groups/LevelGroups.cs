namespace Vantor.Parameters;

/// <summary>The player and the weapons in a level.</summary>
public sealed class GeneralParameters : GameModeParametersGroup
{
    public bool lockPlayer, lockCamera;
    public float playerAccelerationOverwrite = -1, weaponOpacity = 100, bulletRegenTime;
    public int bulletRegenPerKill;
    public bool enableRecoil, withAmmo = true;
    public string triggerModeOverwrite = "";
    public float reloadTimeOverwrite = -1;
    public int clipSizeOverwrite = -1;
    public bool adsOverwrite, forceAds, enableHasAdsOverwrite, hasAdsOverwrite;
    public float crouchSpeed = 4;
}

/// <summary>Which level it is.</summary>
public sealed class MetaDataParameters : GameModeParametersGroup
{
    public string name = "Apex Legends", scene = "S_Flicking", game_mode = "Default";
}

/// <summary>How many rounds there are.</summary>
public class SpawnParameters : GameModeParametersGroup
{
    public int numberOfDraws = 100;
}

/// <summary>Rounds with a pause between them, in milliseconds.</summary>
public sealed class DelayedSpawnParameters : SpawnParameters
{
    public float timeBetweenSpawns = 500;
}

/// <summary>Rounds of several targets.</summary>
public class SpawnExtendedParameters : SpawnParameters
{
    public int amountOfTargetsInOneDraw = 1;
}

/// <summary>Rounds of a random number of targets.</summary>
public class SpawnExtendedMinMaxParameters : SpawnExtendedParameters
{
    public int minAmountOfTargetsInOneDraw = 3, maxAmountOfTargetsInOneDraw = 5;
}

/// <summary>Rounds that may spread a fixed number of targets instead.</summary>
public sealed class AltModeDelayedSpawnExtendedMinMaxParameters : SpawnExtendedMinMaxParameters
{
    public float timeBetweenSpawns = 500;
    public bool useAltSpawnMode;
}

/// <summary>Rounds of several targets, with a pause between them.</summary>
public class DelayedSpawnExtendedParameters : SpawnExtendedParameters
{
    public float timeBetweenSpawns = 500;
}

/// <summary>The same, with another way to spread them.</summary>
public sealed class AltModeDelayedSpawnExtendedParameters : DelayedSpawnExtendedParameters
{
    public bool useAltSpawnMode;
}

/// <summary>A single round.</summary>
public sealed class OneDrawSpawnParameters : GameModeParametersGroup
{
    public int amountOfTargetsInOneDraw = 100;
}

/// <summary>A random pause between spawns, in milliseconds.</summary>
public sealed class DynamicSpawnTimeParameters : GameModeParametersGroup
{
    public bool useDynamicSpawnTime;
    public float minSpawnTime, maxSpawnTime = 1000;

    public float randomSpawnTime => GameRandom.Range(minSpawnTime, maxSpawnTime);
}

/// <summary>Targets that wait to be flicked at.</summary>
public sealed class FlickTargetParameters : GameModeParametersGroup
{
    public float timeAlive = 1500, timeBetweenSpawns = 500, sphereSizeInput = 5;
}

/// <summary>Targets to stay on.</summary>
public sealed class TrackTargetParameters : GameModeParametersGroup
{
    public float trainingTime = 1000, targetMoveSpeed = 5;
    public bool jumpEnabled;
    public float sphereSizeInput = 5;
}

/// <summary>The modes with one wall.</summary>
public sealed class OneWallLevelParameters : GameModeParametersGroup
{
    public float timeAlive = 1500;
    public bool useTimeBasedScore, useTargetBasedDuration;
    public float trainingTime = 1000;
}

/// <summary>The strafe skyfall.</summary>
public sealed class SkyFallLevelParameters : GameModeParametersGroup
{
    public float trainingTime = 1000, timeAlive = 1500;
    public bool playerMovementSpeedOverwrite;
    public float objectDimensionX = 5, targetFirstModeWeight = 1, targetSecondModeWeight, targetThirdModeWeight;
}

/// <summary>Target switching.</summary>
public sealed class TargetSwitchingLevelParameters : GameModeParametersGroup
{
    public float trainingTime = 1000;
    public bool targetPlatformSpawnDeviation = true;
}

/// <summary>Figures to trace, and how often each of them comes.</summary>
public sealed class GoFigureLevelParameters : GameModeParametersGroup
{
    public float timeAlive = 1500, rotationChance = 50, scaleChance = 50, minSphereSize = 0.3f, maxSphereSize = 1;
    public float minVerticalSpawnMargin = 10, maxVerticalSpawnMargin = 47, defaultVerticalSpawnMargin = 20;
    public int numberOfTriangles = 1, numberOfSquares = 1, numberOfCrossSquares = 1, numberOfRectangles = 1, numberOfCrossRectangles = 1;
    public int numberOfPentagons = 1, numberOfHexagons = 1, numberOfDodecagons = 1, numberOfParallelograms = 1, numberOfTrapeziums = 1;
    public int numberOfStars = 1;
}

/// <summary>Targets by colour.</summary>
public sealed class ColouredTargetParameters : GameModeParametersGroup
{
    public float sphereSizeInput = 5;
    public int numberOfTargetsGreen = 5, numberOfTargetsBlue = 5, numberOfTargetsOrange = 5, numberOfTargetsYellow = 5;
    public int numberOfTargetsRed = 5, numberOfTargetsMagenta = 5;
}

/// <summary>Weights of the parts of the screen's border, and margins in percent.</summary>
public class ScreenSpaceParameters : GameModeParametersGroup
{
    public float topLeftSpawnWeight = 1, topMiddleSpawnWeight = 3, topRightSpawnWeight = 1, rightTopSpawnWeight = 1;
    public float rightMiddleSpawnWeight = 6, rightBottomSpawnWeight = 1, bottomRightSpawnWeight = 1, bottomMiddleSpawnWeight = 3;
    public float bottomLeftSpawnWeight = 1, leftBottomSpawnWeight = 1, leftMiddleSpawnWeight = 6, leftTopSpawnWeight = 1;
    public float minHorizontalSpawnMargin = 10, maxHorizontalSpawnMargin = 47, minVerticalSpawnMargin = 10, maxVerticalSpawnMargin = 47;
}

/// <summary>What stays free at the screen's edges, in percent.</summary>
public sealed class ScreenSpaceFrameParameters : GameModeParametersGroup
{
    public float horizontalPercentageSpawnFrame = 10, verticalPercentageSpawnFrame = 10;
}

/// <summary>Both of them.</summary>
public sealed class ScreenSpaceFrameExtendedParameters : ScreenSpaceParameters
{
    public float horizontalPercentageSpawnFrame = 10, verticalPercentageSpawnFrame = 10;
}
