/*
 * Carries the tuning of a level's targets and bouncing balls as plain fields, with defaults that a
 * new record starts from. Nothing here checks a value or puts a minimum and its maximum in order,
 * so whoever writes a request has to. Because the field names are keys of the JSON, renaming one
 * cuts it off from presets and requests already stored. TargetInfo serves targets, wall agents and
 * humanoids in one flat record, while BounceballInfo repeats some of its fields with defaults of
 * its own, so a change to one record doesn't reach the other.
 */
namespace Vantor.Parameters;

public sealed partial class SingletonParameters
{
    /// <summary>One kind of target, wall agent or humanoid of a level, drawn by its weight. Times in seconds unless noted.</summary>
    public sealed class TargetInfo
    {
        public float criticalDamageMultiplier = 2;
        /// <summary>
        /// Counts relative to the weights of the other kinds: a kind of weight 3 beside one of
        /// weight 1 comes up about three times in four.
        /// </summary>
        public float targetWeight = 1;
        public bool canCollideWithTargets = true;
        public bool canCollideWithExit = true; // false: dies when it leaves the frame
        public bool destroyOnMiss;
        /// <summary>
        /// The number itself goes into the JSON, so giving a shape another number would change what
        /// stored levels show.
        /// </summary>
        public int targetShapeID; // 0 tiles, 1 disk, 2 sphere
        public float sphereSizeInput = 5; // percent of the base size
        public bool infiniteHP;
        public float targetHP = 600;
        public bool targetHeadshotOnly;
        public bool canBeInvincible;
        public bool invertTrackingLogic; // shielded while tracked, instead of while not
        /// <summary>
        /// Milliseconds, unlike the reaction times further down: 125 here lasts as long as 0.125
        /// there.
        /// </summary>
        public float trackingDetectionTime = 125; // ms
        public float trackingLossTime; // ms

        // Where in the screen frame it appears: weights of the border segments, margins in percent.
        public float topLeftSpawnWeight = 1;
        /// <summary>
        /// The twelve weights add up to 26 by default, so this segment gets 3 of 26, about 12
        /// percent, and the middles of the left and right borders 6 of 26 each, about 23 percent.
        /// </summary>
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

        // How humanoids and agents move.
        public float targetMoveSpeed = 5;
        public int repeatMovementLimit = 100;
        public bool jumpEnabled;
        public bool targetCrouchEnabled;
        public bool targetUseRun;
        public bool targetUseLongStrafe = true;
        public bool targetUseShortStrafe;
        public bool targetUseADSpam;
        public float targetGroundAcceleration = 6;
        public float targetAirAcceleration = 3;
        /// <summary>
        /// A factor and not a speed: 1.2 on a walk of 5 makes a run of 6.
        /// </summary>
        public float targetRunSpeed = 1.2f; // times the walking speed
        /// <summary>
        /// Runs on a scale to 100: the default 1 leaves 99 to the other direction, and 0.5 would be
        /// half a percent, not an even split.
        /// </summary>
        public float targetPrimaryDirectionPercentage = 1; // percent; the other direction gets the rest
        public float targetSecondaryDirectionPercentage = 1;
        public float targetMinRunTime = 1;
        public float targetMaxRunTime = 10;
        public float targetRunWeight = 1;
        public float targetForwardBias = 1;
        public float targetMinLongStrafeTime = 2;
        public float targetMaxLongStrafeTime = 6;
        public float targetMinLongStrafeDistance = 4;
        public float targetMaxLongStrafeDistance = 8;
        public float targetLongStrafeWeight = 1;
        public float targetMinShortStrafeTime = 1;
        public float targetMaxShortStrafeTime = 10;
        public float targetMinShortStrafeDistance = 1;
        public float targetMaxShortStrafeDistance = 10;
        public float targetShortStrafeWeight = 1;
        public float targetMinADSpamTime = 1;
        public float targetMaxADSpamTime = 10;
        public float targetMinADSpamDistance = 0.25f;
        public float targetMaxADSpamDistance = 10;
        public float targetADSpamWeight = 10;
        public bool targetLimitDistanceStrafeRadius;
        public float targetMaxTotalRadiusDeviance = 3;
        public float targetLongStrafeRadiusDeviance = 2;
        public float targetShortStrafeRadiusDeviance = 1.5f;
        public float targetRunRadiusDeviance;
        public float targetADSpamRadiusDeviance;
        public float targetMinRadiusHoldTime = 2;
        public float targetMaxRadiusHoldTime = 5;

        // Wall agents.
        public bool activationOnHit;
        public bool pauseLifeTimeUntilHit;
        public float activeTimeMin; // ms
        public float activeTimeMax; // ms
        public bool smoothTurning;
        public bool goToCenter;
        public bool useGlobalResetTimer;
        public float minDirectionResetTimer = 1;
        public float maxDirectionResetTimer = 1;
        public bool useGlobalDirection;
        public float minDirectionAngle;
        public float maxDirectionAngle = 360;
        public bool allowMirrorDeviation;
        public float minDeviationAngle;
        public float maxDeviationAngle = 360;
        public float rotationSpeed = 1;
        /// <summary>
        /// Minimum and maximum name the ends of the turn and not the size of the factor, so the
        /// defaults fall from 1 to 0 and must not be swapped to look ordered.
        /// </summary>
        public float minSpeedModifier = 1; // while turning by 0 degrees
        public float maxSpeedModifier; // while turning by 180 degrees

        // Enemies that shoot.
        public float minReactionTime = 0.125f;
        public float maxReactionTime = 0.25f;
        /// <summary>
        /// Stretches the two times above: 0.125 to 0.25 seconds become 0.15 to 0.3 at first sight.
        /// </summary>
        public float initialReactionTimeMultiplier = 1.2f; // when it first sees the player
        public float crouchPercentage = 50; // percent
        public bool loop = true;
        public bool newTargetOnLoop = true;
        public bool canShoot = true;
        public float initialWaitTime = 1;
        public float minLoopWaitTime = 1;
        public float maxLoopWaitTime = 1;
    }

    /// <summary>The bouncing balls of a level.</summary>
    public sealed class BounceballInfo
    {
        public float targetWeight = 1;
        public int numberOfTargets = 5;
        public float targetHP = 600;
        public bool canBeInvincible;
        public bool invertTrackingLogic;
        public float trackingDetectionTime = 125; // ms
        public float trackingLossTime; // ms
        public string color = "#000000"; // #RRGGBB
        public float scale = 1;
        public float maxVerticalVelocityChangePercentage = 50; // percent
        public float maxBounceAngle = 45;
        public float minLateralSpeed = 5;
        public float maxLateralSpeed = 10;
        public float minVerticalVelocity = 2;
        public float maxVerticalVelocity = 10;
        public float directionChangeChance = 50; // percent
        public float downwardVelocityChangeChance = 50; // percent
        public float upwardVelocityChangeChance = 50; // percent
        public float gravityScale = 5;
        /// <summary>
        /// Equals maxBounceAngle by default, which leaves the single angle of 45; lowering this or
        /// raising the maximum opens a range.
        /// </summary>
        public float minBounceAngle = 45;
    }
}
