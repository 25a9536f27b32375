namespace Vantor.Parameters;

public sealed partial class SingletonParameters
{
    /// <summary>
    /// Every variable a level can have; a mode reads those it needs. Fields beginning with minERI hold at the
    /// lowest effective range index of the player, those beginning with maxERI at the highest.
    /// </summary>
    public sealed class LevelInfo
    {
        public string game_mode = "Default"; // type-skill-name-variant
        public int game_variant;
        public string name = "Apex Legends";
        public string nameSub = "";
        public string scene = "S_Assessment";
        public string tutorialURL = "";
        public int numberOfDraws = 100; // rounds, groups or targets, as the mode counts
        public int amountOfTargetsInOneDraw = 1;
        public bool useAltSpawnMode; // spread the targets evenly over the groups of a round
        public int minAmountOfTargetsInOneDraw = 3;
        public int maxAmountOfTargetsInOneDraw = 5;
        public int minVerticalSpawnAngle = 20;
        public int minHorizontalSpawnAngle = 20;
        public int maxHorizontalSpawnAngle = 60;
        public bool enableRecoil;
        public float timeAlive = 1500; // ms
        public bool useTimeBasedScore; // a hit is worth the life the target had left
        public bool useTargetBasedDuration; // the session lasts for a number of targets, not for a time
        public float timeBetweenSpawns = 500; // ms
        public bool useDynamicSpawnTime; // draw the pause between the two times below
        public float minSpawnTime; // ms
        public float maxSpawnTime = 1000; // ms
        public bool withAmmo = true;
        public float trainingTime = 1000; // seconds

        // The player, the HUD and the targets.
        public bool lockPlayer;
        public bool lockCamera;
        public bool showTargetPositionIndicator;
        public float bulletRegenTime; // rounds a second, in spite of its name
        public int bulletRegenPerKill;
        public bool showTargetAimIndicator = true;
        public bool unboundDamage; // a hit counts in full, beyond what health was left
        public bool playerMovementSpeedOverwrite; // the mode sets the player's speed
        public float sphereSizeInput = 5; // percent of the mode's base size
        public bool targetShowDirectionIndicator;
        public bool targetPlatformSpawnDeviation = true; // anywhere across a ring, not only on its middle line
        public float targetMoveSpeed = 5;
        public bool jumpEnabled;
        public List<TargetInfo> targets = [new()];
        public List<BounceballInfo> bounceTargets = [new()];

        // Angles between targets.
        public bool applyPlatformAngleConstraint; // each target of a group gets a segment of its own
        public float minTargetAngle = 5;
        public bool useFixedAngles = true;
        public bool spawnWithinFOV = true;

        // Screen frame, weights of its border segments, and margins in percent.
        public float horizontalPercentageSpawnFrame = 10;
        public float verticalPercentageSpawnFrame = 10;
        public float topLeftSpawnWeight = 1;
        public float topMiddleSpawnWeight = 3;
        public float topRightSpawnWeight = 1;
        public float rightTopSpawnWeight = 1;
        public float rightMiddleSpawnWeight = 6;
        public float rightBottomSpawnWeight = 1;
        public float bottomRightSpawnWeight = 1;
        public float bottomMiddleSpawnWeight = 3;
        public float bottomLeftSpawnWeight = 1;
        public float leftBottomSpawnWeight = 1;
        public float leftMiddleSpawnWeight = 6;
        public float leftTopSpawnWeight = 1;
        public float minHorizontalSpawnMargin = 10;
        public float maxHorizontalSpawnMargin = 47;
        public float minVerticalSpawnMargin = 10;
        public float maxVerticalSpawnMargin = 47;
        public float defaultVerticalSpawnMargin = 20;

        // Spawn distances: three bands, each drawn by its weight.
        public float minERICloseRangeStart = 4;
        public float minERICloseRangeEnd = 6;
        public float minERICloseRangeWeight = 2;
        public float minERIMediumRangeStart = 8;
        public float minERIMediumRangeEnd = 10;
        public float minERIMediumRangeWeight = 3;
        public float minERILongRangeStart = 12;
        public float minERILongRangeEnd = 18;
        public float minERILongRangeWeight = 1;
        public float maxERICloseRangeStart = 30;
        public float maxERICloseRangeEnd = 40;
        public float maxERICloseRangeWeight = 1;
        public float maxERIMediumRangeStart = 50;
        public float maxERIMediumRangeEnd = 60;
        public float maxERIMediumRangeWeight = 1.5f;
        public float maxERILongRangeStart = 70;
        public float maxERILongRangeEnd = 100;
        public float maxERILongRangeWeight = 3;

        // Heights and vertical angles. The lower and upper angles count only when all eight are set.
        public float minERICloseRangeHeight = 2;
        public float minERILongRangeHeight = 10;
        public float maxERICloseRangeHeight = 10;
        public float maxERILongRangeHeight = 30;
        public float minERICloseRangeVerticalAngle = 2;
        public float minERILongRangeVerticalAngle = 10;
        public float maxERICloseRangeVerticalAngle = 10;
        public float maxERILongRangeVerticalAngle = 30;
        public float minERICloseRangeLowerVerticalAngle = float.MaxValue;
        public float minERILongRangeLowerVerticalAngle = float.MaxValue;
        public float maxERICloseRangeLowerVerticalAngle = float.MaxValue;
        public float maxERILongRangeLowerVerticalAngle = float.MaxValue;
        public float minERICloseRangeUpperVerticalAngle = float.MaxValue;
        public float minERILongRangeUpperVerticalAngle = float.MaxValue;
        public float maxERICloseRangeUpperVerticalAngle = float.MaxValue;
        public float maxERILongRangeUpperVerticalAngle = float.MaxValue;
        public float minERIVerticalTopWeight = 1;
        public float minERIVerticalMiddleWeight = 3;
        public float minERIVerticalBottomWeight = 1;
        public float maxERIVerticalTopWeight = 1;
        public float maxERIVerticalMiddleWeight = 3;
        public float maxERIVerticalBottomWeight = 1;

        // Sources of the field of view, and weights or counts of colours and figures.
        public string distanceSpawnType = "Hip"; // "Hip", "Scope", "Combined" or "Dynamic"
        public string fovSpawnType = "Hip"; // the same words
        public float weaponOpacity = 100; // percent
        public int numberOfTargetsGreen = 5;
        public int numberOfTargetsBlue = 5;
        public int numberOfTargetsOrange = 5;
        public int numberOfTargetsYellow = 5;
        public int numberOfTargetsRed = 5;
        public int numberOfTargetsMagenta = 5;
        public int numberOfTriangles = 1;
        public int numberOfSquares = 1;
        public int numberOfCrossSquares = 1;
        public int numberOfRectangles = 1;
        public int numberOfCrossRectangles = 1;
        public int numberOfPentagons = 1;
        public int numberOfHexagons = 1;
        public int numberOfDodecagons = 1;
        public int numberOfParallelograms = 1;
        public int numberOfTrapeziums = 1;
        public int numberOfStars = 1;

        // Replace the values of every weapon, when set as noted.
        public float playerAccelerationOverwrite = -1; // above 0
        public string triggerModeOverwrite = ""; // not blank; continuous weapons keep theirs
        public float reloadTimeOverwrite = -1; // 0 or more
        public int clipSizeOverwrite = -1; // 0 or more
        public bool adsOverwrite;
        public bool forceAds;
        public bool enableHasAdsOverwrite;
        public bool hasAdsOverwrite;

        // Single lessons.
        public float targetFirstModeWeight = 1; // strafes with the player
        public float targetSecondModeWeight; // strafes against the player
        public float targetThirdModeWeight;
        public float objectDimensionX = 5; // width of the platform
        public float rotationChance = 50; // percent
        public float scaleChance = 50; // percent
        public float minSphereSize = 0.3f;
        public float maxSphereSize = 1;
        public float humanoidHeadRadius = 0.225f;
        public float humanoidRadius = 0.32f;
        public List<AngleRange> angleRanges = [new()];
        public List<FrontSpawnInfo> frontSpawns = [new()];
        public List<BackSpawnInfo> backSpawns = [new()];
        public float minBonusTime = 0.25f; // seconds for each kill
        public float maxBonusTime = 1; // seconds for each kill
        public int numberOfFrontSpawns = 4;
        public int numberOfBackSpawns;
        public float encounterTimeLimit = 10; // seconds
        public float scorePenaltyPerHit = 10;
        public float bonusPercentageMultiplier = 1;
        public float crouchSpeed = 4; // how fast the height follows crouching
    }

    /// <summary>A weighted range of angles in which targets may stand.</summary>
    public sealed class AngleRange
    {
        public float angleWeight = 1;
        public float minAngle = -22.5f;
        public float maxAngle = 22.5f;

        public void Validate()
        {
            if (maxAngle < minAngle)
                (minAngle, maxAngle) = (maxAngle, minAngle);
        }
    }

    public sealed class FrontSpawnInfo
    {
        public WeaponInfo.WeaponType weaponType;
        public float percentageOfTotal = 1;
        public float percentageShort = 0.33f;
        public float percentageMedium = 0.33f;
        public float percentageLong = 0.33f;

        public FrontSpawnInfo()
        {
        }

        public FrontSpawnInfo(WeaponInfo.WeaponType weaponType, float total, float shortRange, float mediumRange, float longRange)
        {
            this.weaponType = weaponType;
            percentageOfTotal = total;
            percentageShort = shortRange;
            percentageMedium = mediumRange;
            percentageLong = longRange;
        }

        /// <summary>Makes the three distance shares add up to 1; equal thirds when none is set.</summary>
        public void NormalizePercentages()
        {
            var sum = percentageShort + percentageMedium + percentageLong;
            if (sum == 0)
            {
                percentageShort = percentageMedium = percentageLong = 1f / 3;
                return;
            }

            percentageShort /= sum;
            percentageMedium /= sum;
            percentageLong /= sum;
        }
    }

    public sealed class BackSpawnInfo
    {
        public WeaponInfo.WeaponType weaponType;
        public float percentageOfTotal = 1;

        public BackSpawnInfo()
        {
        }

        public BackSpawnInfo(WeaponInfo.WeaponType weaponType, float total)
        {
            this.weaponType = weaponType;
            percentageOfTotal = total;
        }
    }
}
